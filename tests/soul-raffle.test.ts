/*
 * Takes a player through the event's windows, from the choice of a hero to packs and shop, and
 * ends the event by moving the clock. Rows are looked up again after each step, since they are to
 * show the server's newest state, and amounts are checked in the client and in the server's bag.
 * Slow answers are switched on for the purchases, so that a second tap falls into the wait for the
 * first.
 */
import { afterAll, expect, test } from 'vitest'
import type {
  FighterSoulRaffleGiftView,
  FighterSoulRaffleSelectView,
  FighterSoulRaffleView,
  FighterSoulShopView,
} from '#features/recruit/hero-soul-raffle/hero-soul-raffle.views'
import { mvc } from '#mvc'
import { spots } from '#play/spots'
import { LEVEL } from '#realm/server/play'
import { switches } from '#realm/server/switches'
import { fighterSoulGift, soulGoods } from '#realm/tables/recruit/fighterSoulRaffle'
import { DB } from '#state/db'
import type { BuyWin } from '#windows/buy-win'
import { enterRealm, openWindow, soon, tapRow, windowOf } from './realm.fixture'

const ICON = 2090
const JADE = 2
const BANNER = 1121
const SHARD = 1122
const packs = fighterSoulGift[1]!.giftId
/**
 * FREE, ONE and MONEY are keys into packs. TIGER serves twice: as a place in the list of choices
 * and as a key into soulGoods.
 */
const FREE = 1
const ONE = 2
const MONEY = 5
const TIGER = 1
/** In milliseconds of the game: long enough for a second tap. */
const LATE = 800
const YEAR = 365 * 24

test('the souls’ packs and shop: taken once for each tap that counts, shown as the server has them, gone with the event', async () => {
  const { player, act } = await enterRealm('souls', true)
  afterAll(() => act('clock', { hours: 0 }))
  const has = (id: number) => player.bag[id] ?? 0
  await act('value', { id: LEVEL, num: 60 })
  await act('value', { id: JADE, num: 5000 })
  await act('give', { id: SHARD, num: 1000 })
  await soon(() => expect(spots.row('icon')).toContain(ICON))

  const hall = await openWindow<FighterSoulRaffleView>('FighterSoulRaffleView')
  const choice = await openWindow<FighterSoulRaffleSelectView>('FighterSoulRaffleSelectView')
  tapRow(choice.list, choice.list.dataSource[TIGER])
  choice.btnOK.tap()
  await soon(() => expect([hall.barBox.visible, mvc.getView('FighterSoulRaffleSelectView')?.isOpen ?? false]).toEqual([true, false]))

  // This realm answers at once by default, which would leave no gap for a second tap.
  switches.delay = LATE
  const gifts = await openWindow<FighterSoulRaffleGiftView>('FighterSoulRaffleGiftView')
  const pack = (id: number) => gifts.list.dataSource.find(({ name }) => name === packs[id]!.giftName)!
  for (const [id, limit] of [
    [FREE, ''],
    [ONE, '每日限购9/10次'],
  ] as const) {
    // The tap is taken from the row once, so both calls go to the same row, as two quick taps of a
    // finger would. One of them counts: the limit of 10 goes to 9, and the bag grows by one
    // reward.
    const [held, { tap }] = [has(BANNER), pack(id)]
    tap()
    tap()
    await soon(() => expect([pack(id).limit, DB.ins.bagDB.getItemNumById(BANNER)]).toEqual([limit, held + packs[id]!.reward[0]!.num]))
    expect(has(BANNER)).toBe(held + packs[id]!.reward[0]!.num)
  }
  // Closed so that the window found open after the cut can't be the one from the purchases before.
  mvc.closeView('GetRewardView')
  pack(ONE).tap()
  await act('drop') // the answer is lost, but not the pack
  await soon(() => expect([pack(ONE).limit, mvc.getView('GetRewardView')?.isOpen]).toEqual(['每日限购8/10次', true]))
  await act('pay', { charge: packs[MONEY]!.chargeId })
  await soon(() => expect([pack(MONEY).limit, hall.onePrize.text]).toEqual(['总限购4/5次', expect.stringContaining(`${has(BANNER)}`)]))

  const shop = await openWindow<FighterSoulShopView>('FighterSoulShopView')
  const { item, cost } = soulGoods[TIGER]!
  const good = () => shop.list.dataSource.find(({ items }) => items[0]!.id === item[0]!.id)!
  good().tap()
  const { addBtn, okBtn } = await windowOf<BuyWin>('FighterSoulShopBuyView')
  addBtn.tap()
  okBtn.tap()
  // Adding one makes it two pieces for two prices. The balance is reckoned from the 1000 given at
  // the start and 120 that have come in since.
  await soon(() => expect([good().state, shop.numLb.text]).toEqual(['done', `${1000 + 120 - 2 * cost[0]!.num}`]))
  expect(has(item[0]!.id)).toBe(2 * item[0]!.num)
  switches.delay = 0

  await act('clock', { hours: YEAR })
  DB.ins.serverTimeDB.refreshTimer()
  await soon(() => {
    expect(spots.row('icon')).not.toContain(ICON)
    // Accepts a window that is closed as well as one that getView no longer finds.
    for (const name of ['FighterSoulRaffleView', 'FighterSoulRaffleGiftView', 'FighterSoulShopView'] as const)
      expect(mvc.getView(name)?.isOpen).toBeFalsy()
  })
})
