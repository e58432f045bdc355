import type { Area, Display } from '#engine/display'
import { lookOf, type Skin } from '#framework/pictures'
import { Image } from '#kit'
import { set } from '#set'
import { live } from './lively'

const add = (host: Display, skin: Skin) => host.addChild(set(new Image(skin), { touch: 'none' as const }))

/** How far down a picture its fire has its foot. */
const FOOT = 0.9
/** Fires that burn in their pictures, each with its foot at a place and so many times its size. */
export const flames = (host: Display, skins: readonly Skin[], ...places: readonly (readonly [x: number, y: number, size?: number])[]) => {
  const { width, height } = lookOf(skins[0]!)
  for (const [i, [x, y, size = 1]] of places.entries()) {
    const one = set(add(host, skins[0]!), { x, y })
    one.pivot.set(width / 2, height * FOOT)
    one.scale.set(size)
    const burn = (beat: number) => {
      one.skin = skins[beat % skins.length]!
    }
    live(one, burn, i * 2)
  }
}

/** In beats: how long a flash lasts, and until the next one. */
const FLASH = 9
const EVERY = 22
/** Gold and gems flash, now here, now there: in one of these areas, or anywhere on the host. */
export const glitter = (
  host: Display,
  skin: Skin,
  count: number,
  areas: readonly Area[] = [{ x: 0, y: 0, width: host.width, height: host.height }],
) => {
  const side = lookOf(skin).width
  for (let i = 0; i < count; i++) {
    const one = add(host, skin)
    const flash = (beat: number) => {
      const [n, age] = [Math.floor(beat / EVERY) * count + i, beat % EVERY]
      const { x, y, width, height } = areas[n % areas.length]!
      one.position.set(x + ((n * 0.618) % 1) * (width - side), y + ((n * 0.381) % 1) * (height - side))
      one.alpha = age < FLASH ? Math.sin((age / FLASH) * Math.PI) : 0
    }
    live(one, flash, Math.round((i * EVERY) / count))
  }
}
