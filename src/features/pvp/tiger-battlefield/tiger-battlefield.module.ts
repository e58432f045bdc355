import { StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { DB, PC } from '#state'
import './tiger-battlefield.messages'
import { LOOKED } from './rules'
import type { TigerBattleDB } from './tiger-battlefield.store'
import './tiger-battlefield.store'

declare module '#names' {
  interface Notices {
    TIGER_BATTLE_SELF_INFO: []
    TIGER_BATTLE_CHALLENGE_INFO: []
    TIGER_BATTLE_TOP23_INFO: []
    TIGER_BATTLE_RANK_INFO: []
    TIGER_BATTLE_RECORD_INFO: []
    /** A season is over: 1, the player has risen; -1, he has fallen. */
    TIGER_BATTLE_CHANGE_GRADE: [direction: number]
  }
  interface Modules {
    tigerBattleModule: TigerBattleModule
  }
  interface Stores {
    tigerBattleDB: TigerBattleDB
  }
  interface Views {
    TigerBattleView: undefined
    /** 1: begins with the rewards. */
    TigerBattleCommonRankView: number | undefined
    TigerBattleRankRangeView: undefined
    TigerBattleRankResultView: number
    TigerBattlePrivilegeView: undefined
    TigerBattleRecordView: undefined
  }
}
mvc.later(() => import('./tiger-battlefield.views'), PC.TIGER_BATTLE, 'TigerBattleView')
mvc.later(
  () => import('./season.views'),
  'TigerBattleCommonRankView',
  'TigerBattleRankRangeView',
  'TigerBattleRankResultView',
  'TigerBattlePrivilegeView',
  'TigerBattleRecordView',
)
const db = DB.ins.tigerBattleDB
const KIND = BattleType.TIGER_BATTLE
spots.add('epic/1', { func: PC.TIGER_BATTLE, red: () => db.showRewardRp() || db.canGetDailyReward() })
fights.add(KIND, {
  title: '虎牢关',
  func: PC.TIGER_BATTLE,
  isClosed: true,
  skip: () => true,
  news: ({ extraInfo }) => ({ title: `造成伤害：${StringUtils.numberToShortString(extraInfo?.damage ?? 0)}` }),
  home: () => mvc.open('TigerBattleView'),
})

export class TigerBattleModule extends Module {
  override init() {
    // Between two seasons the server isn't asked for the day's fights.
    mvc.on('DAILY_RESET', () => db.updateChallengeInfo({ times: 0, challengeRewardProgress: 0 }))
  }
  override takeServer = keepFresh({
    func: PC.TIGER_BATTLE,
    ask: () => this.sendSelfInfo(),
    fights: [KIND],
    due: () => db.info?.endTime ?? Number.POSITIVE_INFINITY,
  })
  /** `isShown`: the player has seen how the last season ended. */
  sendSelfInfo = (isShown = false) =>
    MsgFun.tiger_TigerGetSelfInfo(isShown, (info) => {
      db.updateSelfInfo(info)
      if (!info.challengeRewardProgress) ModuleMgr.settingModule?.saveClient(LOOKED, 0) // each day offers anew
      mvc.send('TIGER_BATTLE_SELF_INFO')
      if (info.endTime <= DB.ins.serverTimeDB.nowServerSecond) return
      this.sendDailyChallenge()
      this.sendTop23()
    })
  sendChallenge = () => prepareFight(KIND, 0)
  private sendDailyChallenge = () =>
    MsgFun.tiger_TigerGetDailyChallengeInfo((told) => {
      db.updateChallengeInfo(told)
      mvc.send('TIGER_BATTLE_CHALLENGE_INFO')
    })
  private sendTop23 = () =>
    MsgFun.tiger_TigerGetRankTop23((best) => {
      db.updateTop23Info(best)
      mvc.send('TIGER_BATTLE_TOP23_INFO')
    })
  sendDailyReward = () =>
    MsgFun.tiger_TigerReceiveDailyChallengeRewards(({ progress }) => {
      if (!progress) return
      db.updateChallengeReward(progress)
      GlobalFuc.showReward(db.gradeRow()?.reward4 ?? [])
      mvc.send('TIGER_BATTLE_CHALLENGE_INFO')
    })
  sendRankInfo = () =>
    MsgFun.tiger_TigerGetRankList((ranking) => {
      db.updateRankInfo(ranking)
      mvc.send('TIGER_BATTLE_RANK_INFO')
    })
  sendRecord = () =>
    MsgFun.tiger_TigerGetBattleRecords((told) => {
      db.updateRecordInfo(told)
      mvc.send('TIGER_BATTLE_RECORD_INFO')
    })
  sendGetAchievedReward = (grade: number) =>
    db.canGetReceivedReward(grade) && MsgFun.tiger_TigerReceiveGradeAchievedRewards(grade, () => this.sendSelfInfo())
  sendGetGradeRewarde = () => db.gradeRewardRp() && MsgFun.tiger_TigerReceiveGradeNormalRewards(() => this.sendSelfInfo())
}
ModuleMgr.tigerBattleModule = new TigerBattleModule()
