import { Setup } from '#framework/res/setup'
import { ENEMY, PLAYER, type Side } from './battle-type'

interface Spot {
  x: number
  y: number
}
/** Cells count from 1 to 9; rows and columns from 0 to 2. Row 0 stands nearest to the enemy. */
export const rowOf = (position: number) => Math.floor((position - 1) / 3)
export const columnOf = (position: number) => (position - 1) % 3

/** How much taller the screen is than the design, up to 1 for the tallest phones: the armies use the room. */
export const tallness = () => Math.min(1, Setup.hpx / 140)
/** The player's cells lie as in the formation editor, the enemy's turned half round. Every call makes a new point, free to move. */
const at = (row: number, column: number, side: Side): Spot => {
  const more = tallness()
  const x = 449 + (135 + 7 * more) * (column - 1) + 54 * (row - 1)
  const y = 846 + 46 * more - 26 * (column - 1) + (112 + 30 * more) * (row - 1)
  return side === PLAYER ? { x, y } : { x: 720 - x, y: 1280 - y }
}
/** A group's point is its middle cell. */
export const places = {
  cell: (position: number, side: Side) => at(rowOf(position), columnOf(position), side),
  row: (position: number, side: Side) => at(rowOf(position), 1, side),
  column: (position: number, side: Side) => at(1, columnOf(position), side),
  centre: (side: Side) => at(1, 1, side),
}

/** Where an attacker stands beside what it strikes, and hides nothing of it. */
export const besides = ({ x, y }: Spot, side: Side): Spot => {
  const way = side === ENEMY ? 1 : -1
  return { x: x + (132 + 22 * tallness()) * way, y: y + 46 * way }
}
