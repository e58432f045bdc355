import { pictures } from '#framework/pictures'

/** What a window is about, by a word in its name. */
const ABOUT = [
  ['任务', 'scroll'],
  ['商店', 'coins'],
  ['兑换', 'coins'],
  ['代金券', 'banknote'],
  ['成就', 'medal'],
  ['礼', 'gift'],
] as const
const SEASONS = [
  { color: '#9a2c20', around: 'banners' },
  { color: '#27608f', around: 'waves' },
  { color: '#2f7055', around: 'pines' },
  { color: '#a5661c', around: 'lanterns' },
  { color: '#6a3a6e', around: 'blossoms' },
] as const
export const prizePictures = pictures({
  /** Above what a window lists. Windows of one feature begin alike, and share a season. */
  'prizes/*.png': (title) => [
    'salePoster',
    600,
    136,
    {
      emblem: ABOUT.find(([word]) => title.includes(word))?.[1] ?? 'chest',
      ...SEASONS[(title.charCodeAt(0) + title.charCodeAt(1)) % SEASONS.length],
      at: 0.62,
    },
  ],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof prizePictures, unknown> {}
}
