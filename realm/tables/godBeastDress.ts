import type { getGodBeastDress } from '#battle/battle.tables'
import type { Rows } from './rows'

export const godBeastDress = { 1: { name: '青龙', battleBone: 'beast_qinglong' } } satisfies Rows<typeof getGodBeastDress>
