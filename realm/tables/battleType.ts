import type { getBattleType } from '#battle/battle.tables'
import type { Rows } from './rows'

/** Kinds for which this alone decides whether the player may skip them. */
export const battleType = {} satisfies Rows<typeof getBattleType>
