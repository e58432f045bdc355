import type { getBeautyBase } from '#battle/battle.tables'
import type { getBeautyAppointment, getBeautyFavour, getBeautySkill } from '#features/gear/beauties/beauties.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { beautySkills } from '../../fights/skills'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew, USE } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { COIN } from '../things'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const SACHET = 460_001
const ROUGE = 460_002
const SCORE = 460_003
const JADE = 460_004
/** What she leaves when she is there already. */
export const KEEPSAKE = ROUGE
const TAKE = 3
extend(functionOpen, { [PC.BEAUTY_ID]: { name: '美人', playerLv: 14 } })
/** "beauties:date level": what each of a group needs. */
extend(factors, { 46001: { value: '1:1,2:3,3:6' } })
extend(itemNew, {
  [SACHET]: item('香囊', 'sachet', 4, '与美人约会时相赠。'),
  [ROUGE]: item('胭脂', 'rouge', 4, '赏赐美人，全体武将随之受益。'),
  [SCORE]: item('琴谱', 'scroll', 5, '美人研习后，技能更进一层。'),
  [JADE]: item('玉佩', 'jadeFish', 5, '宠幸美人的信物。'),
})

/** The last ones come with an invitation. */
const BEAUTIES = [
  ['大乔', 'daqiao'],
  ['小乔', 'xiaoqiao'],
  ['蔡文姬', 'caiwenji'],
  ['甄姬', 'zhenji'],
  ['孙尚香', 'sunshangxiang'],
  ['貂蝉', 'diaochan'],
] as const
const FIRST = 3
const inviteOf = (beauty: number) => 460_010 + beauty
extend(
  itemNew,
  Object.fromEntries(
    BEAUTIES.slice(FIRST).map(([name, icon], i) => [
      inviteOf(FIRST + i + 1),
      item(`${name}信笺`, icon, 6, `使用后可结识${name}；已结识则化为胭脂。`, { useType: USE.invite, label: TAKE }),
    ]),
  ),
)
const gain = (id: number, para: number) => ({ id, para })
const levels = <R>(most: number, make: (level: number) => R) => numbered(Array.from({ length: most }, (_, i) => make(i + 1)))
const price = (coins: number, id: number, num: number) => [
  { id: COIN, num: coins },
  { id, num },
]

export const beautyBase = table<typeof getBeautyBase>()(
  Object.fromEntries(
    BEAUTIES.map(([name, icon], i) => [
      i + 1,
      {
        name,
        icon,
        invite: i < FIRST ? undefined : inviteOf(i + 1),
        favourLib: 1 + (i % 2),
        appointmentLib: 1 + (i % 2),
        skill: 1 + (i % 2),
        awardItem: [{ id: ROUGE }],
        awardAttr: [gain(LIFE, 20), gain(ATTACK, 2)],
        awardMax: 100,
      },
    ]),
  ),
)
const libraries = [
  [LIFE, 80, ATTACK, 8],
  [DEFENCE, 5, CRIT, 20],
] as const
const both = <R>(make: (id: number, num: number, id2: number, num2: number) => R) =>
  numbered(libraries.map(([id, num, id2, num2]) => ({ lv: make(id, num, id2, num2) })))
/** `exp` takes her to the next level; the price is that of a single date. */
export const beautyAppointment = table<typeof getBeautyAppointment>()(
  both((id, num, id2, num2) =>
    levels(20, (lv) => ({ exp: 10 + 10 * lv, attr: [gain(id, num * lv), gain(id2, num2 * lv)], cost: price(500 * lv, SACHET, 1) })),
  ),
)
/** The price is that of the level itself. */
export const beautyFavour = table<typeof getBeautyFavour>()(
  both((id, num, id2, num2) =>
    levels(10, (lv) => ({ attr: [gain(id, 2 * num * lv), gain(id2, 2 * num2 * lv)], cost: price(2000 * lv, JADE, 2 * lv) })),
  ),
)
/** The price is that of the next level. */
export const beautySkill = table<typeof getBeautySkill>()(
  Object.fromEntries(
    beautySkills.map((steps, i) => [
      i + 1,
      {
        lv: levels(steps.length, (lv) => ({ skillMain: steps[lv - 1]!.id, appointmentLv: 2 * lv, cost: price(3000 * lv, SCORE, 2 * lv) })),
      },
    ]),
  ),
)
