import { strip } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
import { box, button, count, icon, image, type Kids, whole } from '#layout'
import './feast.pictures'

/** The place of a feast, which `celebrate` brings to life. */
export const feast = (ground: Skin) =>
  [
    { imgBg: image(ground, { x: 0, y: 0, touch: 'self' }) },
    whole([{ airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) }]),
  ] as const
/** A strip for a time, beneath the lettering or beside it. */
export const timeStrip = <const K extends Kids>(set: { x?: number; right?: number; y?: number; bottom?: number; w?: number }, kids: K) =>
  strip({ w: 330, h: 46, touch: 'none', ...set }, kids)
export const TIME = { w: 300, align: 'center', isHtml: true, size: 22 } as const
export const left = () => count('剩余时间：29天23时59分', TIME)
/** Beneath the currencies. */
export const help = () => button('', 'share_json.share_help', { right: 14, y: 72 })

/** The greatest prize of a feast on its own stage: it fills what its neighbours leave free. */
export const showpiece = (bottom: number, words: string) =>
  box({ x: 0, right: 0, y: 176, bottom, touch: 'through' }, [
    box({ w: 420, h: 400, touch: 'through' }, [
      image('feast_json.rays', { y: 0 }),
      image('feast_json.dais', { bottom: 20 }),
      { grandImg: icon(230, { y: 66, touch: 'self' }) },
      box(
        { bottom: 4, w: 300, h: 46, skin: 'common_json.common_bottom', rim: 0, touch: 'none' },
        { grandLb: count(words, { w: 290, align: 'center', size: 25 }) },
      ),
    ]),
  ])

/** The seven days of a feast stand in two rows, the last one beneath the first three. */
export const DAY = { w: 166, h: 236 }
export const dayAt = (day: number) => {
  const upper = day < 4
  return { x: upper ? 92 + (day - 1) * 182 : 4 + (day - 4) * 178, y: upper ? 0 : DAY.h + 14 }
}
export const WEEK = { w: 712, h: 2 * DAY.h + 14 }
export const DAYS = [1, 2, 3, 4, 5, 6, 7] as const
