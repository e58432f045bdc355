import { App } from '#base'
import { set } from '#set'
import type { Component } from './component'
import { Image } from './image'
import type { Label } from './label'
import { call, type Handler } from './settings'

/** A part of a layout that becomes a progress bar. */
interface Part extends Component {
  proBg?: Image
  txt?: Label
  bg?: Image
}

abstract class Progress {
  isShowMax = false
  /** The value may exceed the maximum. */
  canOverflow = false
  /** Full shows as empty: the next round has begun. */
  overflowBarNotFull = false
  updateHandler?: Handler
  #max = 0
  #value = 0
  get maxValue() {
    return this.#max
  }
  set maxValue(value: number) {
    this.#max = value
    this.changed()
  }
  /** Held to the maximum when it is read: the two may be set in either order. */
  get curValue() {
    return this.canOverflow ? this.#value : Math.min(this.#value, this.#max)
  }
  set curValue(value: number) {
    this.#value = value
    this.changed()
  }
  protected get share() {
    if (!this.#max) return 0
    return this.#value < this.#max ? Math.max(0, this.#value / this.#max) : this.overflowBarNotFull ? 0 : 1
  }
  protected get words() {
    return this.isShowMax ? `${this.curValue}/${this.#max}` : String(this.curValue)
  }
  protected changed() {
    this.update()
  }
  abstract update(): void
}

/** Shows a value by the bar's width, or (mode 0) by a copy of the bar that slides in from the left behind it. */
export class ProgressBarCtr extends Progress {
  #copy?: Image
  constructor(
    private part: Part | undefined,
    private readonly width = 245,
    private readonly label?: Label,
    private readonly bar = part?.proBg,
    isShowMax = false,
    _unused?: unknown,
    private readonly mode = 1,
  ) {
    super()
    this.isShowMax = isShowMax
    if (mode === 0 && bar?.parent) {
      const { skin, sizeGrid, height, y } = bar
      this.#copy = set(new Image(skin), { sizeGrid, width, height, y })
      bar.parent.addChildAt(this.#copy, bar.parent.getChildIndex(bar))
      this.#copy.mask = bar
    }
    this.update()
  }
  update() {
    if (!this.part) return
    const label = this.label ?? this.part.txt
    if (label) label.text = this.words
    if (this.#copy && this.bar) this.#copy.x = (this.share - 1) * this.width + (this.share ? this.bar.x : 0)
    else if (this.bar && this.mode) this.bar.width = this.share * this.width
    call(this.updateHandler)
  }
  destroy() {
    if (this.bar && this.#copy) this.#copy.mask = null
    this.#copy?.destroy()
    this.updateHandler = this.part = undefined
  }
}

/** Shows a value by the bar's width, on a ground as wide as the layout's part. */
export class ProgressNormalBarCtr extends Progress {
  isShowLabel = true
  private readonly full: number
  constructor(
    private part: Part | undefined,
    isShowMax = true,
  ) {
    super()
    this.isShowMax = isShowMax
    const { proBg, bg, txt, width = 0 } = part ?? {}
    if (!proBg) throw new Error('必须存在proBg')
    if (bg) {
      const inset = bg.width - proBg.width
      bg.width = width
      proBg.width = width - inset
    }
    this.full = proBg.width
    if (txt) set(txt, { x: proBg.x, width: this.full })
    this.changed()
  }
  protected override changed() {
    App.render.callLater(this.update, this)
  }
  update() {
    const { txt, proBg } = this.part ?? {}
    if (!proBg) return
    if (txt) set(txt, { visible: this.isShowLabel, text: this.words })
    proBg.width = this.share * this.full
    call(this.updateHandler)
  }
  destroy() {
    App.render.removeLater(this.update, this)
    this.updateHandler = this.part = undefined
  }
}
