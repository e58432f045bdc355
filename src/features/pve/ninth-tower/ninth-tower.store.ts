import type { DefeatCondition } from '#battle/battle.tables'
import { askOf } from '#battle/formation/rules'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, nextPrice, offer } from '#play'
import { DB, factorNumbers, GD, getMainIns, rowsOf, valueAt } from '#state'
import { getLongevityTarget, getLongevityTemple, getLongevityTempleTier, longevityTempleRows } from './ninth-tower.tables'

type Chapter = Reply<'LONGEVITY_INFO'>['longevityTierInfo'][number]
const OPEN = 1
/** What further sweeps cost, one after the other: there are no more in a day. */
const PRICES = 18_004
const CLAIMED = 2
export const STAGES = 10
/** Pages of its window. */
export const CHAPTERS = 0
export const STONES = 1
const NONE = [0, 0, 0]
const MET = '49815b'
const UNMET = 'e85d5d'
/** The same on paper. */
const DONE = '4c8b72'
const AHEAD = '634537'
export const colored = (words: string, isMet: boolean) => `<font color=#${isMet ? MET : UNMET}>${words}</font>`

/** Soldiers of stone, chapter by chapter: each stage gives up to three stars. */
export class ImpDB {
  ninthChapterInfo: readonly Chapter[] = []
  /** The chapter on the screen, and the stage that is chosen in it. */
  nowNinthChapter = 0
  ninthTier = 1
  /** Sweeps left today, and how many were bought. */
  ninthTimes = 0
  ninthBuyTimes = 0

  setInfo(info: readonly Chapter[]) {
    const isNext = this.ninthTier === this.nextStage(this.nowNinthChapter)
    this.ninthChapterInfo = info
    if (isNext) this.ninthTier = this.nextStage(this.nowNinthChapter) // a victory leads on
  }
  update(difficulty: number, more: (now: Chapter) => Partial<Chapter>) {
    this.setInfo(this.ninthChapterInfo.map((one) => (one.difficulty === difficulty ? { ...one, ...more(one) } : one)))
  }
  chapterOf = (chapter: number) => this.ninthChapterInfo.find(({ difficulty }) => difficulty === chapter)
  getChapterType = (chapter: number) => this.chapterOf(chapter)?.type ?? 0
  isOpen = (chapter: number) => this.getChapterType(chapter) === OPEN
  /** The furthest that is open; 0: none is. */
  get furthest() {
    return this.ninthChapterInfo.findLast(({ type }) => type === OPEN)?.difficulty ?? 0
  }
  choose(chapter: number) {
    this.nowNinthChapter = chapter
    this.ninthTier = this.nextStage(chapter)
  }
  /** Opens the window on a chapter. */
  jumpNithTowerChapter(chapter: number) {
    this.choose(chapter)
    mvc.open('NinthTowerMainView', STONES)
  }

  // ---- Stars

  /** Of a stage: above 0 for each star that was earned. The server lists those that are cleared, from the first on. */
  starsAt = (chapter: number, stage: number) => this.chapterOf(chapter)?.keyLists[stage - 1]?.list ?? NONE
  isCleared = (chapter: number, stage: number) => this.starsAt(chapter, stage).some((one) => one > 0)
  starsOf = (chapter: number) => (this.chapterOf(chapter)?.keyLists ?? []).flatMap(({ list }) => list).filter((one) => one > 0).length
  mostStars = (chapter: number) => Math.max(0, ...this.targetsOf(chapter).map(({ condition }) => condition))
  /** The first that hasn't been cleared, else the last. */
  nextStage(chapter: number) {
    for (let stage = 1; stage < STAGES; stage++) if (!this.isCleared(chapter, stage)) return stage
    return STAGES
  }
  get stage() {
    return getLongevityTemple(this.nowNinthChapter)?.tier[this.ninthTier]
  }
  /** What its stars ask for. */
  get curLimits() {
    return this.stage?.condition ?? []
  }

  /** Each star that it has to give was earned. */
  isWhole(chapter: number, stage: number) {
    const { condition = [] } = getLongevityTempleTier(chapter, stage) ?? {}
    return condition.length > 0 && condition.every((_, i) => (this.starsAt(chapter, stage)[i] ?? 0) > 0)
  }

  /** Whether the teams that are being chosen answer a row of `getDefeatCondition`; `byId`: 0 for yes, for no the row's id. */
  checkCondition(row: DefeatCondition, kind: number, teamNum: number, byId = false) {
    const { arrayingDB } = DB.ins
    const teams = Array.from({ length: teamNum }, (_, i) => arrayingDB.teamOf(kind, i + 1))
    const isMet = teams.every((team) => arrayingDB.answerTo(askOf(row), team).isMet !== false)
    return byId ? (isMet ? 0 : row.id) : isMet
  }

  // ---- Sweeps

  setTimes(left: number, bought = this.ninthBuyTimes) {
    this.ninthTimes = left
    this.ninthBuyTimes = bought
    mvc.send('UPDATE_NINTH_TIMES')
  }
  /** One more. */
  sale(take = () => {}) {
    const prices = factorNumbers(PRICES)
    const price = nextPrice(prices, this.ninthBuyTimes) ?? 0
    const left = Math.max(0, prices.length - this.ninthBuyTimes)
    const row = offer({ items: [], left, price: [{ id: GD.Value_CCY, num: price }], take, tips: { done: '今日购买次数已用完' } })
    return { ...row, left, price }
  }

  // ---- What stars bring

  private targetsOf = (chapter: number) => rowsOf(getLongevityTarget(chapter)?.target)
  /** `claim` takes a box, `lead` goes where its stars are earned. */
  boxesOf(chapter: number, claim: (box: number) => void = () => {}, lead?: () => void) {
    const value = this.starsOf(chapter)
    const taken = this.chapterOf(chapter)?.targetBox
    return this.targetsOf(chapter).map(({ id, condition, award }) => {
      const claimed = valueAt(taken, id) === CLAIMED
      const row = goal({ items: award, value, target: condition, claimed, claim: () => claim(id), lead })
      return { ...row, id, des: `本章达成${condition}个星级目标`, value, target: condition }
    })
  }
  hasBox = (chapter: number) => anyToTake(this.boxesOf(chapter))
  /** For all stages of a chapter the player chooses among things. */
  completionOf(chapter: number, claim: () => void = () => {}) {
    const { drawDifficultyCheckBox = 0, difficultyCheckBox = [] } = this.chapterOf(chapter) ?? {}
    const choices = getLongevityTemple(chapter)?.choices ?? []
    const chosen = choices.map((_, i) => valueAt(difficultyCheckBox, i + 1) || 1)
    const value = Array.from({ length: STAGES }, (_, i) => i + 1).filter((stage) => this.isCleared(chapter, stage)).length
    const items = choices.map((all, i) => all[chosen[i]! - 1]!)
    return { ...goal({ items, value, target: STAGES, claimed: drawDifficultyCheckBox > 0, claim }), choices, chosen, value }
  }
  chapterRed = (chapter: number) => this.isOpen(chapter) && (this.hasBox(chapter) || this.completionOf(chapter).state === 'take')
  /** The chapters in which something waits. */
  get redInfos() {
    return this.ninthChapterInfo.flatMap(({ difficulty }) => (this.chapterRed(difficulty) ? difficulty : []))
  }
  checkRedPoint = () => this.redInfos.length > 0

  /** What a closed chapter waits for: where the player is now, and how much of it is done. */
  private needsOf(chapter: number) {
    const { unLock = 0, needStar = [] } = getLongevityTemple(chapter) ?? {}
    const stage = getMainIns(unLock)
    const { chapter: now = 0 } = DB.ins.taskDB?.taskInfo.data ?? {}
    const at = getMainIns(now) ?? { chapter: 1, ins: 1, insNum: 0 }
    const [other = 0, need = 0] = needStar
    const stars = `${this.starsOf(other)}/${need}`
    const story = stage && {
      words: `通关主线副本章节${stage.chapter}-${stage.ins}`,
      place: `${at.chapter}-${at.ins}`,
      done: `${at.insNum}/${stage.insNum}`,
      isMet: now >= unLock,
    }
    const collected = other > 0 && {
      words: `第${other}章收集${need}颗星`,
      place: stars,
      done: stars,
      isMet: this.starsOf(other) >= need,
    }
    return [story, collected].filter((one) => !!one)
  }
  /** On its card. */
  conditionsOf = (chapter: number) =>
    this.needsOf(chapter)
      .map(({ words, place, isMet }) => `${words}${colored(`（${place}）`, isMet)}`)
      .join('</br>')
  /** In a window of their own. */
  progressOf = (chapter: number) =>
    this.needsOf(chapter)
      .map(({ words, done, isMet }) => `<font color=#${isMet ? DONE : AHEAD}>${words}（${done}）</font>`)
      .join('<br/>')
  getChapters = () => longevityTempleRows()
}
