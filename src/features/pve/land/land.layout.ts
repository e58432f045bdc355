import type { Skin } from '#framework/pictures'
import type { Image } from '#kit'
import { box, image, type Plan } from '#layout'
import './land.pictures'

interface Place {
  x?: number
  y?: number
  right?: number
  bottom?: number
}
/** The hit points that somebody has left: the control is as wide as told while nothing is lost. */
export const lifeBar = <const N extends string>(control: N, w: number, set: Place = {}) => {
  const bar = { [control]: image('weather_json.life', { x: 4, y: 4, w, h: 12 }) } as { readonly [K in N]: Plan<Image, never> }
  return box({ w: w + 8, h: 20, touch: 'none', ...set }, [image('common_json.rateBg', { w: w + 8, h: 20 }), bar])
}
/** Behind a whole journey, the stage in its middle. */
export const land = (skin: Skin) => image(skin, { x: -120, y: -210, w: 960, h: 1700, touch: 'self' })
/** For what code lets live on a land. */
export const air = () => box({ x: 0, y: 0, w: 720, h: 1280, touch: 'none' }, [])
