import type { Skin } from '#framework/pictures'
import { Image } from '#kit'
import { set } from '#set'
import './hub.pictures'
import { Lively } from './lively'

interface Way {
  count?: number
  width?: number
  height?: number
  /** Upwards, as sparks do. */
  rises?: boolean
  /** In beats, from one edge to the other. */
  time?: number
}
/** Petals that fall, or sparks that rise, over a whole place. */
export class Drift extends Lively {
  private readonly bits
  constructor(
    skins: readonly Skin[],
    private readonly way: Way = {},
  ) {
    super()
    this.touch = 'none'
    const { count = 16 } = way
    this.bits = Array.from({ length: count }, (_, i) => {
      const size = 14 + ((i * 7) % 5) * 4
      const one = this.ac(set(new Image(skins[i % skins.length]), { width: size, height: size }))
      one.pivot.set(size / 2, size / 2)
      return one
    })
    this.move(0)
  }
  override move(beat: number) {
    const { width = 720, height = 1100, rises = false, time = 130 } = this.way
    for (const [i, one] of this.bits.entries()) {
      const pace = 0.7 + ((i * 31) % 7) / 10
      const t = ((beat / time) * pace + ((i * 0.618) % 1)) % 1
      const drift = rises ? Math.sin(t * 8 + i) * 24 : t * 130 + Math.sin(t * 9 + i) * 34
      one.position.set(((i * 211) % (width + 120)) - 120 + drift, (rises ? 1 - t : t) * height)
      one.rotation = rises ? 0 : (beat * 5 + i * 40) % 360
      one.alpha = Math.min(1, t * 8, (1 - t) * 4)
    }
  }
}
