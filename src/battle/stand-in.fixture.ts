// Shows fights without a screen or a picture, on the stepped clock: each effect's events at once.
import { App, type CallBack } from '#base'
import { Display } from '#engine/display'
import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state/db'
import type { BattleOpening } from './battle.module'
import { isBeauty } from './battle-type'
import type { BattleCacheData } from './entry'
import { BattleNewMgr } from './playback/battle-new-mgr'
import { BattleBuffMgr } from './playback/buff-mgr'
import { BattlePassiveDataMgr } from './playback/passive-data'
import type { Playback } from './playback/playback'

const driver = BattleNewMgr.getIns()
const [AN_EFFECT, A_CUT_IN] = [400, 1000]

const playback: Playback = {
  clear() {},
  dark() {},
  showSkillText() {},
  showBuffText() {},
  showMark() {},
  removeBuffEffect() {},
  doAbsorbChangeAction() {},
  startPlayBuffEffect() {},
  doHpChangeAction: ({ value }, figure) => figure.initHp(figure.fightDataVO.hp + value, figure.fightDataVO.maxHp),
  doHpMaxChangeAction: ({ value }, figure) => figure.initHp(figure.fightDataVO.hp, Math.max(0, figure.fightDataVO.maxHp + value)),
  doAction({ effectTriggerResultVO: result, skillId }, back) {
    standIn.effects++
    driver.setAtkActionState(driver.curFromUnitId, isBeauty(driver.curFromUnitId) ? 0 : skillId)
    const all = [...result.events, ...BattlePassiveDataMgr.getIns().getEventLastList(result)]
    BattleBuffMgr.getIns().deal(all, driver.play, playback)
    driver.play.after(AN_EFFECT, () => back(!!driver.getBattleDBActionEffData(driver.curFromUnitId)))
  },
}
driver.effectMgr = playback

export const standIn = {
  /** The fight on the screen. */
  shown: undefined as BattleCacheData | undefined,
  /** Screens that told how a fight ended. */
  results: [] as string[],
  /** Shown so far. */
  effects: 0,
  open({ msg: entry }: BattleOpening) {
    standIn.close()
    standIn.shown = DB.ins.battleDB.curBattleCacheData = entry
    DB.ins.battleDB.setFighting(entry, true)
    DB.ins.battleDB.stopAutoEndTime(entry.type)
    driver.begin(entry)
    const box = () => new Display()
    ModuleMgr.battleNewModule.createBattleScene(entry, box(), box(), box(), box())
    const { round, index } = entry.beginning
    driver.play.after(600, () => driver.ready(round, index))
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
    if (name.endsWith('WarnView')) return void App.timer.doOnce(A_CUT_IN, () => (param as { callBack: CallBack }).callBack.execute())
    standIn.results.push(name)
    mvc.send('BATTLE_END', param as BattleCacheData)
    if (standIn.shown) driver.exit(param as BattleCacheData, false)
  },
  getView: (name: string) => (name === 'BattleMainView' ? screen : undefined),
})
