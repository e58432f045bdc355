import { TimeUtils } from '#base'
import { mvc } from '#mvc'
import { DB, defineTable, factorNumbers, getParameterSec, type Item, JsonTabs } from '#state'
import { FIRST, MORE, priceOf } from './rules'

declare module '#names' {
  interface Stores {
    exchangeDB: ExchangeDB
  }
}

interface Questionnaire {
  id: number
  /** Its list of questions. */
  type: number
  beginTime: string
  endTime: string
}
export interface Question {
  ask: string
  answers: string[]
}
export const { getQuestionnaire, questionnaireRows } = defineTable<Questionnaire>()('questionnaire')
export const { getQuestionnaireList } = defineTable<{ id: Record<number, Question> }>()('questionnaireList')
/** What a lord's land pays at a time, by the highest level for which that holds. */
export const { getTax } = defineTable<{ coin: number }>()('tax')
const numberOf = (factor: number) => factorNumbers(factor)[0] ?? 0

/** Taxes that a lord in need has paid to him ahead of time; and the questionnaire that runs now. */
export class ExchangeDB {
  /** Purchases of the day, and how many there may still be. */
  buyGoldTimes = 0
  left = 0
  get isFinish() {
    return this.left <= 0
  }
  /** What they are paid with; the price of the day's first, and by how much each further one costs more. */
  costID = 0
  goldBParam = 0
  goleTParam = 0
  /** What each gain that is still to be shown would be without luck, the oldest first. */
  baseNumArr: number[] = []

  currCfg?: Questionnaire
  questionMap = new Map<number, Question & { id: number }>()
  /** Milliseconds. */
  _endTime = 0

  /** Once the tables are in. */
  init() {
    this.costID = Number(getParameterSec(7, 4)) || 0
    this.goldBParam = numberOf(FIRST)
    this.goleTParam = numberOf(MORE)
    this.baseNumArr = []
  }
  /** That of the next purchase. */
  get buyGoldCost() {
    return this.costOf(1).num
  }
  costOf = (count: number): Item => ({
    id: this.costID,
    num: priceOf(count, this.buyGoldTimes, this.goldBParam, this.goleTParam),
  })
  /** Beyond the highest level that the table names, the last row holds. */
  getCurrTax() {
    const levels = Object.keys(JsonTabs.getTabDatas('tax') ?? {}).map(Number)
    return getTax(levels.find((level) => level >= DB.ins.playerInfo.level) ?? levels.at(-1) ?? 0)
  }

  /** Chooses the first questionnaire that runs and that the player hasn't answered. */
  initQuestion() {
    this.removeQuestion()
    const now = DB.ins.serverTimeDB.nowServerTime
    const time = TimeUtils.getTimeByStr
    const answered = DB.ins.settingDB?.questionnaire ?? []
    const row = questionnaireRows().find(
      ({ id, beginTime, endTime }) => time(beginTime) < now && time(endTime) > now && !answered.includes(id),
    )
    if (!row) return false
    this.currCfg = row
    this._endTime = time(row.endTime)
    const questions = Object.entries(getQuestionnaireList(row.type)?.id ?? {})
    this.questionMap = new Map(questions.map(([id, question]) => [Number(id), { ...question, id: Number(id) }]))
    mvc.on('DAILY_RESET', this.resetDay, this)
    return true
  }
  resetDay() {
    if (DB.ins.serverTimeDB.nowServerTime >= this._endTime) this.removeQuestion()
  }
  /** Its icon goes with it. */
  removeQuestion() {
    this.currCfg = undefined
    mvc.off('DAILY_RESET', this.resetDay, this)
  }
}
DB.ins.exchangeDB = new ExchangeDB()
