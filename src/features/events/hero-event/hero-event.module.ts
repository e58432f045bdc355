import '#features/events/activity-control/activity-control.module'
import '#features/commerce/battle-pass/battle-pass.module'
import '#features/commerce/star-gift/star-gift.module'
import '#features/heroes/trial/trial.module'
import { BattleType } from '#battle/battle-type'
import { tellTrial, trialWindows } from '#features/events/new-hero/new-hero.module'
import { wishing, wishWindows } from '#features/recruit/directed-wish/wishing'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepEvent, oneByOne, spots } from '#play'
import { DB, PC, packsOf, tasksOf, tip } from '#state'
import './hero-event.messages'
import { FighterActStarDB } from './hero-event.store'

declare module '#names' {
  interface Notices {
    /** One of the event's dots may have changed. */
    FIGHTERACT_ACT_DOT: []
    // Something is new about the days, the packs, the exchange.
    FIGHTERACT_ZENGLIINFO_UPDATE: []
    FIGHTERACT_ZUHESHOP_UPDATE: []
    FIGHTERACT_ZHIHUANINFO_UPDATE: []
  }
  interface Modules {
    fighterActStarModule: FighterActStarModule
  }
  interface Stores {
    fighterActStarDB: FighterActStarDB
  }
  interface Views {
    /** The page to begin with. */
    FighterActStarMainView: number | undefined
    FighterActZhiHuanGiftView: undefined
    FighterWuSunZhiHuanView: undefined
    /** Whom the player gives, and who takes the answer. */
    FighterZhiHuanMuBiaoView: { pid: number; choose: (tid: number) => void }
  }
}
/** The pages of the event. */
export const FighterZuHeType = { trial: 1, wish: 2, battle: 3, shop: 4, stars: 5, pass: 6, login: 7 }
const windows = ['FighterActZhiHuanGiftView', 'FighterWuSunZhiHuanView', 'FighterZhiHuanMuBiaoView'] as const
mvc.later(() => import('./hero-event.views'), PC.FIGHTERACT_STAR, 'FighterActStarMainView')
mvc.later(() => import('./exchange.views'), ...windows)

const KIND = BattleType.FIGHTERACTSTAR_AKT
const db = new FighterActStarDB()
DB.ins.fighterActStarDB = db
tellTrial(KIND, PC.FIGHTERACT_STAR, db, () => mvc.open('FighterActStarMainView', FighterZuHeType.battle))

const pages = () => import('./hero-event.pages')
/** Asks for the state of the event about one hero, and sends what the player does on its pages. */
export class FighterActStarModule extends Module {
  readonly wishes = wishing(db.wish, {
    info: MsgFun.fighteractivity_FighterActivityWishGetInfo,
    start: MsgFun.fighteractivity_FighterActivityWishStart,
    select: MsgFun.fighteractivity_FighterActivityWishSelect,
    times: MsgFun.fighteractivity_FighterActivityWishTimesReward,
    gift: MsgFun.fighteractivity_FighterActivityWishFreeGift,
  })
  override init() {
    Net.cmds.on(MsgConst.S_FIGHTER_ACTIVITY_WISH_CHARGE_NOTIFY, this.wishes.responseChargeNotify)
    Net.cmds.on(MsgConst.S_FIGHTER_ACTIVITY_SHOP_CHARGE_NOTIFY, this.shopBack)
  }
  override takeServer = keepEvent(PC.FIGHTERACT_STAR, db, {
    at: {
      'icon/3070': { red: () => spots.red('hero-event'), end: () => DB.ins.activityNewDB.endOf(PC.FIGHTERACT_STAR) },
      [`route/${packsOf(3070)}`]: { open: () => mvc.open('NewFighterActGiftView', db) },
      [`route/${tasksOf(3070)}`]: { open: () => mvc.open('NewFighterActTaskView', db) },
      [`hero-event/${FighterZuHeType.trial}`]: {
        shown: () => !!db.tryRow,
        red: db.updateTryRed,
        page: async () => (await pages()).FighterZuHeTryPage,
      },
      [`hero-event/${FighterZuHeType.wish}`]: {
        shown: () => !!db.event?.fighterActivityR,
        red: db.wish.checkRed,
        page: async () => (await pages()).FighterActZhaoMuPage,
      },
      [`hero-event/${FighterZuHeType.battle}`]: {
        shown: () => !!db.row,
        red: () => db.checkRed() || db.checkTaskRed(),
        page: async () => (await pages()).FighterNewActPage,
      },
      [`hero-event/${FighterZuHeType.shop}`]: {
        shown: () => !!db.event?.fighterShop && DB.ins.showActivity(),
        page: async () => (await pages()).FighterActZuheShopPage,
      },
      [`hero-event/${FighterZuHeType.stars}`]: {
        shown: () => DB.ins.starGiftDB.isRunning(db.starGift),
        red: () => DB.ins.starGiftDB.checkStarGiftPoint(db.starGift),
        page: async () => (await pages()).FighterStarGiftPage,
      },
      [`hero-event/${FighterZuHeType.pass}`]: {
        shown: () => !!db.event?.battlePass && DB.ins.showActivity(),
        red: () => DB.ins.battlePassDB.checkBattlePassRed(PC.FIGHTERACT_STAR),
        page: async () => (await pages()).FighterPassPage,
      },
      [`hero-event/${FighterZuHeType.login}`]: {
        shown: () => !!db.event?.login,
        red: db.updateZengLiRed,
        page: async () => (await pages()).FighterActStarZengLiPage,
      },
    },
    ask: () => {
      db.wish.id = db.event?.fighterActivityR ?? 0
      this.getMainInfo()
      this.requestInfo()
      this.getZengLiInfo()
      this.getShopInfo()
      this.getZhiHuanInfo()
      if (db.starGift) this.getStarGiftInfo(db.starGift)
    },
    views: ['FighterActStarMainView', ...windows, ...trialWindows, ...wishWindows],
    on: ['TASK_INFO_UPDATE'],
    fights: [KIND],
    due: () => db.wish.info?.endTime ?? 0, // wishes may begin anew before the event ends
  })

  /** Asks for all of it, while it runs. */
  getMain = () => this.takeServer()
  updateMainRed = () => mvc.send('FIGHTERACT_ACT_DOT')

  // Its trial by fight
  get fighterActMainId() {
    return db.event?.fighterBattle ?? 0
  }
  getMainInfo = () => ModuleMgr.newFighterActModule.getMainInfo(db)
  getTaskInfo = () => ModuleMgr.newFighterActModule.getTaskInfo(db)
  getTaskReward = (task: number) => ModuleMgr.newFighterActModule.getTaskReward(db, task)
  drawInfo = () => ModuleMgr.newFighterActModule.drawInfo(db)
  getRankInfo = (show: (list: Reply<'NEW_FIGHTER_ACTIVITY_GET_RANK'>['rank']) => void) =>
    ModuleMgr.newFighterActModule.getRankList(db, show)

  // Its wishes, and its gifts for stars
  requestInfo = this.wishes.requestInfo
  requestStartWish = this.wishes.requestStartWish
  requestSelectWish = this.wishes.requestSelectWish
  requestReceiveTimesReward = this.wishes.requestReceiveTimesReward
  requestReceiveFreeGift = this.wishes.requestReceiveFreeGift
  getStarGiftInfo = (func: number) => ModuleMgr.activityNewModule.getStarGiftInfo(func)
  setStarGiftFighter = (func: number, hero: number) => ModuleMgr.activityNewModule.setStarGiftFighter(func, hero)

  getZengLiInfo = () => MsgFun.fighteractivity_FighterActivityLoginInfo((login) => db.setZengLi(login))
  zengLiGetReward = (day: number) =>
    MsgFun.fighteractivity_FighterActivityLoginReward(day, ({ day: taken }) => {
      db.takeDay(taken)
      this.getZengLiInfo()
    })
  private readonly shopBack = (shop: Reply<'FIGHTER_ACTIVITY_SHOP_INFO'>) => db.setShop(shop)
  getShopInfo = () => MsgFun.fighteractivity_FighterActivityShopInfo(this.shopBack)
  getZhiHuanInfo = () => MsgFun.fighteractivity_FighterActivityDisplaceInfo((exchanged) => db.setZhiHuan(exchanged))
  private readonly step = oneByOne()
  /** One of the player's heroes becomes another one. */
  zhiHuan = (pid: number, tid: number) =>
    this.step(request(MsgFun.fighteractivity_FighterActivityDisplace, pid, tid), (exchanged) => {
      tip('置换成功')
      db.setZhiHuan(exchanged)
    })
}
ModuleMgr.fighterActStarModule = new FighterActStarModule()
