import '#features/events/activity-control/activity-control.module'
import '#features/recruit/recruit/recruit.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepEvent } from '#play'
import { DB, PC } from '#state'
import './directed-wish.messages'
import { FixedBonusDB, type WishSender } from './directed-wish.store'
import { wishing, wishWindows } from './wishing'

declare module '#names' {
  interface Modules {
    fixedBonusModule: FixedBonusModule
  }
  interface Stores {
    fixedBonusDB: FixedBonusDB
  }
}
const WISHES = 3
const db = new FixedBonusDB(() => ModuleMgr.fixedBonusModule)
DB.ins.fixedBonusDB = db

export class FixedBonusModule extends Module implements WishSender {
  private readonly wishes = wishing(db, {
    info: MsgFun.fixedbonus_FixedBonusGetInfo,
    start: MsgFun.fixedbonus_FixedBonusStartWish,
    select: MsgFun.fixedbonus_FixedBonusSelectWish,
    times: MsgFun.fixedbonus_FixedBonusReceiveTimesReward,
    gift: MsgFun.fixedbonus_FixedBonusReceiveFreeGift,
  })
  requestInfo = this.wishes.requestInfo
  requestStartWish = this.wishes.requestStartWish
  requestSelectWish = this.wishes.requestSelectWish
  requestReceiveTimesReward = this.wishes.requestReceiveTimesReward
  requestReceiveFreeGift = this.wishes.requestReceiveFreeGift
  override init() {
    Net.cmds.on(MsgConst.S_FIXED_BONUS_CHARGE_NOTIFY, (news: Reply<'FIXED_BONUS_CHARGE_NOTIFY'>) => {
      const other = DB.ins.fighterActStarDB?.wish.info
      if (!db.info && other) other.buyTimes = news.buyTimes // while these wishes rest, only the hero event's packs can be meant
      this.wishes.responseChargeNotify(news)
    })
  }
  override takeServer = keepEvent(PC.FIXEDBONUS, db, {
    at: {
      'icon/910': { red: db.checkRed, open: () => mvc.open('ChoukaMianView', { openType: WISHES }) },
      [`recruit/${WISHES}`]: { red: db.checkRed, page: () => import('./directed-wish.page').then(({ FixedBonusView }) => FixedBonusView) },
    },
    ask: () => this.requestInfo(),
    views: wishWindows,
  })
}
ModuleMgr.fixedBonusModule = new FixedBonusModule()
