import type { Display } from '#engine/display'
import type { Skin } from '#framework/pictures'
import type { Image } from '#kit'
import { type Drift, drift } from './drift'
import { cover } from './hero-stage'
import { bob, live } from './lively'
import './feast.pictures'

export type Air = 'snow' | 'leaf' | 'spark' | 'petal'
/** What a season has in the air. */
const AIR: Record<Air, Omit<Drift, 'skin'>> = {
  snow: { count: 34, pace: [1, 10], sway: 24, size: [0.3, 0.65] },
  leaf: { count: 11, pace: [-2, 12], sway: 34, turn: 4, size: [0.6, 1.2] },
  spark: { count: 20, pace: [0.6, -12], sway: 22, size: [0.45, 0.95] },
  petal: { count: 16, pace: [-2, 11], sway: 34, turn: 3, size: [0.35, 0.8] },
}
export const fill = (airBox: Display, air: Air) => drift(airBox, { skin: `feast_json.${air}` satisfies Skin, ...AIR[air] })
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
