import type { Reply } from '#net/messages'
import { DB, factorText, heaped } from '#state'
import { affairLevyRows, getAffairBook, getAffairLevy } from './affairs.tables'
import { CARD, RIGHT, TIMES } from './rules'

const EMPTY = { id: 0, word: '' }
const left = (factor: number, used?: number) => (used === undefined ? 0 : Math.max(0, Number(factorText(factor)) - used))

/** The four things that a lord has to see to each day. */
export class AffairDB {
  msgInfo?: Reply<'AFFAIR_GET_INFO'>
  /** What has been put in the place of each missing word, by the number of the choice. */
  bookResults: { id: number; word: string }[] = []
  /** What is left of the opponent in a dialogue. */
  eventHp = 0
  /** The village that was last attacked. */
  selectLevyId = 0

  getBookTimes = () => left(TIMES.books, this.msgInfo?.bookTimes)
  getEventTimes = () => left(TIMES.events, this.msgInfo?.eventTimes)
  getFightTimes = () => left(TIMES.fights, this.msgInfo?.fightTimes)
  getLevyOccupyIds = (): readonly number[] => this.msgInfo?.levyOccupyId ?? []
  checkLevyHaveTimesById = (id: number) => !!this.msgInfo?.levyIds.includes(id)
  checkLevyHaveTimes = () => !!this.msgInfo && affairLevyRows().some(({ id }) => !this.checkLevyHaveTimesById(id))
  checkHasTimes = () => this.getBookTimes() + this.getEventTimes() + this.getFightTimes() > 0 || this.checkLevyHaveTimes()
  /** Villages that are the player's and haven't paid today. */
  get owing() {
    return this.getLevyOccupyIds().filter((id) => !this.checkLevyHaveTimesById(id))
  }
  /** What all of them pay each day. */
  get taxes() {
    return heaped(this.getLevyOccupyIds().flatMap((id) => getAffairLevy(id)?.tax ?? []))
  }
  /** Something can be done now, without winning another village first. */
  hasDuty = () => this.getBookTimes() + this.getEventTimes() + this.getFightTimes() + this.owing.length > 0
  /** One village after the other. */
  checkLevyCanUnLock(id: number) {
    const all = affairLevyRows()
    const before = all[all.findIndex((one) => one.id === id) - 1]
    return !!this.msgInfo && (!before || this.getLevyOccupyIds().includes(before.id))
  }
  get hasPrivilege() {
    return (DB.ins.newrechargeDB?.getPrivilegeValue(CARD, RIGHT) ?? 0) > 0
  }

  get book() {
    return getAffairBook(this.msgInfo?.bookId ?? 0)
  }
  clearBook() {
    this.bookResults = (this.book?.right ?? []).map(() => EMPTY)
  }
  checkBookIsFull = () => this.bookResults.filter(({ id }) => id).length === (this.book?.right.length ?? 0)
  checkBookHasEmpty = () => this.bookResults.some(({ id }) => !id)
  checkBookExit = (choice: number) => this.bookResults.some(({ id }) => id === choice)
  deleteBook(choice: number) {
    const at = this.bookResults.findIndex(({ id }) => id === choice)
    if (at >= 0) this.bookResults[at] = EMPTY
  }
  /** Into the first place that is free, or out of its place again. */
  turnBook(choice: { id: number; word: string }) {
    if (this.checkBookExit(choice.id)) this.deleteBook(choice.id)
    else if (this.checkBookHasEmpty()) this.bookResults[this.bookResults.findIndex(({ id }) => !id)] = choice
    else return false
    return true
  }
}
DB.ins.affairDB = new AffairDB()
