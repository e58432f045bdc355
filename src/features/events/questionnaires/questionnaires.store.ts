import { mvc } from '#mvc'
import type { Item } from '#state'

/** One as the login server lists it. */
export interface Question {
  id: number
  url: string
  /** 0: still to be answered, 1: its reward waits, 2: through. */
  state: number
  tableData: { award: Item[] }[]
}
const OPEN = 0
const READY = 1

const isRecord = (one: unknown): one is Record<string, unknown> => typeof one === 'object' && !!one
const awards = (table: unknown) => {
  const [first] = Array.isArray(table) ? table : []
  const list = isRecord(first) && Array.isArray(first.award) ? first.award : []
  return [{ award: list.filter(isRecord).map(({ id, num }) => ({ id: Number(id) || 0, num: Number(num) || 0 })) }]
}

/** What players are asked outside of the game, and what they get for it. */
export class QuestionNewDB {
  list: Question[] = []
  /** The answer comes from outside the game: only what looks like a questionnaire counts. */
  setInfo(data: unknown) {
    const rows = Array.isArray(data) ? data.filter(isRecord) : []
    this.list = rows
      .map(({ id, url, state, tableData }) => ({ id: Number(id), url: String(url), state: Number(state), tableData: awards(tableData) }))
      .filter(({ id, state }) => id > 0 && (state === OPEN || state === READY))
    mvc.send('QUESTION_UPDATE')
  }
  getInfo = (id: number) => this.list.find((one) => one.id === id)
  canReceive = (id: number) => this.getInfo(id)?.state === READY
  canReceiveAll = () => this.list.some(({ id }) => this.canReceive(id))
  /** The one to show first: a reward that waits, else the oldest. */
  get next() {
    return this.list.find(({ state }) => state === READY) ?? this.list[0]
  }
}
