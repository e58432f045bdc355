import { TimeUtils } from '#base'
import { turn } from '#cells/lively'
import { isAmount } from '#cells/sale.layout'
import { page, panel } from '#framework/live'
import type { Button, Image, Label } from '#kit'
import { MvcConst, mvc } from '#mvc'
import { closeQuestions, countdown, setButton } from '#play'
import { DB } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { TabPages } from '#windows/tab-win'
import { GiftPushMainViewUI, giftPushPageType1UI, giftPushPageType2UI, giftPushView1UI, giftPushView2UI } from './pushed-offers.layout'
import type { Pushed } from './pushed-offers.store'
import { getPostGift } from './pushed-offers.tables'

const db = DB.ins.giftPushDB
/** Ids of offers for heroes who have come far: they have a headline of their own. */
const isGreat = (id: number) => Math.floor(id / 100) === 7

/** An offer that comes by itself, in the light of whoever brings it. It goes when there is nothing left of it. */
const pop = <UI extends InstanceType<typeof giftPushView1UI> | InstanceType<typeof giftPushView2UI>>(layout: new () => UI) =>
  class extends panel(layout)<Pushed> {
    override layer = MvcConst.TOP_LAYER
    override init() {
      super.init()
      turn(this.ui.lightBox)
    }
    get offer() {
      return db.find(this.param.id) ?? this.param
    }
    override draw() {
      const { ui, offer } = this
      if (!db.checkGiftCanShow(offer)) {
        closeQuestions() // the player may be choosing what is to be in it
        return this.close()
      }
      const { des = '', title = '', roleBg = '' } = getPostGift(offer.id) ?? {}
      ui.popLb.text = des
      ui.discountVal.value = `${title}%`
      ui.roleImg.skin = `role/newbig/${roleBg}.png`
      ui.imgFont.skin = `giftPush_json.gp_font${isGreat(offer.id) ? 3 : 2}`
      countdown(ui.timeLb, offer.time, (left) => `${TimeUtils.format1(left)}后礼包消失`, '已结束')
    }
    override onClose() {
      super.onClose()
      db.gone()
    }
  }

export class GiftPushView1 extends pop(giftPushView1UI) {
  static NAME = 'GiftPushView1'
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => {
      const { id } = this.param
      db.cacheGiftPushInfo = []
      for (const name of ['ChoukaMianView', 'TenRepeatView', 'GetRewardView']) if (mvc.getView(name)?.isOpen) mvc.closeView(name)
      this.close()
      mvc.open('GiftPushMainView', id)
    })
  }
  override draw() {
    super.draw()
    this.ui.packageList.dataSource = db
      .getPacks(this.offer)
      .map(({ items: [item], label, state }) => ({ item: item!, price: label, sold: state === 'done' }))
  }
}

/** A price in jade stands over its button, with its picture. */
type Till = { btnGo?: Button; btnBuy?: Button; ingotBox: { visible: boolean }; ingotImg: Image; ingotLb: Label }
const drawTill = (ui: Till, pack: ReturnType<typeof db.getPacks>[number]) => {
  const isJade = !!pack.coin && isAmount(pack)
  setButton((ui.btnGo ?? ui.btnBuy)!, isJade ? { ...pack, label: '' } : pack)
  ui.ingotBox.visible = isJade
  ui.ingotImg.skin = pack.coin ?? ''
  ui.ingotLb.text = pack.label
}
export class GiftPushView2 extends pop(giftPushView2UI) {
  static NAME = 'GiftPushView2'
  override draw() {
    super.draw()
    const [pack] = db.getPacks(this.offer)
    if (!pack) return
    this.ui.rewardList.dataSource = pack.places
    drawTill(this.ui, pack)
  }
}

type PageUI = InstanceType<typeof giftPushPageType1UI> | InstanceType<typeof giftPushPageType2UI>
/** An offer that runs. It stays on display when it is over, and says so. */
const offerPage = <UI extends PageUI>(layout: new () => UI, scenes: 'bill' | 'hall') =>
  class extends page(layout) {
    protected offer!: Pushed
    override draw() {
      const { ui } = this
      this.offer = db.find(this.openSecParam as number) ?? this.offer
      const { name = '', bg = '' } = getPostGift(this.offer.id) ?? {}
      ui.titleLabel.text = name
      ui.bannerImg.skin = `sale/${scenes}/${bg}.png`
      drawTimeLeft(ui.endTime, this.offer.time)
    }
  }
/** Several packs, and all of them for one price. */
export class GiftPushPageType1 extends offerPage(giftPushPageType1UI, 'bill') {
  override draw() {
    super.draw()
    const { ui, offer } = this
    const bundle = db.getBundle(offer)
    ui.list.dataSource = db.getPacks(offer)
    ui.bundleBox.visible = !!bundle
    if (!bundle) return
    ui.tipsLb2.text = `剩余次数：${bundle.left}次`
    setButton(ui.btnGo, bundle)
  }
}
/** A single pack, part of which the player may choose. */
export class GiftPushPageType2 extends offerPage(giftPushPageType2UI, 'hall') {
  override draw() {
    super.draw()
    const { ui } = this
    const [pack] = db.getPacks(this.offer)
    if (!pack) return
    ui.list.dataSource = pack.places
    ui.tipsLb.text = `剩余次数：${pack.left}`
    drawTill(ui, pack)
  }
}

/** All offers that run, one tab each. */
export class GiftPushMainView extends panel(GiftPushMainViewUI)<number | undefined> {
  static NAME = 'GiftPushMainView'
  override lv = MvcConst.VIEW_LV_1
  private shown?: Pushed
  private offers: Pushed[] = []
  private readonly pages = new TabPages(() => this.ui.mc)
  override init() {
    super.init()
    this.ui.tabList.selectHandler = (index) => {
      this.shown = this.offers[index]
    }
  }
  override onOpen(id?: number) {
    this.shown = db.find(id ?? 0)
    super.onOpen(id)
    this.ui.tabList.hReveal(this.ui.tabList.selectedIndex)
  }
  override onClose() {
    super.onClose()
    this.pages.rest()
  }
  override onDestroy() {
    this.pages.clear()
  }
  override draw() {
    const { shown } = this
    const now = shown && (db.find(shown.id) ?? shown)
    const running = db.giftPushDataList.filter((one) => one.id === now?.id || db.checkGiftCanShow(one))
    this.offers = now && !running.includes(now) ? [...running, now] : running
    this.shown = now ?? this.offers[0]
    if (!this.shown) return this.close()
    this.ui.tabList.dataSource = this.offers.map(({ id }) => ({ name: getPostGift(id)?.name ?? '' }))
    this.ui.tabList.selectedIndex = this.offers.indexOf(this.shown)
    const { id } = this.shown
    if (this.pages.now?.openSecParam !== id) this.pages.open(id, db.isList(this.shown) ? GiftPushPageType1 : GiftPushPageType2)
  }
}
