/*
 * Registers two painted backgrounds and tells which painter draws each named picture, at what
 * width and height and with which options. It works by being imported: the layouts and the petals
 * import it for that effect alone and then use the pictures by name.
 */
import { painters, pictures } from '#framework/pictures'

painters({
  meadow: { ground: 'scene', cover: true },
  peachFeast: { ground: 'scene' },
})
/**
 * A name ending in a star is answered by a function. For a way of 2 it takes index 1, 收, in red; a
 * way of 0 or 4 finds no sign and falls back to 赠 in green.
 */
export const friendPictures = pictures({
  'friend/bg/feast.png': ['peachFeast', 960, 500, { above: 100 }],
  'friend/bg/garden.jpg': ['meadow', 960, 1600],
  'friend/bg/friend_null.png': ['emptySeat', 360, 220],
  'friend_json.friend_inti': ['func', 76, 76, { emblem: 'peach', tone: 'people' }],
  'friend_json.friend_fight': ['func', 76, 76, { emblem: 'sword', tone: 'war' }],
  /** 1 both ways, 2 theirs waits, 3 ours is due. */
  'friend_json.friend_arrow*': (way) => [
    'stamp',
    36,
    36,
    { text: '换收赠'[Number(way) - 1] ?? '赠', color: Number(way) === 2 ? '#b92b20' : '#2f7055' },
  ],
  'friend_json.friend_icon1': ['content', 40, 40, { id: 'letter' }],
  'friend_json.friend_icon2': ['content', 40, 40, { id: 'cups' }],
  'friend_json.friend_intiBg': ['field', 120, 44],
  'friend_json.tongue': ['tongue', 156, 104, { states: [{}, { on: true }] }],
  'friend_json.petal': ['blossomLeaf', 26, 20],
  'friend_json.row': ['guestRow', 700, 124],
  'friend_json.rowAway': ['guestRow', 700, 124, { away: true }],
  /** Before whom a player shows himself. */
  'friend/bg/stage.png': ['hangingStage', 640, 560],
})
/**
 * Merges the names above into the framework's own type, so a new entry in the table is known there
 * without a second list. It has no effect at run time.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof friendPictures, unknown> {}
}
