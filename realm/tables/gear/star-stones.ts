import type { getStoneP, getStoneS } from '#features/gear/star-stones/star-stones.tables'
import type { getStone } from '#state/gear'
import { AttributeType } from '#state/texts'
import { item, itemNew, KIND } from '../itemNew'
import { extend, table } from '../rows'
import { COIN } from '../things'
import { tipsShow } from '../tipsShow'
import { GRADES, graded } from './treasureSkill'

const { LIFE, ATTACK, DEFENCE, CRIT, SPEED } = AttributeType
const DUST = 4200
const TOP = 10
/** By kind, from 1 on. */
const KINDS = [
  { name: '攻击星石', icon: 'ruby', id: ATTACK, num: 28 },
  { name: '防御星石', icon: 'geode', id: DEFENCE, num: 18 },
  { name: '生命星石', icon: 'gem', id: LIFE, num: 200 },
  { name: '速度星石', icon: 'crystal', id: SPEED, num: 4 },
]
export const stoneOfKind = (type: number, star: number) => 4100 + 10 * type + star
export const types = KINDS.map((_, i) => i + 1)
const all = KINDS.flatMap(({ name, icon, id, num }, i) =>
  Array.from({ length: TOP }, (_, n) => {
    const star = n + 1
    const des = '镶入武将的星石槽，两枚星石可激活星石技能。'
    const thing = item(`${'一二三四五六七八九十'[n]}星${name}`, icon, Math.min(star + 1, 9), des, { itemType: KIND.gem, bagType: 5 })
    return { id: stoneOfKind(i + 1, star), thing, row: { type: i + 1, star, attr: [{ id, num: num * star }] } }
  }),
)
extend(itemNew, {
  ...Object.fromEntries(all.map(({ id, thing }) => [id, thing])),
  [DUST]: item('星尘', 'starlight', 4, '星辰陨落所化，用于提升武将的星石等级。'),
})
export const stone = table<typeof getStone>()({
  4001: { type: 1, star: 3, attr: [{ id: ATTACK, num: 84 }] },
  4002: { type: 3, star: 5, attr: [{ id: LIFE, num: 1000 }] },
  ...Object.fromEntries(all.map(({ id, row }) => [id, row])),
})
const PLACES = 6
/** Each of the first levels opens one more place. */
export const stoneP = table<typeof getStoneP>()(
  Object.fromEntries(
    Array.from({ length: 20 }, (_, i) => {
      const lv = i + 1
      const attr = [
        { id: ATTACK, num: 12 * lv },
        { id: LIFE, num: 90 * lv },
      ]
      const cost = [
        { id: DUST, num: 5 * lv },
        { id: COIN, num: 2000 * lv },
      ]
      return [lv, { lv, attr, cost, unlock: Number(lv <= PLACES) }]
    }),
  ),
)

const PAIRS = types.flatMap((a) => types.filter((b) => b >= a).map((b) => [a, b]))
const skills = graded(
  [
    ['破军', '攻击提高#点', { id: ATTACK, num: 50 }],
    ['攻守', '伤害加成提高#%', { id: 43, num: 120 }],
    ['嗜血', '攻击加成提高#%', { id: 46, num: 120 }],
    ['疾袭', '暴击率提高#%', { id: CRIT, num: 160 }],
    ['铁壁', '防御提高#点', { id: DEFENCE, num: 34 }],
    ['不屈', '伤害减免提高#%', { id: 44, num: 120 }],
    ['游身', '格挡率提高#%', { id: 42, num: 160 }],
    ['回春', '生命提高#点', { id: LIFE, num: 360 }],
    ['生风', '生命加成提高#%', { id: 45, num: 120 }],
    ['流光', '速度提高#点', { id: SPEED, num: 6 }],
  ],
  82_000,
  [...GRADES, '传世', '绝世', '盖世', '无双', '至尊'],
)
const ATTACKS = 4
export const stoneS = table<typeof getStoneS>()(
  Object.fromEntries(
    PAIRS.map((type, i) => [
      i + 1,
      {
        type,
        skillT: `gemm_types${i < ATTACKS ? 1 : i < 7 ? 2 : 3}`,
        skillId: skills.filter(({ kind }) => kind === i).map(({ id, type: star }) => ({ id, star })),
      },
    ]),
  ),
)
export const gainOfStoneSkill = (skill: number) => skills.filter(({ id }) => id === skill).map(({ gain }) => gain)
extend(tipsShow, {
  89001: {
    text: '武将拥有六个星石槽，提升星石等级可逐一开启。<br/>每两枚星石组成一对，可激活一种星石技能，技能星级由星级较低的星石决定。<br/>同一武将不能重复激活相同的星石技能。',
  },
})
