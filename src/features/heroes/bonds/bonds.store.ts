import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { DB, GD, heaped, valueAt } from '#state'
import { type Bond, getRelation, getRelationFLv, getRelationLv, relationRows } from './bonds.tables'

declare module '#names' {
  interface Stores {
    fighterAttachDB: FighterAttachDB
  }
}
type Entry = Reply<'RELATION_INFO'>['relationData'][number]
export const WITH_SKILL = 1
export const WITH_INCOME = 2
const WHOLE = 10_000

/** Heroes who are bound to each other: each of them has a grade, and so has the bond. */
export class FighterAttachDB {
  /** Grades of heroes; `valueStr`: how often each was won. */
  roleInfo: Entry[] = []
  /** Grades of bonds. */
  attachInfo: Entry[] = []

  gradeOf = (bond: number) => valueAt(this.attachInfo, bond)
  /** Nothing for a hero of whom the server hasn't told. */
  getRoleGradeInfoByKey = (tid: number) => this.roleInfo.find(({ key }) => key === tid)
  heroGrade = (tid: number) => this.getRoleGradeInfoByKey(tid)?.value ?? 0
  timesWon = (tid: number) => Number(this.getRoleGradeInfoByKey(tid)?.valueStr) || 0

  /** Whether all of its heroes have come so far. */
  isReady = ({ relevance }: Bond, level: number) => relevance.length > 0 && relevance.every((tid) => this.heroGrade(tid) >= level)
  checkAttachIsSatisfy(bond: Bond) {
    const next = this.gradeOf(bond.id) + 1
    const row = getRelationLv(bond.id, next)
    return !!row && this.isReady(bond, next) && !shortOf(row.cost)
  }
  /** How often he must be won for his next grade; at the top, for the one that he has. */
  need(tid: number) {
    const grade = this.heroGrade(tid)
    return (getRelationFLv(tid, grade + 1) ?? getRelationFLv(tid, grade))?.need ?? 0
  }
  checkRoleCanUp(tid: number) {
    const next = getRelationFLv(tid, this.heroGrade(tid) + 1)
    return !!next && !!this.getRoleGradeInfoByKey(tid) && this.timesWon(tid) >= next.need
  }
  /** The bond itself can rise, or one of its heroes join. */
  checkSkillRed = (bond: Bond) =>
    this.checkAttachIsSatisfy(bond) || bond.relevance.some((tid) => this.heroGrade(tid) === 0 && this.checkRoleCanUp(tid))

  isShown = ({ show }: Bond) => show <= DB.ins.serverTimeDB.getNowDayTime()
  get bonds() {
    return relationRows()
      .filter(this.isShown)
      .sort((a, b) => a.order - b.order)
  }
  get entryRed() {
    return this.bonds.some(this.checkSkillRed)
  }

  /** How much more of a currency idle heroes earn, in ten-thousandths. */
  getJbAdd(id: number) {
    if (id !== GD.Value_GeneralExp) return 0
    const levels = this.attachInfo.flatMap(({ key, value }) => (getRelation(key)?.type === WITH_INCOME ? getRelationLv(key, value) : []))
    return levels.reduce((sum, level) => {
      const shares = level?.skillP?.split(';').map(Number) ?? []
      return sum + (shares[0] ? (WHOLE * (shares[id] ?? 0)) / shares[0] : 0)
    }, 0)
  }
  /** What all grades give together. */
  get total() {
    const all = [
      ...this.roleInfo.map(({ key, value }) => getRelationFLv(key, value)),
      ...this.attachInfo.map(({ key, value }) => getRelationLv(key, value)),
    ]
    return heaped(all.flatMap((level) => level?.attr ?? []))
  }
}
DB.ins.fighterAttachDB = new FighterAttachDB()
