import type { getBattlePara } from '#battle/battle.tables'
import { chapters } from './mainInsCha'
import { table } from './rows'

/** The ground of each chapter, and how long a fight may last there. */
export const battlePara = table<typeof getBattlePara>()(Object.fromEntries(chapters.map((_, i) => [i + 1, { rid: 'BT102', round: 20 }])))
