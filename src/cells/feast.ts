import type { Display } from '#engine/display'
import type { Image } from '#kit'
import { AIR, type Air } from './air.layout'
import { cover } from './cover'
import { drift } from './drift'
import { bob, live } from './lively'
import './feast.pictures'

export const fill = (airBox: Display, air: Air) => drift(airBox, AIR[air])
/** Fits a feast's ground to the screen and fills its air. */
export const celebrate = ({ imgBg, airBox }: { imgBg: Image; airBox: Display }, air: Air) => {
  cover(imgBg)
  fill(airBox, air)
}

/** Rocks on the water, or hovers. Neighbours differ by their number. */
export const float = (one: Display, i = 0, high = 9) => bob([one], i % 2 ? -high / 2 : high / 2)
/** Hangs by the middle of its upper edge and swings. */
export const swing = (one: Display, i = 0) => {
  const half = one.width / 2
  one.pivot.set(half, 0)
  one.x += half * one.scale.x
  const hang = (beat: number) => {
    one.rotation = 5 * Math.sin(beat / 10)
  }
  live(one, hang, i * 14)
}
