import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { chores } from '#play'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { tower, towerReward } from '#realm/tables/pve/tower'
import { confirm, hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import '#battle/battle.module'
import './tower.module'
import type { TowerMainView, TowerSweepView } from './tower.views'

const db = DB.ins.ntowerDB
const statuses: Record<number, { curLayers: number; remainPassTimes: number; sweepTimes: number; buyTimes: number }> = {}
let weekday = 1
setTabDatas({ factors, itemNew, tower, towerReward })
Object.assign(DB.ins.serverTimeDB, { getNowDay: () => weekday })
DB.ins.playerInfo = { level: 30 } as never
DB.ins.functionIds.push(PC.TOWER_ID)
server.answer = (sender, [type, floor]) => {
  const of = statuses[type as number]!
  if (sender.endsWith('TowerInfo'))
    return { type, statusInfoList: Object.entries(statuses).map(([towerType, one]) => ({ towerType: Number(towerType), ...one })) }
  if (sender.endsWith('LayerInfo')) return { type, specLayer: floor }
  if (sender.endsWith('BuySweepTimes')) return { type, buyTimes: ++of.buyTimes, refTimes: ++of.sweepTimes }
  if (sender.endsWith('TowerSweep')) return of.sweepTimes ? { type, refTimes: --of.sweepTimes, list: [{ id: 1, num: 5 }] } : undefined
  return {}
}
beforeEach(() => {
  weekday = 1
  for (const type of [1, 2, 3]) statuses[type] = { curLayers: 0, remainPassTimes: 10, sweepTimes: 0, buyTimes: 0 }
  said.length = server.asked.length = 0
  ModuleMgr.nTowerModule.takeServer()
})
const open = async (type: number) => {
  mvc.open('TowerMainView', type)
  return shown<TowerMainView>('TowerMainView')
}

test('the stairs begin with the floor that was cleared last, and lead up from there; the top fills the screen', async () => {
  const floors = async (curLayers: number) => {
    statuses[2]!.curLayers = curLayers
    const { ui } = await open(2)
    pass(200)
    const all = ui.list.dataSource
    return [all[0]!.floor, all.at(-1)!.floor, all.find(({ state }) => state === 2)?.floor]
  }
  expect([await floors(0), await floors(1), await floors(5)]).toEqual([
    [12, 1, 1],
    [12, 1, 2],
    [16, 5, 6],
  ])
  const [top, last, next] = await floors(60)
  expect([top, last! < 57, next]).toEqual([60, true, undefined])
  await floors(59)
  expect((await open(2)).ui.list.vScrollBar.value, 'the last guard shows').toBe(0)
})

test('only the next floor can be fought, while the day allows; at midnight a closed tower shuts', async () => {
  statuses[2]!.curLayers = 3
  const { ui } = await open(2)
  const tap = (floor: number) => ui.list.dataSource.find((one) => one.floor === floor)!.tap()
  expect(db.nextFloor(4), 'the server has told nothing of it: nobody has climbed it').toBe(1)
  for (const floor of [3, 5, 4]) tap(floor)
  expect([said, server.asked.at(-1)]).toEqual([['该层已通关', '请先通关4层'], 'tower_TowerLayerInfo 2 4'])
  server.push('TOWER_INFO', { type: 2, statusInfoList: [{ towerType: 2, ...statuses[2]!, remainPassTimes: 0 }] })
  tap(4)
  expect(said.at(-1)).toBe('今日可通关层数已达上限')
  statuses[2]!.remainPassTimes = 5
  mvc.send('SUPERCARD_INFO') // the player has bought the card that allows for more
  pass(200)
  tap(4)
  expect(server.asked.at(-1)).toBe('tower_TowerLayerInfo 2 4')
  weekday = 2
  mvc.send('DAILY_RESET')
  pass(3000)
  expect(mvc.getView('TowerMainView')?.isOpen ?? false).toBe(false)
})

test('a victory leads on before the server has told of it, a defeat ends the climb', () => {
  const won = { type: BattleType.TOWER_FIGHT, param: '2-4', result: 1 } as never
  const { next, isAutomatic } = fights.of(BattleType.TOWER_FIGHT)
  Object.assign(statuses[2]!, { curLayers: 3, remainPassTimes: 2 })
  ModuleMgr.nTowerModule.getTowerInfo()
  expect(next!(won)).toBe('2-5')
  Object.assign(statuses[2]!, { remainPassTimes: 1 })
  ModuleMgr.nTowerModule.getTowerInfo()
  expect(next!(won), 'that was the last one for today').toBeUndefined()
  db.curSelType = db.isTowerOpen = 2
  db.towerAutoFlag[2] = 1
  mvc.send('BATTLE_END', won)
  expect(isAutomatic!()).toBe(true)
  db.isTowerOpen = 0
  expect(isAutomatic!(), 'who has left it does something else').toBe(false)
  db.isTowerOpen = 2
  mvc.send('BATTLE_END', { type: BattleType.TOWER_FIGHT, param: '2-5', result: 0 } as never)
  expect(isAutomatic!()).toBe(false)
})

test('after a fight the tower stands in place of the window from which the player set out; it says when nobody is left there', async () => {
  const { home } = fights.of(BattleType.TOWER_FIGHT)
  mvc.open('TowerView2')
  await shown('TowerView2')
  home!()
  await shown('TowerMainView')
  expect([mvc.getView('TowerView2')?.isOpen ?? false, mvc.getView('TowerMainView')?.isOpen, db.isTowerOpen]).toEqual([false, true, 1])
  expect(said).toEqual([])
  db.curSelType = 2
  statuses[2]!.curLayers = 60
  ModuleMgr.nTowerModule.getTowerInfo()
  home!()
  expect(said).toEqual(['已通关'])
})

test('a sweep that has to be bought is paid for once and done at once; the steward takes them one by one', async () => {
  hold({ 2: 1000 })
  statuses[1]!.curLayers = 7
  ModuleMgr.nTowerModule.getTowerInfo()
  mvc.open('TowerSweepView', { type: 1, specLayer: 7, firstClearancePlayerName: '', lowFightPlayerName: '' })
  const { ui } = await shown<TowerSweepView>('TowerSweepView')
  const sent = () => server.asked.filter((one) => /Sweep/.test(one)).map((one) => one.split(' ')[0]!.slice(11))
  ui.btnGo.tap()
  expect([said.at(-1), sent()]).toEqual(['是否花费30玉币购买扫荡次数？', []])
  confirm()
  expect([sent(), db.priceOf(2), statuses[1]!.sweepTimes]).toEqual([['BuySweepTimes', 'Sweep'], 80, 0])
  chores.get(PC.TOWER_ID)!.send(2, 2, 2)
  expect(sent().slice(2)).toEqual(['BuySweepTimes', 'Sweep', 'BuySweepTimes', 'Sweep'])
  statuses[1]!.sweepTimes = 1
  ModuleMgr.nTowerModule.getTowerInfo()
  chores.get(PC.TOWER_ID)!.send(2, 2, 1)
  expect(sent().slice(6), 'nor does he leave a free one').toEqual(['Sweep', 'BuySweepTimes', 'Sweep'])
})
