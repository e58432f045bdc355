/*
 * Describes how each skin name of the cult battle is drawn: a kind of picture, its size and its
 * options. Where a name ends in `*`, a function gets the rest of the name and builds the picture
 * from it.
 */
import { disc, pictures } from '#framework/pictures'

/**
 * One colour for each grade, in the same order as the characters 甲乙丙丁戊. Grade 2 reads index 1 in
 * both, which gives 乙 in '#a8701c'.
 */
const COLORS = ['#b92b20', '#a8701c', '#8a3f7a', '#2c6796', '#3f7a3a']
export const cultBattlePictures = pictures({
  'cultBattle/bg/cultBattle_bg1.jpg': ['journey', 960, 1700, { of: 'storm' }],
  'cultBattle/bg/fort1.png': ['stronghold', 400, 240],
  'cultBattle/bg/fort0.png': ['stronghold', 400, 240, { open: false }],
  'cultBattle_json.cultBattle_img5': ['ropeLadder', 104, 204],
  'cultBattle_json.cultBattle_img25': ['ropeLadder', 104, 204, { open: false }],
  /** A grade, from the best to the last. */
  'cultBattle_json.cultBattle_typeImg*': (grade) => [
    'stamp',
    46,
    46,
    { text: '甲乙丙丁戊'[Number(grade) - 1] ?? '戊', color: COLORS[Number(grade) - 1] },
  ],
  'cultBattle_json.grade*': (grade) => [
    'stamp',
    140,
    140,
    { text: '甲乙丙丁戊'[Number(grade) - 1] ?? '戊', color: COLORS[Number(grade) - 1] },
  ],
  'cultBattle_json.cultBattle_img8': ['hideBack', 212, 313, { sign: '赏' }],
  'cultBattle_json.cultBattle_img9': ['paper', 212, 313],
  'cultBattle_json.double': ['stamp', 58, 58, { text: '双倍' }],
  'cultBattle_json.all': disc('chest', 'feast'),
  'cultBattle_json.flag': ['rebelFlag', 84, 130],
  'cultBattle_json.first': disc('medal', 'wealth'),
  'cultBattle_json.field': ['gateView', 628, 230, { n: 6, plain: true }],
  'cultBattle_json.got': ['stamp', 58, 58, { text: '已得' }],
})
/**
 * Adds the names above to the known pictures; only the keys matter here, hence `unknown`.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof cultBattlePictures, unknown> {}
}
