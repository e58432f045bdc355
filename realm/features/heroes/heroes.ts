import { KINDS, slotsOf } from '#features/heroes/roster/demands'
import type { Material } from '#features/heroes/roster/heroes.tables'
import type { Partly } from '#net/codec'
import type { Reply } from '#net/messages'
import type { HeroNeed } from '#play/heroes'
import type { Share } from '#play/players'
import { set } from '#set'
import type { Item } from '#state/items'
import { powerOf } from '../../fights/fight'
import { attributesOf, powerOfAttributes } from '../../fights/strength'
import { clock } from '../../server/clock'
import { vipLevel } from '../../server/credit'
import { answers, claim, holders, type Me, onArrival, onChange, own, refuse } from '../../server/play'
import { lords } from '../../server/strangers'
import { newId, type Player, world } from '../../server/world'
import { roomForHeroes } from '../../tables/commerce/vipAccess'
import { fighter } from '../../tables/fighter'
import { fightsoulUp } from '../../tables/heroes/fightsoul'
import { generalBreach, generalStar, generalStarPhase, generalUp, stepGains } from '../../tables/heroes/generals'
import { fighterLingSkill } from '../../tables/heroes/spirits'
import { KIND } from '../../tables/itemNew'
import { COUNT } from '../../tables/task'
import { SOUL } from '../../tables/things'

/** What the realm knows of a hero; the rest of the record is empty until a feature fills it in. */
export type Hero = Partly<Reply<'PARTNER_BASE_BO'>['partnerInfos'][number]> &
  Record<'pid' | 'tid' | 'level' | 'stars' | 'fightValue', number>

/** What features add to a hero's attributes: equipment, bonds, whatever he wears. */
export const strengtheners: ((me: { player: Player }, hero: Hero) => Item[])[] = []
/** His growth, or what a resonance lends him of it. */
export const grownOf = ({ tid, level, stars: star, breachLevel = 0, resonanceLevel = 0, resonanceBreachLevel = 0 }: Hero) => ({
  tid,
  star,
  level: Math.max(level, resonanceLevel),
  breach: Math.max(breachLevel, resonanceBreachLevel),
})
const attributesWith = (me: { player: Player }, hero: Hero) => {
  const values = attributesOf(grownOf(hero))
  for (const { id, num } of strengtheners.flatMap((more) => more(me, hero))) values[id] = (values[id] ?? 0) + num
  return Array.from(values, (value) => value ?? 0)
}
const reckon = (me: { player: Player }, hero: Hero) => {
  const attributes = attributesWith(me, hero)
  return set(hero, { attributes, fightValue: powerOfAttributes(attributes) })
}

/** So much of what he has of himself, in ten-thousandths. */
export const sharesOf = (hero: Hero, shares: readonly Share[]): Item[] => {
  const own = attributesOf(grownOf(hero))
  return shares.map(({ id, para }) => ({ id, num: Math.floor(((own[id] ?? 0) * para) / 10_000) }))
}

/** How often the player has won each hero. */
export const timesWon = own('heroesWon', () => ({}) as Record<number, number>)
/** Numbers of all heroes that he has ever had. */
export const everOwned = (me: { player: Player }) => Object.keys(timesWon(me)).map(Number)
const BEGINS_WITH = 206
/** Heroes who come with so few stars have no potential. */
const COMMON = 3
export const SPIRIT = 7
const make = (me: { player: Player }, tid: number, stars: number, more: Partial<Hero> = {}) => {
  const { initialStar, camp } = fighter[tid] ?? refuse('unknown')
  if (!more.failureTime) timesWon(me)[tid] = (timesWon(me)[tid] ?? 0) + 1
  const lingSkill = Number(camp === SPIRIT) // spirits have a skill of their own
  const potentialData = { id: Number(initialStar > COMMON) }
  return reckon(me, {
    pid: newId(),
    tid,
    level: 1,
    stars: stars || initialStar,
    breachLevel: 0,
    fightValue: 0,
    lingSkill,
    potentialData,
    ...more,
  })
}
export const heroes = own('heroes', (player: Player) => [make({ player }, BEGINS_WITH, 0)])
/** Those who stay: whoever is only lent counts for no goal and no ranking. */
export const ownHeroes = (me: { player: Player }) => heroes(me).filter(({ failureTime }) => !failureTime)
export const heroOf = (me: { player: Player }, pid: number) => heroes(me).find((hero) => hero.pid === pid) ?? refuse('unknown')
/** What all copies of a hero wear. */
export const skinOf = (me: Me, tid: number) => heroes(me).find((hero) => hero.tid === tid)?.wearSkin ?? 0
/** Changes a hero, of which the client hears before the answer. */
export const raise = (me: Me, pid: number, change: Partial<Hero>) => {
  const hero = reckon(me, set(heroOf(me, pid), change))
  me.push('PARTNER_UPDATE_LIST', { partnerInfos: [hero] })
  return hero
}
/** Features refuse whoever can't become somebody else as things are. */
export const hindrances: ((me: Me, pid: number, tid: number) => void)[] = []
/** He turns into another, who has other talents to choose from, at the same level. Whom the player never had, he has won by that. */
export const become = (me: Me, pid: number, tid: number) => {
  for (const hinder of hindrances) hinder(me, pid, tid)
  if (!timesWon(me)[tid]) {
    timesWon(me)[tid] = 1
    for (const come of comers) come(me, tid)
  }
  const mifa = heroOf(me, pid).mifa?.map((talent) => ({ ...talent, value: 0 }))
  return raise(me, pid, { tid, wearSkin: skinOf(me, tid), mifa, status: 0 })
}
/** Whose stars his are: awakened, he bears another name. */
export const bornAs = ({ tid, status }: Hero) => status || tid
/** The stars of his best one under that name; 0: he has none. */
export const starsOf = (me: { player: Player }, tid: number) =>
  Math.max(0, ...ownHeroes(me).map((hero) => (bornAs(hero) === tid ? hero.stars : 0)))
/** After a change of something that makes all heroes stronger. */
export const everybodyGains = (me: Me) => {
  for (const hero of heroes(me)) reckon(me, hero)
  me.push('PARTNER_UPDATE_LIST', { partnerInfos: heroes(me) })
}
/** His attributes, after the answer that tells of the change itself: the client compares them with those before. */
const tellAttributes = (me: Me, { pid, attributes = [], fightValue }: Hero) =>
  me.pushAfter('PARTNER_ATTR_UPDATE', {
    pid,
    fightValue,
    attrValues: [...attributes].flatMap((value, attrType) => (value ? { attrType, value } : [])),
  })

/** Features say who must not be spent: who fights, or holds what would be lost. */
export const keepers: ((me: Me, hero: Hero) => boolean)[] = [(_, { lock, linkPid, failureTime }) => !!(lock || linkPid || failureTime)]
/** What is done when a hero leaves: what he wears goes back into the bag. */
export const leavers: ((me: Me, hero: Hero) => void)[] = []
/** What is done when one comes. */
export const comers: ((me: Me, tid: number) => void)[] = []
const leave = (me: Me, hero: Hero) => {
  heroes(me).splice(heroes(me).indexOf(hero), 1)
  for (const tidy of leavers) tidy(me, hero)
}
/** Who was lent goes by himself when his time is up. */
onChange.push((me) => {
  const gone = heroes(me).filter(({ failureTime = 0 }) => failureTime && failureTime <= clock.second())
  for (const hero of gone) leave(me, hero)
  if (gone.length) me.push('PARTNER_REMOVE_NOTICE', { pids: gone.map(({ pid }) => pid) })
})
/** Takes heroes for good. The client removes them by the lists of the answer. */
export const takeAway = (me: Me, pids: readonly number[], fits: (hero: Hero) => boolean = () => true) => {
  if (new Set(pids).size < pids.length) refuse('hero')
  return pids.map((pid) => {
    const hero = heroOf(me, pid)
    if (keepers.some((keeps) => keeps(me, hero)) || !fits(hero)) refuse('hero')
    leave(me, hero)
    return hero
  })
}
/** What a hero of so many stars is worth in souls. */
export const soulsFor = (stars: number) => stars * stars * 10
/** The rows of a table from one level to another. */
export const rowsFrom = <R>(rows: Readonly<Record<number, R>>, from: number, to: number) =>
  Object.entries(rows).flatMap(([n, row]) => (Number(n) >= from && Number(n) < to ? [row] : []))
/** What levels and breakthroughs have cost him. */
export const grownFrom = ({ level, breachLevel = 0 }: Hero, fromLevel = 1, fromBreach = 0): Item[] =>
  [...rowsFrom(generalUp, fromLevel, level), ...rowsFrom(generalBreach, fromBreach, breachLevel)].flatMap(({ cost }) => cost)
/** What comes back of a hero who leaves: what he and his war soul were raised with, and a spirit's own skill. For copies that this has taken there are souls. */
export const restOf = (hero: Hero): Item[] => {
  const { tid, lingSkill = 0, soulLevel = 0 } = hero
  const skill = rowsFrom(fighterLingSkill[tid]?.subId ?? {}, 1, lingSkill)
  const souls = skill.flatMap(({ needSelf = [] }) => needSelf.map(({ num, star }) => ({ id: SOUL, num: num * soulsFor(star) })))
  const soul = rowsFrom(fightsoulUp, 1, soulLevel).flatMap(({ consume }) => consume)
  return [...grownFrom(hero), ...soul, ...skill.flatMap(({ cost }) => cost), ...souls]
}
/** Takes the heroes that the player has chosen as material. */
export const spend = (me: Me, pids: readonly number[], fits?: (hero: Hero) => boolean) =>
  void me.give(takeAway(me, pids, fits).flatMap(restOf))
/** A linked spirit is of his partner's camp. */
export const campOf = (me: { player: Player }, { tid, linkPid }: Hero): number => {
  const { camp } = fighter[tid]!
  return camp === SPIRIT && linkPid ? campOf(me, heroOf(me, linkPid)) : camp
}
/** Takes the heroes that the player has chosen: as many and as good as it takes, and nobody else. */
export const spendChosen = (me: Me, needs: readonly HeroNeed[], given: readonly number[], target?: Hero) => {
  const left = [...given]
  for (const { num, star, tid, camp } of needs) {
    const fits = (hero: Hero) => hero !== target && hero.stars === star && (tid ? hero.tid === tid : !camp || campOf(me, hero) === camp)
    const chosen = left.filter((pid) => fits(heroOf(me, pid))).slice(0, num)
    if (chosen.length < num) refuse('hero')
    spend(me, chosen)
    for (const pid of chosen) left.splice(left.indexOf(pid), 1)
  }
  if (left.length) refuse('hero')
}
/** Takes what a step asks of heroes: `given` lists them by kind. */
export const spendFor = (me: Me, row: Material, target: Hero, given: readonly (readonly number[])[]) => {
  const slots = slotsOf(row, { vo: target, camp: campOf(me, target) })
  KINDS.forEach((kind, i) => {
    const needs = slots.filter((slot) => slot.kind === kind)
    spendChosen(me, needs, given[i] ?? [], target)
  })
  me.take(row.otherItem ?? [])
}
/** Whoever rises takes the spirit with him to whom he is linked. */
const rise = (me: Me, hero: Hero, change: Partial<Hero>) => {
  tellAttributes(me, reckon(me, set(hero, change)))
  if (hero.linkPid) raise(me, hero.linkPid, { stars: hero.stars })
}

/** New heroes, as far as there is room. `resoureId`: where they come from, if the client shows that. */
export const admit = (me: Me, tid: number, num: number, stars: number, more: Partial<Hero> = {}, resoureId = 0) => {
  if (heroes(me).length + num > roomForHeroes(vipLevel(me))) refuse('heroesFull')
  const wearSkin = skinOf(me, tid)
  const added = Array.from({ length: num }, () => make(me, tid, stars, { wearSkin, ...more }))
  heroes(me).push(...added)
  me.push('ADD_PARTNER_NOTICE', { partnerInfos: added, resoureId })
  if (!more.failureTime) for (const come of comers) come(me, tid)
}
holders[KIND.hero] = {
  count: (me, tid) => heroes(me).filter((hero) => hero.tid === tid).length,
  give: (me, tid, num, stars) => admit(me, tid, num, stars),
  take: () => refuse('items'), // players choose which heroes to spend
}
const everyone = (me: Me) => ({ partnerInfos: heroes(me) })
onArrival.push((me) => me.push('PARTNER_BASE_BO', everyone(me)))

const capOf = ({ breachLevel = 0, stars }: Hero) =>
  Math.min(generalBreach[breachLevel]!.leveLimit, (generalStarPhase[stars] ?? generalStar[1]!.star[stars])!.leveLimit)
const climb = (me: Me, hero: Hero) => {
  const { cost, limit = [] } = generalUp[hero.level] ?? refuse('full')
  const [count = 0, level = 0] = limit
  if (hero.level >= capOf(hero) || heroes(me).filter((one) => one.level >= level).length < count) refuse('level')
  me.take(cost)
  hero.level++
  me.did(COUNT.raised)
}
const breakThrough = (me: Me, hero: Hero) => {
  const { cost, leveLimit } = generalBreach[hero.breachLevel ?? 0]!
  if (hero.level < leveLimit || !cost.length) refuse('level')
  me.take(cost)
  hero.breachLevel = (hero.breachLevel ?? 0) + 1
  me.did(COUNT.breaks)
}
const ONE_KEY = { level: 100, breach: 4 }

/** Steps that a hero has taken add to his attributes. */
strengtheners.push((_, { stars, star2 = [] }) => {
  const steps = Object.entries(generalStarPhase)
    .filter(([phase]) => Number(phase) <= stars)
    .flatMap(([phase, { step }]) => Object.entries(step).filter(([n]) => Number(phase) < stars || star2.includes(Number(n))))
  return steps.map(([n, { starAttrS }]) => ({ id: starAttrS[0]!.id, num: stepGains[Number(n)]! }))
})

const named = (given: readonly (readonly number[])[]) => {
  const [ownPid, campCost, otherCost, aCost, specificCost] = given.map((pids) => [...pids])
  return { ownPid, campCost, otherCost, aCost, specificCost }
}
const asPairs = (attributes: readonly number[]) => attributes.flatMap((value, key) => (value ? { key, value, valueStr: '' } : []))

/** One star more; `given` lists the heroes to be spent by kind. */
export const winStar = (me: Me, pid: number, given: readonly (readonly number[])[]) => {
  const hero = heroOf(me, pid)
  const row = hero.stars < fighter[hero.tid]!.maxStar && !generalStarPhase[hero.stars] ? generalStar[1]!.star[hero.stars] : undefined
  if (!row || hero.failureTime) refuse('full')
  me.take(row.itemCost)
  spendFor(me, row, hero, given)
  rise(me, hero, { stars: hero.stars + 1 })
  return { pid, star: hero.stars, ...named(given) }
}

/** Heroes of those whom nobody plays: without them, each new one would be the first of the realm. */
export const theirHeroes = lords.flatMap(({ playerId, team }) =>
  team.warriors.map((one) => ({ playerId, tid: one.tid, stars: one.star, fightValue: powerOf(one) })),
)
/** Among all heroes of that name. */
export const placeOf = (hero: Pick<Hero, 'tid' | 'fightValue'>) => {
  const all = [...theirHeroes, ...Object.values(world.players).flatMap((player) => heroes({ player }))]
  return 1 + all.filter(({ tid, fightValue }) => tid === hero.tid && fightValue > hero.fightValue).length
}

export default answers({
  PARTNER_BASE_BO: everyone,
  PARTNER_GENERAL_LEVEL_OR_BREAK(me, pid, type, target) {
    const hero = heroOf(me, pid)
    if (hero.resonance || hero.failureTime) refuse('hero')
    if (type && target !== (hero.breachLevel ?? 0) + 1) refuse('hero') // asked twice, it would be paid twice
    if (type) breakThrough(me, hero)
    else while (hero.level < target) climb(me, hero)
    reckon(me, hero)
    tellAttributes(me, hero)
    return { pid, type, level: type ? hero.breachLevel! : hero.level, fightValue: hero.fightValue }
  },
  PARTNER_GENERAL_ONE_KEY_UP(me, pid, target) {
    const hero = heroOf(me, pid)
    if (hero.resonance || hero.failureTime) refuse('hero')
    while (hero.level < Math.min(target, ONE_KEY.level) || (hero.breachLevel ?? 0) <= ONE_KEY.breach)
      if (hero.level >= generalBreach[hero.breachLevel ?? 0]!.leveLimit) breakThrough(me, hero)
      else climb(me, hero)
    raise(me, pid, {})
    return undefined
  },
  PARTNER_GENERAL_STAR_UP: (me, pid, ...given) => winStar(me, pid, given),
  PARTNER_GENERAL_STAR_UP_SECOND_STAGE(me, pid, step, ...given) {
    const hero = heroOf(me, pid)
    const phase = fighter[hero.tid]!.starLib2.includes(hero.stars) ? generalStarPhase[hero.stars] : undefined
    const row = phase?.step[step] ?? refuse('unknown')
    if (hero.failureTime) refuse('hero')
    hero.star2 ??= []
    claim(hero.star2, step)
    me.take(row.itemCost)
    spendFor(me, row, hero, given)
    tellAttributes(me, reckon(me, hero))
    return { pid, star: hero.stars, star2: hero.star2, ...named(given) }
  },
  PARTNER_GENERAL_STAR_UP_SECOND(me, pid) {
    const hero = heroOf(me, pid)
    const steps = Object.keys(generalStarPhase[hero.stars]?.step ?? refuse('unknown'))
    if (hero.failureTime || hero.star2?.length !== steps.length || hero.stars >= fighter[hero.tid]!.maxStar) refuse('full')
    rise(me, hero, { stars: hero.stars + 1, star2: [] })
    return { pid, star: hero.stars }
  },
  PARTNER_GENERAL_ATTR: (me, pid) => ({ pid, attrInfo: asPairs(attributesWith(me, heroOf(me, pid))) }),
  PARTNER_GENERAL_ATTR_PREVIEW: (me, pid, level, stars, breachLevel, _camp, steps) => ({
    star2: [...steps],
    attrInfo: asPairs(attributesWith(me, { ...heroOf(me, pid), level, stars, breachLevel, star2: [...steps] })),
  }),
  PARTNER_GENERAL_LOCK(me, pid, lock) {
    raise(me, pid, { lock: Number(lock) })
    return { pid, lock: Number(lock) }
  },
  PARTNER_GENERAL_RANK(me, only) {
    const asked = heroes(me).filter(({ pid }) => !only || pid === only)
    return { ranks: asked.map((hero) => ({ key: hero.pid, value: placeOf(hero) })) }
  },
})
