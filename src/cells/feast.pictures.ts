import { pictures } from '#framework/pictures'

export const feastPictures = pictures({
  'feast_json.snow': ['airborne', 40, 40, { kind: 'snow' }],
  'feast_json.leaf': ['airborne', 40, 40, { kind: 'leaf' }],
  'feast_json.spark': ['airborne', 40, 40, { kind: 'spark' }],
  'feast_json.petal': ['lotusPetal', 30, 30],
  'feast_json.day': ['feastDay', 166, 236],
  'feast_json.dayLit': ['feastDay', 166, 236, { lit: true }],
  'feast_json.dayGreat': ['feastDay', 166, 236, { great: true, color: '#6c2a66' }],
  'feast_json.dayPast': ['dayShade', 166, 236],
  'feast_json.smallDay': ['feastDay', 146, 186],
  'feast_json.smallDayLit': ['feastDay', 146, 186, { lit: true }],
  'feast_json.smallDayPast': ['dayShade', 146, 186],
  'feast_json.dais': ['feastDais', 400, 150],
  'feast_json.rays': ['fan', 400, 400, { n: 18 }],
  'feast_json.taken': ['stamp', 76, 76, { text: '已领', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof feastPictures, unknown> {}
}
