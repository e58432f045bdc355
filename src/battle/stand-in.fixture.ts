// Plays fights without a screen: every action's events at once, on the stepped clock. The real playback will take its place.
import { Display } from '#engine/display'
import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state/db'
import type { BattleOpening } from './battle.module'
import type { BattleCacheData } from './entry'
import { BattleAttrType, eventsOfAction } from './events'
import { BattleNewMgr } from './playback/battle-new-mgr'

const driver = BattleNewMgr.getIns()
const AN_ACTION = 400

const playAction = (entry: BattleCacheData) => {
  for (const { event } of eventsOfAction(entry.curRoundData!.actions[entry.curIndex - 1]!)) {
    const figure = ModuleMgr.battleNewModule.getEntity(event.unitId)!
    const { hp, maxHp } = figure.fightDataVO
    if (event.type === BattleAttrType.HP) figure.initHp(hp + event.value, maxHp)
    if (event.type === BattleAttrType.HP_MAX) figure.initHp(hp, maxHp + event.value)
  }
  if (entry.goOn()) driver.play.after(AN_ACTION, () => playAction(entry))
  else driver.end(entry)
}

export const standIn = {
  /** The fight on the screen. */
  shown: undefined as BattleCacheData | undefined,
  /** Screens that tell how a fight ended. */
  results: [] as string[],
  open({ msg: entry }: BattleOpening) {
    standIn.close()
    standIn.shown = DB.ins.battleDB.curBattleCacheData = entry
    DB.ins.battleDB.setFighting(entry, true)
    DB.ins.battleDB.stopAutoEndTime(entry.type)
    driver.begin(entry)
    ModuleMgr.battleNewModule.createBattleScene(entry, new Display(), new Display(), new Display(), new Display())
    entry.curIndex = entry.beginning.index
    driver.play.after(600, () => playAction(entry))
  },
  close() {
    if (standIn.shown) DB.ins.battleDB.setFighting(standIn.shown, false)
    standIn.shown = undefined
  },
}
const screen = {
  get openFlag() {
    return !!standIn.shown
  },
  close: standIn.close,
}
Object.assign(mvc, {
  open(name: string, param: unknown) {
    if (name === 'BattleMainView') return standIn.open(param as BattleOpening)
    standIn.results.push(name)
    mvc.send('BATTLE_END', param as BattleCacheData)
    if (standIn.shown) driver.exit(param as BattleCacheData, false)
  },
  getView: (name: string) => (name === 'BattleMainView' ? screen : undefined),
})
