import { StringUtils, TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, pay, spots, steadyRows } from '#play'
import { counted, DB, getItemNew, PC, tip } from '#state'
import { rollIn } from './cart'
import { type Bargain, WanderShopViewUI } from './wandering-merchant.layout'
import { type Dealer, INN, MERCHANT, type Offered } from './wandering-merchant.store'

const HELP = 41_831
const DONE = '00:00:00'
/** The guide leads to this one of his goods. */
const TAUGHT = 3
const db = DB.ins.wanderDB
const clockText = (left: number) => TimeUtils.diffTimeFormat('hh:mm:ss', left)

/** The merchant with his cart, and the inn where he meets those who deal in rarer things. */
export class WanderShopView extends panel(WanderShopViewUI)<Dealer | undefined> {
  static NAME = 'WanderShopView'
  override isBare = true // it shows those that are spent here
  private dealer: Dealer = MERCHANT
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { ui } = this
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.addBtn1.setClickHandler(() => (this.dealer === INN ? mvc.open('ItemWayWin', db.coinsOf(INN)[0]) : spots.open('top/coin')))
    ui.addBtn2.setClickHandler(() => ModuleMgr.rechargeModule?.askChargeView())
    ui.shopTab.selectHandler = (index) => this.turnTo(index === INN ? INN : MERCHANT)
  }
  /** A way to the merchant leads there from the inn, too. */
  override open(dealer?: Dealer) {
    const wasOpen = this.isOpen
    super.open(dealer)
    if (wasOpen && !dealer) this.ui.shopTab.selectedIndex = MERCHANT
  }
  override onOpen(dealer?: Dealer) {
    const hasInn = DB.ins.isOpenFunc(PC.QZYZ)
    this.ui.shopTab.labels = hasInn ? '云游商人,奇珍游栈' : '云游商人'
    this.ui.shopTab.selectedIndex = hasInn && dealer ? INN : MERCHANT
    super.onOpen(dealer)
    rollIn(this.ui)
    ModuleMgr.guideModule?.goNextStep('CLICK_WANDER_SHOP')
  }
  override onClose() {
    super.onClose()
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
  }
  private turnTo(dealer: Dealer) {
    this.dealer = dealer
    if (dealer === MERCHANT) db.wanderRed = false
    ModuleMgr.wanderModule.ask(dealer)
  }
  private refresh() {
    const { dealer } = this
    const info = db.infoOf(dealer)
    if (!info) return
    const send = () => ModuleMgr.wanderModule.refresh(dealer)
    if (info.remainNum > 0) return void send()
    if (info.remainNumCost <= 0) return tip('刷新次数不足!')
    pay([db.termsOf(dealer).price], send, { short: ({ id }) => tip(`${getItemNew(id)?.name}不足!`) })
  }
  private buy(good: Offered) {
    const { dealer } = this
    const [cost, [item] = []] = [db.costOf(dealer, good), db.wareOf(dealer, good)?.item]
    ModuleMgr.guideModule?.goNextStep('CLICK_SHOP_ITEM1')
    if (!cost || !item || good.sells) return
    const price = `${StringUtils.numberToShortString(cost.num)}${getItemNew(cost.id)?.name}`
    pay([cost], () => ModuleMgr.wanderModule.buy(dealer, good), {
      ask: `是否消耗${price}购买${counted([item])}`,
      once: 'wanderBuy',
      short: () => tip('货币不足!'),
    })
  }
  override draw() {
    const { ui, dealer } = this
    const coins = db.coinsOf(dealer)
    ui.addBtn2.visible = DB.ins.isShowCharge()
    ui.titleLabel.text = dealer === INN ? '奇珍游栈' : '云游商人'
    for (const n of [1, 2] as const) {
      ui[`img${n}`].skin = ImgUrlUtil.getMiddleItemById(coins[n - 1])
      ui[`coreTxt${n}`].text = StringUtils.numberToShortString(DB.ins.bagDB.getItemNumById(coins[n - 1]!))
    }
    ui.addBtn1.visible = dealer === INN || !!DB.ins.luckGoldDB?.checkOpen()
    const info = db.infoOf(dealer)
    const { remainNum = 0, remainNumCost = 0, refreshTime = 0, goods = [] } = info ?? {}
    const { free, paid, price } = db.termsOf(dealer)
    ui.refBtn.label = remainNum > 0 ? `刷新(${remainNum}/${free})` : ' '
    ui.refBtn.setClickHandler(this.steady([Number(remainNum > 0)])(() => this.refresh()))
    ui.refBtn.visible = ui.refTxt.visible = !!info
    ui.coreBox.visible = !!info && !remainNum
    ui.coreImg1.skin = ImgUrlUtil.getMiddleItemById(price.id)
    ui.coreTxt.text = String(price.num)
    ui.refTxt.text = `付费刷新${remainNumCost}/${paid}`
    countdown(ui.refTime, remainNum < free ? refreshTime : 0, clockText, DONE)
    ui.rewardList.dataSource = goods.flatMap((good, i) => this.bargainOf(good, i === TAUGHT ? '点击购买高级招募' : ''))
  }
  private bargainOf(good: Offered, guide: string): Bargain[] {
    const [cost, [item] = []] = [db.costOf(this.dealer, good), db.wareOf(this.dealer, good)?.item]
    if (!cost || !item) return []
    return [{ item, discount: good.discount, coin: cost.id, cost: cost.num, sold: !!good.sells, guide, buy: () => this.buy(good) }]
  }
}
