import type { getEffectnew } from '#battle/battle.tables'
import { allSkills } from '../fights/skills'
import { buffNew } from './buffNew'
import { BUFF_CLIP, showOf } from './effectshownew'
import type { Rows } from './rows'

const dashes = [1, 2, 3]
const skills = allSkills.map(({ id, aim, look }) => {
  const son = { actType: look.actType, effRid: [{ name: look.clip, type: showOf(look) }] }
  const sonId = Object.fromEntries((aim === 'three' ? dashes : [1]).map((effect) => [effect, son]))
  return [id, { ID: id, blankScreen: look.dark ?? 0, sonId }] as const
})
const buffs = Object.values(buffNew)
  .filter(({ clip }) => clip)
  .map(
    ({ efx, clip }) =>
      [efx, { ID: efx, blankScreen: 0, sonId: { 1: { actType: 3, effRid: [{ name: clip, type: showOf(BUFF_CLIP) }] } } }] as const,
  )
export const effectnew: Rows<typeof getEffectnew> = Object.fromEntries([...skills, ...buffs])
