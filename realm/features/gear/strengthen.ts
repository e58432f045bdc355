/*
 * Feeds free pieces of gear to another piece, whose experience they raise. The level is then
 * counted afresh from the whole experience, and a wearer is brought up to date.
 */
import type {} from '#features/gear/forge/forge.messages'
import { answers, refuse } from '../../server/play'
import { factors } from '../../tables/factors'
import { equip } from '../../tables/gear/equip'
import { raise } from '../heroes/heroes'
import { equipOf, equips } from './bag'

/** So much of a piece's own experience passes on, in ten-thousandths. */
const PASSED_ON = 2713

export default answers({
  EQUIP_NEW_STRENGTH_UP(me, mid, spent) {
    const all = equips(me)
    const piece = all.find((one) => one.mid === mid) ?? refuse('unknown')
    const steps = equip[piece.itemId]!.forgingLv
    // A worn piece and the piece being strengthened cannot be spent.
    const given = spent.map((one) => all.find((other) => other.mid === one && !other.belondTo && other !== piece) ?? refuse('unknown'))
    if (!given.length || new Set(given).size < given.length || (piece.strengthLv ?? 0) >= steps.length) refuse('unknown')
    for (const one of given) {
      all.splice(all.indexOf(one), 1)
      // If the factor were 8,000, a spent piece with 100 experience would pass on 80, besides the
      // fixed amount of its item.
      piece.exp = (piece.exp ?? 0) + equip[one.itemId]!.exp + Math.floor(((one.exp ?? 0) * Number(factors[PASSED_ON]!.value)) / 10_000)
    }
    let total = 0
    // The steps add up: with steps of 100 and 200, an experience of 250 reaches level 1, as level
    // 2 needs 300.
    piece.strengthLv = steps.filter(({ exp }) => {
      total += exp
      return total <= piece.exp!
    }).length
    if (piece.belondTo) raise(me, piece.belondTo, {})
    me.pushAfter('EQUIP_DATA_SYS', { equips: [equipOf(piece)] }) // it is worth more; the answer tells of the level
    return { level: piece.strengthLv, exp: piece.exp!, consumeMids: [...spent] }
  },
})
