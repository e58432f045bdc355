import type { Reply } from '#net/messages'
import { type FighterRow, fighterRows, getFighter } from '#play/players'
import { DB } from '#state'
import './codex.messages'

declare module '#names' {
  interface Stores {
    rolesBookDB: RolesBookDB
  }
}
interface Grade {
  name: string
  quality: number
  heroes: FighterRow[]
}
/** Those below are no real heroes. */
const WHITE = 10
const COLORS: Record<number, string> = { 20: '#2bd421', 30: '#4483e8', 40: '#e597ff', 50: '#ffb56c', 60: '#ed3e3e', 90: '#fff83f' }
const TO_TAKE = 0

/** All heroes that there are. */
export class RolesBookDB {
  /** What the codex shows: heroes by grade of aptitude. */
  grades: Grade[] = []
  /** Heroes that the player has had, for others who ask the server. */
  bookMsg?: Reply<'FIGHTER_HAND_BOOK_INFO'>

  /** In the order of the codex. */
  get bookTabs() {
    return this.grades.flatMap(({ heroes }) => heroes)
  }
  private isListed({ quality = 0, show = 0 }: FighterRow) {
    return quality > WHITE && show > 0 && show <= DB.ins.serverTimeDB.getNowDayTime()
  }
  /** 0: all camps, all kinds. */
  choose(camp = 0, kind = 0) {
    const fits = (row: FighterRow) => this.isListed(row) && (!camp || row.camp === camp) && (kind <= 0 || row.fightType === kind)
    const heroes = fighterRows()
      .filter(fits)
      .sort((a, b) => (b.order ?? 0) - (a.order ?? 0) || (b.talent ?? 0) - (a.talent ?? 0) || a.camp - b.camp)
    this.grades = DB.ins.newRoleDB.roleTypeName
      .map(({ talent, quality, name }) => ({ name, quality, heroes: heroes.filter(({ talentLevel }) => talentLevel === talent) }))
      .filter(({ heroes }) => heroes.length)
  }
  getQuaColor = (quality: number) => COLORS[quality] ?? '#ffffff'

  /** Heroes whose rewards wait. */
  toTake = () =>
    [...DB.ins.newRoleDB.tableStateMap].flatMap(([tid, state]) => {
      const row = state === TO_TAKE ? getFighter(tid) : undefined
      return row && this.isListed(row) ? tid : []
    })
}
DB.ins.rolesBookDB = new RolesBookDB()
