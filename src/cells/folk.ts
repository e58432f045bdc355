import { Clip } from '#engine/clip'
import { resources } from '#engine/resources'
import { Sheet } from '#engine/textures'
import { fileOf } from '#framework/kit/settings'
import type { Skin } from '#framework/pictures'
import { set } from '#set'
import { Lively } from './lively'

/** People on one picture: a row for each look, their steps side by side. */
export const folk = async (file: Skin, looks: number, steps: number, [w, h]: readonly [number, number]) => {
  const texture = await resources.picture(fileOf(file))
  return Array.from({ length: looks }, (_, look) => {
    const frames = Object.fromEntries(Array.from({ length: steps }, (_, i) => [i, { x: i * w, y: look * h, w, h }]))
    return texture && new Sheet({ file: '', frames }, texture)
  })
}

/** A way to and fro, who walks it, and how fast. */
export type Walk = readonly [x1: number, y1: number, x2: number, y2: number, look: number, pace: number]
const LOOKS = 4
const STEPS = 6
/** People who walk to and fro. */
export class Walkers extends Lively {
  private people: Clip[] = []
  constructor(
    file: Skin,
    private readonly walks: readonly Walk[],
    size = 1,
  ) {
    super()
    folk(file, LOOKS, STEPS, [64, 88])
      .then((sheets) => {
        if (this.destroyed) return
        this.people = walks.map(([, , , , look]) => {
          const one = this.ac(set(new Clip(), { sheet: sheets[look] }))
          one.setAnchor(0.5, 0.94)
          one.scale.set(size)
          return one
        })
        this.move(0)
      })
      .catch(console.error)
  }
  protected override move(beat: number) {
    for (const [i, one] of this.people.entries()) {
      const [x1, y1, x2, y2, , pace] = this.walks[i]!
      const far = Math.hypot(x2 - x1, y2 - y1)
      const gone = ((beat * pace * 0.3 + i * 170) % (far * 2)) / far
      const t = gone < 1 ? gone : 2 - gone
      one.position.set(x1 + (x2 - x1) * t, y1 + (y2 - y1) * t)
      one.scaleX = Math.abs(one.scaleX) * (x2 >= x1 === gone < 1 ? 1 : -1)
      if (beat % 2 === 0) one.gotoAndStop((beat / 2 + i) % STEPS)
    }
  }
}
