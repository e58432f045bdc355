import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, getCharge, goal, inOrder, offer, shortOf } from '#play'
import { countUp, DB, GD, valueAt } from '#state'
import { COST, PACK } from './rules'
import { getWulinTreasure, wulinTreasureGiftRows, wulinTreasureShopRows, wulinTreasureTaskRows } from './wulin-treasure.tables'

type Info = Reply<'WULIN_TREASURE_GET_INFO'>

/** Posts in a pond, each with a prize. Keys buy leaps over them; what they bring besides buys goods. */
export class WuLinTreasureDB {
  info?: Info
  taskInfo?: Reply<'WULIN_TREASURE_GET_TASK_LIST'>

  drop() {
    this.taskInfo = undefined
  }
  getMainInfo = () => this.info
  setMainInfo(change: Partial<Info>, notice: 'WULIN_TREASURE_INFO' | 'WULIN_TREASURE_SHOP' = 'WULIN_TREASURE_INFO') {
    this.info = { ...this.info, ...change } as Info
    mvc.send(notice)
  }
  setTaskInfo(info: Reply<'WULIN_TREASURE_GET_TASK_LIST'>) {
    this.taskInfo = info
    mvc.send('WULIN_TREASURE_TASK')
  }
  // What has just been had must not be offered until the new state comes.
  addPost(post: number) {
    if (this.info) this.setMainInfo({ openedBoxes: [...this.info.openedBoxes, post], exploreTime: this.info.exploreTime + 1 })
  }
  addGift(id: number) {
    if (this.info) this.setMainInfo({ giftBuyTimes: countUp(this.info.giftBuyTimes, id) })
  }
  addTask(id: number) {
    if (this.taskInfo) this.setTaskInfo({ ...this.taskInfo, receivedTasks: [...this.taskInfo.receivedTasks, id] })
  }
  setGoodsTime(id: number, value: number) {
    const others = (this.info?.goodsBuyTimes ?? []).filter(({ key }) => key !== id)
    this.setMainInfo({ goodsBuyTimes: [...others, { key: id, value }] }, 'WULIN_TREASURE_SHOP')
  }
  getGiftTime = (id: number) => valueAt(this.info?.giftBuyTimes, id)
  getGoodsTime = (id: number) => valueAt(this.info?.goodsBuyTimes, id)
  /** How far a task has come; -1: it has been paid. */
  getTaskRate = (id: number) => (this.taskInfo?.receivedTasks.includes(id) ? -1 : valueAt(this.taskInfo?.tasks, id))

  /** The board of this round. */
  get board() {
    return getWulinTreasure(this.info?.id ?? 0)
  }
  cost = [{ id: GD.Value_WulinKey, num: COST }]
  /** All that a leap to this post brings, posts counted from 1. */
  getPrizes(post: number) {
    const { prizes = [], bonus = [] } = this.board ?? {}
    return [prizes[post - 1], ...bonus].filter((one) => !!one)
  }

  getTaskList = () => {
    const tasks = wulinTreasureTaskRows().map(({ id, des, value: target, reward, jump }) => {
      const rate = this.getTaskRate(id)
      const value = rate < 0 ? target : rate
      const row = goal({
        items: reward,
        value,
        target,
        claimed: rate < 0,
        claim: () => ModuleMgr.wulinTreasureModule.getWuLinTTaskReward(id),
        way: jump,
      })
      return { des, value: Math.min(value, target), target, ...row }
    })
    return inOrder(tasks)
  }
  getGiftList = () => {
    const order = [PACK.free, PACK.jade, PACK.money]
    const priceOf = ({ type, chargeId }: { type: number; chargeId: number }) =>
      type === PACK.money ? (getCharge(chargeId)?.rmb ?? 0) : chargeId
    const rows = wulinTreasureGiftRows().sort((a, b) => order.indexOf(a.type) - order.indexOf(b.type) || priceOf(a) - priceOf(b))
    return rows.map(({ id, name, type, chargeId, times, refresh, reward }) => {
      const left = Math.max(0, times - this.getGiftTime(id))
      const isForJade = type === PACK.jade
      return {
        name,
        coin: isForJade ? GD.Value_CCY : 0,
        limit: refresh === 1 ? `今日剩余：${left}次` : `总限购${left}次`,
        ...offer({
          items: reward,
          left,
          labels: { take: '免费', done: '已告罄' },
          tips: { done: '已告罄' },
          price: isForJade ? [{ id: GD.Value_CCY, num: chargeId }] : type === PACK.money ? chargeId : 0,
          take: () => ModuleMgr.wulinTreasureModule.getWuLinTBuyGift(id),
        }),
      }
    })
  }
  getGoodsList = () =>
    wulinTreasureShopRows().map(({ id, item, cost, num }) => {
      const left = num ? Math.max(0, num - this.getGoodsTime(id)) : undefined
      return {
        price: cost[0]!,
        limit: num ? `限购：${left}/${num}` : '不限购',
        ...offer({
          items: item,
          left,
          price: cost,
          many: 'WuLinTreasureBuyWin',
          take: (count) => ModuleMgr.wulinTreasureModule.getWuLinTBuyShop(id, count),
        }),
      }
    })

  checkProbeRed = () => !shortOf(this.cost)
  checkTaskRed = () => anyToTake(this.getTaskList())
  checkGiftRed = () => anyToTake(this.getGiftList())
  checkShopRed = () => this.getGoodsList().some(({ state, price }) => state === 'open' && !shortOf([price]))
}
DB.ins.wulinTreasureDB = new WuLinTreasureDB()
