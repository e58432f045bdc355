/*
 * Builds the handling of skins for a table of rows. The player's state maps a skin to its level,
 * and a missing entry means that he does not own it; unlocking, raising and taking apart change
 * that map and then run everybodyGains.
 */
import type { Item } from '#state/items'
import { claim, type Me, own, refuse } from '../server/play'
import { everybodyGains } from './heroes'

interface Row {
  cost: Item[]
  /** From 0. */
  lv: Record<number, { costLv: Item[]; recycle: Item[] }>
}
/** Skins of heroes or artifacts, each with its level: how they are won, raised and taken apart. */
export const outfits = <R extends Row>(name: string, rows: Record<number, R>) => {
  const levels = own(name, () => ({}) as Record<number, number>)
  const rowOf = (skin: number) => rows[skin] ?? refuse('unknown')
  const levelOf = (me: Me, skin: number) => levels(me)[skin] ?? refuse('unknown')
  return {
    levels,
    rowOf,
    levelOf,
    unlock(me: Me, skin: number) {
      // The list of keys is made for this check alone; the skin becomes his at the assignment
      // below.
      claim(Object.keys(levels(me)).map(Number), skin)
      me.take(rowOf(skin).cost.slice(0, 1))
      levels(me)[skin] = 0
      everybodyGains(me)
    },
    raise(me: Me, skin: number) {
      const level = levelOf(me, skin) + 1
      const { costLv } = rowOf(skin).lv[level] ?? refuse('full')
      me.take(costLv.slice(0, 1))
      levels(me)[skin] = level
      everybodyGains(me)
      return level
    },
    decompose(me: Me, skin: number) {
      // The level decides what comes back, so it is read before the entry goes.
      const { recycle } = rowOf(skin).lv[levelOf(me, skin)]!
      delete levels(me)[skin]
      everybodyGains(me)
      me.give(recycle.slice(0, 1), 30)
    },
  }
}
