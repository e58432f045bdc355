/*
 * Keeps a player's moves: single things with drawn attributes, worn by heroes, which learn from
 * other moves and books. `exp` is the only measure of progress kept; level, gains and power are
 * worked out from it and the table row whenever they are needed. Handlers change the stored moves,
 * then `tell` sends the changed records and removed ids to the player, and `dress` or `settle`
 * raises the hero concerned. Moves spent for another must be neither locked nor worn, which
 * `takeAway` checks.
 */
import { AWAKENS, COMBINES, GROWS_EVERY, gainsOf, grownTimes, levelOf, MATERIALS, suitsOf, topOf } from '#features/heroes/moves/rules'
import { PC } from '#state/function-ids'
import { powerOfAttributes } from '../../fights/strength'
import { answers, holders, type Me, own, pick, refuse } from '../../server/play'
import { newId, type Player } from '../../server/world'
import { gainOfSuit, movesAttr, movesLv, movesSuit, movesWake, moves as rows } from '../../tables/heroes/moves'
import { KIND } from '../../tables/itemNew'
import { heroOf, leavers, raise, strengtheners } from './heroes'

/**
 * `key` is a library and `value` the entry drawn from it, 0 if none was. In `arrList`, `valueStr`
 * has one 1 for each growth, so "1_1" has grown twice.
 */
interface Drawn {
  key: number
  value: number
  valueStr: string
}
interface Move {
  id: number
  tableId: number
  /** What it was before it awakened. */
  initialTableId: number
  /**
   * All that it has learnt in total, not since the last level.
   */
  exp: number
  isLock: number
  /** The hero who wears it. */
  wearGeneralPid: number
  wakeStage: number
  mainArr: Drawn
  arrList: Drawn[]
  jueXingArr: Drawn
}
export const moves = own<Move[]>('moves', () => [])
const ASLEEP = 0
const AWAKE = 2
/** As many as the bag holds of other single things. */
const ROOM = 1000

const rowOf = ({ tableId }: Move) => rows[tableId]!
const levelsOf = (move: Move) => movesLv[rowOf(move).star]!.lv
const levelIn = (move: Move) => levelOf(levelsOf(move), move.exp)
const gainOf = (move: Move) => gainsOf(move, levelIn(move), (library, entry) => movesAttr[library]?.sid[entry])
/**
 * Gains of the same id are added up: 5 and 2 for id 3 make 7 at index 3. Ids that nothing gives
 * leave holes in the array, which Array.from turns into zeros before the power is reckoned.
 */
const recordOf = (move: Move) => {
  const values: number[] = []
  for (const { id, num } of gainOf(move)) values[id] = (values[id] ?? 0) + num
  return { ...move, fighterValue: powerOfAttributes(Array.from(values, (value) => value ?? 0)) }
}
const tell = (me: Me, changed: Move[], removed: number[] = []) => me.push('MOVES_INFO', { moves: changed.map(recordOf), removed })

const draw = (library: number): Drawn => {
  const entries = Object.keys(movesAttr[library]?.sid ?? {}).map(Number)
  return { key: library, value: entries.length ? pick(entries) : 0, valueStr: '' }
}
const make = (tableId: number): Move => {
  const { attrM, build1, build2, build3 } = rows[tableId] ?? refuse('unknown')
  return {
    id: newId(),
    tableId,
    initialTableId: tableId,
    exp: 0,
    isLock: 0,
    wearGeneralPid: 0,
    wakeStage: ASLEEP,
    mainArr: draw(attrM),
    arrList: [build1, build2, build3].filter(Boolean).map(draw),
    jueXingArr: { key: 0, value: 0, valueStr: '' },
  }
}
/**
 * Goes through each level gained, so one big lesson grows as much as many small ones: from level 2
 * to 7 it passes 3 and 6, which makes two growths. Each falls on an attribute picked at random,
 * and the same one may be picked twice.
 */
const learn = (move: Move, exp: number) => {
  const before = levelIn(move)
  move.exp += exp
  for (let level = before + 1; level <= levelIn(move); level++) {
    if (level % GROWS_EVERY || !move.arrList.length) continue
    const grows = pick(move.arrList)
    grows.valueStr = Array.from({ length: grownTimes(grows) + 1 }, () => 1).join('_')
  }
}
const isFree = ({ isLock, wearGeneralPid }: Move) => !isLock && !wearGeneralPid
/**
 * Takes each move out before it looks for the next, so an id named twice is not found the second
 * time and is refused. Locked and worn moves are refused too.
 */
const takeAway = (me: Me, ids: readonly number[]) => {
  const all = moves(me)
  return ids.map((id) => {
    const at = all.findIndex((move) => move.id === id && isFree(move))
    return at < 0 ? refuse('unknown') : all.splice(at, 1)[0]!
  })
}
holders[KIND.moves] = {
  count: (me, id) => moves(me).filter((move) => move.tableId === id && isFree(move)).length,
  give(me, id, num) {
    // Checked for the whole number at once: with 998 moves, 3 more are refused and none is added.
    if (moves(me).length + num > ROOM) refuse('bagFull')
    const added = Array.from({ length: num }, () => make(id))
    moves(me).push(...added)
    tell(me, added)
  },
  take(me, id, num) {
    const ids = moves(me).flatMap((move) => (move.tableId === id && isFree(move) ? move.id : []))
    tell(
      me,
      [],
      takeAway(me, ids.slice(0, num)).map((move) => move.id),
    )
  },
}

const wornBy = (me: { player: Player }, pid: number) => moves(me).filter(({ wearGeneralPid }) => wearGeneralPid === pid)
// A hero gains from each move he wears and also from the suits that their types make up together.
strengtheners.push((me, { pid }) => {
  const worn = wornBy(me, pid)
  const suits = suitsOf(worn.map((move) => rowOf(move).type))
  return [
    ...worn.flatMap(gainOf),
    ...suits.flatMap(({ suit, tier }) => {
      const { suitAttr, skill } = movesSuit[suit]!.sId[tier]!
      return [...suitAttr, ...(skill ? [gainOfSuit(suit)] : [])]
    }),
  ]
})
/**
 * The hero carries his own list of what he wears, by place, so it has to be written anew after
 * moves are put on or taken off.
 */
const dress = (me: Me, pid: number) =>
  raise(me, pid, { moves: wornBy(me, pid).map((move) => ({ key: rowOf(move).pos, value: move.id, valueStr: '' })) })
// Unlike a worn art, moves stay with the player and become free.
leavers.push((me, { pid }) => {
  const worn = wornBy(me, pid)
  for (const move of worn) move.wearGeneralPid = 0
  if (worn.length) tell(me, worn)
})

/**
 * Finds a move for a request that changes it, and refuses if the hero who wears it has a
 * failureTime.
 */
const moveOf = (me: Me, id: number) => {
  const move = moves(me).find((one) => one.id === id) ?? refuse('unknown')
  if (move.wearGeneralPid && heroOf(me, move.wearGeneralPid).failureTime) refuse('hero')
  return move
}
const settle = (me: Me, move: Move, removed: number[] = []) => {
  tell(me, [move], removed)
  // A worn move has changed what its hero gains, so he is raised too, with no field of his own to
  // change.
  if (move.wearGeneralPid) raise(me, move.wearGeneralPid, {})
  return undefined
}

const [ON] = [0]
export default answers(PC.NEWROLE_MOVES, {
  MOVES_INFO: (me) => ({ moves: moves(me).map(recordOf), removed: [] }),
  MOVES_UP_OR_DOWN(me, type, pid, ids) {
    if (heroOf(me, pid).failureTime) refuse('hero')
    // One request may touch a move twice, putting it on and then pushing it out again. The set
    // names it once, and `tell` runs after the loop, so the record shows the final state.
    const changed = new Set<Move>()
    for (const id of ids) {
      const move = moveOf(me, id)
      // Only a free move can be put on, and only his own taken off. To change hands, a move must
      // first be taken off.
      if (move.wearGeneralPid !== (type === ON ? 0 : pid)) refuse('unknown')
      // Read before the move gets its wearer, or it would find itself among those to be pushed
      // out.
      const former = type === ON ? wornBy(me, pid).filter((one) => rowOf(one).pos === rowOf(move).pos) : []
      for (const one of former) one.wearGeneralPid = 0
      move.wearGeneralPid = type === ON ? pid : 0
      for (const one of [move, ...former]) changed.add(one)
    }
    tell(me, [...changed])
    dress(me, pid)
    return { type, mids: [...ids] }
  },
  MOVES_STRONG(me, id, ids, books) {
    const move = moveOf(me, id)
    // The learner may not be in its own lesson, since `takeAway` would remove it from the list if
    // it is free.
    if (levelIn(move) >= topOf(levelsOf(move)) || ids.includes(id) || !(ids.length + books.length)) refuse('full')
    // A spent move is worth the exp of its row plus all that it has learnt.
    let exp = takeAway(me, ids).reduce((sum, one) => sum + rowOf(one).exp + one.exp, 0)
    for (const book of books) {
      // Books come as item and number in one string: "806005_3" is three of item 806005.
      const [item = 0, num = 0] = book.split('_').map(Number)
      me.take([{ id: item, num: 1 }], num)
      exp += num * (MATERIALS[item] ?? refuse('unknown'))
    }
    learn(move, exp)
    return settle(me, move, [...ids])
  },
  MOVES_LOCK(me, id, lock) {
    const move = moveOf(me, id)
    move.isLock = Number(lock)
    tell(me, [move])
    return undefined
  },
  MOVES_COMPOUND(me, ids) {
    // The moves are out of the list before the checks below. The tests show that a refused request
    // leaves the list as it was.
    const spent = takeAway(me, ids)
    const [first = refuse('badCount')] = spent
    // The first move named decides what is made, so the order of ids matters.
    const { star, next } = rowOf(first)
    if (spent.length !== COMBINES || !next || spent.some((one) => rowOf(one).star !== star)) refuse('badCount')
    const made = make(next)
    // The new move learns the sum afresh and draws its own growths; those of the spent moves are
    // not carried over.
    learn(
      made,
      spent.reduce((sum, { exp }) => sum + exp, 0),
    )
    moves(me).push(made)
    tell(me, [made], [...ids])
    return { id: made.id }
  },
  MOVES_WAKE(me, id) {
    const move = moveOf(me, id)
    const { to, wake, cost } = (rowOf(move).star === AWAKENS ? movesWake[move.tableId] : undefined) ?? refuse('full')
    me.take(cost)
    Object.assign(move, { tableId: to, wakeStage: AWAKE, jueXingArr: draw(wake) })
    // Has to follow the change of tableId, because `rowOf` must find the new row. The drawn entry
    // stays and only its library changes.
    move.mainArr = { ...move.mainArr, key: rowOf(move).attrM }
    return settle(me, move)
  },
})
