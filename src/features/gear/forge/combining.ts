import type { EquipRow, Item } from '#state/items'

export const THREE = 3
type Sums = Map<number, number>
const add = (sums: Sums, id: number, num: number) => void sums.set(id, (sums.get(id) ?? 0) + num)
const listed = (sums: Sums): Item[] => Array.from(sums, ([id, num]) => ({ id, num })).filter(({ num }) => num > 0)

/**
 * Three equal pieces make the next one, three of those the one after: the lowest first, as many as can be paid. Given only those
 * that a plan uses up, it comes to the same end: so the server checks what it is asked for.
 */
export const planCombine = (
  pieces: readonly { mid: number; itemId: number }[],
  rowOf: (item: number) => Pick<EquipRow, 'guide' | 'costC'> | undefined,
  has: (item: number) => number,
) => {
  const left = new Map<number, number[]>()
  for (const { mid, itemId } of pieces) if (!left.get(itemId)?.push(mid)) left.set(itemId, [mid])
  const mids: number[] = []
  const spent: Sums = new Map()
  const made: Sums = new Map()
  const timesOf = (item: number) => {
    const { guide, costC = [] } = rowOf(item) ?? {}
    const paid = costC.map(({ id, num }) => (has(id) - (spent.get(id) ?? 0)) / num)
    return guide ? Math.floor(Math.min(((left.get(item)?.length ?? 0) + (made.get(item) ?? 0)) / THREE, ...paid)) : 0
  }
  const next = () => [...new Set([...left.keys(), ...made.keys()])].sort((a, b) => a - b).find((item) => timesOf(item) > 0)
  for (let item = next(); item; item = next()) {
    const times = timesOf(item)
    const { guide, costC = [] } = rowOf(item)!
    const used = left.get(item)?.splice(0, THREE * times) ?? []
    mids.push(...used)
    add(made, item, used.length - THREE * times)
    add(made, guide!, times)
    for (const { id, num } of costC) add(spent, id, num * times)
  }
  return { mids, cost: listed(spent), products: listed(made) }
}
