import { App } from '#base'
import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import type { ListBox } from '#kit'

/** What a result screen may show, each in its turn. */
export interface ResultParts {
  bg?: Display
  imgMvp?: Display
  imgMvpFlag?: Display
  txtMvpName?: Display
  txtMvpDamage?: Display
  txtMvpDamageLabel?: Display
  txtLink?: Display
  /** Victory or defeat, in large letters. */
  imgWord?: Display
  boxFunName?: Display
  rewardBox?: ListBox
  rewardScaleBox?: Display
  btnLeft?: Display
  btnRight?: Display
  barBox?: Display
  limitBox?: Display
  baseBox?: Display
  scores?: Display
  newsBox?: Display
  attrBox?: Display
}
/** When each part comes, how long it takes, and how large it begins. */
const COURSE: readonly [part: keyof ResultParts, at: number, time: number, size?: number][] = [
  ['imgMvp', 0, 400, 1.3],
  ['bg', 400, 200],
  ['imgMvpFlag', 450, 200, 1.5],
  ['boxFunName', 650, 200],
  ['txtMvpName', 650, 200],
  ['txtMvpDamage', 650, 200],
  ['txtMvpDamageLabel', 650, 200],
  ['txtLink', 730, 100],
  ['barBox', 730, 250],
  ['limitBox', 730, 250],
  ['baseBox', 730, 250],
  ['scores', 730, 250],
  ['newsBox', 730, 250],
  ['attrBox', 730, 250],
  ['imgWord', 830, 200, 1.8],
  ['rewardScaleBox', 1030, 200, 0.4],
]
const BUTTONS = 1030
const CELLS = 1180
const CELL_STEP = 80
const CELL_TIME = 100
const BUTTON_TIME = 300
/** Buttons don't wait for the last cells. */
const LATE_CELLS = 3

/** How a result appears, part after part. Until it has, the screen answers no taps. */
export class BattleResultTween {
  isShowTween = false
  /** The screen goes on by itself afterwards. */
  showTime = false
  private readonly timers: number[] = []
  private readonly moved = new Set<Display>()

  initShowTweenState(ui: ResultParts, end = () => {}) {
    this.removeTween()
    this.isShowTween = true
    for (const [part, at, time, size] of COURSE) this.come(ui[part], at, time, size)
    const cells = ui.rewardBox?.cells ?? []
    for (const [i, cell] of cells.entries()) this.come(cell, CELLS + CELL_STEP * i, CELL_TIME, 0.1)
    const buttons = cells.length ? CELLS + CELL_STEP * Math.max(0, cells.length - LATE_CELLS) : BUTTONS
    for (const button of [ui.btnLeft, ui.btnRight]) this.come(button, buttons, BUTTON_TIME)
    this.wait(buttons + BUTTON_TIME, () => {
      this.isShowTween = false
      end()
    })
  }
  private wait(ms: number, go: () => void) {
    this.timers.push(App.timer.doOnce(ms, go))
  }
  private come(part: Display | undefined, at: number, time: number, size = 1) {
    if (!part) return
    this.moved.add(part)
    part.alpha = 0
    // What keeps its size may still be moved by what it lies in.
    if (size === 1) return this.wait(at, () => void Tween.get(part).to({ alpha: 1 }, time))
    const { x, y, width, height } = part
    Object.assign(part, { scaleX: size, scaleY: size, x: x - (width * (size - 1)) / 2, y: y - (height * (size - 1)) / 2 })
    this.wait(at, () => void Tween.get(part).to({ alpha: 1, scaleX: 1, scaleY: 1, x, y }, time, Ease.cubic.out))
  }
  /** The screen closes: nothing of it goes on. */
  removeTween() {
    for (const timer of this.timers.splice(0)) App.timer.clearTimer(timer)
    for (const part of this.moved) Tween.removeTweens(part)
    this.moved.clear()
    this.isShowTween = false
  }
}
