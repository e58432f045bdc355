import type { getNpcNew } from '#battle/battle.tables'
import { fighter } from './fighter'
import type { Rows } from './rows'

/** Every hero may stand on the other side, under the same number. */
export const npcNew = Object.fromEntries(
  Object.values(fighter).map(({ id, name, camp, initialStar }) => [id, { id, name, model: id, camp, star: initialStar }]),
) satisfies Rows<typeof getNpcNew>
