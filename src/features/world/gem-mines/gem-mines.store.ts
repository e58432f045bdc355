import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { prepareFight } from '#play'
import { set } from '#set'
import { asItems, DB, defineTable, type Item, tip, valueAt } from '#state'
import { areaOf, pointsOf, splitAim } from './rules'

/** `blocGain`: what so many of a legion in one area bring each other, in ten-thousandths. */
export const { getMine } = defineTable<{ blocGain: { num: number; gain: number }[] }>()('mine')
export const { getMineData } = defineTable<{
  areaName: string
  areaIcon: number
  areaLv: number
  mineName: string
  mineIcon: number
  /** How many can dig there. */
  mineNume: number
  defense: number
  /** What a mine yields every so often, and what that is worth in points; the second number counts once, for seizing one. */
  occupyRawer: Item[]
  occupyScores: number[]
  /** So many stars must a hero have. */
  fighterStar: number
  /** Who guards free mines there, one fight for each team that it takes. */
  battleId: number[]
  /** Seconds after which an output is full. */
  time: number
}>()('mineData')
export type Area = NonNullable<ReturnType<typeof getMineData>>
export const { getMineRobber } = defineTable<{
  name: string
  /** As whom he appears. */
  icon: number
  battleId: number
  scores: number
  /** By how much all mines of whoever beats him yield more, in ten-thousandths, and for how many seconds. */
  gain: number[]
  /** By what he is stronger than his like. */
  add: Item[]
  reward: Item[]
}>()('mineRobber')
export const { getMineRank } = defineTable<{ maxRank: number }>()('mineRank')
export const { getMineRankReward } = defineTable<{ id: Record<number, { rank: number[]; reward: Item[] }> }>()('mineRankReward')

type Info = Reply<'MINE_GET_INFO'>
export type AreaRecord = Reply<'MINE_GET_LINE_INFO'>['areas'][number]
export type MineRecord = Reply<'MINE_GET_LOT_INFO'>['mines'][number]
export type OwnMineRecord = Reply<'MINE_GET_MY_LIST'>['mines'][number]

const KIND = BattleType.MINE_FIGHT
/** What has become of a mine: its output was taken out, or it belongs to nobody any more. */
export const CHANGE = { collected: 1, free: 2 }
/** A mine to which a change belongs; without a number all of the player's own. */
export interface MineChange {
  id?: number
  type: number
}

/** Mines in a mountain, which players hold with teams of heroes, and take from each other. */
export class MineDB {
  mineInfo?: Info
  actCfg?: ReturnType<typeof getMine>
  /** The line on show. */
  line = 1
  mineLines: readonly AreaRecord[] = []
  /** The area opened last; 0: the player sees the whole line. */
  selId = 0
  mineLots: readonly MineRecord[] = []
  /** By place. */
  mineRobs: readonly number[] = []
  mineSameGroupNum = 0
  /** Nothing until the server has told. */
  myMineList?: readonly OwnMineRecord[]
  /** The page that comes next stays where the last one was scrolled to. */
  isMineBattle = false
  /** The level of the area whose mine the player is about to give up. */
  nowMineData: readonly number[] = []
  get isFull() {
    return !!this.mineInfo?.haveGainFull
  }

  setCfg(activity: number) {
    this.actCfg = activity ? getMine(activity) : undefined
  }
  getLineData = (line: number) => this.mineInfo?.lineBriefs.find(({ id }) => id === line)
  /** Below 0 while a hero guards a mine; above it he rests. */
  getMineState = (pid: number) => {
    if (this.mineInfo?.defenseFighters.includes(pid)) return -1
    return valueAt(this.mineInfo?.restInfos, pid)
  }
  restMineState(pid: number) {
    if (this.mineInfo) this.mineInfo.restInfos = this.mineInfo.restInfos.filter(({ key }) => key !== pid)
  }
  /** The player may hold another mine. */
  get hasRoom() {
    return !!this.mineInfo && this.mineInfo.mineHaveNum < this.mineInfo.mineMaxNum
  }
  /** Whether there is something to do. */
  checkIsShowIcon = () => this.hasRoom || this.isFull
  isOpen = (area: number) => (this.mineInfo?.mineMaxLevel ?? 0) + 1 >= (getMineData(area)?.areaLv ?? Number.POSITIVE_INFINITY)

  setMineData(type: number, mine: MineRecord) {
    if (type === CHANGE.collected) mine.earnings = []
    if (type === CHANGE.free) set(mine, { playerName: '', self: 0 })
    return mine
  }
  change({ id, type }: MineChange) {
    for (const mine of this.mineLots) if (id ? mine.id === id : mine.self) this.setMineData(type, mine)
    if (type === CHANGE.free) this.myMineList = this.myMineList?.filter((mine) => mine.id !== id)
  }

  // ---- Fights

  checkRobOrMine = splitAim
  /** The robber whom a fight was against. Once he has left his place, the end of its parameter may still name him. */
  robberIn(param: string) {
    const [, , place] = splitAim(param)
    if (place) return getMineRobber(this.mineRobs[Number(place) - 1] ?? 0) ?? getMineRobber(Number(param.split('-')[1]))
  }
  getFightName = (param: string) => {
    const id = Number.parseInt(param, 10)
    return this.mineLots.find((mine) => mine.id === id)?.playerName || (getMineData(areaOf(id))?.mineName ?? '')
  }
  /** `isRob`: against a robber, whose place `id` names. */
  mineBattle(id: string, teamNum: number, isRob = false, isNoNpc = false) {
    if (!isRob && !this.hasRoom) return tip('占领宝矿已达上限，无法挑战')
    this.goBattle({ id, teamNum, isRob, isNoNpc })
  }
  goBattle({ id, teamNum, isRob, isNoNpc }: { id: string; teamNum: number; isRob: boolean; isNoNpc: boolean }) {
    const all = DB.ins.newRoleDB.getSortCardsInArraying(undefined, KIND)
    const stars = getMineData(areaOf(Number(id)))?.fighterStar ?? 0
    const guards = {
      fighterInfoList: all.filter(({ vo }) => vo.stars >= stars),
      busy: this.getMineState,
      wake: ModuleMgr.mineModule.endRest,
      asks: stars ? [{ text: `至少需要${stars}星武将才能上阵` }] : [],
    }
    const teamTabLabels = Array.from({ length: teamNum }, (_, i) => `第${i + 1}队`).join()
    prepareFight(KIND, id, { teamNum, teamTabLabels, isNoNpc, ...(isRob ? { fighterInfoList: all } : guards) })
    mvc.send('MINE_BATTLE')
  }
}
DB.ins.mineDB = new MineDB()

/** What a mine has yielded so far, with the points that it is worth. One that has just begun shows what there will be. */
export const yieldOf = (area: Area | undefined, output: readonly { key: number; value: number }[]): Item[] => {
  if (!area) return []
  const things = output.length ? asItems(output) : area.occupyRawer.map(({ id }) => ({ id, num: 0 }))
  return [...things, { id: -1, num: pointsOf(area, output[0]?.value) }]
}
