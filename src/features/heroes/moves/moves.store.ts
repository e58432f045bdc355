import { HashMap } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { MovesItemVo } from '#cells/moves-cell'
import { counts } from '#features/heroes/roster/red-points'
import type { Reply } from '#net/messages'
import { type Hero, shortOf } from '#play'
import { AttributeUtils, DB, gradeOf, type Item } from '#state'
import { getMoves, getMovesAttrSid, getMovesLv, getMovesWake } from './moves.tables'
import { AWAKENS, gainsOf, levelOf, MATERIALS, suitsOf, topOf } from './rules'

declare module '#names' {
  interface Stores {
    movesDB: MovesDB
  }
}
type Raw = Reply<'MOVES_INFO'>['moves'][number]
/** One of the player's moves. */
export interface Move extends MovesItemVo, Raw {}
export const PLACES = [1, 2, 3, 4] as const

const levelsOf = (star: number) => getMovesLv(star)?.lv ?? {}
export const topLevelOf = ({ star }: MovesItemVo) => topOf(levelsOf(star))
/** Experience from the first level on that reaches this one. */
export const expOf = (star: number, level: number) => levelsOf(star)[level]?.exp ?? 0
export const getStrongLv = (star: number, exp: number) => levelOf(levelsOf(star), exp)
/** What it gives at a level, attributes of one kind added up. */
export const attrsAt = (move: Move, level = move.strongLv): Item[] =>
  AttributeUtils.mergeAttrs(gainsOf(move, level, getMovesAttrSid)).map(({ id, num }) => ({ id, num }))
/** What it teaches another one. */
export const worthOf = ({ tableId, exp }: Move) => (getMoves(tableId)?.exp ?? 0) + exp

const look = (tableId: number, exp = 0): Omit<MovesItemVo, 'id'> => {
  const { star = 1, pos = 1 } = getMoves(tableId) ?? {}
  return {
    tableId,
    star,
    pos,
    strongLv: getStrongLv(star, exp),
    icon: ImgUrlUtil.getMiddleItemById(tableId),
    diImg: `share_json.newRoleMoves_qua${star}_${pos}`,
    itemQuaImg: `common_json.quality${gradeOf(tableId) - 1}`,
    starImg: 'common_json.star_1_5',
  }
}

/** The moves that the player has. */
export class MovesDB {
  readonly movesListInfo = new HashMap<Move>()
  /** By place, the best one that nobody wears; looked for again when anything has changed. */
  private free?: Map<number, Move>

  setInfo({ moves, removed }: Reply<'MOVES_INFO'>) {
    for (const move of moves) this.movesListInfo.put(move.id, { ...move, ...look(move.tableId, move.exp) })
    for (const id of removed) this.movesListInfo.remove(id)
    this.free = undefined
  }
  /** The whole list has come: what it lacks has gone while the line was cut. */
  keepOnly(moves: readonly Raw[]) {
    const here = new Set(moves.map(({ id }) => id))
    this.setInfo({ moves: [], removed: this.movesListInfo.values().flatMap(({ id }) => (here.has(id) ? [] : id)) })
  }

  getStr = (pos: number) => `${'一二三四'[pos - 1] ?? ''}号位`
  /** One that the player needn't have, as it is at first. */
  getIllustraData = (tableId: number, exp = 0): MovesItemVo => ({ id: 0, ...look(tableId, exp) })

  /** What a hero wears, by place. */
  wornBy = ({ vo }: { vo: { moves?: readonly { value: number }[] } }) =>
    new Map((vo.moves ?? []).flatMap(({ value }) => this.movesListInfo.get(value) ?? []).map((move) => [move.pos, move]))
  suitsOf = (hero: Parameters<MovesDB['wornBy']>[0]) =>
    suitsOf([...this.wornBy(hero).values()].map(({ tableId }) => getMoves(tableId)?.type ?? 0))
  private bestFree(pos: number) {
    this.free ??= new Map(
      this.movesListInfo
        .values()
        .filter(({ wearGeneralPid }) => !wearGeneralPid)
        .sort((a, b) => a.fighterValue - b.fighterValue)
        .map((move) => [move.pos, move]),
    )
    return this.free.get(pos)
  }
  /** Free ones that are better than what he wears. */
  betterFor(hero: Parameters<MovesDB['wornBy']>[0]) {
    const worn = this.wornBy(hero)
    return PLACES.flatMap((pos) => {
      const best = this.bestFree(pos)
      return best && best.fighterValue > (worn.get(pos)?.fighterValue ?? -1) ? best : []
    })
  }

  /** `pos`: an empty place. */
  getWearRed(vo: MovesItemVo | undefined, pos: number) {
    const best = this.bestFree(vo?.pos ?? pos)
    return !!best && best.fighterValue > (this.movesListInfo.get(vo?.id ?? 0)?.fighterValue ?? -1)
  }
  getWakeRed(vo?: MovesItemVo) {
    const row = vo && this.movesListInfo.get(vo.id) && vo.star === AWAKENS ? getMovesWake(vo.tableId) : undefined
    return !!row && !shortOf(row.cost)
  }
  /** The books at hand teach it another level. */
  strongRed(vo?: MovesItemVo) {
    const move = this.movesListInfo.get(vo?.id ?? 0)
    if (!move || move.strongLv >= topLevelOf(move)) return false
    const books = Object.entries(MATERIALS).reduce((sum, [id, exp]) => sum + exp * DB.ins.bagDB.getItemNumById(Number(id)), 0)
    return move.exp + books >= expOf(move.star, move.strongLv + 1)
  }
  checkRed = (hero: Hero) =>
    counts(hero) &&
    (this.betterFor(hero).length > 0 || [...this.wornBy(hero).values()].some((move) => this.getWakeRed(move) || this.strongRed(move)))
}
DB.ins.movesDB = new MovesDB()
