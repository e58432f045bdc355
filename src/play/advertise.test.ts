import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, type Views } from '#mvc'
import { standIn } from '#samples'
import { advertise, advertiseLast } from './advertise'

test('what is offered every day takes turns, and leaves a day to whoever was turned away, even if he doesn’t ask again', () => {
  let kept = ''
  Object.assign(ModuleMgr, {
    guideModule: { whenQuiet: (run: () => void) => run() },
    settingModule: { getValue: () => kept, saveClient: (_: number, text: string) => (kept = text) },
  })
  /** What comes on a day on which the player enters twice, and then loses a fight or two. */
  const live = (day: number, defeats: number) => {
    standIn('serverTimeDB', { getNowDayTime: () => day })
    const came: (keyof Views)[] = []
    for (const _ of 'ab') {
      for (const view of ['GiftCultivateView', 'AmassDayView'] as const) advertiseLast(view, () => came.push(view))
      pass(4000)
    }
    for (let i = 0; i < defeats; i++) advertise('FirstRecharge', () => came.push('FirstRecharge'))
    return came.join()
  }
  expect([1, 1, 2, 1, 0, 0, 0, 0].map((defeats, i) => live(2 * i, defeats))).toEqual([
    'GiftCultivateView',
    'AmassDayView',
    'FirstRecharge',
    'GiftCultivateView',
    'AmassDayView',
    '',
    'GiftCultivateView',
    'AmassDayView',
  ])
})
