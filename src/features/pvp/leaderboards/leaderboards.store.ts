import { StringUtils } from '#base'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, getMainIns, rowsOf } from '#state'
import { progress } from '#state/progress'
import { getRank, getRankSort } from './leaderboards.tables'

export type RankListInfo = Reply<'RANK_GET_SPECIFIC_LIST'>
export type RankEntry = RankListInfo['list'][number]
export type RankTaskRecord = Reply<'RANKTASK_INFO'>['dataList'][number]
export type RankAchiever = RankTaskRecord['data'][number]
/** What the client knows a board of players by. */
export const LORDS = 1
export const CAMPS = 2
export const HEROES = 3
export const SORT = { power: 1, story: 2, legions: 3, tower: 4, arena: 5, lives: 6 } as const
/** Targets of the camps' towers. */
export const CAMP_TOWERS = [12, 13, 14, 15, 16, 17]
const MAIN_TOWER = 1
const HERO_ENTRIES = '2'
const short = (value: number) => StringUtils.numberToShortString(value)

/** What the player has reached himself. */
const own: Record<number, () => number | undefined> = {
  [SORT.power]: () => DB.ins.playerInfo.fightValue,
  [SORT.story]: () => progress.chapter?.(),
  [SORT.legions]: () => DB.ins.armyDB?.armyData?.data.fightValue,
  [SORT.tower]: () => DB.ins.ntowerDB?.cleared(MAIN_TOWER) ?? 0,
  [SORT.arena]: () => DB.ins.newArenaDB?.player?.score,
  [SORT.lives]: () => DB.ins.biogDB?.baseInfo?.score ?? 0,
}

/** Boards by kind and number, likes for their first three, and targets that pay everybody once somebody has reached them. */
export class RankDB {
  readonly rankTask = new Map<number, RankTaskRecord[]>()
  /** By kind of target: one waits to be claimed. */
  readonly rankRed = new Map<number, boolean>()
  /** The kind of targets on show. */
  nowRewardType = 0
  /** By kind of board, who leads each. */
  readonly mains = new Map<number, Reply<'RANK_GET_MAIN_LIST'>>()
  private readonly boards = new Map<string, RankListInfo>()

  /** 1: the player has liked everybody whom he can today. */
  get rankLikeFlag() {
    return Number([...this.mains.values()].every(({ remainLikeTimes }) => !remainLikeTimes))
  }
  boardOf = (kind: number, sort: number) => this.boards.get(`${kind}/${sort}`)
  setMain(main: Reply<'RANK_GET_MAIN_LIST'>) {
    this.mains.set(main.mainType, main)
    mvc.send('RANK_MAIN_INFO')
  }
  setBoard(board: RankListInfo) {
    this.boards.set(`${board.mainType}/${board.sort}`, board)
    mvc.send('RANK_TYPE_INFO')
  }
  /** One of the first three has been liked. */
  setLike({ mainType, sort, rank, likeState, remainLikeTimes }: Reply<'RANK_TOP_THREE_LIKE'>) {
    const main = this.mains.get(mainType)
    if (main) main.remainLikeTimes = Math.max(0, main.remainLikeTimes - 1)
    const board = this.boardOf(mainType, sort)
    const list = board?.list.map((one) => (one.rank === rank ? { ...one, likeTimes: one.likeTimes + 1 } : one))
    if (board && list) this.setBoard({ ...board, list, likeState, remainLikeTimes })
  }

  // ---- What the tables say

  sortsOf = (kind: number) => rowsOf(getRank(kind)?.sort)
  nameOf = (kind: number, sort: number) => getRankSort(kind, sort)?.icon.split(':')[1] ?? ''
  /** Its places are held by heroes. */
  isOfHeroes = (kind: number, sort: number) => getRankSort(kind, sort)?.icon.split(':')[0] === HERO_ENTRIES
  /** The board that ranks a hero, or whatever else has that number. */
  getRankTabData(kind: number, sId: number) {
    const tab = this.sortsOf(kind).find((one) => one.sId === sId)
    return tab ? { tab, sortId: tab.id } : null
  }

  // ---- Targets

  setRankred(type: number) {
    const tasks = this.rankTask.get(type) ?? []
    const first = tasks.find(({ data, status }) => !data.length || !status)
    this.rankRed.set(type, !!first?.data.length)
  }
  setTargets(type: number, targets: RankTaskRecord[]) {
    this.rankTask.set(type, targets)
    this.setRankred(type)
    mvc.send('MAIN_RANK_DOT', type)
  }
  take(type: number, ids: readonly number[]) {
    const targets = this.rankTask.get(type)
    if (targets)
      this.setTargets(
        type,
        targets.map((one) => (ids.includes(one.taksId) ? { ...one, status: 1 } : one)),
      )
  }
  isSortRed = (kind: number, sort: number) => !!this.rankRed.get(getRankSort(kind, sort)?.reward ?? 0)
  isKindRed = (kind: number) => this.sortsOf(kind).some(({ id }) => this.isSortRed(kind, id))

  // ---- What is said of a value

  private told(kind: number, sort: number, value: number, isTall: boolean) {
    if (kind > HEROES) return `评分:${value}`
    if (kind !== LORDS) return `战力:${short(value)}`
    if (sort === SORT.legions) return `总战力:${short(value)}`
    if (sort === SORT.tower) return `通关层数:${value}`
    if (sort === SORT.arena || sort === SORT.lives) return `积分:${value}`
    if (sort !== SORT.story) return `战力:${short(value)}`
    const { chapter = 0, ins = 0 } = getMainIns(value) ?? {}
    return `通关:${isTall ? '<br/>' : ''}第${StringUtils.numToChn(chapter)}章${ins}关`
  }
  /** `isTall`: on two lines where one would be too long. */
  getTypeValue = (kind: number, sort: number, value = 0, isTall = true) => (value ? this.told(kind, sort, value, isTall) : '')
  /** The same of the player himself, who has no place on the board; for heroes their name, too. */
  getMyData(kind: number, sort: number): { power: string; fighter?: string } {
    if (kind === CAMPS) {
      const best = DB.ins.roleDB.getCampBestRole(sort)
      return best ? { power: `战力：${short(best.getPower())}`, fighter: best.tab.name } : { power: '', fighter: '' }
    }
    const value = kind === LORDS ? own[sort]?.() : undefined
    const counts = sort === SORT.tower || sort === SORT.lives
    return { power: value || (value === 0 && counts) ? this.told(kind, sort, value, false) : '' }
  }
}
