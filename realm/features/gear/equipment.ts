/*
 * Rolls an inscription onto a piece for a price, and strengthens the wearer when it names his camp
 * or his fight type. The gain is a share of the piece's own attributes: at 1500 an attribute of
 * 400 yields 60 more.
 */
import { answers, pick, refuse } from '../../server/play'
import { fighter } from '../../tables/fighter'
import { equip } from '../../tables/gear/equip'
import { campOf, raise, strengtheners } from '../heroes/heroes'
import { attrsOf, equipOf, equips, wornBy } from './bag'

/** Fighters of a kind, or all of a camp that has heroes to win. */
const WHOM = [...[1, 2, 3, 4, 5].map((key) => ({ key })), ...[1, 2, 3, 5, 6].map((key) => ({ key, isCamp: true }))]
/** Ten-thousandths. */
const GAINS = [1000, 1500, 2000, 2500]

// An inscription counts for whom it names.
strengtheners.push((me, hero) =>
  wornBy(me, hero.pid)
    .filter(({ inscription }) => inscription?.key === (inscription?.isCamp ? campOf(me, hero) : fighter[hero.tid]!.fightType))
    .flatMap((piece) => attrsOf(piece).map(({ id, num }) => ({ id, num: Math.round((num * piece.inscription!.value) / 10_000) }))),
)

export default answers({
  PROFESSION_NEW_EQUIP_ATTR(me, equipId) {
    const piece = equips(me).find(({ mid }) => mid === equipId) ?? refuse('unknown')
    me.take(equip[piece.itemId]!.cost ?? refuse('unknown'))
    // Paying again replaces the former inscription: one of ten targets, five fight types or five
    // camps, and one of four shares.
    piece.inscription = { ...pick(WHOM), value: pick(GAINS) }
    me.push('EQUIP_DATA_SYS', { equips: [equipOf(piece)] })
    // belondTo is the wearer, or 0 when the piece lies in the bag and no hero has to be counted
    // again.
    if (piece.belondTo) raise(me, piece.belondTo, {})
    return { equipId }
  },
})
