import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { CookieUtils } from '#media'
import { ModuleMgr } from '#mvc'
import { server } from '#net/fake'
import { spots } from '#play'
import { hold, noteOpenings, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './layered-dig.module'
import type { SecretTreasureMainView } from './layered-dig.views'
import { TREASURE } from './rules'

const PICK = 9
const ORE = 11
const GEM = 12
const thing = (id: number, num = 1) => ({ id, num })
const state = {
  activityId: 7,
  endTime: 9000,
  layers: 1,
  taskIds: [],
  buyGift: [{ key: 2, value: 3 }],
  layersData: [{ key: 2, value: { key: 1, value: 1 } }],
}
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1000, nowServerTime: 1_000_000 }, playerInfo: { playerId: 5, level: 9 } })
Object.assign(DB.ins.activityConfigDB, { getSerialId: () => 7 })
DB.ins.functionIds.push(PC.SECRET_TREASURE)
const popped: number[] = []
ModuleMgr.popitemModule = { pop: ({ id }: { id: number }) => popped.push(id) } as never
const gift = (only: number, chargeId: number, currency: object[]) => ({ name: '', reward: [thing(PICK)], only, chargeId, currency })
setTabDatas({
  activityControl: { 7: { mainId: 1 } },
  charge: { 1: { rmb: 600 } },
  secretTreasure: {
    1: {
      times: 4,
      cost: [thing(PICK)],
      bonus: 0.5,
      subId: { 1: { range: [1, 2], treasureId: [1, 2] }, 2: { range: [2, 3], treasureId: [1] } },
      gifts: { 1: gift(0, 0, [thing(ORE, 5)]), 2: gift(3, 0, []), 3: gift(3, 1, []) },
      rewards: { 1: { reward: [thing(ORE)], select: [] }, 3: { reward: [thing(ORE)], select: [thing(GEM), thing(PICK)] } },
    },
  },
  secretTreasureExcavate: {
    1: { type: 1, subId: { 1: { reward: [thing(ORE, 3)], bomb: 0 } } },
    2: { type: TREASURE, subId: { 1: { reward: [thing(GEM)], bomb: 0 } } },
  },
})
let found = 1
server.answer = (sender, [cell]) => {
  if (sender.endsWith('GetInfo')) return { ...state }
  if (sender.endsWith('Raffle')) return { data: { key: cell, value: found, valueStr: '1' } }
  return {}
}
const asked = (what: string) => server.asked.filter((one) => one.includes(what))
const db = DB.ins.secretTreasureDB

beforeEach(() => {
  said.length = server.asked.length = popped.length = 0
})

test('a block is paid once and broken once; treasures open the window, the rest floats up', async () => {
  hold({ [PICK]: 3 })
  ModuleMgr.secretTreasureModule.takeServer()
  pass(200)
  expect([spots.row('icon'), spots.red('icon/2200')]).toEqual([[2200], true])
  expect(db.layaersList.map(({ reward }) => reward?.[0]?.num)).toEqual([undefined, undefined, 4, undefined]) // half as much again
  spots.open('icon/2200')
  const view = await shown<SecretTreasureMainView>('SecretTreasureMainView')
  const tap = (cell: number) => view.ui.cells.dataSource[cell]!.tap()
  noteOpenings()
  tap(0)
  pass(700)
  expect([asked('Raffle'), popped]).toEqual([['secretTreasure_SecretTreasureRaffle 0'], []])
  pass(4000)
  expect([popped, said, db.layaersList[0]!.reward?.[0]?.id]).toEqual([[ORE], [], ORE])

  found = 2
  tap(1)
  pass(700)
  tap(3) // ends the show
  expect([asked('Raffle').length, said]).toEqual([2, ['GetRewardView']])
  tap(1) // before the next picture, which shows it broken
  expect(asked('Raffle')).toHaveLength(2)
  said.length = 1
  pass(700)
  hold({ [PICK]: 0 })
  tap(3)
  expect([asked('Raffle').length, said[1]]).toEqual([2, `ItemWayWin ${PICK}`])
})

test('whoever taps again before the next layer shows asks only once for the way down', () => {
  const { answer } = server
  server.answer = (sender, args) => {
    if (sender.endsWith('GetInfo')) ModuleMgr.secretTreasureModule.reqNextLayers()
    return answer(sender, args)
  }
  ModuleMgr.secretTreasureModule.reqNextLayers()
  server.answer = answer
  expect(asked('NextLayers')).toHaveLength(1)
})

test('layers pay once they are passed, the last one too, with what the player has chosen', () => {
  const list = () => db.getRewardList().map(({ state, note }) => [state, note])
  db.id = 1
  db.setInfo({ ...state, layers: 3 })
  expect([list(), db.getExcavateRewardList2(), db.getExcavateAllTreasure().map(({ layer }) => layer)]).toEqual([
    [
      ['take', '（2/1）'],
      ['open', '（2/3）'],
    ],
    ...[[], [1]],
  ])
  db.setInfo({ ...state, layers: 3, layersData: [0, 1, 2, 3].map((key) => ({ key, value: { key: 1, value: 1 } })) })
  expect([list()[1], db.canGoDeeper()]).toEqual([['take', '（3/3）'], false])
  db.getRewardList()[1]!.tap()
  expect([said.at(-1), asked('TaskReward')]).toEqual(['请先选择自选奖励', []])
  db.setRewardSelect(3, 0)
  db.setRewardSelect(3, 1)
  CookieUtils.clearAll() // as the first entry of each day does
  db.getRewardList()[1]!.tap()
  expect(asked('TaskReward')).toEqual(['secretTreasure_SecretTreasureReceiveTaskReward 3 1'])
  expect(db.getGiftList().map(({ state, note }) => [state, note])).toEqual([
    ['open', '（无限购）'],
    ['open', '(每日限购3/3次)'],
    ['done', '(每日限购0/3次)'],
  ])
})
