/*
 * Lets a player pay to put a random inscription on a piece of equipment, and adds to a hero's
 * attributes what the worn pieces gain by it. With a value of 1500 an attribute of 800 brings 120
 * more.
 */
import { answers, pick, refuse } from '../server/play'
import { equip } from '../tables/equip'
import { fighter } from '../tables/fighter'
import { attrsOf, equipOf, equips, wornBy } from './bag'
import { raise, strengtheners } from './heroes'

const KINDS = [1, 2, 3, 4, 5]
/** Ten-thousandths. */
const GAINS = [1000, 1500, 2000, 2500]

// An inscription counts for the kind of fighter that it names.
strengtheners.push((me, { pid, tid }) =>
  wornBy(me, pid)
    .filter(({ inscription }) => inscription?.key === fighter[tid]!.fightType)
    .flatMap((piece) => attrsOf(piece).map(({ id, num }) => ({ id, num: Math.round((num * piece.inscription!.value) / 10_000) }))),
)

export default answers({
  PROFESSION_NEW_EQUIP_ATTR(me, equipId) {
    const piece = equips(me).find(({ mid }) => mid === equipId) ?? refuse('unknown')
    me.take(equip[piece.itemId]!.cost ?? refuse('unknown'))
    // Replaces an earlier inscription, even a better one.
    piece.inscription = { key: pick(KINDS), value: pick(GAINS) }
    me.push('EQUIP_DATA_SYS', { equips: [equipOf(piece)] })
    // A piece that nobody wears strengthens no hero, so there is nothing to bring up to date.
    if (piece.belondTo) raise(me, piece.belondTo, {})
    return { equipId }
  },
})
