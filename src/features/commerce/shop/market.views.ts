import { StringUtils, TimeUtils } from '#base'
import { drawItem, writeName } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { page, panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, shortOf, tellItem } from '#play'
import { bornAs } from '#play/players'
import { set } from '#set'
import { BagConst, DB, getItemNew, PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import { MARKET_ORDER, MarketPageUI, MarketViewUI, ShopBuyAlertUI, STANDS } from './market.layout'
import { COUNTED, type GoodsInfo, LIMIT, leftOf, pricesOf, RENEWED, ShopType, thingOf } from './market.tables'
import type { Good } from './shop.layout'

const db = DB.ins.shopDB
const held = (id: number) => StringUtils.numberToShortString(DB.ins.bagDB.getItemNumById(id))
const isHero = (id: number) => getItemNew(id)?.itemType === BagConst.ItemType_Hero
const heroesOf = (id: number) => DB.ins.roleDB.getAllFighter().filter(({ vo }) => bornAs(vo) === id).length

/** Its shops, each with a keeper of its own. */
export class MarketView extends tabWin(MarketViewUI, 'market', MARKET_ORDER) {
  static NAME = 'MarketView'
  static ID = PC.MARKET
}

const PERIODS: Record<number, string> = { [LIMIT.day]: '日', [LIMIT.ever]: '终身', [LIMIT.week]: '周' }
/** "日限购3个" */
const limitText = (goods: GoodsInfo) => {
  const left = leftOf(goods)
  if (left === Number.POSITIVE_INFINITY) return '不限购'
  return `${goods.type === ShopType.SHOP_JIANGHUN ? '' : (PERIODS[goods.cfg.limitType] ?? '')}限购${Math.max(0, left)}个`
}
const goodOf = (goods: GoodsInfo): Good => {
  const [price = { id: 0, num: 0 }, second] = pricesOf(goods.cfg)
  const { shopModule } = ModuleMgr
  const sold = !shopModule.isLimitOk(goods)
  return {
    item: thingOf(goods.cfg),
    limit: limitText(goods),
    cost: price.num,
    coin: price.id,
    second,
    sold,
    tap: sold ? undefined : () => void (shopModule.isShopBuyOne(goods, true) && mvc.open('ShopBuyAlert', goods)),
  }
}

/** One of them; its tab says which. */
export class MarketPage extends page(MarketPageUI) {
  private readonly type = () => Number(this.openSecParam)
  override init() {
    super.init()
    const { title, scene, words } = STANDS[this.type()]!
    this.ui.titleLabel.text = title
    this.ui.wordsTxt.text = words
    this.ui.bannerImg.skin = `sale/bill/${scene}.png`
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.shopModule.askGoods(this.type())
  }
  override draw() {
    const { ui } = this
    const type = this.type()
    const goods = db.infoMap.get(type) ?? []
    ui.timeBox.visible = RENEWED.includes(type) || COUNTED.includes(type)
    countdown(ui.endTime, db.nextFresh[type] ?? 0, (left) => `下批货物：${TimeUtils.format1(left)}`)
    if (type in db.trades) ui.endTime.text = `累计兑换${db.trades[type]}次`
    const coins = [...new Set(goods.flatMap(({ cfg }) => pricesOf(cfg).map(({ id }) => id)))]
    for (const n of [1, 2] as const) {
      const coin = coins[n - 1]
      const image = ui[`coinImg${n}`]
      const label = ui[`coinTxt${n}`]
      image.visible = label.visible = !!coin
      if (!coin) continue
      image.skin = ImgUrlUtil.getMiddleItemById(coin)
      image.setClickHandler(() => tellItem({ id: coin, num: 1 }))
      label.text = held(coin)
    }
    ui.goodsList.dataSource = goods.map(goodOf).sort((a, b) => Number(a.sold) - Number(b.sold))
  }
}

const renewed = (when: string) => `<br/><font color='#f8412f'>(购买次数${when}刷新)</font>`
const leftText = (goods: GoodsInfo) => {
  const left = leftOf(goods)
  const { limitType } = goods.cfg
  if (goods.type === ShopType.SHOP_JIANGHUN) return `可购买${left}次${renewed('在商品刷新时')}`
  if (RENEWED.includes(goods.type) || limitType === LIMIT.day) return `今日可购买${left}次${renewed('每日0点')}`
  if (limitType === LIMIT.ever) return `每个账号只可购买${left}次`
  return limitType === LIMIT.week ? `每周可购买${left}次${renewed('每周一0点')}` : `活动限购${left}次`
}
/** How many of a good? Shows one price or two, and what the player has of them. */
export class ShopBuyAlert extends panel(ShopBuyAlertUI)<GoodsInfo> {
  static NAME = 'ShopBuyAlert'
  override currencyDisplayId = -1
  private count = 1
  private get prices() {
    return pricesOf(this.param.cfg)
  }
  override init() {
    super.init()
    const { tenjian, onejian, oneadd, tenadd, nums, certain } = this.ui
    for (const [i, control] of [tenjian, onejian, oneadd, tenadd].entries())
      control.setClickHandler(() => this.checkNums(this.count + [-10, -1, 1, 10][i]!))
    nums.onChange = () => this.checkNums(Math.floor(Number(nums.text)) || 0)
    certain.setClickHandler(() => this.buy())
  }
  override onOpen(goods: GoodsInfo) {
    this.count = 1
    super.onOpen(goods)
  }
  /** No more than its limit and the purse allow. One at least: an empty purse is told of when he buys. */
  checkNums(count: number) {
    const purse = this.prices.map(({ id, num }) => Math.floor(DB.ins.bagDB.getItemNumById(id) / num))
    this.count = Math.max(1, Math.min(count, leftOf(this.param), ...purse))
  }
  private buy() {
    const { count, prices, param } = this
    this.close()
    const { id } = thingOf(param.cfg)
    const heroes = isHero(id) ? Array.from({ length: count }, () => ({ type: BagConst.ItemType_Hero, id })) : []
    if (!DB.ins.bagDB.isCheckBagFull() || !ModuleMgr.noticeModule.checkBagIsCanOut(heroes)) return
    if (shortOf(prices, count)) tip(`${prices.map(({ id }) => getItemNew(id)?.name).join('、')}不足`)
    else ModuleMgr.shopModule.buyGoods(param, count)
  }
  override draw() {
    const { ui, count, param, prices } = this
    const thing = thingOf(param.cfg)
    drawItem(ui.cell, thing)
    writeName(ui.itemName, thing.id)
    ui.nowHave.text = `拥有:${isHero(thing.id) ? heroesOf(thing.id) : held(thing.id)}`
    set(ui.nums, { text: String(count), isOffer: true })
    const [first, second] = prices
    ui.mc2.visible = ui.st2.visible = !!second
    ui.icon.skin = ui.icon3.skin = ImgUrlUtil.getMiddleItemById(first?.id)
    ui.icon2.skin = ui.icon4.skin = ImgUrlUtil.getMiddleItemById(second?.id)
    ui.prize.text = String((first?.num ?? 0) * count)
    ui.prize2.text = String((second?.num ?? 0) * count)
    ui.spenthave.text = held(first?.id ?? 0)
    ui.spenthave2.text = held(second?.id ?? 0)
    ui.sellTime.visible = param.cfg.sellTimes > 0
    ui.canget.text = ui.sellTime.visible ? leftText(param) : ''
  }
}
