import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state'

declare module '#names' {
  interface Notices {
    /** Somebody else is on loan, or until another day. */
    FIGHTER_TRIAL_UPDATE: []
  }
  interface Stores {
    fighterTrialDB: FighterTrialDB
  }
}
/** Heroes on loan. The roster tells of each who comes or leaves. */
export class FighterTrialDB {
  /** The server second at which each leaves, by his number in the tables. */
  readonly trialTimeMap = new Map<number, number>()
  addTrialTime(tid: number, failureTime: number) {
    this.trialTimeMap.set(tid, failureTime)
    mvc.send('FIGHTER_TRIAL_UPDATE')
  }
  removeTrialTime(tid: number) {
    this.trialTimeMap.delete(tid)
    mvc.send('FIGHTER_TRIAL_UPDATE')
  }
  /** Of a hero in the roster; 0: he stays. */
  getRemainTime = (pid: number) => DB.ins.roleDB.getFighterInfo(pid)?.vo.failureTime ?? 0
  /** Whose time is up leaves: the server lets him go without a word. */
  updateTrialTime() {
    const { nowServerSecond: now } = DB.ins.serverTimeDB
    for (const [tid, end] of [...this.trialTimeMap]) if (end <= now) ModuleMgr.fighterTrialModule.removeTryFighter(tid)
  }
  /** When the next one leaves; 0: nobody is lent. */
  getNextTime() {
    const ends = [...this.trialTimeMap.values()]
    return ends.length ? Math.min(...ends) : 0
  }
  checkHasFighterTrial = (tid: number) => (this.trialTimeMap.get(tid) ?? 0) > DB.ins.serverTimeDB.nowServerSecond
}
DB.ins.fighterTrialDB = new FighterTrialDB()
