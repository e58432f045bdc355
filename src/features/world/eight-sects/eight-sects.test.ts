import { expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { battle } from '#realm/tables/battle/battle'
import { monsterNew } from '#realm/tables/battle/monsterNew'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { eightSects } from '#realm/tables/world/eightSects'
import { shown } from '#said'
import { DB, setTabDatas } from '#state'
import './eight-sects.module'
import type { FactionChallengeMainView } from './eight-sects.views'

setTabDatas({ battle, eightSects, fighter, itemNew, monsterNew })
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1000 } })
const hear = (sId: number, id = 1, status = 0) => {
  server.answer = () => ({ info: [{ id, sId, status }], endTime: 5000 })
  ModuleMgr.factionChallengeModule.sendInfo()
  pass(200)
}
class Editor extends View<object> {
  static NAME = 'ArrayingView'
}
class Fight extends View<object> {
  static NAME = 'BattleMainView'
}
mvc.reg(Editor, Fight)

test('the player goes on looking at the elder he has chosen until another one comes next', async () => {
  hear(2)
  mvc.open('FactionChallengeMainView')
  const { ui } = await shown<FactionChallengeMainView>('FactionChallengeMainView')
  const seen = () => ui.list.selectedIndex + 1
  pass(200)
  expect(seen()).toBe(2)
  ui.list.selectedIndex = 3
  hear(2)
  expect(seen()).toBe(4)
  hear(3)
  expect(seen()).toBe(3)
})

test('a sect is announced once, after the fight that is on, even if the server goes on calling it new', async () => {
  let announced = 0
  Object.assign(ModuleMgr, { guideModule: { whenQuiet: () => announced++ } })
  const after = (change: () => void) => {
    change()
    hear(1, 3, 1)
    return announced
  }
  expect([after(() => mvc.open('BattleMainView', {} as never)), after(() => mvc.closeView('BattleMainView'))]).toEqual([0, 1])
  mvc.open('FactionChallengeMainView') // asks again
  pass(200)
  expect([announced, mvc.getView('FactionChallengeMainView')?.isOpen]).toEqual([1, true])
})

test.each([
  ['the elder is beaten', 2, 1],
  ['another sect calls', 1, 2],
])('nobody is left preparing a fight once %s', (_, sId, id) => {
  Object.assign(DB.ins, { isOpenFunc: () => true, arrayingDB: { battleType: BattleType.FACTION, battleParam: '1' } })
  const isPreparing = () => !!mvc.getView('ArrayingView')?.isOpen
  hear(1)
  ModuleMgr.factionChallengeModule.takeServer()
  mvc.open('ArrayingView', {})
  hear(1)
  expect(isPreparing()).toBe(true)
  hear(sId, id)
  expect(isPreparing()).toBe(false)
})
