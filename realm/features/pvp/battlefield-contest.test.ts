/*
 * Walks through a week of the contest: fights against the warlord early in the week, robberies on
 * Saturday, and letters with rewards once the next week begins. Helpers wrap the requests for
 * ranking, targets and records, and the clock is set to the noon of a chosen weekday. Points lie
 * in the shared world, so they are cleared together with players and clock after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { LEGIONS, PLAYERS } from '#features/pvp/battlefield-contest/rules'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { world } from '../../server/world'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import mail from '../social/mail'
import contest from './battlefield-contest'

const { BATTLEFIGHT_TYPE: BOSS, BATTLEFIGHT_TYPE_2: ROB } = BattleType
const DAY = 86_400_000
/** Noon of a day of this week, from Monday as 0. */
const on = (day: number) => {
  // The shift is cleared first because the Monday below is read from the shifted clock. 43200
  // seconds are the twelve hours to noon.
  clock.shift = 0
  clock.shift = 1000 * (clock.startOf(clock.monday() + day) + 43_200) - Date.now()
}
afterEach(() => {
  clock.shift = 0
  // Left-over players would appear in the next test's ranking and change the places it compares.
  for (const id of Object.keys(world.players)) delete world.players[Number(id)]
  delete world.ours.battlefield
})
const fighter = (id: number, level: number) => {
  const one = fighterWith(id, level, contest, mail)
  const ranking = (type = PLAYERS) => one.ask('BATTLE_CONTEST_GET_RANK_LIST', type) as Reply<'BATTLE_CONTEST_GET_RANK_LIST'>
  const targets = () => (one.ask('BATTLE_CONTEST_GET_ROB_TARGETS') as Reply<'BATTLE_CONTEST_GET_ROB_TARGETS'>).targets
  const records = () => (one.ask('BATTLE_CONTEST_GET_ROB_RECORDS') as Reply<'BATTLE_CONTEST_GET_ROB_RECORDS'>).records
  return { ...one, ranking, targets, records, score: () => ranking().myRankData.score, rob: (who: number) => one.fight(ROB, String(who)) }
}

test('first the warlord, then the others: whoever is robbed loses what the robber wins', () => {
  on(1)
  const { ask, fight, rob, targets, records, score, ranking } = fighter(1_000_281, 60)
  // On Tuesday there is nobody to rob yet, and an attempt is refused.
  expect([score(), targets(), rob(900_000_001)]).toEqual([0, [], REFUSED])
  // Three fights a day are allowed, so the fourth is turned away.
  expect([1, 2, 3, 4].map(() => fight(BOSS, '1'))).toEqual([1, 1, 1, REFUSED])
  expect(score()).toBeGreaterThan(100)

  // Saturday closes the warlord and opens the robberies.
  on(5)
  expect(fight(BOSS, '1')).toEqual(REFUSED)
  const [before, [first]] = [score(), targets()]
  const points = world.ours.battlefield as Record<number, number>
  // His points are taken down for the robbery and put back right after it, so the difference
  // measured later is the gain alone.
  points[1_000_281]! -= before // others rob him, who still looks at the same targets
  const result = rob(first!.playerId)
  points[1_000_281]! += before
  // A win brings a tenth of the target's score, so 250 points would give 25; a defeat brings
  // nothing.
  const gain = result === 1 ? Math.round(first!.totalScore * 0.1) : 0
  // Subtracting from 0 keeps a missing entry at 0; a plain minus sign would make it -0, which
  // toEqual tells apart from 0.
  const lost = 0 - ((world.ours.battlefield as Record<number, number>)[first!.playerId] ?? 0) // it may cost him his place in the ranking
  expect([score() - before, lost]).toEqual([gain, gain])
  expect(records()).toMatchObject([{ win: result, read: 0, targetName: first!.playerName }])
  if (result === 1) expect(rob(first!.playerId), 'each once a day').toEqual(REFUSED)

  // Nothing has been read yet, so the record survives this first deletion and goes with the
  // second.
  ask('BATTLE_CONTEST_DELETE_READ_ROB_RECORDS')
  expect(records()).toHaveLength(1)
  ask('BATTLE_CONTEST_READ_ROB_RECORD', records()[0]!.id)
  ask('BATTLE_CONTEST_DELETE_READ_ROB_RECORDS')
  expect(records()).toEqual([])
  expect(ranking(LEGIONS).myRankData).toMatchObject({ rank: 0, name: '' })
})

test('a week pays whoever has fought by the places it ended with, once', () => {
  on(2)
  const [busy, idle] = [fighter(1_000_282, 60), fighter(1_000_283, 60)]
  busy.fight(BOSS, '1')
  // The place is read on Sunday, while the week still runs, to be compared with the one in the
  // letter.
  on(6)
  const { rank } = busy.ranking().myRankData
  // Sunday plus a day is the next Monday, when the past week is settled.
  clock.shift += DAY
  const letters = ({ ask }: typeof busy) =>
    (ask('MAIL_LIST') as { mails: { title: string; context: string }[] }).mails.filter(({ title }) => title.startsWith('战场之争'))
  // The mail of the first player is listed twice, and the second look must still find a single
  // letter. The other never fought and gets none.
  expect([letters(busy).map(({ context }) => context.includes(`第${rank}名`)), letters(idle), letters(busy).length]).toEqual([
    [true],
    [],
    1,
  ])
  expect(busy.score()).toBe(0)
})
