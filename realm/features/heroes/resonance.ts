/*
 * Lets heroes stand in the places of a grid and lends them levels from the five highest heroes
 * outside it. A hero's resonance fields and the partnerPid of his place say the same thing from
 * two sides, so placing and removing change both. The change hook compares what is lent now with
 * what those inside have, and raises whoever differs. Heroes inside count as kept, and one who
 * leaves altogether frees his place.
 */
import { MORE_PLACES } from '#features/heroes/resonance/rules'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { answers, type Me, onChange, own, refuse } from '../../server/play'
import { fighter } from '../../tables/fighter'
import { resonance } from '../../tables/heroes/resonance'
import { vipRight } from '../main/idle'
import { levelOf } from '../social/player'
import { heroOf, keepers, leavers, ownHeroes, raise, SPIRIT } from './heroes'

const LENDERS = 5
/** So long a place rests after somebody has left it. */
const REST = 24 * 3600
const places = own('resonance', () => [] as { partnerPid: number; endTime: number }[])
const grid = (me: Me) => {
  const all = places(me)
  // Tops the list up to one place for each row of the table. The stored list itself is returned,
  // so a change to a place is kept without writing it back.
  while (all.length < Object.keys(resonance).length) all.push({ partnerPid: 0, endTime: 0 })
  return all
}
/** The highest of those who stand outside. */
const lendersOf = (me: Me) =>
  ownHeroes(me)
    .filter(({ tid, resonance }) => !resonance && fighter[tid]!.camp !== SPIRIT)
    .sort((a, b) => b.level - a.level || (b.breachLevel ?? 0) - (a.breachLevel ?? 0) || a.pid - b.pid)
    .slice(0, LENDERS)
/**
 * The two minimums are taken apart and may come from different heroes: lenders with level 100 and
 * breach 3, and level 90 and breach 5, lend 90 and 3. Without lenders both are 0.
 */
const lentBy = (me: Me) => {
  const lenders = lendersOf(me)
  const least = (values: number[]) => (values.length ? Math.min(...values) : 0)
  return {
    resonanceLevel: least(lenders.map(({ level }) => level)),
    resonanceBreachLevel: least(lenders.map(({ breachLevel = 0 }) => breachLevel)),
  }
}
keepers.push((_, hero) => !!hero.resonance)
// Only partnerPid is cleared. No rest begins here, unlike in RESONANCE_REMOVE.
leavers.push((me, { pid }) => {
  const place = grid(me).find(({ partnerPid }) => partnerPid === pid)
  if (place) place.partnerPid = 0
})
/** Who lends rises or leaves: what is lent changes with him. */
onChange.push((me) => {
  const inside = grid(me).filter(({ partnerPid }) => partnerPid)
  if (!inside.length) return
  const lent = lentBy(me)
  for (const { partnerPid } of inside) {
    const { resonanceLevel, resonanceBreachLevel } = heroOf(me, partnerPid)
    if (resonanceLevel !== lent.resonanceLevel || resonanceBreachLevel !== lent.resonanceBreachLevel) raise(me, partnerPid, lent)
  }
})

const info = (me: Me) => ({ resonanceList: lendersOf(me).map(({ pid }) => pid), resonanceGrid: grid(me) })
const placeOf = (me: Me, pos: number) => grid(me)[pos] ?? refuse('unknown')
export default answers(PC.RESONANCE, {
  RESONANCE_INFO: info,
  RESONANCE_PLACE(me, pos, pid) {
    const place = placeOf(me, pos)
    const hero = heroOf(me, pid)
    // Takes the last row whose level the player has reached, so the table must run from low to
    // high. Positions count from 0: two open places allow 0 and 1.
    const open = Object.values(resonance).findLast(({ level }) => level <= levelOf(me))?.location ?? 0
    if (pos >= open + vipRight(me, MORE_PLACES) || place.partnerPid || place.endTime > clock.second()) refuse('early')
    // A lender can't borrow from himself. With five or fewer fit heroes outside, all of them lend
    // and none may enter.
    if (hero.resonance || hero.failureTime || fighter[hero.tid]!.camp === SPIRIT || lendersOf(me).includes(hero)) refuse('hero')
    place.partnerPid = pid
    raise(me, pid, { resonance: 1, ...lentBy(me) })
    return info(me)
  },
  RESONANCE_REMOVE(me, pos) {
    const place = placeOf(me, pos)
    if (!place.partnerPid) refuse('unknown')
    // The hero is reset while the place still names him; the next line clears that pid and starts
    // the day of rest.
    raise(me, place.partnerPid, { resonance: 0, resonanceLevel: 0, resonanceBreachLevel: 0 })
    Object.assign(place, { partnerPid: 0, endTime: clock.second() + REST })
    return info(me)
  },
})
