import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { MsgFun } from '#net/messages'
import { GlobalFuc, spots } from '#play'
import { charge } from '#realm/tables/charge'
import { factors } from '#realm/tables/factors'
import { itemNew } from '#realm/tables/itemNew'
import { godEggDraw, godEggRank, godEggReward, godEggShop } from '#realm/tables/recruit/godEgg'
import { hold, said, shown } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './god-egg.module'
import type { GodEggRankView, GodEggRewardView, GodEggShopView, GodEggView } from './god-egg.pages'
import type { GodEggMainView, GodEggOpenView, GodEggRecordView } from './god-egg.views'

/** The show waits until a test ends it. */
const show = vi.hoisted(() => ({ rest: () => {} }))
vi.mock('./capsule', async () => {
  const { Display } = await import('#engine/display')
  class EggTable extends Display {
    constructor(_: unknown, way: { rest: () => void; isQuick: boolean }) {
      super()
      show.rest = way.rest
      if (way.isQuick) way.rest()
    }
  }
  return { EggTable, eggOf: () => ({}) }
})
vi.mock('./machine', async () => ({ Machine: (await import('#engine/display')).Display }))
const TOKEN = 1151
setTabDatas({ charge, factors, godEggDraw, godEggRank, godEggReward, godEggShop, itemNew })
const time = { nowServerSecond: 1000 }
Object.assign(DB.ins, { serverTimeDB: time, playerInfo: { playerId: 1_000_007, level: 30 } })
hold({ [TOKEN]: 50 })
const { godEggDB: db } = DB.ins
const { godEggModule } = ModuleMgr

const none = { taskIds: [], giftBuyTimes: [], integral: 0, freeTimes: 0 }
let info: object = { id: 0 }
const drawn = { totalRewards: [{ type: 2, id: 1012, num: 5 }] }
const answer = (sender: string, [id]: unknown[]): object | undefined => {
  if (sender.endsWith('GetInfo')) return info
  if (sender.endsWith('RankList')) return { ranks: [{ rank: 37, playerId: 1_000_007, playerName: '张三', integral: 30 }] }
  return sender.endsWith('Raffle') ? drawn : { id, totalReward: [{ id: TOKEN, num: 1 }] }
}
const asked = (what: string) => server.asked.filter((one) => one.includes(what)).length
let told = 0
beforeEach(() => {
  server.answer = answer
  server.asked.length = said.length = told = 0
  GlobalFuc.showReward2 = () => {
    told++
    return []
  }
})
const tabTo = async <Page>(main: GodEggMainView, index: number) => {
  main.turnTo(index)
  await shown('GodEggMainView')
  pass(200)
  return (main as unknown as { pages: { now: Page } }).pages.now
}

test('an event runs, sells, rewards and ends; the next one has its icon and a state of its own', async () => {
  DB.ins.functionIds.push(PC.GODEGG)
  godEggModule.takeServer()
  expect(spots.row('icon')).toEqual([])
  info = { ...none, id: 1, endTime: 5000, integral: 30, freeTimes: 1, taskIds: [2] }
  mvc.send('DAILY_RESET')
  pass(2200)
  expect([spots.row('icon'), spots.red('icon/3020')]).toEqual([[3020], true])

  spots.open('icon/3020')
  const main = await shown<GodEggMainView>('GodEggMainView')
  const machine = await tabTo<GodEggView>(main, 0)
  expect(machine.ui.onePrize.text).toBe('免费')

  const rewards = await tabTo<GodEggRewardView>(main, 2)
  const labels = (page: GodEggRewardView | GodEggShopView) => page.ui.list.cells.map((cell) => cell.getBtn.label)
  expect(labels(rewards).slice(0, 2)).toEqual(['领 取', '未达成'])
  rewards.ui.list.cells[0]!.getBtn.tap()
  pass(200)
  expect([asked('ReceiveAward 1'), db.infoMsg!.taskIds, spots.red('godEgg/2')]).toEqual([1, [2, 1], false])

  const shop = await tabTo<GodEggShopView>(main, 3)
  expect([labels(shop)[0], spots.red('godEgg/3')]).toEqual(['0', true])
  pass(500)
  shop.ui.list.cells[0]!.getBtn.tap()
  pass(200)
  expect([asked('DailyFreeGift 1'), told, spots.red('godEgg/3')]).toEqual([1, 1, false])

  const board = await tabTo<GodEggRankView>(main, 1)
  expect([board.ui.list.dataSource.length, board.ui.myItem.cells[0]!.txtRank.text]).toEqual([37, '37'])

  time.nowServerSecond = 5000
  info = { ...none, id: 2, endTime: 9000 }
  pass(1300)
  expect([db.templateId, db.infoMsg!.integral, spots.row('icon')]).toEqual([2, 0, [3020]])
  time.nowServerSecond = 9000
  info = { id: 0 }
  pass(1300)
  expect([spots.row('icon'), db.templateId]).toEqual([[], 2]) // an open window goes on showing what is over
  mvc.closeView('GodEggMainView')
})

test('after midnight the page that the player has turned to is asked for, and nothing once its window is closed', async () => {
  const records = async () => {
    mvc.open('GodEggRecordView')
    return shown<GodEggRecordView>('GodEggRecordView')
  }
  const after = () => {
    server.asked.length = 0
    mvc.send('DAILY_RESET')
    pass(2200)
    return server.asked.filter((one) => one.includes('RaffleRecord'))
  }
  const view = await records()
  expect(after()).toEqual(['godEgg_GodEggRaffleRecord 1'])
  view.ui.tab.selectedIndex = 1
  expect(after()).toEqual(['godEgg_GodEggRaffleRecord 2'])
  view.close()
  expect(after()).toEqual([])
})

test('a draw is paid once and its capsules are shown once, whenever the answer comes and whatever closes', async () => {
  info = { ...none, id: 1, endTime: 90_000 }
  godEggModule.requestInfo()
  const open = async () => {
    mvc.open('GodEggMainView')
    return shown<GodEggMainView>('GodEggMainView')
  }
  const main = await open()
  const late: ((reply: never) => void)[] = []
  const send = vi.spyOn(MsgFun, 'godEgg_GodEggRaffle').mockImplementation((_, back) => void late.push(back as never))
  godEggModule.requestRaffle(1)
  godEggModule.requestRaffle(1)
  expect(late).toHaveLength(1)
  late.shift()!(drawn as never)
  const capsules = await shown<GodEggOpenView>('GodEggOpenView')
  main.close()
  expect([main.isOpen, capsules.ui.okBox.visible]).toEqual([true, false])
  show.rest()
  expect(capsules.ui.okBox.visible).toBe(true)
  mvc.closeView('GodEggOpenView')
  expect(told).toBe(0) // they have been seen

  godEggModule.requestRaffle(1)
  late.shift()!(drawn as never)
  await shown('GodEggOpenView')
  mvc.closeView('GodEggOpenView') // in the middle of the show
  expect([told, db.isEffing]).toEqual([1, false])

  godEggModule.requestRaffle(1)
  main.close()
  late.shift()!(drawn as never) // after the machine has been left
  await shown('GodEggOpenView')
  expect([told, mvc.getView('GodEggOpenView')?.isOpen ?? false]).toEqual([2, false])
  send.mockRestore()

  server.answer = (sender, args) => (sender.endsWith('Raffle') ? undefined : answer(sender, args))
  godEggModule.requestRaffle(10)
  godEggModule.requestRaffle(10) // the first was refused: the player may try again
  expect([asked('Raffle 10'), told]).toEqual([2, 2])
})
