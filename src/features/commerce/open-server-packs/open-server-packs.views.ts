import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { setButton } from '#play'
import { DB, PC } from '#state'
import { GiftCultivateViewUI } from './open-server-packs.layout'
import type { CultivateGift } from './open-server-packs.store'

const db = DB.ins.giftCultivateDB

export class GiftCultivateView extends panel(GiftCultivateViewUI)<boolean | undefined> {
  static NAME = 'GiftCultivateView'
  static ID = PC.GIFT_CULTIVATE
  override lv = MvcConst.VIEW_LV_1
  private line = 0
  private day = 0
  override init() {
    super.init()
    const { tabList, list, btnPre, btnNext } = this.ui
    tabList.clickHandler = (index) => this.turnTo(db.getLines()[index])
    list.clickHandler = (index) => this.choose(this.gifts[index])
    btnPre.setClickHandler(() => this.choose(this.gifts[this.at - 1]))
    btnNext.setClickHandler(() => this.choose(this.gifts[this.at + 1]))
  }
  override onOpen(last?: boolean) {
    db.clickRed = true
    const lines = db.getLines()
    const isOnSale = ({ gifts }: (typeof lines)[number]) => gifts.some(({ isLeft, isCheap }) => isLeft && isCheap)
    this.turnTo(last === true ? (lines.findLast(isOnSale) ?? lines.at(-1)) : lines[0]) // the discount has brought him here
    super.onOpen(last)
    this.ui.tabList.hReveal(this.ui.tabList.selectedIndex)
    ModuleMgr.giftCultivateModule.sendInfo()
  }
  private get gifts() {
    return db.getLines().find(({ id }) => id === this.line)?.gifts ?? []
  }
  private get at() {
    return this.gifts.findIndex(({ day }) => day === this.day)
  }
  /** Begins with the first that can be bought. */
  private turnTo(line?: ReturnType<typeof db.getLines>[number]) {
    this.line = line?.id ?? 0
    this.choose(line?.gifts.find(({ state }) => state === 'open') ?? line?.gifts[0])
  }
  private choose(one?: CultivateGift) {
    if (!one) return
    this.day = one.day
    db.view(one.gift)
  }
  override draw() {
    const lines = db.getLines()
    if (this.at < 0) this.turnTo(lines[0]) // all of them have been bought
    const { ui, gifts, at } = this
    const line = lines.find(({ id }) => id === this.line)
    const one = gifts[at]
    if (!line || !one) return this.close()
    ui.dayLb.text = `开服第${DB.ins.serverTimeDB.getNowDayTime()}天`
    ui.bannerImg.skin = `sale/scene/${line.banner}.png`
    ui.titleLabel.text = line.name
    ui.tabList.dataSource = lines
    ui.tabList.selectedIndex = lines.indexOf(line)
    ui.list.dataSource = gifts
    ui.list.selectedIndex = at
    ui.btnPre.visible = at > 0
    ui.btnNext.visible = at < gifts.length - 1
    ui.openDesc.text = one.about
    ui.rewardList.dataSource = one.items
    ui.priceBox.visible = one.isCheap && one.state === 'open'
    ui.basePrice.text = one.fullPrice
    setButton(ui.btnGet, one)
  }
}
