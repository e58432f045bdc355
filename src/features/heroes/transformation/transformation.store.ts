import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { DB, factorNumbers, factorPrice } from '#state'
import { fighterSwitchRows } from './transformation.tables'

declare module '#names' {
  interface Stores {
    fighterSwitchDB: FighterSwitchDB
  }
}
const FACTOR = { stars: 30909, fee: 30904 }

/** A hero becomes another one, as chance has it. */
export class FighterSwitchDB {
  /** Whom he would become: it waits to be saved or given up. 0: nothing waits. */
  fighterRefId = 0
  /** The server has told whether anything waits. */
  isTold = false
  /** The chosen hero; while something waits, the one whom it is about. */
  usedFighterId = 0
  get selectedInfo() {
    return DB.ins.roleDB.getFighterInfo(this.usedFighterId)
  }
  get fee() {
    return [factorPrice(FACTOR.fee)]
  }
  checkTalent = (talent = 0) => fighterSwitchRows().some((row) => row.talent === talent)
  private isMatchTalent(talent: number, camp: number) {
    const rows = fighterSwitchRows()
    return talent >= Math.min(...rows.map((row) => row.talent)) && rows.some(({ id }) => Object.values(id).some((one) => one.camp === camp))
  }
  canSwitch = ({ vo, tab, camp }: FighterInfo) =>
    !DB.ins.arrayingDB?.isInTeam(vo.pid) &&
    !vo.resonance &&
    this.isMatchTalent(tab.talent ?? 0, camp) &&
    vo.stars === tab.initialStar &&
    factorNumbers(FACTOR.stars).includes(vo.stars)
  /** Who can be chosen comes first. */
  heroesOf(camp: number) {
    const heroes = DB.ins.newRoleDB.getCardsByCamp(camp).filter(this.canSwitch)
    return heroes.sort((a, b) => Number(this.checkTalent(b.tab.talent)) - Number(this.checkTalent(a.tab.talent)))
  }
}
DB.ins.fighterSwitchDB = new FighterSwitchDB()
