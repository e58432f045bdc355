import type { getBattleType } from '#battle/battle.tables'
import { table } from '../rows'

/** Kinds for which this alone decides whether the player may skip them. */
export const battleType = table<typeof getBattleType>()({})
