/*
 * Builds the store and the actions for one kind of skin, under the name it is given. Each player
 * has two records by skin id: `levels`, where an entry means that the skin is owned, and `ends`,
 * in seconds, only for skins that run out. Each action changes these records first and then calls
 * `everybodyGains`.
 */
import type { Item } from '#state/items'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { claim, lines, type Me, onChange, own, refuse } from '../../server/play'
import { world } from '../../server/world'
import { everybodyGains } from './heroes'

const HOUR = 3600
interface Row {
  cost: Item[]
  /** Hours; -1 or left out: for good. */
  time?: number
  /** From 0. */
  lv: Record<number, { costLv: Item[]; recycle: Item[] }>
}
/** Skins of heroes or artifacts, each with its level: how they are won, raised and taken apart. `lapsed`: the time of one is up. */
export const outfits = <R extends Row>(name: string, rows: Record<number, R>, lapsed: (me: Me, skin: number) => void = () => {}) => {
  const levels = own(name, () => ({}) as Record<number, number>)
  const ends = own(`${name}Ends`, () => ({}) as Record<number, number>)
  // Only lists the ends that have come, for the players in `lines`; the skins themselves are
  // removed in the onChange hook below.
  ringAt(() =>
    [...lines.keys()].flatMap((id) => Object.values(ends({ player: world.players[id]! })).filter((end) => end <= clock.second())),
  )
  onChange.push((me) => {
    for (const [id, end] of Object.entries(ends(me))) {
      // An end equal to the present second counts as over, as it does in the list above.
      if (end > clock.second()) continue
      const skin = Number(id)
      delete ends(me)[skin]
      delete levels(me)[skin]
      lapsed(me, skin)
      everybodyGains(me)
    }
  })
  const rowOf = (skin: number) => rows[skin] ?? refuse('unknown')
  // Level 0 is an owned skin, so only a missing entry is refused.
  const levelOf = (me: Me, skin: number) => levels(me)[skin] ?? refuse('unknown')
  return {
    levels,
    rowOf,
    levelOf,
    unlock(me: Me, skin: number) {
      claim(Object.keys(levels(me)).map(Number), skin)
      me.take(rowOf(skin).cost.slice(0, 1))
      levels(me)[skin] = 0
      const { time = 0 } = rowOf(skin)
      // A time of 24 ends 86,400 seconds from now. Skins for good get no entry in `ends`.
      if (time > 0) ends(me)[skin] = clock.second() + time * HOUR
      everybodyGains(me)
    },
    raise(me: Me, skin: number) {
      const level = levelOf(me, skin) + 1
      // Refused before payment if the table has no next level.
      const { costLv } = rowOf(skin).lv[level] ?? refuse('full')
      me.take(costLv.slice(0, 1))
      levels(me)[skin] = level
      everybodyGains(me)
      return level
    },
    decompose(me: Me, skin: number) {
      // Read while the level is still known, since what comes back depends on it.
      const { recycle } = rowOf(skin).lv[levelOf(me, skin)]!
      delete levels(me)[skin]
      // An end left behind would later take away the same skin if it were won again.
      delete ends(me)[skin]
      everybodyGains(me)
      me.give(recycle.slice(0, 1), 30)
    },
  }
}
