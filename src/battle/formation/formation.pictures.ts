/*
 * Tells how the pictures of the formation screens are drawn, by name: a kind of drawing, its width
 * and height, and options. A name with a star stands for many pictures; its function gets the text
 * in place of the star and returns the same sort of entry. The declaration at the end makes the
 * names known to the types.
 */
import { RINGS } from '#battle/battle-type'
import { pictures } from '#framework/pictures'

/**
 * Same size as the plain spot, so a cell can change its mark without moving it. `as const` keeps a
 * tuple, where an array of mixed values would lose its order for the types.
 */
const owner = (color: string) => ['spot', 150, 66, { color }] as const
export const formationPictures = pictures({
  'arraying_bg/ground.jpg': ['plain', 720, 1000],
  'arraying_json.spot': ['spot', 150, 66],
  // Whose hero stands there, in teams of several players.
  'arraying_json.arraying_img5': owner('#d8452f'),
  'arraying_json.arraying_img6': owner('#3f8fc4'),
  'arraying_json.arraying_img7': owner('#58a184'),
  'arraying_json.arraying_team1': ['stamp', 44, 44, { text: '他队' }],
  'arraying_json.arraying_dead': ['stamp', 64, 64, { text: '阵亡', color: '#4a4038' }],
  'arraying_json.img_def': ['stamp', 44, 44, { text: '驻守', color: '#2c6796' }],
  'arraying_json.img_rest': ['stamp', 44, 44, { text: '休整', color: '#3f8468' }],
  'arraying_json.img_addSpeed': ['stamp', 44, 44, { text: '加速', color: '#a8701c' }],
  'arraying_json.arraying_btnArtifact': ['place', 92, 92, { emblem: 'sword' }],
  'arraying_json.arraying_btnArtifact2': ['place', 92, 92, { emblem: 'sword' }],
  'arraying_json.beautyAdd': ['place', 92, 92, { emblem: 'lantern' }],
  // A beauty who leads a group, and one who is linked to her.
  'arraying_json.arraying_img10': ['stamp', 40, 40, { text: '主' }],
  'arraying_json.arraying_img11': ['stamp', 40, 40, { text: '连', color: '#2c6796' }],
  'arraying/*.png': (icon) => ['formation', 92, 92, { icon }],
  'campAttr_json.campAttr_campLine*': (camp) => ['camp', 38, 38, { camp: Number(camp) }],
  // Of a bonus, or of two that count as much.
  'campAttr_json.campAttr_campBig*': (rows) => {
    // The row of all camps, MIXED in camps.ts, has a stamp instead of a camp's emblem.
    if (rows === '7') return ['stamp', 76, 76, { text: '万象', color: '#7a4a9a' }]
    // `3` gives one emblem, `1_4` a pair. Splitting yields at least one part, so `camps[0]`
    // exists.
    const camps = rows.split('_').map(Number)
    return camps.length > 1 ? ['campPair', 76, 76, { camps }] : ['camp', 76, 76, { camp: camps[0]! }]
  },
  'campAttr_json.campAttr_ke1': ['campRing', 180, 180, { camps: RINGS[0] }],
  'campAttr_json.campAttr_ke2': ['campRing', 180, 180, { camps: RINGS[1] }],
  'campAttr_json.campAttr_actived': ['stamp', 56, 56, { text: '激活', color: '#3f8468' }],
  'changeArraying_json.changeArraying_leftImg': ['stamp', 56, 56, { text: '使用', color: '#c1352a' }],
})
/**
 * Only the keys count here, hence `unknown` for the values.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof formationPictures, unknown> {}
}
