import { App } from '#base'
import { film } from '#cells/films'
import { panel } from '#framework/live'
import { type Component, Label } from '#kit'
import { MvcConst } from '#mvc'
import { CommonTipsViewUI } from './bubble.layout'

export interface Bubble {
  /** What it points at. */
  comp: Component
  desc: string
  /** A finger of light beats on it. */
  isshow?: boolean
  /** Goes by itself. */
  isAuto?: boolean
  /** Only the light. */
  hideTipsBox?: boolean
}
declare module '#names' {
  interface Views {
    CommonTipsView: Bubble
  }
}
const STAYS = 5000
/** Where the tail is, from the left. */
const TAIL = 0.33
const POINTER = 'UI1007_1'
/** How wide its hand is. */
const HAND = 104

/** Where a finger goes: in a text, to its link, from below so that it can still be read. */
const targetIn = (comp: Component) => {
  const link = comp instanceof Label ? comp.linkBox : undefined
  return link ? { x: link.x + link.width / 2, y: link.y + link.height } : { x: comp.width / 2, y: comp.height / 2 }
}

/** A hint beside a control. Taps go through it. */
export class CommonTipsView extends panel(CommonTipsViewUI)<Bubble> {
  static NAME = 'CommonTipsView'
  override layer = MvcConst.TOP_LAYER
  private timer = -1
  override init() {
    super.init()
    this.ui.touch = 'none'
  }
  override onOpen(param: Bubble) {
    super.onOpen(param)
    App.timer.clearTimer(this.timer)
    if (param.isAuto) this.timer = App.timer.doOnce(STAYS, () => this.close())
  }
  override draw() {
    const { comp, desc, isshow, hideTipsBox } = this.param
    if (comp.destroyed || !comp.visible || !comp.parent) return this.close()
    const { ui } = this
    const { tipsBox, tipsImg, effectBox, descLab } = ui
    const { x, y } = ui.toLocal({ x: comp.width / 2, y: 0 }, comp)
    tipsBox.visible = !hideTipsBox
    descLab.text = desc
    // It reaches to the left, unless the edge of the screen is near; its tail ends above the control.
    const fromLeft = x < tipsBox.width
    const edge = ui.toLocal({ x: App.stage.stageWidth, y: 0 }, App.stage).x
    tipsBox.position.set(Math.min(edge - tipsBox.width, x - tipsBox.width * (fromLeft ? TAIL : 1 - TAIL)), y - tipsBox.height)
    tipsImg.scale.x = fromLeft ? 1 : -1
    tipsImg.x = fromLeft ? 0 : tipsBox.width
    effectBox.position.copyFrom(ui.toLocal(targetIn(comp), comp))
    effectBox.scale.x = edge - effectBox.x < HAND ? -1 : 1 // else the hand would reach over the edge
    film(effectBox, 'pointer', isshow ? POINTER : '')
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
    film(this.ui.effectBox, 'pointer')
  }
}
