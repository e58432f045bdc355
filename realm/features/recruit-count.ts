/*
 * Runs the recruiting event that rewards the number of recruits made and of great heroes found.
 * The onRecruit hook fills the counters, the sold hook unlocks an extra reward for money, and the
 * requests below pay out against both. All of them share the one record in counts, which belongs
 * to the running event.
 */
import { sold } from '../server/credit'
import { answers, claim, keepTold, refuse } from '../server/play'
import { SHOW } from '../tables/factors'
import { COUNTS, recruitActivity } from '../tables/recruitActivity'
import { duringEvent, eventOf } from './activity-control'
import { onRecruit } from './recruit'

const tab = () => recruitActivity[eventOf(COUNTS).mainId]!
const counts = duringEvent(COUNTS)('recruitCounts', () => ({
  ...{ totalRecruitTimes: 0, fiveStarNum: 0 },
  ...{ rewardGotTimes: 0, receivedFiveStarRewards: [] as number[], haveBuy: 0 },
}))
onRecruit.push((me, times, great) => {
  counts(me).totalRecruitTimes += times
  counts(me).fiveStarNum += great
})
const extra = (times: number) => tab().extraReward.map(({ id, num }) => ({ id, num: num * times }))
sold.push((me, charge) => {
  // Returning false leaves a charge that belongs to something else to the other sellers.
  if (!Object.values(recruitActivity).some((one) => one.charge === charge)) return false
  const mine = counts(me)
  if (mine.haveBuy) refuse('soldOut')
  mine.haveBuy = 1
  // Buying late loses nothing: with 3 rewards already collected, the extra for those 3 is added
  // now, and later ones bring it singly.
  me.give([...tab().chargeReward, ...(mine.rewardGotTimes ? extra(mine.rewardGotTimes) : [])], SHOW.window)
  return true
})

const told = keepTold('RECRUIT_FIGHTER_ACTIVITY_TIMES_NOTIFY', (me) => {
  const { rewardGotTimes, totalRecruitTimes } = counts(me)
  return { rewardGotTimes, totalRecruitTimes }
})

export default answers({
  GET_RECRUIT_FIGHTER_ACTIVITY_INFO(me) {
    const { activityId, endTime } = eventOf(COUNTS)
    return { activityId, activityEndTime: endTime, ...counts(me), ...told(me) }
  },
  GET_RECRUIT_FIGHTER_ACTIVITY_STAR_REWARD(me, times) {
    const { id, num } = tab().reward.find(({ time }) => time === times) ?? refuse('unknown')
    if (counts(me).fiveStarNum < times) refuse('early')
    claim(counts(me).receivedFiveStarRewards, times)
    me.give([{ id, num }], SHOW.window)
    return { times }
  },
  GET_RECRUIT_FIGHTER_ACTIVITY_TIMES_REWARD(me) {
    const [cycle, stage] = tab().para
    const mine = counts(me)
    // One reward falls due per full stage: with a stage of 10, 35 recruits allow 3.
    if (mine.rewardGotTimes >= Math.floor(mine.totalRecruitTimes / stage)) refuse('early')
    // The rows count from 1 and start over after a cycle: with a cycle of 50 and a stage of 10,
    // the sixth reward takes row 5 % 5 + 1 = 1.
    const { recruitReward } = tab().num[(mine.rewardGotTimes % (cycle / stage)) + 1]!
    mine.rewardGotTimes++
    me.give([...recruitReward, ...(mine.haveBuy ? extra(1) : [])], SHOW.window)
    return { rewardGotTimes: mine.rewardGotTimes }
  },
})
