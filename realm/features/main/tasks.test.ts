/*
 * Checks task claims from the player's side: fetching missed daily rewards, notices about new
 * heroes and levels, and daily tasks after the end of the story. The tests move the shared clock
 * forward and never set it back, so each starts on the day where the one before it stopped.
 */
import { expect, test } from 'vitest'
import { clock } from '../../server/clock'
import { EXP, INGOT } from '../../server/play'
import { heardBy, playerWith } from '../../server/test-player'
import { mainIns } from '../../tables/main/mainIns'
import { COUNT } from '../../tables/task'
import heroes from '../heroes/heroes'
import records from '../heroes/three-kingdoms'
import { stage } from './stages'
import tasks from './tasks'

const TAKEN = 10_056
const EARLY = 10_057
const LOGIN = 1001
const CHESTS = 1002
const PART = 1
const WHOLE = 2
const { player, ask } = playerWith(1_000_077, tasks)
const missed = () =>
  Object.fromEntries((ask('FIND_REWARD_INFO') as { list: { key: number; value: number }[] }).list.map((one) => [one.key, one.value]))

test('daily rewards that were missed are paid once, in part or whole, and for three days at most', () => {
  Object.assign(player, { created: clock.second() })
  // The deed is entered by hand, so that LOGIN can be claimed without a real login.
  player.spans.doneToday = { number: clock.day(), state: { 102: 1 } }
  // Every earlier day ended before the player was created, so nothing counts as missed yet.
  expect([missed(), ask('TASK_REWARD_RECEIVE', [LOGIN])]).toMatchObject([{}, { ids: [LOGIN] }])
  clock.shift += 86_400_000
  // Yesterday's LOGIN was claimed and CHESTS was not, so only the latter shows one missed day.
  expect([missed()[LOGIN], missed()[CHESTS]]).toEqual([undefined, 1])
  // Six days have now passed since the start, yet both stop at 3, the limit that DAYS sets.
  clock.shift += 5 * 86_400_000
  expect([missed()[LOGIN], missed()[CHESTS]]).toEqual([3, 3])
  player.values[INGOT] = 30
  // The number of times must match the days missed, so 1 is refused where 3 are open. Paying for
  // all three then uses up the 30 ingots.
  expect([ask('FIND_REWARD_GET', LOGIN, WHOLE, 1), ask('FIND_REWARD_GET', LOGIN, WHOLE, 3)]).toMatchObject([TAKEN, {}])
  expect([ask('FIND_REWARD_GET', LOGIN, PART, 3), ask('FIND_REWARD_GET', CHESTS, PART, 3)]).toMatchObject([TAKEN, {}])
  expect([player.values[INGOT] ?? 0, player.bag, missed()[LOGIN]]).toMatchObject([0, { 1002: 3 + 9, 1020: 8 }, undefined])
})

test('a new hero and a new level count at once, wherever they come from', () => {
  const { player, give } = playerWith(1_000_078, tasks, heroes)
  // The first change a player makes only sets the baseline that tasks.ts compares with; without it
  // the gains below would show no difference.
  give([2404, 1, 4])
  const gains = [
    [2404, 1, 4],
    [EXP, 120],
  ] as [number, number, number?][]
  for (const gain of gains) expect(heardBy(player.id, () => give(gain))).toContain('TASK_COMPLETE_NOTICE')
})

test('who has won the whole story is asked for no more of it: the next day has its stages done, and what comes after them', () => {
  const { player, ask } = playerWith(1_000_079, tasks, records)
  const [STAGES, LOGIN, PAGES] = [3, 1, 2]
  player.own.records = { level: 1, next: 0, equips: [] }
  const claims = () => [ask('TASK_REWARD_RECEIVE', [1004]), ...[LOGIN, PAGES, STAGES].map((id) => ask('THREE_KING_SECOND_TASK', id))]
  const deeds = () => Object.assign(player.spans.doneToday!.state as object, { [COUNT.login]: 1, [COUNT.pages]: 5 })
  ask('TASK_MAIN_AND_DAILY_INFO')
  deeds()
  expect(claims()).toEqual([EARLY, {}, {}, EARLY])
  // One past the last id is where the final victory leaves the stage, and from there stages.ts
  // reports the stage count as exhausted.
  stage({ player }).next = Number(Object.keys(mainIns).at(-1)) + 1
  clock.shift += 86_400_000
  ask('TASK_MAIN_AND_DAILY_INFO')
  deeds()
  expect(claims()).toMatchObject([{ ids: [1004] }, {}, {}, {}])
})
