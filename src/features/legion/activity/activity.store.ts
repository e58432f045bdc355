import { valueAt } from '#state'
import { bianconeriactiveRows } from './activity.tables'

/** How lively a member is in his legion. */
export class LegionActiveInfo {
  level = 0
  currentExp = 0
  weeklyExp = 0
  dailyExp = 0
  nextRewardLevel = 1
  /** How often each task has been done today. */
  questList: { key: number; value: number }[] = []
  /** The level before the last rise. */
  preLevel = 0
}

export class LegionHallActiveDB {
  legionActiveInfo = new LegionActiveInfo()
  checkReward = () => this.legionActiveInfo.level >= this.legionActiveInfo.nextRewardLevel
  getTaskCount = (task: number) => valueAt(this.legionActiveInfo.questList, task)
  checkTaskMaxCount = (task: number, limit: number) => this.getTaskCount(task) >= limit
  getMaxLevel = () => bianconeriactiveRows().length
}
