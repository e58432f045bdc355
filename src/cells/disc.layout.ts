import type { Skin } from '#framework/pictures'
import type { Button } from '#kit'
import { box, button, image, layout, name, type Plan, redDot, use } from '#layout'

interface Place {
  x?: number
  y?: number
  right?: number
  bottom?: number
}
/** A disc that leads somewhere, under its control's name, and on a plate at its foot what it is called. */
export const disc = <const N extends string>(control: N, skin: Skin, word: string, set: Place = {}) => {
  const named = { [control]: button('', skin, { y: 0, w: 92, h: 92, reach: 28, guide: word }) } as {
    readonly [K in N]: Plan<Button, never>
  }
  const wide = 26 + 24 * word.length
  const plate = image('common_json.common_bottom', { bottom: 0, w: wide, h: 36 })
  return box({ w: Math.max(112, wide), h: 120, ...set }, [
    named,
    plate,
    name(word, { bottom: 1, w: wide - 6, h: 34, size: 23, align: 'center' }),
  ])
}

/** One among others in a hub: its plate is painted already, and it may glow. */
export const seat = (label: string, skin: Skin, place: NonNullable<Parameters<typeof use>[1]> = {}) => {
  const SeatUI = layout(92, 88, [
    image(skin, { x: 0, y: 0 }),
    name(label, { x: 4, y: 58, w: 84, h: 31, size: 23 }),
    { redDot: redDot({ x: 64 }) },
  ])
  return use(SeatUI, place)
}
