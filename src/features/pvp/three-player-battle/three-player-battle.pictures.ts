/*
 * Lists the pictures of the three-player battle by the skin names that its screens use, each with
 * a kind, a size and options. The type of known pictures is taken from the same table, so an entry
 * added there needs no second mention.
 */
import { pictures } from '#framework/pictures'

/**
 * Without "as const" the tuple would widen to an array of mixed values, and the place of each
 * would be lost to the type check.
 */
const phase = (text: string) => ['brushWord', 300, 84, { text }] as const
const report = (text: string, color: string) => ['stamp', 84, 84, { text, color }] as const
const RED = '#a5281d'
const GREEN = '#3f7d5c'
const GREY = '#4a5560'
/**
 * The numbers after threeBattle_Type are the phases: the main window builds the name from the
 * current one, so phase 2 needs Type2.
 */
export const threeBattlePictures = pictures({
  'threeBattle/bg/orchard.jpg': ['contest', 960, 1500, { of: 'orchard' }],
  'threeBattle/bg/threeBattle_bg3.png': ['trio', 700, 560],
  'threeBattle/bg/threeBattle_bg4.png': ['trio', 700, 560, { calls: true }],
  'threeBattle_json.threeBattle_Type1': phase('休整阶段'),
  'threeBattle_json.threeBattle_Type2': phase('组队阶段'),
  'threeBattle_json.threeBattle_Type3': phase('争锋阶段'),
  'threeBattle_json.threeBattle_Img30': ['stamp', 56, 56, { text: '负', color: GREY }],
  'threeBattle_json.threeBattle_Img31': ['stamp', 56, 56, { text: '胜', color: RED }],
  'threeBattle_json.threeBattle_Img32': report('攻败', GREY),
  'threeBattle_json.threeBattle_Img33': report('攻胜', RED),
  'threeBattle_json.threeBattle_Img34': report('守败', GREY),
  'threeBattle_json.threeBattle_Img35': report('守胜', GREEN),
  'threeBattle_json.captain': ['content', 44, 44, { id: 'crown' }],
  'threeBattle_json.seat': ['vacant', 96, 96],
  'threeBattle_json.full': ['stamp', 70, 70, { text: '满员', color: GREEN }],
  'threeBattle_json.getted': ['stamp', 84, 84, { text: '已领', color: '#7d1f18' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof threeBattlePictures, unknown> {}
}
