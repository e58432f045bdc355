import type { getHorse, getHorseFetter, getHorseLv, getHorseStar, getHorseTalent } from '#features/gear/mounts/mounts.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND, USE } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { COIN, HAY, JADE } from '../things'
import { graded } from './treasureSkill'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const HARM = 43
const GUARD = 44
const NAME = '坐骑'
extend(functionOpen, { [PC.HORSE]: { name: NAME, playerLv: 12 } })
extend(system, { 57101: { name: NAME, functionId: PC.HORSE, gives: [] } })

/** So many stars must a hero have to ride. */
export const RIDES_FROM = 4
export const REBORN = { id: JADE, num: 50 }
extend(factors, {
  31002: { value: String(HAY) },
  31100: { value: `[${KIND.coin},${REBORN.id},${REBORN.num}]` },
  31101: { value: String(RIDES_FROM) },
})

type Kind = 0 | 1 | 2 | 3 | 4
const MOUNTS: [name: string, grade: number, card: string, skill: Kind][] = [
  ['黄骠马', 3, 'huangbiao', 0],
  ['大宛马', 3, 'dawan', 1],
  ['爪黄飞电', 4, 'feidian', 2],
  ['绝影', 4, 'jueying', 3],
  ['的卢', 5, 'dilu', 4],
  ['乌骓', 5, 'wuzhui', 1],
  ['照夜玉狮子', 6, 'yushizi', 3],
  ['赤兔', 6, 'chitu', 2],
]
const FIRST = 6201
const PIECE = 6301
const PIECES = 30
const TOP_LEVEL = 60
const TOP_STAR = 10
const TIERS = 5
extend(
  itemNew,
  Object.fromEntries(
    MOUNTS.flatMap(([name, grade, card], i) => {
      const icon = `horse/head/${card}.png`
      const out: [number, number, number][] = [[KIND.horse, FIRST + i, 1]]
      const pieces = { bagType: 7, affiliation: 4, useType: USE.combine, usePara: PIECES, out, label: 2 }
      return [
        [FIRST + i, item(name, icon, grade, '可供武将骑乘的名驹。', { itemType: KIND.horse, bagType: 0 })],
        [PIECE + i, item(`${name}碎片`, icon, grade, `集齐${PIECES}枚可得坐骑${name}，亦可用于坐骑升星。`, pieces)],
      ]
    }),
  ),
)
const skills = graded(
  [
    ['奔雷', '攻击提高#点', { id: ATTACK, num: 40 }],
    ['负重', '生命提高#点', { id: LIFE, num: 320 }],
    ['冲阵', '造成的伤害提高#%', { id: HARM, num: 120 }],
    ['掠影', '暴击率提高#%', { id: CRIT, num: 150 }],
    ['护主', '受到的伤害减少#%', { id: GUARD, num: 120 }],
  ],
  84_000,
)
export const gainOfMountSkill = (id: number) => skills.flatMap((skill) => (skill.id === id ? skill.gain : []))

const each = <R>(make: (grade: number, i: number, skill: Kind) => R) =>
  Object.fromEntries(MOUNTS.map(([, grade, , skill], i) => [FIRST + i, make(grade, i, skill)]))
const upTo = <R>(top: number, make: (n: number) => R) => numbered(Array.from({ length: top }, (_, i) => make(i + 1)))
const strength = (by: number) => [
  { id: LIFE, num: 20 * by },
  { id: ATTACK, num: 3 * by },
  { id: DEFENCE, num: by },
]
export const horse = table<typeof getHorse>()(
  each((grade, i) => ({
    name: MOUNTS[i]![0],
    quality: 10 * grade,
    card: MOUNTS[i]![2],
    initialStar: 1,
    attr: strength(8 * grade),
    upAttr: strength(Math.ceil(grade / 2)),
    sensitize: [{ id: PIECE + i, num: PIECES }],
  })),
)
export const horseLv = table<typeof getHorseLv>()(upTo(TOP_LEVEL, (lv) => ({ exp: 50 * (lv - 1) })))
/** Every other star teaches it its skill anew, a grade higher. */
export const horseStar = table<typeof getHorseStar>()(
  each((grade, i, skill) => ({
    star: upTo(TOP_STAR, (n) => ({
      cost:
        n > 1
          ? [
              { id: PIECE + i, num: 5 * n },
              { id: COIN, num: 5000 * n },
            ]
          : [],
      starAttr: strength(4 * grade * n),
      ...(n % 2 && { unlockSkill: 84_000 + 10 * skill + (n + 1) / 2 }),
    })),
  })),
)
const WORDS = ['初驯', '识途', '疾行', '通灵', '神骏']
export const horseTalent = table<typeof getHorseTalent>()(
  each((grade) => ({
    orderId: upTo(TIERS, (n) => ({
      name: WORDS[n - 1]!,
      needLv: 10 * n,
      talentAttr: [
        { id: CRIT, num: 10 * grade * n },
        { id: LIFE, num: 100 * grade * n },
      ],
    })),
  })),
)
const fetter = (name: string, grade: number, ...members: number[]) => ({
  name,
  quality: 10 * grade,
  need: members.map((n) => FIRST + n - 1),
  fetterAttr: strength(6 * grade),
  fetterReward: [
    { id: JADE, num: 100 * grade },
    { id: HAY, num: 500 * grade },
  ],
})
export const horseFetter = table<typeof getHorseFetter>()({
  1: fetter('边塞良驹', 3, 1, 2),
  2: fetter('魏武双骏', 4, 3, 4),
  3: fetter('舍身救主', 5, 2, 5, 6),
  4: fetter('人中马中', 6, 5, 7, 8),
})
