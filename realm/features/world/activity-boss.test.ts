/*
 * Fights the event's boss five times with a hand-made team and checks what is made of the damage:
 * the best fight, the tasks it reaches, and the mail for tasks left untaken at the end.
 */
import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { playerWith } from '../../server/test-player'
import battle from '../main/battle'
import boss from './activity-boss'
import '../main/lineups'
import mail from '../social/mail'

const OTHERS = [202, 203, 204, 206]
interface Told {
  result: number
  extraInfo: { damage: number }
}
const fighter = (id: number, first: number) => {
  const one = playerWith(id, boss, battle, mail)
  // `tids`, `pids` and the heroes run side by side by index; the pids are built from the player's
  // id so that two fighters don't share one.
  const tids = [first, ...OTHERS]
  const pids = tids.map((_, i) => id * 100 + i)
  one.player.own.heroes = tids.map((tid, i) => ({ pid: pids[i], tid, level: 60, stars: 5, fightValue: 0 }))
  // Five heroes and four empty places. The lineup is for the main fight; none is set for the boss.
  one.player.own.lineups = { [BattleType.MAIN_INS_FIGHT]: [{ key: 1, formation: 1, list: [...pids, 0, 0, 0, 0] }] }
  const best = () => (one.ask('ACTIVITY_BOSS_GET_INFO') as { maxDamage: number }).maxDamage
  return { ...one, best, fight: () => one.ask('NEW_FIGHT_RECORD', BattleType.ACT_BOSS, '1') as Told }
}

test('nobody brings him down; the best single fight counts, and what it reaches pays once', () => {
  const { ask, fight, best } = fighter(1_000_860, 205)
  const claim = (task: number) => ask('ACTIVITY_BOSS_RECEIVE_TASK_REWARD', task)
  expect([best(), claim(1)]).toEqual([0, expect.any(Number)])
  const fought = Array.from({ length: 5 }, fight)
  const damages = fought.map(({ extraInfo }) => extraInfo.damage)
  // No fight is won, and the best is the greatest single damage, not the sum.
  expect([fought.some(({ result }) => result === 1), Math.min(...damages) > 10_000, best()]).toEqual([false, true, Math.max(...damages)])
  const refused = expect.any(Number)
  // Task 1 pays once, 4 is beyond the damage done, and 99 doesn't exist.
  expect([1, 1, 4, 99].map(claim)).toEqual([{ taskId: 1 }, refused, refused, refused])
  // 2 is taken, 1 is ready, 0 is not reached. The third is left open because damage differs from
  // fight to fight.
  expect(ask('ACTIVITY_BOSS_GET_TASK_LIST')).toMatchObject({ list: [{ value: 2 }, { value: 1 }, {}, { value: 0 }] })

  const { endTime } = ask('ACTIVITY_BOSS_GET_INFO') as { endTime: number }
  const { shift } = clock
  // The shift is in milliseconds, the end in seconds: with 60 seconds to go it grows by 61,000,
  // one second past the end.
  clock.shift += 1000 * (endTime + 1 - clock.second())
  const { mails } = ask('MAIL_LIST') as Reply<'MAIL_LIST'>
  clock.shift = shift
  expect(
    mails.filter(({ context }) => context.includes('未领取')),
    'what he has reached and not taken',
  ).toHaveLength(1)
})
