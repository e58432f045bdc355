import type { getFighterRefine, getFighterRefineCoordinate, Step } from '#features/heroes/quenching/quenching.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { ORE, SCROLL } from '../things'
import { tipsShow } from '../tipsShow'

/** What quenching makes of skills, for those who look at heroes that they haven't got. */
const SKILLS = 940
extend(functionOpen, { [PC.QUENCHINGID]: { name: '淬炼', playerLv: 10 }, [SKILLS]: { name: '淬炼', playerLv: 10 } })
extend(tipsShow, {
  41871: {
    text: '聚武可提升武将属性，每完成一阶的全部聚武即可升阶。<br/>升阶需要消耗道具与武将，部分阶级可使技能等级提升。<br/>武将达到等级后，可解锁更多淬炼类型。',
  },
})

const { LIFE, ATTACK, DEFENCE } = AttributeType
/** Steps of each class; the last has none. */
const STEPS = [4, 5, 6]
const KINDS = [1, 2, 3, 4] as const
/** By class, the ore for a step; each takes a little more than the one before. */
const COSTS = [10, 30, 80]
/** By kind of skill, what its steps raise in turn. */
const RAISED = { 1: [ATTACK, LIFE], 2: [LIFE, DEFENCE], 3: [DEFENCE, ATTACK], 4: [LIFE, ATTACK, DEFENCE] }
const GAIN = { [LIFE]: 300, [ATTACK]: 45, [DEFENCE]: 15 }
const HEROES = [
  { needSelf: [{ num: 1, star: 5 }] },
  { needSelf: [{ num: 1, star: 5 }], campCost: [{ num: 1, star: 5 }] },
  { needSelf: [{ num: 1, star: 5 }], campCost: [{ num: 1, star: 5 }], otherCost: [{ num: 1, star: 5 }] },
]

const won = { 1: {}, 2: {}, 3: {}, 4: {} } as Record<(typeof KINDS)[number], Record<number, number>>
const step = (order: number, n: number): Step =>
  Object.fromEntries(
    KINDS.flatMap((kind) => {
      const raised = RAISED[kind]
      const id = raised[(n - 1) % raised.length]!
      won[kind][id] = (won[kind][id] ?? 0) + GAIN[id]! * order
      return [
        [`cost${kind}`, [{ id: ORE, num: COSTS[order - 1]! + 2 * n }]],
        [`attr${kind}`, Object.entries(won[kind]).map(([one, num]) => ({ id: Number(one), num }))],
      ]
    }),
  )
export const fighterRefine = table<typeof getFighterRefine>()(
  Object.fromEntries(
    [...STEPS, 0].map((steps, i) => [
      i + 1,
      {
        times: numbered(Array.from({ length: steps }, (_, n) => step(i + 1, n + 1))),
        lvCost: steps ? [{ id: SCROLL, num: 5 * (i + 1) }] : [],
        ...HEROES[i],
      },
    ]),
  ),
)

const MIDDLE = { x: 324, y: 394 }
/** Over the middle like the rays of a rising sun; every other kind is run through the other way. */
const rays = (count: number, kind: number) =>
  Array.from({ length: count }, (_, i) => {
    const at = kind % 2 ? i : count - 1 - i
    const angle = Math.PI * (1 + (1.06 * at) / (count - 1) - 0.03)
    return { x: Math.round(MIDDLE.x + 252 * Math.cos(angle)), y: Math.round(MIDDLE.y + 8 + 214 * Math.sin(angle)) }
  })
export const fighterRefineCoordinate = table<typeof getFighterRefineCoordinate>()(
  Object.fromEntries(
    STEPS.map((count) => [count, { type: Object.fromEntries(KINDS.map((kind) => [kind, { coordinate: rays(count, kind) }])) }]),
  ),
)
