import { expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { nameOf } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { pay, sells } from '../../server/credit'
import { INGOT, LEVEL, lines } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { OFFER, postGift, postGiftLib } from '../../tables/commerce/pushedOffers'
import { heroes } from '../heroes/heroes'
import lineups from '../main/lineups'
import offers from './pushed-offers'

const refused = expect.any(Number)
const sellerOf = (id: number, item: number) => {
  const one = playerWith(id, offers)
  one.player.values = { [LEVEL]: 10, [INGOT]: 1000 }
  one.ask('GIFT_PUSH_TYPE_ITEM_PUSH', item)
  return one
}
const chargeOf = (pack: number) => postGiftLib[pack]!.chargeId

test('a shortage brings an offer for jade, up to its limit; nobody buys what was not offered to him', () => {
  const { player, ask } = sellerOf(1_003_301, 3)
  const [pack = 0] = postGift[OFFER.level]!.giftId
  const buy = () => ask('GIFT_PUSH_BUY', OFFER.level, pack)
  expect(ask('GIFT_PUSH_INFO')).toMatchObject({ giftList: [{ id: OFFER.level }] })
  expect([buy(), buy(), buy(), buy()]).toEqual([...Array(3).fill(expect.objectContaining({ giftId: OFFER.level })), refused])
  expect(player.values[INGOT]).toBe(1000 - 3 * postGiftLib[pack]!.price)
  expect(ask('GIFT_PUSH_BUY', OFFER.potential, postGift[OFFER.potential]!.giftId[0]!)).toEqual(refused)
  expect([chargeOf(1), postGift[OFFER.defeat]!.allBuy[0]!].map((charge) => sells(player, charge))).toEqual([false, false])
})

test('money buys each pack once, alone or with the others, and never without its choice', () => {
  const { player, ask } = sellerOf(1_003_302, 3)
  const end = 2 ** 31
  player.own.pushedOffers = Object.fromEntries([OFFER.defeat, OFFER.great].map((id) => [id, { end, bought: {}, chosen: {} }]))
  const [bundle = 0] = postGift[OFFER.defeat]!.allBuy
  expect(sells(player, bundle)).toBe(true)
  pay(player, chargeOf(2))
  expect([chargeOf(1), chargeOf(2), bundle].map((charge) => sells(player, charge))).toEqual([true, false, false])

  const [great = 0] = postGift[OFFER.great]!.giftId
  const choose = (slot: number, choice: number) => ask('GIFT_PUSH_OPTIONAL_REWARD', OFFER.great, great, slot, choice)
  expect([sells(player, chargeOf(great)), choose(1, 9), choose(9, 1)]).toEqual([false, refused, refused])
  choose(1, 2)
  choose(2, 1)
  expect(sells(player, chargeOf(great))).toBe(true)
})

test('after a defeat one comes, but not before the fight', () => {
  const one = playerWith(1_003_303, offers, lineups)
  one.player.values = { [LEVEL]: 10 }
  one.player.own.stage = { next: 30_910 }
  const told: (string | undefined)[] = []
  lines.set(one.player.id, { send: (frame) => void told.push(nameOf(new R(frame).num() - REPLY)), drop() {}, kick() {} })
  const { pid } = heroes(one)[0]!
  one.ask('LINEUP_SAVE', BattleType.MAIN_INS_FIGHT, [`1_1_[${pid},0,0,0,0,0,0,0,0]`], [], '30910', BattleType.MAIN_INS_FIGHT)
  expect(told.slice(-2)).toEqual(['NEW_FIGHT_RECORD', 'GIFT_PUSH_PUSH'])
})
