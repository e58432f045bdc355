import { App, CallBack } from '#base'
import { readsResult } from '#battle/result/screens'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { GlobalFuc, offer, yuanOf } from '#play'
import { DB, GD, rowsOf, tip, valueAt } from '#state'
import { getPostGift, getPostGiftLib, getPostGiftSelect, getPostGiftSelectSubId, getPostGiftTriggerC } from './pushed-offers.tables'

export type Pushed = Reply<'GIFT_PUSH_PUSH'>['data']
declare module '#names' {
  interface Stores {
    giftPushDB: GiftPushDB
  }
}
const MONEY = 1
const LIST = 1
/** Comes with a draw: it waits until the player has seen what that has brought. */
const AFTER_REWARDS = 202
/** Comes with a defeat: the player first does what the advice after it leads him to. */
const AFTER_DEFEAT = 101
/** No offer interrupts them. */
const ABSORBING = [
  'FirstRecharge',
  'NewRoleStarTipsView',
  'RecruitOneAlert',
  'RecruitPreview',
  'RecruitTenAlert',
  'ShogunRewardWin',
  'StarTowerRewardView',
]
const isOpen = (name: string) => !!mvc.getView(name)?.isOpen

/** What the server offers when it is needed: after a defeat, a draw, when material is short. */
export class GiftPushDB {
  /** All that run, as they came. */
  giftPushDataList: Pushed[] = []
  /** Those that still have to pop up. */
  cacheGiftPushInfo: Pushed[] = []
  /** The offer that has popped up, from the moment it leaves the queue. */
  openGiftPush = 0
  /** A draw has been answered, and its window is still to come. */
  recruitFlag = false
  /** The next shortage is told to the server. */
  moduleFlag = false

  find = (id: number) => this.giftPushDataList.find((one) => one.id === id)
  /** A repeated one takes the place of what is known. */
  addGiftPushInfo(pushed: Pushed) {
    const at = this.giftPushDataList.findIndex(({ id }) => id === pushed.id)
    if (at < 0) this.giftPushDataList.push(pushed)
    else this.giftPushDataList[at] = pushed
  }
  isOver = ({ time }: Pushed) => time <= DB.ins.serverTimeDB.nowServerSecond
  isList = ({ id }: Pushed) => getPostGift(id)?.type[0] === LIST

  private boughtAtOnce({ id, buyTimes }: Pushed) {
    const [charge = 0] = getPostGift(id)?.allBuy ?? []
    return charge ? valueAt(buyTimes, charge) : 0
  }
  /** What is left of each pack, whether it was bought alone or with the others. */
  private packsOf(pushed: Pushed) {
    const all = (getPostGift(pushed.id)?.giftId ?? []).flatMap((id) => getPostGiftLib(id) ?? [])
    const atOnce = this.boughtAtOnce(pushed)
    return all.map((pack) => ({ pack, left: Math.max(0, pack.Times - valueAt(pushed.buyTimes, pack.giftId) - atOnce) }))
  }
  checkGiftCanShow = (pushed: Pushed) => !this.isOver(pushed) && this.packsOf(pushed).some(({ left }) => left > 0)
  /** The second at which the first of those that can be bought is over; 0: there are none. */
  getNextTimer() {
    const ends = this.giftPushDataList.filter(this.checkGiftCanShow).map(({ time }) => time)
    return ends.length ? Math.min(...ends) : 0
  }

  getPacks(pushed: Pushed) {
    return this.packsOf(pushed).map(({ pack, left }) => {
      const { giftId, name, look, type, chargeId, price, Times } = pack
      const refuse = this.isOver(pushed) ? '已结束' : undefined
      const places = this.getChoices(pushed, pack.select, left > 0 && !refuse)
      const cost = `¥${yuanOf(chargeId)}`
      const row = offer({
        items: pack.reward,
        left,
        refuse,
        price: type === MONEY ? chargeId : [{ id: GD.Value_CCY, num: price }],
        overlaps: getPostGift(pushed.id)?.allBuy?.slice(0, 1),
        take: () => ModuleMgr.giftPushModule.giftBuy(pushed.id, giftId),
        labels: { ...(type === MONEY && { open: cost, shut: cost }), done: '已购完' },
      })
      const isReady = row.state !== 'open' || places.every(({ item }) => item)
      return {
        ...row,
        tap: isReady ? row.tap : () => tip('未选择自选物品'),
        name,
        look,
        left,
        limit: `限购${left}/${Times}`,
        coin: type === MONEY ? undefined : ImgUrlUtil.getMiddleItemById(GD.Value_CCY),
        /** With what the player has chosen, and the places that wait for it. */
        places: [...GlobalFuc.showReward(pack.reward, false).map((item) => ({ item, tap: undefined })), ...places],
      }
    })
  }
  private getChoices(pushed: Pushed, slots: number[], isOnSale: boolean) {
    return slots.map((slot) => {
      const chosen = pushed.optionalReward.find(({ value }) => value === slot)
      const item = getPostGiftSelectSubId(slot, chosen?.valueStr ?? '')?.reward[0]
      return { item, tap: isOnSale ? () => this.choose(pushed, slot) : undefined }
    })
  }
  private choose({ id }: Pushed, slot: number) {
    const [pack = 0] = getPostGift(id)?.giftId ?? []
    const all = rowsOf(getPostGiftSelect(slot)?.subId)
    const take = (at: number) => ModuleMgr.giftPushModule.giftOptionSelect(id, pack, slot, all[at]!.id)
    mvc.open('ItemSelectedView', {
      list: all.map(({ reward: [item] }) => ({ ...item!, showDetail: false })),
      callBack: new CallBack(take, this),
      useSelParm: true,
    })
  }
  /** All packs of an offer for one price. */
  getBundle(pushed: Pushed) {
    const [price = 0, most = 0] = getPostGift(pushed.id)?.allBuy ?? []
    if (!price) return undefined
    const packs = this.packsOf(pushed).map(({ pack }) => pack)
    const apart = Math.max(0, ...packs.map(({ giftId }) => valueAt(pushed.buyTimes, giftId)))
    const left = Math.max(0, most - apart - this.boughtAtOnce(pushed))
    const refuse = this.isOver(pushed) ? '已结束' : undefined
    const cost = `¥${yuanOf(price)}`
    return {
      left,
      ...offer({
        items: [],
        price,
        overlaps: packs.map(({ chargeId }) => chargeId),
        left,
        refuse,
        labels: { open: cost, shut: cost, done: '已购完' },
      }),
    }
  }

  private isDue({ id }: Pushed) {
    if (id === AFTER_DEFEAT) return ModuleMgr.guideModule.isFree
    return id !== AFTER_REWARDS || !isOpen('GetRewardView')
  }
  /** Shows the next one before the next picture: what closes now may be making room for another screen. */
  getNextGiftPushInfo() {
    App.render.callLater(this.showNext, this)
  }
  /** If nothing holds the player's attention. What is still opening may: the cards of a draw come with its offer. */
  private showNext() {
    this.cacheGiftPushInfo = this.cacheGiftPushInfo.filter(this.checkGiftCanShow)
    const isFighting = DB.ins.isInBattleScene || DB.ins.isBattle || readsResult() // after a defeat advice comes first
    if (this.openGiftPush || this.recruitFlag || isFighting || mvc.isOpening() || ABSORBING.some(isOpen)) return
    const next = this.cacheGiftPushInfo.find((one) => this.isDue(one))
    if (!next) return
    this.cacheGiftPushInfo = this.cacheGiftPushInfo.filter((one) => one !== next)
    this.openGiftPush = next.id
    mvc.open(this.isList(next) ? 'GiftPushView1' : 'GiftPushView2', next)
  }
  /** Its window has closed. */
  gone() {
    this.openGiftPush = 0
    this.getNextGiftPushInfo()
  }
  /** The player lacks something for what he is doing. Told once, until the next step arms it again. */
  notifyGiftPush(kind: number, item: number) {
    if (!this.moduleFlag || !getPostGiftTriggerC(kind)?.item.includes(item)) return
    this.moduleFlag = false
    ModuleMgr.giftPushModule.notifyGiftpush(item)
  }
}
DB.ins.giftPushDB = new GiftPushDB()
