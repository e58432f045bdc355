import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr } from '#mvc'
import { standIn } from '#samples'
import { advertise, advertiseLast } from './advertise'

test('what is offered every day takes turns, and leaves a day to whoever was turned away, even if he never asks again', () => {
  let kept = ''
  Object.assign(ModuleMgr, {
    guideModule: { whenQuiet: (run: () => void) => run() },
    settingModule: { getValue: () => kept, saveClient: (_: number, text: string) => (kept = text) },
  })
  const [PACKS, SERIES, DEFEAT, NEWS] = [1, 2, 3, 4]
  /** What comes on a day on which the player enters twice, with news or without, and then loses some fights. */
  const live = (day: number, defeats: number, hasNews = false) => {
    standIn('serverTimeDB', { getNowDayTime: () => day })
    const came: number[] = []
    for (const _ of 'ab') {
      for (const func of [PACKS, SERIES]) advertiseLast(func, () => came.push(func))
      pass(4000)
    }
    if (hasNews) advertise(NEWS, () => came.push(NEWS))
    for (let i = 0; i < defeats; i++) advertise(DEFEAT, () => came.push(DEFEAT))
    return came
  }
  expect(live(1, 0, true)).toEqual([PACKS])
  const lost = [2, 4, 5, 6, 7, 8].map((day) => live(day, 2)[0])
  expect(lost, 'the news had a day, too, but never asked again').toEqual([SERIES, PACKS, DEFEAT, SERIES, DEFEAT, PACKS])
  const won = [9, 10, 11, 12].map((day) => live(day, 0)[0])
  expect(won).toEqual([SERIES, undefined, PACKS, SERIES])
})
