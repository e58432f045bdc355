/*
 * Shows how far a hero's skills are quenched and lets the player raise them. The main view redraws
 * from the hero's current record: the class and the steps done decide whether the button asks for
 * a step, for a class, or is not there. For a class the player fills the demands through the
 * select view, which works on the same `picks` object. The request leaves only when the flare has
 * ended. Two smaller windows list what a kind has brought so far and celebrate a class just
 * reached.
 */
import { DeviceUtils, StringUtils } from '#base'
import { drawSkill, getSkillNew } from '#cells/cards'
import { flash } from '#cells/films'
import { drawStage } from '#cells/hero-stage'
import { ImgUrlUtil } from '#cells/img-url-util'
import { heldText } from '#cells/material.layout'
import { Ease, Tween } from '#engine/tween'
import { slotsOf } from '#features/heroes/roster/demands'
import { current, type FighterInfo, isSpirit, LENT } from '#features/heroes/roster/fighter-info'
import { type Choice, getMatrialsByType } from '#features/heroes/roster/materials'
import { FOOT } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { heroPicks, pay, payHeroes } from '#play'
import { set } from '#set'
import { AttributeUtils, DB, tip } from '#state'
import { celebration } from '#windows/celebration'
import { HeroPickWin } from '#windows/hero-pick'
import { editMarks } from './mark-editor'
import {
  drawKind,
  MIDDLE,
  PAGE,
  placeMark,
  QuenchingAccAttrWinUI,
  QuenchingCellUI,
  QuenchingMainViewUI,
  QuenchingResultWinUI,
} from './quenching.layout'
import { type ClassRow, getFighterRefine, getFighterRefineCoordinateType, type Slot } from './quenching.tables'
import { checkQuenchingTypeRed } from './red-points'
import { stepsOf, wonBy } from './steps'

const HELP = 41871
const SLOTS = [1, 2, 3, 4] as const
/**
 * A kind the hero doesn't have gives an empty list, so callers can test the length.
 */
const skillsOf = ({ tab }: FighterInfo, type: Slot) => tab[`skill${type}`] ?? []
const chinese = (value: number) => StringUtils.numToChn(value)

/** Raises what a hero can do: step by step, then to the next class. */
export class QuenchingMainView extends panel(QuenchingMainViewUI)<FighterInfo> {
  static NAME = 'QuenchingMainView'
  private type: Slot = 1
  /**
   * `of` tells for which hero, kind and class the cells were built. While it stays the same they
   * are kept, which lets a newly lit one be told from the rest.
   */
  private marks: { of: string; cells: InstanceType<typeof QuenchingCellUI>[] } = { of: '', cells: [] }
  /** Whom the player gives for the next class: another hero, kind or class begins anew. */
  private gift?: Choice & { of: string }
  /**
   * True from the tap until the flare ends. It stops a second tap from spending the same heroes
   * twice.
   */
  private isRising = false

  override init() {
    super.init()
    this.ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.btnCheck.setClickHandler(() => mvc.open('QuenchingAccAttrWin', { info: this.param, type: this.type }))
  }
  override onOpen(hero: FighterInfo) {
    // Held off while the view is open and switched on again in `onClose`; the two must stay a
    // pair.
    DB.ins.newRoleDB.isPopBreak = false
    // Starts with the first kind that the hero has skills of, or with 1 if he has none.
    this.type = SLOTS.find((type) => skillsOf(hero, type).length) ?? 1
    this.gift = undefined
    this.ui.imgEff.visible = false
    super.onOpen(hero)
  }
  override onClose() {
    super.onClose()
    // The class request hangs on the end of this tween, so closing during the flare drops it. The
    // flag must be reset here too, as the tween's own callback no longer runs.
    Tween.removeTweens(this.ui.imgEff)
    this.isRising = false
    DB.ins.newRoleDB.isPopBreak = true
    DB.ins.newRoleDB.choice = undefined
  }

  override draw() {
    const hero = current(this.param)
    if (!hero) return this.close() // spent, or his time has run out
    const { ui, type } = this
    const { order, lv } = DB.ins.newRoleDB.getQuenchingClass(hero, type)
    const own = getFighterRefine(order)
    // The last class is known by its empty `lvCost`. An order without a row is not the top: it
    // just gets no button.
    const isTop = !!own && !own.lvCost.length
    drawStage(ui, { tid: hero.vo.tid, skin: hero.vo.wearSkin }, FOOT + PAGE)
    ui.heroLb.text = hero.fighterName
    this.drawKinds(hero)
    this.drawSkill(hero)
    ui.iconImg.skin = `quenching/bg/img_icon_${type}.png`
    ui.imgEff.skin = `quenching/bg/img_eff_${type}.png`
    ui.nameImg.skin = `quenching_json.img_name${type}`
    ui.classTxt.text = `${chinese(order)}阶`
    // The last class has no steps of its own, so the marks of the one before are drawn, all of
    // them lit. If 4 is the last, class 3 is shown as done.
    this.drawMarks(hero.vo.pid, isTop ? order - 1 : order, isTop ? Number.POSITIVE_INFINITY : lv)
    // `lv` counts the steps done, so as an index it finds the next one. With 6 steps, 3 done gives
    // the fourth; 6 done gives undefined, and then the next class is due.
    const step = stepsOf(own)[lv]
    const isSpirits = isSpirit(hero)
    ui.lingDesc.visible = isSpirits
    ui.maxLb.visible = isTop && !isSpirits
    ui.goBox.visible = !!own && !isTop && !isSpirits
    // The demands for heroes appear only when no step is left in the class.
    ui.contentBox.visible = ui.goBox.visible && !step
    // `drawDemands` shares the choice through the store; it must not outlast the demands it
    // belongs to.
    if (!ui.contentBox.visible) DB.ins.newRoleDB.choice = undefined
    if (!own || !ui.goBox.visible) return
    // The box has room for one picture and one number, so only the first entry is shown and paid.
    const cost = (step ? (step[`cost${type}`] ?? []) : own.lvCost).slice(0, 1)
    for (const { id, num } of cost) {
      ui.costImg.skin = ImgUrlUtil.getMiddleItemById(id)
      ui.costNum.text = heldText(DB.ins.bagDB.getItemNumById(id), num)
    }
    ui.goBtn.label = step ? '聚 武' : '升 阶'
    ui.goBtn.showPoint = checkQuenchingTypeRed(hero, type)
    const { pid } = hero.vo
    if (!step) this.drawDemands(hero, own, order)
    // Set anew with each draw that shows the button, because it holds the hero, step and cost of
    // that draw.
    ui.goBtn.setClickHandler(() => {
      if (this.isRising) return
      if (hero.vo.failureTime) return tip(LENT)
      if (step) pay(cost, () => ModuleMgr.quenchingModule.fighterSkillUpLv(pid, type))
      else if (!this.gift?.picks.complete) tip('请放入需要的材料')
      else payHeroes(cost, [this.gift.picks], () => this.rise(pid, type))
    })
  }
  private drawKinds(hero: FighterInfo) {
    const { newRoleDB } = DB.ins
    // The kinds are packed to the front: with skills only of kinds 1 and 3, the second place shows
    // kind 3. That is why the tap uses `type` from the entry and not the number of the place.
    const kinds = SLOTS.filter((type) => skillsOf(hero, type).length)
    const told = kinds.map((type) => {
      const needs = newRoleDB.getQcParasLevel(type)
      const isShut = hero.vo.level < needs
      return {
        type,
        grade: `第${chinese(newRoleDB.getQuenchingClass(hero, type).order)}阶`,
        isShut,
        isChosen: type === this.type,
        red: checkQuenchingTypeRed(hero, type),
        tap: () => {
          if (isShut) return tip(`武将达到${needs}级解锁`)
          this.type = type
        },
      }
    })
    // Runs over all four places, also those beyond the end of `told`, which get undefined.
    for (const n of SLOTS) drawKind(this.ui[`kind${n}`], told[n - 1])
  }
  /** What he can do now, and with the next level. */
  private drawSkill(hero: FighterInfo) {
    const { ui } = this
    const steps = skillsOf(hero, this.type)
    const skill = DB.ins.newRoleDB.getSkillData(hero, steps)!
    // Levels count from 1 and the array from 0, so the index `lv` holds the level after the
    // present one: at level 3 it is the fourth entry. Undefined means the highest level is
    // reached.
    const next = steps[skill.lv]
    ui.nameTxt.text = getSkillNew(skill.skillId || steps[0]?.id || 0)?.name ?? ''
    ui.nowLv.text = next ? `Lv.${skill.lv}` : `Lv.${skill.lv}(满级)`
    ui.nextBox.visible = !!next
    ui.nextLv.text = `Lv.${skill.lv + 1}${next?.flv ? `（${chinese(next.flv)}阶）` : ''}`
    drawSkill(next?.id ?? skill.skillId, ui.skillIcon)
    // As he has it: what further steps bring stands there as well.
    const own = skill.lv ? skill : { ...skill, skillId: steps[0]?.id ?? 0 }
    ui.skillIcon.setClickHandler(() => mvc.open('NewRoleSkillInfoView', own))
  }
  private drawMarks(pid: number, order: number, done: number) {
    const { type } = this
    const steps = stepsOf(getFighterRefine(order))
    const of = `${pid} ${type} ${order}`
    // Rebuilt only for another hero, kind or class. A further step keeps the cells, and the loop
    // at the end just lights one more.
    if (this.marks.of !== of) {
      for (const mark of this.marks.cells) mark.destroy()
      // The layout is chosen by the number of steps and the kind. Without an entry for them no
      // marks are drawn.
      const points = getFighterRefineCoordinateType(steps.length, type)?.coordinate ?? []
      const cells = points.map((_, i) => {
        const mark = this.ui.cellBox.ac(new QuenchingCellUI())
        const before = wonBy(getFighterRefine, order, i, type)
        // The table holds running totals, so a mark's own gain is the difference: 100 before and
        // 150 after shows 50. What was not there before counts as 0, and the first value that has
        // grown is shown.
        const gain = wonBy(getFighterRefine, order, i + 1, type)
          .map(({ id, num }) => ({ id, num: num - (before.find((one) => one.id === id)?.num ?? 0) }))
          .find(({ num }) => num > 0)
        mark.attrTxt.text = AttributeUtils.attributeToString([gain])
        return mark
      })
      const place = (at: readonly { x: number; y: number }[]) => {
        // Each mark is placed with regard to the next one, and the last with regard to the middle.
        for (const [i, mark] of cells.entries()) placeMark(mark, at[i]!, at[i + 1] ?? MIDDLE)
      }
      place(points)
      if (DeviceUtils.isLocation) editMarks(cells, points, place)
      this.marks = { of, cells }
    }
    for (const [i, mark] of this.marks.cells.entries()) {
      const isLit = i < done
      // Compared with false itself, so only a mark that an earlier pass left unlit flashes. Going
      // from 2 steps to 3 flashes the mark at index 2; cells just built have no such earlier pass.
      if (isLit && mark.tag === false) flash(mark.eff, 'UI2028_1')
      mark.tag = isLit
      mark.iconImg.visible = mark.rateImg.visible = isLit
    }
  }
  private drawDemands(hero: FighterInfo, row: ClassRow, order: number) {
    const of = `${hero.vo.pid} ${this.type} ${order}`
    // Redraws for the same hero, kind and class keep the picks. Without this test a redraw would
    // empty what the player has chosen.
    if (this.gift?.of !== of) {
      const slots = slotsOf(row, hero)
      this.gift = { of, slots, picks: heroPicks(slots, hero) }
    }
    DB.ins.newRoleDB.choice = this.gift
    const { slots, picks } = this.gift
    const rows = slots.map((need, slot) => ({
      ...need,
      heroes: picks.of(slot),
      tap: () => mvc.open('QuenchingSelectView', { picks, slot }),
    }))
    this.ui.contentBox.dataSource = rows
  }
  /** The disc flares up, then the class is asked for: what was chosen at the tap holds, whatever is touched meanwhile. */
  private rise(pid: number, type: Slot) {
    // Set for certain: the button gets here only with a complete choice.
    const { slots, picks } = this.gift!
    const spent = getMatrialsByType(slots, picks)
    const { imgEff, eff } = this.ui
    this.isRising = true
    flash(eff, 'UI2028_1', { scale: 2 })
    set(imgEff, { visible: true, alpha: 1 })
    imgEff.scale.set(1)
    // The class is asked for after this full second, with the `spent` lists taken before it began.
    Tween.get(imgEff)
      .to({ alpha: 0, scaleX: 1.2, scaleY: 1.2 }, 1000, Ease.sine.out)
      .call(() => {
        this.isRising = false
        imgEff.visible = false
        ModuleMgr.quenchingModule.fighterSkillUpClass(pid, type, spent)
      })
  }
}

/** Heroes for the next class. */
export class QuenchingSelectView extends HeroPickWin {
  static override NAME = 'QuenchingSelectView'
}

export class QuenchingAccAttrWin extends panel(QuenchingAccAttrWinUI)<{ info: FighterInfo; type: Slot }> {
  static NAME = 'QuenchingAccAttrWin'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    const { info, type } = this.param
    // Falls back on the hero it was opened with if he has no current record. With no step done
    // yet, `wonBy` takes the last step of the class before, so class 2 with 0 steps shows all of
    // class 1.
    const { order, lv } = DB.ins.newRoleDB.getQuenchingClass(current(info) ?? info, type)
    const won = wonBy(getFighterRefine, order, lv, type)
    this.ui.attrList.dataSource = won
    this.ui.noneTxt.visible = !won.length
  }
}

/** The next class is reached; some bring a level of the skill. */
export class QuenchingResultWin extends celebration(QuenchingResultWinUI, 'elevation_success')<{ pid: number; type: number }> {
  static NAME = 'QuenchingResultWin'
  override draw() {
    const { ui } = this
    const hero = DB.ins.roleDB.getFighterInfo(this.param.pid)
    const type = this.param.type as Slot
    // Hidden first, so the early returns below leave no skill on show.
    ui.skillBox.visible = false
    if (!hero) return
    const { newRoleDB } = DB.ins
    const { order } = newRoleDB.getQuenchingClass(hero, type)
    // The record already holds the new class, so the old one is one less: on reaching 3 the labels
    // show 2 and 3.
    ui.lvTxt.text = `阶级：${order - 1}`
    ui.lvTxt1.text = String(order)
    const before = newRoleDB.getQuenchingSkill(hero, type, order)
    // A negative value means that there is no skill level to show for this class.
    if (before < 0) return
    ui.skillBox.visible = true
    const skillData = skillsOf(hero, type)
    for (const [icon, label, lv] of [
      [ui.skillIcon1, ui.skillTxt1, before],
      [ui.skillIcon2, ui.skillTxt2, before + 1],
    ] as const) {
      // Level 4 is the entry at index 3. The id then goes through the skin store, and the name and
      // icon are taken from its answer.
      const skillId = DB.ins.fighterSkinDB.getSkillId(hero.vo, skillData[lv - 1]!.id)
      drawSkill(skillId, icon)
      label.text = `${getSkillNew(skillId)?.name ?? ''}\nLv${lv}`
      icon.setClickHandler(() => mvc.open('NewRoleSkillInfoView', { lv, skillId, skillData, fighterInfo: hero }))
    }
  }
}
