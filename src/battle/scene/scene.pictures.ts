/*
 * Gives each battle picture a kind, a width, a height and, for some, options such as a colour.
 */
import { pictures } from '#framework/pictures'

/**
 * Starred names take a function. The glyph counts from 1: '2' gives 法, while '0' or '6' finds none
 * and falls back to 将.
 */
export const scenePictures = pictures({
  'battleNew_json.battleNew_proBg': ['track', 100, 16],
  'battleNew_json.battleNew_proBar': ['fill', 94, 10, { color: '#5fae4c' }],
  'battleNew_json.battleNew_proBarRed': ['fill', 94, 10, { color: '#d8452f' }],
  'battleNew_json.lost': ['fill', 94, 10, { color: '#ffe3a0' }],
  'battleNew_json.battleNew_entityheadNameBg': ['strip', 146, 26],
  'campRes_json.campRes_SmallIcon*': (camp) => ['camp', 45, 45, { camp: Number(camp) }],
  'book_json.book_icon*': (kind) => ['skill', 40, 40, { glyph: '攻法辅坦控'[Number(kind) - 1] ?? '将' }],
  'battleNew/skill/*.png': (text) => ['skillCall', 250, 62, { text }],
  'sceneFight_json.shadow': ['groundShadow', 120, 34],
  'sceneFight_json.shadowBig': ['groundShadow', 190, 52],
  'sceneFight_json.talk': ['paper', 220, 90],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof scenePictures, unknown> {}
}
