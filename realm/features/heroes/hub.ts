/*
 * Pays back what heroes have cost, and turns one hero into another with the same stars. The
 * preview and the return itself share `returns`, which reads from the cost tables what lies
 * between the hero as he is and what he keeps. The return then takes its price, removes or lowers
 * the hero, and hands out that list. So the lists and `changeBack` must agree on the same
 * remainder, or a player would be paid for levels or stars that he still has. Star gains asked for
 * as texts go through `winStar`, one after another.
 */
import { KINDS } from '#features/heroes/roster/demands'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { answers, type Me, own, type Reward, refuse } from '../../server/play'
import { factors, SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { generalStar, generalStarPhase } from '../../tables/heroes/generals'
import { fighterDisplace } from '../../tables/heroes/hub'
import { KIND } from '../../tables/itemNew'
import { HERO_EXP, SOUL } from '../../tables/things'
import {
  become,
  grownFrom,
  type Hero,
  heroOf,
  keepers,
  raise,
  restOf,
  rowsFrom,
  SPIRIT,
  soulsFor,
  spend,
  takeAway,
  winStar,
} from './heroes'

const DISMISSAL = 1
const REBIRTH = 2
const ROLL_BACK = 3
/** What a roll-back leaves of a hero, and from how many stars on he can have one. */
const AFTER = { stars: 5, level: 100, breachLevel: 4 }
const FROM = 7
/** Roll-backs that cost a player nothing. */
export const freeRollBacks = own('freeRollBacks', () => ({ left: 3 }))

/** What stars above these, and the steps to the next one, have asked of him. */
const paidFrom = ({ stars, star2 = [] }: Hero, from: number) => [
  ...rowsFrom(generalStar[1]!.star, from, stars),
  ...rowsFrom(generalStarPhase, from, stars).flatMap(({ step }) => Object.values(step)),
  ...star2.flatMap((n) => generalStarPhase[stars]?.step[n] ?? []),
]
const starsFrom = (hero: Hero, from: number): Item[] => paidFrom(hero, from).flatMap(({ itemCost }) => itemCost)
/** The heroes too: copies as they were, for the others souls. */
const heroesFrom = (hero: Hero, from: number): Reward[] =>
  paidFrom(hero, from).flatMap(({ needSelf = [], campCost = [], otherCost = [] }) => [
    ...needSelf.map(({ num, star }) => ({ type: KIND.hero, id: hero.tid, num, extra: star })),
    ...[...campCost, ...otherCost].map(({ num, star }) => ({ id: SOUL, num: num * soulsFor(star) })),
  ])

/**
 * The lists only read the hero. `rowsFrom` yields nothing when the start lies at or above what he
 * has reached, so a low hero needs no case of his own.
 */
const returnsOf: Record<number, (hero: Hero) => Reward[]> = {
  // A hero of five stars gives 5 * 5 * 10 = 250 souls and 500 experience, besides what he was
  // raised with. For stars above his first ones just the items return, not the heroes spent.
  [DISMISSAL]: (hero) => [
    { id: SOUL, num: soulsFor(hero.stars) },
    { id: HERO_EXP, num: hero.stars * 100 },
    ...restOf(hero),
    ...starsFrom(hero, fighter[hero.tid]!.initialStar),
  ],
  [REBIRTH]: (hero) => grownFrom(hero),
  // At level 120 with breakthrough 5, the costs of levels 100 to 119 and of the breakthrough from
  // 4 to 5 come back.
  [ROLL_BACK]: (hero) => [
    ...grownFrom(hero, AFTER.level, AFTER.breachLevel),
    ...starsFrom(hero, AFTER.stars),
    ...heroesFrom(hero, AFTER.stars),
  ],
}
/** One entry for each thing. */
const join = (rewards: Reward[]) => {
  const all = new Map<string, Reward>()
  for (const { type = 0, extra = 0, id, num } of rewards) {
    // `extra` holds the stars of a returned copy, so copies of different stars stay separate
    // entries.
    const key = `${type} ${id} ${extra}`
    all.set(key, { ...(type && { type }), extra, id, num: num + (all.get(key)?.num ?? 0) })
  }
  return [...all.values()].filter(({ num }) => num > 0)
}
const returns = (me: Me, pids: readonly number[], kind: number) =>
  join(pids.flatMap((pid) => (returnsOf[kind] ?? refuse('unknown'))(heroOf(me, pid))))

/**
 * Reads a text like "1,50,7,20;51,99,7,40" as one list of numbers for each part between
 * semicolons.
 */
const numbers = (factor: number) => factors[factor]!.value.split(';').map((part) => part.match(/\d+/g)!.map(Number))
const priceOf = (me: Me, kind: number, { level }: Hero): Item[] => {
  if (kind === REBIRTH) {
    // The last row that starts at or below his level counts, so the rows must ascend: with starts
    // 1 and 51, level 60 pays by the second.
    const [, , id = 0, num = 0] = numbers(1615).findLast(([from = 0]) => from <= level)!
    return [{ id, num }]
  }
  const [, id = 0, num = 0] = numbers(1616)[0]!
  // Dismissal costs nothing, and a roll-back nothing while free ones are left.
  return kind === ROLL_BACK && !freeRollBacks(me).left ? [{ id, num }] : []
}
/** A spirit keeps his partner when he begins anew, and has the stars of whom he is linked to: there is no way back from those. */
const changeBack = (me: Me, kind: number, hero: Hero) => {
  const isSpirit = fighter[hero.tid]!.camp === SPIRIT
  // `keepers` refuses whoever is linked, so a spirit is shown to them as if he weren't. The hero
  // himself keeps his link.
  const seen = isSpirit ? { ...hero, linkPid: 0 } : hero
  if (keepers.some((keeps) => keeps(me, seen))) refuse('hero')
  if (kind === REBIRTH && hero.level === 1 && !hero.breachLevel) refuse('hero') // he has nothing to give back
  if (kind === REBIRTH) return raise(me, hero.pid, { level: 1, breachLevel: 0 })
  if (hero.stars < FROM || isSpirit) refuse('hero')
  const free = freeRollBacks(me)
  // The price was reckoned before this: with one left, this roll-back is still free and the next
  // one is paid for.
  free.left = Math.max(0, free.left - 1)
  const { stars, level, breachLevel } = AFTER
  const { breachLevel: breach = 0 } = hero
  // The smaller value wins, so nobody gains by it: a hero at level 80 stays at 80 and doesn't rise
  // to 100.
  return raise(me, hero.pid, { stars, star2: [], level: Math.min(level, hero.level), breachLevel: Math.min(breachLevel, breach) })
}

/** "hero_stars_[copies]_[…]" */
const readStar = (text: string) => {
  const [pid, star, ...lists] = text.split('_')
  // There must be one list for each kind, in the order of `KINDS`, and "[]" stands for none. A
  // broken pid becomes NaN, which matches no hero and is refused later.
  if (lists.length !== KINDS.length || !lists.every((list) => /^\[(\d+(,\d+)*)?\]$/.test(list))) refuse('unknown')
  return { pid: Number(pid), star: Number(star), given: lists.map((list) => list.match(/\d+/g)?.map(Number) ?? []) }
}

export default answers(PC.TONG_QUE, {
  PARTNER_GENERAL_COMPOUND: (me, texts) => ({
    list: texts.map((text) => {
      const { pid, star, given } = readStar(text)
      // The text names the stars he is to reach. Sent again after it has worked, it no longer fits
      // and spends nobody.
      if (heroOf(me, pid).stars + 1 !== star) refuse('hero')
      return winStar(me, pid, given)
    }),
  }),
  PARTNER_GENERAL_RETURNS: (me, pids, kind) => ({ rewards: returns(me, pids, kind) }),
  PARTNER_GENERAL_RETURN(me, pids, kind) {
    // The price and the change look at the first hero alone, so several at once are allowed just
    // for dismissal.
    if (!pids.length || (kind !== DISMISSAL && pids.length > 1)) refuse('unknown')
    // Reckoned before anything changes: afterwards a dismissed hero can't be found, and one at
    // level 1 has nothing to return.
    const rewards = returns(me, pids, kind)
    const hero = heroOf(me, pids[0]!)
    me.take(priceOf(me, kind, hero))
    if (kind === DISMISSAL) {
      takeAway(me, pids)
      me.push('PARTNER_REMOVE_NOTICE', { pids: [...pids] })
    } else changeBack(me, kind, hero)
    me.give(rewards, SHOW.window)
    return { freeNum: freeRollBacks(me).left }
  },
  PARTNER_GENERAL_DISPLACE(me, materials, tid, pid) {
    const hero = heroOf(me, pid)
    const { star, targetCamp } = fighterDisplace[fighter[hero.tid]!.camp] ?? refuse('unknown')
    const { num, costItem } = star[hero.stars] ?? refuse('hero')
    const target = fighter[tid] ?? refuse('unknown')
    // He keeps his stars, so the target must be able to have that many.
    const fits = targetCamp.includes(target.camp) && target.initialStar === AFTER.stars && target.maxStar! >= hero.stars && tid !== hero.tid
    if (!fits || materials.length !== num || materials.includes(pid) || keepers.some((keeps) => keeps(me, hero))) refuse('hero')
    me.take(costItem)
    // The materials are copies of the hero he turns into. What they were raised with comes back
    // through `spend`.
    spend(me, materials, (one) => one.tid === tid && one.stars === AFTER.stars)
    me.push('PARTNER_REMOVE_NOTICE', { pids: [...materials] })
    become(me, pid, tid)
    return undefined
  },
})
