import { App } from '#base'
import { TouchEvent } from '#engine/touch'
import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { getTreasureSkill, tip } from '#state'
import { toggled } from './bench'
import { tellPendantSkill } from './skills'
import { PreciousWishViewUI } from './workshop.layout'

const LONG = 1000
/** So many skills out of those that are offered. */
export class PreciousWishView extends panel(PreciousWishViewUI)<SkillChoice> {
  static NAME = 'PreciousWishView'
  override layer = MvcConst.TOP_LAYER
  private chosen: number[] = []
  private timer = -1
  /** The finger has stayed so long that the skill was told: letting go chooses nothing. */
  private isTold = false
  override init() {
    super.init()
    const { chosen, list, btnGo } = this.ui
    for (const one of [chosen, list]) {
      one.touchHandler = ({ type }, index) => {
        App.timer.clearTimer(this.timer)
        const { skill } = one.dataSource[index]!
        if (type !== TouchEvent.TOUCH_BEGIN || !skill) return
        this.isTold = false
        this.timer = App.timer.doOnce(LONG, () => {
          this.isTold = true
          tellPendantSkill(skill)
        })
      }
      one.clickHandler = (index) => this.toggle(one.dataSource[index]!)
    }
    btnGo.setClickHandler(() => {
      const { num, done } = this.param
      if (this.chosen.length < num) return tip(`必须选择${num}个技能`)
      this.close()
      done(this.chosen)
    })
  }
  private toggle({ skill, isTaken }: { skill: number; isTaken: boolean }) {
    const { num } = this.param
    if (this.isTold || !skill) return
    if (isTaken) return tip('该技能已被选择')
    if (this.chosen.includes(skill) || this.chosen.length < num) this.chosen = toggled(this.chosen, skill)
    else if (num === 1) this.chosen = [skill]
    this.draw()
  }
  override onOpen(param: SkillChoice) {
    this.chosen = []
    super.onOpen(param)
  }
  override draw() {
    const { ui, chosen } = this
    const { title, tips, label, skills, num, taken = [] } = this.param
    ui.titleLabel.text = title
    ui.tips.text = tips
    ui.btnGo.label = label
    ui.chosen.dataSource = Array.from({ length: num }, (_, i) => ({ skill: chosen[i] ?? 0, isChosen: false, isTaken: false }))
    ui.list.dataSource = skills.map((skill) => ({
      skill,
      isChosen: chosen.includes(skill),
      isTaken: taken.some((one) => getTreasureSkill(one)?.linkId.includes(skill)), // of one kind only the best would count
    }))
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
  }
}
export interface SkillChoice {
  title: string
  tips: string
  label: string
  skills: readonly number[]
  num: number
  /** Chosen for other places. */
  taken?: readonly number[]
  done: (chosen: number[]) => void
}
