import { ModuleMgr } from '#mvc'
import { anyToTake, goal } from '#play'
import { DB, defineTable, type Item } from '#state'

const { onlineRewardsRows } = defineTable<{ id: number; minute: number; reward: Item[] }>()('onlineRewards')

/** Rewards for the minutes that the player has spent in the game today. */
export class OnlineRewardDB {
  /** The server second from which on today's time counts. */
  private since = 0
  /** When it has told of that: a reward that opens later is news. */
  private toldAt = 0
  /** The rows claimed; nothing until the server has told. */
  rewardId?: number[]

  setInfo({ time, rewardId }: { time: number; rewardId: number[] }) {
    this.toldAt = DB.ins.serverTimeDB.nowServerSecond
    this.since = this.toldAt - time
    this.rewardId = rewardId
  }
  get time() {
    return this.rewardId ? DB.ins.serverTimeDB.nowServerSecond - this.since : 0
  }
  getList = () =>
    onlineRewardsRows().map(({ id, minute, reward }) => {
      const end = this.since + 60 * minute
      const claim = () => ModuleMgr.onlineRewardModule.requestGetReward([id])
      const row = {
        items: reward,
        value: this.time,
        target: 60 * minute,
        claimed: !!this.rewardId?.includes(id),
        claim,
        tips: { done: '奖励已领取!' },
      }
      return { id, minute, end, ...goal(row) }
    })
  hasReward = () => !!this.rewardId && this.rewardId.length < onlineRewardsRows().length
  /** The server second at which the next reward opens; 0: none is left. */
  getNext = () => (this.rewardId && this.getList().find(({ end }) => end > this.toldAt)?.end) || 0
  showRed = () => !!this.rewardId && anyToTake(this.getList())
  getCanGetRewardIds = () => this.getList().flatMap(({ id, state }) => (state === 'take' ? id : []))
}
