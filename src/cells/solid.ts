import type { Point } from '#engine/display'
import { isSolid } from '#engine/textures'
import type { Image } from '#kit'
import { Session } from '#state'

/** Lets a picture hear a finger only where it is painted: beside it the finger finds what lies behind. */
export const solid = (image: Image) => {
  if (Session.getInstance().platform?.isMini()) return // mini-games can't look at pixels
  image.touchChildren = false // the drawn picture inside would answer for its whole frame
  const contains = image.containsPoint.bind(image)
  image.containsPoint = (point: Point) => {
    const { x, y } = image.stood(point)
    return contains(point) && (!image.texture || isSolid(image.texture, x / image.width, y / image.height))
  }
}
