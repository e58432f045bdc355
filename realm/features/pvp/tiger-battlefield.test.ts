/*
 * Plays the tiger battlefield through its requests, moving the clock instead of waiting. One lord
 * goes through a whole season, from no fight at all to the letters after its end; another is set
 * among the lords of a low and a high grade. Both tests shift the shared clock and put the old
 * shift back at the end.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock } from '../../server/clock'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import mail from '../social/mail'
import tiger from './tiger-battlefield'

const KIND = BattleType.TIGER_BATTLE
interface Info {
  rank: number
  grade: number
  lastGrade: number
  damage: number
  lastGradeState: number
}
const WEEK = 7 * 86_400_000

test('the two best fights count, a fight brings the day’s reward, and the end of the week moves a grade and pays by mail', () => {
  const { ask, fight, player } = fighterWith(1_004_250, 200, tiger, mail)
  const info = (isShown = false) => ask('TIGER_GET_SELF_INFO', isShown) as Info
  expect([info().rank, ask('TIGER_RECEIVE_DAILY_CHALLENGE_REWARDS')]).toEqual([0, REFUSED])
  for (let i = 0; i < 3; i++) fight(KIND, '0')
  const { records } = ask('TIGER_GET_BATTLE_RECORDS') as { records: { damage: number; choosed: number }[] }
  const counted = records.filter(({ choosed }) => choosed)
  expect([records.length, counted.length, info().damage]).toEqual([3, 2, counted[0]!.damage + counted[1]!.damage])
  expect(Math.min(...counted.map(({ damage }) => damage))).toBeGreaterThanOrEqual(Math.min(...records.map(({ damage }) => damage)))
  expect([ask('TIGER_RECEIVE_DAILY_CHALLENGE_REWARDS'), ask('TIGER_RECEIVE_DAILY_CHALLENGE_REWARDS')]).toEqual([{ progress: 1 }, REFUSED])
  expect([ask('TIGER_RECEIVE_GRADE_ACHIEVED_REWARDS', 2), ask('TIGER_RECEIVE_GRADE_ACHIEVED_REWARDS', 1)]).toEqual([REFUSED, { grade: 1 }])

  const { rank } = info()
  expect(rank, 'strong as he is').toBeLessThanOrEqual(10)
  const { shift } = clock
  // The next request finds the week over: his place is paid, his grade moves and the season is
  // emptied before the answer is built, hence damage and rank 0.
  clock.shift += WEEK
  expect(info()).toMatchObject({ grade: 2, lastGrade: 1, lastGradeState: 1, damage: 0, rank: 0 })
  expect([info(true).lastGradeState, info().lastGradeState]).toEqual([0, 0])
  for (const letter of ['虎牢战场赛季奖励', '虎牢战场段位奖励']) expect(JSON.stringify(player.own)).toContain(letter)
  // Puts him back in grade 1 while `top` stays 2, so the claim below passes only because it is
  // measured by the highest grade.
  Object.assign(player.own.tiger as object, { grade: 1 })
  expect(ask('TIGER_RECEIVE_GRADE_ACHIEVED_REWARDS', 2), 'what he has reached stays his').toEqual({ grade: 2 })
  clock.shift = shift
})

test('a lord whose heroes are half grown rises at first, and later meets his betters', () => {
  const { shift } = clock
  clock.shift = 1000 * (clock.startOf(clock.monday() + 4) + 43_200) - Date.now() // a Friday: they fight all week long
  const { ask, fight, player } = fighterWith(1_004_251, 60, tiger)
  // Sets his grade by hand and ranks the same two fights among that grade's lords. Strangers hit
  // with 9 + 3.5 * (grade - 1): 9 in grade 1, but 30 in grade 7.
  const rankIn = (grade: number) => {
    Object.assign(player.own.tiger as object, { grade })
    return (ask('TIGER_GET_SELF_INFO', false) as Info).rank
  }
  for (let i = 0; i < 2; i++) fight(KIND, '0')
  expect([rankIn(1) <= 5, rankIn(7) > 5]).toEqual([true, true])
  clock.shift = shift
})
