import type { Skin } from '#framework/pictures'
import { image, layout, name, redDot, use } from '#layout'

type Place = NonNullable<Parameters<typeof use>[1]>
/** A round button with its name on its foot. */
export const disc = (label: string, skin: Skin, place: Place = {}) => {
  const DiscUI = layout(92, 88, [
    image(skin, { x: 0, y: 0 }),
    name(label, { x: 4, y: 58, w: 84, h: 31, size: 23 }),
    { redDot: redDot({ x: 64 }) },
  ])
  return use(DiscUI, place)
}
