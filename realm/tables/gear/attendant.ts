import { STARS } from '#features/gear/deputies/rules'
import { PC } from '#state/function-ids'
import type { getAttendant } from '#state/gear'
import { AttributeType } from '#state/texts'
import { DEPUTIES } from '../../art/heroes'
import { DEPUTY_CLIP } from '../../fights/skills'
import { effect, effectnew } from '../battle/effectnew'
import { AT_TARGET, showOf } from '../battle/effectshownew'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND } from '../itemNew'
import { extend, table } from '../rows'
import { COIN, JADE } from '../things'
import { graded } from './treasureSkill'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const ORDER = 4300
const TOP = 4
const PIECES = 7
extend(functionOpen, { [PC.ATTENDANT]: { name: '副将', playerLv: 16 } })
extend(factors, { [STARS]: { value: '5' } })
extend(itemNew, { [ORDER]: item('军令状', 'slips', 4, '立下军令状的副将战意更盛，用于副将升星。') })

const CAMPS = { wei: 1, shu: 2, wu: 3, qun: 8, shen: 5, mo: 6, ling: 7 }
/** Of the better ones, in the order in which they stand. */
const skills = graded(
  [
    ['固守', '所随武将受到的伤害减少#%', { id: 44, num: 160 }],
    ['先锋', '所随武将的攻击加成提高#%', { id: 46, num: 160 }],
    ['雪刃', '所随武将的暴击率提高#%', { id: CRIT, num: 220 }],
    ['神佑', '所随武将的生命加成提高#%', { id: 45, num: 160 }],
    ['噬魂', '所随武将造成的伤害提高#%', { id: 43, num: 160 }],
    ['神卜', '所随武将的格挡率提高#%', { id: 42, num: 260 }],
  ],
  85_000,
)
extend(effectnew, Object.fromEntries(skills.map(({ id }) => effect(id, DEPUTY_CLIP, showOf(AT_TARGET)))))
const COMMON = DEPUTIES.length - skills.length / (TOP + 1)
export const deputyAt = (place: number, star = 0) => 841_000 + 10 * (place + 1) + star
const all = DEPUTIES.flatMap(({ id: icon, name, camp, q }, place) =>
  Array.from({ length: TOP + 1 }, (_, star) => ({ place, star, icon, name, camp: CAMPS[camp], q })),
)
extend(
  itemNew,
  Object.fromEntries(
    all.map(({ place, star, icon, name, camp, q }) => [
      deputyAt(place, star),
      {
        ...item(name, icon, q, '追随武将左右的副将，可提升其属性。', { itemType: KIND.deputy, bagType: PIECES }),
        ...(camp < 8 && { cornerType: [camp, star] }),
      },
    ]),
  ),
)
export const attendant = table<typeof getAttendant>()(
  Object.fromEntries(
    all.map(({ place, star, name, camp, q }) => {
      const worth = q * (star + 1)
      const copies = 1 + Math.floor(star / 2)
      return [
        deputyAt(place, star),
        {
          name,
          quality: q,
          camp,
          star,
          ...(star < TOP && {
            nextStar: deputyAt(place, star + 1),
            costAttendant: [{ id: deputyAt(place), num: copies }],
            cost: [
              { id: ORDER, num: 10 * (star + 1) },
              { id: COIN, num: 5000 * q * (star + 1) },
            ],
          }),
          attr: [
            { id: ATTACK, num: 10 * worth },
            { id: LIFE, num: 80 * worth },
            { id: DEFENCE, num: 4 * worth },
          ],
          skillId: place < COMMON ? 0 : skills[(place - COMMON) * (TOP + 1) + star]!.id,
          resolve: [
            { id: ORDER, num: 4 * worth },
            { id: COIN, num: 1000 * worth },
          ],
          changeCost: camp < 8 ? [{ id: JADE, num: 20 * worth }] : [],
        },
      ]
    }),
  ),
)
/** What his skill gives his hero. */
export const gainOfDeputy = (row: number) => skills.filter(({ id }) => id === attendant[row]!.skillId).map(({ gain }) => gain)
