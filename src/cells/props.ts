import { Display } from '#engine/display'
import { Picture } from '#engine/picture'
import { Tween } from '#engine/tween'
import { fileOf } from '#framework/kit/settings'
import type { Skin } from '#framework/pictures'

/** A picture that moves. Its own point is its middle unless told otherwise, as shares of its size. */
export class Prop extends Display {
  constructor(skin: Skin, width: number, height = width, [left, top] = [0.5, 0.5]) {
    super()
    this.touch = 'none'
    const picture = this.addChild(new Picture())
    picture.show(fileOf(skin))
    picture.resize(width, height)
    picture.position.set(-width * left!, -height * top!)
  }
}

/** A prop that was thrown: `share` tells how far it has come. */
class Thrown extends Prop {
  #share = 0
  from = { x: 0, y: 0 }
  wide = 0
  high = 0
  fall = 0
  get share() {
    return this.#share
  }
  set share(t: number) {
    this.#share = t
    this.position.set(this.from.x + this.wide * t, this.from.y - this.high * 4 * t * (1 - t) + this.fall * t * t)
  }
}
interface Throw {
  x?: number
  y?: number
  count: number
  size: number
  /** How far they fly apart, how high, and how far below they are gone. */
  wide: number
  high: number
  fall: number
  ms?: number
  /** From the first to the last. */
  spread?: number
}
/** From 0 to 1 without an order that the eye would see, and the same each time. */
export const scattered = (i: number) => Math.abs(Math.sin(i * 127.1 + 311.7) * 43_758.5453) % 1

/** Throws pictures into the air, one after the other. They fall and are gone. */
export const toss = (host: Display, skins: readonly Skin[], { x = 0, y = 0, count, size, ...way }: Throw) => {
  const { wide, high, fall, ms = 900, spread = 300 } = way
  for (let i = 0; i < count; i++) {
    const [a, b] = [scattered(i), scattered(i * 7 + 3)]
    const one = host.addChild(new Thrown(skins[i % skins.length]!, size * (0.75 + 0.5 * b)))
    Object.assign(one, { from: { x, y }, wide: wide * (2 * a - 1), high: high * (0.5 + 0.5 * b), fall: fall * (0.8 + 0.4 * a) })
    one.share = 0
    one.visible = false
    Tween.get(one)
      .wait((spread * i) / count)
      .set({ visible: true })
      .to({ share: 1, rotation: 720 * (a - 0.5) }, ms * (0.85 + 0.3 * b))
      .call(() => one.destroy())
  }
}
