/*
 * Follows one player through a week of the invasion: before it opens, through its fights, purchase
 * and targets, and past its end into the next period. The clock only moves forward, from one goTo
 * to the next, and is put back at the end.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { clock, ZONE } from '../../server/clock'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import mail from '../social/mail'
import invasion from './invading-boss'

const KIND = BattleType.INVADE_BOSS
const HOUR = 3_600_000
/** The next time at which it is that day and hour. */
const goTo = (weekday: number, hour: number) => {
  const now = clock.now() + ZONE
  // Day 0 of the epoch was a Thursday, hence the 4, with Sunday as 0. On a Wednesday at 12,
  // goTo(2, 9) finds 27 hours behind it and goes 141 ahead instead.
  const [day, time] = [(Math.floor(now / (24 * HOUR)) + 4) % 7, now % (24 * HOUR)]
  const ahead = (weekday - day) * 24 * HOUR + hour * HOUR - time
  clock.shift += ahead < 0 ? ahead + 7 * 24 * HOUR : ahead
}
interface Info {
  openId: number
  fightNum: number
  totalDamage: number
  luckPlayerInfo: unknown[]
}

test('the elephant comes three times a week: a few fights each, targets once, and letters when it has gone', () => {
  const { ask, fight, give, player } = fighterWith(1_004_270, 200, invasion, mail)
  const info = () => ask('INVADE_BOSS_INFO') as Info
  const { shift } = clock
  goTo(2, 9)
  expect([info().openId, fight(KIND, '0'), ask('INVADE_BOSS_BUY_FIGHT_NUM')]).toEqual([0, REFUSED, REFUSED])
  goTo(2, 11)
  expect([1, 2, 3, 4].map(() => fight(KIND, '0'))).toEqual([1, 1, 1, REFUSED])
  expect(info()).toMatchObject({ openId: 1, fightNum: 3, totalDamage: expect.any(Number) })
  expect(ask('INVADE_BOSS_BUY_FIGHT_NUM'), 'without jade').toEqual(REFUSED)
  give([2, 1000])
  // The purchase allows exactly one more fight, and fightNum goes on counting those fought.
  expect([ask('INVADE_BOSS_BUY_FIGHT_NUM'), fight(KIND, '0'), fight(KIND, '0')]).toEqual([{ buyNum: 1, fightNum: 3 }, 1, REFUSED])
  expect([ask('INVADE_BOSS_TASK_REWARD', [1, 2]), ask('INVADE_BOSS_TASK_REWARD', [2])]).toEqual([{ rewardTaskId: [1, 2] }, REFUSED])
  expect((ask('INVADE_BOSS_RANK_INFO') as { myRank: { extend2: number } }).myRank.extend2).toBeGreaterThan(0)
  goTo(2, 23)
  // Asking is enough to close the old period: the player's damage is back at 0.
  expect(info(), 'at once').toMatchObject({ openId: 0, totalDamage: 0 })
  goTo(4, 11)
  expect(info()).toMatchObject({ openId: 2, fightNum: 0, totalDamage: 0 })
  expect(info().luckPlayerInfo).toHaveLength(3)
  // Looked for only now, as the letters are written when the player's state moves on from the
  // period.
  const letters = JSON.stringify(player.own)
  for (const word of ['南蛮入侵奖励', '南蛮入侵档次奖励', '南蛮入侵目标奖励']) expect(letters).toContain(word)
  clock.shift = shift
})
