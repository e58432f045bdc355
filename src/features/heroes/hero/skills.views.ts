/*
 * Fills the page of a hero's skills and the window of a single one. The window lists the steps
 * still ahead and, for a spirit's own skill, offers to raise it: `drawRaise` joins the price from
 * `skillToRaise` with an `Offering` of heroes, and sends what was given to the server module. The
 * chosen heroes live in `gift` for as long as the level stays the same, so drawing again does not
 * lose them.
 */
import { drawSkill, getSkillNew } from '#cells/cards'
import type { NewRoleSkillVo } from '#features/heroes/roster/cultivation.store'
import { getFighterLingSkill } from '#features/heroes/roster/heroes.tables'
import { asMaterial, Offering } from '#features/heroes/roster/offering'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { type Hero, heroOnScreen } from '#play'
import { DB } from '#state'
import { HeroPickWin } from '#windows/hero-pick'
import { opensWith, skillToRaise } from './skills'
import { highOf, NewRoleSkillInfo2UI, NewRoleSkillViewUI } from './skills.layout'

/** What a hero can do, and will be able to. */
export class NewRoleSkillView extends page(NewRoleSkillViewUI) {
  override draw() {
    const info = heroOnScreen()
    if (!info) return
    const { newRoleDB } = DB.ins
    const { level, stars, tid } = info.vo
    const skills = Object.values(newRoleDB.getGeneralSKill(tid, info))
    // The list shrinks to its rows before it is filled: two skills need one row, 134 high.
    this.ui.skillList.height = highOf(skills.length)
    this.ui.skillList.dataSource = skills.map((data) => ({ data, info }))
    this.ui.tipLb.text = newRoleDB.checkQcParas(level, stars) ? '淬炼升阶可提升技能等级' : '突破境界可提升技能'
  }
}

interface Step {
  head: string
  des: string
  reached: boolean
}
/**
 * Turns a skill into lines for the list. A special skill takes its levels from the table of the
 * fighter, any other from its own `skillData`. `fighterId` falls back to the hero's `tid`, so a
 * record with neither ends up with 0.
 */
const stepsOf = ({ skillData, lv, isSpecial, fighterInfo, fighterId = fighterInfo?.vo.tid ?? 0 }: NewRoleSkillVo): Step[] => {
  const tell = (id: number, level: number, when = ''): Step => {
    const { name = '', des = '' } = getSkillNew(id) ?? {}
    return { head: `${name} Lv.${level}${when}`, des, reached: level <= lv }
  }
  if (isSpecial) {
    const levels = Object.entries(getFighterLingSkill(fighterId)?.subId ?? {})
    // A level whose skill has no entry gives an empty array, which `flatMap` drops, so no blank
    // line appears.
    return levels.flatMap(([level, { skillId }]) => (getSkillNew(skillId) ? tell(skillId, Number(level)) : []))
  }
  return skillData.map((step, i) => {
    const needs = opensWith(step)
    // Levels count from 1 while the index starts at 0. The brackets come only with a condition; an
    // empty one stays empty and adds nothing to the head.
    return tell(step.id, i + 1, needs && `（${needs}）`)
  })
}

const PICKER = 'NewRoleLinkSkillUpCostSelectView'
export class NewRoleLinkSkillUpCostSelectView extends HeroPickWin {
  static override NAME = PICKER
  override layer = MvcConst.TOP_LAYER // as the skill's window
}

/** One skill with all its steps; a spirit's own is raised here. */
export class NewRoleSkillInfoView extends panel(NewRoleSkillInfo2UI)<NewRoleSkillVo> {
  static NAME = 'NewRoleSkillInfoView'
  override layer = MvcConst.TOP_LAYER // over another player's hero
  override lv = MvcConst.VIEW_LV_3
  override isClickBlank = true
  /** Whom the player gives for the next level: another one begins anew. */
  private gift?: { level: number; offering: Offering }
  /**
   * The old gift goes before the parent opens the window. `drawRaise` compares levels alone, so
   * another hero at the same level would otherwise get the offering of the last one.
   */
  override onOpen(skill: NewRoleSkillVo) {
    this.gift = undefined
    super.onOpen(skill)
  }
  override draw() {
    const { ui } = this
    const { fighterInfo: hero, isSpecial } = this.param
    // Fresh values lie over those the window was opened with, so a raise shows at once on the next
    // draw. When `now` finds nothing it is empty, and the opening values stand.
    const skill = isSpecial && hero ? { ...this.param, ...this.now } : this.param
    drawSkill(skill.skillId, ui.skillIcon, ui.skillName)
    ui.skillDesc.text = getSkillNew(skill.skillId)?.des ?? ''
    const steps = stepsOf(skill)
    const more = steps.filter(({ reached }) => !reached)
    ui.skillType.text = `${isSpecial ? '专属技能' : '武将技能'}　${more.length ? `Lv.${skill.lv}` : '技能已满级'}`
    ui.levelList.dataSource = more
    ui.otherBox.visible = more.length > 0
    if (isSpecial && hero)
      ui.skillIcon.setClickHandler(() => mvc.open('NewRoleLinkSkillTipsView', { tid: hero.vo.tid, curLv: skill.lv, sid: skill.skillId }))
    // `drawRaise` runs only for a special skill with a known hero, and its answer decides whether
    // the box shows.
    ui.upBox.visible = !!isSpecial && !!hero && this.drawRaise(hero)
  }
  private drawRaise(hero: Hero) {
    const { costList, upBtn } = this.ui
    const { row, canPay } = skillToRaise(hero)
    const { pid, lingSkill: level, failureTime } = hero.vo
    if (!row.itemCost.length || failureTime) return false
    // Kept while the level is the same; after a raise from 2 to 3 the level differs and a new
    // offering starts with the new price.
    if (this.gift?.level !== level) this.gift = { level, offering: new Offering(row, hero, PICKER) }
    const { offering } = this.gift
    costList.dataSource = [...offering.rows(), ...row.itemCost.map(asMaterial)]
    upBtn.showPoint = canPay
    upBtn.setClickHandler(() => offering.give((spent) => ModuleMgr.newRoleModule.raiseSpiritSkill(pid, spent.flat())))
    return true
  }
  /** The record changes while the window is open. */
  private get now() {
    const { fighterInfo: hero } = this.param
    const own = hero && DB.ins.newRoleDB.getGeneralSKill(hero.vo.tid, hero)[5]
    return own ? DB.ins.newRoleDB.getSkillData(hero, own) : {}
  }
}
