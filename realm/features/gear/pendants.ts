/*
 * Keeps a player's pendants, answers the commands that work on them or put them on, and handles
 * the gems set beside them. A worn pendant is recorded twice, by its belondTo and by its mid in
 * the hero's treasure list, and putting on or taking off has to change both. Attributes, skills
 * and gems reach the hero's strength through the strengthener registered here, and raise is called
 * for the wearer after a change. Commands with a price refuse bad requests before they take it,
 * and alter the pendant or hero only afterwards.
 */
import type {} from '#features/gear/pendants/pendants.messages'
import { type Entry, isFixed, luckLimit, WHOLE, worthOf } from '#features/gear/pendants/rules'
import type { Item } from '#state/items'
import { answers, type Me, own, pick, refuse } from '../../server/play'
import { newId, type Player } from '../../server/world'
import { factors, numbersOf, SHOW } from '../../tables/factors'
import { gainOfGem, gemUpgrade } from '../../tables/gear/gemUpgrade'
import { POOLS, skillsOf, treasureQuality, treasureRefine, treasureWash } from '../../tables/gear/pendants'
import { gainsOfSkills, treasureSkill } from '../../tables/gear/treasureSkill'
import { KIND } from '../../tables/itemNew'
import { COUNT } from '../../tables/task'
import { COIN } from '../../tables/things'
import { type Hero, heroOf, leavers, raise, strengtheners } from '../heroes/heroes'
import { hold, type Piece, powerOf } from './bag'

interface Skill {
  key: number
  value: number
}
/**
 * Refining changes itemId while first stays, and attributes are reckoned from first. belondTo is
 * the pid of the wearer, or 0 while the pendant is free.
 */
interface Pendant extends Piece {
  /** As what it came. */
  first: number
  attr: Entry[]
  skill: Skill[]
  /** What a recast has brought, until it is kept. */
  result?: { attr: Entry[]; skill: Skill[] }
  /** What each refinement has added, in ten-thousandths. */
  refined: number[]
  luck: number
}
export const pendants = own<Pendant[]>('pendants', () => [])
const find = (me: Me, id: number) => pendants(me).find(({ mid }) => mid === id) ?? refuse('unknown')
const numberOf = (factor: number) => Number(factors[factor]!.value)
/** Takes what the work on a pendant costs. A race counts the materials. */
const work = (me: Me, cost: Item[], times = 1) => {
  me.take(cost, times)
  // Coins are left out of the count: a cost of 3 stones and 1,000 coins, taken twice, counts as 6.
  me.did(COUNT.jadeWork, times * cost.reduce((sum, { id, num }) => sum + (id === COIN ? 0 : num), 0))
}

// What they are made of.
const anywhere = () => Math.floor(Math.random() * (WHOLE + 1))
const rollAttr = (build: number, key: number): Entry => ({ key, attrId: pick(POOLS[build - 1]!), m: anywhere(), build })
const gradeOf = (itemId: number) => treasureQuality[itemId]!.quality / 10
type Kept = readonly (Skill | undefined)[]
/** One for each key, no two of a kind. Now and then one is as good as the pendant, else it is a grade below. */
const rollSkills = (itemId: number, keys: readonly number[], kept: Kept = []) => {
  const grade = gradeOf(itemId)
  // What is kept holds its position in the list and its own key; the key from keys is used only
  // where nothing is kept.
  const skills = keys.map((_, i) => kept[i])
  for (const [i, key] of keys.entries()) {
    // Kept skills are in the array from the start, so a roll for the first position also avoids
    // one kept at the second.
    const isTaken = (id: number) => skills.some((one) => one && treasureSkill[one.value]!.linkId.includes(id))
    // Grade 5 draws from grade 4 about seven times in ten and otherwise from its own; grade 3 and
    // below draw from their own alone.
    const all = skillsOf(grade > 3 && Math.random() < 0.7 ? grade - 1 : grade)
    skills[i] ??= { key, value: pick(all.filter((id) => !isTaken(id))) }
  }
  return skills as Skill[]
}
const upTo = (count: number) => Array.from({ length: count }, (_, i) => i + 1)
/**
 * Grade 3 gets one attribute, grade 4 two and grade 5 three, each with its build equal to its key.
 * The second skill starts at grade 5.
 */
const make = (itemId: number) => ({
  first: itemId,
  attr: upTo(Math.min(3, gradeOf(itemId) - 2)).map((n) => rollAttr(n, n)),
  skill: rollSkills(itemId, upTo(gradeOf(itemId) < 5 ? 1 : 2)),
  refined: [],
  luck: 0,
})
/**
 * Reads the row of first rather than of itemId, so refinement counts through refined and not
 * through the changed item.
 */
const attrsOf = ({ first, attr, refined }: Pendant): Item[] =>
  attr.map((entry) => ({ id: entry.attrId, num: worthOf(treasureQuality[first], entry, refined) }))

const recordOf = (pendant: Pendant) => {
  const { mid: treasureId, itemId, first, belondTo: wear, attr, skill, result, refined } = pendant
  const shown = (entries: Entry[] = []) => entries.map((entry) => ({ ...entry, treasureId }))
  return {
    treasureId,
    itemId,
    initialItemId: first,
    wear,
    skill,
    refine: refined.length,
    refineAttrValue: refined,
    attr: shown(attr),
    unselectedAttr: shown(result?.attr),
    unselectedSkill: result?.skill ?? [],
    fightValue: powerOf([...attrsOf(pendant), ...gainsOfSkills(skill.map(({ value }) => value))]),
  }
}
const ADDED = 1
const CHANGED = 2
const tell = (me: Me, type: number, some: Pendant[]) => me.push('TREASURE_SYS_DATA', { type, treasureData: some.map(recordOf) })
// Pendants that come in through the bag are filled in by make and reported as added;
// TREASURE_COMBINE pushes its own and has to do both itself.
hold(KIND.treasure, pendants, (me, added) => tell(me, ADDED, added), make)
/** It has become another one, and so has who wears it. */
const changed = (me: Me, pendant: Pendant) => {
  tell(me, CHANGED, [pendant])
  if (pendant.belondTo) raise(me, pendant.belondTo, {})
}

// Who wears them, and the gems beside them.
const PLACES = [1, 2]
/** Gear, pendants and gems are counted on from each other. */
const FIRST_PENDANT = 5
const FIRST_GEM = 7
const BY_LEVEL = 1
const BY_STARS = 2
/**
 * Each entry is read as place, kind and need, so the numbers 5, 1, 60 would open place 5 at level
 * 60. A place without an entry refuses outright instead of giving false, and a kind other than the
 * two above asks for nothing.
 */
const isOpen = ({ level, stars }: Hero, place: number) => {
  const entries = factors[2714]!.value.split(';').map((entry) => entry.match(/\d+/g)!.map(Number))
  const [, kind, need = 0] = entries.find(([of]) => of === place) ?? refuse('unknown')
  return (kind !== BY_LEVEL || level >= need) && (kind !== BY_STARS || stars >= need)
}
/**
 * An emptied place holds 0, which is dropped here so that it is not taken for a mid.
 */
const wornBy = ({ treasure = [] }: Hero) => treasure.flatMap(({ value }) => value || [])
/** What a hero's pendants are worth. */
export const powerOfPendants = (me: { player: Player }, hero: Hero) =>
  powerOf(
    pendants(me)
      .filter(({ mid }) => wornBy(hero).includes(mid))
      .flatMap(attrsOf),
  )
const gemsOf = ({ gemItemIds = [] }: Hero) => gemItemIds.flatMap(({ value }) => value || [])
// Skills of the worn pendants and the hero's own treasureSkills go into gainsOfSkills as one list.
// A gem without a gain adds nothing.
strengtheners.push((me, hero) => {
  const worn = pendants(me).filter(({ mid }) => wornBy(hero).includes(mid))
  const skills = [...worn.flatMap(({ skill }) => skill), ...(hero.treasureSkills ?? [])]
  return [
    ...worn.flatMap(attrsOf),
    ...gainsOfSkills(skills.map(({ value = 0 }) => value)),
    ...gemsOf(hero).flatMap((id) => gainOfGem(id) ?? []),
  ]
})
/**
 * Returns a new list with the entry last, in place of any with the same key. The order therefore
 * shifts, and places must be looked up by key, not by index.
 */
const put = <T extends { key?: number }>(list: readonly T[] | undefined, one: T) => [
  ...(list ?? []).filter(({ key }) => key !== one.key),
  one,
]
/**
 * The pid has to be read before belondTo is cleared, as it is the only way back to the hero whose
 * place must be emptied.
 */
const takeOff = (me: Me, pendant: Pendant) => {
  const pid = pendant.belondTo
  pendant.belondTo = 0
  tell(me, CHANGED, [pendant])
  if (!pid) return
  const { treasure = [] } = heroOf(me, pid)
  raise(me, pid, { treasure: treasure.map((place) => (place.value === pendant.mid ? { ...place, value: 0 } : place)) })
}
// The pendants stay with the player and merely become free, whereas the gems exist only in the
// hero's list and so go back to the bag.
leavers.push((me, hero) => {
  const worn = pendants(me).filter(({ belondTo }) => belondTo === hero.pid)
  for (const pendant of worn) pendant.belondTo = 0
  if (worn.length) tell(me, CHANGED, worn)
  me.give(gemsOf(hero).map((id) => ({ id, num: 1 })))
})

// What is done in the workshop.
const FULL = 24_002
const BLESSINGS = 24_003
/**
 * Counts the player's combinations and is spent in TREASURE_LUCK; it is separate from the luck
 * that each pendant gathers by recasts.
 */
const blessing = own('blessing', () => ({ value: 0 }))
const LUCK = 24_001
const isRecastable = ({ itemId, refined }: Pendant) => !isFixed(refined.length) && treasureQuality[itemId]!.quality >= numberOf(25_002)
/**
 * "1_3" becomes [1, 3]. Blank parts are dropped, since Number would turn them into key 0.
 */
const keysIn = (text: string) => text.split('_').filter(Boolean).map(Number)
/**
 * The highest key in use, or 0 for an empty list; new keys are counted on from it.
 */
const fresh = (entries: readonly { key: number }[]) => Math.max(0, ...entries.map(({ key }) => key))

export default answers({
  TREASURE_INFO: (me) => ({ treasureData: pendants(me).map(recordOf) }),
  TREASURE_UP_OR_DOWN(me, id, pid, pos, off) {
    const pendant = find(me, id)
    if (off) {
      if (pendant.belondTo !== pid) refuse('unknown')
      takeOff(me, pendant)
      return { id, type: 1, partnerId: pid }
    }
    const hero = heroOf(me, pid)
    // Position 1 is checked as place 5 and position 2 as place 6. A pendant that is worn must be
    // taken off before it can be put on again, even by the same hero.
    if (!PLACES.includes(pos) || hero.failureTime || pendant.belondTo || !isOpen(hero, FIRST_PENDANT - 1 + pos)) refuse('unknown')
    const former = hero.treasure?.find(({ key }) => key === pos)?.value
    if (former) takeOff(me, find(me, former))
    pendant.belondTo = pid
    tell(me, CHANGED, [pendant])
    // The hero is fetched again because taking off the former pendant may have changed his list
    // since it was first read.
    raise(me, pid, { treasure: put(heroOf(me, pid).treasure, { key: pos, value: id }) })
    return { id, type: 0, partnerId: pid }
  },
  PARTNER_GENERAL_GEM(me, pid, type, gem, pos) {
    const hero = heroOf(me, pid)
    const { gemItemIds = [] } = hero
    const there = gemItemIds.find(({ key }) => key === pos)?.value ?? 0
    const row = gemUpgrade[gem] ?? refuse('unknown')
    if (type === 1) {
      // An occupied place must be emptied first, and one hero cannot carry the same gem twice.
      if (hero.failureTime || pos < FIRST_GEM || there || !isOpen(hero, pos) || gemsOf(hero).includes(gem)) refuse('unknown')
      me.take([{ id: gem, num: 1 }, ...row.consumeEquip.slice(0, 1)])
    } else {
      if (there !== gem) refuse('unknown')
      const [, id = 0, num = 0] = numbersOf(30_905)
      me.take([{ id, num }])
      me.give([{ id: gem, num: 1 }])
    }
    raise(me, pid, { gemItemIds: put(gemItemIds, { key: pos, value: type === 1 ? gem : 0 }) })
    return { type }
  },
  PARTNER_GENERAL_GEM_UP(me, pid, pos, gem) {
    const { consume, guide } = gemUpgrade[gem] ?? refuse('unknown')
    if (!guide) refuse('full')
    // Without a hero the gem lies in the bag, so the full price is taken there and the next gem is
    // given.
    if (!pid) {
      me.take(consume)
      me.give([{ id: guide, num: 1 }], SHOW.window)
      return { partnerId: 0 }
    }
    const { gemItemIds = [] } = heroOf(me, pid)
    // The gem in the place is part of the price: where three are needed, only two come from the
    // bag.
    if (gemItemIds.find(({ key }) => key === pos)?.value !== gem) refuse('unknown')
    // The one that he wears counts.
    me.take(consume.map((one) => (one.id === gem ? { ...one, num: one.num - 1 } : one)).filter(({ num }) => num > 0))
    raise(me, pid, { gemItemIds: put(gemItemIds, { key: pos, value: guide }) })
    return { partnerId: pid }
  },

  TREASURE_COMBINE(me, ids, kept) {
    const spent = ids.map((id) => find(me, id))
    const [first] = spent
    const { newId: made = 0, consumeH = [] } = treasureQuality[first?.itemId ?? 0] ?? refuse('unknown')
    const isOther = ({ itemId, belondTo }: Piece) => itemId !== first!.itemId || belondTo
    // The same id named twice finds the same object, so the set falls below five and one pendant
    // cannot pay for two.
    if (!made || spent.length !== 5 || new Set(spent).size < 5 || spent.some(isOther)) refuse('unknown')
    // The skills passed on are numbered from 1 again, as on a newly made pendant.
    const skill = kept ? (spent.find(({ mid }) => mid === kept) ?? refuse('unknown')).skill.map((one, i) => ({ ...one, key: i + 1 })) : []
    if (kept && !consumeH.length) refuse('unknown')
    if (kept) work(me, consumeH)
    for (const one of spent) pendants(me).splice(pendants(me).indexOf(one), 1)
    // Of the skills rolled here only the keys are used; the skills themselves are rolled once more
    // around the kept ones.
    const parts = make(made)
    const pendant = {
      mid: newId(),
      itemId: made,
      belondTo: 0,
      ...parts,
      skill: rollSkills(
        made,
        parts.skill.map(({ key }) => key),
        skill,
      ),
    }
    pendants(me).push(pendant)
    tell(me, ADDED, [pendant])
    me.pushAfter('REWARD_NOTICE', { type: SHOW.window, rewards: [{ type: KIND.treasure, id: made, num: 1, extra: pendant.mid }] })
    blessing(me).value++
    return { mids: [...ids], luck: blessing(me).value }
  },
  TREASURE_LUCK(me, claims) {
    const state = blessing(me)
    if (claims) {
      if (state.value < numberOf(FULL)) refuse('early')
      // Subtracting instead of clearing carries the surplus over: 25 against a need of 20 would
      // leave 5.
      state.value -= numberOf(FULL)
      const rewards = [...factors[BLESSINGS]!.value.matchAll(/\[(\d+),(\d+),(\d+)\]/g)]
      me.give(
        rewards.map(([, type, id, num]) => ({ type: Number(type), id: Number(id), num: Number(num) })),
        SHOW.window,
      )
    }
    return { luck: state.value }
  },
  TREASURE_RECAST_INFO: (me, id) => ({ luck: find(me, id).luck }),
  TREASURE_RECAST(me, id, attrKeys, skillKeys, wished) {
    const pendant = find(me, id)
    const { itemId, attr, skill } = pendant
    const { quality, costR = [], costRH = [], wishSkill = 0 } = treasureQuality[itemId]!
    const locked = { attr: keysIn(attrKeys), skill: keysIn(skillKeys) }
    const locks = locked.attr.length + locked.skill.length
    const known = (keys: number[], entries: { key: number }[]) => keys.every((key) => entries.some((entry) => entry.key === key))
    if (!isRecastable(pendant) || !known(locked.attr, attr) || !known(locked.skill, skill)) refuse('unknown')
    // At least one entry must stay open to the roll: with three attributes and two skills, four
    // locks are the most.
    if (locks && (quality < numberOf(24_004) || locks >= attr.length + skill.length)) refuse('unknown')
    const limit = luckLimit(factors[LUCK]!.value, quality)
    // A limit of 0 means there is no meter. A locked skill puts the lucky roll off, because the
    // wished skill needs the first position.
    const isLucky = !!limit && !!wishSkill && pendant.luck >= limit && !locked.skill.length
    const choices = wished.map((sub) => treasureWash[wishSkill]?.souId[sub]?.skillId ?? refuse('unknown'))
    if (isLucky && new Set(choices).size !== 3) refuse('unknown')
    // The extra price grows with the locks, so two locks cost costRH twice on top of costR.
    work(me, [...costR, ...(locks ? costRH.map((one) => ({ ...one, num: one.num * locks })) : [])])

    // Keys 1, 2, 3 with the first locked become 1, 5, 6: each new key is the highest old one plus
    // its position, so it cannot meet a locked one.
    const [lastAttr, lastSkill] = [fresh(attr), fresh(skill)]
    const kept = skill.map((one) => (locked.skill.includes(one.key) ? one : undefined))
    if (isLucky) kept[0] = { key: lastSkill + 1, value: pick(choices) }
    // Lies beside the current entries until it is saved; another recast replaces it.
    pendant.result = {
      attr: attr.map((entry, i) => (locked.attr.includes(entry.key) ? entry : rollAttr(entry.build, lastAttr + i + 1))),
      skill: rollSkills(
        itemId,
        skill.map((_, i) => lastSkill + i + 1),
        kept,
      ),
    }
    // Stops at the limit and waits there. With a limit of 0 it stays 0.
    pendant.luck = isLucky ? 0 : Math.min(limit, pendant.luck + 1)
    changed(me, pendant)
    return { luck: pendant.luck }
  },
  TREASURE_RECAST_SAVE(me, id) {
    const pendant = find(me, id)
    Object.assign(pendant, pendant.result ?? refuse('unknown'))
    // Without this the same result could be saved again after a later change.
    delete pendant.result
    changed(me, pendant)
    return { luck: pendant.luck }
  },
  TREASURE_REFINE(me, id) {
    const pendant = find(me, id)
    const { next, cost } = treasureRefine[pendant.itemId] ?? refuse('full')
    work(me, cost)
    delete pendant.result // it was rolled for what the pendant was
    pendant.itemId = next
    // The length of this list is the number of refinements, by which isFixed decides whether
    // recasting and customising are still allowed.
    pendant.refined.push(WHOLE)
    changed(me, pendant)
    return undefined
  },
  TREASURE_CUSTOM(me, id, attrKeys, washes, builds, skillKeys, skills) {
    const pendant = find(me, id)
    const { itemId, attr, skill, belondTo } = pendant
    const row = treasureQuality[itemId]!
    const choices = attrKeys.length + skillKeys.length
    if (!choices || belondTo || !row.madeA1?.length || isFixed(pendant.refined.length)) refuse('unknown')
    // attrKeys, washes and builds run in parallel: the same index in each describes one choice.
    // The build decides which list of the row the wash must come from.
    const chosenAttr = attrKeys.map((key, i) => {
      const entry = attr.find((one) => one.key === key) ?? refuse('unknown')
      const options = { 1: row.madeA1, 2: row.madeA2 }[entry.build] ?? row.madeA3
      const wash = treasureWash[washes[i] ?? 0] ?? refuse('unknown')
      if (entry.build !== builds[i] || !options?.some(({ num }) => num === washes[i])) refuse('unknown')
      return { ...entry, attrId: wash.attr!, m: wash.souId[1]!.attrRange![1]! } // as it was shown to whoever chose it
    })
    const chosenSkill = skillKeys.map((key, i) => {
      const place = skill.findIndex((one) => one.key === key)
      // The first skill is chosen from madeS1, a later one from madeS2.
      if (place < 0 || !(place ? row.madeS2 : row.madeS1)?.includes(skills[i]!)) refuse('unknown')
      return { key, value: skills[i]! }
    })
    // Naming a key or a skill twice is refused here, before the price for each choice is taken.
    if (new Set(attrKeys).size + new Set(skillKeys).size < choices || new Set(skills).size < skills.length) refuse('unknown')
    work(me, row.costA ?? [], choices)
    // A waiting recast would otherwise overwrite the chosen entries when saved.
    delete pendant.result
    // Whatever was not chosen is rolled anew, but keeps its key and build, unlike in a recast.
    pendant.attr = attr.map((entry) => chosenAttr.find(({ key }) => key === entry.key) ?? rollAttr(entry.build, entry.key))
    pendant.skill = rollSkills(
      itemId,
      skill.map(({ key }) => key),
      skill.map((one) => chosenSkill.find(({ key }) => key === one.key)),
    )
    changed(me, pendant)
    return undefined
  },
})
