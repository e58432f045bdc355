import type { getEffectshownew } from '#battle/battle.tables'
import { allSkills } from '../../fights/skills'
import { table } from '../rows'

/** One for each way in which clips appear. */
export const showOf = ({ aoe, fly = 0 }: { aoe: number; fly?: number }) => aoe * 10 + fly
/** A buff's own clip, under the feet of who bears it. */
export const BUFF_CLIP = { aoe: 5, fly: 6 }
/** Where something lands that flew. */
export const AT_TARGET = { aoe: 5 }
const HITS = { hit: 1, time: 3 }
const FLIES = { hit: 0, time: 2 }
export const effectshownew = table<typeof getEffectshownew>()(
  Object.fromEntries(
    [BUFF_CLIP, AT_TARGET, ...allSkills.map(({ look }) => look)].map((look) => {
      const { aoe, fly = 0, lands } = { fly: 0, lands: '', ...look }
      return [showOf(look), { aoe, fly, ...(lands ? FLIES : HITS) }]
    }),
  ),
)
