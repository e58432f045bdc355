// Spirits: a hero of his own camp lends one his stars.
import type { getFighterLingSkill } from '#features/heroes/roster/heroes.tables'
import { skillNew } from '../battle/skillNew'
import { factors } from '../factors'
import { extend, table } from '../rows'
import { SCROLL } from '../things'

const YUJI = 701
const LEVELS = 5
const STARS = 5
/** From the second level on the next one takes copies of him, besides scrolls. */
const COPIES = [0, 0, 1, 1, 2]
const skill = (level: number) => 900_000 + 10 * YUJI + level
/** What parts a spirit from his partner: 20 scrolls. */
extend(factors, { 48002: { value: `[2,${SCROLL},20]` } })
extend(
  skillNew,
  Object.fromEntries(
    Array.from({ length: LEVELS }, (_, i) => [
      skill(i + 1),
      { name: '灵犀相通', des: `与链接武将心意相通，生命与攻击提升${2 * (i + 1)}%`, icon: '灵', type: 1, floatType: '' },
    ]),
  ),
)
export const fighterLingSkill = table<typeof getFighterLingSkill>()({
  [YUJI]: {
    subId: Object.fromEntries(
      Array.from({ length: LEVELS }, (_, i) => [
        i + 1,
        {
          skillId: skill(i + 1),
          cost: i + 1 < LEVELS ? [{ id: SCROLL, num: 10 * (i + 1) }] : [],
          needSelf: COPIES[i + 1] ? [{ num: COPIES[i + 1]!, star: STARS }] : [],
        },
      ]),
    ),
  },
})
