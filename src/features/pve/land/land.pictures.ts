import { pictures } from '#framework/pictures'

const SILKS = ['#b92b20', '#2c6796', '#3f8468', '#74457f', '#b9753a']
const ADVICE = ['攻', '守', '速', '谋', '疗', '势']
export const landPictures = pictures({
  'advice/bg/buffBg_*.png': (n) => ['silkPouch', 216, 380, { color: SILKS[(Number(n) - 1) % SILKS.length] }],
  'advice/bg/icon_*.png': (n) => ['skill', 92, 92, { glyph: ADVICE[(Number(n) - 1) % ADVICE.length] }],
  'weather_json.life': ['fill', 160, 12, { color: '#c8402c' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof landPictures, unknown> {}
}
