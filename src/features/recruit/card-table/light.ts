import { Display } from '#engine/display'
import { Picture } from '#engine/picture'
import type { Skin } from '#framework/pictures'
import { mvc } from '#mvc'
import { Setup } from '#res'

/** A white picture in any colour, added to what lies below. Its own point is its middle. */
export class Light extends Display {
  constructor(skin: Skin, width: number, height = width, color = 0xffffff) {
    super()
    this.touch = 'none'
    this.blendMode = 'add'
    this.tint = color
    const picture = this.addChild(new Picture())
    picture.show(skin)
    picture.resize(width, height)
    picture.position.set(-width / 2, -height / 2)
  }
  get size() {
    return this.scale.x
  }
  set size(value: number) {
    this.scale.set(value)
  }
}
/** The grades' lights: blue, purple, orange, red, gold. */
export const COLOR: Record<number, number> = { 3: 0x2f7cff, 4: 0xa040ff, 5: 0xff7410, 6: 0xff2014, 7: 0xffc63a }

const W = 720
const H = 1280
/** Fills the screen, whatever the window becomes, with a picture as large as the design, and tells how much larger it is now. */
export const cover = (picture: Picture) => {
  const fit = () => {
    const grown = Math.max(1 + (2 * Setup.wpx) / W, 1 + (2 * (Setup.hpx + Setup.notch)) / H)
    picture.resize(W * grown, H * grown)
    picture.position.set((W - W * grown) / 2, (H - H * grown) / 2)
    return grown
  }
  mvc.on('STAGE_RESIZE', fit)
  picture.once('destroyed', () => mvc.off('STAGE_RESIZE', fit))
  return fit()
}
