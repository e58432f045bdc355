import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { DB, GD, heaped } from '#state'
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

  getAttachInfoByKey = (bond: number) => this.attachInfo.find(({ key }) => key === bond)
  gradeOf = (bond: number) => this.getAttachInfoByKey(bond)?.value ?? 0
  /** Nothing for a hero of whom the server hasn't told. */
  getRoleGradeInfoByKey = (tid: number) => this.roleInfo.find(({ key }) => key === tid)
  heroGrade = (tid: number) => this.getRoleGradeInfoByKey(tid)?.value ?? 0
  timesWon = (tid: number) => Number(this.getRoleGradeInfoByKey(tid)?.valueStr) || 0

  /** Whether all of its heroes have come so far. */
  isReady = ({ relevance }: Bond, level: number) => relevance.length > 0 && relevance.every((tid) => this.heroGrade(tid) >= level)
  /** Whether a bond can rise to a level: 1 yes; -1 only its price is missing; 0 not all of its heroes have come so far. */
  checkAttachIsSatisfy2(id: number, level: number) {
    const bond = getRelation(id)
    if (!bond || !this.isReady(bond, level)) return 0
    return shortOf(getRelationLv(id, level)?.cost ?? []) ? -1 : 1
  }
  checkAttachIsSatisfy = (id: number, level: number) => this.checkAttachIsSatisfy2(id, level) > 0
  canRise({ id }: Bond) {
    const next = this.gradeOf(id) + 1
    return !!getRelationLv(id, next) && this.checkAttachIsSatisfy(id, next)
  }
  /** How often he must be won for his next grade; at the top, for the one that he has. */
  need(tid: number) {
    const grade = this.heroGrade(tid)
    return (getRelationFLv(tid, grade + 1) ?? getRelationFLv(tid, grade))?.need ?? 0
  }
  /** Whether he can rise to a grade, if not said otherwise his next one. `isNew`: only if he has none yet. */
  checkRoleCanUp(tid: number, level = this.heroGrade(tid) + 1, isNew = false) {
    const [grade, row] = [this.heroGrade(tid), getRelationFLv(tid, level)]
    return !!row && !!this.getRoleGradeInfoByKey(tid) && grade < level && this.timesWon(tid) >= row.need && !(isNew && grade)
  }
  /** The bond itself can rise, or one of its heroes join. */
  checkSkillRed(id: number) {
    const bond = getRelation(id)
    return !!bond && (this.canRise(bond) || bond.relevance.some((tid) => this.checkRoleCanUp(tid, 1, true)))
  }

  isShown = ({ show = 0 }: Bond) => show <= DB.ins.serverTimeDB.getNowDayTime()
  get bonds() {
    return relationRows()
      .filter(this.isShown)
      .sort((a, b) => a.order - b.order)
  }
  get entryRed() {
    return this.bonds.some(({ id }) => this.checkSkillRed(id))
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
