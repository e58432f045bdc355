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

/** Whoever is so many times as strong as a floor asks for wins there without a doubt. */
export const SURE = 2
interface Guarded {
  value: number
  heroes?: number
}
/** The floor up to which nobody has to fight, from the highest that was cleared: so many at most. `team`: the fight value of each hero. */
export const sureUpTo = (floors: Readonly<Record<number, Guarded>>, cleared: number, most: number, team: readonly number[]) => {
  const isSure = ({ value, heroes }: Guarded) => team.slice(0, heroes).reduce((sum, one) => sum + one, 0) >= SURE * value
  let floor = cleared
  for (let next = floors[floor + 1]; next && floor < cleared + most && isSure(next); next = floors[floor + 1]) floor++
  return floor
}
