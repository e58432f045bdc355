/*
 * Holds a one-row table giving beast 1 its name and battle skeleton.
 */
import type { getGodBeastDress } from '#battle/battle.tables'
import { table } from './rows'

export const godBeastDress = table<typeof getGodBeastDress>()({ 1: { name: '青龙', battleBone: 'beast_qinglong' } })
