/*
 * Plays the legion's practice through the same requests a client sends, with a leader, a member
 * and an outsider from legionWith. The first test follows one round from the first fight to the
 * following week, each step building on the orders, camps and chests left by the one before, so
 * its order matters. The second covers giving orders to one another.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { foeText } from '#features/legion/practice/rules'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { switches } from '../../server/switches'
import { heardBy } from '../../server/test-player'
import { gifts, ORDERS, practiceF } from '../../tables/legion/legionPractice'
import battle from '../main/battle'
import mail from '../social/mail'
import { legionWith } from './legions.fixture'
import practice from './practice'

/**
 * A refused request answers with a bare number, which the tests compare with these.
 */
const TAKEN = 10_056
const OPENED = 10_144
const EARLY = 10_057
const SPENT = 10_091
const OUTSIDER = 10_068
const UNKNOWN = 10_055
const BEATEN = 10_090
const WEEK = 7 * 86_400_000
switches.after = () => {}
// The clock is shared, so a shift left standing would move the next test a week on.
afterEach(() => {
  clock.shift = 0
})
const arrive = () => {
  const all = legionWith(practice, battle, mail)
  const { leader, member } = all
  for (const one of [leader, member]) one.give([103, 1, 5], [201, 1, 5], [303, 1, 5], [401, 1, 5], [402, 1, 5])
  // The cast does not hold for refusals: for an outsider this is a number.
  const info = (one = leader) => one.ask('GROUP_PRACTICE_GET_INFO') as Reply<'GROUP_PRACTICE_GET_INFO'>
  const fight = (camp: number, one = leader, difficulty = 1) =>
    one.ask('NEW_FIGHT_RECORD', BattleType.LEGION_PRACTICE, foeText(camp, difficulty))
  /** Brings a camp down to its last defence. */
  const wear = (camp: number) => {
    // The state exists only once the practice has been used in this legion, so fight or ask for
    // info first. The limit comes from practiceF[1], which suits the first difficulty only.
    const { progress } = all.legion().own.practice!.state as { progress: Record<number, number> }
    progress[camp] = practiceF[1]!.camp[camp]!.maxP - 1
  }
  return { ...all, info, fight, wear }
}

test('members wear down a camp together; each opens one chest, and getting through leads to a harder round', () => {
  const { leader, member, outsider, info, fight, wear } = arrive()
  expect([info(outsider), fight(5), fight(1, leader, 2), info().difficulty]).toEqual([OUTSIDER, UNKNOWN, UNKNOWN, 1])
  fight(1)
  // The defaults turn a missing progress into 0, so the expectation below fails instead of the
  // destructuring throwing.
  const [{ value = 0 } = {}] = info(member).progresses
  // The progress is shared, the orders are not: the leader's fight cost the member nothing.
  expect([value > 0, info().remainChallengeTimes, info(member).remainChallengeTimes]).toEqual([true, ORDERS - 1, ORDERS])
  expect([leader.ask('GROUP_PRACTICE_OPEN_BOX', 1, 1), leader.ask('GROUP_PRACTICE_SWEEP', 1, 1)]).toEqual([EARLY, EARLY])
  wear(1)
  fight(1, member)
  const open = (seqId: number, one = member) => one.ask('GROUP_PRACTICE_OPEN_BOX', 1, seqId)
  expect([fight(1), info().availableBoxNum]).toEqual([BEATEN, 1])
  expect(
    heardBy(leader.player.id, () => expect(open(7)).toEqual({})),
    'his comrades see it',
  ).toContain('GROUP_PRACTICE_GET_INFO')
  // A member gets one chest per camp, and a chest goes to one member: 8 would be his second, and 7
  // is already his.
  expect([open(8), open(7, leader), open(999, leader), info(member).availableBoxNum]).toEqual([TAKEN, OPENED, UNKNOWN, 0])
  // The sweep works now that the camp is beaten, and it uses up the leader's last order.
  expect([leader.ask('GROUP_PRACTICE_SWEEP', 1, 1), fight(2)]).toEqual([{}, SPENT])
  // The member has already fought at camp 1 and needs two more fights, hence the extra order.
  leader.ask('GROUP_PRACTICE_GIVE_TIMES', member.player.id)
  for (const camp of [2, 3]) {
    wear(camp)
    fight(camp, member)
  }
  const pass = (difficulty: number) => leader.ask('GROUP_PRACTICE_RECEIVE_DIFFICULTY_REWARD', difficulty)
  expect([info().passStates, pass(2), pass(1), pass(1)]).toEqual([[{ key: 1, value: 1 }], EARLY, { difficulty: 1 }, TAKEN])
  // Moves on to the next week, which closes the round. The member opened a chest at camp 1 but
  // none at camps 2 and 3.
  clock.shift = WEEK
  const { mails } = member.ask('MAIL_LIST') as Reply<'MAIL_LIST'>
  expect(info()).toMatchObject({ difficulty: 2, progresses: [], remainChallengeTimes: ORDERS })
  const letters = (word: string) => mails.filter(({ title }) => title.startsWith(word))
  // One letter of each kind, not one for each chest.
  expect([letters('试炼之地').length, letters('幻境宝藏').length], 'two chests were left closed').toEqual([1, 1])
})

test('an order given is an order more for the other, as often as the day allows', () => {
  const { leader, member, outsider, info } = arrive()
  const give = (to: number) => leader.ask('GROUP_PRACTICE_GIVE_TIMES', to)
  expect([give(leader.player.id), give(outsider.player.id)]).toEqual([UNKNOWN, UNKNOWN])
  const told = heardBy(member.player.id, () => expect(give(member.player.id)).toEqual({}))
  expect(told, 'the other sees it at once').toContain('GROUP_PRACTICE_GET_INFO')
  // Starts at 1 because the first order was given above, so the next one after the loop is
  // refused.
  for (let i = 1; i < gifts.given; i++) expect(give(member.player.id)).toEqual({})
  expect([give(member.player.id), info(member).remainChallengeTimes, info().giveTimes]).toEqual([SPENT, ORDERS + gifts.got, gifts.given])
  // toMatchObject also compares the length of arrays, so there must be exactly three records. The
  // 3 is fixed, while the loop follows gifts.given.
  expect(member.ask('GROUP_PRACTICE_GET_GIFT_RECORDS')).toMatchObject({
    records: Array(3).fill({ type: 1, playerName: leader.player.name }),
  })
})
