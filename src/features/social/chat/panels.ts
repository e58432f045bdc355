/*
 * Holds the two small panels of the chat, one with faces and one with ready phrases. Both inherit
 * opening, closing and the test for touches from `Panel`, which keeps whether it is shown. What
 * the player picks leaves as a notice, `CHAT_FACE` or `CHAT_FAST`, so neither panel knows the
 * input.
 */
import type { Display, Point } from '#engine/display'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import { Tween } from '#engine/tween'
import type { Box, Component } from '#kit'
import { mvc } from '#mvc'
import { set } from '#set'
import { DB } from '#state'
import { ChatFaceUI, ChatFastItemUI, ChatFastViewUI } from './chat.layout'

const TIME = 150

/** Grows out of what opens it to where it lies in its box, and back. */
class Panel<UI extends Component> {
  private isShown = false
  constructor(
    readonly ui: UI,
    private readonly place: Box,
    private readonly opener: Component,
  ) {
    place.ac(ui)
    ui.touch = 'self'
    place.visible = false
  }
  protected toggle() {
    const { ui, place, opener } = this
    this.isShown = !this.isShown
    // Also drops the pending end of a closing, which could otherwise interfere with a panel that
    // was just opened again.
    Tween.removeTweens(ui)
    place.visible = true
    // The middle of the opener's upper edge, in the coordinates of the box.
    const { x, y } = place.toLocal({ x: opener.width / 2, y: 0 }, opener)
    // Only opening starts from there; closing goes on from wherever the panel is.
    if (this.isShown) set<Component>(ui, { x, y, alpha: 0, scaleX: 0, scaleY: 0 })
    const end = this.isShown ? { x: 0, y: 0, alpha: 1, scaleX: 1, scaleY: 1 } : { x, y, alpha: 0, scaleX: 0, scaleY: 0 }
    Tween.get(ui)
      .to(end, TIME)
      .call(() => {
        place.visible = this.isShown
      })
  }
  protected close() {
    if (!this.isShown) return
    this.isShown = false
    Tween.removeTweens(this.ui)
    // Hides at once, without the way back that `toggle` shows.
    this.place.visible = false
  }
  /** Whether a finger has touched it, or what opens it. */
  has = (one: Display) => this.ui.contains(one) || this.opener.contains(one)
  destroy() {
    Tween.removeTweens(this.ui)
  }
}

const LEFT = 15
const TOP = 14
const WIDTH = 76
const HEIGHT = 79
const COLUMNS = 7
const ROWS = 3
/** The code of the face at a point of its panel; the last place has none. */
export const faceAt = ({ x, y }: Point) => {
  // (400, 180) gives column 5 and row 2, hence `$52$`; a point left of or above the grid gives -1
  // and no face.
  const column = Math.floor((x - LEFT) / WIDTH)
  const row = Math.floor((y - TOP) / HEIGHT)
  const isFace = column >= 0 && column < COLUMNS && row >= 0 && row < ROWS && !(column === COLUMNS - 1 && row === ROWS - 1)
  return isFace ? `$${column}${row}$` : undefined
}
export class ChatFaceList extends Panel<InstanceType<typeof ChatFaceUI>> {
  constructor(place: Box, opener: Component) {
    super(new ChatFaceUI(), place, opener)
    const { ui } = this
    ui.on(TouchEvent.TOUCH_TAP, ({ stageX: x, stageY: y }: TouchInfo) => {
      const code = faceAt(ui.toLocal({ x, y }))
      if (code) mvc.send('CHAT_FACE', code)
      else this.closeFace()
    })
  }
  showFace = () => this.toggle()
  closeFace = () => this.close()
}

const FITTING = 4
/** The only texts that young accounts may send. */
export class ChatFastView extends Panel<InstanceType<typeof ChatFastViewUI>> {
  /** `why`: what keeps the player from writing freely. */
  constructor(place: Box, opener: Component, why: string) {
    super(new ChatFastViewUI(), place, opener)
    const { ui } = this
    ui.lvLb.text = why
    const phrases = DB.ins.chatDB.fastLanguage
    for (const [i, phrase] of phrases.entries()) {
      const row = ui.box.ac(new ChatFastItemUI())
      row.y = i * row.height
      row.lb.text = phrase
      row.line.visible = i < phrases.length - 1
      row.setClickHandler(() => mvc.send('CHAT_FAST', phrase))
      // The first four rows leave the background as it is. Each further one makes it taller by a
      // row and moves all parts up as much, so its lower edge stays: six phrases lift it by two
      // rows.
      if (i < FITTING) continue
      ui.bg.height += row.height
      for (const part of [ui.bg, ui.lvLb, ui.box]) part.y -= row.height
    }
    ui.on(TouchEvent.TOUCH_TAP, () => this.closeFast())
  }
  showFast = () => this.toggle()
  closeFast = () => this.close()
}
