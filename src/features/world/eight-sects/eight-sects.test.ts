import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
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

test('the player goes on looking at the elder he has chosen until another one comes next', async () => {
  const hear = (sId: number) => {
    server.answer = () => ({ info: [{ id: 1, sId }], endTime: 5000 })
    ModuleMgr.factionChallengeModule.sendInfo()
    pass(200)
  }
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
