/*
 * Shows the talent, raises it, and lets the player change the order of the active spirits' skills.
 * The two talent windows read `talentOf` on each draw, the first leading to the second. In the
 * order window the index of a cell is also its place: 0 is the talent, 1 to 3 are active spirits.
 * A press there starts `lift`, which listens on the stage until it becomes a long press, a drop or
 * a cancelled touch.
 */
import { App, StringUtils } from '#base'
import { drawSkill } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, shortOf } from '#play'
import { DB, getGodBeastLing, tip } from '#state'
import { HolyBeastRedPoint } from './red-points'
import { ACTS_EVERY } from './rules'
import { drawOrder, drawTalent, HolyBeastSkillUpViewUI, holyBeastSkillChangeUI, holyBeastSkillTipsViewUI } from './skills.layout'

const { holyBeastDB: db } = DB.ins

/** The talent that the worn skin gives. */
export class HolyBeastSkillTipsView extends panel(holyBeastSkillTipsViewUI) {
  static NAME = 'HolyBeastSkillTipsView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui } = this
    const { now, level } = db.talentOf()
    drawSkill(now?.skill ?? 0, ui.skillIcon, ui.skillName, ui.skillDesc)
    ui.skillName.text += ` Lv.${level}`
    ui.btnUp.showPoint = HolyBeastRedPoint.checkSkillUpPoint()
    ui.btnUp.setClickHandler(() => {
      this.close()
      mvc.open('HolyBeastSkillUpView')
    })
  }
}
export class HolyBeastSkillUpView extends panel(HolyBeastSkillUpViewUI) {
  static NAME = 'HolyBeastSkillUpView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    const { ui } = this
    const { now, next, level } = db.talentOf()
    // The present row holds the price of the level after it; without a next level the list is left
    // empty.
    const cost = next ? (now?.cost ?? []) : []
    drawTalent(ui.hbItem1, now?.skill ?? 0, level)
    if (next) drawTalent(ui.hbItem2, next.skill, level + 1)
    ui.hbItem2.visible = ui.imgArrow1.visible = ui.btnGo.visible = !!next
    ui.maxTips.visible = !next
    new CostItem2(ui.cost).setData(cost)
    ui.btnGo.showPoint = !shortOf(cost)
    ui.btnGo.setClickHandler(() => pay(cost, () => ModuleMgr.holyBeastModule.holyBeastSkillUp()))
  }
}

/**
 * How far the finger may stray, across and down added together: 7 + 4 still counts as held, 8 + 4
 * begins a drag.
 */
const STILL = 12
const LONG = 500
/** In which order the beast uses its skills: its talent, then those of the active spirits, which can be dragged onto each other. */
export class HolyBeastSkillChangeView extends panel(holyBeastSkillChangeUI) {
  static NAME = 'HolyBeastSkillChangeView'
  private get cells() {
    const { item0, item1, item2, item3 } = this.ui
    return [item0, item1, item2, item3]
  }
  private skillAt(turn: number): { skill?: number; level?: number } {
    const { now, level } = db.talentOf()
    if (!turn) return { skill: now?.skill, level }
    const { skill, star } = getGodBeastLing(db.getLingDataBySolt(turn)?.configId ?? 0) ?? {}
    // In an empty place this is NaN, which does no harm because `drawOrder` shows a level only
    // beside a skill.
    return { skill, level: Number(star) }
  }
  override init() {
    super.init()
    for (const [turn, cell] of this.cells.entries()) {
      cell.on(TouchEvent.TOUCH_BEGIN, (event: TouchInfo) => this.lift(turn, event))
    }
  }
  override draw() {
    let round = 0 // an empty place takes none
    for (const [turn, cell] of this.cells.entries()) {
      const { skill, level } = this.skillAt(turn)
      // With places 2 and 3 filled and 1 empty, the talent gets round 3 and the spirits 6 and 9.
      if (skill) round += ACTS_EVERY
      // Gives 0 for the talent, which has no lock.
      const lock = turn && db.lockOf(turn)
      drawOrder(cell, skill ? `第${StringUtils.numToChn(round)}回合` : '', lock, skill, level)
      cell.setClickHandler(() => !skill && tip(lock ? `神兽${lock}阶解锁` : '穿戴兽灵后激活兽灵技能'))
    }
  }
  /** Until the finger lets go: held still, the skill tells about itself; else it follows, to change places with another. */
  private lift(turn: number, { stageX, stageY, pointerId }: TouchInfo) {
    const skillId = this.skillAt(turn).skill
    if (!skillId) return
    const cell = this.cells[turn]!
    const { x, y } = cell
    cell.parent?.setChildIndex(cell, this.cells.length - 1) // else it would slip beneath those that it passes
    const { stage } = App
    // Taken before anything moves: in `drop` the dragged cell's own place must still be its old
    // one, or it would match itself wherever it was let go.
    const places = this.cells.map((one) => one.x)
    // Every way out must pass here, since listeners on the stage would outlive the gesture and the
    // window. It may name `wait`, `move` and `drop` before they are declared because it runs only
    // after all are set.
    const end = () => {
      App.timer.clearTimer(wait)
      stage.off(TouchEvent.TOUCH_MOVE, move)
      stage.off(TouchEvent.TOUCH_END, drop)
      stage.off(TouchEvent.TOUCH_CANCEL, drop)
    }
    const wait = App.timer.doOnce(LONG, () => {
      // Ends the gesture first, so letting go later can't count as a drop.
      end()
      mvc.open('CommonSkillTip', { skillId, typeStr: turn ? '兽灵技能' : '神兽技能' })
    })
    const move = (event: TouchInfo) => {
      const [dx, dy] = [event.stageX - stageX, event.stageY - stageY]
      if (event.pointerId !== pointerId || Math.abs(dx) + Math.abs(dy) < STILL) return
      App.timer.clearTimer(wait)
      // The talent stays where it is, though straying from it has already called off the long
      // press.
      if (turn && !cell.destroyed) cell.position.set(x + dx, y + dy)
    }
    const drop = (event: TouchInfo) => {
      if (event.pointerId !== pointerId) return
      end()
      // The window may have closed during the drag; the listeners are gone by now, and the cell
      // must not be touched.
      if (cell.destroyed) return
      // Only the distance across counts, and it must be under 73, half a cell. From 158, a drag of
      // 100 ends at 258, which is 58 from place 2 and hits it; a drag of 80 ends at 238, 80 and 78
      // from its neighbours, and gives -1.
      const to = places.findIndex((place) => Math.abs(place - cell.x) < cell.width / 2)
      cell.position.set(x, y)
      // `to > 0` shuts out both a miss and the talent's place. A cancelled touch comes here too,
      // but just puts the cell back.
      if (to > 0 && to !== turn && !db.lockOf(to) && event.type === TouchEvent.TOUCH_END)
        ModuleMgr.holyBeastModule.holyBeastSkillChange(turn, to)
    }
    stage.on(TouchEvent.TOUCH_MOVE, move)
    stage.on(TouchEvent.TOUCH_END, drop)
    stage.on(TouchEvent.TOUCH_CANCEL, drop)
  }
}
