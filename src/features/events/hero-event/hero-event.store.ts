import { getStarGift } from '#features/commerce/star-gift/star-gift.tables'
import { NewFighterActDB } from '#features/events/new-hero/new-hero.store'
import { TRIAL } from '#features/events/new-hero/trial'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { FixedBonusDB } from '#features/recruit/directed-wish/directed-wish.store'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, offer, yuanOf } from '#play'
import { DB, rowsOf } from '#state'
import { getFighterActivityLogin, getFighterActivityShop, getFighterActivityTry } from './hero-event.tables'

const module = () => ModuleMgr.fighterActStarModule

const tell = (notice: 'FIGHTERACT_ZENGLIINFO_UPDATE' | 'FIGHTERACT_ZUHESHOP_UPDATE' | 'FIGHTERACT_ZHIHUANINFO_UPDATE') => {
  mvc.send(notice)
  module().updateMainRed()
}

/** All that one hero's event has, page by page. The trial by fight is that of new heroes. */
export class FighterActStarDB extends NewFighterActDB {
  readonly wish = new FixedBonusDB(() => module().wishes)
  private login?: Reply<'FIGHTER_ACTIVITY_LOGIN_INFO'>
  private shop?: Reply<'FIGHTER_ACTIVITY_SHOP_INFO'>
  private exchanged?: Reply<'FIGHTER_ACTIVITY_DISPLACE_INFO'>
  constructor() {
    super(TRIAL.heroEvent)
  }
  override drop() {
    super.drop()
    this.login = this.shop = this.exchanged = this.wish.info = undefined
    DB.ins.activityNewDB.starGiftInfo.delete(this.starGift)
  }
  get fighterActInfo() {
    return this.info
  }
  get zhaoMuInfo() {
    return this.wish.info
  }
  /** The row of its wishes. */
  get zhaoMuId() {
    return this.wish.id
  }
  // Each takes what is new of a page.
  setZengLi(login: Reply<'FIGHTER_ACTIVITY_LOGIN_INFO'>) {
    this.login = login
    tell('FIGHTERACT_ZENGLIINFO_UPDATE')
  }
  /** It must not be offered again until the new state comes. */
  takeDay(day: number) {
    if (this.login) this.setZengLi({ ...this.login, receivedDays: [...this.login.receivedDays, day] })
  }
  setShop(shop: Reply<'FIGHTER_ACTIVITY_SHOP_INFO'>) {
    this.shop = shop
    tell('FIGHTERACT_ZUHESHOP_UPDATE')
  }
  setZhiHuan(exchanged: Reply<'FIGHTER_ACTIVITY_DISPLACE_INFO'>) {
    this.exchanged = exchanged
    tell('FIGHTERACT_ZHIHUANINFO_UPDATE')
  }

  /** The function by which its gifts for stars are asked for; 0: it has none. */
  get starGift() {
    return getStarGift(this.event?.star ?? 0)?.funcId ?? 0
  }

  // ---- The hero can be tried, and others exchanged

  get tryRow() {
    return getFighterActivityTry(this.event?.fighterTry ?? 0)
  }
  updateTryRed = () => !!this.tryRow && !DB.ins.fighterTrialDB.checkHasFighterTrial(this.tryRow.fighterId)
  /** How many have been exchanged. */
  get zhiHuanNum() {
    return this.exchanged?.displaceTimes ?? 0
  }
  get exchangesLeft() {
    return Math.max(0, (this.tryRow?.limit ?? 0) - this.zhiHuanNum)
  }
  /** Who may be given. Nobody can give away what is lent, and whoever was raised keeps his stars. */
  getExchangeable = (camp = 0) => {
    const { star, camp: camps = {} } = this.tryRow ?? {}
    const all = Object.values(camps).flatMap(({ displace }) => displace)
    return DB.ins.newRoleDB
      .getSortCards()
      .filter(
        ({ vo, tab, camp: own }) =>
          tab.initialStar === star && vo.stars === star && !vo.failureTime && all.includes(vo.tid) && (!camp || own === camp),
      )
  }
  /** Who may come for him, and the camps from which they come. */
  getTargets(hero: FighterInfo) {
    const { displace = [], targetCamp = [] } = this.tryRow?.camp[hero.camp] ?? {}
    return { camps: [0, ...targetCamp], heroes: displace.filter((tid) => tid !== hero.vo.tid) }
  }
  /** The pack beside it. */
  getPack() {
    const { reward = [], times = 0, chargeId = 0 } = this.tryRow ?? {}
    const bought = this.exchanged?.tryBuyTimes ?? 0
    const row = offer({
      items: reward,
      left: times ? times - bought : undefined,
      price: chargeId,
      labels: { open: `¥${yuanOf(chargeId)}` },
      tips: { done: '购买次数已用完' },
    })
    return { limit: times ? `限购次数：${bought}/${times}` : '', ...row }
  }

  // ---- Packs, and what each day brings

  get shopInfo() {
    return rowsOf(getFighterActivityShop(this.event?.fighterShop ?? 0)?.subId).map(({ reward, chargeId, ...pack }) => {
      const left = this.shop?.giftIds.includes(pack.id) ? 0 : 1
      return { ...pack, ...offer({ items: reward, left, price: chargeId, labels: { open: `¥${yuanOf(chargeId)}购买` } }) }
    })
  }
  /** What each day brings. */
  get zengLiInfo() {
    return rowsOf(getFighterActivityLogin(this.event?.login ?? 0)?.days).map(({ id: days, award }) => {
      const { day = 0, receivedDays = [] } = this.login ?? {}
      const row = goal({
        items: award.slice(0, 1),
        value: day,
        target: days,
        claimed: receivedDays.includes(days),
        claim: () => module().zengLiGetReward(days),
      })
      return { days, ...row }
    })
  }
  updateZengLiRed = () => anyToTake(this.zengLiInfo)
}
