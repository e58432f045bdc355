import '#features/commerce/package-hub/package-hub.store'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal } from '#play'
import { DB, defineTable, getFunctionIcon, type Item } from '#state'
import { getActivityControl } from '#state/events.tables'

declare module '#names' {
  interface Stores {
    tlRecruitDB: TimeLimitedRecruitDB
  }
}
export const { getRecruitActivity, getRecruitActivityNum } = defineTable<{
  /** Recruits in a cycle, and in one of its stages. */
  para: [cycle: number, stage: number]
  /** For so many heroes of five stars. */
  reward: (Item & { time: number })[]
  /** Kept for whoever buys the pack, one for each stage. */
  extraReward: Item[]
  chargeReward: Item[]
  charge: number
  num: Record<number, { recruitReward: Item[] }>
}>()('recruitActivity', 'num')

/** Among the packages. */
export const PAGE = 5
const HUB = 550

/** Recruiting counts: every few recruits bring something, and so does every great hero. */
export class TimeLimitedRecruitDB {
  info?: Reply<'GET_RECRUIT_FIGHTER_ACTIVITY_INFO'>

  getActivityId = () => getActivityControl(this.info?.activityId ?? 0)?.mainId ?? 0
  currTemp = () => getRecruitActivity(this.getActivityId())
  /** Stages run in a cycle. */
  getNum() {
    const [cycle, stage] = this.currTemp()?.para ?? []
    return cycle && stage ? (this.getExtraCount() % (cycle / stage)) + 1 : 0
  }
  /** Recruits until the next reward; 0: it waits. */
  getHaveCount() {
    const [cycle, stage] = this.currTemp()?.para ?? []
    const { totalRecruitTimes: total = 0 } = this.info ?? {}
    if (!cycle || !stage || this.getExtraCount() < Math.floor(total / stage)) return 0
    return stage - ((total % cycle) % stage)
  }
  currNumTemp = () => getRecruitActivityNum(this.getActivityId(), this.getNum())
  recruitNormalAward = () => this.currNumTemp()?.recruitReward ?? []
  recruitExtraAward = () => this.currTemp()?.extraReward ?? []
  recruitExtraChargeAward = () => this.currTemp()?.chargeReward ?? []
  /** The pack was bought. */
  isShowTips = () => !!this.info?.haveBuy
  /** Things that wait for the pack. */
  getExtraCount = () => this.info?.rewardGotTimes ?? 0
  checkHaveStar = (time: number) => !!this.info?.receivedFiveStarRewards.includes(time)
  starAwards = () => this.currTemp()?.reward
  getStarList = () =>
    (this.starAwards() ?? []).map(({ time, id, num }) => ({
      need: time,
      isBare: true,
      ...goal({
        items: [{ id, num }],
        value: this.info?.fiveStarNum ?? 0,
        target: time,
        claimed: this.checkHaveStar(time),
        claim: () => ModuleMgr.timeLimitedRecruitModule.requestGetStarAward(time),
      }),
    }))
  /** Its page can be opened, and its door shows on the main screen. */
  checkActivityTime = () =>
    DB.ins.playerInfo.level >= (getFunctionIcon(HUB)?.displayLevel ?? 0) && DB.ins.levelPackageDB.getTabs().includes(PAGE)
  checkRecruitNormalRedPoint = () => !!this.currTemp() && this.getHaveCount() === 0
  checkRecruitRedPoint = () => this.checkRecruitNormalRedPoint() || anyToTake(this.getStarList())
}
DB.ins.tlRecruitDB = new TimeLimitedRecruitDB()
