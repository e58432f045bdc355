import type { Image } from '#kit'
import { mvc } from '#mvc'
import { Setup } from '#res'
import { set } from '#set'

const covering = new WeakSet<Image>()
/**
 * Keeps a picture as large as the screen, whatever the window becomes; for whoever doesn't use `ground`.
 * `top`: how much of what is too high is cut off above, from 0 (all of it below) to 1.
 */
export const cover = (picture: Image, top = 0) => {
  const fit = () => {
    const { wpx, hpx } = Setup
    const [w, h] = [720 + 2 * wpx, 1280 + 2 * hpx]
    const scale = Math.max(w / picture.width, h / picture.height)
    const [width, height] = [picture.width * scale, picture.height * scale]
    set(picture, { width, height, x: (w - width) / 2 - wpx, y: (h - height) * top - hpx })
  }
  fit()
  if (covering.has(picture)) return
  covering.add(picture)
  mvc.on('STAGE_RESIZE', fit) // the stage itself tells before its margins are known
  picture.once('destroyed', () => mvc.off('STAGE_RESIZE', fit))
}
/** The same for pictures whose middle counts. */
export const centre = (picture: Image) => cover(picture, 0.5)
