import type { getEffectshownew } from '#battle/battle.tables'
import { allSkills } from '../fights/skills'
import { table } from './rows'

/** One for each way in which clips appear. */
export const showOf = ({ aoe, fly = 0 }: { aoe: number; fly?: number }) => aoe * 10 + fly
/** A buff's own clip, under the feet of who bears it. */
export const BUFF_CLIP = { aoe: 5, fly: 6 }
const HITS = { hit: 1, time: 3 }
export const effectshownew = table<typeof getEffectshownew>()(
  Object.fromEntries(
    [BUFF_CLIP, ...allSkills.map(({ look }) => look)].map((look) => [showOf(look), { aoe: look.aoe, fly: look.fly ?? 0, ...HITS }]),
  ),
)
