import { painters, pictures } from '#framework/pictures'

const COATS = [
  { color: '#a84a2e', cloth: '#2c6796' },
  { color: '#e6dccb', cloth: '#b92b20' },
  { color: '#4a4048', cloth: '#c9942f' },
]
const STRIDES = 8
painters({
  raceRoad: { ground: 'scene' },
})
export const levelRacePictures = pictures({
  'levelspeed/bg/road.png': ['raceRoad', 960, 500, { above: 100 }],
  /** A horse, and a moment of its stride: "0-5". */
  'levelspeed_json.racer*': (moment) => {
    const [coat, stride] = moment.split('-').map(Number)
    return ['racer', 216, 180, { ...COATS[coat!], at: stride! / STRIDES }]
  },
  'levelspeed_json.bg': ['guestRow', 704, 128],
  'levelspeed_json.bgEmpty': ['guestRow', 704, 128, { away: true }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof levelRacePictures, unknown> {}
}
