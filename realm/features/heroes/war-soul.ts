/*
 * Runs the soul of a hero: waking it, raising its level and star, changing its branch and choosing
 * its skills. Branch, level and star lie on the hero and change through raise, while the chosen
 * skills are kept apart by hero and branch. Levels and stars take turns: a star's condition is the
 * level at which levels stop and the next star may be bought. The strengthener turns all this into
 * attributes.
 */
import { choicesAt, demandsOf, FROM, opensAt, PLACES, skillAt, soulAttributes } from '#features/heroes/war-soul/rules'
import type { SoulStar } from '#features/heroes/war-soul/war-soul.tables'
import { answers, type Me, own, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { fightsoulConsume, fightsoulUp, gainOfSoulSkill } from '../../tables/heroes/fightsoul'
import { type Hero, heroOf, leavers, raise, spendFor, strengtheners } from './heroes'

const FUNC = 521

/** By hero and branch, which skill lies in each place, counted from 1: a branch that is taken up again still has them. */
const chosen = own('soulSkills', () => ({}) as Record<number, Record<number, number[]>>)
/**
 * A hero without a soul reads as branch 0, level 0 and star 0.
 */
const soulOf = ({ soulBranch: branch = 0, soulLevel: level = 0, soulStar: star = 0 }: Hero) => ({ branch, level, star })
const starsOf = (branch: number): Readonly<Record<number, SoulStar>> => (fightsoulConsume[branch] ?? refuse('unknown')).lv
/** In his three places; they grow with the star. */
const skillsOf = (me: { player: Player }, hero: Hero) => {
  const { branch, star } = soulOf(hero)
  return PLACES.map((place) => {
    // A stored 2 takes the choice at index 1; 0 means none chosen and gives index -1, which finds
    // nothing.
    const choice = branch ? choicesAt(starsOf(branch), place)[(chosen(me)[hero.pid]?.[branch]?.[place - 1] ?? 0) - 1] : undefined
    return choice ? skillAt(choice, star) : 0
  })
}
strengtheners.push((me, hero) => {
  const { branch, level, star } = soulOf(hero)
  if (!branch || hero.stars < FROM) return [] // who has lost stars wakes it again with them
  return [...soulAttributes(fightsoulUp[level]!, starsOf(branch)[star]!), ...skillsOf(me, hero).flatMap((id) => gainOfSoulSkill(id) ?? [])]
})
leavers.push((me, { pid }) => void delete chosen(me)[pid])

const awake = (me: Me, pid: number) => {
  const hero = heroOf(me, pid)
  // A hero with a failureTime is only lent, so nothing may be spent on him.
  if (hero.failureTime) refuse('hero')
  if (hero.stars < FROM) refuse('level')
  return hero
}
/** Heroes by kind: copies of himself, then his camp. */
const pay = (me: Me, row: SoulStar, hero: Hero, given: readonly (readonly number[])[]) => {
  const { itemCost, ...heroes } = demandsOf(row)
  me.take(itemCost)
  spendFor(me, heroes, hero, given)
  const [ownPid, campCost] = given.map((pids) => [...pids])
  return { ownPid, campCost }
}

export default answers(FUNC, {
  PARTNER_GENERAL_GET_SOUL_INFO(me, pid) {
    const hero = heroOf(me, pid)
    return { ...soulOf(hero), skills: skillsOf(me, hero) }
  },
  PARTNER_GENERAL_ACTIVE_SOUL(me, pid, branch, ...given) {
    const hero = awake(me, pid)
    // Only the first branch is woken and paid for here; another one is taken up through the
    // switch.
    if (soulOf(hero).branch) refuse('unknown')
    const spent = pay(me, starsOf(branch)[1]!, hero, given)
    raise(me, pid, { soulBranch: branch, soulLevel: 1, soulStar: 1 })
    return { branch, ...spent }
  },
  PARTNER_GENERAL_SWITCH_SOUL_BRANCH(me, pid, branch) {
    const now = soulOf(awake(me, pid)).branch
    if (!now || now === branch || !starsOf(branch)) refuse('unknown')
    // Level and star carry over to the new branch, and nothing is charged.
    raise(me, pid, { soulBranch: branch })
    return { fighterId: pid, branch }
  },
  PARTNER_GENERAL_SOUL_LEVEL_UP(me, pid) {
    const { branch, level, star } = soulOf(awake(me, pid))
    // With a condition of 12 the level still rises from 11 to 12, then the next call is refused.
    if (level >= starsOf(branch)[star]!.condition) refuse('full')
    me.take(fightsoulUp[level]!.consume)
    raise(me, pid, { soulLevel: level + 1 })
    return { level: level + 1 }
  },
  PARTNER_GENERAL_SOUL_STAR_UP(me, pid, ...given) {
    const hero = awake(me, pid)
    const { branch, level, star } = soulOf(hero)
    // The price lies in the row of the star he has, not of the one he reaches. Waking reads row 1
    // too.
    const row = starsOf(branch)[star]!
    if (level < row.condition || !starsOf(branch)[star + 1]) refuse('early')
    const spent = pay(me, row, hero, given)
    raise(me, pid, { soulStar: star + 1 })
    return { star: star + 1, ...spent }
  },
  PARTNER_GENERAL_SWITCH_SOUL_SKILL(me, pid, at, skillId) {
    const hero = awake(me, pid)
    const { branch, star } = soulOf(hero)
    const stars = starsOf(branch)
    const place = PLACES[at] ?? refuse('unknown')
    const choice = choicesAt(stars, place).findIndex((one) => skillAt(one, star) === skillId)
    const before = skillsOf(me, hero)[at]
    if (star < opensAt(stars, place) || choice < 0 || before === skillId) refuse('unknown')
    // Filling an empty place is free; only replacing a skill costs something.
    if (before) me.take(stars[star]!.consumeSkill.slice(0, 1))
    const all = chosen(me)
    all[pid] ??= {}
    all[pid][branch] ??= [0, 0, 0]
    all[pid][branch][at] = choice + 1
    // The choice is not a field of the hero, so the change passed here is empty.
    raise(me, pid, {})
    return { fighterId: pid, skillId }
  },
})
