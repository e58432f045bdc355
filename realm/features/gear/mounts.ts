/*
 * Keeps a player's mounts, their growth and their riders, and turns them into strength. A mount
 * comes as a whole item and waits to be collected, or is bought at once with pieces; both ways end
 * in settle. The rider is recorded only on the hero, as horseId, so it is searched for and
 * survives changes of the mount. A mount strengthens its rider, a complete set strengthens every
 * hero, and change or settle tells the player and recalculates whoever is affected.
 */
import { OWNED, skillAt, talentAt, WAITS } from '#features/gear/mounts/rules'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { answers, claim, holders, type Me, own, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { factors, SHOW } from '../../tables/factors'
import { gainOfMountSkill, horse, horseFetter, horseLv, horseStar, horseTalent, REBORN, RIDES_FROM } from '../../tables/gear/mounts'
import { itemNew, KIND } from '../../tables/itemNew'
import { everybodyGains, heroes, heroOf, leavers, raise, rowsFrom, strengtheners } from '../heroes/heroes'
import { powerOf } from './bag'

/**
 * Who rides it is not kept here, so replacing the whole record leaves the rider in the saddle.
 */
interface Mount {
  level: number
  /** Towards the next level. */
  exp: number
  star: number
}
const fresh = (id: number): Mount => ({ level: 1, exp: 0, star: horse[id]!.initialStar })
const [FIRST = 0] = Object.keys(horse).map(Number)
/** Every lord has a horse. */
const stable = own('mounts', () => ({ [FIRST]: fresh(FIRST) }) as Record<number, Mount>)
/** What all mounts have learned together. */
export const mountLevels = (me: { player: Player }) => Object.values(stable(me)).reduce((sum, { level }) => sum + level, 0)
/** Won whole, and not yet led into the stable. */
const waiting = own<number[]>('mountsWaiting', () => [])
const rewarded = own<number[]>('mountFetters', () => [])

const mountOf = (me: { player: Player }, id: number) => stable(me)[id] ?? refuse('unknown')
/**
 * upAttr grows with the level: 5 per level gives 15 at level 3. Parts whose row is lacking add
 * nothing.
 */
const gains = (id: number, { level, star }: Mount): Item[] => {
  const { orderId } = horseTalent[id]!
  const stars = horseStar[id]!.star
  const { attr, upAttr } = horse[id]!
  return [
    ...attr,
    ...upAttr.map(({ id, num }) => ({ id, num: num * level })),
    ...(orderId[talentAt(orderId, level)]?.talentAttr ?? []),
    ...(stars[star]?.starAttr ?? []),
    ...gainOfMountSkill(skillAt(stars, star)),
  ]
}
/**
 * A mount that still waits does not count towards a set.
 */
const isWhole = (me: { player: Player }, fetter: number) => horseFetter[fetter]!.need.every((id) => stable(me)[id])
strengtheners.push((me, { horseId = 0 }) => [
  ...(horseId ? gains(horseId, mountOf(me, horseId)) : []),
  ...Object.values(horseFetter).flatMap(({ id, fetterAttr }) => (isWhole(me, id) ? fetterAttr : [])),
])

const riderOf = (me: Me, id: number) => heroes(me).find(({ horseId }) => horseId === id)?.pid ?? 0
const recordOf = (me: Me, id: number) => {
  const mount = mountOf(me, id)
  const talent = talentAt(horseTalent[id]!.orderId, mount.level)
  return { ...mount, horseId: id, refId: id, talent, partnerId: riderOf(me, id), fightValue: powerOf(gains(id, mount)) }
}
const bookOf = (me: Me, ids: readonly number[]) =>
  ids.flatMap((key) => (stable(me)[key] ? { key, value: OWNED } : waiting(me).includes(key) ? { key, value: WAITS } : []))
/**
 * A waiting mount has no record, as recordOf would refuse it, and shows only in the book.
 */
const tell = (me: Me, ...ids: number[]) =>
  me.push('HORSE_DATA_MSG', { horses: ids.filter((id) => stable(me)[id]).map((id) => recordOf(me, id)), bookList: bookOf(me, ids) })
leavers.push((me, { horseId }) => void (horseId && tell(me, horseId)))

const settle = (me: Me, id: number) => {
  // The mount must be in the stable first, since isWhole looks there. All heroes are recalculated
  // only if this one completes a set.
  stable(me)[id] = fresh(id)
  if (Object.values(horseFetter).some((fetter) => fetter.need.includes(id) && isWhole(me, fetter.id))) everybodyGains(me)
  tell(me, id)
}
const isKnown = (me: Me, id: number) => !!stable(me)[id] || waiting(me).includes(id)
holders[KIND.horse] = {
  count: (me, id) => Number(!!stable(me)[id]),
  give(me, id, num) {
    // Two of an unknown mount give more = 1: one waits, the other comes back as its pieces. For a
    // known mount all of them become pieces.
    const more = num - Number(!isKnown(me, id))
    if (more < num) waiting(me).push(id)
    if (more) me.give(horse[id]!.sensitize.map((piece) => ({ ...piece, num: piece.num * more }))) // of each he has one
    tell(me, id)
  },
  take: () => refuse('items'),
}

const HAY = Number(factors[31002]!.value)
const EXP = itemNew[HAY]!.usePara
/** All that has been spent on it. */
const spentOn = (id: number, { level, exp, star }: Mount) => {
  // For level 3 with 10 exp and rows of 50 and 100 this is 160, and at 1 exp per hay 160 hay.
  // Level 1 itself cost nothing, hence the start at row 2.
  const all = rowsFrom(horseLv, 2, level + 1).reduce((sum, row) => sum + row.exp, exp)
  const spent = new Map([[HAY, Math.floor(all / EXP)]])
  for (const { cost } of rowsFrom(horseStar[id]!.star, horse[id]!.initialStar + 1, star + 1))
    for (const { id, num } of cost) spent.set(id, (spent.get(id) ?? 0) + num)
  // What adds up to 0 is left out, so an untouched mount gives an empty list, which refuses its
  // rebirth.
  return [...spent].flatMap(([id, num]) => (num ? { id, num } : []))
}
/** After a change of the mount, which its rider feels. */
const change = (me: Me, id: number, now: Partial<Mount>) => {
  Object.assign(mountOf(me, id), now)
  tell(me, id)
  const rider = riderOf(me, id)
  if (rider) raise(me, rider, {})
  return undefined
}

export default answers(PC.HORSE, {
  HORSE_INFO: (me) => ({
    horses: Object.keys(stable(me)).map((id) => recordOf(me, Number(id))),
    bookList: bookOf(me, Object.keys(horse).map(Number)),
    fetters: rewarded(me),
  }),
  HORSE_WEAR(me, pid, id) {
    const hero = heroOf(me, pid)
    const before = hero.horseId ?? 0
    if (id) {
      mountOf(me, id)
      if (hero.failureTime || before === id) refuse('hero')
      if (hero.stars < RIDES_FROM) refuse('level')
      const rider = riderOf(me, id)
      // The former rider gets off first, or riderOf would find two heroes with this mount.
      if (rider) raise(me, rider, { horseId: 0 })
    } else if (!before) refuse('unknown')
    raise(me, pid, { horseId: id })
    tell(me, ...[before, id].filter(Boolean))
    return undefined
  },
  HORSE_ACTIVE(me, id) {
    if (isKnown(me, id)) refuse('taken')
    me.take((horse[id] ?? refuse('unknown')).sensitize)
    settle(me, id)
    return undefined
  },
  HORSE_COLLECT(me, id) {
    const at = waiting(me).indexOf(id)
    if (at < 0) refuse('unknown')
    waiting(me).splice(at, 1)
    settle(me, id)
    return undefined
  },
  HORSE_LEVEL_UP(me, id, items) {
    let { level, exp } = mountOf(me, id)
    for (const text of items) {
      const [item, num = 0] = text.split('_').map(Number)
      if (item !== HAY) refuse('unknown')
      me.take([{ id: HAY, num: 1 }], num)
      exp += EXP * num
    }
    const before = level
    // 160 exp at level 1 pays 50, then 100, and leaves 10 at level 3. The loop stops at the last
    // row, where next is undefined.
    for (let next = horseLv[level + 1]; next && exp >= next.exp; next = horseLv[level + 1]) {
      exp -= next.exp
      level++
    }
    // At the top level a remainder smaller than one hay is accepted if a level was gained.
    if (!horseLv[level + 1] && (before === level || exp >= EXP)) refuse('full') // what is too much would be lost
    return change(me, id, { level, exp })
  },
  HORSE_STAR_UP(me, id) {
    const star = mountOf(me, id).star + 1
    me.take((horseStar[id]!.star[star] ?? refuse('full')).cost)
    return change(me, id, { star })
  },
  HORSE_FETTER_REWARD(me, id) {
    const { fetterReward } = horseFetter[id] ?? refuse('unknown')
    if (!isWhole(me, id)) refuse('early')
    claim(rewarded(me), id)
    me.give(fetterReward, SHOW.window)
    return { fetters: rewarded(me) }
  },
  HORSE_GET_REBORN_INFO: (me, id) => ({ refundList: spentOn(id, mountOf(me, id)).map(({ id, num }) => ({ key: id, value: num })) }),
  HORSE_REBORN(me, id) {
    // Worked out while the old level and star still stand; fresh wipes them.
    const back = spentOn(id, mountOf(me, id))
    if (!back.length) refuse('unknown')
    me.take([REBORN])
    me.give(back, SHOW.window)
    return change(me, id, fresh(id))
  },
})
