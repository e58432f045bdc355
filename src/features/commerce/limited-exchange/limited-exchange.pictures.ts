import { pictures } from '#framework/pictures'

export const limitedExchangePictures = pictures({
  'timepackage/bg/limitExchange_banner.jpg': [
    'herald',
    960,
    1100,
    { hero: 'sunshangxiang', emblem: 'feather', color: '#2f7055', around: 'blossoms', above: 450, at: 0.64 },
  ],
  'timepackage/bg/limitExchange_banner1.jpg': [
    'herald',
    960,
    500,
    { hero: 'sunshangxiang', emblem: 'feather', color: '#2f7055', around: 'blossoms', above: 100, at: 0.69 },
  ],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof limitedExchangePictures, unknown> {}
}
