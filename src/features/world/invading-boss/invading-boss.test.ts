/*
 * Checks with a faked clock that the store knows the second at which an invasion begins, and that
 * the client asks for fresh info then and not before.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { server } from '#net/fake'
import { DB } from '#state'
import { ServerTimeDB } from '#state/server-time.store'
import './invading-boss.scene'
import { INVASION } from './rules'

test('a player who waits hears in the same second that the elephant has come', () => {
  const { invadeDB } = DB.ins
  DB.ins.functionIds = [INVASION]
  DB.ins.serverTimeDB = new ServerTimeDB()
  const tuesday = Date.UTC(2026, 11, 22, 10) / 1000
  // The clock stands at 17:58:30 in Beijing: less 30 seconds, plus two whole minutes, makes
  // exactly `tuesday`.
  DB.ins.serverTimeDB.init(tuesday - 90, tuesday, 0)
  invadeDB.setInfo({
    openId: 0,
    buyNum: 0,
    fightNum: 0,
    totalDamage: 0,
    rewardTaskId: [],
    bossHp: { key: 0, value: 0, valueStr: '' },
    luckPlayerInfo: [],
  })
  expect(invadeDB.turn).toBe(tuesday)
  server.asked.length = 0
  // One second short of the turn; the next step goes one second past it.
  pass(89_000)
  expect(server.asked).not.toContain('invadeBoss_InvadeBossInfo')
  pass(2000)
  expect(server.asked).toContain('invadeBoss_InvadeBossInfo')
})
