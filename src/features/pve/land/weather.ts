import { type Box, type Component, Image } from '#kit'
import { onBeat } from '#main/screen/beat'
import { set } from '#set'
import type { landPictures } from './land.pictures'
import { Living } from './living'
import './land.pictures'

/** Things of one kind that pass through a place, over and over. */
export interface Drift {
  skin: keyof typeof landPictures
  count: number
  /** How far one goes in a beat, to the right and down. */
  pace: readonly [x: number, y: number]
  /** Through where. It should begin and end out of sight. */
  area?: readonly [x: number, y: number, w: number, h: number]
  size?: readonly [least: number, most: number]
  alpha?: number
  /** How far it strays from its way. */
  sway?: number
  /** Degrees in a beat. */
  turn?: number
}
/** The stage, and what tall phones and wide tablets show beside it. */
const EVERYWHERE = [-220, -240, 1160, 1760] as const
const part = (value: number) => value - Math.floor(value)

/** Clouds, leaves, sparks: what moves over a land while somebody looks. */
export class Weather extends Living {
  private readonly all
  constructor(drifts: readonly Drift[]) {
    super()
    this.all = drifts.flatMap((drift) =>
      Array.from({ length: drift.count }, (_, i) => {
        const [least, most] = drift.size ?? [1, 1]
        const size = least + (most - least) * part(i * 0.37)
        const one = this.ac(new Image(drift.skin))
        one.scale.set(size)
        return { one, drift, i, size }
      }),
    )
    this.move(0)
  }
  protected override move(beat: number) {
    for (const { one, drift, i, size } of this.all) {
      const { pace, area = EVERYWHERE, alpha = 1, sway = 0, turn = 0 } = drift
      const [x, y, w, h] = area
      // The larger is nearer, and faster.
      const [across, down] = [part(i * 0.618 + (pace[0] * size * beat) / w), part(i * 0.381 + 0.2 + (pace[1] * size * beat) / h)]
      const way = Math.abs(pace[0]) > Math.abs(pace[1]) ? across : down
      set(one, {
        x: x + across * w + Math.sin(beat / 9 + i * 2) * sway,
        y: y + down * h + Math.cos(beat / 11 + i) * sway * 0.6,
        alpha: alpha * Math.min(1, way * 9, (1 - way) * 9),
        rotation: turn * beat + (turn && i * 40),
      })
    }
  }
}
export const weather = (host: Box, ...drifts: Drift[]) => {
  const one = host.ac(new Weather(drifts))
  one.live(true)
  return one
}
/** Lets marks rise and sink, so that the eye finds them. */
export const bob = (marks: readonly Component[], reach = 5) => {
  const homes = marks.map(({ y }) => y)
  const stop = onBeat((beat) => {
    for (const [i, mark] of marks.entries()) {
      if (mark.destroyed) return stop()
      mark.y = homes[i]! + Math.sin(beat / 3 + i * 2) * reach
    }
  })
  return stop
}
