import { looks } from '../../server/boards'
import { clock } from '../../server/clock'
import { bought, credit, reachedAt, rechargedSince, vip, vipInfo, vipLevel } from '../../server/credit'
import { answers, atEndOf, claim, keptOf, type Me, own, RECHARGED, refuse, today } from '../../server/play'
import { world } from '../../server/world'
import { charge } from '../../tables/charge'
import { everydayCharge, firstCharge, LADDERS } from '../../tables/commerce/recharge'
import { vipAccess } from '../../tables/commerce/vipAccess'
import { SHOW } from '../../tables/factors'
import { post, untaken } from '../social/mail'
import { goldEnd } from './gold-hero'

/** Steps of the day's recharge and of the first one that were claimed. */
const daily = today('dailyRecharge', () => [] as number[])
const first = own('firstRecharge', () => [] as number[])
const ladder = (of = clock.day()) => 1 + (of % LADDERS)
const paidToday = (me: Me) => rechargedSince(me, clock.startOf(clock.day()))
/** Whoever pays late in the evening doesn't lose what that brings. */
atEndOf('dailyRecharge', clock.day, (me, over) => {
  for (const player of Object.values(world.players)) {
    const paid = rechargedSince({ player }, clock.startOf(over)) - rechargedSince({ player }, clock.startOf(over + 1))
    const taken = keptOf<number[]>(player, 'dailyRecharge', over) ?? []
    const left = untaken(everydayCharge, taken, ({ day, rmb, reward }) => day === ladder(over) && rmb <= paid && reward)
    if (left.length) post(me.to(player.id), '每日充值奖励;司库', '主公充值达标，尚未领取的奖励随信奉上。', ...left)
  }
})
const vipHidden = own('vipHidden', () => ({ now: 0 }))
looks.hideVipLevel = (of) => vipHidden(of).now

export default answers({
  CHARGE_INFO: (me) => ({
    firstList: bought(me),
    chargeEndTime: goldEnd(me),
    grooupReward: first(me),
    totalCharge: me.player.values[RECHARGED],
    todayFirstCharge: paidToday(me),
    todayFirstReward: daily(me),
    showLevel: ladder(),
  }),
  GET_DALIY_CHARGE_REWARD(me, id) {
    const { day, rmb, reward } = everydayCharge[id] ?? refuse('unknown')
    if (day !== ladder() || paidToday(me) < rmb) refuse('early')
    claim(daily(me), id)
    me.give(reward) // the client shows it
    return { id }
  },
  FIRST_CHARGE_TIMES: (me) => ({
    times: [...new Set(Object.values(firstCharge).map(({ grade }) => grade))].map((key) => ({ key, value: reachedAt(me, key) })),
  }),
  FIRST_CHARGE_REWARD(me, id) {
    const { grade, trade, rechargeReward_cli } = firstCharge[id] ?? refuse('unknown')
    const reached = reachedAt(me, grade)
    if (!reached || clock.second() < clock.startOf(clock.day(reached) + trade - 1)) refuse('early')
    claim(first(me), id)
    me.give(rechargeReward_cli) // the client shows it
    return { id }
  },
  FREE_OF_CHARGE(me, id) {
    if ((charge[id]?.rmb ?? 1) > 0) refuse('unknown')
    credit(me, id)
    return { chargeId: id }
  },
  HIDE_VIP_LEVEL(me, type) {
    vipHidden(me).now = type ? 1 : 0
    return { type: vipHidden(me).now }
  },
  VIP_INFO: vipInfo,
  VIP_REWARD(me, level) {
    const { list } = vip(me)
    const { price, vipReward } = vipAccess[level] ?? refuse('unknown')
    if (level > vipLevel(me)) refuse('early')
    claim(list, level)
    if (level) me.take(price)
    me.give(vipReward, SHOW.window)
    return { id: level }
  },
})
