import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { BattleType } from '#battle/battle-type'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { GlobalFuc, spots } from '#play'
import { hongyan, hongyanRich } from '#realm/tables/events/beautyEvent'
import { factors } from '#realm/tables/factors'
import { beautyBase } from '#realm/tables/gear/beauties'
import { itemNew } from '#realm/tables/itemNew'
import { confirm, hold, said, shown } from '#said'
import { set } from '#set'
import { DB, GD, PC, setTabDatas } from '#state'
import { HeroInfo } from '#state/player'
import './beauty-event.module'
import type { HongYanRichView } from './beauty-event.pages'
import type { HongYanMainView } from './beauty-event.views'
import { GOLDEN } from './rules'

const KNOT = 470_003
const FIGHT = 6
const BOARD = 2
let event: number | undefined
let grid = 1
/** Whether there is one, not where. */
let needBattle = 0
/** What the server gives for a roll; nothing: it refuses. */
let face: number | undefined
const roll = () => {
  if (!face) return undefined
  grid += face
  if (grid === FIGHT) needBattle = 1
  else DB.ins.hongYanDB.richRewardCache.push([{ id: KNOT, num: grid }]) // its news comes first
  return { type: 1, num: face, grid }
}
Object.assign(DB.ins, {
  activityConfigDB: { getSerialId: () => event },
  serverTimeDB: { nowServerSecond: 1000 },
  playerInfo: set(new HeroInfo(), { playerId: 12, level: 50 }),
})
hold({})
const activityControl = { 7: { funcId: PC.HONGYAN, ad: 'diaochan' }, 8: { funcId: PC.HONGYAN, ad: 'zhenji' } }
setTabDatas({ activityControl, beautyBase, factors, hongyan, hongyanRich, itemNew })
server.answer = (sender) => {
  if (sender.endsWith('RichInfo')) return { grid, needBattle, normalDiceNum: 3, goldenDiceNum: 1 }
  if (sender.endsWith('YanInfo')) return event ? { id: event - 6, endTime: 5000, activityDays: 2, receivedDays: [1] } : { id: 0 }
  return sender.endsWith('Roll') ? roll() : {}
}
const found: number[] = []
vi.spyOn(GlobalFuc, 'showReward').mockImplementation((list) => {
  found.push((list as unknown as { num: number }[])[0]!.num)
  return []
})
Object.assign(DB.ins, { arrayingDB: { getArrayingVo: () => void said.push('fight') } })

const rolls = () => server.asked.filter((line) => line.includes('Roll')).length
const board = async () => {
  mvc.open('HongYanMainView', BOARD as never)
  const { ui } = await shown<HongYanMainView>('HongYanMainView')
  await vi.dynamicImportSettled()
  pass(33)
  return ui.mc.childAt(0) as HongYanRichView['ui']
}
/** Long enough for the dice and six hops. */
const arrive = () => {
  for (let i = 0; i < 60; i++) pass(100)
}
beforeEach(() => {
  said.length = server.asked.length = found.length = 0
})

test('the event comes, is announced once, and the next one begins with nothing of it', () => {
  ModuleMgr.timeDrawCardsModule = { announce: (_: number, ad: string) => said.push(ad) } as never
  DB.ins.functionIds.push(PC.HONGYAN)
  event = 7
  ModuleMgr.hongYanModule.takeServer()
  ModuleMgr.hongYanModule.takeServer()
  expect([said, spots.row('icon'), DB.ins.hongYanDB.getLoginTabs().map(({ state }) => state)]).toEqual([
    ['diaochan'],
    [2170],
    ['done', 'take', 'shut', 'shut', 'shut'],
  ])
  server.push('HONG_YAN_INFO', { id: 0 })
  expect(spots.row('icon')).toEqual([])
  DB.ins.hongYanDB.rankList = [{} as never]
  event = 8
  mvc.send('ACTIVE_INFO')
  pass(200)
  expect([said.at(-1), spots.row('icon'), DB.ins.hongYanDB.rankList, DB.ins.hongYanDB.templateId]).toEqual(['zhenji', [2170], [], 2])
})

test('a roll: paid once, shown once the figure is there; whoever leaves on the way has it at once', async () => {
  const ui = await board()
  face = 2
  ui.btn2.tap()
  ui.btn2.tap()
  pass(1500)
  mvc.getView('HongYanMainView')!.close()
  expect([rolls(), found, mvc.getView('HongYanMainView')?.isOpen], 'it walks').toEqual([1, [], true])
  arrive()
  expect([found, ui.roleBox.x, DB.ins.hongYanDB.richCurPos]).toEqual([[3], 220, 3])

  face = undefined
  pass(500)
  ui.btn2.tap()
  pass(500)
  face = 1
  ui.btn2.tap()
  expect(rolls(), 'a refusal holds nothing up').toBe(3)
  pass(300)
  mvc.getView('HongYanMainView')!.destroy()
  expect(found).toEqual([3, 4])

  DB.ins.hongYanDB.richRewardCache.push([{ id: KNOT, num: 9 }]) // the line broke before the answer
  ModuleMgr.hongYanModule.takeServer()
  expect(found).toEqual([3, 4, 9])
})

test('a fight opens when the figure is there, waits when it was left, and holds the dice until it is won', async () => {
  const fights = () => said.filter((line) => line === 'fight').length
  const ui = await board()
  face = 2
  ui.btn2.tap()
  arrive()
  expect([found, fights(), DB.ins.hongYanDB.richNeedBattle]).toEqual([[], 1, FIGHT])
  ui.btn1.tap()
  pass(500)
  ui.btn2.tap()
  expect([rolls(), fights()]).toEqual([1, 3])
  server.push('NEW_FIGHT_RECORD', { type: BattleType.HONGYAN_RICH, result: 1 })
  needBattle = 0
  pass(500)
  ui.btn2.tap()
  expect([rolls(), fights()]).toEqual([2, 3])
})

test('nobody is asked for a price that a purchase on its way has raised', () => {
  arrive()
  said.length = 0
  const { answer } = server
  const buy = () => ModuleMgr.hongYanModule.buyDice(GOLDEN)
  hold({ [GD.Value_CCY]: 999 })
  server.answer = (sender, args) => {
    if (sender.endsWith('RichInfo')) buy()
    return answer(sender, args)
  }
  buy()
  confirm()
  server.answer = answer
  expect(said).toHaveLength(1)
  buy()
  expect(said).toHaveLength(2)
})
