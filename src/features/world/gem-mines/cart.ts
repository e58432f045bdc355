import { live } from '#cells/lively'
import type { Display } from '#engine/display'
import { Image, type Panel } from '#kit'
import { Setup } from '#res'
import { set } from '#set'
import { RAILS } from './rails'

/** So many beats from one chamber to the next, and before it goes on. */
const LEG = 44
const REST = 12
/** A point of the curve that the rails follow. */
const onRails = (leg: number, share: number) => {
  const [[ax, ay], [bx, by]] = [RAILS[leg]!, RAILS[leg + 1]!]
  const p = 1 - share
  const q = share
  return { x: p ** 3 * ax + 1.5 * p * q * (ax + bx) + q ** 3 * bx, y: p * p * (p + 3 * q) * ay + q * q * (q + 3 * p) * by }
}
/** A cart goes from chamber to chamber, down into the mountain and back again. */
export const cart = (host: Display) => {
  const one = host.addChild(set(new Image('mine_json.cart'), { touch: 'none' as const }))
  const legs = RAILS.length - 1
  live(one, (beat) => {
    const trip = Math.floor(beat / (LEG + REST)) % (2 * legs)
    const share = Math.min(1, (beat % (LEG + REST)) / LEG)
    const { x, y } = trip < legs ? onRails(trip, share) : onRails(2 * legs - 1 - trip, 1 - share)
    one.position.set(x - 50, y - 62)
  })
}

/** The mountain behind a page moves with it, but less: it is further away. Returns what moves it when the page is turned. */
export const behind = (ground: Image, { hScrollBar: bar }: Panel) => {
  const follow = () => {
    const room = 720 + 2 * Setup.wpx
    ground.x = -Setup.wpx - (ground.width - room) * (bar.max ? bar.value / bar.max : 0)
  }
  bar.on('change', follow, ground)
  follow()
  return follow
}
