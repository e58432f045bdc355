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
const WHITE = 10
/** White ones only fill the ranks. */
const isReal = ({ quality = 0 }: FighterRow) => quality > WHITE
const COLORS: Record<number, string> = { 20: '#2bd421', 30: '#4483e8', 40: '#e597ff', 50: '#ffb56c', 60: '#ed3e3e', 90: '#fff83f' }
const TITLES = ['0', '白将', '绿将', '蓝将', '紫将', '橙将', '红将', '金将', '暗金神将']
const TO_TAKE = 0

/** All heroes that there are. */
export class RolesBookDB {
  /** What the codex shows: heroes by grade of aptitude. */
  grades: Grade[] = []
  /** Whose heroes; 0: those of all camps. */
  curSelCamp = 0
  /** Heroes that the player has had, for others who ask the server. */
  bookMsg?: Reply<'FIGHTER_HAND_BOOK_INFO'>

  /** In the order of the codex. */
  get bookTabs() {
    return this.grades.flatMap(({ heroes }) => heroes)
  }
  /** All heroes of a grade of aptitude, by camp. */
  getFighersByTalent(grade: number) {
    const camps: Record<number, FighterRow[]> = {}
    for (const row of fighterRows()) if (row.talentLevel === grade && isReal(row)) camps[row.camp] = [...(camps[row.camp] ?? []), row]
    return camps
  }
  private isListed = (row: FighterRow) => isReal(row) && (row.show ?? 0) > 0 && row.show! <= DB.ins.serverTimeDB.getNowDayTime()
  /** 0: all camps, all kinds. */
  choose(camp = 0, kind = 0) {
    this.curSelCamp = camp
    const fits = (row: FighterRow) => this.isListed(row) && (kind <= 0 || row.fightType === kind)
    const heroesOf = (grade: number) => {
      const camps = this.getFighersByTalent(grade)
      const rows = camp ? (camps[camp] ?? []) : Object.values(camps).flat()
      return rows.filter(fits).sort((a, b) => (b.order ?? 0) - (a.order ?? 0) || (b.talent ?? 0) - (a.talent ?? 0))
    }
    this.grades = DB.ins.newRoleDB.roleTypeName
      .map(({ talent, quality, name }) => ({ name, quality, heroes: heroesOf(talent) }))
      .filter(({ heroes }) => heroes.length)
  }
  getQuaColor = (quality: number) => COLORS[quality] ?? '#ffffff'
  /** What heroes of a quality are called, from 1 on. */
  getTitle = (quality: number) => TITLES[quality]
  /** Of all the player's heroes of a camp. */
  getAllCampHandsStars = (camp: number) =>
    DB.ins.roleDB.getAllFighter().reduce((sum, { tab, vo }) => sum + (tab.camp === camp ? vo.stars : 0), 0)

  /** Heroes whose rewards wait. */
  toTake = () =>
    [...DB.ins.newRoleDB.tableStateMap].flatMap(([tid, state]) => {
      const row = state === TO_TAKE ? getFighter(tid) : undefined
      return row && this.isListed(row) ? tid : []
    })
}
DB.ins.rolesBookDB = new RolesBookDB()
