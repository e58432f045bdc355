/*
 * Hands the hero on screen to `drawAbout` at each draw, and leaves the page as it is while there
 * is none.
 */
import { page } from '#framework/live'
import { hint, layout, use } from '#layout'
import { mvc } from '#mvc'
import { heroOnScreen } from '#play'
import { PAGE } from './hero.layout'
import { AboutUI, drawAbout } from './level.layout'

export const NewRoleTreasureViewUI = layout(720, PAGE, {
  about: use(AboutUI, { x: 0, y: 0 }),
  hintLb: hint('穿戴宝物可提升武将属性，武将升星解锁更多类型宝物', { y: 290, w: 640, h: 40 }),
})
/** Mount, flag and deputy hang above it, in the hero's places. */
export class NewRoleTreasureView extends page(NewRoleTreasureViewUI) {
  override init() {
    super.init()
    // The hero is asked for at the tap, not here, so the window gets whoever is on screen by then.
    this.ui.about.btnInfo2.setClickHandler(() => mvc.open('NewRoleAttrInfoView', heroOnScreen()!))
  }
  override draw() {
    const hero = heroOnScreen()
    if (hero) drawAbout(this.ui.about, hero)
  }
}
