import { HashMap } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import type { MovesItemVo } from '#cells/moves-cell'
import { counts } from '#features/heroes/roster/red-points'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { type Hero, heroOnScreen, shortOf } from '#play'
import { AttributeUtils, DB, gradeOf, type Item } from '#state'
import type { Learning } from './learning'
import { getMoves, getMovesAttrSid, getMovesLv, getMovesSuitSId, getMovesWake } from './moves.tables'
import { AWAKENED, AWAKENS, gainsOf, grown, levelOf, MATERIALS, suitsOf, TIERS, topOf } from './rules'

declare module '#names' {
  interface Stores {
    movesDB: MovesDB
  }
}
type Raw = Reply<'MOVES_INFO'>['moves'][number]
export const PLACES = [1, 2, 3, 4] as const
const [, WHOLE] = TIERS

/** What teaches moves besides other moves. */
export const BOOKS = Object.keys(MATERIALS).map(Number)

const levelsOf = (star: number) => getMovesLv(star)?.lv ?? {}
export const topLevelOf = ({ star }: MovesItemVo) => topOf(levelsOf(star))
/** Experience from the first level on that reaches this one. */
export const expOf = (star: number, level: number) => levelsOf(star)[level]?.exp ?? 0
export const getStrongLv = (exp: number, star: number) => levelOf(levelsOf(star), exp)
/** What it gives at a level, attributes of one kind added up. */
export const attrsAt = (move: MovesItemVo, level = move.strongLv): Item[] =>
  AttributeUtils.mergeAttrs(gainsOf(move, level, getMovesAttrSid)).map(({ id, num }) => ({ id, num }))

const NOTHING = { key: 0, value: 0, valueStr: '' }
/** As nobody has it. */
const BLANK = {
  id: 0,
  initialTableId: 0,
  isLock: 0,
  wearGeneralPid: 0,
  wakeStage: 0,
  fighterValue: 0,
  mainArr: NOTHING,
  arrList: [],
  jueXingArr: NOTHING,
}
/** A record as screens show it. */
export const asShown = (raw: Raw, isOwn: boolean): MovesItemVo => {
  const { tableId, exp, wearGeneralPid } = raw
  const { star = 1, pos = 1, witchClass = 0, type = 0, exp: worth = 0 } = getMoves(tableId) ?? {}
  return {
    ...raw,
    isOwn,
    star,
    pos,
    witchClass,
    isJueXing: star === AWAKENED,
    strongLv: getStrongLv(exp, star),
    getExp: worth + exp,
    get twoSuitId() {
      const wearer = DB.ins.roleDB.getFighterInfo(wearGeneralPid)
      return wearer && DB.ins.movesDB.suitsOf(wearer).some(({ suit }) => suit === type) ? type : 0
    },
    icon: ImgUrlUtil.getMiddleItemById(tableId),
    diImg: `share_json.newRoleMoves_qua${star}_${pos}`,
    itemQuaImg: `common_json.quality${gradeOf(tableId) - 1}`,
    starImg: 'common_json.star_1_5',
  }
}

/** The moves that the player has. */
export class MovesDB {
  readonly movesListInfo = new HashMap<MovesItemVo>()
  /** The family that each tab of the wear list sifts out; 0: all. */
  readonly typeId = [0, 1, 2, 3, 4, 5, 6]
  /** By place, the best one that nobody wears; looked for again when anything has changed. */
  private free?: Map<number, MovesItemVo>

  setInfo({ moves, removed }: Reply<'MOVES_INFO'>) {
    for (const move of moves) this.movesListInfo.put(move.id, asShown(move, true))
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
  /** One that the player needn't have, with so much experience, or with what its level takes. */
  getIllustraData = (tableId: number, strongLv = 0, exp = 0) =>
    asShown({ ...BLANK, tableId, exp: exp || expOf(getMoves(tableId)?.star ?? 1, strongLv) }, false)
  getStrongLv = getStrongLv

  /** What a hero wears, by place. */
  wornBy = ({ vo }: { vo: { moves?: readonly { value: number }[] } }) =>
    new Map((vo.moves ?? []).flatMap(({ value }) => this.movesListInfo.get(value) ?? []).map((move) => [move.pos, move]))
  suitsOf = (hero: Parameters<MovesDB['wornBy']>[0]) =>
    suitsOf([...this.wornBy(hero).values()].map(({ tableId }) => getMoves(tableId)?.type ?? 0))

  // ---- Of the hero on the screen

  /** What he wears, by place. */
  get curGenUpMap() {
    const hero = heroOnScreen()
    return hero ? this.wornBy(hero) : new Map<number, MovesItemVo>()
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
  /** Whether those who change heroes tell of it below while his screen is open. */
  isHavaMoves = false
  /** What he wears stands in his record: once that has changed, open pages look again. */
  setGenMovesData = (_moves?: Hero['vo']['moves'], _flag?: boolean) => mvc.send('NEWROLEMOVES_INFO_UPDATE')

  // ---- Of the move that learns, and of what the player has chosen for it

  learning?: Learning
  get itemSelectMap() {
    return this.learning?.itemSelectMap ?? new Map<number, number>()
  }
  get strongPidList() {
    return this.learning?.strongPidList ?? []
  }
  get strongIsMax() {
    return !!this.learning?.strongIsMax
  }
  get curStrongMaxExp() {
    return this.learning?.curStrongMaxExp ?? 0
  }
  get curHaveExpNum() {
    return this.learning?.curHaveExpNum ?? 0
  }

  // ---- Red dots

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
  getWearRed(vo?: MovesItemVo, pos = 1) {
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
