import type { getFlagGrade, getFlagLv, getFlagMain, getFlagWashLib } from '#features/gear/battle-flags/battle-flags.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { attrName } from '../attrName'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND, USE } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { COIN, FEATHER, SILK } from '../things'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const PIECES = 7
/** Among the pieces, those of flags. */
const FLAGS = 6
const NEEDED = 30
extend(functionOpen, { [PC.BATTLE_FLAG]: { name: '战旗', playerLv: 12 } })
extend(factors, { 66001: { value: '5' } }) // the stars from which a hero can carry one

/** By library: what its levels give most of. */
const FLAGS_THERE = [
  { name: '赤焰', grade: 4, main: ATTACK, each: 9 },
  { name: '玄武', grade: 4, main: DEFENCE, each: 6 },
  { name: '青龙', grade: 5, main: LIFE, each: 80 },
]
export const flagOfKind = (kind: number) => 66_000 + kind
const byKind = <R>(make: (flag: (typeof FLAGS_THERE)[number], kind: number) => R) =>
  numbered(FLAGS_THERE.map((flag, i) => make(flag, i + 1)))
extend(
  itemNew,
  Object.fromEntries(
    FLAGS_THERE.flatMap(({ name, grade }, i) => {
      const flag = flagOfKind(i + 1)
      const des = `集齐${NEEDED}枚可合成${name}旗。`
      const whole = { useType: USE.combine, usePara: NEEDED, out: [[KIND.flag, flag, 1]] as [number, number, number][], label: 3 }
      return [
        [flag, item(`${name}旗`, 'banner', grade, '军阵中的战旗，武将携带后提升属性。', { itemType: KIND.flag, bagType: 0 })],
        [flag + 100, item(`${name}旗碎片`, 'banner', grade, des, { bagType: PIECES, affiliation: FLAGS, ...whole })],
      ]
    }),
  ),
)
export const flagPieces = FLAGS_THERE.map((_, i) => ({ id: flagOfKind(i + 1) + 100, num: NEEDED }))
export const flagMain = table<typeof getFlagMain>()(
  Object.fromEntries(FLAGS_THERE.map((_, i) => [flagOfKind(i + 1), { gradeLv: i + 1, lvLib: i + 1 }])),
)

const GRADES = 5
const LEVELS = 20
const TITLES = ['旗', '大旗', '军旗', '王旗', '神旗']
const EXTRAS = [1, 1, 2, 3, 4]
const steps = (count: number) => Array.from({ length: count }, (_, i) => i + 1)
export const flagLv = table<typeof getFlagLv>()(
  byKind(({ main, each }) => ({
    lv: Object.fromEntries(
      steps(GRADES * LEVELS).map((lv) => {
        const attr = [LIFE, ATTACK, DEFENCE].map((id) => ({
          id,
          num: lv * ({ [LIFE]: 40, [ATTACK]: 4, [DEFENCE]: 3 }[id]! + (id === main ? each : 0)),
        }))
        const cost = [
          { id: COIN, num: 1000 * lv },
          { id: SILK, num: Math.ceil(lv / 5) },
        ]
        return [lv, { attr, cost }]
      }),
    ),
  })),
)

/** How much of each a random attribute can be, at the first grade. */
const RANDOM: [id: number, num: number][] = [
  [LIFE, 300],
  [ATTACK, 40],
  [DEFENCE, 24],
  [CRIT, 100],
  [43, 80],
  [44, 80],
]
const LUCK = [1, 1.5, 2]
const most = (id: number, num: number) => `${attrName[id]!.name}+${attrName[id]!.rate ? `${num / 100}%` : num}`
export const flagWashLib = table<typeof getFlagWashLib>()(
  Object.fromEntries(
    steps(GRADES).map((grade) => [
      grade,
      {
        subId: Object.fromEntries(
          RANDOM.flatMap(([id, num], i) =>
            LUCK.map((luck, n) => [10 * (i + 1) + n, { attr: [{ id, num: Math.round(num * luck * grade) }] }]),
          ),
        ),
      },
    ]),
  ),
)
export const flagGrade = table<typeof getFlagGrade>()(
  byKind(({ name, grade: first }) => ({
    grade: Object.fromEntries(
      steps(GRADES).map((grade) => [
        grade,
        {
          name: name + TITLES[grade - 1],
          quality: 10 * Math.min(9, first + grade - 1),
          lvMax: LEVELS * grade,
          cost: [
            { id: COIN, num: 20_000 * grade },
            { id: FEATHER, num: 10 * grade },
          ],
          extraNum: EXTRAS[grade - 1]!,
          extraLib: grade,
          desc: RANDOM.map(([id, num]) => `${most(id, num * grade)} ~ ${most(id, 2 * num * grade).split('+')[1]}`).join('<br/>'),
          washCost: [
            { id: COIN, num: 5000 * grade },
            { id: SILK, num: 2 * grade },
          ],
        },
      ]),
    ),
  })),
)
