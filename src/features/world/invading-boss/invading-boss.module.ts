import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, prepareFight, spots } from '#play'
import { set } from '#set'
import { DB } from '#state'
import './invading-boss.messages'
import type { InvadeDB } from './invading-boss.store'
import './invading-boss.store'
import { INVASION } from './rules'

declare module '#names' {
  interface Notices {
    UPDATE_INVADE_INFO: []
    UPDATE_INVADE_TIMES: []
    UPDATE_TARGET_REWARD: []
    UPDATE_INVADE_RED: []
    INVADE_RANK_INFO: [ranking: Reply<'INVADE_BOSS_RANK_INFO'>]
  }
  interface Modules {
    invadeModule: InvadeModule
  }
  interface Stores {
    invadeDB: InvadeDB
  }
  interface Views {
    InvadeMainView: undefined
    InvadeTargetView: undefined
    InvadeRewardView: undefined
    InvadeLuckyView: undefined
    /** 1: begins with the rewards. */
    InvadeRankWin: unknown
  }
}
mvc.later(() => import('./invading-boss.views'), INVASION, 'InvadeMainView')
mvc.later(() => import('./rewards.views'), 'InvadeTargetView', 'InvadeRewardView', 'InvadeLuckyView', 'InvadeRankWin')

const db = DB.ins.invadeDB
const KIND = BattleType.INVADE_BOSS
spots.add('epic/2', { func: INVASION, red: () => db.checkInvadeRed() || db.getChanllangeNum() > 0 })
fights.add(KIND, {
  title: '南蛮入侵',
  func: INVASION,
  enemy: () => '蛮王',
  news: ({ extraInfo }) => ({ title: `造成伤害：${extraInfo?.damage ?? 0}` }),
  home: () => mvc.open('InvadeMainView'),
})

export class InvadeModule extends Module {
  override takeServer = keepFresh({
    func: INVASION,
    ask: () => this.getInvadeInfo(),
    fights: [KIND],
    canFight: () => db.isOn,
    due: () => db.turn,
  })
  getInvadeInfo = () =>
    MsgFun.invadeBoss_InvadeBossInfo((info) => {
      db.setInfo(info)
      db.updateInvadeRed()
      mvc.send('UPDATE_INVADE_INFO')
    })
  buyInvadeTimes = () =>
    MsgFun.invadeBoss_InvadeBossBuyFightNum((times) => {
      if (db.invadeVo) set(db.invadeVo, times)
      mvc.send('UPDATE_INVADE_TIMES')
    })
  getTargetReward = (...targets: number[]) =>
    MsgFun.invadeBoss_InvadeBossTaskReward(targets, ({ rewardTaskId }) => {
      if (db.invadeVo) db.invadeVo.rewardTaskId = rewardTaskId
      db.updateInvadeRed()
      mvc.send('UPDATE_TARGET_REWARD')
    })
  getInvadeRank = (show: (ranking: Reply<'INVADE_BOSS_RANK_INFO'>) => void) =>
    MsgFun.invadeBoss_InvadeBossRankInfo((ranking) => {
      show(ranking)
      mvc.send('INVADE_RANK_INFO', ranking)
    })
  toFight = () => prepareFight(KIND, 0)
}
ModuleMgr.invadeModule = new InvadeModule()
