import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { treasureSkillRows } from '#state'
import { GRADES, PreciousSkillPreViewUI } from './pendants.layout'

/** From 1 to 5. */
export const gradeOf = ({ type }: { type: number }) => Math.min(GRADES.length, Math.max(1, type))
/** Every skill that a pendant may have, or a hero study as a tactic. */
export class SkillsWin extends panel(PreciousSkillPreViewUI) {
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    const { tabBtn, list } = this.ui
    const grade = tabBtn.selectedIndex + 1
    list.dataSource = treasureSkillRows().flatMap((row) => (gradeOf(row) === grade ? { skill: row.id } : []))
  }
}
