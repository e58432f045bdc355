/*
 * Keeps the pieces of equipment that a player owns, turns used bag items into rewards, and dresses
 * heroes. `hold` registers how a kind of thing is counted, given and taken when its pieces are
 * individuals and not mere numbers. Who wears a piece is recorded twice, in `belondTo` on the
 * piece and in the hero's `equips`, so `hand` has to be followed by `dress` for a hero who stays.
 * Attributes flow to heroes through the strengthener registered below, which reads `belondTo`.
 */
import { refined } from '#state/gear'
import { type Item, strengthened } from '#state/items'
import { powerOfAttributes } from '../../fights/strength'
import { answers, BAG_SIZE, holders, type Me, own, pick, type Reward, refuse } from '../../server/play'
import { newId, type Player } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { equip, equipS } from '../../tables/gear/equip'
import { equipRefine, equipWash, RATES } from '../../tables/gear/forge'
import { itemNew, KIND, USE } from '../../tables/itemNew'
import { COUNT } from '../../tables/task'
import { heroOf, leavers, raise, strengtheners } from '../heroes/heroes'

export interface Piece {
  /**
   * Identifies this one piece; several pieces can share an `itemId`.
   */
  mid: number
  itemId: number
  /** The hero who wears it. */
  belondTo: number
  strengthLv?: number
  exp?: number
  /** For which kind of fighter or which camp it is inscribed, and by how many ten-thousandths that raises it. */
  inscription?: { key: number; value: number; isCamp?: boolean }
  refineLv?: number
  /** What it came with besides: an attribute, and how much of it. */
  randAttr?: { key: number; value: number }
  /** What its cells have rolled: a row of `equipWash`, and how much. */
  refineAttr?: { key: number; value: number; valueStr: string }[]
}
export const equips = own<Piece[]>('equips', () => [])

/** Puts things of a kind into players' hands, each a piece of its own; `make` says what else there is to a new one. */
export const hold = <P extends Piece>(
  kind: number,
  of: (me: Me) => P[],
  tell: (me: Me, added: P[], removed: number[]) => void,
  make = (_itemId: number) => ({}) as Omit<P, keyof Piece>,
) => {
  // Worn pieces are left out, so `count` and `take` agree that what a hero wears cannot be spent.
  const free = (me: Me, id: number) => of(me).filter(({ itemId, belondTo }) => itemId === id && !belondTo)
  holders[kind] = {
    count: (me, id) => free(me, id).length,
    give(me, itemId, num) {
      // The size of the bag is held against this list alone, worn pieces included, and before
      // anything is made. With room for 100 and 98 held, giving 3 is refused as a whole.
      if (of(me).length + num > me.player.values[BAG_SIZE]!) refuse(kind === KIND.equip ? 'equipsFull' : 'bagFull')
      // `make` runs once for every piece, so two of the same kind given together can still roll
      // differently.
      const added = Array.from({ length: num }, () => ({ mid: newId(), itemId, belondTo: 0, ...make(itemId) }) as P)
      of(me).push(...added)
      tell(me, added, [])
    },
    take(me, id, num) {
      const removed = free(me, id).slice(0, num)
      // Removes from the stored list in place. The loop runs over a copy, as `filter` and `slice`
      // return new arrays, so the shifting positions do not disturb it.
      for (const piece of removed) of(me).splice(of(me).indexOf(piece), 1)
      tell(
        me,
        [],
        removed.map(({ mid }) => mid),
      )
    },
  }
}
export const powerOf = (attrs: readonly Item[]) => {
  const values: number[] = []
  // Amounts of the same attribute add up: 30 and 20 for attribute 2 give 50, and the unused places
  // below it become 0.
  for (const { id, num } of attrs) values[id] = (values[id] ?? 0) + num
  return powerOfAttributes(Array.from(values, (value) => value ?? 0))
}
export const attrsOf = ({ itemId, strengthLv }: Piece) =>
  strengthened(equip[itemId], strengthLv).map(({ id, num }) => ({ id, num: Math.round(num) }))
/** From gold on no piece is quite like another. None of them is combined: nobody loses a good one by a tap. */
const LUCKY = 50
const GRADES = [1, 2, 3, 4, 5]
const luck = (itemId: number): Pick<Piece, 'randAttr'> => {
  const { quality } = equip[itemId]!
  // Quality 50 itself is lucky. Such a piece with grade 3 picked gets 50 * 3 = 150 of a random
  // attribute.
  if (quality < LUCKY) return {}
  return { randAttr: { key: pick(RATES), value: quality * pick(GRADES) } }
}
/** What luck and refining have added to it. */
const addedOf = ({ itemId, randAttr, refineLv = 0, refineAttr = [] }: Piece) => [
  ...(randAttr ? [{ id: randAttr.key, num: randAttr.value }] : []),
  ...refined(equipRefine[itemId]!, refineLv),
  ...refineAttr.map(({ key, value, valueStr }) => ({ id: equipWash[key]!.souId[value]!.newId[0]!.type, num: Number(valueStr) })),
]
/**
 * Used both for the fight value that the client sees and for what the wearer gains, so the two
 * cannot drift apart.
 */
const allOf = (piece: Piece) => [...attrsOf(piece), ...addedOf(piece)]
/**
 * The client's view of a piece. `inscription` and `randAttr` are taken out of the spread because
 * they go out in another shape, and they are left out altogether when the piece has none.
 */
export const equipOf = ({ inscription, randAttr, ...piece }: Piece) => {
  const { belondTo: wearer } = piece
  // Without a camp mark `isCamp` is undefined, so `professionDecide` becomes 1, for a kind of
  // fighter; for a camp it is 0.
  const { key = 0, value = 0, isCamp } = inscription ?? {}
  return {
    ...piece,
    ...(randAttr && { randAttr: { ...randAttr, valueStr: '' } }),
    ...(inscription && { professionDecide: Number(!isCamp), professionAttr: { key, value, valueStr: '' } }),
    quaity: equip[piece.itemId]!.quality,
    fightValue: powerOf(allOf(piece)),
    isWear: Number(!!wearer),
    isWearPartnerId: wearer,
    talismanRank: 1,
  }
}
hold(
  KIND.equip,
  equips,
  (me, added, mids) => {
    // A notice goes out just for the side that changed; giving sends no empty deletion, and taking
    // no empty addition.
    if (added.length) me.push('ADD_EQUIP_NOTICE', { equips: added.map(equipOf) })
    if (mids.length) me.push('DELETE_EQUIP_NOTICE', { mids })
  },
  luck,
)

const PLACES = [1, 2, 3, 4]
const partOf = ({ itemId }: Piece) => equip[itemId]!.type
/**
 * Expects a real hero: with 0 it would return the pieces that nobody wears.
 */
export const wornBy = (me: { player: Player }, pid: number) => equips(me).filter(({ belondTo }) => belondTo === pid)
strengtheners.push((me, { pid }) => {
  const worn = wornBy(me, pid)
  // A row counts as soon as enough worn pieces belong to it, and rows do not exclude one another.
  // With four pieces of a set on, a row that asks for two and one that asks for four both add
  // their attributes.
  const sets = Object.values(equipS).filter(
    ({ equipId, suitNum }) => worn.filter(({ itemId }) => equipId.includes(itemId)).length >= suitNum,
  )
  return [...worn.flatMap(allOf), ...sets.flatMap(({ Attr }) => Attr)]
})
/** Gives pieces to a hero, or to nobody, and tells of it. */
const hand = (me: Me, pieces: Piece[], pid: number) => {
  // Set before the message is built, as `equipOf` derives `isWear` from it.
  for (const piece of pieces) piece.belondTo = pid
  if (pieces.length) me.push('EQUIP_DATA_SYS', { equips: pieces.map(equipOf) })
}
const dress = (me: Me, pid: number) => {
  const worn = wornBy(me, pid)
  // Builds all four places anew from the pieces, with 0 for an empty one, so it must run after
  // `hand` has changed the wearers.
  const equips = PLACES.map((key) => ({ key, value: worn.find((piece) => partOf(piece) === key)?.mid ?? 0, valueStr: '' }))
  raise(me, pid, { equips })
}
// The pieces of a leaving hero go back to nobody. `dress` is not needed, as he himself is going.
leavers.push((me, { pid }) => hand(me, wornBy(me, pid), 0))

const rewardsOf = (id: number, times: number): Reward[] =>
  itemNew[id]!.reward_cli.map((text) => {
    // A text such as `[1,205,3]` loses its brackets and splits into type, id and amount; used
    // twice, it brings 6.
    const [type = 0, out = 0, num = 0] = text.slice(1, -1).split(',').map(Number)
    return { type, id: out, num: num * times }
  })
/** What things of a feature's own bring when they are used, by their kind of use. */
export const uses: Record<number, (me: Me, id: number, times: number) => Reward[]> = {}
const use = (me: Me, id: number, num: number) => {
  const row = itemNew[id] ?? refuse('unknown')
  const own = uses[row.useType]
  // A feature that has registered its kind of use takes over entirely, so the checks and the chest
  // count below do not apply to it.
  if (own) {
    me.take([{ id, num: 1 }], num)
    return me.give(own(me, id, num), SHOW.window)
  }
  if (![USE.open, USE.split, USE.combine, USE.take].includes(row.useType)) refuse('unknown')
  me.take([{ id, num: 1 }], num)
  // Combining uses up `usePara` things for one result: with 10, using 30 gives 3, while 25 gives
  // 2.5 and is refused. That refusal comes after the payment and relies on a refused request being
  // undone as a whole.
  const times = num / (row.useType === USE.combine ? row.usePara : 1)
  if (!Number.isInteger(times)) refuse('badCount')
  if (row.useType === USE.open) me.did(COUNT.chests, times)
  return me.give(rewardsOf(id, times), row.useType === USE.split ? undefined : SHOW.window) // the client shows what a split gives
}

export default answers({
  BAG_OPEN: ({ player }) => ({
    maxNum: player.values[BAG_SIZE],
    items: Object.entries(player.bag).map(([id, num]) => ({ itemId: Number(id), num })),
  }),
  BAG_USE_ITEM: (me, used) => ({
    useItemInfo: [...used],
    list: used.flatMap((text) => {
      // Each text is an id and an amount joined by an underscore, so `12_3` uses three of item 12.
      const [id = 0, num = 0] = text.split('_').map(Number)
      return use(me, id, num)
    }),
  }),
  BAG_MULTI_USE_ITEM(me, id, num, choice) {
    if (itemNew[id]?.useType !== USE.choose) refuse('unknown')
    me.take([{ id, num: 1 }], num)
    // The choice is matched by the id of the reward, and what the item offers besides is not
    // given. A choice it does not offer is refused after the payment, as in `use`.
    const chosen = rewardsOf(id, num).filter((reward) => reward.id === choice)
    if (!chosen.length) refuse('unknown')
    me.did(COUNT.chests, num)
    return { id, num, list: me.give(chosen, SHOW.window) }
  },
  EQUIP_LIST: (me) => ({ equips: equips(me).map(equipOf) }),
  UP_OR_DOWN_NEW_EQUIP(me, mid, type, pid) {
    const piece = equips(me).find((one) => one.mid === mid) ?? refuse('unknown')
    const { failureTime, tid } = heroOf(me, pid)
    const { occupation = -1 } = equip[piece.itemId]!
    // A negative occupation suits every hero; otherwise it has to be the hero's own kind of
    // fighter.
    const suits = occupation < 0 || occupation === fighter[tid]!.fightType
    const former = piece.belondTo
    // Taking off asks that this very hero wears the piece. Putting on asks that he has no
    // `failureTime` and that the piece suits him; it may still be on somebody else.
    if (type ? former !== pid : failureTime || !suits) refuse('unknown')
    const others = type ? [] : wornBy(me, pid).filter((one) => partOf(one) === partOf(piece))
    // Empties the place first. If he already wears this piece it is among `others`, and the next
    // line gives it back; the other way round he would end up without it.
    hand(me, others, 0)
    hand(me, [piece], type ? 0 : pid)
    // When the piece came from another hero, his places are rebuilt as well, or they would go on
    // naming a piece that he has lost.
    if (former && former !== pid) dress(me, former)
    dress(me, pid)
    return { equipId: mid, type, pid }
  },
})
