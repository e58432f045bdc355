import { afterAll, expect, test, vi } from 'vitest'
import { BattleType, PLAYER } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { rng } from '../art/random'
import { fight } from '../fights/fight'
import { holdersOf } from '../fights/rivals'
import { strengthened } from '../fights/strength'
import { clock } from '../server/clock'
import { world } from '../server/world'
import { CELLS } from '../tables/battle'
import { personalInsNew } from '../tables/dailyCopies'
import { fighterTargetLoad } from '../tables/fighterTargetLoad'
import { generalStar, generalUp, HIGHEST_LEVEL, LEVELS_A_BREACH } from '../tables/generals'
import { itemNew, USE } from '../tables/itemNew'
import { mainIns } from '../tables/mainIns'
import { news } from '../tables/news'
import { task } from '../tables/task'
import { taskActiveR } from '../tables/taskActiveR'
import { equips } from './bag'
import { campOf, heroes } from './heroes'
import { newcomer } from './newcomer.fixture'
import { clearedOf } from './stages'

const DAYS = 7
/** Chance and the calendar are the same in each run. */
const BEGINNING = Date.parse('2026-12-24T08:00+08:00')
const HOUR = 3_600_000
const [EXP, CALL, CALLS] = [3, 1010, 1011]
/** So often he tries a stage that is too hard before he leaves it for the next visit, and so long a first evening is. */
const [TRIES, EVENING] = [4, 45]
const repeated = Object.values(task).filter(({ type }) => type < 3)
const numbers = (rows: object) => Object.keys(rows).map(Number)

/** A player who never pays, comes twice a day, and takes what is there: levels, stars, gear, the tower and the daily copies. */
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
    for (const [id, num] of Object.entries(one.player.bag))
      if ([USE.open, USE.take].includes(itemNew[id]?.useType ?? 0)) ask('BAG_USE_ITEM', [`${id}_${num}`])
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
  const riseOne = () => {
    const team = lineup()
    const spare = heroes(me).filter((hero) => !team.includes(hero) && hero.level === 1)
    return [...team, ...spare.filter(({ stars }) => stars < 5)].some((hero) => {
      const row = generalStar[1]!.star[hero.stars]
      if (!row?.itemCost.length || has(row.itemCost[0]!.id) < row.itemCost[0]!.num) return false
      const free = spare.filter((other) => other !== hero)
      const choose = (needs: { num: number; star: number }[] = [], fits: (other: typeof hero) => boolean = () => true) =>
        needs.flatMap(({ num, star }) =>
          Array.from({ length: num }, () => {
            const at = free.findIndex((other) => other.stars === star && fits(other))
            return at < 0 ? 0 : free.splice(at, 1)[0]!.pid
          }),
        )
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
    for (const [pool, thing] of [
      [2, CALLS],
      [1, CALL],
    ] as const)
      for (const count of [10, 1]) while (has(thing) >= count && ask('START_RECRUIT', pool, count));
    while (riseOne());
    one.train()
  }
  const climb = () => {
    for (const { insId, level } of Object.values(personalInsNew))
      if (level <= one.level && !(own().dailyCopies as unknown as number[] | undefined)?.includes(insId))
        one.fight(BattleType.NORMAL_FIGHT, `${insId}`)
    for (const { intType, insId } of Object.values(personalInsNew).reverse()) while (ask('NORMAL_INS_SWEEP', intType, insId, 1));
    const floor = () => 1 + ((own().towers?.[1] as { floor: number } | undefined)?.floor ?? 0)
    while (one.isOpen(PC.TOWER_ID) && one.fight(BattleType.TOWER_FIGHT, `1-${floor()}`));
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
      train()
      for (let fights = 0, lost = 0; fights < EVENING && lost <= TRIES && mainIns[one.next]; fights++) {
        if (one.fight()) continue
        lost++
        train()
      }
      claimAll()
      return { cleared: clearedOf(me), level: one.level, exp: has(EXP) }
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
    clock.shift += 1000 * (clock.startOf(clock.day() + 1) - clock.second()) + 8 * HOUR
  }
  const idle = days.flatMap(({ level, cleared }, i) => {
    const before = days[i - 1] ?? { level: 1, cleared: 0 }
    return cleared > before.cleared || news.some((one) => one.level > before.level && one.level <= level) ? [] : i + 1
  })
  expect(idle, 'days without a reason to come back').toEqual([])
  const last = days.at(-1)!
  expect([last.level > 26, last.cleared > 80, last.cleared < 120], JSON.stringify(days)).toEqual([true, true, true])
  // What one more level of his weakest hero takes is more than he has left.
  expect(last.exp).toBeLessThan(4 * generalUp[Math.min(...life.levels())]!.cost[0]!.num)
})

/** The same beast, beauties and artifacts as the lord has; a quarter more by titles, offices and what is worn. */
const MORE = { [AttributeType.LIFE]: 2500, [AttributeType.ATTACK]: 2500, [AttributeType.DEFENCE]: 2500 }
test('the last lord of the story waits for who has played a month, not a fortnight', () => {
  const TEAM = [206, 204, 103, 304, 105]
  const lord = holdersOf(Object.values(mainIns).at(-1)!.insId)
  const wins = (level: number, star: number) => {
    const warriors = TEAM.map((tid, i) =>
      strengthened({ tid, level, star, breach: Math.floor((level - 1) / LEVELS_A_BREACH), position: CELLS[i]! }, MORE),
    )
    return Array.from({ length: 10 }, (_, seed) => fight(seed, { ...lord, warriors }, lord)).filter(
      ({ report }) => report.whoWin === PLAYER,
    ).length
  }
  expect([wins(98, 8), wins(HIGHEST_LEVEL, 8) > 2]).toEqual([0, true])
})
