/*
 * Keeps the deputies a player owns and binds them to heroes, at most one to a hero. The bond is
 * written twice, as wearId on the deputy and wearAttendAnt on the hero, and the code that changes
 * one has to settle the other. Deputies come in through the holders entry, strengthen the hero by
 * whom they stand, and go by being spent as copies or dismissed. Hooks for leaving heroes and for
 * changes after a turn undo bonds that no longer hold.
 */
import type {} from '#features/gear/deputies/deputies.messages'
import { AttendantWearType, canBecome, STARS, serves } from '#features/gear/deputies/rules'
import { PC } from '#state/function-ids'
import { answers, holders, type Me, onChange, own, refuse } from '../../server/play'
import { newId, type Player } from '../../server/world'
import { factors } from '../../tables/factors'
import { attendant, deputyAt, gainOfDeputy } from '../../tables/gear/attendant'
import { KIND } from '../../tables/itemNew'
import { campOf, type Hero, heroes, heroOf, leavers, raise, strengtheners } from '../heroes/heroes'

/**
 * id stays the same for life, while tableId moves to another row when he gains a star or is
 * converted. A wearId of 0 means that he stands by nobody.
 */
interface Deputy {
  id: number
  tableId: number
  /** The hero by whom he stands. */
  wearId: number
}
/** As many as the bag holds of other single things. */
const ROOM = 1000
const ADDED = 1
const CHANGED = 2
const make = (tableId: number): Deputy => ({ id: newId(), tableId, wearId: 0 })
/** Two from the camp of the hero with whom everybody begins. */
const deputies = own('deputies', () => [make(deputyAt(1)), make(deputyAt(6))])

const rowOf = ({ tableId }: Deputy) => attendant[tableId]!
const recordOf = (deputy: Deputy) => ({ ...deputy, star: rowOf(deputy).star })
const tell = (me: Me, some: Deputy[], type = CHANGED) => {
  if (some.length) me.push('ATTENDANT_MSG_DATA', { type, data: some.map(recordOf) })
}
const find = (me: Me, id: number) => deputies(me).find((one) => one.id === id) ?? refuse('unknown')
/**
 * A deputy who stands by a hero is not counted, so he can't be spent as a copy. Stars have rows of
 * their own, so one who has risen is no copy of the lower row.
 */
const copiesOf = (me: Me, row: number) => deputies(me).filter(({ tableId, wearId }) => tableId === row && !wearId)
const wornBy = (me: { player: Player }, pid: number) => deputies(me).filter(({ wearId }) => wearId === pid)
const remove = (me: Me, gone: Deputy[]) => {
  // The deputies passed in must be distinct and still in the list: for a missing one indexOf gives
  // -1, and splice would then cut off the last deputy.
  for (const one of gone) deputies(me).splice(deputies(me).indexOf(one), 1)
  return gone.map(({ id }) => id)
}
holders[KIND.deputy] = {
  count: (me, id) => copiesOf(me, id).length,
  give(me, id, num) {
    if (!attendant[id]) refuse('unknown')
    // Checked before any is made, so a gift comes in whole or not at all: 999 held and 2 given
    // make 1001, which is refused.
    if (deputies(me).length + num > ROOM) refuse('bagFull')
    const added = Array.from({ length: num }, () => make(id))
    deputies(me).push(...added)
    tell(me, added, ADDED)
  },
  take: () => refuse('items'), // only answers that list them can take them away
}
strengtheners.push((me, { pid }) => wornBy(me, pid).flatMap((one) => [...rowOf(one).attr, ...gainOfDeputy(one.tableId)]))
/** The skill of the one who stands by a hero. */
export const deputyOf = (me: { player: Player }, { pid }: Hero) => wornBy(me, pid).map((one) => rowOf(one).skillId)[0]
/**
 * Clears the deputies' side only. A caller whose hero stays must reset wearAttendAnt itself, and
 * tell the client of the deputies returned.
 */
const free = (me: Me, pid: number) => {
  const worn = wornBy(me, pid)
  for (const one of worn) one.wearId = 0
  return worn
}
leavers.push((me, { pid }) => tell(me, free(me, pid)))
const isGrown = ({ stars }: Hero) => stars >= Number(factors[STARS]!.value)
const follows = (me: Me, deputy: Deputy, hero: Hero) => serves(rowOf(deputy), campOf(me, hero))
/** Heroes change camps, and spirits lose their stars with their partner: the deputy doesn't stay. */
onChange.push((me) => {
  for (const hero of heroes(me).filter(({ wearAttendAnt }) => wearAttendAnt)) {
    if (isGrown(hero) && wornBy(me, hero.pid).every((one) => follows(me, one, hero))) continue
    tell(me, free(me, hero.pid))
    raise(me, hero.pid, { wearAttendAnt: 0 })
  }
})

export default answers(PC.ATTENDANT, {
  ATTENDANT_LIST: (me) => ({ list: deputies(me).map(recordOf) }),
  ATTENDANT_FIGHTER_WEAR(me, pid, aid, type) {
    const deputy = find(me, aid)
    const hero = heroOf(me, pid)
    if (type === AttendantWearType.ON) {
      // A deputy must be taken off before he can go to another hero; whoever stands by the new
      // hero needn't be, as he is replaced below.
      if (deputy.wearId || hero.failureTime || !follows(me, deputy, hero)) refuse('hero')
      if (!isGrown(hero)) refuse('level')
    } else if (deputy.wearId !== pid) refuse('unknown')
    // When taking off, this line does the work. When putting on, it has to come before the new
    // bond, or the hero would end with two deputies.
    const former = free(me, pid)
    if (type === AttendantWearType.ON) deputy.wearId = pid
    // When taken off, the deputy is among the former ones too; the Set keeps him from being told
    // twice.
    tell(me, [...new Set([...former, deputy])])
    // wearId is 0 after taking off, so the hero's field becomes 0; otherwise it becomes aid.
    raise(me, pid, { wearAttendAnt: deputy.wearId && aid })
    return { type, aid, pid }
  },
  ATTENDANT_STAR_UP(me, aid) {
    const deputy = find(me, aid)
    const { nextStar, costAttendant = [], cost = [] } = rowOf(deputy)
    if (!nextStar) return refuse('full')
    const spent = costAttendant.flatMap(({ id, num }) => {
      // A deputy who stands by nobody is found among his own copies and must not pay for himself:
      // two free ones of a kind give one copy.
      const copies = copiesOf(me, id).filter((one) => one !== deputy)
      return copies.length < num ? refuse('items') : copies.slice(0, num)
    })
    // Paying comes after the copies are chosen and before they go, so a refusal for lack of means
    // loses none of them.
    me.take(cost)
    const delPids = remove(me, spent)
    deputy.tableId = nextStar
    // Nothing on the hero's record changes, but the new row has other attributes, so he is counted
    // again.
    if (deputy.wearId) raise(me, deputy.wearId, {})
    return { data: recordOf(deputy), delPids }
  },
  ATTENDANT_DEL(me, ids) {
    const gone = ids.map((id) => find(me, id))
    // find gives the same object for a repeated id, so the Set shrinks. Without this a deputy
    // named twice would pay out his resolve twice.
    if (new Set(gone).size < ids.length || gone.some(({ wearId }) => wearId)) refuse('unknown')
    remove(me, gone)
    me.give(gone.flatMap((one) => rowOf(one).resolve)) // the client shows it
    return { aids: [...ids] }
  },
  ATTENDANT_CONVERT(me, aid, target) {
    const deputy = find(me, aid)
    const row = attendant[target] ?? refuse('unknown')
    if (deputy.wearId || !canBecome(rowOf(deputy), row)) refuse('unknown')
    // The price stands in the row he turns into, and just its first entry is charged.
    me.take(row.changeCost!.slice(0, 1))
    deputy.tableId = target
    tell(me, [deputy])
    return { targetTableId: target }
  },
})
