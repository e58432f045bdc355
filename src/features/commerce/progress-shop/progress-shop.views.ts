/*
 * Draws the story's or the tower's shop, depending on the type that it is opened with, and sends
 * off purchases. Goods come from the store with their state and what is left; each gets an offer
 * whose tap leads to the window for the number. The number chosen comes back as a notice, which
 * the open shop turns into a request with its own type.
 */
import { StringUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { offer, shortOf } from '#play'
import { DB, getMainIns } from '#state'
import { BuyWin } from '#windows/buy-win'
import { shopLimitViewUI } from './progress-shop.layout'
import { getShopLimit, shopLimitType } from './progress-shop.tables'

const db = DB.ins.shopLimitDB
const stageText = (id: number) => {
  const { chapter = 0, ins = 0 } = getMainIns(id) ?? {}
  return `${chapter}-${ins}`
}

/** How many of a good? */
export class ShopLimitBuyWin extends BuyWin {
  static override NAME = 'ShopLimitBuyWin'
}

/** What the player has come far enough for; each thing is sold a few times in all. */
export class ShopLimitView extends panel(shopLimitViewUI)<number> {
  static NAME = 'ShopLimitView'
  /** Goods that had been unlocked when the player was here last. */
  private seen = 0
  override init() {
    super.init()
    // The notice names only the good and the number; which shop is meant comes from the type that
    // this view was opened with.
    mvc.on('SHOP_LIMIT_BUY_NOTIFY', ({ id, num }) => ModuleMgr.shopLimitModule.shopBuy(this.param, id, num), this)
  }
  override onOpen(type: number) {
    // Must be read before updateShopCookies overwrites it below. It then stays the same for the
    // whole visit, so that new goods keep their dots when the view draws again.
    this.seen = db.seenOf(type)
    super.onOpen(type)
    // An unknown type ends here: nothing is asked, and no visit is noted.
    if (!db.hasTypeInfo(type)) return this.showNone1(true, '暂无相关商品信息')
    ModuleMgr.shopLimitModule.getInfo(type)
    // Needn't wait for the answer, since the number unlocked depends on progress alone, not on
    // purchases.
    db.updateShopCookies(type)
  }
  override draw() {
    const { ui, param: type } = this
    const isStory = type === shopLimitType.type_1
    const now = db.getCurVal(type)
    const goods = db.shopMap.has(type) ? db.getGoods(type) : [] // else what is sold out would seem to be for sale
    // Puts the goods in the order in which they open, sold out ones included, as the noted number
    // counts those too. filter makes a new array, so the order on display stays as it is.
    const unlocked = goods.filter(({ state }) => state !== 'locked').sort((a, b) => a.insId - b.insId || a.id - b.id)
    // With one good seen and 101 (stage 0) and 102 (stage 10) unlocked, slice(1) leaves 102 as
    // new.
    const fresh = unlocked.slice(this.seen).map(({ id }) => id)
    // The header shows the currency of the first row's price; without rows it stays undefined and
    // the amount is left empty.
    const coin = Object.values(getShopLimit(type)?.id ?? {})[0]?.cost[0]?.id
    ui.titleLabel.text = isStory ? '征途商店' : '试练商店'
    ui.bannerImg.skin = isStory ? 'shopLimit/bg/shopLimit_bg1.png' : 'shopLimit/bg/shopLimit_bg2.png'
    ui.icon.skin = ImgUrlUtil.getMiddleItemById(coin)
    ui.txtNum.text = coin ? StringUtils.numberToShortString(DB.ins.bagDB.getItemNumById(coin)) : ''
    const stage = now ? `当前主线已达<font color='#61d289'>${stageText(now)}</font>关` : '尚未通关主线'
    ui.tipsLb.text = isStory ? stage : `当前试练塔已达<font color='#61d289'>${now}</font>层`
    ui.list.dataSource = goods.map(({ id, insId, cost, reward, tag, left, state }) => {
      const condition = isStory
        ? `通关<font color='#d63e3e'>${stageText(insId)}</font>解锁`
        : `试练塔<font color='#d63e3e'>${insId}</font>层解锁`
      const { tap } = offer({
        items: reward,
        left,
        price: cost,
        many: 'ShopLimitBuyWin',
        isStrict: true,
        take: (num) => mvc.send('SHOP_LIMIT_BUY_NOTIFY', { id, num }),
        // This id is that of the thing the player lacks and hides the good's id from outside.
        short: ({ id }) => mvc.open('ItemWayWin', id),
      })
      return {
        item: reward[0]!,
        state,
        tag,
        tap,
        coin: ImgUrlUtil.getMiddleItemById(cost[0]!.id),
        cost: String(cost[0]!.num),
        isShort: !!shortOf(cost),
        tips: state === 'locked' ? condition : `终身限购：${left}`,
        red: state === 'open' && fresh.includes(id),
      }
    })
  }
}
