import { pictures } from '#framework/pictures'

/** By kind: who speaks for a pass, what it is about, and its badge in its colour. */
export const DRESSES: Record<string, { bill: string; dress: string; icon: [emblem: string, tone: string] }> = {
  1: { bill: 'guanyu-tally-gold', dress: 'seal-gold', icon: ['tally', 'wealth'] },
  2: { bill: 'huangzhong-tripod-bronze', dress: 'tripod-bronze', icon: ['tripod', 'land'] },
  3: { bill: 'zhaoyun-tower-blue', dress: 'tower-blue', icon: ['tower', 'people'] },
  4: { bill: 'zhangfei-drum-red', dress: 'shield-red', icon: ['drum', 'war'] },
  6: { bill: 'lvbu-gate-plum', dress: 'drum-plum', icon: ['gate', 'feast'] },
  7: { bill: 'liubei-book-green', dress: 'shield-green', icon: ['book', 'land'] },
  10: { bill: 'zhouyu-lordHat-green', dress: 'cloud-green', icon: ['lordHat', 'land'] },
  11: { bill: 'zhuge-seal-gold', dress: 'crown-gold', icon: ['seal', 'wealth'] },
  /** That of the famous generals. */
  token: { bill: 'sunshangxiang-medal-blue', dress: 'star-blue', icon: ['medal', 'war'] },
}
export const dressOf = (kind: number | 'token') => DRESSES[kind] ?? DRESSES[1]!
export const battlePassPictures = pictures({
  'battlePass_json.battlepass_type*': (kind) => {
    const [emblem, tone] = (DRESSES[kind] ?? DRESSES[1]!).icon
    return ['func', 84, 84, { emblem, tone }]
  },
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof battlePassPictures, unknown> {}
}
