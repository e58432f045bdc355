import { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { Light } from '#features/recruit/card-table/light'
import type { Skin } from '#framework/pictures'
import './god-egg.pictures'

/** A picture whose own point is its middle. */
export const part = (skin: Skin, width: number, height = width) => {
  const one = new Light(skin, width, height)
  one.blendMode = 'normal'
  return one
}
/** Below the machine's middle: its lantern, where capsules come out, and its crank. */
export const LANTERN = -68
export const MOUTH = 220
const CRANK = { x: 126, y: 176 }
/** Where its middle is when it stands a little before the edge of a floor. */
export const FEET = -290
/** How the eggs lie, from the back to the front: place and grade. */
const HEAP = [
  [-62, -34, 4],
  [4, -46, 3],
  [68, -30, 5],
  [-102, 22, 3],
  [-36, 14, 6],
  [32, 10, 4],
  [98, 24, 3],
  [-66, 66, 5],
  [66, 68, 4],
  [0, 60, 7],
  [-34, 106, 3],
  [32, 108, 5],
] as const

/** The lantern full of eggs. It moves only while its crank is turned. */
export class Machine extends Display {
  private readonly crank = part('godEgg_json.crank', 118)
  private readonly eggs = HEAP.map(([x, y, grade], i) => {
    const egg = part(`godEgg_json.small${grade}`, 64, 82)
    egg.position.set(x, LANTERN + y)
    egg.rotation = ((i * 67) % 90) - 45
    return egg
  })
  constructor() {
    super()
    this.touch = 'none'
    this.addChild(part('godEgg_json.machine', 460, 660))
    for (const egg of this.eggs) this.addChild(egg)
    this.addChild(part('godEgg_json.lattice', 312)).position.set(0, LANTERN)
    this.addChild(this.crank).position.set(CRANK.x, CRANK.y)
  }
  /** One notch further: the eggs leap, each as it likes. */
  turn(ms: number) {
    Tween.get(this.crank).to({ rotation: this.crank.rotation + 120 }, ms * 0.7, Ease.back.out)
    for (const [i, egg] of this.eggs.entries()) {
      const { y, rotation } = egg
      const high = 24 + ((i * 37) % 48)
      Tween.get(egg)
        .to({ y: y - high, rotation: rotation + (i % 2 ? 70 : -70) }, ms * 0.45, Ease.cubic.out)
        .to({ y, rotation: rotation + (i % 2 ? 110 : -110) }, ms * 0.45, Ease.cubic.in)
    }
  }
}
