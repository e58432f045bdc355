/*
 * Checks the balance of the game by playing it. One test drives a simulated player through seven
 * days of two visits and looks at his progress from evening to evening; the other searches for the
 * strength that the later stages demand and compares them. Chance is seeded and, in the first
 * test, the date is faked, so that results repeat. A visit collects, spends, fights and collects
 * again, relying on refused requests to end many of its loops.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { BattleType, PLAYER } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { rng } from '../art/random'
import { fight, strengthOf } from '../fights/fight'
import { holdersOf } from '../fights/rivals'
import { strengthened } from '../fights/strength'
import { clock } from '../server/clock'
import { world } from '../server/world'
import { artifactNew } from '../tables/artifactNew'
import { CELLS } from '../tables/battle'
import { beautyBase } from '../tables/beauties'
import { blacksmith } from '../tables/blacksmith'
import { personalInsNew } from '../tables/dailyCopies'
import { fighterTargetLoad } from '../tables/fighterTargetLoad'
import { generalStar, generalUp } from '../tables/generals'
import { itemNew, USE } from '../tables/itemNew'
import { mainIns } from '../tables/mainIns'
import { horse } from '../tables/mounts'
import { news } from '../tables/news'
import { relationF } from '../tables/relation'
import { task } from '../tables/task'
import { taskActiveR } from '../tables/taskActiveR'
import { tower } from '../tables/tower'
import { equips } from './bag'
import { campOf, heroes } from './heroes'
import { newcomer } from './newcomer.fixture'
import { clearedOf } from './stages'

const { LIFE, ATTACK, DEFENCE } = AttributeType
const DAYS = 7
/** Chance and the calendar are the same in each run. */
const BEGINNING = Date.parse('2026-12-24T08:00+08:00')
const HOUR = 3_600_000
const [EXP, HAY, CALL, CALLS] = [3, 15, 1010, 1011]
/** So often he tries a stage that is too hard before he leaves it for the next visit, and so long a first evening is. */
const [TRIES, EVENING] = [4, 45]
const repeated = Object.values(task).filter(({ type }) => type < 3)
const numbers = (rows: object) => Object.keys(rows).map(Number)

type Effort = [name: Parameters<ReturnType<typeof newcomer>['ask']>[0], ...about: unknown[]]
/** What makes everybody stronger, besides levels, stars and gear: each is done until it is refused. */
const EFFORTS: Effort[] = [
  ['GOD_BEAST_UP_LEVEL'],
  ['GOD_BEAST_USE_DAN', 1],
  ...numbers(artifactNew).flatMap((id): Effort[] => [
    ['ARTIFACT_STAR_UP', id],
    ['ARTIFACT_STRENGTHEN', id, 1],
    ['ARTIFACT_TALENT', id, 1],
    ['ARTIFACT_FORGE', id, 1],
  ]),
  ...numbers(beautyBase).flatMap((id): Effort[] => [
    ['BEAUTY_DATE', id],
    ['BEAUTY_GIFT', id, 1],
    ['BEAUTY_SKILL_UP', id],
    ['BEAUTY_FAVOR', id],
  ]),
  ...numbers(horse).flatMap((id): Effort[] => [
    ['HORSE_ACTIVE', id],
    ['HORSE_STAR_UP', id],
    ['HORSE_LEVEL_UP', id, [`${HAY}_500`]],
  ]),
  ...numbers(blacksmith).map((id): Effort => ['BLACKSMITH_EXP_UP', id]),
  ...[1, 2, 3].map((camp): Effort => ['TOTEMS_UP', camp]),
  ...numbers(relationF).flatMap((id) => [1, 2, 3, 4].map((grade): Effort => ['RELATION_ACTIVATE', id, grade])),
]

/** A player who never pays, comes twice a day, and takes what is there. */
const player = () => {
  const one = newcomer()
  const { ask, has, lineup } = one
  const me = { player: one.player }
  /** What a refusal undoes is put back as a copy: ask anew each time. */
  const own = () => one.player.own as Record<string, Record<string, never> | undefined>

  const claimAll = () => {
    ask('MAIL_EXTRACT', 0)
    ask(
      'EQUIP_SMELT',
      equips(me).flatMap(({ belondTo, mid }) => (belondTo ? [] : mid)),
    )
    // The entries are listed once, so a new item that comes out of an opened one waits for the
    // next claimAll.
    for (const [id, num] of Object.entries(one.player.bag))
      if ([USE.open, USE.take].includes(itemNew[id]?.useType ?? 0)) ask('BAG_USE_ITEM', [`${id}_${num}`])
    // The rewards of a stage are asked for before moving on; the loop ends when LOAD_STAGE is
    // refused. The stage is read anew in every round, as a refusal replaces the state.
    for (;;) {
      const { stage = 1 } = (own().road ?? {}) as { stage?: number }
      for (const id of numbers(fighterTargetLoad[stage]!.subId)) ask('LOAD_REWARD', id)
      if (!ask('LOAD_STAGE')) break
    }
    for (const { id } of repeated) ask('TASK_REWARD_RECEIVE', [id])
    for (const [type, { id }] of Object.entries(taskActiveR)) for (const box of numbers(id)) ask('TASK_REWARD_BOX', Number(type), box)
    ask('LEAD_OFFICIAL_REWARD')
    ask('LEAD_OFFICIAL_UP')
  }
  // Raises one hero by one star and tells whether it worked. The roster is read afresh on each
  // call, because a success uses up heroes and so changes what is left to give.
  const riseOne = () => {
    const team = lineup()
    const spare = heroes(me).filter((hero) => !team.includes(hero) && hero.level === 1)
    // Team members come first; spare heroes below five stars follow, so that they can grow into
    // the material that higher stars ask for.
    return [...team, ...spare.filter(({ stars }) => stars < 5)].some((hero) => {
      const row = generalStar[1]!.star[hero.stars]
      if (!row?.itemCost.length || has(row.itemCost[0]!.id) < row.itemCost[0]!.num) return false
      // This list is private to one candidate: splice takes a chosen hero out of it, so none is
      // given twice in a request.
      const free = spare.filter((other) => other !== hero)
      const choose = (needs: { num: number; star: number }[] = [], fits: (other: typeof hero) => boolean = () => true) =>
        needs.flatMap(({ num, star }) =>
          Array.from({ length: num }, () => {
            const at = free.findIndex((other) => other.stars === star && fits(other))
            // 0 marks a need that no free hero meets, and a single 0 stops the request below.
            return at < 0 ? 0 : free.splice(at, 1)[0]!.pid
          }),
        )
      // The strictest need chooses first. If otherCost went first, it could use up the copies with
      // the hero's own tid that needSelf cannot do without.
      const given = [
        choose(row.needSelf, ({ tid }) => tid === hero.tid),
        choose(row.campCost, (other) => campOf(me, other) === campOf(me, hero)),
        choose(row.otherCost),
      ]
      return !given.flat().includes(0) && !!ask('PARTNER_GENERAL_STAR_UP', hero.pid, ...given, [], [])
    })
  }
  const train = () => {
    one.grow()
    // Calls in tens while there are ten or more, then singly: 23 of a thing make two tens and
    // three ones if nothing is refused.
    for (const [pool, thing] of [
      [2, CALLS],
      [1, CALL],
    ] as const)
      for (const count of [10, 1]) while (has(thing) >= count && ask('START_RECRUIT', pool, count));
    while (riseOne());
    one.train()
  }
  const cultivate = () => {
    const own = lineup().flatMap(({ pid }): Effort[] => [
      ['POTENTIAL_UP', pid],
      ['POTENTIAL_STAR_UP', pid],
      ['PARTNER_GENERAL_STONE_LV_UP', pid],
    ])
    // The table's efforts come before those of the lineup. Each repeats until refused, so an
    // earlier one has the first claim on anything they share.
    for (const effort of [...EFFORTS, ...own]) while (ask(...effort));
  }
  const climb = () => {
    for (const { insId, level } of Object.values(personalInsNew))
      if (level <= one.level && !(own().dailyCopies as unknown as number[] | undefined)?.includes(insId))
        one.fight(BattleType.NORMAL_FIGHT, `${insId}`)
    // Object.values makes a new array, so reversing it leaves the table as it is; the later rows
    // are swept first.
    for (const { intType, insId } of Object.values(personalInsNew).reverse()) while (ask('NORMAL_INS_SWEEP', intType, insId, 1));
    const floor = (type: number) => 1 + ((own().towers?.[type] as { floor: number } | undefined)?.floor ?? 0)
    for (const type of numbers(tower)) while (one.isOpen(PC.TOWER_ID) && one.fight(BattleType.TOWER_FIGHT, `${type}-${floor(type)}`));
    while (one.fight(BattleType.LEVEL_TEST, `${1 + ((own().levelTest as { passed?: number } | undefined)?.passed ?? 0)}`));
    while (ask('TOWER_SWEEP', 1));
  }
  return {
    levels: () => lineup().map(({ level }) => level),
    visit(isFirst: boolean) {
      ask('ENTER_GAME')
      if (isFirst) {
        for (let day = 1; day <= 31; day++) if (ask('SIGN_IN_REWARD', day)) break
        for (let day = 1; day <= 7; day++) ask('ACTIVITY_LOGIN_REWARD', 1, day)
        ask('RAPID_COMBAT')
        climb()
      }
      claimAll()
      cultivate()
      train()
      // Ends after 45 fights, at the fifth loss, or when no stage is left. Losses add up over the
      // visit and are not reset by a win.
      for (let fights = 0, lost = 0; fights < EVENING && lost <= TRIES && mainIns[one.next]; fights++) {
        if (one.fight()) continue
        lost++
        train()
      }
      claimAll()
      return { cleared: clearedOf(me), level: one.level, stars: Math.max(...lineup().map(({ stars }) => stars)), exp: has(EXP) }
    },
  }
}

afterAll(() => {
  clock.shift = 0
  vi.restoreAllMocks()
  vi.useRealTimers()
})
test('the first week carries who never pays: on every day there is something new or the story goes on, and nothing heaps up unused', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: BEGINNING })
  world.opened = clock.startOf(clock.day() - 14)
  const random = rng('month')
  vi.spyOn(Math, 'random').mockImplementation(random)
  const life = player()
  const days: ReturnType<typeof life.visit>[] = []
  for (let day = 1; day <= DAYS; day++) {
    life.visit(true)
    clock.shift += 10 * HOUR
    days.push(life.visit(false))
    // From the evening visit to the start of the next day, then eight hours more. The clock's
    // seconds are turned into the milliseconds of shift.
    clock.shift += 1000 * (clock.startOf(clock.day() + 1) - clock.second()) + 8 * HOUR
  }
  const idle = days.flatMap(({ level, cleared, stars }, i) => {
    const before = days[i - 1] ?? { level: 1, cleared: 0, stars: 1 }
    // A news level counts if it was reached since the last evening: going from 10 to 12 counts 11
    // and 12, not 10.
    return cleared > before.cleared || stars > before.stars || news.some((one) => one.level > before.level && one.level <= level)
      ? []
      : i + 1
  })
  expect(idle, 'days without a reason to come back').toEqual([])
  const last = days.at(-1)!
  expect([last.level > 26, last.cleared > 65, last.cleared < 100], JSON.stringify(days)).toEqual([true, true, true])
  // What one more level of his weakest hero takes is more than he has left.
  expect(last.exp).toBeLessThan(4 * generalUp[Math.min(...life.levels())]!.cost[0]!.num)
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
    // Halves the range of the added life, attack and defence: 52,000 wide at first, it is below
    // 500 after seven steps. This assumes that a larger bonus does not win less often.
    let [low, high] = [-7000, 45_000]
    while (high - low > 500) {
      const middle = (low + high) / 2
      const team = { ...foe, warriors: teamWith(middle) }
      // Seeds 0 to 7 are the same for each bonus tried, so results differ by the bonus alone; four
      // wins of eight count as enough.
      const won = Array.from({ length: 8 }, (_, seed) => fight(seed, team, foe)).filter(({ report }) => report.whoWin === PLAYER)
      if (won.length < 4) low = middle
      else high = middle
    }
    // Here high is the smallest bonus tried that won enough, or 45,000 if none did.
    return strengthOf([{ warriors: teamWith(high) }])
  })
  return needs.reduce((sum, need) => sum + need) / needs.length
}
test('no stage of the later story is a wall, and the last ones wait for who has played a month', () => {
  const needs = Object.values(mainIns)
    .filter(({ chapter }) => chapter > 5)
    .map(({ insId }) => needOf(insId))
  // Measures a stage against the hardest before it, so an easy one between does not make the next
  // look like a jump. Needs of 100, 120, 110 and 126 give 1, 1.2, 0.92 and 1.05.
  const steps = needs.map((need, i) => need / Math.max(needs[0]!, ...needs.slice(0, i)))
  expect(Math.max(...steps)).toBeLessThan(1.15)
  // At the end of the sixth, the twelfth and the last chapter: who does all that is to be done is there after a day, a fortnight and a month.
  expect([needs[9]! > 145_000, needs[69]! > 500_000, needs.at(-1)! > 650_000], needs.map(Math.round).join()).toEqual([true, true, true])
  expect(Math.max(...needs)).toBeLessThan(800_000)
})
