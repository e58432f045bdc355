/*
 * Says how each picture of the battle screen is to be drawn: a kind, a width, a height and
 * options, filed under the picture's name. A name with a star covers a family, and its rule gets
 * the part that the star stands for. Layouts refer to these pictures by name alone and import the
 * file for its effect, and the declaration at the end makes the names known to the type checker.
 */
import { numbers, pictures } from '#framework/pictures'
import '#battle/result/result.pictures'
import '#battle/scene/scene.pictures'

/**
 * Button colours by speed, counted from 1: x1 takes index 0 and is dark, x3 is gold. A speed
 * outside the list falls back to dark.
 */
const SPEED = ['dark', 'blue', 'gold']
/** What lies behind the fighting ground: each chapter has its own country. */
const GROUNDS: Record<string, Record<string, string>> = {
  BT101: { mood: 'autumn', of: 'camp' },
  BT102: {}, // also where a fight has no place of its own
  BT103: { mood: 'dusk', of: 'palace' },
  BT104: { mood: 'spring', of: 'gate' },
  BT105: { mood: 'storm', of: 'river' },
  BT106: { mood: 'snow', of: 'mansion' },
  BT107: { mood: 'night', of: 'pagoda' },
  BT108: { mood: 'summer', of: 'arena' },
}
/**
 * Fallbacks differ by rule. A ground missing from GROUNDS is seeded with its own name, while BT102
 * keeps its empty options, since ?? replaces only null and undefined. A medal whose number is 0 or
 * unreadable is drawn as 1.
 */
export const battlePictures = pictures({
  /** Taller than any phone: the ground is never stretched. */
  'battle/*.jpg': (ground) => ['plain', 860, 1700, GROUNDS[ground] ?? { seed: ground }],
  'battleNew_json.dark': ['lampDark', 200, 340],
  'battleNew_json.round': ['title', 180, 64],
  'battleNew_json.btnExit': ['button', 84, 62, { color: 'dark' }],
  'battleNew_json.btnBreak': ['button', 84, 62, { color: 'red' }],
  'battleNew_json.battleNew_x*': (speed) => ['button', 84, 62, { color: SPEED[Number(speed) - 1] ?? 'dark' }],
  'battleNew_json.total': ['skillCall', 130, 40, { text: '总伤害' }],
  'battleNew_json.totalNumber': numbers(32, 50, 'crit'),
  'battleNew_json.rankOwn': ['strip', 230, 30, { color: '#1c5a34', left: true }],
  'battleNew_json.rankEnemy': ['strip', 230, 30, { color: '#6a1d14', left: true }],
  'battleNew_json.medal*': (n) => ['medal', 28, 28, { n: Number(n) || 1 }],
  'battleNew_json.battleNew_rankBar0': ['fill', 150, 26, { color: '#a8483a' }],
  'battleNew_json.battleNew_rankBar1': ['fill', 150, 26, { color: '#4a6f9a' }],
  'battleNew_json.battleNew_rankBar2': ['fill', 150, 26, { color: '#4f8a58' }],
  'battleNew/rankHead/*.jpg': (hero) => ['head', 60, 60, { hero }],
  'battleNew_json.battleNew_bCirle': ['place', 56, 56],
  'battleNew_json.team*': (key) => ['button', 120, 54, { color: Number(key) % 2 ? 'blue' : 'dark' }],
  'battleNew_json.finished': ['stamp', 44, 44, { text: '已战', color: '#4a4038' }],
  'battleNew/artifactSkill/skillIcon/*.png': (name) => ['relic', 420, 420, { emblem: name }],
  'battleNew/artifactSkill/skillName/*.png': (text) => ['relicName', 440, 130, { text }],
  'battleNew/godBeastSkill/skillName/*.png': (text) => ['relicName', 440, 130, { text }],
  'battleNew/beauty/*.png': (hero) => ['portrait', 132, 190, { hero }],
  'battleNew_json.band': ['strip', 400, 110],
  'battleNew_json.strong': ['brushWord', 400, 150, { text: '强敌当前' }],
  'battleNew_json.pairs': ['brushWord', 400, 130, { text: '各队对阵' }],
})
/**
 * Merges the keys above into the framework's interface, so a picture added there needs no second
 * entry here. It exists for types only and leaves nothing at run time.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof battlePictures, unknown> {}
}
