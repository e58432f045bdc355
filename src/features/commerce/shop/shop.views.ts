/*
 * Runs the shop window, from the choice of a group down to the tap that buys. A group fills the
 * tabs, a tab makes its shop the current one in the store, and a camp or level then sifts that
 * shop's goods. The current shop is kept in db.shopId, not in the view, so turnTo must set it
 * before it calls choose, and closing must clear it. The draw methods rebuild the screen from the
 * store and from group and sift, and change neither.
 */
import { TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { sway } from '#cells/lively'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, offer, pay, steadyRows, tellItem } from '#play'
import { set } from '#set'
import { ask, DB, type Item, PC, tip } from '#state'
import { BuyWin } from '#windows/buy-win'
import { type Good, ShopMainViewUI } from './shop.layout'
import type { Shelved } from './shop.store'
import { getShopNew } from './shop.tables'

const db = DB.ins.shopDB
/**
 * Counted from 0, while db.shopParas is read from 1, hence the group + 1 where the two meet.
 */
const GROUPS = [0, 1, 2] as const
/** By which the pictures of a group are called. */
const SIGNS = [1, 2, 4] as const
/**
 * Width of one tab. The bar's width and its scrolling both come from it: 5 shops make 640, and the
 * tab with index 3 is scrolled to 384.
 */
const TAB = 128
/** Between the shelves and the bar at the screen's foot. */
const PLINTH = 30
/** The shop in which the tactics' goods are marked. */
const TACTICS = 3124
/** So many tenths of the price or less are a bargain. */
const BARGAIN = 4
const DAY = 86_400
const timeText = (left: number) => (left >= DAY ? TimeUtils.format2(left) : TimeUtils.format1(left))
/** Leads to where more of it is to be had. */
const leadToMore = ({ id }: Pick<Item, 'id'>) => mvc.open('ItemWayWin', id)

/** How many of a good? */
export class ShopBuyWin extends BuyWin {
  static override NAME = 'ShopBuyWin'
}

/** All shops of the game, in three groups. Each opens by its number. */
export class ShopMainView extends panel(ShopMainViewUI)<number | undefined> {
  static NAME = 'ShopMainView'
  private group = 0
  /** Those of its group that were open when the player came to it: its tabs. */
  private shops: { shopid: number; name: string }[] = []
  /** The camp or level whose goods show; 0: all. */
  private sift = 0
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { ui } = this
    for (const i of GROUPS) ui[`btn${i}`].setClickHandler(() => i !== this.group && this.enter(i))
    ui.marketBtn.setClickHandler(() => mvc.open('MarketView'))
    ui.tabBtn.selectHandler = (index) => this.turnTo(this.shops[index]?.shopid ?? 0)
    ui.costImg.setClickHandler(() => this.coin && tellItem({ id: this.coin, num: 1 }))
    sway(ui.lamp1, ui.lamp2)
    mvc.on('SHOP_BOUGHT', () => this.choose(db.siftsOf(db.shopId)[0] ?? 0, false), this)
    mvc.on('SHOPLEVEL_LOCK_UPDATE', (level) => db.levelSiftShops.includes(db.shopId) && this.choose(level), this)
  }
  /**
   * A shop that has no row or isn't open leaves the current one alone; if there is none, the first
   * group with shops is entered. When no group has any, enter(0) says so and closes the window.
   */
  override onOpen(shop?: number) {
    super.onOpen(shop)
    const row = shop && getShopNew(shop)
    const isOpen = row && DB.ins.isOpenFunc(shop, true)
    if (shop && !row) tip('不存在该商店')
    if (isOpen) this.enter(row.id - 1, shop)
    else if (!db.shopId) this.enter(GROUPS.find((group) => db.shopParas[group + 1]!.length) ?? 0)
  }
  /**
   * With shopId back at 0 the next opening gets past the guard in turnTo, even for the same shop,
   * and asks for its goods again.
   */
  override onClose() {
    super.onClose()
    db.shopId = 0
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
  }
  /**
   * The coin of the first price of the first good in the shop's table; undefined without a row or
   * goods, and then the amount stays empty.
   */
  private get coin() {
    return Object.values(getShopNew(db.shopId)?.shop ?? {})[0]?.price[0]?.id
  }
  /**
   * Setting selectedIndex leads on to turnTo through the tab bar's selectHandler, so shops must be
   * filled before it. A shop that isn't among the tabs gives findIndex -1, which Math.max turns
   * into the first tab.
   */
  private enter(group: number, shop?: number) {
    this.group = group
    this.shops = db.shopParas[group + 1] ?? []
    const { tabBtn, btnPanel } = this.ui
    const { shops } = this
    if (!shops.length) {
      tip('商店未开启')
      return this.close()
    }
    tabBtn.labels = shops.map(({ name }) => name).join()
    tabBtn.width = TAB * shops.length
    const index = Math.max(
      0,
      shops.findIndex(({ shopid }) => shopid === shop),
    )
    tabBtn.selectedIndex = index
    btnPanel.scrollTo(TAB * index, 0)
  }
  private turnTo(shop: number) {
    if (!shop || shop === db.shopId) return
    db.shopId = shop
    ModuleMgr.shopModule.askShop(shop)
    this.currencyDisplayId = db.displayOf(shop)
    mvc.send('CHANGE_CURRENCY_ID', this.currencyDisplayId)
    this.choose(db.siftsOf(shop)[0] ?? 0)
  }
  /** Shows the goods for a camp, or those of a level of the shop: one above the highest can be looked at, and unlocked. */
  private choose(sift: number, isNew = true) {
    const { shopId } = db
    const isGrowing = db.levelSiftShops.includes(shopId)
    // With the shop at level 2, next is 3: levels 1 to 3 are shown, 3 also brings the question of
    // unlocking, and 4 gives only the tip and leaves sift as it was.
    const next = db.levelOf(shopId) + 1
    if (isGrowing && sift > next) tip(`请先解锁${next}级商店`)
    else this.sift = sift
    if (isGrowing && sift === next) this.unlock(sift)
    if (isNew) this.ui.goodsList.scrollTo(0, 0)
  }
  private unlock(level: number) {
    // The costs begin with level 2, so unlocking level 3 reads index 1. Past the end of the list
    // there is no price, and nothing is asked.
    const price = db.getShopLvLockCost()[level - 2]
    if (!price) return
    const question = `是否消耗${price.num}个${price.name}解锁${level}级商店？（需按等级逐级解锁）`
    ask(question, { yes: () => pay([price], () => ModuleMgr.shopModule.levelShopLock()) })
  }

  /**
   * Both defaults mean no: a shop without a row, or one whose info hasn't come yet, isn't free.
   */
  private get isFree() {
    const { refresh = -1 } = getShopNew(db.shopId) ?? {}
    const { refreshTime = Number.POSITIVE_INFINITY } = db.infoOf(db.shopId) ?? {}
    return refresh >= 0 && refreshTime <= DB.ins.serverTimeDB.nowServerSecond
  }
  private refresh() {
    const { shopId } = db
    const info = db.infoOf(shopId)
    if (!info || !(this.isFree || info.remainNumCost > 0)) return
    const send = () => ModuleMgr.shopModule.refresh(shopId)
    // isFree is read again when go runs, so a refresh that became free while the question stood
    // open isn't charged.
    const go = () => (this.isFree ? send() : pay(getShopNew(shopId)?.consume ?? [], send, { short: leadToMore }))
    const wanted = shopId === TACTICS ? db.checkZhanFaId() : new Set()
    const isWanted = db.getGoods(shopId).some(({ item, isSoldOut }) => !isSoldOut && wanted.has(item[0]!.id))
    if (isWanted) ask('当前存在可提升的战法，是否刷新？', { yes: go, once: 'shopRefresh' })
    else go()
  }

  override draw() {
    const { ui, group } = this
    const { shopId, shopParas } = db
    for (const i of GROUPS) {
      const button = ui[`btn${i}`]
      const sign = ui[`btnName${i}`]
      button.visible = sign.visible = shopParas[i + 1]!.length > 0
      button.selected = i === group
      sign.skin = `shop_json.btnName_${SIGNS[i]}_${i === group ? 1 : 0}`
    }
    ui.marketBtn.visible = ui.marketName.visible = DB.ins.isOpenFunc(PC.MARKET)
    ui.keeperImg.skin = `shop/bg/keeper${SIGNS[group as 0]}.png`
    ui.shopDes.text = getShopNew(shopId)?.desc ?? ''
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(this.coin)
    ui.hasTxt.text = this.coin ? String(DB.ins.bagDB.getItemNumById(this.coin)) : ''
    this.drawRefresh()
    this.drawSifts()
    const wanted = shopId === TACTICS ? db.checkZhanFaId() : new Set<number>()
    ui.goodsList.dataSource = db.getGoods(shopId, this.sift).map((good) => this.goodOf(good, wanted))
  }
  private drawRefresh() {
    const { ui, isFree } = this
    const { times = 0, refresh = -1, consume: [price] = [] } = getShopNew(db.shopId) ?? {}
    const { refreshTime = 0, limitTime = 0, remainNumCost = 0 } = db.infoOf(db.shopId) ?? {}
    // A shop with times counts down to its next free refresh, one without to the reset of its
    // purchase limits.
    const end = times ? refreshTime : limitTime
    ui.timeBox.visible = end > DB.ins.serverTimeDB.nowServerSecond && (!times || refresh >= 0)
    ui.limitTxt.text = times ? '免费刷新:' : '限购刷新:'
    countdown(ui.timeTxt, end, timeText)
    ui.refBox.visible = ui.refBtn.visible = times > 0 && !!db.infoOf(db.shopId)
    ui.refTxt.text = `刷新次数:${remainNumCost}/${times}`
    ui.costBox.visible = times > 0 && !isFree && remainNumCost > 0
    ui.refImg.skin = ImgUrlUtil.getMiddleItemById(price?.id)
    ui.refNum.text = `${price?.num ?? 0}刷新`
    // Empty while paid refreshes are left, because costBox shows the price then.
    ui.refBtn.label = isFree ? '免费刷新' : remainNumCost > 0 ? '' : '无次数'
    ui.refBtn.gray = !isFree && !remainNumCost
    ui.refBtn.setClickHandler(this.steady([Number(isFree)])(() => this.refresh()))
  }
  private drawSifts() {
    const { siftBox, siftList, goodsList, footBox } = this.ui
    const sifts = db.siftsOf(db.shopId)
    const isGrowing = db.levelSiftShops.includes(db.shopId)
    siftBox.visible = sifts.length > 0
    // Without sifts the list moves up to siftBox's own place. Its height is what remains above the
    // foot bar less PLINTH: a top of 260 and a foot at 1100 give 810.
    const top = siftBox.y + (sifts.length ? siftBox.height : 0)
    set(goodsList, { y: top, height: footBox.y - PLINTH - top })
    siftList.dataSource = sifts.map((sift) => ({
      sift,
      isLevel: isGrowing,
      isNow: sift === this.sift,
      isLocked: isGrowing && sift > db.levelOf(db.shopId),
      tap: () => this.choose(sift),
    }))
  }
  private goodOf(good: Shelved, wanted: ReadonlySet<number>): Good {
    // A good needs at least one item and one price. The cell shows the first of each, while offer
    // gets the whole price list.
    const item = good.item[0]!
    const price = good.price[0]!
    const refusal = db.refusalOf(good)
    // An only of 5 with 2 sold leaves 3; an only of 0 hands over undefined instead of a count. An
    // empty refusal is passed on without the added words.
    const { tap } = offer({
      items: [item],
      price: good.price,
      left: good.only ? good.only - good.sells : undefined,
      refuse: refusal && `${refusal}才能购买`,
      many: 'ShopBuyWin',
      take: (count) => ModuleMgr.shopModule.buy(good.shop, good.id, count),
      short: (missing) => {
        leadToMore(missing)
        tip('购买材料不足!')
      },
    })
    // A sold-out good gets no tap at all. The mark of a wanted tactic goes before that of a low
    // discount.
    return {
      item,
      limit: refusal || db.limitText(good),
      isShut: !!refusal,
      cost: price.num,
      coin: price.id,
      discount: good.discount ? `${good.discount}折` : '',
      mark: wanted.has(item.id) ? 'shop_json.img_flag2' : good.discount && good.discount < BARGAIN ? 'shop_json.img_flag' : undefined,
      sold: good.isSoldOut,
      tap: good.isSoldOut ? undefined : tap,
    }
  }
}
