import { payDraw, priceTag, tokensOrJade } from '#features/recruit/card-table/draw-bar'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, offer, type Row, shortOf, spots, yuanOf } from '#play'
import { DB, rowsOf, valueAt } from '#state'
import { getDrawC, getDrawCBp, getDrawCLib, getDrawCTask } from './draw-hero.tables'

declare module '#names' {
  interface Stores {
    drawGenDB: DrawGenDB
  }
}
const limitText = (left?: number) => (left === undefined ? '不限购' : `活动限购：${left}`)

/** Heroes are drawn for some days. Tasks lead up a pass; draws, coins of the event and money bring the rest. */
export class DrawGenDB {
  /** The running event's row. */
  id = 0
  info?: Reply<'DRAWC_GET_INFO'>

  get tab() {
    return getDrawC(this.id)
  }
  /** Draws that jade still pays for today. */
  get jadeTimes() {
    return Math.max(0, (this.tab?.jadeTimes ?? 0) - (this.info?.limitTimes ?? 0))
  }
  costOf(count: 1 | 10) {
    const [token, jade] = (this.tab?.cost2 ?? []).map(({ id, num }) => ({ id, num: num * count }))
    return tokensOrJade(token ?? { id: 0, num: 0 }, jade ?? { id: 0, num: 0 }, !!jade && this.jadeTimes >= count)
  }
  draw = (count: 1 | 10) => payDraw(this.costOf(count), () => ModuleMgr.drawGenModule.requestDraw(count))
  showDrawn({ rewards, states, extraRewards }: Reply<'DRAWC_RAFFLE'>) {
    const count = rewards.length > 1 ? 10 : 1
    const again = () => ({ price: priceTag(this.costOf(count).cost), tap: () => this.draw(count) })
    mvc.open('RecruitTenAlert', { rewards, states, extraRewards, again })
  }
  getPool = () =>
    rowsOf(getDrawCLib(this.tab?.dailyRewardId ?? 0)?.subId).flatMap(({ reward: [item], previewProb }) =>
      item ? { item, note: previewProb } : [],
    )

  get pass() {
    return getDrawCBp(this.tab?.bpId ?? 0)
  }
  /** The stages already claimed. */
  get curGetIntegralId() {
    return this.info?.tasks ?? []
  }
  /** The stages, with what each still needs. */
  getStages = () => {
    const { integral = 0 } = this.info ?? {}
    return rowsOf(this.pass?.subId).map(({ id, need, reward }) => ({
      id,
      need,
      ...goal({
        items: reward,
        value: integral,
        target: need,
        claimed: this.curGetIntegralId.includes(id),
        claim: () => ModuleMgr.drawGenModule.getIngetraReward(id),
        labels: { shut: '领 取', done: '已领完' },
        tips: { shut: '累计积分未达成', done: '已领取完所有阶段奖励' },
      }),
    }))
  }
  /** The stage after the last one claimed, or the price of them all. */
  getPassStep(): Row & { words: string; isLast?: boolean } {
    const { buyIntegralGift, integral = 0 } = this.info ?? {}
    const { chargeId = 0, rewardShow = [] } = this.pass ?? {}
    const stages = this.getStages()
    const stage = stages.find(({ id }) => id > Math.max(0, ...this.curGetIntegralId)) ?? stages.at(-1)
    if (buyIntegralGift && stage)
      return { ...stage, isLast: stage === stages.at(-1), words: `第${stage.id}阶段  累计积分：${integral}/${stage.need}` }
    const labels = { open: `${yuanOf(chargeId)}元解锁` }
    return { ...offer({ items: rewardShow, price: chargeId, labels }), words: '每个阶段可领取奖励：' }
  }
  getTasks = () =>
    rowsOf(getDrawCTask(this.tab?.taskId ?? 0)?.subId).map(({ id, sce, num, reward, type }) => ({
      text: sce.replace('{1}', String(num)),
      reward,
      isDone: !!this.info?.integralTasks.includes(id),
      type,
    }))

  get drawTaskInfo() {
    const { allTimes = 0, accumulateTasks: taken = [] } = this.info ?? {}
    const goals = rowsOf(this.tab?.accumulate).map(({ id, times, reward }) => ({
      des: `累计抽奖${times}次`,
      value: allTimes,
      target: times,
      isTotal: true,
      ...goal({
        items: reward,
        value: allTimes,
        target: times,
        claimed: taken.includes(id),
        claim: () => ModuleMgr.drawGenModule.getTaskReward(id),
      }),
    }))
    return inOrder(goals)
  }
  get drawGiftInfo() {
    const packs = rowsOf(this.tab?.gifts).map(({ id, times, reward, chargeId }) => {
      const left = times ? Math.max(0, times - valueAt(this.info?.buyGift, id)) : undefined
      const labels = { take: '免费', open: `¥${yuanOf(chargeId)}` }
      const take = () => ModuleMgr.drawGenModule.buyFreeGift(id)
      return { left, limit: limitText(left), ...offer({ items: reward, left, price: chargeId, take, labels }) }
    })
    return inOrder(packs)
  }
  get drawShopInfo() {
    const goods = rowsOf(this.tab?.goods).map(({ id, times, item, price }) => {
      const left = times ? Math.max(0, times - valueAt(this.info?.buyShops, id)) : undefined
      const take = (count: number) => ModuleMgr.drawGenModule.requestBuy(id, count)
      return { limit: limitText(left), price: price[0]!, ...offer({ items: item, left, price, take, many: true }) }
    })
    return inOrder(goods)
  }

  getDrawRed = () => {
    const [token] = this.tab?.cost2 ?? []
    return !!token && DB.ins.bagDB.getItemNumById(token.id) > 0
  }
  /** Also before the pass is bought: it tells what waits there. */
  integralRed = () => anyToTake(this.getStages())
  shopRed = () => this.drawShopInfo.some(({ state, price }) => state === 'open' && !shortOf([price]))
  /** What is free without end would never stop calling. */
  giftRed = () => this.drawGiftInfo.some(({ state, left }) => state === 'take' && left !== undefined)
  taskRed = () => anyToTake(this.drawTaskInfo)
  getRed = () => spots.red('draw-hero')
}
DB.ins.drawGenDB = new DrawGenDB()
