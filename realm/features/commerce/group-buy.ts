import { priceAt } from '#features/commerce/group-buy/group-buy.tables'
import { PC } from '#state/function-ids'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { answers, countUp, keepTold, type Me, onChange, ours, own, refuse } from '../../server/play'
import { DAYS, groupBuy, groupBuyReturn } from '../../tables/commerce/groupBuy'
import { SHOW } from '../../tables/factors'
import { JADE } from '../../tables/things'
import { duringEvent, eventOf, isRunning } from '../events/activity-control'
import { post } from '../social/mail'

const MOST = 10
type Event = ReturnType<typeof eventOf>
const event = () => eventOf(PC.TEAM_SHOP)
const goodsOf = ({ mainId }: Event) => groupBuy[mainId]!.subId as Record<number, (typeof groupBuy)[number]['subId'][1]>

/** What the players of this realm have bought, by event. */
const sold = ours('groupBuy', () => ({}) as Record<number, Record<number, number>>)
ringAt(sold)
/** People from elsewhere buy along: by the last day enough for every discount. */
const boughtOf = (run: Event, id: number) => {
  const span = DAYS * 86_400
  const passed = Math.min(1, (clock.second() - run.endTime + span) / span)
  return Math.floor(passed * goodsOf(run)[id]!.discount.at(-1)!.times * 1.3) + (sold()[run.activityId]?.[id] ?? 0)
}
const totalOf = (run: Event) => Object.keys(goodsOf(run)).reduce((sum, id) => sum + boughtOf(run, Number(id)), 0)
const refundOf = (run: Event) => {
  const total = totalOf(run)
  return Object.values(groupBuyReturn[run.mainId]!.subId).findLast(({ num }) => num <= total)?.rebate[0]?.num ?? 0
}

const mine = duringEvent(PC.TEAM_SHOP)('groupBuy', () => ({}) as Record<number, number>)
/** In which event a player has taken part; when it is over, something comes back to him. */
const joined = own('groupBuyJoined', () => ({ run: undefined as Event | undefined }))
onChange.push((me) => {
  if (!me.player.own.groupBuyJoined) return
  const { run } = joined(me)
  if (!run || clock.second() < run.endTime) return
  joined(me).run = undefined
  const num = refundOf(run)
  if (num) post(me, '团购返还;商会掌柜', '多谢主公捧场！全服累计团购所得返还，请查收。', { id: JADE, num })
})

const told = (me: Me, run: Event, goodsId: number) => ({
  goodsId,
  buyTimes: boughtOf(run, goodsId),
  remainTimes: MOST - (mine(me)[goodsId] ?? 0),
})
const info = keepTold('GROUP_BUY_GET_INFO', (me) => {
  if (!isRunning(PC.TEAM_SHOP)) return
  const run = event()
  return {
    activityId: run.activityId,
    buyTimes: totalOf(run),
    refundNum: refundOf(run),
    refundId: JADE,
    beginTime: run.endTime - DAYS * 86_400,
    endTime: run.endTime,
    goodsList: Object.keys(goodsOf(run)).map((id) => told(me, run, Number(id))),
  }
})
export default answers(PC.TEAM_SHOP, {
  GROUP_BUY_GET_INFO: (me) => info(me) ?? refuse('over'),
  GROUP_BUY_PURCHASE(me, goodsId) {
    const run = event()
    const good = goodsOf(run)[goodsId] ?? refuse('unknown')
    countUp(mine(me), goodsId, MOST)
    me.take(priceAt(good, boughtOf(run, goodsId)))
    const all = sold()
    all[run.activityId] ??= {}
    all[run.activityId]![goodsId] = (all[run.activityId]![goodsId] ?? 0) + 1
    joined(me).run = run
    me.give(good.reward, SHOW.window)
    return told(me, run, goodsId)
  },
})
