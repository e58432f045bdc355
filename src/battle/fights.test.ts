import { beforeEach, expect, test } from 'vitest'
import { frame } from '#engine/clock'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { sampleFight } from '#realm/fights/fight'
import { buffNew } from '#realm/tables/buffNew'
import { effectnew } from '#realm/tables/effectnew'
import { effectshownew } from '#realm/tables/effectshownew'
import { skillNew } from '#realm/tables/skillNew'
import '#shared'
import { DB } from '#state/db'
import { setTabDatas } from '#state/tables'
import { BattleType } from './battle-type'
import './battle.module'
import type { BattleCacheData } from './entry'
import { BattleNewMgr } from './playback/battle-new-mgr'
import { standIn } from './stand-in.fixture'

setTabDatas({ buffNew, effectnew, effectshownew, skillNew })
const driver = BattleNewMgr.getIns()
const { battleDB } = DB.ins
const ended: BattleCacheData[] = []
const told: { entry: BattleCacheData; seen: Record<number, number | undefined> }[] = []
mvc.on('BATTLE_END', (entry) => void ended.push(entry as BattleCacheData))
mvc.on('BATTLE_NEW_SUCC', (entry) => {
  const life = entry.report.fighters.map(({ unitId }) => [unitId, ModuleMgr.battleNewModule.getEntity(unitId)?.fightDataVO.hp])
  told.push({ entry, seen: Object.fromEntries(life) })
})
beforeEach(() => {
  ended.length = told.length = standIn.results.length = 0
})

const receive = (type: number, ...seeds: number[]) => {
  const fights = seeds.map(sampleFight)
  const reports = fights.map(({ report }) => report)
  server.push('NEW_FIGHT_RECORD', { type, reports, result: Number(reports[0]!.whoWin === 2), battleCamp: 2 })
  return fights
}
const leftOf = (entry: BattleCacheData) =>
  Object.fromEntries(entry.report.fighters.map(({ unitId }) => [unitId, battleDB.getEntityHp(entry, unitId)[0]]))
const playOn = (ms: number) => {
  for (let left = ms; left > 0; left -= 250) frame(Math.min(250, left))
}
const untilOver = () => {
  for (let i = 0; i < 1000 && !ended.length; i++) frame(1000)
}

const disturb = {
  none: () => {},
  skip: () => driver.end(standIn.shown!, true),
  leave: () => driver.exit(standIn.shown!),
  reopen: () => {
    const entry = standIn.shown!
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
      ended.length = told.length = standIn.effects = 0
      const [fight] = receive(BattleType.ARENA_FIGHT, seed)
      playOn(600 + ((seed * 977) % 9000))
      if (standIn.shown) run()
      untilOver()
      playOn(2000)
      expect([ended.length, told.length], `fight ${seed}`).toEqual([1, 1])
      const [{ entry, seen }] = told as [(typeof told)[0]]
      expect(leftOf(entry), `fight ${seed}`).toEqual(fight!.left)
      if (what === 'none' || what === 'reopen') expect(seen, `fight ${seed}`).toEqual(fight!.left)
      const effects = entry.report.rounds.flatMap(({ actions }) => actions).reduce((sum, one) => sum + one.effectResults.length, 0)
      if (what === 'none') expect(standIn.effects, `fight ${seed}`).toBe(effects)
      expect([standIn.shown, battleDB.getBattleCacheDataList(entry.type, true)]).toEqual([undefined, []])
    }
  },
)
