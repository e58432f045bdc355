import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { openToday } from '#features/pve/days'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { ask, DB, MainTab, PC, tip } from '#state'
import { CARD } from './rules'
import './totem-trial.messages'
import { TotemFightDB } from './totem-trial.store'

declare module '#names' {
  interface Notices {
    TOTEMFIGHT_INFO: []
    TOTEMFIGHT_RANK_INFO: [ranking: Reply<'TOTEM_FIGHT_RANK_INFO'>]
  }
  interface Modules {
    totemFightModule: TotemFightModule
  }
  interface Stores {
    totemFightDB: TotemFightDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const views = [
  'TotemFightEntryView',
  'TotemFightMainView',
  'TotemFightBuyView',
  'TotemFightPrivilegePopView',
  'TotemFightRankView',
] as const
mvc.later(() => import('./totem-trial.views'), PC.TOTEMFIGHT, ...views)

const db = new TotemFightDB()
DB.ins.totemFightDB = db
const namesOf = () => db.getShowList().flatMap(({ camp, day }) => (openToday(day) ? DB.ins.newRoleDB.nameDic[camp] : []))
spots.add('trial/7', { func: PC.TOTEMFIGHT, red: db.checkRed, note: () => (namesOf().length ? `今日开启：${namesOf().join('、')}` : '') })
fights.add(BattleType.TOTEMFIGHT, {
  title: '图腾试炼',
  func: PC.TOTEMFIGHT,
  tab: MainTab.TRIALS,
  home: () => mvc.open('TotemFightMainView'),
})

export class TotemFightModule extends Module {
  override takeServer = keepFresh({
    func: PC.TOTEMFIGHT,
    ask: () => this.requestInfo(),
    fights: [BattleType.TOTEMFIGHT],
    canFight: (param) => openToday(db.getShowList().find(({ camp }) => camp === Number.parseInt(param, 10))?.day ?? []),
    on: ['RECHARGE'],
  })
  requestInfo = () =>
    MsgFun.totemFight_TotemFightInfo((info) => {
      db.info = info
      mvc.send('TOTEMFIGHT_INFO')
    })
  requestGetRank = () => MsgFun.totemFight_TotemFightRankInfo((ranking) => mvc.send('TOTEMFIGHT_RANK_INFO', ranking))
  requestSweep = (camp: number, layer: number) => MsgFun.totemFight_TotemFightSweep(camp, layer, (now) => db.update(now))
  requestBuyTimes = () => MsgFun.totemFight_TotemFightBuyNum((now) => db.update(now))
  requestOneKeyFight = (camp: number) =>
    MsgFun.totemFight_TotemFightOneKeyFight(camp, ({ isWin, layerId, rewards }) => {
      if (isWin === 1) tip(`第${layerId}层挑战失败，停止一键挑战`)
      GlobalFuc.showReward(rewards)
      this.requestInfo()
    })
  /** Offers a further try, or the card with which there are more. */
  showTip = () => {
    if (db.getResBuyTimes()) return mvc.open('TotemFightBuyView')
    if (DB.ins.newrechargeDB.checkSuperTake(CARD.id) || !DB.ins.showActivity()) return tip('今日购买次数不足')
    const text = `激活特权可以拥有更多购买次数，是否前往激活？（特权：${db.rightsText}。）`
    ask(text, { yes: this.onConfirm })
  }
  onConfirm = () => {
    if (DB.ins.showActivity()) mvc.open('TotemFightPrivilegePopView')
  }
  toFight = (layer: number) => prepareFight(BattleType.TOTEMFIGHT, `${db.campId}_${layer}`)
}
ModuleMgr.totemFightModule = new TotemFightModule()
