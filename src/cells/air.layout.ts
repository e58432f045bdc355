import { callLater } from '#engine/display'
import { lookOf, type Skin } from '#framework/pictures'
import { Box, Image } from '#kit'
import { type Common, plan } from '#layout'
import { set } from '#set'
import { type Drift, Drifting } from './drift'
import './feast.pictures'
import { turn } from './lively'
import './sale.pictures'
import { glitter } from './shine'

export type Air = 'snow' | 'leaf' | 'spark' | 'petal'
/** What a season has in the air. */
export const AIR: Record<Air, Drift> = {
  snow: { skin: 'feast_json.snow', count: 34, pace: [1, 10], sway: 24, size: [0.3, 0.65] },
  leaf: { skin: 'feast_json.leaf', count: 11, pace: [-2, 12], sway: 34, turn: 4, size: [0.6, 1.2] },
  spark: { skin: 'feast_json.spark', count: 20, pace: [0.6, -12], sway: 22, size: [0.45, 0.95] },
  petal: { skin: 'feast_json.petal', count: 16, pace: [-2, 11], sway: 34, turn: 3, size: [0.35, 0.8] },
}
const anySize = () => ({ min: 0, want: 0, grow: true })
/** Fills a place with it, and needs no code: what stands before it in a layout lies behind. */
export const air = (kind: Air, place: Common = {}) =>
  plan('air', () => new Drifting([AIR[kind]]), anySize, { x: 0, right: 0, y: 0, bottom: 0, ...place })
/** A round picture that turns slowly. */
export const wheel = (skin: Skin, side: number, place: Common = {}) => {
  const make = () => {
    const host = set(new Box(), { touch: 'none' as const })
    const one = host.addChild(new Image(skin))
    const { width } = lookOf(skin)
    one.pivot.set(width / 2, width / 2)
    one.position.set(side / 2, side / 2)
    one.scale.set(side / width)
    turn(one)
    return host
  }
  return plan('wheel', make, () => ({ min: side, want: side, grow: false }), place)
}
/** Gold that glitters, now here, now there. */
export const gleam = (place: Common) => {
  const make = () => {
    const host = set(new Box(), { touch: 'none' as const })
    callLater(() => void (host.destroyed || glitter(host, 'sale_json.glint', 4))) // it knows its size by then
    return host
  }
  return plan('gleam', make, anySize, place)
}
