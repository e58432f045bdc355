import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import type { Skin } from '#framework/pictures'
import type { Image } from '#kit'
import { cover } from './hero-stage'
import { drift } from './props'
import './feast.pictures'

export type Air = 'snow' | 'leaf' | 'spark' | 'petal'
/** What a season has in the air. */
const AIR: Record<Air, Parameters<typeof drift>[2]> = {
  snow: { count: 34, size: 20, ms: 11_000, sway: 90 },
  leaf: { count: 11, size: 38, ms: 9000, sway: -130 },
  spark: { count: 20, size: 30, ms: 9000, sway: 50, up: true },
  petal: { count: 16, size: 24, ms: 10_000, sway: -140 },
}
/** Fits a feast's ground to the screen and fills its air. */
export const celebrate = ({ imgBg, airBox }: { imgBg: Image; airBox: Display }, air: Air) => {
  cover(imgBg)
  drift(airBox, `feast_json.${air}` satisfies Skin, AIR[air])
}

/** Rocks on the water, or hovers, for as long as it is there. Neighbours differ by their number. */
export const float = (one: Display, i = 0, high = 9) => {
  const { y } = one
  const ms = 1500 + 170 * (i % 4)
  Tween.get(one, { loop: true })
    .to({ y: y + (i % 2 ? high : -high) }, ms, Ease.sine.inOut)
    .to({ y }, ms, Ease.sine.inOut)
}
/** Hangs by the middle of its upper edge and swings. */
export const swing = (one: Display, i = 0) => {
  const turn = i % 2 ? -5 : 5
  const half = one.width / 2
  one.pivot.set(half, 0)
  Object.assign(one, { x: one.x + half * one.scale.x, rotation: turn })
  Tween.get(one, { loop: true }).to({ rotation: -turn }, 3000, Ease.sine.inOut).to({ rotation: turn }, 3000, Ease.sine.inOut)
}
