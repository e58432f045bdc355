// What levels, breakthroughs and stars cost and give.
import type { getGeneralBreach, getGeneralStar, getGeneralStarPhase, getGeneralUp } from '#features/heroes/roster/heroes.tables'
import { AttributeType } from '#state/texts'
import { table } from '../rows'
import { BREAKSTONE, COIN, HERO_EXP, PILL, TALLY } from '../things'

const { LIFE, ATTACK, DEFENCE, SPEED, CRIT } = AttributeType
const WHOLE = 10_000
const GROWING = [LIFE, ATTACK, DEFENCE]
/** A multiplier that a row doesn't name counts as none at all. */
const para = (more: number) => [...GROWING.map((id) => ({ id, para: WHOLE + more })), ...[SPEED, CRIT].map((id) => ({ id, para: WHOLE }))]
const upTo = <T>(from: number, to: number, row: (n: number) => T) =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, i) => [from + i, row(from + i)]))

export const HIGHEST_LEVEL = 120
/** The first evening leads to level 40; from there to the highest it is a month's way. */
const QUICK = 40
export const generalUp = table<typeof getGeneralUp>()(
  upTo(1, HIGHEST_LEVEL - 1, (level) => {
    const more = Math.round(Math.max(0, level - QUICK) ** 4 / 64)
    return {
      cost: [
        { id: HERO_EXP, num: 20 * level + more },
        { id: COIN, num: 60 * level + Math.round((more * level ** 2) / 4000) },
      ],
      limit: level === 30 ? [2, 20] : [],
    }
  }),
)
/** Levels that ask for a breakthrough, and the stones that it takes. From 100 on they come quickly: else a month's stones would lie about. */
const BREACHES = [
  [20, 10],
  [40, 50],
  [60, 200],
  [80, 600],
  [100, 1500],
  [105, 1800],
  [110, 2500],
  [115, 3200],
  [HIGHEST_LEVEL, 5000],
] as const
export const generalBreach = table<typeof getGeneralBreach>()(
  upTo(0, BREACHES.length, (breach) => {
    const [leveLimit, stones] = BREACHES[breach] ?? [HIGHEST_LEVEL, 0]
    const cost = [
      { id: BREAKSTONE, num: stones },
      ...(breach < 2 ? [] : [{ id: TALLY, num: breach - 1 }]),
      { id: COIN, num: 5000 * (1 + breach) },
    ]
    return {
      leveLimit,
      cost: stones ? cost : [],
      breakTime: breach,
      breakAttr: [{ id: LIFE, num: 200 * breach }],
      breakLvPara: para(300 * breach),
    }
  }),
)
/** What a hero has broken through to, once he stands at that level. */
export const breachAt = (level: number) => {
  const rows = Object.values(generalBreach)
  return rows.find(({ leveLimit }) => leveLimit >= level) ?? rows.at(-1)!
}

/** From so many stars to one more: copies, heroes of his camp, and any, each with so many stars. */
type Heroes = [copies?: [num: number, star: number], camp?: [num: number, star: number], any?: [num: number, star: number]]
const COSTS: Record<number, Heroes> = {
  1: [undefined, undefined, [1, 1]],
  2: [undefined, undefined, [1, 2]],
  3: [
    [1, 3],
    [1, 3],
  ],
  4: [
    [1, 4],
    [1, 4],
  ],
  5: [
    [1, 5],
    [1, 4],
    [1, 4],
  ],
  6: [
    [1, 5],
    [1, 5],
  ],
  7: [
    [1, 5],
    [2, 5],
  ],
  8: [
    [1, 5],
    [2, 5],
    [1, 6],
  ],
  9: [
    [2, 5],
    [2, 5],
    [1, 6],
  ],
}
const all = (one?: [num: number, star: number]) => (one ? [{ num: one[0], star: one[1] }] : [])
const CAPS = [40, 40, 40, 60, 100, HIGHEST_LEVEL]
const capOf = (stars: number) => CAPS[Math.min(stars, CAPS.length) - 1]!
/** Of what he has of himself, in ten-thousandths. */
const MORE = 800
/** What the next star brings: a level cap that stays isn't worth a word. */
const starText = (stars: number) => {
  const [cap, next] = [capOf(stars), capOf(stars + 1)]
  const more = Math.floor((1000 * MORE) / (WHOLE + MORE * (stars - 1))) / 10
  return [...(next > cap ? [`等级上限 ${cap} → ${next}`] : []), `生命、攻击、防御 +${more}%`].join('　')
}
const starRow = (stars: number) => {
  const [copies, camp, any] = COSTS[stars] ?? []
  return {
    needSelf: all(copies),
    campCost: all(camp),
    otherCost: all(any),
    aCost: [],
    specificCost: [],
    otherItem: [],
    itemCost: COSTS[stars] ? [{ id: PILL, num: stars }] : [],
    leveLimit: capOf(stars),
    starAttr: [],
    starLvPara: para(MORE * (stars - 1)),
    text: COSTS[stars] ? starText(stars) : '',
  }
}
const MOST_STARS = 13
/** With how many stars somebody of that level stands against the player. */
export const starsOfFoe = (level: number) => Math.min(MOST_STARS, 1 + Math.floor(level / 10))
export const generalStar = table<typeof getGeneralStar>()({ 1: { star: upTo(1, MOST_STARS, starRow) } })

/** Above ten stars a hero is raised in steps, for which `fighter` names the stars. */
const STEPS = ['开悟', '明心', '见性', '通玄']
const step = (stars: number, number: number) => ({
  name: `${STEPS[number - 1]}·${stars - 9}`,
  itemCost: [{ id: PILL, num: 20 * number }],
  starAttrS: [{ id: [LIFE, ATTACK, DEFENCE, CRIT][number - 1]! }],
  needSelf: number === STEPS.length ? all([1, 5]) : [],
  campCost: number === 2 ? all([1, 5]) : [],
  otherCost: number === 3 ? all([1, 5]) : [],
  aCost: [],
  otherItem: [],
})
export const generalStarPhase = table<typeof getGeneralStarPhase>()(
  upTo(10, MOST_STARS - 1, (stars) => ({
    leveLimit: HIGHEST_LEVEL,
    starAttr: GROWING.map((id) => ({ id })),
    step: upTo(1, STEPS.length, (number) => step(stars, number)),
  })),
)
/** What each step of a phase adds to its attribute. */
export const stepGains: Record<number, number> = { 1: 400, 2: 60, 3: 60, 4: 200 }
