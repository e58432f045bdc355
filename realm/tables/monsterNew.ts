import type { getMonsterNew } from '#battle/battle.tables'
import { battle } from './battle'
import { table } from './rows'

const named = Object.values(battle).flatMap(({ wave }) => wave[1].monShow.map((text) => Number(text.match(/,(\d+)/)![1])))
export const monsterNew = table<typeof getMonsterNew>()(
  Object.fromEntries(named.map((id) => [id, { npcId: Math.floor(id / 1000), level: id % 1000 }])),
)
