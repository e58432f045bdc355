/*
 * Keeps a player's star stones, puts them into the places of heroes and trades several for one. A
 * worn stone is recorded by its belondTo and by its mid in the hero's stones, and both are changed
 * together when it moves. Places open with the hero's stoneLv, and two neighbouring places form a
 * pair that may bring a skill. The strengthener adds up the level, the stones and the pairs.
 */
import { openings, PAIRS, pairOf, partnerOf } from '#features/gear/star-stones/rules'
import type {} from '#features/gear/star-stones/star-stones.messages'
import { valueAt } from '#state/pairs'
import { answers, type Me, own, pick, refuse } from '../../server/play'
import { gainOfStoneSkill, stone, stoneOfKind, stoneP, stoneS, types } from '../../tables/gear/star-stones'
import { KIND } from '../../tables/itemNew'
import { type Hero, heroOf, leavers, raise, strengtheners } from '../heroes/heroes'
import { hold, type Piece } from './bag'

const FUNC = 890

const stones = own<Piece[]>('stones', () => [])
const recordOf = ({ mid, itemId, belondTo }: Piece) => ({ mid, itemId, wear: belondTo })
/**
 * Sends nothing for an empty list, so callers need not check whether a stone was affected.
 */
const tell = (me: Me, some: Piece[]) => void (some.length && me.push('STONE_DATA_MSG', { stones: some.map(recordOf) }))
hold(KIND.gem, stones, (me, added) => tell(me, added))
const find = (me: Me, id: number) => stones(me).find(({ mid }) => mid === id) ?? refuse('unknown')

const places = openings(Object.values(stoneP))
/** The places that he has, of which some are empty. */
const placesOf = ({ stones = [], stoneLv = 0 }: Hero) =>
  [1, 2, 3, 4, 5, 6]
    .filter((key) => stoneLv >= (places[key - 1] ?? 0))
    .map((key) => ({ key, value: stones.find((one) => one.key === key)?.value ?? 0 }))
/**
 * Gives undefined for an empty place, whose value 0 finds no stone.
 */
const kindOf = (me: { player: Me['player'] }, id: number) => {
  const piece = stones(me).find(({ mid }) => mid === id)
  return piece && stone[piece.itemId]!
}
const pairsOf = (me: { player: Me['player'] }, hero: Hero) => {
  const at = (key: number) => kindOf(me, valueAt(placesOf(hero), key))
  return PAIRS.map((pair) => {
    // Pair 0 is places 1 and 2, pair 1 is places 3 and 4.
    const [a, b] = [at(2 * pair + 1), at(2 * pair + 2)]
    const row = a && b && pairOf(Object.values(stoneS), a.type, b.type)
    // The weaker stone decides: stars 5 and 3 count as 3, which reads the third entry of skillId.
    return row && { row, star: Math.min(a.star, b.star) }
  })
}
strengtheners.push((me, hero) => [
  ...(stoneP[hero.stoneLv ?? 0]?.attr ?? []),
  ...placesOf(hero).flatMap(({ value }) => kindOf(me, value)?.attr ?? []),
  ...pairsOf(me, hero).flatMap((pair) => (pair ? gainOfStoneSkill(pair.row.skillId[pair.star - 1]!.id) : [])),
])
/** Into his place, or out of whatever place it is in. */
const set = (me: Me, pid: number, place: number, value: number) =>
  raise(me, pid, { stones: placesOf(heroOf(me, pid)).map((one) => (one.key === place ? { ...one, value } : one)) })
const takeOff = (me: Me, piece: Piece) => {
  const pid = piece.belondTo
  piece.belondTo = 0
  // The place is looked up by mid, since the stone itself knows only its hero; a free stone has no
  // pid and skips this.
  const place = pid && placesOf(heroOf(me, pid)).find(({ value }) => value === piece.mid)?.key
  tell(me, [piece])
  if (place) set(me, pid, place, 0)
}
leavers.push((me, hero) => {
  const worn = stones(me).filter(({ belondTo }) => belondTo === hero.pid)
  for (const piece of worn) piece.belondTo = 0
  tell(me, worn)
})

export default answers(FUNC, {
  STONE_LIST: (me) => ({ stones: stones(me).map(recordOf) }),
  PARTNER_GENERAL_STONE_LV_UP(me, pid) {
    const hero = heroOf(me, pid)
    const stoneLv = (hero.stoneLv ?? 0) + 1
    const { cost } = stoneP[stoneLv] ?? refuse('full')
    if (hero.failureTime) refuse('hero')
    me.take(cost)
    const raised = raise(me, pid, { stoneLv })
    // The list can only be completed once the new level is stored, because placesOf adds the newly
    // opened place as an empty one.
    raise(me, pid, { stones: placesOf(raised) })
    return { pid, stoneLv, stones: placesOf(raised) }
  },
  PARTNER_GENERAL_STONE_UP_OR_DOWN(me, type, pid, mid, place) {
    const piece = find(me, mid)
    const answer = { type, pid, stoneMid: mid, location: place }
    if (type !== 1) {
      if (piece.belondTo !== pid) refuse('unknown')
      takeOff(me, piece)
      return answer
    }
    const hero = heroOf(me, pid)
    const there = placesOf(hero).find(({ key }) => key === place) ?? refuse('unknown')
    if (hero.failureTime || piece.belondTo === pid) refuse('unknown')
    const partner = kindOf(me, placesOf(hero).find(({ key }) => key === partnerOf(place))?.value ?? 0)
    const made = partner && pairOf(Object.values(stoneS), partner.type, stone[piece.itemId]!.type)
    const pair = Math.floor((place - 1) / 2)
    // The pair being changed is passed over, as its present skill gives way; only another pair
    // with the same row stands against the stone.
    if (made && pairsOf(me, hero).some((other, i) => i !== pair && other?.row === made)) refuse('unknown')
    if (there.value) takeOff(me, find(me, there.value))
    // The stone may still be on another hero, whose place has to be emptied before belondTo is
    // overwritten.
    if (piece.belondTo) takeOff(me, piece)
    piece.belondTo = pid
    tell(me, [piece])
    set(me, pid, place, mid)
    return answer
  },
  STONE_COMPOUND_OR_CONVERT(me, kind, mids) {
    const isRise = kind === 1
    const spent = mids.map((mid) => find(me, mid))
    const { star = 0 } = stone[spent[0]?.itemId ?? 0] ?? {}
    // Only the star has to agree; stones of different types may be spent together.
    const isOther = ({ itemId, belondTo }: Piece) => belondTo || stone[itemId]!.star !== star
    if (spent.length !== (isRise ? 5 : 2) || new Set(spent).size < spent.length || spent.some(isOther)) refuse('unknown')
    const made = stoneOfKind(pick(types), star + Number(isRise))
    // Checked before the stones are removed, so a rise from the highest star costs nothing.
    if (stone[made]?.star !== star + Number(isRise)) refuse('full')
    for (const piece of spent) stones(me).splice(stones(me).indexOf(piece), 1)
    me.give([{ id: made, num: 1 }])
    // The stone just given was appended to the list, so the last one is the new one.
    return { mids: [...mids], addMid: stones(me).at(-1)!.mid }
  },
})
