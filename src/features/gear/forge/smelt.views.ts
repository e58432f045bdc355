import { App } from '#base'
import { flash } from '#cells/films'
import { tellNone } from '#cells/places'
import { page, panel } from '#framework/live'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { spentOn } from '#play'
import { DB, heaped, tip } from '#state'
import { MOST } from './forge.store'
import { forge, idOf, isFree, newOfGrades, type Owned, PLACES, piecesOf, placeWith, SOURCE } from './pieces'
import { drawPiece } from './pieces.layout'
import { ForgeSmeltSetViewUI, ForgeSmeltViewUI, ForgeSubPage2UI } from './smelt.layout'

const HELP = 52702
const FLAME = 600
const GRADES = [10, 20, 30, 40]
const yieldOf = (pieces: Owned[]) => heaped(pieces.flatMap(({ etab }) => etab?.smelt ?? []))
const db = () => DB.ins.newForgeDB
const chosenOnes = () => db().smeltItems.flatMap((mid) => (DB.ins.bagDB.getEquipByMid(mid) as Owned | undefined) ?? [])

/** Melts down what nobody needs. */
export class ForgeSubPage2 extends page(ForgeSubPage2UI) {
  private place = PLACES[0]!
  private last = 0
  override init() {
    super.init()
    const { ui } = this
    ui.btnTips.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnSet.setClickHandler(() => mvc.open('ForgeSmeltSetView'))
    ui.places.selectHandler = (index) => {
      this.place = PLACES[index]!
    }
    ui.btnCancel.setClickHandler(db().clearSmelt)
    ui.btnAuto.setClickHandler(() => this.fill())
    ui.btnGo.setClickHandler(() => {
      const chosen = chosenOnes()
      if (!chosen.length) return tip('请选择装备')
      mvc.open('ForgeSmeltTipsView', { mids: chosen.map(idOf), rewards: yieldOf(chosen), closed: () => this.clear() })
    })
  }
  override onTabOpen() {
    this.place = placeWith(isFree)
    forge().fire.play = (_, end) => {
      flash(this.ui.effBox, 'UI2007_1', { scale: 1.4 })
      const timer = App.timer.doOnce(FLAME, end)
      return () => App.timer.clearTimer(timer)
    }
    super.onTabOpen()
  }
  override onTabClose() {
    super.onTabClose()
    forge().fire.close()
    db().clearSmelt()
  }
  private clear() {
    db().clearSmelt()
    this.draw()
  }
  /** Of the ticked grades, what nothing has been spent on. */
  private fill() {
    const { grades } = forge()
    if (!grades.length) return mvc.open('ForgeSmeltSetView')
    const chosen = chosenOnes()
    const more = newOfGrades(grades).filter((piece) => !chosen.includes(piece))
    if (!more.length) tip('暂无符合条件的装备')
    for (const piece of more.slice(0, MOST - chosen.length)) db().addSmeltEquip(idOf(piece))
  }
  override draw() {
    const { ui } = this
    const chosen = chosenOnes()
    const index = PLACES.indexOf(this.place)
    ui.places.dataSource = PLACES.map((place) => ({ place }))
    if (ui.places.selectedIndex !== index) ui.places.selectedIndex = index
    const all = piecesOf(this.place, isFree)
    ui.list.dataSource = all.map((piece) => ({
      piece,
      isChosen: chosen.includes(piece),
      tap: () => {
        if (chosen.includes(piece)) db().removeSmeltEquip(idOf(piece))
        else if (!db().addSmeltEquip(idOf(piece))) tip(`每次最多熔炼${MOST}件装备`)
        this.last = idOf(piece)
      },
    }))
    tellNone(ui.nonBox, all.length ? '' : '暂无可熔炼的装备', SOURCE)
    const last = chosen.find((piece) => idOf(piece) === this.last) ?? chosen.at(-1)
    ui.itemCell.visible = !!last
    if (last) drawPiece(ui.itemCell, last)
    ui.selLb.text = `已选：${chosen.length}/${MOST}`
  }
}

/** What the chosen pieces bring. */
export class ForgeSmeltTipsView extends panel(ForgeSmeltViewUI)<Views['ForgeSmeltTipsView']> {
  static NAME = 'ForgeSmeltTipsView'
  override isClickBlank = true
  override onClose() {
    super.onClose()
    this.param.closed()
  }
  override draw() {
    const { ui } = this
    const { mids, rewards } = this.param
    const pieces = mids.flatMap((mid) => DB.ins.bagDB.getEquipByMid(mid) ?? [])
    if (pieces.length < mids.length) return this.close() // melted down
    const dear = spentOn(pieces)
    ui.tips.text = `${dear && `其中${dear}曾经培养。\n`}将当前选中装备熔炼可获得以下物品`
    ui.list.dataSource = rewards
    ui.btnGo.setClickHandler(() => forge().smelt(mids))
  }
}

export class ForgeSmeltSetView extends panel(ForgeSmeltSetViewUI) {
  static NAME = 'ForgeSmeltSetView'
  override isClickBlank = true
  private shown?: number[]
  private get boxes() {
    const { ui } = this
    return [ui.c0, ui.c1, ui.c2, ui.c3]
  }
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => forge().setGrades(GRADES.filter((_, i) => this.boxes[i]!.selected)))
  }
  override onOpen() {
    this.shown = undefined // ticks that were never confirmed
    super.onOpen()
  }
  /** The server's answer may come after the window: it would be told to forget what it keeps. */
  override draw() {
    const { grades } = forge()
    if (grades === this.shown) return
    this.shown = grades
    for (const [i, one] of this.boxes.entries()) one.selected = grades.includes(GRADES[i]!)
  }
}
