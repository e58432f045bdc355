import type { Item } from '#state/items'
import type { MasterRow, SpecialRow } from './divine-smith.tables'

/** What a master's levels give, and a part of the next one's. The server reckons with the same, in whole numbers. */
export const mastery = ({ lv: rows }: Pick<MasterRow, 'lv'>, level: number, exp: number, round = Math.ceil): Item[] => {
  const sums = new Map<number, number>()
  // Whole numbers up to the one division: 100 * 0.07 would round up to 8.
  const add = (all: readonly Item[] = [], part = 1, whole = 1) => {
    for (const { id, num } of all) if (id) sums.set(id, (sums.get(id) ?? 0) + round((num * part) / whole))
  }
  for (let n = 1; n <= level; n++) add(rows[n]?.att)
  const next = rows[level + 1]
  const base = rows[level]?.exp ?? 0
  if (next && exp > base) add(next.att, (exp - base) * next.loss, (next.exp - base) * 10_000)
  return Array.from(sums, ([id, num]) => ({ id, num }))
}

/** So many steps make a level. */
const STEPS = 5
/** A master after one more step; nothing: there is none. */
export const taught = ({ lv: rows }: Pick<MasterRow, 'lv'>, { lv, exp }: { lv: number; exp: number }) => {
  const next = rows[lv + 1]
  if (!next) return
  const now = Math.min(next.exp, exp + Math.ceil((next.exp - (rows[lv]?.exp ?? 0)) / STEPS))
  return { lv: lv + Number(now === next.exp), exp: now }
}

/** What the masters' special bonuses add to a thing, in ten-thousandths. Where several bonuses are for it, the last one counts. */
export const specialShare = (
  masters: readonly { row: Pick<MasterRow, 'lv'>; lv: number }[],
  specials: readonly (SpecialRow & { id: number })[],
  type: number,
) => {
  const given = masters.flatMap(({ row, lv }) => row.lv[lv]?.attS ?? [])
  const pointsOf = (special: number) => given.reduce((sum, { id, num }) => sum + (id === special ? num : 0), 0)
  const special = specials.findLast((one) => one.type === type && pointsOf(one.id) > 0)
  return special ? special.type2 * pointsOf(special.id) : 0
}
