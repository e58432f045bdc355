/*
 * Maps the picture names used by the pages of this event to the drawing that makes each one and
 * its size; for wildcard names, the part under the star goes into the drawing.
 */
import { disc, pictures } from '#framework/pictures'

export const newHeroPictures = pictures({
  'newFighterAct/bg/hero_*.png': (hero) => ['heartRim', 220, 220, { hero }],
  'newFighterAct/bg/*.png': (text) => ['gameTitle', 470, 120, { text }],
  'newFighterAct/bg/board.jpg': ['feastView', 700, 1010, { season: 'moon', from: 0.03, of: 0.76 }],
  'newFighterAct/bg/ring.jpg': ['feastGround', 960, 1560, { season: 'contest' }],
  'newFighterAct_json.board': disc('lotus', 'feast'),
  'newFighterAct_json.gift': disc('gift', 'wealth'),
  'newFighterAct_json.task': disc('scroll', 'people'),
  'newFighterAct_json.rank': disc('medal', 'wealth'),
  'newFighterAct_json.level': disc('crown', 'war'),
  'newFighterAct_json.lotus': ['lotusBoard', 640, 640],
  'newFighterAct_json.fighterAct_Img25': ['lotusLight', 260, 340],
  'newFighterAct_json.fighterAct_Img28': ['lotusLight', 290, 290, { heart: true }],
  'newFighterAct_json.round': ['heartRim', 220, 220],
  'newFighterAct_json.petal': ['lotusPetal', 34, 34, { color: '#f2a2a0' }],
})
/**
 * Merges the keys of the table into the framework's `Pictures`, so a name added or removed above
 * changes that type too.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof newHeroPictures, unknown> {}
}
