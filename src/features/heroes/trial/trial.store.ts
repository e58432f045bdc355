import { DB } from '#state'

declare module '#names' {
  interface Stores {
    fighterTrialDB: FighterTrialDB
  }
}
/** Heroes on loan stand in the roster, with the second at which they leave. */
export class FighterTrialDB {
  /** By number in the tables. */
  get trialTimeMap() {
    const lent = DB.ins.roleDB.getAllFighter().filter(({ vo }) => vo.failureTime > 0)
    return new Map(lent.map(({ vo }) => [vo.tid, vo.failureTime]))
  }
  /** When the next one leaves; 0: nobody is lent. */
  getNextTime() {
    const ends = [...this.trialTimeMap.values()]
    return ends.length ? Math.min(...ends) : 0
  }
  checkHasFighterTrial = (tid: number) => (this.trialTimeMap.get(tid) ?? 0) > DB.ins.serverTimeDB.nowServerSecond
}
DB.ins.fighterTrialDB = new FighterTrialDB()
