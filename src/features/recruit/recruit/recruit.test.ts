import { expect, test } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { chores } from '#play/chores'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { recruit } from '#realm/tables/recruit/recruit'
import '#shared'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/cultivation.module'
import type { DrawReply as Drawn } from '#features/recruit/card-table/card-table.views'
import './recruit.module'
import '#windows/popitem.module'

setTabDatas({ factors, fighter, itemNew, recruit })
const ADVANCED = 2
const PLAQUE = 1011
/** By draw, the kinds of what came. */
const shown: number[][] = []
class RecruitTenAlert extends View<Drawn> {
  static NAME = 'RecruitTenAlert'
  override onOpen({ rewards }: Drawn) {
    shown.push(rewards.map(({ type }) => type))
  }
}
class ItemWayWin extends View<number> {
  static NAME = 'ItemWayWin'
}
mvc.reg(RecruitTenAlert, ItemWayWin)
const pool = (recruitId: number, more = {}) => ({ recruitId, freeTimes: 0, nextFreeTime: 0, score: 0, scoreRewards: [], ...more })
const { recruitModule: module } = ModuleMgr
const { recruitDB: db, bagDB } = DB.ins
let sent: unknown[][] = []
server.answer = (sender, args) => {
  if (sender.endsWith('StartRecruit')) sent.push(args)
  return sender.endsWith('RecruitInfo') ? { recuitInfo: [pool(1), pool(ADVANCED)] } : {}
}

test('a draw is paid with things, then with jade, and never twice', () => {
  module.getRecruitInfo(0)
  const asked: string[] = []
  const alert = ModuleMgr.noticeModule.showAlert
  ModuleMgr.noticeModule.showAlert = ((text: string, _: string, callbacks: (() => void)[]) => {
    asked.push(text.replace(/<[^>]*>/g, ''))
    callbacks[1]!()
  }) as never
  const draw = (count: 1 | 10) => {
    pass(600)
    sent = []
    asked.length = 0
    module.draw(ADVANCED, count)
    module.draw(ADVANCED, count)
    return [sent.length, ...asked]
  }
  bagDB.updateItem({ itemId: PLAQUE, num: 12 })
  expect([draw(1), draw(10)]).toEqual([[1], [1]])
  bagDB.updateItem({ itemId: PLAQUE, num: 4 })
  DB.ins.ccy = 1680
  expect(draw(10)).toEqual([1, '是否消耗1680玉币购买18个培元丹，并赠送6次高级招募?'])
  DB.ins.ccy = 1679
  expect(draw(10)[0]).toBe(0)
  db.recruitInfo[ADVANCED]!.freeTimes = 1
  expect([module.priceNow(ADVANCED, 1)?.text, module.priceNow(ADVANCED, 10)?.isFree]).toEqual(['免费', false])
  bagDB.updateItem({ itemId: PLAQUE, num: 0 })
  expect(draw(1)).toEqual([1])
  expect([db.recuritRed(ADVANCED), db.recuritRed(1), db.zhaoMuRedDot()]).toEqual([true, false, true])
  ModuleMgr.noticeModule.showAlert = alert
})

test('each draw is shown once, its points count for every card, and the steward shows his himself', () => {
  const drawn = {
    recruitId: ADVANCED,
    rewards: [1, 2, 4].map((type) => ({ type, id: 201, num: 1, extra: 5 })), // whatever isn't 2 is a hero
    states: [1],
    score: 30,
    freeTimes: 0,
    nextFreeTime: 99,
  }
  server.push('START_RECRUIT', drawn)
  expect([shown, db.recruitInfo[1]!.score, db.recruitInfo[ADVANCED]!.nextFreeTime]).toEqual([[[4, 2, 4]], 30, 99])
  server.push('START_RECRUIT', { ...drawn, recruitId: 77 })
  server.push('START_RECRUIT', { ...drawn, rewards: [] })
  expect(shown).toHaveLength(1)
})

test('the steward takes the free draw or ten for tokens, never for jade', () => {
  const { times, send } = chores.get(221)!
  const recruits = (sid: number) => {
    server.asked.length = 0
    return [send(sid, sid, times(sid)[0]), server.asked.filter((one) => one.includes('StartRecruit'))]
  }
  server.answer = () => undefined
  db.recruitInfo[ADVANCED]!.freeTimes = 0
  bagDB.updateItem({ itemId: PLAQUE, num: 9 })
  expect([recruits(1), recruits(2)]).toEqual([
    [[], []],
    [[], []],
  ])
  db.recruitInfo[ADVANCED]!.freeTimes = 1
  bagDB.updateItem({ itemId: PLAQUE, num: 10 })
  expect([recruits(1), recruits(2)]).toEqual([
    [[1], ['recruit_StartRecruit 2 1']],
    [[10], ['recruit_StartRecruit 2 10']],
  ])
})

test('after the login every card knows when a great hero is sure, and which boxes were opened', () => {
  server.answer = (sender) => {
    if (sender.endsWith('RecruitInfo')) return { recuitInfo: [pool(1, { score: 600 }), pool(ADVANCED, { score: 600 })] }
    return sender.endsWith('Guarantee') ? { times: 7 } : { recruitId: ADVANCED, scoreRewards: [1] }
  }
  DB.ins.functionIds.push(220)
  module.takeServer()
  expect(db.gunaranteedTimes).toBe(7)
  module.claimScore(ADVANCED, 1)
  expect(db.recruitInfo[1]!.scoreRewards).toEqual([1])
})

test('as long as the answer is on its way no tap pays for another draw', () => {
  let sent = 0
  bagDB.updateItem({ itemId: PLAQUE, num: 99 })
  server.answer = (sender) => {
    if (!sender.endsWith('StartRecruit')) return {}
    sent++
    pass(600)
    module.draw(ADVANCED, 10)
    return undefined
  }
  for (const count of [1, 2]) {
    pass(600)
    module.draw(ADVANCED, 10)
    expect(sent).toBe(count) // refused, the next one may go
  }
})

test('packs that came with great draws call while they last; once their prices are known, only what is free does', () => {
  const [FREE, PAID] = [1, 2]
  const gift = (id: number, charge: number) => ({ [id]: { id, charge, limit: 1, reward: [{ id: PLAQUE, num: 1 }] } })
  setTabDatas({ recruitGift: { ...gift(FREE, 0), ...gift(PAID, 7) } })
  DB.ins.functionIds.push(223)
  const now = DB.ins.serverTimeDB.nowServerSecond
  const offer = (giftEndTime: number, ...had: number[]) => {
    server.push('ADVANCE_RECRUIT_GIFT_NOTIFY', { giftEndTime, giftList: had.map((key) => ({ key, value: 1 })) })
    const before = db.choukaGiftRed()
    db.giftRed = true
    return [before, db.choukaGiftRed()]
  }
  expect([offer(now + 9), offer(now + 10, FREE), offer(now + 11, FREE, PAID), offer(now)]).toEqual([
    [true, true],
    [true, false],
    [false, false],
    [false, false],
  ])
})
