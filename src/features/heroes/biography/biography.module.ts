import type { BattleCacheData } from '#battle/entry'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, keepFresh, spots } from '#play'
import { DB, PC, tip } from '#state'
import { FIGHT } from './biography.fights'
import './biography.messages'
import type { Place } from './biography.store'
import { myTypeRows } from './biography.tables'
import { FighterBiogRedPoint } from './red-points'

declare module '#names' {
  interface Notices {
    /** What is known of the biographies has changed. */
    FIGHTERBIOG_UPDATE_INFO: []
  }
  interface Modules {
    fighterBiogModule: FighterBiogModule
  }
  interface Views {
    FighterBiogMainView: undefined
    FighterBiogSecondView: { type: number; id: number }
    FighterBiogInsView: Place & { insId: number }
    FighterBiogChapterAwardView: { type: number; id: number }
    FighterBiogLevelAwardView: undefined
    FighterBiogTotalAttr: undefined
    FighterBiogLevelUpView: undefined
    FighterBiogSuccessView: BattleCacheData
    FighterBiogFailedView: BattleCacheData
  }
}
const screens = ['FighterBiogMainView', 'FighterBiogSecondView', 'FighterBiogInsView'] as const
const awards = ['FighterBiogChapterAwardView', 'FighterBiogLevelAwardView', 'FighterBiogTotalAttr'] as const
mvc.later(() => import('./biography.views'), PC.FIGHTERBIOG, ...screens)
mvc.later(() => import('./awards.views'), ...awards, 'FighterBiogLevelUpView')
mvc.later(() => import('./results.views'), 'FighterBiogSuccessView', 'FighterBiogFailedView')
spots.add(`icon/${PC.FIGHTERBIOG}`, { func: PC.FIGHTERBIOG, red: FighterBiogRedPoint.checkFighterBiogAllRedPoint })

export class FighterBiogModule extends Module {
  override takeServer = keepFresh({
    func: PC.FIGHTERBIOG,
    ask: () => {
      this.requestFighterBiogInfo()
      for (const { type } of myTypeRows()) this.requestBiogInfo(type)
    },
    views: [...screens, ...awards],
    fights: [FIGHT],
  })
  override init() {
    Net.cmds.on(MsgConst.S_PARTNER_HISTORY_LV_UO_MSG, (info) => {
      DB.ins.biogDB.levelInfo = info
      const { battleNewModule } = ModuleMgr
      // The record of the fight that brought it may still be on its way.
      const isFighting = DB.ins.isBattle || battleNewModule.isAsking || battleNewModule.checkFunBattleExit(PC.FIGHTERBIOG)
      if (isFighting) return
      this.requestFighterBiogInfo() // after a fight it is asked for anyway
      mvc.open('FighterBiogLevelUpView')
    })
    Net.cmds.on(MsgConst.S_PARTNER_UNLOCK_HISTORY_MSG, ({ type }) => {
      DB.ins.biogDB.refreshRed(true, type)
      if (DB.ins.isOpenFunc(PC.FIGHTERBIOG)) this.requestBiogInfo(type)
    })
    mvc.on('BATTLE_END', ({ type }) => void (type === FIGHT && DB.ins.biogDB.levelInfo && mvc.open('FighterBiogLevelUpView')))
  }

  private told = () => {
    for (const { type } of myTypeRows()) DB.ins.biogDB.refreshRed(FighterBiogRedPoint.fighterBiogByType(type), type)
    mvc.send('FIGHTERBIOG_UPDATE_INFO')
  }
  requestFighterBiogInfo = () =>
    MsgFun.partnerhistory_PartnerHistoryBaseInfo((info) => {
      DB.ins.biogDB.baseInfo = info
      this.told()
    })
  requestBiogInfo = (type: number) =>
    MsgFun.partnerhistory_PartnerHistoryInfo(type, ({ historyData }) => {
      DB.ins.biogDB.biogInfo[type] = historyData
      this.told()
    })
  private take = ({ data }: Reply<'PARTNER_OPEN_HISTORY'>) => {
    DB.ins.biogDB.setBiogData(data)
    this.told()
    this.requestFighterBiogInfo() // a new chapter may change what all of them give
  }
  requestOpenBiog = (type: number, hero: number) => MsgFun.partnerhistory_PartnerOpenHistory(type, hero, this.take)
  requestLockBiog = ({ type, hero, writings, chapterId }: Place) =>
    MsgFun.partnerhistory_PartnerUnLockHistory(type, hero, writings, chapterId, (reply) => {
      this.take(reply)
      tip('解锁成功')
    })
  requestGetLvReward = (level: number) =>
    MsgFun.partnerhistory_PartnerDrawLvReward(level, ({ lv }) => {
      DB.ins.biogDB.baseInfo?.lvReward.push(lv)
      this.told()
    })
  requestGetChapterReward = (writings: number, chapterId: number) =>
    MsgFun.partnerhistory_PartnerDrawChapterReward(writings, chapterId, ({ status }) => {
      const { baseInfo } = DB.ins.biogDB
      if (baseInfo) baseInfo.chapterReward = [...baseInfo.chapterReward.filter(({ key }) => key !== status.key), status]
      this.told()
    })
  private readonly buying = new Draw<Reply<'PARTNER_BUY_FIGHT_NUM'>>(({ buyNum, fightNum }) => {
    const { baseInfo } = DB.ins.biogDB
    if (baseInfo) Object.assign(baseInfo, { buyNum, fightNum })
    this.told()
  })
  /** An attempt is on its way. */
  get isBuying() {
    return this.buying.isBusy
  }
  requestBuyTimes = () =>
    this.buying.ask((back, refused) =>
      MsgFun.partnerhistory_PartnerBuyFightNum(back, this, () => {
        refused()
        this.told()
      }),
    )
}
ModuleMgr.fighterBiogModule = new FighterBiogModule()
