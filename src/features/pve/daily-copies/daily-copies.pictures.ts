import { pictures } from '#framework/pictures'

const place = (of: string, mood: string) => ['site', 960, 1560, { of, mood, horizon: 0.25, size: 1.3 }] as const
export const copyPictures = pictures({
  'newdaily/bg/1.jpg': place('grotto', 'night'),
  'newdaily/bg/2.jpg': place('arena', 'dawn'),
  'newdaily/bg/3.jpg': place('workshop', 'dusk'),
  'newdaily/bg/4.jpg': place('study', 'autumn'),
  'newdaily_json.won': ['stamp', 76, 76, { text: '已胜' }],
  'newdaily_json.plate*': (step) => [
    'hanging',
    92,
    112,
    { color: ['#4f8a5c', '#2f6da6', '#7a4fa0', '#c77a2a', '#b3302a', '#8a6a1c'][Number(step) - 1] },
  ],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof copyPictures, unknown> {}
}
