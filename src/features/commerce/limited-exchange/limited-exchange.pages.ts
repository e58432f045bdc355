import { StringUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { Good } from '#features/commerce/shop/shop.layout'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { offer, runningEvent, tellItem } from '#play'
import { DB, getItemNew, PC } from '#state'
import { BuyWin } from '#windows/buy-win'
import { drawTimeLeft } from '#windows/prize-win'
import { LimitExchangeWinUI, LimitShopWinUI } from './limited-exchange.layout'

const db = DB.ins.limitExchangeDB
const SHOP = 8
const drawPurse = ({ costImg, numTxt }: Pick<InstanceType<typeof LimitShopWinUI>, 'costImg' | 'numTxt'>) => {
  costImg.skin = ImgUrlUtil.getMiddleItemById(db.coin)
  numTxt.text = StringUtils.numberToShortString(DB.ins.bagDB.getItemNumById(db.coin))
}
const tellCoin = () => tellItem({ id: db.coin, num: 1 })

/** What stages drop for a while, and what it is good for. */
export class LimitExchangeWin extends page(LimitExchangeWinUI) {
  override init() {
    super.init()
    this.ui.costImg.setClickHandler(tellCoin)
    this.ui.goBtn.setClickHandler(() => mvc.open('TimePackageMainView', { type: SHOP }))
  }
  override draw() {
    const { ui } = this
    drawTimeLeft(ui.endTime, DB.ins.activityNewDB.endOf(PC.LIMIT_EXCHANGE))
    drawPurse(ui)
    ui.tipTxt.text = runningEvent(PC.LIMIT_EXCHANGE)?.desc ?? ''
    const preview = db.getGoods().filter(({ show }) => show)
    ui.rewardList.dataSource = preview.sort((a, b) => a.id - b.id).map(({ item }) => item[0]!)
  }
}

/** How many of a good? */
export class LimitShopBuyWin extends BuyWin {
  static override NAME = 'LimitShopBuyWin'
}

/** Its shop. */
export class LimitShopWin extends page(LimitShopWinUI) {
  override init() {
    super.init()
    this.ui.costImg.setClickHandler(tellCoin)
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.limitExchangeModule.ask()
    mvc.send('LIMITEXCHANGE_CURRENCYID', db.coin)
  }
  override onTabClose() {
    super.onTabClose()
    mvc.send('LIMITEXCHANGE_CURRENCYID', 0)
  }
  override draw() {
    const { ui } = this
    drawTimeLeft(ui.endTime, DB.ins.activityNewDB.endOf(PC.LIMIT_SHOP))
    drawPurse(ui)
    ui.list.dataSource = db.getGoods().map(({ id, item, price, only, left, sign }): Good => {
      const good = item[0]!
      const cost = price[0]!
      const isSingle = only === 1
      const { tap } = offer({
        items: item,
        price,
        left,
        many: isSingle ? false : 'LimitShopBuyWin',
        once: 'limitShop',
        ask: isSingle ? `是否消耗${cost.num}${getItemNew(cost.id)?.name}购买${good.num}个${getItemNew(good.id)?.name}` : undefined,
        take: (num) => mvc.send('LIMITSHOP_BUY', { id, num }),
        short: (missing) => mvc.open('ItemWayWin', missing.id),
      })
      return {
        item: good,
        limit: only ? `限购${left}个` : '无限购',
        cost: cost.num,
        coin: cost.id,
        mark: sign ? 'shop_json.img_flag' : undefined,
        sold: left === 0,
        tap: left === 0 ? undefined : tap,
      }
    })
  }
}
