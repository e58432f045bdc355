import { HashMap } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { MovesItemVo } from '#cells/moves-cell'
import { counts } from '#features/heroes/roster/red-points'
import type { Reply } from '#net/messages'
import { type Hero, heroOnScreen, shortOf } from '#play'
import { AttributeUtils, DB, gradeOf, type Item } from '#state'
import { getMoves, getMovesAttrSid, getMovesLv, getMovesSuitSId, getMovesWake } from './moves.tables'
import { AWAKENED, AWAKENS, gainsOf, grown, levelOf, MATERIALS, suitsOf, TIERS, topOf } from './rules'

declare module '#names' {
  interface Stores {
    movesDB: MovesDB
  }
}
type Raw = Reply<'MOVES_INFO'>['moves'][number]
/** One of the player's moves. */
export interface Move extends MovesItemVo, Raw {}
export const PLACES = [1, 2, 3, 4] as const
const [, WHOLE] = TIERS

/** What teaches moves besides other moves. */
export const BOOKS = Object.keys(MATERIALS).map(Number)

const levelsOf = (star: number) => getMovesLv(star)?.lv ?? {}
export const topLevelOf = ({ star }: MovesItemVo) => topOf(levelsOf(star))
/** Experience from the first level on that reaches this one. */
export const expOf = (star: number, level: number) => levelsOf(star)[level]?.exp ?? 0
export const getStrongLv = (star: number, exp: number) => levelOf(levelsOf(star), exp)
/** What it gives at a level, attributes of one kind added up. */
export const attrsAt = (move: Move, level = move.strongLv): Item[] =>
  AttributeUtils.mergeAttrs(gainsOf(move, level, getMovesAttrSid)).map(({ id, num }) => ({ id, num }))

const look = (tableId: number, exp = 0): Omit<MovesItemVo, 'id'> => {
  const { star = 1, pos = 1, exp: worth = 0 } = getMoves(tableId) ?? {}
  return {
    tableId,
    star,
    pos,
    isJueXing: star === AWAKENED,
    strongLv: getStrongLv(star, exp),
    getExp: worth + exp,
    icon: ImgUrlUtil.getMiddleItemById(tableId),
    diImg: `share_json.newRoleMoves_qua${star}_${pos}`,
    itemQuaImg: `common_json.quality${gradeOf(tableId) - 1}`,
    starImg: 'common_json.star_1_5',
  }
}

/** The moves that the player has. */
export class MovesDB {
  readonly movesListInfo = new HashMap<Move>()
  /** The family that each tab of the wear list sifts out; 0: all. */
  readonly typeId = [0, 1, 2, 3, 4, 5, 6]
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
  /** An attribute of a library before it has grown: "生命 +500". */
  getAttrStrById(library: number, id: number) {
    const entry = getMovesAttrSid(library, id)
    return entry ? AttributeUtils.oneToStr(grown(entry, 0)) : ''
  }
  /** One that the player needn't have, as it is at first. */
  getIllustraData = (tableId: number, exp = 0): MovesItemVo => ({ id: 0, ...look(tableId, exp) })

  /** What a hero wears, by place. */
  wornBy = ({ vo }: { vo: { moves?: readonly { value: number }[] } }) =>
    new Map((vo.moves ?? []).flatMap(({ value }) => this.movesListInfo.get(value) ?? []).map((move) => [move.pos, move]))
  suitsOf = (hero: Parameters<MovesDB['wornBy']>[0]) =>
    suitsOf([...this.wornBy(hero).values()].map(({ tableId }) => getMoves(tableId)?.type ?? 0))

  // ---- Of the hero on the screen

  /** What he wears, by place. */
  get curGenUpMap() {
    const hero = heroOnScreen()
    return hero ? this.wornBy(hero) : new Map<number, Move>()
  }
  private get curSuits() {
    const hero = heroOnScreen()
    return hero ? this.suitsOf(hero) : []
  }
  /** 2 or 4 of a suit; 0: of none. */
  get curGeneralSuitNum() {
    return Math.max(0, ...this.curSuits.map(({ tier }) => tier))
  }
  /** The suit of which he wears all four; 0: of none. */
  get curGeneralSuitId() {
    return this.curSuits.find(({ tier }) => tier === WHOLE)?.suit ?? 0
  }
  get curGeneralSkillId() {
    return getMovesSuitSId(this.curGeneralSuitId, WHOLE)?.skill ?? 0
  }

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
  /** What one of these books teaches. */
  itemAddExp = (id: number) => MATERIALS[id] ?? 0
  /** The books at hand teach it another level. */
  strongRed(vo?: MovesItemVo) {
    const move = this.movesListInfo.get(vo?.id ?? 0)
    if (!move || move.strongLv >= topLevelOf(move)) return false
    const books = BOOKS.reduce((sum, id) => sum + this.itemAddExp(id) * DB.ins.bagDB.getItemNumById(id), 0)
    return move.exp + books >= expOf(move.star, move.strongLv + 1)
  }
  checkRed = (hero: Hero) =>
    counts(hero) &&
    (this.betterFor(hero).length > 0 || [...this.wornBy(hero).values()].some((move) => this.getWakeRed(move) || this.strongRed(move)))
}
DB.ins.movesDB = new MovesDB()
