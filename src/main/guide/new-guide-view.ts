import { App } from '#base'
import { flash } from '#cells/films'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import { Tween } from '#engine/tween'
import { Box } from '#kit'
import { set } from '#set'
import { factorText, tip } from '#state'
import { GuideView, VAIN } from './guide-view'

/** The factor that says how long the hand takes for a point of its way. */
const PACE = 29
/** So long the screen stays dark after a tap beside the target. */
const SHINE = 900

/** For what is to be dragged: a hand shows the way first. Taps count on the target alone, until the player has missed it too often. */
export class NewGuideView extends GuideView {
  private static second?: NewGuideView
  static override getInstance() {
    NewGuideView.second ??= new NewGuideView()
    return NewGuideView.second
  }
  private readonly ripple = this.container.ac(set(new Box(), { touch: 'none' }))
  private finger = { x: 0, y: 0 }
  private misses = 0

  protected constructor() {
    super()
    this.shade.on(TouchEvent.TOUCH_BEGIN, ({ stageX: x, stageY: y }: TouchInfo) => void set(this.finger, { x, y }))
  }
  protected override draw(...step: Parameters<GuideView['draw']>) {
    Tween.removeTweens(this.chat)
    super.draw(...step)
    this.light.visible = false // the player must see where he drags it
    const { startPos, endPos, startDir = 0 } = this.guide?.cfg ?? {}
    if (!startPos || !endPos) return
    const { x, y, rotation } = this.chat
    const [[fromX, fromY], [toX, toY]] = [startPos, endPos]
    const pace = Number.parseInt(factorText(PACE), 10) || 1
    Tween.get(set(this.chat, { x: fromX, y: fromY, rotation: startDir }))
      .to({ x: toX, y: toY }, pace * Math.hypot(toX - fromX, toY - fromY))
      .call(() => set(this.chat, { x, y, rotation }))
  }
  protected override touchAt() {
    const { finger, at, light, ripple, chat } = this
    const isOn = finger.x > at.x && finger.x < at.x + at.width && finger.y > at.y && finger.y < at.y + at.height
    if (isOn || this.misses > VAIN) return super.touchAt()
    if (light.visible) return
    this.misses++
    tip('请点击手指处完成指引')
    ripple.position.copyFrom(chat.position)
    flash(ripple, 'UI1007_2')
    light.visible = true
    App.timer.doOnce(SHINE, () => set(light, { visible: false }))
  }
  override hideGuide() {
    Tween.removeTweens(this.chat)
    this.misses = 0
    super.hideGuide()
  }
}
