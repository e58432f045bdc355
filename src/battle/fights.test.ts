/*
 * Plays a hundred sample fights under each of five disturbances and compares the outcome with the
 * life that the server's fight leaves. Each fight is pushed as a record, played in large steps to
 * a moment that depends on its seed, disturbed and then played to its end. Two listeners, set once
 * for the whole run, gather what is told: `BATTLE_END` fills `ended`, and `BATTLE_NEW_SUCC` fills
 * `told` with the life that the figures show at that moment.
 */
import { beforeEach, expect, test } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { DB } from '#state/db'
import { BattleType } from './battle-type'
import type { BattleCacheData } from './entry'
import { onScreen, playOn, results } from './fights.fixture'
import { BattleNewMgr } from './playback/battle-new-mgr'

const driver = BattleNewMgr.getIns()
const { battleDB } = DB.ins
const ended: BattleCacheData[] = []
const told: { entry: BattleCacheData; seen: Record<number, number | undefined> }[] = []
mvc.on('BATTLE_END', (entry) => void ended.push(entry as BattleCacheData))
mvc.on('BATTLE_NEW_SUCC', (entry) => {
  const life = entry.report.fighters.map(({ unitId }) => {
    // A unit without a figure gives undefined, which can't pass for a life of 0.
    const figure = ModuleMgr.battleNewModule.getEntity(unitId)
    return [unitId, figure && figure.alpha * figure.fightDataVO.hp] // of who can't be seen, nothing
  })
  told.push({ entry, seen: Object.fromEntries(life) })
})
beforeEach(() => {
  results.length = 0
})

const receive = (type: number, seed: number) => {
  const fight = sampleFight(seed)
  const { report } = fight
  server.push('NEW_FIGHT_RECORD', { type, reports: [report], result: Number(report.whoWin === 2), battleCamp: 2 })
  return fight
}
const leftOf = (entry: BattleCacheData) =>
  Object.fromEntries(entry.report.fighters.map(({ unitId }) => [unitId, battleDB.getEntityHp(entry, unitId)[0]]))

const disturb = {
  nothing: () => {},
  skip: () => driver.end(onScreen()!, true),
  leave: () => driver.exit(onScreen()!),
  reopen: () => {
    const entry = onScreen()!
    driver.exit(entry)
    playOn(3000)
    mvc.open('BattleMainView', { msg: battleDB.getBattleCacheDataList(entry.type)[0]!, isBossWarn: false })
  },
  cut: () => {
    mvc.getView('BattleMainView')!.close()
    mvc.send('BATTLE_BROKEN_OFF')
    playOn(2000)
    ModuleMgr.battleNewModule.takeServer()
  },
}
test.each(Object.entries(disturb))(
  '100 fights, each with "%s" at some moment: all have the server’s life left, and end once',
  (what, run) => {
    for (let seed = 0; seed < 100; seed++) {
      // Emptied in place, since the listeners keep pushing into these same arrays.
      ended.length = told.length = 0
      battleDB.battleSpeed = 1 + (seed % 3)
      const fight = receive(BattleType.ARENA_FIGHT, seed)
      // Seed 10 gives 600 + 9770 % 9000 = 1370 ms.
      playOn(600 + ((seed * 977) % 9000))
      if (onScreen()) run()
      for (let i = 0; i < 1000 && !ended.length; i++) playOn(1000)
      playOn(2000)
      expect([ended.length, told.length], `fight ${seed}`).toEqual([1, 1])
      const [{ entry, seen }] = told as [(typeof told)[0]]
      // `splice` also empties the list for the next seed; `beforeEach` runs only once per
      // disturbance.
      expect(results.splice(0), `fight ${seed}`).toHaveLength(1)
      expect(leftOf(entry), `fight ${seed}`).toEqual(fight.left)
      // In the other cases the figures needn't have played every blow.
      if (what === 'nothing' || what === 'reopen') expect(seen, `fight ${seed}`).toEqual(fight.left)
      expect([onScreen(), battleDB.getBattleCacheDataList(entry.type, true)]).toEqual([undefined, []])
    }
  },
)
