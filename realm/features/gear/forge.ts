/*
 * Combines, refines, reforges and melts down pieces of equipment on a player's request. Handlers
 * find pieces by mid in the live list from equips, take the cost, change that list or the piece in
 * place, then push the change; a piece that a hero wears also has that hero recalculated. Loading
 * this code replaces the equipment holder by one that can melt a new piece on arrival and can
 * announce the forge. Combining goes round that wrapper through the holder saved before.
 */
import { planCombine, THREE } from '#features/gear/forge/combining'
import type {} from '#main/tasks/tasks.messages'
import { PC } from '#state/function-ids'
import { heaped } from '#state/items'
import { answers, holders, LEVEL, type Me, own, pick, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { equip } from '../../tables/gear/equip'
import { cellOf, equipRefine, equipRefineLv, rollOf } from '../../tables/gear/forge'
import { KIND } from '../../tables/itemNew'
import { EARLY } from '../../tables/main/taskGuide'
import { raise } from '../heroes/heroes'
import { equipOf, equips, type Piece } from './bag'

const AT_ONCE = 15
/** Good rolls are rare. */
const GRADES = [1, 2, 3, 4, 5]

const pieceOf = (me: Me, mid: number) => equips(me).find((one) => one.mid === mid) ?? refuse('unknown')
/** Free pieces, each named once. */
const freeOf = (me: Me, mids: readonly number[]) => {
  // A piece named twice would be paid for twice when melted, so duplicates are refused, as is an
  // empty list.
  if (!mids.length || new Set(mids).size < mids.length) refuse('unknown')
  return mids.map((mid) => {
    const piece = pieceOf(me, mid)
    return piece.belondTo ? refuse('unknown') : piece
  })
}
const remove = (me: Me, pieces: Piece[]) => {
  const gone = new Set(pieces)
  const all = equips(me)
  // Emptied and refilled in place, because equips hands out the stored list itself; the new
  // contents are worked out before the splice begins.
  all.splice(0, all.length, ...all.filter((piece) => !gone.has(piece)))
  me.push('DELETE_EQUIP_NOTICE', { mids: pieces.map(({ mid }) => mid) })
}
const change = (me: Me, piece: Piece) => {
  me.push('EQUIP_DATA_SYS', { equips: [equipOf(piece)] })
  if (piece.belondTo) raise(me, piece.belondTo, {})
}
const roll = ({ itemId }: Piece, place: number) => {
  const key = pick(cellOf(place))
  // The weights 1, 1/2, 1/3, 1/4 and 1/5 add up to about 2.28, so grade 1 comes in about 44% of
  // rolls and grade 5 in about 9%.
  const value = pick(GRADES, (grade) => 1 / grade)
  return { key, value, valueStr: String(rollOf(key, value, equip[itemId]!.quality)) }
}

const MELTABLE = [10, 20, 30, 40]
/** Grades that are melted down as soon as they come. */
const melted = own('smeltGrades', () => [] as number[])
const yieldOf = (items: number[]) => heaped(items.flatMap((item) => equip[item]!.smelt))
const arms = holders[KIND.equip]!
holders[KIND.equip] = {
  ...arms,
  give(me, item, num, extra) {
    if (melted(me).includes(equip[item]!.quality)) return me.give(yieldOf(Array(num).fill(item)), SHOW.float)
    arms.give(me, item, num, extra)
    if (canBegin(me)) me.push('TASK_GUIDE_TRIGGER', { guideId: PC.FORGE_ID })
  },
}
const known = own('forgeKnown', () => ({ is: false }))
const isNew = ({ belondTo, exp, strengthLv, refineLv, inscription }: Piece) => !belondTo && !exp && !strengthLv && !refineLv && !inscription
/** For the first time there is something to combine. */
const canBegin = (me: Me) => {
  // Below level EARLY nothing is recorded, so the question is asked again with the next piece.
  if (known(me).is || (me.player.values[LEVEL] ?? 1) < EARLY) return false
  known(me).is = planCombine(equips(me).filter(isNew), (item) => equip[item], me.count).mids.length > 0
  return known(me).is
}

export default answers(PC.FORGE_ID, {
  EQUIP_COMBINE(me, isAll, mids) {
    const pieces = freeOf(me, mids)
    known(me).is = true
    if (!isAll && (pieces.length !== THREE || new Set(pieces.map(({ itemId }) => itemId)).size > 1)) refuse('unknown')
    const plan = planCombine(pieces, (item) => equip[item], me.count)
    // Every named piece is removed below, so a plan that uses 3 of 4 must be refused or the fourth
    // would vanish.
    if (plan.mids.length < mids.length) refuse('items')
    me.take(plan.cost)
    remove(me, pieces)
    for (const { id, num } of plan.products) arms.give(me, id, num, 0) // made on purpose: not to be melted down
    return { rewards: plan.products.map((one) => ({ type: KIND.equip, ...one })) }
  },
  EQUIP_REFINE(me, mid) {
    const piece = pieceOf(me, mid)
    const level = (piece.refineLv ?? 0) + 1
    const { needLv } = equipRefine[piece.itemId]!
    me.take((equipRefineLv[equip[piece.itemId]!.quality]!.lv[level] ?? refuse('full')).cost)
    piece.refineLv = level
    // Were needLv [5, 10], reaching 10 would add the cell for place 1. Levels rise one at a time,
    // so no threshold is skipped.
    if (needLv.includes(level)) piece.refineAttr = [...(piece.refineAttr ?? []), roll(piece, needLv.indexOf(level))]
    change(me, piece)
    return undefined
  },
  EQUIP_REFORGE(me, mid, locked) {
    const piece = pieceOf(me, mid)
    const cells = piece.refineAttr ?? []
    const { reforgeCost, lockCost } = equipRefine[piece.itemId]!
    const locks = new Set(locked)
    // At least one cell must stay open: of three, two can be locked. Without cells 0 >= 0 refuses
    // as well.
    if (locks.size < locked.length || locks.size >= cells.length || locked.some((cell) => !cells[cell])) refuse('unknown')
    me.take(reforgeCost)
    if (locks.size) me.take(lockCost, locks.size)
    piece.refineAttr = cells.map((cell, place) => (locks.has(place) ? cell : roll(piece, place)))
    change(me, piece)
    return undefined
  },
  EQUIP_SMELT(me, mids) {
    const pieces = freeOf(me, mids)
    if (pieces.length > AT_ONCE) refuse('badCount')
    remove(me, pieces)
    return { rewards: me.give(yieldOf(pieces.map(({ itemId }) => itemId))) }
  },
  EQUIP_SMELT_SET(me, grades) {
    if (grades.some((grade) => !MELTABLE.includes(grade))) refuse('unknown')
    // Replaces the whole choice, and an empty list switches melting off. Pieces already owned stay
    // as they are.
    melted(me).splice(0, Number.POSITIVE_INFINITY, ...grades)
    return { grades: melted(me) }
  },
  EQUIP_SMELT_INFO: (me) => ({ grades: melted(me) }),
})
