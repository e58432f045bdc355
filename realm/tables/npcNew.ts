import type { getNpcNew } from '#battle/battle.tables'
import { fighter } from './fighter'
import { table } from './rows'

/** Every hero may stand on the other side, under the same number. */
export const npcNew = table<typeof getNpcNew>()(
  Object.fromEntries(Object.values(fighter).map(({ id, name, camp, initialStar }) => [id, { name, model: id, camp, star: initialStar }])),
)
