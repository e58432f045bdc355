// What the client shows and the server allows.
export interface PairRow {
  type: readonly number[]
}
/** The row of what two kinds make, in whatever order. */
export const pairOf = <R extends PairRow>(rows: readonly R[], a: number, b: number) =>
  rows.find(({ type: [x, y] }) => (x === a && y === b) || (x === b && y === a))
/** Levels that open the places, from the first on; a place without one is open from the start. */
export const openings = (rows: readonly { lv: number; unlock: number }[]) =>
  rows
    .filter(({ unlock }) => unlock > 0)
    .map(({ lv }) => lv)
    .sort((a, b) => a - b)
export const PAIRS = [0, 1, 2]
/** Places 1 to 6 lie in pairs. */
export const partnerOf = (place: number) => (place % 2 ? place + 1 : place - 1)
