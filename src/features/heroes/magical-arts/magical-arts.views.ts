/*
 * Draws a hero's art and sends what the player does with it: tempering, saving, replacing, taking
 * off, or spending another art on it. The windows keep little of their own and read the current
 * hero and art from `stuntDB` at each draw, closing themselves when the one they need is gone.
 * Taps go to `stuntModule`, which makes the requests. `StuntRefineView` and `StuntSelView` talk
 * through `mvc` events: the first keeps the list of offered arts, the second sends back an index
 * into it.
 */
import { StringUtils } from '#base'
import { CostItem2 } from '#cells/costs'
import { drawItem, writeName } from '#cells/draw-item'
import { Shape } from '#engine/shape'
import { Ease, Tween } from '#engine/tween'
import { LENT } from '#features/heroes/roster/fighter-info'
import { panel } from '#framework/live'
import type { Label } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { pay } from '#play'
import { set } from '#set'
import { attrText, DB, getAttrName, getItemNew, percentText, tip } from '#state'
import { type Wearable, wearWin } from '#windows/wear'
import { stuntDownViewUI, stuntMainViewUI, stuntRefineViewUI, TOLD } from './magical-arts.layout'
import type { Art } from './magical-arts.store'
import { getMagical } from './magical-arts.tables'
import { basicOf } from './rules'

const db = DB.ins.stuntDB
/**
 * Corner 1 is the average of all; corners 2 to 5 are the attributes in the order of `db.attrsId`.
 */
const CORNERS = [1, 2, 3, 4, 5] as const
const INK = 0xe9d6d1
const RISE = '#85ec87'
const FALL = '#ff9a8c'
const RISING = 36
/**
 * Parts are ten-thousandths, so 4500 is divided to 45 and shown as 45%.
 */
const percent = (part: number) => percentText(part / 100)

/** Of the attribute that a trained percentage raises. */
const nameOf = (trained: number) => getAttrName(basicOf(trained))?.name ?? ''
/** How far its attributes have come, and what else it gives. */
const linesOf = (art: Art) => {
  // `parts` runs parallel to `db.attrsId`, so both are read with the same index. An art that isn't
  // tempered gets a single 0% in place of four.
  const parts = db.getPercentVals(art)
  const told = db.attrsId.map((id, i) => `${nameOf(id)}${percent(parts[i]!)}`)
  const more = db.getMoreAttrs(art).map(({ id, num }) => `${getAttrName(id)?.name}${attrText(id, num)}`)
  return [`属性进度：${[...(db.isTempered(art) ? told : [percent(0)]), ...more].join(' ')}`]
}
/**
 * No art, or one whose `mid` is 0, becomes an entry without item or lines. The fallback name is
 * for a `tid` that the item table doesn't know.
 */
const thing = (art?: Art): Wearable => {
  if (!art?.mid) return { lines: [] }
  return { item: { id: art.tid, num: 1 }, name: getItemNew(art.tid) ? '' : '某神通', lines: linesOf(art) }
}

/** A hero's art: how far it has come, what it gives him, and its tempering. */
export class StuntMainView extends panel(stuntMainViewUI) {
  static NAME = 'StuntMainView'
  private figure!: Shape
  /** Whose art showed last, and its grade. */
  private last = { mid: 0, grade: 0 }
  override init() {
    super.init()
    const { drawArea, btnGo, btnSave, btnGet, btnDown, btnLoad } = this.ui
    this.figure = drawArea.addChild(new Shape())
    const { stuntModule } = ModuleMgr
    btnGo.setClickHandler(() => this.temper())
    btnSave.setClickHandler(() => {
      if (db.stuntInfo?.mid && db.stuntInfo.unselectedAttrs.length) stuntModule.saveAttr(db.stuntPid)
      else tip('尚未炼体')
    })
    // The check sits inside the returned function, so it looks at the art of the moment of the tap
    // and not at that of `init`.
    const withArt = (open: () => void) => () => (db.stuntInfo?.mid ? open() : tip('尚未装配神通'))
    btnGet.setClickHandler(withArt(() => mvc.open('StuntRefineView')))
    btnDown.setClickHandler(withArt(() => mvc.open('StuntDownView')))
    btnLoad.setClickHandler(() => stuntModule.getStuntList(db.stuntPid))
  }
  /**
   * At most the first two entries of the row count, both for the display and for the payment.
   * Without an art the list is empty.
   */
  private get cost() {
    return getMagical(db.stuntInfo?.tid ?? 0)?.primaryConsume.slice(0, 2) ?? []
  }
  /**
   * A hero with a `failureTime` is refused before anything else is looked at. The request is
   * handed to `pay` as a callback, so it is up to `pay` whether it is sent.
   */
  private temper() {
    if (db.fighter?.vo.failureTime) return tip(LENT)
    if (db.stuntInfo?.mid) pay(this.cost, () => ModuleMgr.stuntModule.dispose(db.stuntPid))
    else tip('尚未装配神通')
  }
  /**
   * With `mid` 0 the first draw has nothing to compare with, so a grade reached while the window
   * was closed isn't announced on opening.
   */
  override onOpen() {
    this.last = { mid: 0, grade: 0 }
    super.onOpen()
  }
  override draw() {
    const { fighter: hero, stuntInfo } = db
    if (!hero) return this.close() // spent, or his time has run out
    const { ui } = this
    const art = stuntInfo?.mid ? stuntInfo : undefined
    ui.heroLb.text = `${hero.fighterName} ${hero.level}级`
    if (art) writeName(ui.nameLb, art.tid)
    else ui.nameLb.text = '尚未领悟神通'
    this.drawFigure(art)
    // The shares become fractions here, 4500 to 0.45, keyed by the trained attribute.
    const gains = art ? db.getStuntAddAttr(new Map(art.attrs.map(({ key, value }) => [key, value / 10_000]))) : []
    // Keeps the hero's own order and drops the attributes that the art doesn't raise.
    ui.list.dataSource = hero.attr.flatMap(({ key, value }) =>
      gains.flatMap(({ id, num }) => (id === key ? { id, num: value, add: num } : [])),
    )
    const more = art ? db.getMoreAttrs(art) : []
    ui.attrBox.dataSource = more
    ui.noneLb.visible = !more.length
    new CostItem2(ui.cost).setData(this.cost)
  }
  private drawFigure(art?: Art) {
    const { ui, figure } = this
    const { now = [], next = [] } = art ? db.getShape(art) : {}
    figure.clear()
    // The figure is drawn from `next`, so an unsaved proposal already shows in its shape. Corners
    // go clockwise from the top in equal steps, 72° for five. With r = 100, a first part of 5000
    // lies at x 100, y 50, halfway between centre and rim.
    const r = ui.drawArea.width / 2
    const corners = next.map((part, i) => {
      const [angle, far] = [(i * 2 * Math.PI) / next.length, (r * part) / 10_000]
      return { x: r + far * Math.sin(angle), y: r - far * Math.cos(angle) }
    })
    if (corners.length) figure.polygon(corners, INK, 0.8)
    for (const [i, n] of CORNERS.entries()) {
      const corner = ui[`corner${n}`]
      // From 3000 to 4500 the change is 1500, told as 15% in the colour of a rise. Without an art
      // both sides count as 0, and nothing blinks.
      const change = (next[i] ?? 0) - (now[i] ?? 0)
      // The average takes index 0, so the attributes are shifted by one against `attrsId`.
      corner.nameLb.text = i ? nameOf(db.attrsId[i - 1]!) : '总进度'
      corner.val.text = art ? percent(now[i]!) : ''
      this.blink(corner, change !== 0)
      corner.a.skin = change > 0 ? 'stunt_json.stunt_img12' : 'stunt_json.stunt_img14'
      set(corner.ch, { text: percent(change), color: change > 0 ? RISE : FALL })
    }
    this.drawGrade(art)
  }
  private drawGrade(art?: Art) {
    const { imgFont, phaseTips } = this.ui
    const grade = art ? db.getGrade(art) : 0
    imgFont.visible = grade > 0
    if (grade) imgFont.skin = `stunt_json.stunt_font${grade}`
    const { mid = 0 } = art ?? {}
    // Told when the same art stood at a lower grade at the last draw. Another art with a higher
    // grade isn't a rise, and since `last` is renewed with each draw, a redraw doesn't tell it
    // twice.
    if (mid && mid === this.last.mid && grade > this.last.grade) this.rise(phaseTips, grade)
    this.last = { mid, grade }
  }
  private rise(label: Label, grade: number) {
    // A run that is still going would go on moving and hiding the label, so it is removed before
    // the label is put back to its start.
    Tween.removeTweens(label)
    set(label, { text: `神通提升到${StringUtils.numToChn(grade)}阶`, visible: true, alpha: 1, y: TOLD })
    Tween.get(label)
      .wait(600)
      .to({ y: TOLD - RISING, alpha: 0 }, 500, Ease.cubic.in)
      .set({ visible: false })
  }
  /** What would change comes and goes until it is saved. */
  private blink({ a, chBox }: StuntMainView['ui']['corner1'], on: boolean) {
    // Without this return each redraw would start the blinking over. One round takes 2.5 seconds.
    if (chBox.visible === on) return
    chBox.visible = on
    Tween.removeTweens(a)
    a.alpha = 1
    if (on) Tween.get(a, { loop: true }).to({ alpha: 1 }, 1000).to({ alpha: 0 }, 1000).to({ alpha: 1 }, 500)
  }
  /**
   * The blinking loops without end, so it has to be stopped here. It also hides the boxes, which
   * lets `blink` start afresh at the next opening.
   */
  override onClose() {
    super.onClose()
    for (const n of CORNERS) this.blink(this.ui[`corner${n}`], false)
  }
}

/** Arts that a hero could have in place of his own. */
export class StuntLoadView extends wearWin({ title: '神通装配', hasNow: true })<{ magicals: Art[]; myMagical: Art }> {
  static NAME = 'StuntLoadView'
  override offer() {
    const { magicals, myMagical } = this.param
    const rows = magicals.map((art) => ({
      ...thing(art),
      label: '装 配',
      // `mid` names this one art; `tid` is its kind, which several may share.
      tap: () => ModuleMgr.stuntModule.stuntUp(db.stuntPid, art.mid),
    }))
    return { rows, now: thing(myMagical), none: '暂无可装配的神通' }
  }
}
export class StuntSelView extends wearWin({ title: '神通选择' })<Art[]> {
  static NAME = 'StuntSelView'
  override offer() {
    // Sends the position in the list and not the art, so the rows must keep the order of the list
    // that `StuntRefineView` holds.
    const take = (index: number) => {
      this.close()
      mvc.send('STUNT_REFINE_SEL', index)
    }
    return { rows: this.param.map((art, i) => ({ ...thing(art), label: '选 择', tap: () => take(i) })), none: '暂无可选择的神通' }
  }
}

/**
 * Shows what the worn art has reached before it is taken off. An art that is neither tempered nor
 * gives anything more is refused with a message.
 */
export class StuntDownView extends panel(stuntDownViewUI) {
  static NAME = 'StuntDownView'
  override draw() {
    const { ui } = this
    const { stuntInfo: art, stuntPid } = db
    if (!art?.mid) return this.close()
    const parts = db.getPercentVals(art)
    for (const [i, n] of ([1, 2, 3, 4] as const).entries()) {
      ui[`basic${n}`].icon.skin = `stunt_json.stunt_icon${db.getAttrIcon(basicOf(db.attrsId[i]!))}`
      ui[`basic${n}`].val.text = percent(parts[i]!)
    }
    drawItem(ui.item, { id: art.tid, num: 1 })
    ui.list.dataSource = db.getMoreAttrs(art)
    // Set anew at each draw, because it holds on to the art and hero of that draw.
    ui.btnGo.setClickHandler(() => {
      if (db.isTempered(art) || db.getMoreAttrs(art).length) ModuleMgr.stuntModule.stuntDown(stuntPid)
      else tip('神通未炼体，不能卸下')
    })
  }
}

/** Another art is spent on a hero's own. */
export class StuntRefineView extends panel(stuntRefineViewUI) {
  static NAME = 'StuntRefineView'
  private offered: Art[] = []
  private spent?: Art
  override init() {
    super.init()
    // Choosing nothing clears the place of the spent art, which has to be filled again before the
    // next request.
    mvc.on('STUNT_REFINE_UPDATE', () => this.choose(), this)
    mvc.on('STUNT_REFINE_SEL', (index) => this.choose(this.offered[index]), this)
    this.ui.spent.setClickHandler(() =>
      ModuleMgr.stuntModule.getMaterials(db.stuntPid, (arts) => {
        // Kept before the window opens, since the index that comes back is looked up in it.
        this.offered = arts
        mvc.open('StuntSelView', arts)
      }),
    )
    this.ui.btnGo.setClickHandler(() => {
      if (this.spent) ModuleMgr.stuntModule.stuntRefine(db.stuntPid, this.spent.mid)
      else tip('请先选择神通')
    })
  }
  private choose(art?: Art) {
    this.spent = art
    this.draw()
  }
  /**
   * The choice of an earlier opening must not be carried over, perhaps to another hero.
   */
  override onOpen() {
    this.spent = undefined
    super.onOpen()
  }
  override draw() {
    const { ui, spent } = this
    const { stuntInfo: art } = db
    if (!art?.mid) return this.close()
    for (const [place, one] of [
      [ui.own, art],
      [ui.spent, spent],
    ] as const) {
      drawItem(place.item, one && { id: one.tid, num: 1 })
      if (one) writeName(place.nameLb, one.tid)
      else place.nameLb.text = '选择神通'
    }
    ui.spent.item.addBtn.visible = !spent
    // Lists what the art to be spent gives besides its percentages, and stays empty until one is
    // chosen.
    ui.list.dataSource = spent ? db.getMoreAttrs(spent) : []
  }
}
