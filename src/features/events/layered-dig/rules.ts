import type { Item } from '#state/items'

/** The kind of finds of which each layer hides one. */
export const TREASURE = 2

interface Row {
  times: number
  subId: Readonly<Record<number, { range: readonly number[]; treasureId: readonly number[] }>>
}
export const lastLayer = ({ subId }: Row) => Math.max(...Object.values(subId).map(({ range }) => range[1]!))
/** What can be found at this depth. Where two bands meet, the later one holds. */
export const findsAt = ({ subId }: Row, layer: number) =>
  Object.values(subId)
    .filter(({ range: [from = 0, to = 0] }) => from <= layer && layer <= to)
    .at(-1)?.treasureId ?? []
interface Dug {
  layers: number
  dug: number
}
export const isCleared = (row: Row, { layers, dug }: Dug) => layers === lastLayer(row) && dug >= row.times
/** A layer is passed once the player has gone deeper; the last one, once it is all dug up. */
export const passedLayers = (row: Row, at: Dug) => (isCleared(row, at) ? at.layers : at.layers - 1)
/** So much more of each. 45 with 0.4 are 63, though a computer's product lies a hair below. */
export const grown = (items: readonly Item[], bonus: number): Item[] =>
  items.map((one) => ({ ...one, num: Math.floor(one.num * (1 + bonus) + 1e-6) }))
