import type { getEffectnew } from '#battle/battle.tables'
import { allSkills, skinTurns } from '../../fights/skills'
import { numbered, table } from '../rows'
import { buffNew } from './buffNew'
import { AT_TARGET, BUFF_CLIP, showOf } from './effectshownew'

export const effect = (ID: number, clip: string, type: number, lands?: string, actType = 3, count = 1, blankScreen = 0) => {
  const appearance = skinTurns.flatMap(({ skin, old, now }) => (old === ID ? { skin, id: now.id } : []))
  const son = { actType, appearance, effRid: [{ name: clip, type }, ...(lands ? [{ name: lands, type: showOf(AT_TARGET) }] : [])] }
  return [ID, { ID, blankScreen, sonId: numbered(Array.from({ length: count }, () => son)) }] as const
}
const DASHES = 3
export const effectnew = table<typeof getEffectnew>()(
  Object.fromEntries([
    ...allSkills.map(({ id, aim, look }) =>
      effect(id, look.clip, showOf(look), look.lands, look.actType, aim === 'three' ? DASHES : 1, look.dark),
    ),
    ...Object.values(buffNew)
      .filter(({ clip }) => clip)
      .map(({ efx, clip }) => effect(efx, clip, showOf(BUFF_CLIP))),
  ]),
)
