import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { anyToTake, isSold, keepFresh, runningEvent, spots } from '#play'
import { DB, PC } from '#state'
import './value-packs.messages'
import { PACKS } from './value-packs.store'

declare module '#names' {
  interface Notices {
    SUPERAFFORDABLE_INFO: []
    SUPERAFFORDABLE_FREE_GIFT_BACK: []
    WEEKLY_GIFT_BUY: []
  }
  interface Modules {
    superAffordableModule: SuperAffordableModule
  }
  interface Views {
    /** With the type of the packs to begin with. */
    SuperAffordableMainView: { type?: number } | undefined
    SuperAffordableDailyView: undefined
    /** With the charge of a pack of the day. */
    SuperAffordablePreview: number
  }
}
const HUB = 546
const DAILY = 537
mvc.later(() => import('./value-packs.views'), HUB, 'SuperAffordableMainView')
mvc.later(() => import('#features/commerce/daily-packs/daily.views'), DAILY, 'SuperAffordableDailyView', 'SuperAffordablePreview')

const { superAffordableDB: db, weekGiftDB: week } = DB.ins
/** The function by which each type is sold. */
const TYPES = { 122: 545, 117: PC.GIFTBUY, 115: 539, 116: PC.MATERIALBUY }
for (const [key, func] of Object.entries(TYPES)) {
  const type = Number(key)
  const packs = () => db.getGiftLibByChargeType(type)
  spots.add(`${PACKS}/${type}`, {
    func,
    shown: () => isSold() && packs().length > 0,
    red: () => anyToTake(packs()),
    page: async () => (await import('./value-packs.pages')).pages[type]!,
  })
}
spots.add(`${PACKS}/124`, {
  func: 555,
  shown: () => !!DB.ins.actRankDB?.getGiftEvent(),
  red: () => !!DB.ins.actRankDB?.checkRed(),
  page: async () => (await import('./value-packs.pages')).pages[124]!,
})
spots.add(`${PACKS}/990`, {
  func: PC.WEEK_GIFT,
  shown: () => isSold() && week.isOpen(),
  red: week.haveFreeGift,
  page: async () => (await import('./value-packs.pages')).pages[990]!,
})
spots.add(`${PACKS}/114`, {
  func: PC.FUN_TREASURE_GIFT,
  shown: () => isSold() && !!DB.ins.treasureDB?.chargeInfo,
  red: () => !!DB.ins.treasureDB?.haveFreeGift(),
  page: async () => (await import('./value-packs.pages')).pages[114]!,
})
spots.add('icon/546', {
  func: HUB,
  shown: () => isSold() && spots.row(PACKS).length > 0,
  open: () => mvc.open('SuperAffordableMainView'),
  red: db.showRed,
})
spots.add('icon/537', { func: DAILY, shown: () => isSold() && !!db.dailyInfo, red: db.showDailyRed })
/** They are announced, once a day. */
const ADVERTS = [117, 116] as const

export class SuperAffordableModule extends Module {
  /** Who reaches them while he plays isn't interrupted. */
  private announces?: boolean
  override init() {
    Net.cmds.on(MsgConst.S_SUPER_AFFORDABLE_CHARGE_NOTIFY, () => this.getInfo())
  }
  private readonly refresh = keepFresh(
    ...[
      { func: HUB, ask: () => this.getInfo() },
      { func: DAILY, ask: () => this.getDailyInfo() },
      { func: PC.WEEK_GIFT, ask: () => this.getWeekInfo() },
    ].map((one) => ({ ...one, owner: isSold, on: ['RECHARGE' as const], pages: [PC.JOURNEY] })), // it recommends some of them
  )
  override takeServer = () => {
    this.announces ??= DB.ins.isOpenFunc(HUB)
    this.refresh()
  }
  getInfo = () =>
    MsgFun.superaffordable_SuperAffordableGetInfo((info) => {
      db.info = info
      mvc.send('SUPERAFFORDABLE_INFO')
      DB.ins.journeyDB?.getTodayRecommendList()
      if (this.announces) this.announce()
      this.announces = false
    })
  private announce() {
    for (const type of ADVERTS) {
      const func = TYPES[type]
      const { ad } = runningEvent(func) ?? {}
      if (!ad || !spots.row(PACKS).includes(type) || db.checkPopCookie(func)) continue
      ModuleMgr.settingModule.saveClient(func, DB.ins.serverTimeDB.getNowDayTime())
      ModuleMgr.timeDrawCardsModule.announce(func, ad)
    }
  }
  getDailyInfo = () =>
    MsgFun.superaffordable_SuperAffordableGetDailyInfo((info) => {
      db.dailyInfo = info
      mvc.send('SUPERAFFORDABLE_INFO')
    })
  /** 1: the benefits, 2: the extreme gift. */
  getDailyFreeGift = (kind: number) =>
    MsgFun.superaffordable_SuperAffordableGetDailyFreeGift(kind, ({ type }) => {
      if (db.dailyInfo) db.dailyInfo[type === 1 ? 'benefitsState' : 'extremeState'] = 1
      mvc.send('SUPERAFFORDABLE_FREE_GIFT_BACK')
    })
  getWeekInfo = () =>
    MsgFun.weekgift_WeekGiftInfo((info) => {
      week.info = info
      mvc.send('WEEKLY_GIFT_BUY')
    })
}
ModuleMgr.superAffordableModule = new SuperAffordableModule()
