import { type FighterInfo, isSpirit } from '#features/heroes/roster/fighter-info'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import { resonanceRows } from './resonance.tables'
import { MORE_PLACES } from './rules'

declare module '#names' {
  interface Stores {
    resonanceDB: ResonanceDB
  }
}

/** The strongest lend their level to whoever stands in the crystal. */
export class ResonanceDB {
  /** Who lends, and who stands in which place. */
  resonanceList: number[] = []
  resonanceGrid: Reply<'RESONANCE_INFO'>['resonanceGrid'] = []

  /** Places by the level that opens them. */
  get rows() {
    return resonanceRows()
  }
  canOpenGrid() {
    const { rows } = this
    const base = rows.findLast(({ level }) => level <= DB.ins.playerInfo.level)?.location ?? 0
    return Math.min(base + DB.ins.vipRight(MORE_PLACES), rows.length)
  }
  /** The level that opens a place; none for those that only nobles have. */
  levelFor = (pos: number) => resonanceRows().find(({ location }) => location + DB.ins.vipRight(MORE_PLACES) > pos)?.level
  isFree(pos: number) {
    const { partnerPid = 0, endTime = 0 } = this.resonanceGrid[pos] ?? {}
    return pos < this.canOpenGrid() && !partnerPid && endTime <= DB.ins.serverTimeDB.nowServerSecond
  }
  get lenders() {
    return this.resonanceList.flatMap((pid) => DB.ins.roleDB.getFighterInfo(pid) ?? [])
  }
  /** What is lent: the least that one of them has. */
  get lent() {
    const levels = this.lenders.map(({ vo }) => vo.level)
    return levels.length ? Math.min(...levels) : 0
  }
  /** Who may be chosen for a place; spirits are listed, but stay outside. */
  get candidates(): FighterInfo[] {
    const taken = new Set([...this.resonanceList, ...this.resonanceGrid.map(({ partnerPid }) => partnerPid)])
    return DB.ins.newRoleDB.getSortCards().filter(({ vo, tab }) => !taken.has(vo.pid) && !vo.failureTime && (tab.show ?? 1) > 0)
  }
  /** A place that takes somebody, and who could stand there; -1 without one of them. */
  get free() {
    return this.first ? resonanceRows().findIndex((_, pos) => this.isFree(pos)) : -1
  }
  get first() {
    return this.candidates.find((hero) => !isSpirit(hero))
  }
  /** He fights, and would be stronger there. */
  wouldRise = (hero: FighterInfo) => !isSpirit(hero) && hero.vo.level < this.lent && !!DB.ins.arrayingDB?.isInTeam(hero.vo.pid)
  checkRed = () => resonanceRows().some((_, pos) => this.isFree(pos)) && this.candidates.some(this.wouldRise)
}
DB.ins.resonanceDB = new ResonanceDB()
