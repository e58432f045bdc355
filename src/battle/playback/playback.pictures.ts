/*
 * Describes the pictures that playback shows for numbers, words and stamps, and adds their names
 * to the types of the picture framework.
 */
import { numbers, pictures } from '#framework/pictures'

/**
 * `as const` keeps a tuple with a literal kind; a plain array would widen to strings, numbers and
 * objects.
 */
const word = (text: string) => ['brushWord', 90, 56, { text }] as const
const seal = (text: string) => ['stamp', 52, 52, { text }] as const
export const playbackPictures = pictures({
  'battleNew_json.hurt': numbers(36, 54, 'hurt'),
  'battleNew_json.crit': numbers(46, 70, 'crit'),
  'battleNew_json.heal': numbers(34, 50, 'heal'),
  'battleNew_json.missed': word('闪避'),
  'battleNew_json.resisted': word('抵抗'),
  'battleNew_json.removed': word('驱散'),
  'battleNew_json.absorbed': word('吸收'),
  'battleNew_json.maxHp': word('上限'),
  'battleNew_json.critical': seal('暴击'),
  'battleNew_json.true': seal('真伤'),
  'battleNew_json.reflected': seal('反弹'),
  'battleNew_json.shared': seal('分摊'),
  'battleNew_json.buffText': ['strip', 150, 40],
})
/**
 * The names are taken from the table itself, so an entry added there is known here too.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof playbackPictures, unknown> {}
}
