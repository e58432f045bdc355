import { Display } from '#engine/display'
import { Image, type Panel } from '#kit'
import { onBeat } from '#main/screen/beat'
import { Setup } from '#res'
import { RAILS } from './rails'

/** What moves ten times a second while its page stands. */
class Living extends Display {
  private readonly stop: () => void
  constructor(parts: readonly Image[], show: (beat: number) => void) {
    super()
    this.touch = 'none'
    for (const one of parts) this.addChild(one)
    show(0)
    this.stop = onBeat(show)
  }
  override destroy() {
    this.stop()
    super.destroy()
  }
}

/** So many beats from one chamber to the next, and before it goes on. */
const [LEG, REST] = [44, 12]
/** A point of the curve that the rails follow. */
const onRails = (leg: number, share: number) => {
  const [[ax, ay], [bx, by]] = [RAILS[leg]!, RAILS[leg + 1]!]
  const [p, q] = [1 - share, share]
  return { x: p ** 3 * ax + 1.5 * p * q * (ax + bx) + q ** 3 * bx, y: p * p * (p + 3 * q) * ay + q * q * (q + 3 * p) * by }
}
/** A cart goes from chamber to chamber, down into the mountain and back again. */
export const cart = () => {
  const one = new Image('mine_json.cart')
  const legs = RAILS.length - 1
  return new Living([one], (beat) => {
    const trip = Math.floor(beat / (LEG + REST)) % (2 * legs)
    const share = Math.min(1, (beat % (LEG + REST)) / LEG)
    const { x, y } = trip < legs ? onRails(trip, share) : onRails(2 * legs - 1 - trip, 1 - share)
    one.position.set(x - 50, y - 62)
  })
}

const [GLINTS, FLASH, EVERY] = [12, 8, 24]
/** Here and there a gem flashes. `places`: the middles of what shines. */
export const glints = (places: readonly (readonly [x: number, y: number])[]) => {
  const all = Array.from({ length: GLINTS }, () => new Image('mine_json.glint'))
  return new Living(all, (beat) => {
    for (const [i, one] of all.entries()) {
      const at = beat + i * 7
      const [x, y] = places[(i * 7 + Math.floor(at / EVERY)) % places.length]!
      one.visible = at % EVERY < FLASH
      one.alpha = Math.sin(((at % EVERY) / FLASH) * Math.PI)
      one.position.set(x - 80 + ((i * 53) % 120), y - 70 + ((i * 31) % 70))
    }
  })
}

/** The mountain behind a page moves with it, but less: it is further away. */
export const behind = (ground: Image, { hScrollBar: bar }: Panel) => {
  const follow = () => {
    const room = 720 + 2 * Setup.wpx
    ground.x = -Setup.wpx - (ground.width - room) * (bar.max ? bar.value / bar.max : 0)
  }
  bar.on('change', follow, ground)
  follow()
}
