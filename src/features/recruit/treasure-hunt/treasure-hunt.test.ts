import { beforeEach, expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc, View, type Views } from '#mvc'
import { server } from '#net/fake'
import { chores } from '#play/chores'
import { charge } from '#realm/tables/charge'
import { factors } from '#realm/tables/factors'
import { functionOpen } from '#realm/tables/functionOpen'
import { artifactNew } from '#realm/tables/gear/artifactNew'
import { horse } from '#realm/tables/gear/mounts'
import { itemNew } from '#realm/tables/itemNew'
import { treasureCard, treasureDraw, treasureGift, treasureTask, treasureWish } from '#realm/tables/recruit/treasureHunt'
import { confirm, hold, said } from '#said'
import { DB, setTabDatas } from '#state'
import { ARTIFACTS, LUCK, MOUNTS } from './rules'
import './treasure-hunt.module'

setTabDatas({ artifactNew, charge, factors, functionOpen, horse, itemNew })
setTabDatas({ treasureCard, treasureDraw, treasureGift, treasureTask, treasureWish })
Object.assign(DB.ins, { playerInfo: { level: 30, vip: 0 } })
const shown: number[] = []
class RecruitTenAlert extends View<Views['RecruitTenAlert']> {
  static NAME = 'RecruitTenAlert'
  override onOpen({ rewards }: Views['RecruitTenAlert']) {
    shown.push(...rewards.map(({ num }) => num))
  }
}
mvc.reg(RecruitTenAlert)

const { treasureModule: module } = ModuleMgr
const { treasureDB: db } = DB.ins
const JADE = 2
const SEAL = 1131
const LATER = 2 ** 31
const info = (actId: number, more = {}) => ({
  actId,
  luckyScore: 0,
  nextFreeTimes: LATER,
  nextActStartTime: LATER,
  luckyTreasureNum: 0,
  checkWishNum: 0,
  wishId: '',
  minimum: 0,
  ccyNum: 0,
  ...more,
})
const tell = (...all: ReturnType<typeof info>[]) => {
  for (const one of all) server.push('LUCKY_TREASURE_INFO', one)
}
const sent = () => server.asked.splice(0).map((one) => one.replace(/^luckyTreasure_LuckyTreasure/, ''))
beforeEach(() => {
  server.answer = () => ({})
  tell(...[ARTIFACTS, MOUNTS, 31, 32].map((pool) => info(pool)))
  hold({ [SEAL]: 0, [JADE]: 0 })
  pass(20_000)
  sent()
  shown.length = said.length = 0
})

test('the price is what a tap pays: tokens, jade for the missing ones, and tokens again once no more jade is taken today', () => {
  const price = () => db.costOf(ARTIFACTS, 5).map(({ id, num }) => `${num} of ${id}`)
  hold({ [SEAL]: 3, [JADE]: 5000 })
  expect(price()).toEqual([`3 of ${SEAL}`, `360 of ${JADE}`])
  tell(info(ARTIFACTS, { ccyNum: 47 }), info(MOUNTS))
  expect([price(), db.getCcyResTimes(ARTIFACTS)]).toEqual([[`5 of ${SEAL}`], 3])
  module.hunt(ARTIFACTS, 5)
  expect([sent(), said]).toEqual([[], ['寻器符不足']])
  hold({ [SEAL]: 5 })
  module.hunt(ARTIFACTS, 5)
  expect(sent()).toEqual(['Draw 1 1 2'])
})

test('a hunt is paid once and its finds are shown once, also after a refusal', () => {
  hold({ [SEAL]: 100 })
  const hunt = () => module.hunt(ARTIFACTS, 5)
  const draw = () => {
    hunt()
    return sent().length
  }
  server.answer = () => undefined
  expect([draw(), draw(), shown.length]).toEqual([1, 1, 0])
  server.answer = () => {
    hunt() // a second tap, while the answer is on its way
    return { drawId: ARTIFACTS, type: 1, rewards: [{ type: 2, id: SEAL, num: 7, extra: 0 }] }
  }
  expect([draw(), shown]).toEqual([1, [7]])
})

test('the steward hunts for nothing or for tokens, never for jade', () => {
  const chore = chores.get(502)!
  const hunts = (sid: number) => [chore.times(sid).slice(1, 3), chore.send(sid, 1, 1), sent()]
  hold({ [JADE]: 5000 })
  expect(hunts(1)).toEqual([[SEAL, 1], [], []])
  hold({ [SEAL]: 1 })
  expect(hunts(1)).toEqual([[SEAL, 1], [1], ['Draw 1 1 1']])
  tell(info(MOUNTS, { nextFreeTimes: 0 }))
  expect(hunts(2)).toEqual([[1132, 0], [1], ['Draw 2 1 1']])
})

test('a kind of hunt that nobody knows is named once in the log, and darkens no dot', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {})
  setTabDatas({ treasureDraw: { ...treasureDraw, 99: { ...treasureDraw[1]!, type: 9, drawId: 9 } } })
  hold({ [SEAL]: 5 })
  expect([db.getTreasureDrawTypeList(), db.showRed(), errors.mock.calls]).toEqual([[1, 2, 3], true, [['treasureDraw: nobody hunts for 9']]])
  setTabDatas({ treasureDraw })
  errors.mockRestore()
})

test('what a pool holds counts from its day on', () => {
  const inPool = () => db.getTreasureDrawTabListByType(ARTIFACTS).length
  const before = inPool()
  setTabDatas({ treasureDraw: { ...treasureDraw, 99: { ...treasureDraw[1]!, day: 1e6 } } })
  expect([before > 0, inPool()]).toEqual([true, before])
  setTabDatas({ treasureDraw })
})

test('the luck hunt waits for a wish; one change is free, the next is asked about, whatever kind it is of', () => {
  module.hunt(LUCK, 1)
  module.preview(LUCK)
  expect([sent(), said.splice(0)]).toEqual([[], ['请先选择心愿大奖', '请先选择心愿大奖']])
  const choose = (type: number, id: number) => {
    module.wishFor({ type, id }, () => {})
    return sent()
  }
  expect(choose(31, 2)).toEqual(['ChangeWish 31 31 2'])
  tell(info(31, { wishId: '31_2', checkWishNum: 1 }), info(32, { wishId: '31_2', checkWishNum: 1 }))
  hold({ [SEAL]: 1, [JADE]: 500 })
  module.hunt(LUCK, 1)
  expect(sent()).toEqual(['Draw 31 1 1'])
  expect([choose(31, 2), choose(32, 1), said]).toEqual([[], [], ['消耗 500玉币 切换心愿大奖']])
  confirm()
  expect(sent()).toEqual(['ChangeWish 32 32 1'])
  tell(info(32, { wishId: '32_1', checkWishNum: 2 })) // and nothing of the other pool
  expect([db.getWishType(), db.getDrawIdToGetInfo(LUCK)]).toEqual([32, 32])
})

test('a goal is rewarded once', () => {
  server.push('LUCKY_TREASURE_TASK_INFO', { drawNum: 12, received: [] })
  const states = () => db.getAchTabShowList().map(({ state }) => state)
  expect(states()).toEqual(['take', 'take', 'open', 'open', 'open', 'open'])
  server.answer = (_, [id]) => ({ id })
  db.getAchTabShowList()[0]!.tap()
  expect([sent(), states()]).toEqual([['TaskDraw 1'], ['take', 'open', 'open', 'open', 'open', 'done']])
})

test('packs take turns, and what was bought of the last ones says nothing of the next', () => {
  const charge = (luckyTreasureNum: number, ...charges: [key: number, value: number][]) =>
    server.push('LUCKY_TREASURE_CHARGE_INFO', { luckyTreasureNum, charges: charges.map(([key, value]) => ({ key, value })) })
  const now = () => [db.getSingleGift()?.name, db.getSingleGift()?.state, db.getGiftList().length, db.haveFreeGift()]
  charge(4, [11_001, 1], [11_010, 1])
  expect(now()).toEqual([artifactNew[1]!.name, 'done', 3, false])
  charge(5)
  expect(now()).toEqual(['赤兔', 'open', 3, true])
})

test('under the cards lie a great prize, the wished thing and others that are alike', () => {
  server.push('LUCKY_TREASURE_CARD_INFO', {
    luckyScore: 0,
    luckyTreasureCard: [3, 0, 3].map((key, i) => ({ key, value: i + 1 })),
    wishId: '32_1',
  })
  const prizes = [db.getBigRewardTab(), db.getWishRewardTab(), db.getSmallRewardTab()]
  expect(prizes.map((prize) => [prize?.id, prize?.itemShow[0]])).toEqual([
    [1, treasureCard[1]!.item[0]],
    [2, treasureWish[32]!.id[1]!.itemShow[0]],
    [3, treasureCard[3]!.item[0]],
  ])
  expect([db.getSmallRewardTotalNum(), db.getReciveNum(3), db.isGeted(3), db.isGeted(1)]).toEqual([7, 2, true, false])
})
