import { StringUtils } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder, offer, spots } from '#play'
import { DB, getItemNew, rowsOf, valueAt } from '#state'
import { getMergeServer, getMergeServerG, getMergeServerL, getMergeServerM, getMergeServerS, getMergeServerT } from './server-merge.tables'

export const DAILY = 0
export const OFFERS = 1
const RECEIVED = 1
const module = () => ModuleMgr.mergeServerModule
const limitText = (left: number, limit: number) => `限购${left}/${limit}个`

/** Two servers have become one: gifts, offers, tasks whose points open prizes, and a shop. */
export class MergeServerDB {
  /** The event's row. */
  id = 0
  info?: Reply<'MERGE_SERVER_GET_INFO'>

  // What the player has had and done: by day, pack, threshold, task and good.
  getLoginInfo = (day: number) => !!this.info?.receivedDays.includes(day)
  getLoginGiftInfo = (day: number) => !!this.info?.loginGifts.includes(day)
  getLoginOrGiftInfo = (type: number, day: number) => (type === DAILY ? this.getLoginInfo(day) : this.getLoginGiftInfo(day))
  getIndulgenceInfo = (gift: number) => valueAt(this.info?.indulgenceData, gift)
  getTargetInfo = (point: number) => !!this.info?.receivedScores.includes(point)
  getCompletedTask = (task: number) => !!this.info?.receivedTasks.includes(task)
  getTaskInfo = (task: number) => valueAt(this.info?.taskData, task)
  getShopInfo = (good: number) => valueAt(this.info?.shopData, good)

  getCurrMergeServer = () => getMergeServer(this.id)
  /** Seconds until it ends. */
  getResTime = () => Math.max(0, (this.info?.endTime ?? 0) - DB.ins.serverTimeDB.nowServerSecond)
  getReward = () =>
    goal({
      items: this.getCurrMergeServer()?.reward ?? [],
      value: 1,
      target: 1,
      claimed: this.info?.rewardState === RECEIVED,
      claim: () => module().receiveMergeReward(),
      tips: { done: '奖励已领取' },
    })

  /** Its days: what each gives, or what is sold on it. */
  getMergeServerLList = (type: number) => {
    const { openDays = 0 } = this.info ?? {}
    const days = rowsOf(getMergeServerL(this.id)?.day).map(({ id: day, reward, rewardC, charge }) => {
      const name = `第${StringUtils.numToChn(day)}天`
      const ahead = day - openDays
      const wait = ahead > 0 ? `${ahead}天后${type === DAILY ? '领取' : '可购买'}` : ''
      if (type === OFFERS) {
        const left = this.getLoginGiftInfo(day) ? 0 : 1
        return { name, note: left ? wait : '', ...offer({ items: rewardC, left, price: charge, refuse: wait, labels: { done: '已购买' } }) }
      }
      const claimed = this.getLoginInfo(day)
      const row = goal({
        items: reward,
        value: openDays,
        target: day,
        claimed,
        claim: () => module().receiveLoginReward(day),
        labels: { shut: '领 取' },
        tips: { shut: wait },
      })
      return { name, note: claimed ? '' : wait, ...row }
    })
    return inOrder(days)
  }
  getMergeServerGList = () => {
    const packs = rowsOf(getMergeServerG(this.id)?.gift).map(({ id: gift, name, limit, charge, reward }) => {
      const left = Math.max(0, limit - this.getIndulgenceInfo(gift))
      const take = () => module().receiveFreeGift(gift)
      return { name, note: limitText(left, limit), ...offer({ items: reward, left, price: charge, take, tips: { done: '该礼包已售罄' } }) }
    })
    return inOrder(packs)
  }

  getMergeServerT = () => getMergeServerT(this.id)
  getMergeServerTList = () =>
    rowsOf(this.getMergeServerT()?.point).map(({ id: point, reward }) => {
      const { score = 0 } = this.info ?? {}
      const row = goal({
        items: reward,
        value: score,
        target: point,
        claimed: this.getTargetInfo(point),
        claim: () => module().receiveTargetReward(point),
        tips: { shut: '合服积分不足，无法领取' },
      })
      return { des: `积分${point}奖励`, value: score, target: point, ...row }
    })
  /** What the player works for now. */
  getRecentlyTarget = () => {
    const targets = this.getMergeServerTList()
    return targets.find(({ state }) => state !== 'done') ?? targets.at(-1)
  }
  getMergeServerMList = () => {
    const tasks = rowsOf(getMergeServerM(this.getCurrMergeServer()?.task ?? 0)?.subId).map(
      ({ id, num: target, taskDesc, rewardS: items, point, jump }) => {
        const value = Math.min(target, this.getTaskInfo(id))
        const claimed = this.getCompletedTask(id)
        const claim = () => module().receiveTaskReward(id)
        return {
          des: `${taskDesc}\n积分+${point}`,
          value,
          target,
          ...goal({ items, value, target, claimed, claim, way: jump, from: ['MergeServerMainView'] }),
        }
      },
    )
    return inOrder(tasks)
  }

  getMergeServerSList = () => {
    const goods = rowsOf(getMergeServerS(this.id)?.goodS).map(({ id, reward: items, limit, discount, cost: price }) => {
      const left = Math.max(0, limit - this.getShopInfo(id))
      return {
        name: getItemNew(items[0]?.id ?? 0)?.name ?? '',
        limit: limitText(left, limit),
        coin: price[0]?.id ?? 0,
        discount: discount > 9 ? discount / 10 : discount,
        ...offer({ items, left, price, many: 'MergeServerShopWin', take: (num) => mvc.send('MERGESERVER_SHOPBUY_UPDATE', { id, num }) }),
      }
    })
    return inOrder(goods)
  }

  checkRewardRed = () => this.getReward().state === 'take'
  checkSigninRed = () => anyToTake(this.getMergeServerLList(DAILY))
  checktIndulgenceFreeRed = () => anyToTake(this.getMergeServerGList())
  checktTargetRed = () => anyToTake(this.getMergeServerTList())
  checktTaskRed = () => anyToTake(this.getMergeServerMList())
  checkMergeServerRed = () => spots.red('mergeServer')
}
