import type { getBattlePara } from '#battle/battle.tables'
import { table } from '../rows'

/** Grounds, and how long a fight may last there: one for each chapter, the others for features that choose them. */
const grounds = [1, 2, 3, 4, 5, 6, 7, 8]
export const battlePara = table<typeof getBattlePara>()(Object.fromEntries(grounds.map((n) => [n, { rid: `BT10${n}`, round: 20 }])))
