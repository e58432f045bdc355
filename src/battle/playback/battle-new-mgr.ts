import { BattleType, isOf } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { goesOn, openResult } from '#battle/result/screens'
import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state/db'
import { Play } from './play'

declare module '#names' {
  interface Asked {
    battleDriver: { giftPushDB: { getNextGiftPushInfo(): void } }
  }
}
const [TRIALS, CITY] = [3, 0]

/** Plays a report action by action, and sees each fight to its end. */
export class BattleNewMgr {
  private static readonly one = new BattleNewMgr()
  static getIns() {
    return BattleNewMgr.one
  }

  /** The report on the screen. */
  cacheData?: BattleCacheData
  play = new Play(() => this.getRealBattleSpeed())
  curFromUnitId = 0
  curRefId = 0
  curArtifactId = 0
  /** A defeat led the player to something that makes him stronger. */
  isFailJump = false
  /** Shows the actions. */
  effectMgr?: { clear(): void }

  /** 2, 4 or 6: by so much times are shorter than the tables have them. */
  getRealBattleSpeed = () => DB.ins.battleDB.battleSpeed * DB.ins.battleDB.battleSpeedRate

  /** The screen shows a report: what played before stops. */
  begin(entry: BattleCacheData) {
    this.stop()
    if (entry.isFinish) entry.restart()
    this.cacheData = entry
    this.play = new Play(() => this.getRealBattleSpeed())
  }
  private stop() {
    this.play.end()
    this.effectMgr?.clear()
    this.cacheData = undefined
    this.curFromUnitId = this.curRefId = this.curArtifactId = 0
  }

  /** A report is over, by its last action or because the player skips it. Its record goes on with the next one. */
  end(entry: BattleCacheData, _isSkipped = false): void {
    if (!this.finish(entry)) return
    const next = entry.isRePlay || entry.isClientRePlay ? undefined : entry.siblings.find((one) => !one.isFinish)
    if (next) {
      if (DB.ins.battleDB.isJump) this.end(next, true)
      else if (this.cacheData === entry) mvc.open('BattleMainView', { msg: next, isBossWarn: false })
      return
    }
    const isSeen = this.cacheData?.siblings === entry.siblings
    if (isSeen) this.stop()
    if (isSeen && goesOn(entry)) return // the screen leads to the next wave
    this.close(entry)
    openResult(entry)
  }
  /** All that is left of a record at once. */
  endAll(entry: BattleCacheData) {
    for (const one of entry.siblings) if (one !== entry) this.finish(one)
    this.end(entry, true)
  }
  /** Nobody will see the result: only those who wait for the end hear of it. */
  drop(entry: BattleCacheData) {
    const isOpen = entry.siblings.map((one) => this.finish(one)).some(Boolean)
    if (entry.siblings.includes(this.cacheData!)) this.stop()
    this.close(entry)
    if (isOpen) mvc.send('BATTLE_END', entry)
  }
  private finish(entry: BattleCacheData) {
    if (entry.isFinish) return false
    entry.isFinish = entry.isEnd = true
    mvc.send('BATTLE_NEW_SUCC', entry)
    return true
  }
  /** Before the result opens: or the battle field would show the fight again. The teams ladder and replays keep theirs. */
  private close(entry: BattleCacheData) {
    DB.ins.battleDB.stopAutoEndTime(entry.type)
    if (!entry.isRePlay && entry.type !== BattleType.TOP_BATTLE) DB.ins.battleDB.forget(entry)
    if (entry.type === BattleType.MAIN_INS_FIGHT) mvc.send('BATTLE_MAININS_END')
  }

  /** Leaves the battle screen. A fight that isn't over goes on unseen. */
  exit(entry: BattleCacheData, isSwitching = true) {
    this.stop()
    ModuleMgr.battleNewModule.clearBattle()
    mvc.getView('BattleMainView')?.close()
    if (isSwitching) {
      DB.ins.battleDB.startAutoEndTime(entry)
      mvc.send('CHANGE_MAIN_VIEW', isOf('ofTrials', entry.type) ? TRIALS : CITY, true, false)
    }
    DB.ins.giftPushDB?.getNextGiftPushInfo()
  }
  /** The connection broke. What was under way is closed once the player is back. */
  clearAll() {
    this.stop()
    ModuleMgr.battleNewModule.clearBattle()
  }
}
