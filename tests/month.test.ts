/*
 * Moves the realm's clock on by three days a visit and checks that the client shows the events and
 * races that are running on the server. On the way it takes login gifts and packs and does a task
 * in two runs of the celebration. Icons and timers are noted at each visit and judged after the
 * last one. Later visits depend on earlier ones, since what has been taken decides what is still
 * shown.
 */
import { afterAll, expect, test } from 'vitest'
import { App } from '#base'
import { RankName } from '#features/events/ranking-race/races'
import { ModuleMgr, mvc } from '#mvc'
import { spots } from '#play/spots'
import { isRunning } from '#realm/features/events/activity-control'
import { LEVEL } from '#realm/server/play'
import { races } from '#realm/tables/events/races'
import { PC } from '#state'
import { DB } from '#state/db'
import { enterRealm, openWindow, rest, sayYes, soon } from './realm.fixture'

/** Events of the calendar, with the icons and pages by which they are entered. */
const CALENDAR = [
  [PC.CELEBRATION, 'icon', 554],
  [PC.SEVEN_DAYS_CELE, 'icon', 900],
  [PC.EVERYONE_UP, 'icon', PC.EVERYONE_UP],
  [PC.ACTIVE_ROLL, 'icon', PC.ACTIVE_ROLL],
  [PC.LIMIT_TOTAL_RECHARGE, 'packages', 2],
] as const
const LOGIN = 146
const ZERO = 290
const WEEKEND = 830
const HEROES = 1200
/** The player comes every third day. */
const STEP = 3
const LAST = 39
const WEEK = 7
const has = (icon: number) => spots.row('icon').includes(icon)
const shown = () => CALENDAR.map(([, place, icon]) => spots.row(place).includes(icon))

test('events begin, end and return anew while weeks go by, and nothing of them stays behind', async () => {
  const { act } = await enterRealm('month', true)
  // Runs even when a check fails, so the clock doesn't stay weeks ahead.
  afterAll(() => act('clock', { hours: 0 }))
  sayYes()
  await act('value', { id: LEVEL, num: 60 })
  await act('value', { id: 2, num: 99_999 })
  const { celebrationDB, tendayDB, activityLoginZeroDB, limitTaskDB } = DB.ins
  const gifts = () => tendayDB.info?.info ?? []
  const packs = () => activityLoginZeroDB.msg?.info ?? []

  const icons: string[] = []
  const timers: number[] = []
  for (let day = 0; day <= LAST; day += STEP) {
    const visits = day / STEP + 1
    // Hours count from the start and not from the last visit: 72 on the second visit, 144 on the
    // third.
    await act('clock', { hours: 24 * day })
    DB.ins.serverTimeDB.refreshTimer()
    const now = CALENDAR.map(([func]) => isRunning(func))
    const isWeekend = () => [0, 1, 6].includes(DB.ins.serverTimeDB.getNowDay())
    await soon(() => expect([...shown(), has(WEEKEND)], `after ${day} days`).toEqual([...now, isWeekend()]))
    const held = races.flatMap(({ kind }) => (isRunning(RankName[kind]!.funId) ? kind : []))
    const raced = DB.ins.actRankDB.getRaces().map(({ kind }) => kind)
    expect(new Set(raced), `races after ${day} days`).toEqual(new Set(held))

    // Each visit brings one gift more, up to seven. With none left to take, `?.tap()` does nothing
    // and the check after it holds at once.
    await soon(() => expect(gifts()).toHaveLength(Math.min(visits, WEEK)))
    tendayDB
      .getDays(1)
      .find(({ state }) => state === 'take')
      ?.tap()
    await soon(() => expect(gifts().every(({ value }) => value)).toBe(true))
    // Packs begin on the visit that takes the seventh gift: one on visit 7, seven on visit 13, and
    // still seven on visit 14.
    if (visits >= WEEK) await soon(() => expect(packs()).toHaveLength(Math.min(visits - WEEK + 1, WEEK)))
    activityLoginZeroDB
      .getDays(1)
      .find(({ state }) => state === 'take')
      ?.tap()
    await soon(() => expect(packs().every(({ value }) => value)).toBe(true))

    // On day 15 the score must be 0 again, though day 0 left it at 1. The task follows the day
    // within the week: 101 and 1 on day 0, 201 and 2 on day 15.
    if (day === 0 || day === 2 * WEEK + 1) {
      await soon(() => expect(celebrationDB.info?.score).toBe(0))
      await openWindow('SevenDayTaskMainView')
      ModuleMgr.celebrationModule.taskComplete(101 + 100 * (day % WEEK), 1, 1 + (day % WEEK))
      await soon(() => expect(celebrationDB.info?.score).toBe(1))
    }
    if (!now[0]) expect(mvc.getView('SevenDayTaskMainView')?.isOpen).toBeFalsy()
    // Gives `146` on visits 1 to 6, `290` on 7 to 12, and an empty text on 13 and 14, when the
    // packs are all taken.
    icons.push([LOGIN, ZERO].filter(has).join())
    await rest(3000) // each midnight asks anew about everything
    timers.push(App.timer.count)
  }
  // seven gifts, then seven packs
  expect(icons).toEqual([...Array(WEEK - 1).fill(`${LOGIN}`), ...Array(WEEK - 1).fill(`${ZERO}`), '', ''])
  // some days have more to announce than others, but no visit leaves one behind
  expect(timers.at(-1), `${timers}`).toBeLessThanOrEqual(Math.max(...timers.slice(0, 5)))

  // the heroes' tasks are over, but what was earned in time is still to be had
  expect([limitTaskDB.isEnd(), has(HEROES)]).toEqual([true, true])
  // Each try takes one more reward; the icon may go only when none is left.
  await soon(() => {
    limitTaskDB
      .getTasks()
      .find(({ state }) => state === 'take')
      ?.tap()
    expect(has(HEROES)).toBe(false)
  })
})
