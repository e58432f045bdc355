import '#features/events/activity-control/activity-control.module'
import '#features/recruit/recruit/recruit.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, keepEvent } from '#play'
import { DB, PC } from '#state'
import './directed-wish.messages'
import { FixedBonusDB, type WishSender } from './directed-wish.store'

declare module '#names' {
  interface Notices {
    FIXEDBONUS_INFO: []
    /** A dot of the wishes may have changed. */
    FIXEDBONUS_RED: []
    FIXEDBONUS_TIMESREWARD_INFO: []
    FIXEDBONUS_BUYTIME_INFO: []
  }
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
mvc.later(() => import('./directed-wish.views'), 'FixedBonusPrayView', 'FixedBonusRewardView', 'FixedBonusShopView')

export class FixedBonusModule extends Module implements WishSender {
  private readonly wished = new Draw<Reply<'FIXED_BONUS_START_WISH'>>(({ rewards, states, ...counts }) => {
    Object.assign(db.info ?? {}, counts)
    this.tell('FIXEDBONUS_INFO')
    db.showWon(rewards, states)
  })
  override init() {
    Net.cmds.on(MsgConst.S_FIXED_BONUS_CHARGE_NOTIFY, this.responseChargeNotify, this)
  }
  override takeServer = keepEvent(PC.FIXEDBONUS, db, {
    at: {
      'icon/910': { red: db.checkRed, open: () => mvc.open('ChoukaMianView', { openType: WISHES }) },
      [`recruit/${WISHES}`]: { red: db.checkRed, page: () => import('./directed-wish.page').then(({ FixedBonusView }) => FixedBonusView) },
    },
    ask: () => this.requestInfo(),
  })
  private tell(notice: 'FIXEDBONUS_INFO' | 'FIXEDBONUS_TIMESREWARD_INFO' | 'FIXEDBONUS_BUYTIME_INFO') {
    mvc.send(notice)
    mvc.send('FIXEDBONUS_RED')
  }
  requestInfo = () =>
    MsgFun.fixedbonus_FixedBonusGetInfo((info) => {
      db.info = info
      this.tell('FIXEDBONUS_INFO')
    })
  requestReceiveTimesReward = () =>
    MsgFun.fixedbonus_FixedBonusReceiveTimesReward(0, () => {
      db.receiveTimes()
      if (db.checkIsAllReceived()) this.requestInfo()
      this.tell('FIXEDBONUS_TIMESREWARD_INFO')
    })
  requestReceiveFreeGift = (gift: number) =>
    MsgFun.fixedbonus_FixedBonusReceiveFreeGift(gift, ({ giftId }) => {
      db.updateBuyTimes(giftId)
      mvc.send('FIXEDBONUS_RED')
    })
  requestSelectWish = (target: number) => MsgFun.fixedbonus_FixedBonusSelectWish(target, this.requestInfo)
  requestStartWish = (count: 1 | 10) =>
    this.wished.ask(() => MsgFun.fixedbonus_FixedBonusStartWish(count, this.wished.reply, undefined, this.wished.refused))
  private responseChargeNotify({ buyTimes }: Reply<'FIXED_BONUS_CHARGE_NOTIFY'>) {
    if (db.info) db.info.buyTimes = buyTimes
    this.tell('FIXEDBONUS_BUYTIME_INFO')
  }
}
ModuleMgr.fixedBonusModule = new FixedBonusModule()
