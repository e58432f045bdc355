import { App } from '#base'
import { CostItem2 } from '#cells/costs'
import { flash } from '#cells/films'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { Ease, Tween } from '#engine/tween'
import { page, panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { givePieces, pay, tellShort } from '#play'
import { set } from '#set'
import { DB, EquipDataVo, tip } from '#state'
import { ForgeCombineViewUI, ForgeSubPage1UI, MIDDLE } from './combine.layout'
import { THREE } from './combining'
import { ALL, CHOSEN } from './forge.module'
import { canCombine, forge, idOf, type Owned, PLACES, piecesOf, placeWith, planNew, SOURCE } from './pieces'
import { drawPiece } from './pieces.layout'

const HELP = 52701
/** Until the pieces have met, and until the flame has gone. */
const FLIGHT = 400
const FLAME = 700
const db = () => DB.ins.newForgeDB
const step = (name: string) => ModuleMgr.guideModule?.goNextStep(name)

/** Three equal pieces become the next one: those that the player points at, or as many as there are. */
export class ForgeSubPage1 extends page(ForgeSubPage1UI) {
  private isBurning = false

  override init() {
    super.init()
    const { ui } = this
    ui.btnTips.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.places.selectHandler = (index) => {
      db().place = PLACES[index]!
    }
    ui.btnGo.setClickHandler(() => this.combine())
    ui.btnAuto.setClickHandler(() => this.combineAll(db().place))
    ui.btnAll.setClickHandler(() => this.combineAll())
  }
  override onTabOpen() {
    forge().fire.play = (_, end) => this.burn(end)
    db().clearCombine()
    db().place = placeWith(canCombine)
    super.onTabOpen()
  }
  override onTabClose() {
    super.onTabClose()
    forge().fire.close()
  }

  override draw() {
    const { ui } = this
    const { place: shown, selItems: chosen, redMap } = db()
    const index = PLACES.indexOf(shown)
    ui.places.dataSource = PLACES.map((place, i) => ({ place, red: redMap[i]! > 0 }))
    if (ui.places.selectedIndex !== index) ui.places.selectedIndex = index
    const all = piecesOf(shown, canCombine)
    ui.list.dataSource = all.map((piece) => ({
      piece,
      isChosen: chosen.includes(piece),
      isBarred: chosen.length > 0 && piece.itemId !== chosen[0]!.itemId,
      tap: () => this.toggle(piece),
    }))
    tellNone(ui.nonBox, all.length ? '' : '暂无可合成的装备', SOURCE)
    if (!this.isBurning) this.drawFire(chosen)
  }
  private toggle(piece: Owned) {
    if (db().selItems.includes(piece)) db().removeForgeEquipCombine(piece)
    else db().addForgeEquipCombine(piece)
  }
  private drawFire(chosen: Owned[]) {
    const { ui } = this
    for (const [i, slot] of [ui.c0, ui.c1, ui.c2].entries()) {
      const piece = chosen[i]
      slot.visible = !!piece
      drawPiece(slot, piece)
      slot.setClickHandler(() => piece && this.toggle(piece))
    }
    const { guide, costC = [] } = chosen[0]?.etab ?? {}
    ui.c3.visible = chosen.length === THREE
    ui.furnace.visible = !ui.c3.visible
    if (ui.c3.visible) drawPiece(ui.c3, new EquipDataVo(guide!))
    ui.tips.visible = !chosen.length
    new CostItem2(ui.costBox).setData(chosen.length ? costC : [])
  }

  private combine() {
    const chosen = db().selItems
    if (this.isBurning) return
    if (chosen.length < THREE) return tip('所需要装备不足，无法合成')
    givePieces(chosen, () => pay(chosen[0]!.etab!.costC ?? [], () => forge().sendEquipComine(CHOSEN, chosen.map(idOf))))
  }
  private clear() {
    db().clearCombine()
    this.draw()
  }
  private combineAll(place?: number) {
    if (forge().fire.isBusy) return // it would reckon with pieces that are on their way into the fire
    const { mids, cost, products, missing } = planNew(place)
    if (mids.length) {
      const go = () => pay(cost, () => forge().sendEquipComine(ALL, mids))
      mvc.open('ForgeCombineTipsView', { products, cost, go, closed: () => this.clear() })
      step('FORGE_CLICK_ALL_COMBINE')
      return step('FORGE_MERGE_ALL')
    }
    const short = missing()
    if (short) tellShort(short)
    else tip('所需合成装备数量不足')
  }

  /** The pieces meet in the fire. What they were has left the bag already. */
  private burn(end: () => void) {
    const { ui } = this
    const slots = [ui.c0, ui.c1, ui.c2]
    const homes = slots.map(({ x, y }) => ({ x, y }))
    this.isBurning = true
    ui.c3.visible = false
    ui.furnace.visible = true
    for (const slot of slots) Tween.get(slot).to({ ...MIDDLE, alpha: 0.4 }, FLIGHT, Ease.cubic.in)
    const timers = [App.timer.doOnce(FLIGHT, () => flash(ui.effBox, 'UI2007_1', { scale: 1.6 })), App.timer.doOnce(FLIGHT + FLAME, end)]
    return () => {
      for (const timer of timers) App.timer.clearTimer(timer)
      for (const [i, slot] of slots.entries()) {
        Tween.removeTweens(slot)
        set(slot, { ...homes[i], alpha: 1 })
      }
      this.isBurning = false
      this.draw()
    }
  }
}

/** What will be made, and what that costs. */
export class ForgeCombineTipsView extends panel(ForgeCombineViewUI)<Views['ForgeCombineTipsView']> {
  static NAME = 'ForgeCombineTipsView'
  override isClickBlank = true
  override onClose() {
    super.onClose()
    this.param.closed()
  }
  override draw() {
    const { ui } = this
    const { products, cost, go } = this.param
    for (const [i, [image, label]] of (
      [
        [ui.c1, ui.n1],
        [ui.c2, ui.n2],
      ] as const
    ).entries()) {
      const one = cost[i]
      image.visible = label.visible = !!one
      image.skin = ImgUrlUtil.getMiddleItemById(one?.id)
      label.text = String(one?.num ?? '')
    }
    ui.list.dataSource = products
    ui.btnGo.setClickHandler(() => {
      this.close()
      go()
      step('FORGE_CLICK_OK')
    })
  }
}
