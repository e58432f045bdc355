import type { MovesItemVo } from '#cells/moves-cell'
import { mvc } from '#mvc'
import { DB, tip } from '#state'
import { BOOKS, expOf, getStrongLv, topLevelOf } from './moves.store'

/** Something that teaches: a book with so many chosen of those at hand, or another move. */
export interface Teacher {
  id: number
  move?: MovesItemVo
  chosen: number
  held: number
  worth: number
}
/** One tap fills in so many. */
const AT_A_TIME = 10

/** A move that learns, and what the player gives for it. */
export class Learning {
  sort: 'star' | 'strongLv' = 'star'
  private readonly counts = new Map<number, number>()
  private before?: number
  constructor(private readonly id: number) {}
  get move() {
    const move = DB.ins.movesDB.movesListInfo.get(this.id)
    if (move?.exp !== this.before) this.counts.clear() // it has learnt: the choice begins anew
    this.before = move?.exp
    return move
  }
  /** In another order the choice begins anew. */
  turn() {
    this.sort = this.sort === 'star' ? 'strongLv' : 'star'
    this.counts.clear()
  }

  /** Books first, then moves that nobody wears and the player hasn't locked. */
  get teachers(): Teacher[] {
    const pupil = this.move
    const teacher = (id: number, held: number, worth: number, move?: MovesItemVo) => ({
      id,
      held,
      worth,
      move,
      chosen: Math.min(this.counts.get(id) ?? 0, held),
    })
    const { bagDB, movesDB } = DB.ins
    const books = BOOKS.map((id) => teacher(id, bagDB.getItemNumById(id), movesDB.itemAddExp(id)))
    const free = movesDB.movesListInfo.values().filter((one) => !one.wearGeneralPid && !one.isLock && one !== pupil)
    free.sort((a, b) => b[this.sort] - a[this.sort])
    return [...books.filter(({ held }) => held > 0), ...free.map((one) => teacher(one.id, 1, one.getExp, one))]
  }
  get chosen() {
    return this.teachers.filter(({ chosen }) => chosen > 0)
  }
  /** How many of each book. */
  get itemSelectMap() {
    return new Map(this.chosen.flatMap(({ id, move, chosen }) => (move ? [] : [[id, chosen] as const])))
  }
  /** The other moves. */
  get strongPidList() {
    return this.chosen.flatMap(({ move }) => move?.id ?? [])
  }
  /** What it will have learnt, and which level that reaches. */
  get reached() {
    const { exp = 0, star = 0 } = this.move ?? {}
    const total = this.chosen.reduce((sum, { chosen, worth }) => sum + chosen * worth, exp)
    return { exp: total, level: getStrongLv(total, star) }
  }
  get curHaveExpNum() {
    return this.reached.exp
  }
  /** What its highest level takes. */
  get curStrongMaxExp() {
    const { move } = this
    return move ? expOf(move.star, topLevelOf(move)) : 0
  }
  /** More would teach it nothing. */
  get strongIsMax() {
    return !!this.move && this.curHaveExpNum >= this.curStrongMaxExp
  }
  /** How many of a book the highest level still takes. */
  mostOf({ held, worth, chosen }: Teacher) {
    const missing = this.curStrongMaxExp - this.curHaveExpNum + chosen * worth
    return Math.max(0, Math.min(held, Math.ceil(missing / worth)))
  }
  /** False: refused, since more would teach nothing. */
  choose({ id, chosen }: Teacher, num: number) {
    if (num > chosen && this.strongIsMax) return tip('已达到满级')
    this.counts.set(id, num)
    mvc.send('NEWROLEMOVES_STRONG_SELECT_UPDATE', [id, num ? 1 : 2])
  }
  fill() {
    let left = AT_A_TIME
    while (left-- > 0) {
      if (this.strongIsMax) return tip('已达到满级')
      const next = this.teachers.find(({ chosen, held }) => chosen < held)
      if (!next) return
      this.counts.set(next.id, next.chosen + 1)
    }
  }
}

/** What the player should be asked before he gives these. */
export const warningOf = (given: readonly (MovesItemVo | undefined)[]) => {
  const kinds = [5, 6].map((star) => given.some((move) => move?.star === star))
  const names = ['5星招式', '觉醒招式'].filter((_, i) => kinds[i])
  return names.length ? `选择的材料中包含${names.join('和')}，是否确定强化？` : ''
}
