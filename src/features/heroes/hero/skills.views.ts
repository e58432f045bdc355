import { drawSkill, getSkillNew } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import type { NewRoleSkillVo } from '#features/heroes/roster/cultivation.store'
import { getFighterLingSkill } from '#features/heroes/roster/heroes.tables'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { heroOnScreen, pay } from '#play'
import { DB } from '#state'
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
const stepsOf = ({ skillData, lv, isSpecial, fighterInfo, fighterId = fighterInfo?.vo.tid ?? 0 }: NewRoleSkillVo): Step[] => {
  const tell = (id: number, level: number, when = ''): Step => {
    const { name = '', des = '' } = getSkillNew(id) ?? {}
    return { head: `${name} Lv.${level}${when}`, des, reached: level <= lv }
  }
  if (isSpecial) {
    const levels = Object.entries(getFighterLingSkill(fighterId)?.subId ?? {})
    return levels.flatMap(([level, { skillId }]) => (getSkillNew(skillId) ? tell(skillId, Number(level)) : []))
  }
  return skillData.map((step, i) => {
    const needs = opensWith(step)
    return tell(step.id, i + 1, needs && `（${needs}）`)
  })
}

/** One skill with all its steps; a spirit's own is raised here. */
export class NewRoleSkillInfoView extends panel(NewRoleSkillInfo2UI)<NewRoleSkillVo> {
  static NAME = 'NewRoleSkillInfoView'
  override layer = MvcConst.TOP_LAYER // over another player's hero
  override lv = MvcConst.VIEW_LV_3
  override isClickBlank = true
  override draw() {
    const { ui } = this
    const { fighterInfo: hero, isSpecial } = this.param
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
    const { cost } = isSpecial && hero ? skillToRaise(hero) : { cost: [] }
    ui.upBox.visible = cost.length > 0 && !hero?.vo.failureTime
    if (!ui.upBox.visible) return
    new CostItem2(ui.cost).setData(cost)
    ui.upBtn.setClickHandler(() => pay(cost, () => ModuleMgr.newRoleModule.raiseSpiritSkill(hero!.vo.pid)))
  }
  /** The record changes while the window is open. */
  private get now() {
    const { fighterInfo: hero } = this.param
    const own = hero && DB.ins.newRoleDB.getGeneralSKill(hero.vo.tid, hero)[5]
    return own ? DB.ins.newRoleDB.getSkillData(hero, own) : {}
  }
}
