import { Lively } from '#cells/lively'
import type { Skin } from '#framework/pictures'
import { Image } from '#kit'
import { set } from '#set'
import '#cells/drift.pictures'
import type { Point } from './walker'

/** A way from one place to the next. */
export interface Road {
  from: Point
  to: Point
  /** Gone already, open to the next step, or out of reach. */
  state: 'gone' | 'open' | 'far'
}
interface Look {
  skin: Skin
  high: number
  /** How far from its middle a place ends. */
  rim: number
}
const SHADES = { gone: [0.95, 0xffffff], open: [1, 0xffffff], far: [0.4, 0xb09098] } as const
/** In beats: how long a light takes to run along an open road. */
const RUN = 14

/** The roads of a map. Lights run along those that can be taken. */
export class Roads extends Lively {
  private lights: { light: Image; from: Point; to: Point }[] = []
  private shown = ''
  constructor(private readonly look: Look) {
    super()
  }
  show(roads: readonly Road[]) {
    const { skin, high, rim } = this.look
    const now = JSON.stringify(roads)
    if (now === this.shown) return // each tap draws its screen: the lights would begin anew
    this.shown = now
    for (const old of this.removeChildren()) old.destroy()
    this.lights = []
    for (const { from, to, state } of roads) {
      const dx = to[0] - from[0]
      const dy = to[1] - from[1]
      const far = Math.hypot(dx, dy)
      // Places are seen from above at a slant: they reach less far up and down.
      const rx = (dx / far) * rim
      const ry = (dy / far) * rim * 0.4
      const [a, b]: [Point, Point] = [
        [from[0] + rx, from[1] + ry],
        [to[0] - rx, to[1] - ry],
      ]
      const [alpha, tint] = SHADES[state]
      const road = this.ac(set(new Image(skin), { width: Math.hypot(b[0] - a[0], b[1] - a[1]), height: high, alpha, tint }))
      road.pivot.set(0, high / 2)
      road.position.set(...a)
      road.rotation = (Math.atan2(b[1] - a[1], b[0] - a[0]) * 180) / Math.PI
      if (state !== 'open') continue
      const light = this.ac(set(new Image('weather_json.firefly'), { width: 44, height: 44 }))
      light.pivot.set(22, 22)
      this.lights.push({ light, from: a, to: b })
    }
  }
  protected override move(beat: number) {
    const t = (beat % RUN) / RUN
    for (const { light, from, to } of this.lights) {
      light.position.set(from[0] + (to[0] - from[0]) * t, from[1] + (to[1] - from[1]) * t)
      light.alpha = Math.min(1, t * 5, (1 - t) * 5)
    }
  }
}
