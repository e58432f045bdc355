import { afterAll, expect, test, vi } from 'vitest'
import { PLAYER } from '#battle/battle-type'
import { AttributeType } from '#state/texts'
import { rng } from '../../art/random'
import { fight, strengthOf } from '../../fights/fight'
import { holdersOf } from '../../fights/rivals'
import { strengthened } from '../../fights/strength'
import { clock } from '../../server/clock'
import { switches } from '../../server/switches'
import { world } from '../../server/world'
import { CELLS } from '../../tables/battle/battle'
import { generalUp } from '../../tables/heroes/generals'
import { mainIns } from '../../tables/main/mainIns'
import { news } from '../../tables/main/news'
import { BREAKSTONE, COIN, HERO_EXP, JADE, ORE } from '../../tables/things'
import { freePlayer, SMALL_PURSE } from './free-player.fixture'
import { clearedOf } from './stages'

const { LIFE, ATTACK, DEFENCE } = AttributeType
/**
 * DAYS=30 SEED=any lives longer and tells of each day, for whoever changes what stages ask for or what players earn: after a month he is in
 * the thirteenth or fourteenth chapter. From the third week on he may wait up to a week where a chapter begins whose camp beats his heroes'.
 * With PAYS=1 he pays a little, which puts him a week ahead by then.
 */
const { DAYS, SEED = 'month', PAYS } = process.env
const FIRST_DAYS = 5
/** Chance and the calendar are the same in each run. */
const BEGINNING = Date.parse('2026-12-24T08:00+08:00')
const HOUR = 3_600_000
/** Nobody stands still for longer: on each of so many days without a new stage, a new function, or a step of one of his heroes. */
const PATIENCE = 3
/** So often he tries a stage that is too hard before he leaves it for the next visit, and so long a first evening is. */
const TRIES = 4
const EVENING = 45

const sum = <T>(all: readonly T[], of: (one: T) => number) => all.reduce((before, one) => before + of(one), 0)
/** What comes of two visits a day. */
const live = (count: number) => {
  const late: (() => void)[] = []
  vi.spyOn(switches, 'after').mockImplementation((_, run) => late.push(run))
  const one = freePlayer(PAYS ? SMALL_PURSE : {})
  const visit = (isFirst: boolean) => {
    one.live(isFirst)
    for (let fights = 0, lost = 0; fights < EVENING && lost <= TRIES && mainIns[one.next]; fights++) {
      if (one.fight()) continue
      lost++
      one.train()
    }
    one.claimAll()
    for (const run of late.splice(0)) run()
  }
  return Array.from({ length: count }, (_, i) => {
    visit(true)
    clock.shift += 10 * HOUR
    visit(false)
    clock.shift += 1000 * (clock.startOf(clock.day() + 1) - clock.second()) + 8 * HOUR
    const team = one.lineup()
    const day = {
      cleared: clearedOf(one),
      functions: news.filter(({ level }) => level <= one.level).length,
      /** Stars and breakthroughs, and how far his heroes' skills are quenched. */
      steps: sum(team, ({ stars, breachLevel = 0, skillRefine = [] }) => stars + breachLevel + sum(skillRefine, ({ value = 0 }) => value)),
      power: one.power,
      level: one.level,
      exp: one.has(HERO_EXP),
      weakest: Math.min(...team.map(({ level }) => level)),
    }
    const purse = { copper: one.has(COIN), jade: one.has(JADE), stones: one.has(BREAKSTONE), ore: one.has(ORE) }
    if (DAYS) console.info(i + 1, JSON.stringify({ ...day, ...purse }))
    return day
  })
}

afterAll(() => {
  clock.shift = 0
  vi.restoreAllMocks()
  vi.useRealTimers()
})
test('the first days carry who never pays: he never waits two days for the next stage, and nothing heaps up unused', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: BEGINNING })
  world.opened = clock.startOf(clock.day() - 14)
  vi.spyOn(Math, 'random').mockImplementation(rng(SEED))
  const days = live(Number(DAYS ?? FIRST_DAYS))
  const isStill = days.map(({ cleared, functions, steps }, i) => {
    const before = days[i - 1]
    return cleared === before?.cleared && functions === before.functions && steps <= before.steps
  })
  expect(isStill.some((_, i) => i >= PATIENCE && isStill.slice(i - PATIENCE, i + 1).every(Boolean))).toBe(false)
  if (DAYS) return
  const waits = days.filter(({ cleared }, i) => cleared === days[i - 2]?.cleared)
  const last = days.at(-1)!
  expect([waits.length, last.level > 26, last.cleared > 80, last.cleared < 105], JSON.stringify(days)).toEqual([0, true, true, true])
  // What one more level of his weakest hero takes is more than he has left.
  expect(last.exp).toBeLessThan(4 * generalUp[last.weakest]!.cost[0]!.num)
})

/** Teams that players like. */
const TEAMS = [
  [303, 103, 206, 204, 304],
  [206, 101, 103, 304, 104],
  [206, 204, 103, 304, 105],
]
/** The power with which they win half of their fights at a stage. */
const needOf = (stage: number) => {
  const foe = holdersOf(stage)
  const needs = TEAMS.map((tids) => {
    const teamWith = (more: number) =>
      tids.map((tid, i) =>
        strengthened({ tid, level: 80, star: 7, breach: 3, position: CELLS[i]! }, { [LIFE]: more, [ATTACK]: more, [DEFENCE]: more }),
      )
    let [low, high] = [-7000, 80_000]
    while (high - low > 500) {
      const middle = (low + high) / 2
      const team = { ...foe, warriors: teamWith(middle) }
      const won = Array.from({ length: 8 }, (_, seed) => fight(seed, team, foe)).filter(({ report }) => report.whoWin === PLAYER)
      if (won.length < 4) low = middle
      else high = middle
    }
    return strengthOf([{ warriors: teamWith(high) }])
  })
  return needs.reduce((sum, need) => sum + need) / needs.length
}
test('no stage of the later story is a wall, and the last ones wait for who has played a month', () => {
  const needs = Object.values(mainIns)
    .filter(({ chapter }) => chapter > 5)
    .map(({ insId }) => needOf(insId))
  const steps = needs.map((need, i) => need / Math.max(needs[0]!, ...needs.slice(0, i)))
  expect(Math.max(...steps)).toBeLessThan(1.15)
  // At the end of the sixth, the twelfth and the last chapter. Whoever leaves nothing at all undone is there after a day, ten days and three
  // to four weeks, with less than this: artifacts, beauties and his beast fight beside him.
  expect([needs[9]! > 145_000, needs[69]! > 700_000, needs.at(-1)! > 1_000_000], needs.map(Math.round).join()).toEqual([true, true, true])
  expect(Math.max(...needs)).toBeLessThan(1_200_000)
})
