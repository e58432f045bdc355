/*
 * Makes two windows for choosing skills out of one class, which `picker` builds for a layout and
 * its numbers. Taps go through `toggle` into `chosen`, `draw` shows that above and in the list,
 * and the button hands it to the caller's `done`. A long press tells about the skill instead, so
 * touches and clicks share a timer and a flag.
 */
import { App } from '#base'
import { TouchEvent } from '#engine/touch'
import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { getTreasureSkill, tip } from '#state'
import { toggled } from './bench'
import { PreciousCustomSkillViewUI, PreciousWishViewUI } from './workshop.layout'

const LONG = 1000
/** Chooses `num` skills out of those that are offered; with fewer than `least` the window stays. */
const picker = (ui: typeof PreciousWishViewUI, { num, least }: { num: number; least: number }) => {
  class SkillPick extends panel(ui)<SkillChoice> {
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
          // Whatever the touch does next stops the countdown; a new TOUCH_BEGIN on a place with a
          // skill starts it again.
          App.timer.clearTimer(this.timer)
          const { skill } = one.dataSource[index]!
          if (type !== TouchEvent.TOUCH_BEGIN || !skill) return
          this.isTold = false
          this.timer = App.timer.doOnce(LONG, () => {
            this.isTold = true
            mvc.open('PreciousSkillView', skill)
          })
        }
        one.clickHandler = (index) => this.toggle(one.dataSource[index]!)
      }
      btnGo.setClickHandler(() => {
        // With `least` 0 an empty choice goes through, and `done` gets an empty array.
        if (this.chosen.length < least) return tip(`必须选择${least}个技能`)
        this.close()
        this.param.done(this.chosen)
      })
    }
    private toggle({ skill, isTaken }: { skill: number; isTaken: boolean }) {
      if (this.isTold || !skill) return
      if (isTaken) return tip('该技能已被选择')
      // With three of three chosen, a fourth tap changes nothing; where `num` is 1, the new skill
      // takes the place of the old.
      if (this.chosen.includes(skill) || this.chosen.length < num) this.chosen = toggled(this.chosen, skill)
      else if (num === 1) this.chosen = [skill]
    }
    override onOpen(param: SkillChoice) {
      this.chosen = []
      super.onOpen(param)
    }
    override draw() {
      const { ui, chosen } = this
      const { skills, taken = [] } = this.param
      // As long as `num` whatever is chosen: places still free hold skill 0, which the cell draws
      // as a plus.
      ui.chosen.dataSource = Array.from({ length: num }, (_, i) => ({ skill: chosen[i] ?? 0, isChosen: false, isTaken: false }))
      ui.list.dataSource = skills.map((skill) => ({
        skill,
        isChosen: chosen.includes(skill),
        isTaken: taken.some((one) => one === skill || getTreasureSkill(one)?.linkId.includes(skill)), // of one kind only the best would count
      }))
    }
    override onClose() {
      super.onClose()
      // Otherwise a press still counting could open the skill's window after this one has closed.
      App.timer.clearTimer(this.timer)
    }
  }
  return SkillPick
}
export class PreciousWishView extends picker(PreciousWishViewUI, { num: 3, least: 3 }) {
  static NAME = 'PreciousWishView'
}
export class PreciousCustomSkillView extends picker(PreciousCustomSkillViewUI, { num: 1, least: 0 }) {
  static NAME = 'PreciousCustomSkillView'
}

export interface SkillChoice {
  skills: readonly number[]
  /** Chosen for other places. */
  taken?: readonly number[]
  done: (chosen: number[]) => void
}
