import type { BattleCacheData } from '#battle/entry'
import { isLost } from '#battle/kinds'
import { SALES } from '#features/commerce/vip/vip.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { advertise, anyToTake, GlobalFuc, isSold, keepFresh, spots } from '#play'
import { set } from '#set'
import { DB, PC, tip } from '#state'
import './recharge.messages'
import { getEverydayCharge } from './recharge.store'
import { GOLD_OFFER } from './rules'
import './vouchers.store'

declare module '#names' {
  interface Notices {
    /** What was recharged, and what follows from it, is as told. */
    RECHARGE_MONEY_UPDATE: []
    DAILYRECHARGE_VIEW_UPDATE: []
    DAILYCARD_INFO: []
    FREEDAIJINQUAN_UPDATE: []
    TREASUREBOW_INFO: []
  }
  interface Modules {
    rechargeModule: RechargeModule
  }
  interface Views {
    /** With the tab to begin with. */
    NewRechargeMainView: number | undefined
    FirstRecharge: undefined
    RechargeTipsView: undefined
    GoldFighterView: undefined
    DaiJingChargeView: undefined
    DaJingQuanView: undefined
  }
}
mvc.later(() => import('./recharge.views'), PC.RECHARGE_ID, 'NewRechargeMainView')
mvc.later(() => import('./first.views'), 'FirstRecharge')
mvc.later(() => import('./notice.views'), 'RechargeTipsView')
mvc.later(() => import('./gold.views'), GOLD_OFFER, 'GoldFighterView')
mvc.later(() => import('./vouchers.views'), PC.DAIJING_CHARGE, PC.DAIJING, 'DaiJingChargeView', 'DaJingQuanView')

const db = DB.ins.rechargeDB
spots.add('icon/3601', {
  func: PC.RECHARGE_ID,
  open: () => ModuleMgr.rechargeModule.askChargeView(),
  shown: () => DB.ins.isShowCharge(),
  red: () => isSold() && (spots.red('recharge') || DB.ins.vipDB.vipRedDotShow()),
})
/** What waits for whoever pays; the rights of a VIP have a dot of their own. */
spots.add('top/charge', {
  open: () => ModuleMgr.rechargeModule.askChargeView(),
  red: () => isSold() && spots.red('recharge', undefined, [SALES.vip]),
})
spots.add(`recharge/${SALES.packs}`, { page: async () => (await import('./packs.page')).NewRechargeView })
spots.add(`recharge/${SALES.daily}`, {
  func: PC.DAILYRECHARGE,
  shown: isSold,
  page: async () => (await import('./daily.page')).DailychargeView,
  red: db.checkDailyChargeRed,
})
spots.add('icon/25', {
  func: PC.DAILYRECHARGE,
  shown: () => isSold() && !db.dailyIsOver,
  open: () => ModuleMgr.vipModule.askVipView(SALES.daily),
  red: () => db.dailyonce || db.checkDailyChargeRed(),
})
spots.add('icon/5', {
  func: PC.FIRST_CHARGE,
  shown: () => isSold() && db.firstList.some(({ state }) => state !== 'done'),
  open: () => mvc.open('FirstRecharge'),
  red: () => db.firstList.some(({ id }) => ModuleMgr.rechargeModule.isFRDRedByID(id)),
})
spots.add('icon/52', { func: GOLD_OFFER, shown: () => isSold() && db.hasGoldOffer(), end: () => db.goldtime })
spots.add('icon/3220', {
  func: PC.JUBAOPENG,
  shown: () => !!db.trueasureBowInfo?.roundId,
  open: () => mvc.open('JuBaoPengView'),
  red: () => (db.trueasureBowInfo?.interest ?? 0) > 0,
})

/** After so many defeats the first recharge isn't offered any more. */
const PATIENCE = 10
const DEFEAT = 0

/** Knows what the player has paid, and opens what is sold. A payment itself goes through `recharge`. */
export class RechargeModule extends Module {
  private failNum = 0
  private day = 0
  override init() {
    Net.cmds.on(MsgConst.S_DAILY_LIFE_CARD_CHARGE_PUSH, () => this.dailyLifeCardInfo())
    Net.cmds.on(MsgConst.S_DAILY_LIFE_CARD_INFO, ({ cards }: Reply<'DAILY_LIFE_CARD_INFO'>) => {
      db.lifeCards = cards
      mvc.send('DAILYCARD_INFO')
    })
    mvc.on('BATTLE_END', (entry) => void (!entry.isRePlay && isLost(entry as BattleCacheData) && this.exitBattle()))
  }
  override takeServer = keepFresh(
    { owner: isSold, ask: () => this.askInfo(), on: ['RECHARGE'], pages: [PC.RECHARGE_ID, PC.DAILYRECHARGE, GOLD_OFFER] },
    { owner: isSold, func: GOLD_OFFER, ask: () => this.askInfo(), due: () => db.goldtime },
    { func: PC.DAILYLIFECARD, ask: () => this.dailyLifeCardInfo(), on: ['RECHARGE', 'TASK_INFO_UPDATE'] }, // the first card is for everybody who is busy
    { owner: isSold, func: PC.DAIJING, ask: () => this.requestDaijinInfo() },
    { func: PC.JUBAOPENG, ask: () => this.treasureBowInfo(), on: ['RECHARGE'] }, // what goes into the bowl isn't only bought
  )

  private askInfo() {
    this.askDailyRecharge()
    if (DB.ins.isOpenFunc(PC.FIRST_CHARGE))
      MsgFun.charge_FirstChargeTimesInfo(({ times }) => {
        db.firstRechargeReclist = times
        mvc.send('RECHARGE_MONEY_UPDATE')
      })
  }
  /** The answer tells what else was recharged, too. */
  askDailyRecharge = () => MsgFun.charge_ChargeInfo((info) => this.initInfo(info))
  private initInfo(info: Reply<'CHARGE_INFO'>) {
    set(db, {
      goldtime: info.chargeEndTime,
      chargeList: info.firstList,
      gettedList: info.grooupReward,
      firstRechargeTol: info.totalCharge,
    })
    this.dailyInfoBack(info)
    mvc.send('RECHARGE_MONEY_UPDATE')
  }
  dailyInfoBack({ todayFirstCharge, showLevel, todayFirstReward }: Reply<'CHARGE_INFO'>) {
    const today = DB.ins.serverTimeDB.getNowDayTime()
    db.dailyrechargeinfo = { ccy: todayFirstCharge, level: showLevel, rewardlist: todayFirstReward }
    db.dailyonce ||= today !== this.day
    this.day = today
    mvc.send('DAILYRECHARGE_VIEW_UPDATE')
  }
  /** A step of today's recharge. */
  claimDaily = (id: number) =>
    MsgFun.charge_GetDaliyChargeReward(id, ({ id }) => {
      db.dailyrechargeinfo?.rewardlist.push(id)
      mvc.send('DAILYRECHARGE_VIEW_UPDATE')
      GlobalFuc.showReward(getEverydayCharge(id)?.reward)
    })
  /** A step of the first recharge. */
  claimFirst = (id: number) =>
    MsgFun.charge_FirstChargeReward(id, ({ id }) => {
      db.gettedList.push(id)
      mvc.send('RECHARGE_MONEY_UPDATE')
      this.showFistReward2(id, !anyToTake(db.firstList))
    })
  isFRDRedByID = (id: number) => db.firstList.find((row) => row.id === id)?.state === 'take'
  /** Shows what a step of the first recharge has brought; 0: the first one. */
  showFistReward2(id = 0, closes = true) {
    const step = id ? db.firstList.find((row) => row.id === id) : db.firstList[0]
    GlobalFuc.showReward(step?.rechargeReward_cli)
    if (closes) mvc.closeView('FirstRecharge')
  }

  /** Opens the first tab of what is sold, or says why not. */
  askChargeView() {
    const band = db.getTestData(DB.ins.playerInfo.name)
    if (band?.minAge === 0) ModuleMgr.noticeModule.showAlert(`由于您未满${band.maxAge}周岁，已被纳入防沉迷系统,限制充值。`, '确定')
    if (band || !DB.ins.showActivity(true) || !DB.ins.isOpenFunc(PC.RECHARGE_ID, true)) return
    mvc.open('NewRechargeMainView', SALES.packs)
  }
  /** Whoever has lost goes on with what he was about first. */
  private exitBattle() {
    if (isSold() && DB.ins.isOpenFunc(PC.FIRST_CHARGE) && !db.hasFirstRecharge()) advertise(PC.FIRST_CHARGE, () => this.popView(DEFEAT))
  }
  /** Offers the first recharge to whoever has lost. */
  popView(trigger: number, counts = true) {
    if (trigger !== DEFEAT || this.failNum >= PATIENCE || !isSold()) return
    if (!db.hasFirstRecharge() && DB.ins.isOpenFunc(PC.FIRST_CHARGE) && !mvc.getView('FirstRecharge')?.isOpen) mvc.open('FirstRecharge')
    if (counts) this.failNum++
  }

  dailyLifeCardInfo = () => MsgFun.charge_DailyLifeCardInfo()
  dailyLifeCardReward = (card: number) => MsgFun.charge_DailyLifeCardReward(card, this.dailyLifeCardInfo)

  private voucherBack = ({ claimed }: Reply<'FREE_VOUCHER_INFO'>) => {
    db.claimed = claimed > 0
    mvc.send('FREEDAIJINQUAN_UPDATE')
  }
  requestDaijinInfo = () => MsgFun.charge_FreeVoucherInfo(this.voucherBack)
  requestDaijinReward = () =>
    MsgFun.charge_FreeVoucherReward((info) => {
      this.voucherBack(info)
      GlobalFuc.showReward2(db.freeDaiJinRewarwdList) // a notice of their own has told what came
    })
  /** In place of money. */
  payByVoucher = (charge: number) => MsgFun.charge_VoucherPay(charge)

  treasureBowInfo = () => MsgFun.treasureBowl_TreasureBowlInfo((info) => this.responseTreasureBowInfo(info))
  responseTreasureBowInfo(info: Reply<'TREASURE_BOWL_INFO'>) {
    db.trueasureBowInfo = info
    if (!info.roundId && mvc.getView('JuBaoPengView')?.isOpen) {
      for (const name of ['JuBaoPengSaveView', 'JuBaoPengView'] as const) mvc.closeView(name)
      tip('活动已结束')
    }
    mvc.send('TREASUREBOW_INFO')
  }
  /** Puts so many into the bowl. */
  treasureBowDraw = (count: number) => MsgFun.treasureBowl_TreasureBowlPut(count, this.treasureBowInfo)
  /** Takes the interest out, in its last days the deposit too. */
  treasureBowDeposit = () => MsgFun.treasureBowl_TreasureBowlTake(this.treasureBowInfo)
}
ModuleMgr.rechargeModule = new RechargeModule()
