import type { Reply } from '#net/messages'
import { nextPrice } from '#play'
import { asItems, DB, factorText, isAsked, rowsOf, valueAt } from '#state'
import { getMyLv, type getMyType, getMyTypeFighter, getMythChapter, getMythChapterChapter, getMythIns, myLvRows } from './biography.tables'
import './biography.messages'

type Entry = Reply<'PARTNER_HISTORY_INFO'>['historyData'][number]
type Base = Reply<'PARTNER_HISTORY_BASE_INFO'>
declare module '#names' {
  interface Stores {
    biogDB: BiogDB
  }
}
/** Of a hero's biography, and of its chapters: closed, waiting to be opened, open. */
export const SHUT = 0
export const READY = 1
export const OPEN = 2
/** Of what a chapter gives. */
export const TO_TAKE = 1
export const TAKEN = 2
/** Of a stage: won, and won with all that it asks for. */
const WON = 1
const WHOLE = 2
/** What each further attempt of a day costs. */
const PRICES = 32801

/** The question whether to buy one. */
export const BUYING = 'biography'
/** The first of five types has the highest flag. */
export const flagOf = (type: number) => 1 << (5 - type)

/** Where a stage stands. */
export interface Place {
  type: number
  hero: number
  writings: number
  chapterId: number
}

/** What the server told of the biographies, and what the player looks at. */
export class BiogDB {
  baseInfo?: Base
  /** By type of biography. */
  biogInfo: Record<number, Entry[]> = {}
  /** A level that waits to be shown. */
  levelInfo?: Reply<'PARTNER_HISTORY_LV_UO_MSG'>
  /** The flags of types where something waits. */
  redFromServer = 0

  /** What the player looks at: the tab, the hero, and the stage that he prepares or fights. */
  curTab?: ReturnType<typeof getMyType>
  fighterId = 0
  insId = 0
  /** Who holds that stage, and what it asks of the team. */
  get battleId() {
    return getMythIns(this.insId)?.battleId ?? 0
  }
  get battleConds() {
    return getMythIns(this.insId)?.condition ?? []
  }

  getBiogData = (type: number, hero: number) => this.biogInfo[type]?.find(({ fightId }) => fightId === hero)
  getFighterLockState = (type: number, hero: number) => this.getBiogData(type, hero)?.unLock ?? SHUT
  /** An opened biography replaces what was known of it. */
  setBiogData(entry: Entry) {
    this.biogInfo[entry.type] = (this.biogInfo[entry.type] ?? []).map((one) => (one.fightId === entry.fightId ? entry : one))
  }
  getBiogChapterData = ({ type, hero, writings, chapterId }: Place) =>
    this.getBiogData(type, hero)?.chapters.find((one) => one.writings === writings && one.chapterId === chapterId)
  private stateOf = (place: Place, insId: number) => valueAt(this.getBiogChapterData(place)?.ins, insId)
  isWon = (place: Place, insId: number) => this.stateOf(place, insId) >= WON
  /** Nothing is left to be won there. */
  checkInsFinish = (place: Place, insId: number) => this.stateOf(place, insId) >= WHOLE
  /** The next one of an open chapter, and those where something was missed. */
  checkInsBattle(place: Place, insId: number) {
    const stages = getMythChapterChapter(place.writings, place.chapterId)?.contain ?? []
    if (this.getBiogChapterData(place)?.unLock !== OPEN || !stages.includes(insId)) return false
    return this.stateOf(place, insId) === WON || stages.find((id) => !this.isWon(place, id)) === insId
  }
  refreshRed(on: boolean, type: number) {
    this.redFromServer = on ? this.redFromServer | flagOf(type) : this.redFromServer & ~flagOf(type)
  }
  getChapterAwardStatus = (chapterId: number) => valueAt(this.baseInfo?.chapterReward, chapterId)
  /** All chapters of a hero, with where they stand. */
  chaptersOf = (type: number, hero: number) =>
    (getMyTypeFighter(type, hero)?.contain ?? []).flatMap((writings) =>
      rowsOf(getMythChapter(writings)?.chapter).map(({ id: chapterId, ...row }) => ({ ...row, type, hero, writings, chapterId })),
    )

  // ---- Levels

  /** The levels that give something. */
  levels = () => myLvRows().filter(({ lv }) => lv > 0 && lv < 999)
  isTaken = (lv: number) => !!this.baseInfo?.lvReward.includes(lv)
  /** A level up to this one waits to be claimed. */
  getAwardStatus = (lv: number) => !!this.baseInfo && this.levels().some((row) => row.lv <= lv && !this.isTaken(row.lv))
  getTotalAttr = () => asItems(this.baseInfo?.attrs)
  getLevelAttr = () => getMyLv(this.baseInfo?.lv ?? 0)?.attr ?? []
  getMaxLevel = () => Math.max(0, ...this.levels().map(({ lv }) => lv))
  checkMaxLevel = () => !!this.baseInfo && this.baseInfo.lv >= this.getMaxLevel()

  // ---- Attempts

  private prices = () => factorText(PRICES).split(';').map(Number)
  checkChallengeTime = () => (this.baseInfo?.fightNum ?? 0) > 0
  /** No more can be bought today. */
  checkBuyTime = () => (this.baseInfo?.buyNum ?? 0) >= this.prices().length
  /** The player wants to be asked before he buys one. */
  get isTips() {
    return isAsked(BUYING)
  }
  getBuyTimePrice = () => nextPrice(this.prices(), this.baseInfo?.buyNum ?? 0) ?? 0
}
DB.ins.biogDB = new BiogDB()
