import { toss } from '#cells/props'
import type { Display, Point } from '#engine/display'
import { Shape } from '#engine/shape'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import { Tween } from '#engine/tween'
import { SoundMgr } from '#media'
import './scratch-cards.pictures'

const WIDE = 20
/** A crumb for so many points that are scratched. */
const CRUMB = 26
/** What was scratched stays scratched, until another ticket lies there. */
const strokes: Shape[] = []
let lying = -1

interface Parts {
  numBox: Display
  maskBox: Display
  touchArea: Display
  crumbs: Display
}
/** Silver over a number. It comes off where a finger goes. */
export class Foil {
  private stroke?: Shape
  private last = { x: 0, y: 0 }
  private gone = 0
  private rubbing?: { stop(): void }
  constructor(private readonly ui: Parts) {
    const { maskBox, touchArea } = ui
    let finger = 0
    const move = ({ pointerId, stageX: x, stageY: y }: TouchInfo) => {
      if (pointerId === finger) this.to(maskBox.toLocal({ x, y }))
    }
    const end = ({ pointerId }: TouchInfo) => {
      if (pointerId !== finger) return
      this.stroke = undefined
      touchArea.off(TouchEvent.TOUCH_MOVE, move)
    }
    touchArea.on(TouchEvent.TOUCH_BEGIN, ({ pointerId, stageX: x, stageY: y }: TouchInfo) => {
      finger = pointerId // a second one takes over
      this.begin(maskBox.toLocal({ x, y }))
      touchArea.on(TouchEvent.TOUCH_MOVE, move)
    })
    touchArea.on(TouchEvent.TOUCH_END, end)
    touchArea.on(TouchEvent.TOUCH_RELEASE_OUTSIDE, end)
  }
  /** With all that was scratched of it before. */
  open(ticket: number) {
    const { numBox, maskBox } = this.ui
    if (ticket !== lying) for (const one of strokes.splice(0)) one.destroy()
    lying = ticket
    for (const one of strokes) maskBox.addChild(one)
    numBox.mask = maskBox
  }
  begin({ x, y }: Point) {
    this.stroke = this.ui.maskBox.addChild(new Shape())
    strokes.push(this.stroke)
    this.last = { x, y }
    this.to({ x: x + 0.1, y })
  }
  to({ x, y }: Point) {
    const { last, stroke } = this
    if (!stroke) return
    stroke.line(last.x, last.y, x, y, WIDE, 0xffffff)
    this.gone += Math.hypot(x - last.x, y - last.y)
    this.last = { x, y }
    const count = Math.floor(this.gone / CRUMB)
    if (!count) return
    this.gone %= CRUMB
    SoundMgr.play('tick')
    toss(this.ui.crumbs, ['scratchTicket_json.crumb'], { x, y, count, size: 15, wide: 60, high: 26, fall: 420, ms: 800, spread: 60 })
  }
  /** Rubs it all off, for whoever doesn't want to. Returns what ends it at once. */
  rub(end: () => void) {
    this.rubbing?.stop()
    const { width, height } = this.ui.maskBox
    const rows = Math.ceil(height / (WIDE * 0.8))
    const way = { share: 0 }
    const at = (share: number) => {
      const row = Math.min(rows - 1, Math.floor(share * rows))
      const across = share * rows - row
      return { x: width * (row % 2 ? 1 - across : across), y: ((row + 0.5) * height) / rows }
    }
    this.begin(at(0))
    let done = 0
    const go = () => {
      // corner by corner: a long step would cut across
      for (; done < way.share; done += 0.25 / rows) this.to(at(done))
      this.to(at(way.share))
    }
    this.rubbing = Tween.get(way, { onChange: go }).to({ share: 1 }, 1300).call(end)
    return () => {
      this.rubbing?.stop()
      way.share = 1
      go()
    }
  }
  /** Its strokes stay for the next time. */
  close() {
    this.rubbing?.stop()
    this.stroke = undefined // a finger may still be down
    this.ui.numBox.mask = null
    for (const one of strokes) one.parent?.removeChild(one)
  }
}
