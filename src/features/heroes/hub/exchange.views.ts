/*
 * Lets the player turn one hero into another at the cost of further copies of that other. The page
 * picks the source, the window picks the copies, and both work on one `exchange` kept in
 * `tongquetaiDB`, so neither has to report back to the other. `draw` rebuilds everything from that
 * record, and `send` checks it once more before it asks the player and sends the request.
 */
import { drawCost, drawMaterial } from '#cells/material.layout'
import { SiftConfig } from '#cells/sift'
import { drawStars } from '#cells/stars'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { namesOf, pay, tellItem } from '#play'
import { ask, DB, tip } from '#state'
import { campBar, heroPage, stand } from './hero-page'
import { TongquetaiDisplaceSelecteViewUI, TongquetaiDisplaceViewUI } from './hub.layout'
import { type Exchange, exchangeOf } from './hub.store'
import { getFighterDisplace } from './hub.tables'

const SOURCES = 16
const TARGETS = 17
const SHOP = 3102

/** A hero becomes another one and keeps his stars. */
export class TongquetaiDisplaceView extends heroPage(TongquetaiDisplaceViewUI, SOURCES) {
  /**
   * The record lives in the store, not in the page, because the window changes the picks of the
   * same exchange.
   */
  private get exchange() {
    return DB.ins.tongquetaiDB.exchange
  }
  private set exchange(value) {
    DB.ins.tongquetaiDB.exchange = value
  }
  override init() {
    // Both functions are taken off the store and called without it, so they must not rely on
    // `this`.
    const { getDisplaceCampList, getDisplaceMinStar } = DB.ins.tongquetaiDB
    // Must come before `super.init()`, which builds the camp bar for `SOURCES` and would otherwise
    // do so without these camps.
    SiftConfig.ins.setSiftCampArr(SOURCES, [0, ...getDisplaceCampList()])
    super.init()
    const { txtTips2, btnOK, btnShop, costBox } = this.ui
    txtTips2.text = `(${getDisplaceMinStar()}星级以上的武将才能置换)`
    btnOK.setClickHandler(() => this.send())
    btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    costBox.setClickHandler(() => this.price && tellItem(this.price))
    mvc.on('TONGQUETAI_DISPLACE_FINISH', this.clear, this)
  }
  /**
   * The parent calls this at the end of its `init` and at each change of camp; here it also
   * follows a finished exchange and a second tap on the source.
   */
  protected override clear() {
    this.exchange = undefined
  }
  choose(source: FighterInfo) {
    this.exchange = exchangeOf(source)
    return this.exchange
  }
  private get price() {
    return this.exchange && DB.ins.tongquetaiDB.getDisplaceCostItem(this.exchange.source)
  }
  override draw() {
    const heroes = DB.ins.tongquetaiDB.getDisplaceFighterList(this.camp)
    // A source that is no longer in the list, after an exchange or under another camp, takes his
    // picks with him. This has to happen before `exchange` is read below.
    if (this.exchange && !heroes.includes(this.exchange.source)) this.exchange = undefined
    const { ui, exchange } = this
    const { source, picks } = exchange ?? {}
    const chosen = picks?.of(0) ?? []
    ui.tipBox.visible = !source
    this.drawSide(1, source, source?.vo.stars)
    // The right side shows the first chosen copy, but with the stars of the source, since those
    // are what the new hero will have.
    this.drawSide(2, chosen[0], source?.vo.stars)
    drawMaterial(ui.costItem, {
      num: picks?.need(0) ?? 0,
      star: chosen[0]?.vo.stars,
      heroes: chosen,
      tap: () => (exchange ? mvc.open('TongquetaiDisplaceSelecteView', exchange) : tip('请选择需要置换的武将')),
    })
    ui.costItem.txtNum.visible = ui.numBox.visible = !!exchange
    drawCost(ui, this.price)
    ui.btnOK.visible = chosen.length > 0
    ui.btnShop.visible = DB.ins.isOpenFunc(SHOP)
    this.show(heroes, '没有可置换的武将', (hero) => ({
      isOnly: true,
      selected: hero === source,
      tap: () => {
        if (!DB.ins.tongquetaiDB.mayReturn(hero)) return
        if (hero === source) this.clear()
        else this.choose(hero)
      },
    }))
  }
  /**
   * Without a hero the figure gives way to a shadow and the plate is hidden; the rest of the plate
   * keeps its old content unseen.
   */
  private drawSide(side: 1 | 2, hero?: FighterInfo, stars = 0) {
    const { ui } = this
    stand(ui[`roleBox${side}`], 0.62, hero?.vo)
    ui[`nameBox${side}`].visible = !!hero
    if (!hero) return
    ui[`imgCamp${side}`].skin = `common_json.smallcamp_${hero.tab.camp}`
    ui[`txtName${side}`].text = hero.fighterName
    drawStars(ui[`starBox${side}`], stars)
  }
  private send() {
    if (!this.exchange) return tip('请选中一个武将')
    const { source, picks } = this.exchange
    const chosen = picks.of(0)
    const [first] = chosen
    // Read now, so the price that is paid belongs to the same exchange as the source and the picks
    // above.
    const { price } = this
    pay(price ? [price] : [], () => {
      // Tested only after the price is covered, so a player who lacks both hears of the price
      // first.
      if (!first || !picks.complete) return tip('材料武将不足')
      const pids = chosen.map(({ vo }) => vo.pid)
      ask(`${namesOf([source])}将变为${first.fighterName}，并消耗${pids.length}名${first.fighterName}，是否继续？`, {
        // The order matters: the heroes given up, the `tid` to become, and last the `pid` of the
        // one who changes.
        yes: () => ModuleMgr.tongquetaiModule.requestDisplace(pids, first.vo.tid, source.vo.pid),
      })
    })
  }
}

/** Whom he shall become. */
export class TongquetaiDisplaceSelecteView extends panel(TongquetaiDisplaceSelecteViewUI)<Exchange> {
  static NAME = 'TongquetaiDisplaceSelecteView'
  override layer = MvcConst.TIP_LAYER
  private camp = 0
  override init() {
    super.init()
    // Closing is enough, as each tap in the list has already gone to the store. The other button
    // empties the choice and leaves the window open.
    this.ui.btnOK.setClickHandler(() => this.close())
    this.ui.btnCancel.setClickHandler(() => DB.ins.tongquetaiDB.clearDisplaceSelectedList())
  }
  override onOpen(param: Exchange) {
    const { targetCamp = [] } = getFighterDisplace(param.source.tab.camp) ?? {}
    // The camps are set before the bar that reads them is built. A source whose camp has no entry
    // in the table gets just the 0, which stands for all camps.
    SiftConfig.ins.setSiftCampArr(TARGETS, [0, ...targetCamp])
    campBar(this.ui.campBox, TARGETS, (camp) => {
      this.camp = camp
    })
    super.onOpen(param)
  }
  override draw() {
    const { picks } = this.param
    const chosen = picks.of(0)
    this.ui.txtNum.text = `已选择：${chosen.length}/${picks.need(0)}`
    // Camp 0 lets every choice through. The last entry has no hero: it is the cell that leads to
    // recruiting.
    this.ui.list.dataSource = [
      ...picks
        .choices(0)
        .filter(({ tab }) => !this.camp || tab.camp === this.camp)
        .map((hero) => ({ hero, selected: chosen.includes(hero), tap: () => this.toggle(hero, chosen) })),
      { tap: () => this.recruit() },
    ]
  }
  private recruit() {
    this.close() // it would lie over the way there
    mvc.open('ChoukaMianView')
  }
  /**
   * Taking a hero out is tried before the limit is, so a full choice can still be changed. With 2
   * of 2 chosen, a third tap on a new hero gets the tip, and one on a chosen hero frees his place.
   */
  private toggle(hero: FighterInfo, chosen: FighterInfo[]) {
    const { picks } = this.param
    const { tongquetaiDB: db } = DB.ins
    if (!db.mayReturn(hero)) return
    if (chosen.includes(hero)) db.removeDisplaceSelectedObj(hero)
    else if (chosen.length >= picks.need(0)) tip('武将数量已达到需求')
    else if (!db.checkCanAddDisplaceSelected(hero)) tip('请选择相同的武将')
    else db.addDisplaceSelectedObj(hero)
  }
}
