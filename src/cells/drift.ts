import type { Display } from '#engine/display'
import { STAGE } from '#engine/stage'
import type { Skin } from '#framework/pictures'
import { Image } from '#kit'
import { passing } from '#layout'
import { set } from '#set'
import './drift.pictures'
import { Lively } from './lively'

/** Things of one kind that pass through a place, over and over. */
export interface Drift {
  skin: Skin
  count: number
  /** How far one goes in a beat, to the right and down. */
  pace: readonly [x: number, y: number]
  /** Through where, if not all over the host. */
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

export class Drifting extends Lively {
  private readonly all
  constructor(
    drifts: readonly Drift[],
    /** Else all over itself. */
    private readonly room?: Drift['area'],
  ) {
    super()
    passing.add(this)
    let n = 0 // over all kinds, so that no two go side by side
    this.all = drifts.flatMap((drift) =>
      Array.from({ length: drift.count }, () => {
        const i = n++
        const [least, most] = drift.size ?? [1, 1]
        const size = least + (most - least) * part(i * 0.37)
        const one = this.ac(new Image(drift.skin))
        one.scale.set(size)
        return { one, drift, i, size }
      }),
    )
  }
  protected override move(beat: number) {
    for (const { one, drift, i, size } of this.all) {
      const { pace, area = this.room ?? [0, 0, this.width, this.height], alpha = 1, sway = 0, turn = 0 } = drift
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
/** Clouds, petals, sparks: what passes over a place for ever. */
export const drift = (host: Display, ...drifts: Drift[]) => {
  const { width, height } = host
  return host.addChild(new Drifting(drifts, height === STAGE.height ? EVERYWHERE : [0, 0, width, height]))
}

const PUFFS = 3
/** Smoke or steam that rises from one place. */
export class Smoke extends Lively {
  private readonly puffs = Array.from({ length: PUFFS }, () => this.ac(new Image('weather_json.puff')))
  constructor(
    private readonly foot: { x: number; y: number },
    private readonly look: { alpha?: number; high?: number; tint?: number; since?: number } = {},
  ) {
    super(look.since)
    for (const puff of this.puffs) puff.tint = look.tint ?? 0xffffff
  }
  protected override move(beat: number) {
    const { alpha = 0.45, high = 130 } = this.look
    for (const [i, puff] of this.puffs.entries()) {
      const t = part(beat / 40 + i / PUFFS)
      puff.position.set(this.foot.x - 32 * (0.5 + t) + t * 30, this.foot.y - t * high)
      puff.scale.set(0.5 + t)
      puff.alpha = Math.min(1, t * 5) * (1 - t) * alpha
    }
  }
}

/** Paper lamps that rise into the night, one after the other, from `foot` to beyond the upper edge. */
export class SkyLamps extends Lively {
  private readonly lamps
  constructor(
    count: number,
    private readonly foot: number,
  ) {
    super()
    this.lamps = Array.from({ length: count }, () => this.ac(new Image('weather_json.skyLamp')))
  }
  protected override move(beat: number) {
    for (const [i, one] of this.lamps.entries()) {
      const t = part(beat / 520 + i / this.lamps.length)
      one.position.set(60 + ((i * 257) % 620) + Math.sin(t * 9 + i) * 16, this.foot - t * (this.foot + 160))
      one.scale.set(0.95 - t * 0.5)
      one.alpha = Math.min(1, t * 10, (1 - t) * 5)
    }
  }
}
