import type { Skin } from '#framework/pictures'
import { Image } from '#kit'
import { onBeat } from '#main/screen/beat'

const PICTURES = 3
/** Burns in its three pictures, which are numbered from 0. */
export class Flame extends Image {
  private readonly stop: () => void
  constructor(name: string, size = 1, since = 0) {
    super(`${name}0`)
    this.scale.set(size)
    this.stop = onBeat((beat) => {
      this.skin = `${name}${(beat + since) % PICTURES}` as Skin
    })
  }
  override onDestroy() {
    this.stop()
  }
}
