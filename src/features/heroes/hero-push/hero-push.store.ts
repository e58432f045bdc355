/*
 * Works out which recommended heroes show now, and puts that store on `DB.ins` at import. `open`
 * is computed anew at each read.
 */
import { DB } from '#state'
import { getActivityControl } from '#state/events.tables'
import { fighterPushRows, getFighterPush } from './hero-push.tables'

declare module '#names' {
  interface Stores {
    fighterPushDB: FighterPushDB
  }
}
const MOST = 3
export class FighterPushDB {
  getIds = () => fighterPushRows().map(({ id }) => id)
  checkIsOpen(activityId: number) {
    // An activity without a row counts as closed.
    const row = getActivityControl(activityId)
    return !!row && DB.ins.activityNewDB.checkTimeOpen(row.openType, row.openTime, row.closeTime)
  }
  /** Those that show now. */
  get open() {
    // Closed heroes go before the cut: if the first of five is closed, the next three show.
    return this.getIds()
      .map((id) => getFighterPush(id)!)
      .filter(({ activityId }) => this.checkIsOpen(activityId))
      .slice(0, MOST)
  }
}
DB.ins.fighterPushDB = new FighterPushDB()
