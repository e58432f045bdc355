/*
 * Shows the invasion windows with sample data. Tables are filled and views registered once, on
 * import; each exported function then puts an answer into the fake server, the same info into the
 * store, opens its window and returns the container. That order matters, because the windows read
 * the store while they draw.
 */
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { invadeBoss, invadeBossRank, invadeBossServerHarm, invadeBossTask } from '#realm/tables/world/invadeBoss'
import { heroes, player, sampleRows } from '#samples'
import { DB } from '#state'
import './invading-boss.module'
import * as views from './invading-boss.views'
import * as rewards from './rewards.views'

mvc.reg(...Object.values(views), ...Object.values(rewards))
sampleRows({ factors, invadeBoss, invadeBossRank, invadeBossServerHarm, invadeBossTask, itemNew })
const db = DB.ins.invadeDB
const face = (i: number) => ({ playerId: i + 1, playerName: player, head: heroes[i]!.head, titleWear: 0, wearHeadFrame: 0 })
/**
 * The work waits in the inner function, so each call begins with fresh info, whatever another
 * window left behind.
 */
const show = (name: keyof Views & `Invade${string}`, param?: unknown) => () => {
  // With `value` 1e12 and `key` 9e11, the store works out a server damage of 1e11.
  const info = {
    openId: 1,
    buyNum: 2,
    fightNum: 1,
    totalDamage: 98_650_000,
    rewardTaskId: [1, 2],
    bossHp: { key: 9e11, value: 1e12, valueStr: '' },
    luckPlayerInfo: [0, 1, 2].map(face),
  }
  const more = { loadStage: 0, level: 999, vip: 12, sex: 1, fashionId: 1, rank: 98_650_000, extend: '1-1', extend1: '' }
  const rank = Array.from({ length: 20 }, (_, i) => ({ ...face(i % heroes.length), ...more, extend2: i + 1 }))
  // Only the ranking's request gets rows; any other sender gets the info.
  server.answer = (sender) => (sender.endsWith('RankInfo') ? { rank, myRank: rank[0] } : info)
  db.setInfo(info)
  mvc.open(name as 'InvadeMainView', param as undefined)
  return mvc.getView(name)!.container!
}
export const InvadeMain = show('InvadeMainView')
export const InvadeTarget = show('InvadeTargetView')
export const InvadeReward = show('InvadeRewardView')
export const InvadeLuck = show('InvadeLuckyView')
export const InvadeRank = show('InvadeRankWin', 0)
