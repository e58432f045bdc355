import { heaped } from '#state/items'
import { SELLS_VOUCHERS } from '#state/vouchers'
import { post } from '../features/social/mail'
import { charge } from '../tables/charge'
import { vipAccess } from '../tables/commerce/vipAccess'
import { SHOW } from '../tables/factors'
import { clock } from './clock'
import { INGOT, lines, type Me, onArrival, own, RECHARGED, Refusal, refuse, today, turn } from './play'
import type { Player } from './world'

/** What features sell for money. The first that knows the charge gives its goods. */
export const sold: ((me: Me, charge: number) => boolean)[] = []

export const vip = own('vip', () => ({ exp: 0, list: [] as number[] }))
/** Levels at which today's share of the supreme month card was taken. */
export const vipShares = today('vipShares', () => [] as number[])
export const vipLevel = (of: { player: Player }) => Object.values(vipAccess).findLast(({ total }) => total <= vip(of).exp)!.vipLevel
export const vipInfo = (me: Me) => ({ vip: vipLevel(me), ...vip(me), daily: vipShares(me) })

/** Rows of the charge table that a player has paid for before. */
export const bought = own('bought', () => [] as number[])
/** Each with its second and its amount. */
const payments = own('payments', () => [] as [second: number, amount: number][])
/** When a player had recharged so much in all; 0: he hasn't. */
export const reachedAt = (of: { player: Player }, amount: number) => {
  let sum = 0
  for (const [at, paid] of payments(of)) {
    sum += paid
    if (sum >= amount) return at
  }
  return 0
}
/** What a player has recharged since then, in hundredths of a yuan. */
export const rechargedSince = (of: { player: Player }, second: number) =>
  payments(of).reduce((sum, [at, amount]) => (at < second ? sum : sum + amount), 0)

/** The goods of a payment. The client hears of them by pushes alone; what was recharged comes last, since features then ask anew. */
export const credit = (me: Me, id: number, isSoldOut = false) => {
  const { name, buys, first, rmb, type } = charge[id]!
  const isFirst = !bought(me).includes(id)
  if (isFirst) bought(me).push(id)
  if (isSoldOut) {
    me.give([{ id: INGOT, num: rmb / 10 }], SHOW.window)
    post(me, '订单说明;三国书吏', `　　主公付款时，「${name}」已经售罄或结束。所付款项已全数折为${rmb / 10}玉币，请主公查收。`)
  } else if (!sold.some((give) => give(me, id))) {
    if (!buys.length) refuse('over') // else whoever pays for an event's pack as it ends gets nothing
    me.give(isFirst ? heaped([...buys, ...first]) : buys, SHOW.window)
  }
  const counts = type === SELLS_VOUCHERS ? 0 : rmb // they count when they are spent
  vip(me).exp += counts / 10
  if (counts) payments(me).push([clock.second(), counts])
  me.player.values[RECHARGED] = (me.player.values[RECHARGED] ?? 0) + counts
  me.push('VIP_INFO', vipInfo(me))
  if (rmb > 0) me.push('PLAYER_VALUE_UPDATE', { values: [{ key: RECHARGED, value: me.player.values[RECHARGED] }] })
}
/** What payments brought while the player was away, as whoever pays at his host often is. He sees it when he is back. */
const unseen = own('unseenGoods', () => [] as Me['shown'])
onArrival.push((me) => {
  for (const notice of unseen(me).splice(0)) me.pushAfter('REWARD_NOTICE', notice)
})
export const pay = (player: Player, id: number, isSoldOut = false) =>
  turn(player, (me) => {
    credit(me, id, isSoldOut)
    if (!lines.has(player.id)) unseen(me).push(...me.shown)
    return undefined
  })

/** The error's code; 0: it has been done. */
const refusalOf = (run: () => void) => {
  try {
    run()
    return 0
  } catch (error) {
    if (error instanceof Refusal) return error.code
    throw error
  }
}
/**
 * Why the player couldn't have it now, by the error's code; 0: he could. Nobody is to pay for what is sold out, or has no room. It is
 * tried, then undone: also for all others, who see how many have bought.
 */
export const hindranceTo = (player: Player, id: number) => {
  let isSold = false
  const code = refusalOf(() =>
    turn(player, (me) => {
      credit(me, id)
      isSold = true
      return refuse('unknown')
    }),
  )
  return isSold ? 0 : code
}
export const sells = (player: Player, id: number) => !hindranceTo(player, id)
/** For money that has been taken already. What has been sold out meanwhile is made up for in jade. */
export const deliver = (player: Player, id: number) => {
  if (refusalOf(() => pay(player, id))) pay(player, id, true)
}
