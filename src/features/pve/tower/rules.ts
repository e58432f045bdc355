// What game and realm agree on.
import { BattleType } from '#battle/battle-type'

/** The main tower; those of the camps follow. */
export const MAIN = 1
/** "tower-floor" */
export const readFloor = (param: string) => {
  const [type = 0, floor = 0] = param.split('-').map(Number)
  return [type, floor] as const
}
/** Each tower has a lineup of its own. */
export const lineupOf = (type: number) => (type === MAIN ? BattleType.TOWER_FIGHT : type + 8)
/** Its leaderboard: the kind, and the board's number there. */
export const boardOf = (type: number) => (type === MAIN ? ([1, 4] as const) : ([7, type - 1] as const))
