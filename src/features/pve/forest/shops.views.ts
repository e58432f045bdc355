import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { offer, pay } from '#play'
import { DB, getItemNew, heaped, type Item, tip } from '#state'
import { ForestAwardShopUI, ForestShopSetWinUI, ForestShopWinUI, ForestShowWinUI, type Wares } from './forest.layout'
import type { Good } from './forest.store'
import { AWARD, SECRET } from './rules'

const db = DB.ins.forestDB
const module = ModuleMgr.forestModule
const nameOf = (id: number) => getItemNew(id)?.name ?? ''

/** A good as its card shows it, which the player may be there to tick. */
const waresOf = (shop: number, good: Good, ticks = false): Wares[] => {
  const row = db.rowOf(good)
  const [item] = row?.item ?? []
  const [price] = row?.price ?? []
  if (!row || !item || !price) return []
  const buying = offer({
    items: [item],
    left: good.status ? 0 : 1,
    price: [price],
    ask: `是否消耗${price.num}${nameOf(price.id)}购买${item.num}${nameOf(item.id)}`,
    once: 'forestShop',
    take: () => module.buy(shop, [good.uid]),
    labels: { done: '已告罄' },
  })
  const tick = () => {
    if (good.status) return tip('该商品已告罄')
    db.selectGoods(good.uid)
  }
  return [
    {
      ...buying,
      item,
      name: row.name,
      coin: price.id,
      cut: row.discount < 10_000 ? `${row.discount / 1000}折` : '',
      ticked: ticks && db.shopSelect.includes(good.uid),
      tick: ticks ? tick : undefined,
    },
  ]
}

export class ForestShopWin extends panel(ForestShopWinUI) {
  static NAME = 'ForestShopWin'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    const { btn0, btn1 } = this.ui
    btn0.setClickHandler(() => (db.buyType ? mvc.open('ForestShopSetWin') : this.touchType(true)))
    btn1.setClickHandler(() => {
      if (db.buyType) this.touchType(false)
      else if (db.shopSelect.length) mvc.open('ForestShowWin')
      else tip('主公，您还未选中要批量购买的商品')
    })
  }
  private touchType(isNormal: boolean) {
    db.buyType = isNormal
    db.startSelecting()
  }
  override onOpen() {
    db.buyType = true
    super.onOpen()
    module.shopInfo(SECRET)
  }
  override draw() {
    const { ui } = this
    ui.list.dataSource = (db.shopList ?? []).flatMap((good) => waresOf(SECRET, good, !db.buyType))
    ui.noneBox.visible = db.shopList?.length === 0
    ui.btn0.label = db.buyType ? '批量设置' : '取 消'
  }
}

/** What is ticked here is ticked again each time. */
export class ForestShopSetWin extends panel(ForestShopSetWinUI) {
  static NAME = 'ForestShopSetWin'
  override layer = MvcConst.TOP_LAYER
  override init() {
    super.init()
    const { ui } = this
    ui.btn0.label = '取 消'
    ui.btn1.label = '保 存'
    ui.tipLb.text = '勾选所选商品，保存后批量购买将自动选择相同商品'
    ui.btn0.setClickHandler(() => this.close())
    ui.btn1.setClickHandler(() => module.saveChecked(db.wanted, () => this.close()))
  }
  override onOpen() {
    db.startSelecting()
    super.onOpen()
  }
  override draw() {
    this.ui.noneBox.visible = db.shopList?.length === 0
    this.ui.list.dataSource = (db.shopList ?? []).flatMap((good) => waresOf(SECRET, good, true).map((one) => ({ ...one, isListed: true })))
  }
}

export class ForestShowWin extends panel(ForestShowWinUI) {
  static NAME = 'ForestShowWin'
  override layer = MvcConst.TOP_LAYER
  /** Of all that is chosen. */
  private price: Item[] = []
  override init() {
    super.init()
    this.ui.btn0.setClickHandler(() => this.close())
    this.ui.btn1.setClickHandler(() => pay(this.price, () => module.buy(SECRET, [...db.shopSelect])))
  }
  override draw() {
    if (!db.shopSelect.length) return this.close() // bought
    const chosen = (db.shopList ?? [])
      .filter(({ uid }) => db.shopSelect.includes(uid))
      .flatMap((good) => {
        const { name = '', item: [item] = [], price: [price] = [] } = db.rowOf(good) ?? {}
        return item && price ? { name: `${name}*${item.num}`, price } : []
      })
    const worded = ({ id, num }: Item) => `${num}${nameOf(id)}`
    this.price = heaped(chosen.map(({ price }) => price))
    this.ui.pan.dataSource = chosen.map(({ name, price }) => ({ name, cost: worded(price) }))
    this.ui.maxTxt.text = `是否消耗${this.price.map(worded).join('、')}购买以下物品`
  }
}

/** A trader waits where one part of the wood ends; from him the way leads on. */
export class ForestAwardShop extends panel(ForestAwardShopUI) {
  static NAME = 'ForestAwardShop'
  override layer = MvcConst.TIP_LAYER
  private goods: readonly Good[] = []
  override init() {
    super.init()
    this.ui.goBtn.setClickHandler(() => {
      module.goOn()
      this.close()
    })
  }
  override onOpen() {
    this.goods = []
    super.onOpen()
    mvc.on('FOREST_SHOP_BUY', this.show, this)
    mvc.on('FOREST_SHOP_INFO', this.fill, this)
    module.shopInfo(AWARD)
  }
  private fill({ type, shops }: Reply<'ANCIENT_SHOP_INFP'>) {
    if (type === AWARD) this.show(shops)
  }
  private show(goods: readonly Good[]) {
    this.goods = goods
  }
  override draw() {
    this.ui.list.dataSource = this.goods.flatMap((good) => waresOf(AWARD, good))
  }
}
