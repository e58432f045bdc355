/*
 * Keeps a player's battle flags: one hero can carry each, and it has a level, a grade and random
 * attributes that a wash can replace. A wash waits in `result` until it is saved or dropped, and
 * until then it gives the hero nothing. The link to a hero is stored on both sides, in `belondTo`
 * and in the hero's `flagId`, and `hand` changes the two together. Flags enter the bag through
 * `hold`, like equipment, and reach a hero's attributes through the strengthener below.
 */
import type {} from '#features/gear/battle-flags/battle-flags.messages'
import { PC } from '#state/function-ids'
import { answers, type Me, own, pick, refuse } from '../../server/play'
import { newId, type Player } from '../../server/world'
import { factors } from '../../tables/factors'
import { flagGrade, flagLv, flagMain, flagOfKind, flagWashLib } from '../../tables/gear/battleFlags'
import { KIND } from '../../tables/itemNew'
import { type Hero, heroOf, leavers, raise, strengtheners } from '../heroes/heroes'
import { hold, type Piece, powerOf } from './bag'

interface Random {
  /**
   * The place in the list, counted from 1; locks refer to it.
   */
  key: number
  /** In the library of its grade; in a wash, 0 leaves it as it is. */
  value: number
}
interface Flag extends Piece {
  level: number
  grade: number
  attr: Random[]
  /** What a wash has brought, until it is kept. */
  result: Random[]
}
/**
 * Undefined beyond the last grade, which the upgrade uses to find the end.
 */
const gradeOf = ({ itemId, grade }: Pick<Flag, 'itemId' | 'grade'>) => flagGrade[flagMain[itemId]!.gradeLv]!.grade[grade]
const levelOf = ({ itemId, level }: Flag) => flagLv[flagMain[itemId]!.lvLib]!.lv[level]!
const libraryOf = (flag: Pick<Flag, 'itemId' | 'grade'>) => flagWashLib[gradeOf(flag)!.extraLib]!.subId
/**
 * The stored value is a row number, looked up in the library of the present grade, so a higher
 * grade can change what the same value gives.
 */
const randomIn = (flag: Pick<Flag, 'itemId' | 'grade'>, value: number) => libraryOf(flag)[value]!.attr[0]!
/** No flag has the same attribute twice. */
const roll = (flag: Pick<Flag, 'itemId' | 'grade'>, others: readonly number[]) => {
  // Compares the attributes and not the rows, because several rows can hold the same attribute in
  // different amounts.
  const taken = others.map((value) => randomIn(flag, value).id)
  const free = Object.keys(libraryOf(flag)).map(Number)
  return pick(free.filter((value) => !taken.includes(randomIn(flag, value).id)))
}
/** As many random attributes as its grade has; a wash that isn't kept yet has as many. */
const fill = (flag: Pick<Flag, 'itemId' | 'grade' | 'attr' | 'result'>) => {
  const { attr, result } = flag
  // The new key is the length before adding plus 1, so a third attribute gets key 3.
  const add = (list: Random[], others: number[]) => list.push({ key: list.length + 1, value: roll(flag, others) })
  while (attr.length < gradeOf(flag)!.extraNum) {
    // Not one that the wash has brought: keeping it would leave the flag with the same attribute twice.
    if (result.length)
      add(
        result,
        result.map(({ value }, i) => value || attr[i]!.value),
      )
    // Needs to differ from the present attributes alone: if the wash is saved, the value added to
    // `result` at the same place replaces this one.
    add(
      attr,
      attr.map(({ value }) => value),
    )
  }
}
const make = (itemId: number) => {
  const flag = { itemId, level: 1, grade: 1, attr: [], result: [] }
  // Fills the lists in place before the flag is handed out, so a new one already has what grade 1
  // grants.
  fill(flag)
  return flag
}
/**
 * A player without stored flags starts with one that nobody carries.
 */
const flags = own<Flag[]>('battleFlags', () => [{ mid: newId(), belondTo: 0, ...make(flagOfKind(1)) }])
const find = (me: { player: Player }, id: number) => flags(me).find(({ mid }) => mid === id) ?? refuse('unknown')
/**
 * `result` is left out, so a waiting wash affects neither the fight value nor the hero.
 */
const attrsOf = (flag: Flag) => [...levelOf(flag).attr, ...flag.attr.map(({ value }) => randomIn(flag, value))]
const recordOf = (flag: Flag) => {
  const { mid: flagId, itemId, level, grade, belondTo: wear, attr, result: unselectedAttr } = flag
  return { flagId, itemId, level, grade, wear, attr, unselectedAttr, fightValue: powerOf(attrsOf(flag)) }
}
const ADDED = 1
const CHANGED = 2
const GONE = 3
const tell = (me: Me, type: number, some: readonly Flag[]) => me.push('FLAG_SYS_DATA', { type, flagData: some.map(recordOf) })
hold(
  KIND.flag,
  flags,
  (me, added, removed) => {
    if (added.length) tell(me, ADDED, added)
    // The flags are out of the list by now, so their ids are all that is sent.
    if (removed.length) me.push('FLAG_SYS_DATA', { type: GONE, flagData: removed.map((flagId) => ({ flagId })) })
  },
  make,
)
const changed = (me: Me, flag: Flag) => {
  tell(me, CHANGED, [flag])
  // There is no field to set, but the hero still has to go through `raise` for his strength to
  // follow the flag.
  if (flag.belondTo) raise(me, flag.belondTo, {})
}

// Starts from the hero's `flagId`, not from `belondTo`; if the two disagreed, the flag would
// strengthen the wrong hero.
strengtheners.push((me, { flagId }) => (flagId ? attrsOf(find(me, flagId)) : []))
/** The grade of the one that a hero carries. */
export const flagOf = (me: { player: Player }, { flagId }: Hero) => (flagId ? find(me, flagId).grade : 0)
/** Gives it to a hero, or to nobody. */
const hand = (me: Me, flag: Flag, pid: number) => {
  // Read before it is overwritten, since the former carrier has to lose his `flagId` too.
  const former = flag.belondTo
  flag.belondTo = pid
  tell(me, CHANGED, [flag])
  if (former) raise(me, former, { flagId: 0 })
  if (pid) raise(me, pid, { flagId: flag.mid })
}
leavers.push((me, { flagId }) => {
  if (!flagId) return
  const flag = find(me, flagId)
  // Frees the flag's side alone; the hero is leaving, so his own is not updated.
  flag.belondTo = 0
  tell(me, CHANGED, [flag])
})

export default answers(PC.BATTLE_FLAG, {
  FLAG_INFO: (me) => ({ flagData: flags(me).map(recordOf) }),
  FLAG_WEAR(me, id, pid, off) {
    const flag = find(me, id)
    const { failureTime, stars, flagId } = heroOf(me, pid)
    // Taking off asks that he is the one who carries it. Putting on is refused if he has it
    // already or has a `failureTime`.
    if (off ? flag.belondTo !== pid : flag.belondTo === pid || failureTime) refuse('hero')
    if (!off && stars < Number(factors[66_001]!.value)) refuse('level')
    // His old flag goes first: freeing it sets his `flagId` to 0, which would wipe out the new one
    // if it came second.
    if (!off && flagId) hand(me, find(me, flagId), 0)
    hand(me, flag, off ? 0 : pid)
    return undefined
  },
  FLAG_UP_LEVEL(me, id) {
    const flag = find(me, id)
    // The limit belongs to the grade, so a higher grade can open further levels.
    if (flag.level >= gradeOf(flag)!.lvMax) refuse('full')
    me.take(levelOf(flag).cost)
    flag.level++
    changed(me, flag)
    return undefined
  },
  FLAG_UP_START(me, id) {
    const flag = find(me, id)
    // Looks the next grade up on a copy; without a row for it the flag is at its highest.
    if (!gradeOf({ ...flag, grade: flag.grade + 1 })) refuse('full')
    me.take(gradeOf(flag)!.cost)
    // Raised before `fill`, which reads from the new grade how many attributes there should be.
    flag.grade++
    fill(flag)
    changed(me, flag)
    return undefined
  },
  FLAG_SMELT(me, id, locked) {
    const flag = find(me, id)
    const { attr } = flag
    const isLocked = ({ key }: Random) => locked.includes(key)
    // At least one attribute must be open, and each locked key must exist. With four attributes,
    // `[1, 2, 3, 4]` fails the first test and `[9]` the second.
    if (!attr.some((one) => !isLocked(one)) || !locked.every((key) => attr.some((one) => one.key === key))) refuse('unknown')
    me.take(gradeOf(flag)!.washCost)
    // Begins with the locked values and grows with every roll, so the new ones differ from those
    // and from one another. An open attribute's old value is not excluded and may come up again.
    const all = attr.filter(isLocked).map(({ value }) => value)
    // Replaces an earlier wash that was not saved.
    flag.result = attr.map((one) => {
      if (isLocked(one)) return { key: one.key, value: 0 }
      const value = roll(flag, all)
      all.push(value)
      return { key: one.key, value }
    })
    changed(me, flag)
    return undefined
  },
  FLAG_SMELT_SAVE(me, id) {
    const flag = find(me, id)
    if (!flag.result.length) refuse('unknown')
    // Matches by position, and a 0 keeps the old one: values 11 and 24 with a wash of 0 and 32
    // become 11 and 32.
    flag.attr = flag.attr.map((one, i) => (flag.result[i]?.value ? flag.result[i] : one))
    flag.result = []
    changed(me, flag)
    return undefined
  },
  FLAG_RESET(me, id) {
    const flag = find(me, id)
    // Drops the wash and leaves the attributes as they were; its price is not returned.
    flag.result = []
    changed(me, flag)
    return undefined
  },
})
