/*
 * Counts recruits and five-star heroes during an event and pays for both: a reward for every full
 * stage of recruits and one for each five-star threshold. The counts come in through `onRecruit`,
 * and a pack bought through `sold` adds extra things to each stage. Stages are claimed one at a
 * time and in order, with `rewardGotTimes` as the position. What is still due at the end is worked
 * out by the same helpers and mailed.
 */
import type { Item } from '#state/items'
import { sold } from '../../server/credit'
import { answers, claim, keepTold, refuse } from '../../server/play'
import { SHOW } from '../../tables/factors'
import { COUNTS, recruitActivity } from '../../tables/recruit/recruitActivity'
import { duringEvent, eventOf, mailLeft } from '../events/activity-control'
import { onRecruit } from './recruit'

const tab = () => recruitActivity[eventOf(COUNTS).mainId]!
const begin = () => ({
  totalRecruitTimes: 0,
  fiveStarNum: 0,
  rewardGotTimes: 0,
  receivedFiveStarRewards: [] as number[],
  haveBuy: 0,
})
type State = ReturnType<typeof begin>
const counts = duringEvent(COUNTS)('recruitCounts', begin)
/** What comes with the next few recruits; whoever has the pack gets what is put aside, too. */
const nextStage = ({ rewardGotTimes, haveBuy }: State, { para: [cycle, stage], num, extraReward }: ReturnType<typeof tab>) => [
  ...num[(rewardGotTimes % (cycle / stage)) + 1]!.recruitReward,
  ...(haveBuy ? extraReward : []),
]
/**
 * With a stage of 10, 35 recruits make 3 stages: one is due while 2 have been had, none once 3
 * have.
 */
const hasStage = ({ rewardGotTimes, totalRecruitTimes }: State, { para: [, stage] }: ReturnType<typeof tab>) =>
  rewardGotTimes < Math.floor(totalRecruitTimes / stage)
mailLeft<State>(COUNTS, 'recruitCounts', (left, row) => {
  // The copy lets the loop below advance `rewardGotTimes` without changing the stored state.
  const [mine, rows] = [{ ...left }, recruitActivity[row]!]
  const rewards: Item[] = rows.reward.filter(({ time }) => time <= mine.fiveStarNum && !mine.receivedFiveStarRewards.includes(time))
  // Raising the position is what ends the loop, and it also moves `nextStage` to the next row.
  for (; hasStage(mine, rows); mine.rewardGotTimes++) rewards.push(...nextStage(mine, rows))
  return rewards
})
onRecruit.push((me, times, great) => {
  counts(me).totalRecruitTimes += times
  counts(me).fiveStarNum += great
})
sold.push((me, charge) => {
  // A charge that belongs to no row is answered with false, before any counter is touched.
  if (!Object.values(recruitActivity).some((one) => one.charge === charge)) return false
  const mine = counts(me)
  if (mine.haveBuy) refuse('soldOut')
  mine.haveBuy = 1
  // The extra things of stages already claimed are made up for at once: 2 of a thing after 3
  // stages make 6. Later stages bring theirs through `haveBuy`.
  const aside = tab().extraReward.map(({ id, num }) => ({ id, num: num * mine.rewardGotTimes }))
  me.give([...tab().chargeReward, ...(mine.rewardGotTimes ? aside : [])], SHOW.window)
  return true
})

const told = keepTold('RECRUIT_FIGHTER_ACTIVITY_TIMES_NOTIFY', (me) => {
  const { rewardGotTimes, totalRecruitTimes } = counts(me)
  return { rewardGotTimes, totalRecruitTimes }
})

export default answers(COUNTS, {
  GET_RECRUIT_FIGHTER_ACTIVITY_INFO(me) {
    const { activityId, endTime } = eventOf(COUNTS)
    return { activityId, activityEndTime: endTime, ...counts(me), ...told(me) }
  },
  GET_RECRUIT_FIGHTER_ACTIVITY_STAR_REWARD(me, times) {
    const { id, num } = tab().reward.find(({ time }) => time === times) ?? refuse('unknown')
    if (counts(me).fiveStarNum < times) refuse('early')
    // The threshold itself is noted, not a row's index; the mail at the end skips thresholds found
    // in this list.
    claim(counts(me).receivedFiveStarRewards, times)
    me.give([{ id, num }], SHOW.window)
    return { times }
  },
  GET_RECRUIT_FIGHTER_ACTIVITY_TIMES_REWARD(me) {
    const mine = counts(me)
    if (!hasStage(mine, tab())) refuse('early')
    // The reward must be given before the position goes up, since `nextStage` reads it. With a
    // cycle of 50 and stages of 10, positions 0 to 4 give rows 1 to 5, and position 5 starts again
    // at row 1.
    me.give(nextStage(mine, tab()), SHOW.window)
    mine.rewardGotTimes++
    return { rewardGotTimes: mine.rewardGotTimes }
  },
})
