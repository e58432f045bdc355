import { TimeUtils } from '#base'
import { page, panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { pay } from '#play'
import { DB, factorText } from '#state'
import { cardWin } from '#windows/card-win'
import { drawNest, holyBeastHatchSelViewUI, holyBeastHatchTabUI } from './hatching.layout'
import './holy-beast.store'
import { godBeastLingHatchRows } from './holy-beast.tables'
import { EGGS_CARD, FACTOR, HASTE, hastePrice } from './rules'

const { holyBeastDB: db, serverTimeDB, bagDB } = DB.ins
const module = () => ModuleMgr.holyBeastModule

/** Some hosts sell nothing: there it says so. */
const offerCard = () => {
  if (DB.ins.showActivity(true)) mvc.open('HolyBeastPrivilegeView')
}
/** Takes out what has hatched, hurries what hasn't, lays an egg into an empty place, or offers to open it. */
const tend = (place: number) => {
  const { egg, endTime, isOpen, isReady } = db.nest(place)
  if (isReady) return module().holyBeastHatchEnd(place)
  if (!isOpen) return offerCard()
  if (!egg) return mvc.open('HolyBeastHatchSelView', place)
  const price = hastePrice(factorText(FACTOR.hour), endTime - serverTimeDB.nowServerSecond)
  pay([price], () => module().holyBeastHatchSpeed(place), { ask: `是否花费${price.num}玉币，立即完成孵化？` })
}
export class HolyBeastHatchTab extends page(holyBeastHatchTabUI) {
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => mvc.open('HolyBeastBagView', 0))
    this.ui.sides.dataSource = [
      { icon: 'holyBeast_json.book', name: '图鉴', tap: () => mvc.open('HolyBeastIllustratedView') },
      ...(DB.ins.showActivity() ? [{ icon: 'holyBeast_json.card' as const, name: '特权', tap: offerCard }] : []),
    ]
  }
  override draw() {
    const { egg1, egg2, egg3 } = this.ui
    for (const [i, ui] of [egg1, egg2, egg3].entries()) drawNest(ui, db.nest(i + 1), () => tend(i + 1))
  }
}
export class HolyBeastPrivilegeView extends cardWin('孵化特权', EGGS_CARD) {
  static NAME = 'HolyBeastPrivilegeView'
}

/** Which egg goes into a place. */
export class HolyBeastHatchSelView extends panel(holyBeastHatchSelViewUI)<number> {
  static NAME = 'HolyBeastHatchSelView'
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => {
      const egg = this.ui.list.selectedInfo
      if (!egg) return
      pay([{ id: egg.id, num: 1 }], () => {
        serverTimeDB.refreshTimer()
        module().holyBeastHatch(this.param, egg.id)
        this.close()
      })
    })
  }
  override onOpen(place: number) {
    super.onOpen(place)
    const { list } = this.ui
    list.selectedIndex = Math.max(
      0,
      list.dataSource.findIndex(({ num }) => num),
    )
  }
  override draw() {
    if (db.nest(this.param).egg) return this.close() // opened again before the last egg was seen to lie there
    const { list, timeLb, desc } = this.ui
    const rows = godBeastLingHatchRows()
    list.dataSource = rows.map(({ id }) => ({ id, num: bagDB.getItemNumById(id) }))
    const chosen = rows[list.selectedIndex]
    if (!chosen) return
    const seconds = Math.max(0, chosen.time - (DB.ins.vipRight(HASTE) || 0))
    timeLb.text = `孵化时间：<font color='#4c8b72'>${TimeUtils.format5(seconds)}</font>`
    desc.text = chosen.desc
  }
}
