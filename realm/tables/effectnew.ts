import type { getEffectnew } from '#battle/battle.tables'
import { allSkills } from '../fights/skills'
import { buffNew } from './buffNew'
import { BUFF_CLIP, showOf } from './effectshownew'
import { table } from './rows'

const effect = (ID: number, clip: string, type: number, actType = 3, count = 1, blankScreen = 0) => {
  const son = { actType, effRid: [{ name: clip, type }] }
  return [ID, { ID, blankScreen, sonId: Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, son])) }] as const
}
const DASHES = 3
export const effectnew = table<typeof getEffectnew>()(
  Object.fromEntries([
    ...allSkills.map(({ id, aim, look }) => effect(id, look.clip, showOf(look), look.actType, aim === 'three' ? DASHES : 1, look.dark)),
    ...Object.values(buffNew)
      .filter(({ clip }) => clip)
      .map(({ efx, clip }) => effect(efx, clip, showOf(BUFF_CLIP))),
  ]),
)
