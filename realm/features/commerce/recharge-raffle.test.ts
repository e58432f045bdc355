import { expect, test } from 'vitest'
import type { Reply } from '#net/messages'
import { PC } from '#state/function-ids'
import { clock } from '../../server/clock'
import { pay, sells } from '../../server/credit'
import { INGOT } from '../../server/play'
import { playerWith } from '../../server/test-player'
import { world } from '../../server/world'
import { activityControl } from '../../tables/activityControl'
import { BOX, CARDS } from '../../tables/commerce/cardBox'
import { rechargeRaffle } from '../../tables/commerce/rechargeRaffle'
import mail from '../social/mail'
import box from './card-box'
import raffle from './recharge-raffle'

const refused = expect.any(Number)
/** The servers have opened so that this run of an event is on. */
const begin = (func: number, mainId: number) => {
  const { openTime } = Object.values(activityControl).find((row) => row.funcId === func && row.mainId === mainId)!
  world.opened = Math.floor(Date.now() / 86_400_000) * 86_400 - (Number(openTime) - 1) * 86_400 - 28_800
}

test('nine draws, each for what was recharged, bring nine prizes; then the great one is sure', () => {
  begin(PC.RE_RAFFLE, 2)
  const { player, ask, give } = playerWith(1_003_110, raffle)
  const draw = () => ask('RECHARGE_RAFFLE_DRAW')
  expect(draw()).toEqual(refused)
  give([1011, 1])
  expect([draw(), draw(), player.bag[1011] ?? 0]).toEqual([{ entryId: refused }, refused, refused])
  pay(player, 7)
  const { entryIds } = ask('RECHARGE_RAFFLE_GET_INFO') as { entryIds: number[] }
  const more = Array.from({ length: 8 }, draw) as { entryId: number }[]
  const all = [...entryIds, ...more.map(({ entryId }) => entryId)]
  const great = Number(Object.entries(rechargeRaffle[2]!.subId).find(([, { give }]) => give)![0])
  expect([new Set(all).size, all.includes(great), draw()]).toEqual([9, false, refused])
  expect([ask('RECHARGE_RAFFLE_RECEIVE_BIG_REWARD'), ask('RECHARGE_RAFFLE_RECEIVE_BIG_REWARD')]).toEqual([{ entryId: great }, refused])
})

test('draws that are paid for and left when it ends come by mail, with the great one if all are', () => {
  begin(PC.RE_RAFFLE, 2)
  const { player, ask, give } = playerWith(1_003_111, raffle, mail)
  give([1011, 1])
  const { entryId } = ask('RECHARGE_RAFFLE_DRAW') as { entryId: number }
  pay(player, 7)
  clock.shift += 5 * 86_400_000
  const [letter] = (ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails
  clock.shift = 0
  const others = Object.entries(rechargeRaffle[2]!.subId).filter(([id]) => Number(id) !== entryId)
  const sum = (all: readonly { num: number }[]) => all.reduce((total, { num }) => total + num, 0)
  expect(sum(letter!.rewards)).toBe(sum(others.flatMap(([, { reward }]) => reward)))
})

test('the box is sold once its cards lie face up, and each set once', () => {
  begin(PC.VORARI_ID, 1)
  const { player, ask } = playerWith(1_001_040, box)
  player.values = { [INGOT]: 20 }
  const turn = (kind: number) => ask('BOX_TJ_RESET', kind)
  expect([sells(player, BOX), turn(2)]).toEqual([false, refused])
  const { data } = turn(1) as { data: { key: number; value: number }[] }
  expect([new Set(data.map(({ value }) => value)).size, data[0]!.key, turn(1)]).toEqual([8, CARDS, refused])
  expect([turn(2), turn(2), turn(2)]).toEqual([
    { ...(ask('BOX_TJ_INFO') as object), data: expect.anything(), mainData: expect.anything(), resetNum: 1, delCurrency: 20 },
    expect.objectContaining({ resetNum: 2 }),
    refused,
  ])
  expect(sells(player, BOX)).toBe(true)
  pay(player, BOX)
  expect(sells(player, BOX)).toBe(false)
})
