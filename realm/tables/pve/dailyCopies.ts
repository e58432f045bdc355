import type { getPersonalInsNew } from '#features/pve/daily-copies/daily-copies.tables'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { hold } from '../battle/holds'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, HERO_EXP, JADE, ORE, PILL, SCROLL, TONIC } from '../things'

/** From the level at which the first kind opens: the trials' hub opens with it. */
const FIRST = 11
extend(functionOpen, {
  [PC.DAILYINS_ID]: { name: '每日副本', playerLv: FIRST },
  [PC.TRIAL_ID]: { name: '试炼', playerLv: FIRST },
})
extend(system, { [PC.DAILYINS_ID]: { name: '每日副本', functionId: PC.DAILYINS_ID, linkID: PC.DAILYINS_ID, gives: [] } })

/** Sweeps of a day, of each kind. */
export const TIMES = { free: 2, more: 3 }
/** How hard they are, from which of the player's levels on, and how strong their guards. */
const STEPS = [
  ['新兵', 11, 28],
  ['老兵', 14, 44],
  ['精锐', 20, 62],
  ['名将', 28, 82],
  ['霸主', 38, 104],
  ['神话', 50, 130],
] as const
/** Who waits there, and what is to be had at the first step and at the last. */
const KINDS: { name: string; playerLv: number; guards: number[]; gives: (step: number) => Item[] }[] = [
  {
    name: '铜钱副本',
    playerLv: FIRST,
    guards: [403, 304, 101],
    gives: (step) => [
      { id: COIN, num: 20_000 + 15_000 * step + 4000 * step * step },
      { id: 1005, num: 1 + step },
    ],
  },
  {
    name: '经验副本',
    playerLv: 12,
    guards: [204, 105, 401],
    gives: (step) => [
      { id: HERO_EXP, num: 6000 + 4000 * step + 1200 * step * step },
      { id: TONIC, num: 2 + 2 * step },
    ],
  },
  {
    name: '灵石副本',
    playerLv: 13,
    guards: [303, 103, 203],
    gives: (step) => [
      { id: BREAKSTONE, num: 20 + 25 * step },
      { id: ORE, num: 10 + 10 * step },
    ],
  },
  {
    name: '兵书副本',
    playerLv: 14,
    guards: [104, 301, 202],
    gives: (step) => [
      { id: SCROLL, num: 5 + 5 * step },
      { id: PILL, num: 2 + 2 * step },
    ],
  },
]
/** What the kinds are called, in their order. */
export const COPIES = KINDS.map(({ name }) => name)
const funcOf = (type: number) => 1300 + type
/** To the page of each kind. Low numbers: items name these ways among the first. */
const WAYS = [21, 22, 23, 24]
const idOf = (type: number, difficulty: number) => 410_000 + 100 * type + difficulty
for (const [i, { name, playerLv }] of KINDS.entries()) {
  const [type, func, way] = [i + 1, funcOf(i + 1), WAYS[i]!]
  extend(functionOpen, { [func]: { name, playerLv } })
  const gives = STEPS.map((_, step) => `personalInsNew.${idOf(type, step + 1)}`)
  extend(system, { [way]: { name, functionId: func, linkID: way, gives } })
}

export const personalInsNew = table<typeof getPersonalInsNew>()(
  Object.fromEntries(
    KINDS.flatMap(({ guards, gives, playerLv }, i) =>
      STEPS.map(([name, level, power], step) => {
        const [intType, difficulty] = [i + 1, step + 1]
        const insId = idOf(intType, difficulty)
        const showFighter = guards[Math.floor(step / 2)]!
        if (!fighter[showFighter]) throw new Error(`${showFighter} is no hero`)
        return [
          insId,
          {
            insId,
            intType,
            difficulty,
            name,
            func: funcOf(intType),
            level: Math.max(level, playerLv),
            showFighter,
            value: hold(insId, power, showFighter),
            reward: gives(step),
            cost: [{ id: JADE, num: 20 + 10 * step }],
          },
        ]
      }),
    ),
  ),
)
