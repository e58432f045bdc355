import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { isSold, keepFresh, spots } from '#play'
import { set } from '#set'
import { countUp, DB } from '#state'
import './pushed-offers.messages'
import './pushed-offers.store'
import type { Pushed } from './pushed-offers.store'
import { getPostGift } from './pushed-offers.tables'

declare module '#names' {
  interface Notices {
    REVEICE_GIFT_PUSH_INFO: []
    UPDATE_GIFT_PUSH_BTN: []
    UPDATE_GIFT_PUSH_BUY: [offer: Pushed]
    /** The player has chosen something for an offer. */
    UPDATE_GIFT_VIEW: [offer: Pushed]
  }
  interface Modules {
    giftPushModule: GiftPushModule
  }
  interface Views {
    GiftPushView1: Pushed
    GiftPushView2: Pushed
    /** With the offer to begin with. */
    GiftPushMainView: number | undefined
  }
}
export const PUSHED_OFFERS = 330
mvc.later(() => import('./pushed-offers.views'), 'GiftPushView1', 'GiftPushView2', 'GiftPushMainView')
const db = DB.ins.giftPushDB
spots.add('icon/3301', {
  func: PUSHED_OFFERS,
  shown: () => isSold() && db.getNextTimer() > 0,
  end: () => db.getNextTimer(),
  open: () => mvc.open('GiftPushMainView'),
})
/** Those whose name says so wait for the next pause: the player looks at his hero. */
const WAITS = '5星'

export class GiftPushModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GIFT_PUSH_PUSH, this.pushInfoBack, this)
    Net.cmds.on(MsgConst.S_GIFT_PUSH_BUY, this.giftBuyBack, this)
  }
  override takeServer = keepFresh({
    func: PUSHED_OFFERS,
    owner: isSold,
    ask: () => this.getGiftPushInfo(),
    drop: () => set(db, { giftPushDataList: [], cacheGiftPushInfo: [] }),
    views: ['GiftPushView1', 'GiftPushView2', 'GiftPushMainView'],
    on: ['RECHARGE'],
    due: () => Math.min(...db.giftPushDataList.map(({ time }) => time)),
  })
  getGiftPushInfo = () =>
    MsgFun.giftPush_GiftPushInfo(({ giftList }) => {
      db.giftPushDataList = giftList
      mvc.send('REVEICE_GIFT_PUSH_INFO')
    })
  private pushInfoBack({ data }: Reply<'GIFT_PUSH_PUSH'>) {
    const row = getPostGift(data.id)
    if (!row || !isSold()) return
    db.addGiftPushInfo(data)
    db.cacheGiftPushInfo = [...db.cacheGiftPushInfo.filter(({ id }) => id !== data.id), data]
    if (!row.name.includes(WAITS)) db.getNextGiftPushInfo()
    mvc.send('REVEICE_GIFT_PUSH_INFO')
  }
  /** Also the only word of what was paid for with money. */
  private giftBuyBack({ giftId, keyValue: { key, value } }: Reply<'GIFT_PUSH_BUY'>) {
    const bought = db.find(giftId)
    if (!bought) return
    bought.buyTimes = countUp(bought.buyTimes, key, value).map((pair) => ({ valueStr: '', ...pair }))
    if (db.openGiftPush === giftId) mvc.closeView(db.isList(bought) ? 'GiftPushView1' : 'GiftPushView2')
    db.getNextGiftPushInfo()
    mvc.send('UPDATE_GIFT_PUSH_BTN')
    mvc.send('UPDATE_GIFT_PUSH_BUY', bought)
  }
  /** For jade. The answer comes as the news of any purchase does. */
  giftBuy = (offer: number, pack: number) => MsgFun.giftPush_GiftPushBuy(offer, pack)
  giftOptionSelect = (offer: number, pack: number, slot: number, choice: number) =>
    MsgFun.giftPush_GiftPushOptionalReward(offer, pack, slot, choice, ({ data }) => {
      if (!db.find(data.id)) return
      db.addGiftPushInfo(data)
      mvc.send('UPDATE_GIFT_VIEW', data)
    })
  notifyGiftpush = (item: number) => MsgFun.giftPush_GiftPushTypeItemPush(item)
}
ModuleMgr.giftPushModule = new GiftPushModule()
