/*
 * Registers the event's pictures by path, each with a kind, a width, a height and, for some,
 * further options.
 */
import { pictures } from '#framework/pictures'

/**
 * A star stands for the rest of the name, which is passed to the function: `hongyan_dice3` gets
 * the id "die3", while `dice0` gets "dice" and `dice1` "goldenDice", since Number("0") is falsy.
 */
export const beautyEventPictures = pictures({
  'hongyan/bg/bg1.jpg': ['garden', 960, 1560],
  'hongyan_json.hongyan_loginL': ['panel', 128, 300],
  'hongyan_json.hongyan_loginS': ['paper', 128, 300],
  'hongyan_json.hongyan_loginSelected': ['halo', 134, 306, { square: true }],
  // no larger, or they wouldn't lie in the sheet and come late
  'hongyan_json.hongyan_dice*': (face) => ['content', 128, 128, { id: `die${face}` }],
  'hongyan_json.dice*': (kind) => ['content', 76, 76, { id: Number(kind) ? 'goldenDice' : 'dice' }],
  'hongyan_json.hongyan_aixin3': ['content', 84, 84, { id: 'heart' }],
  'hongyan_json.grid': ['row', 104, 104],
  'hongyan_json.gridFight': ['field', 104, 104],
  'hongyan_json.rolePos': ['arrow', 48, 40],
  'hongyan_json.rank': ['func', 84, 84, { emblem: 'medal', tone: 'people' }],
  'hongyan_json.shop': ['func', 84, 84, { emblem: 'knot', tone: 'feast' }],
  'hongyan_json.give': ['func', 84, 84, { emblem: 'gift', tone: 'feast' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof beautyEventPictures, unknown> {}
}
