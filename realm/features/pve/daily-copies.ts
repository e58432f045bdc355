/*
 * Offers daily stages of several kinds. A stage is fought until it is won once; from then on it
 * can be swept for the same reward. Sweeps of one kind share a daily allowance, free ones first
 * and paid ones after, while fights leave that allowance alone.
 */
import { BattleType } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { heaped } from '#state/items'
import { holdersOf, rivals } from '../../fights/rivals'
import { answers, LEVEL, type Me, opens, own, refuse, today } from '../../server/play'
import { personalInsNew, TIMES } from '../../tables/pve/dailyCopies'
import { COUNT } from '../../tables/task'

const copies = Object.values(personalInsNew)
const TYPES = [...new Set(copies.map(({ intType }) => intType))]
/** Stages that a player has won. */
const passed = own('dailyCopies', () => [] as number[])
/** Sweeps done today, by kind: those that were free come first. */
const swept = today('copiesSwept', () => ({}) as Record<number, number>)
const MOST = TIMES.free + TIMES.more
const tabOf = (me: Me, type: number) => {
  // With 2 free and 3 paid sweeps, 4 done leave 0 free and min(3, 5 - 4) = 1 paid.
  const done = swept(me)[type] ?? 0
  return {
    type,
    passDifficulties: copies.filter(({ intType, insId }) => intType === type && passed(me).includes(insId)).map((one) => one.difficulty),
    remainFreeTimes: Math.max(0, TIMES.free - done),
    remainBuyTimes: Math.min(TIMES.more, MOST - done),
  }
}

rivals[BattleType.NORMAL_FIGHT] = (me, param) => {
  const { insId, level, reward } = personalInsNew[param] ?? refuse('unknown')
  if ((me.player.values[LEVEL] ?? 1) < level) refuse('level')
  if (passed(me).includes(insId)) refuse('beaten')
  return {
    battleId: insId,
    teams: [holdersOf(insId)],
    after(won) {
      if (!won) return {}
      me.did(COUNT.copies)
      passed(me).push(insId)
      return { rewards: reward }
    },
  }
}

const sweep = (me: Me, insId: number, times: number) => {
  const { intType: type, reward, cost } = personalInsNew[insId] ?? refuse('unknown')
  if (!passed(me).includes(insId)) refuse('early')
  const { remainFreeTimes: free, remainBuyTimes: more } = tabOf(me, type)
  if (!(Number.isInteger(times) && times > 0)) refuse('badCount')
  if (times > free + more) refuse('spent')
  // Only sweeps beyond the free ones are paid for: 3 asked with 2 free take the cost of one.
  if (times > free) me.take(cost, times - free)
  swept(me)[type] = (swept(me)[type] ?? 0) + times
  me.did(COUNT.copies, times)
  // `insTab` is worked out after the count above, so it shows what is left now.
  return { insTab: tabOf(me, type), reward: me.give(heaped(reward.map(({ id, num }) => ({ id, num: num * times })))) }
}

opens(PC.DAILYINS_ID, BattleType.NORMAL_FIGHT)
export default answers(PC.DAILYINS_ID, {
  NORMAL_INS_INFO: (me) => ({ allTabs: TYPES.map((type) => tabOf(me, type)) }),
  // A missing or zero count means one sweep.
  NORMAL_INS_SWEEP: (me, _type, insId, times) => sweep(me, insId, times || 1),
  /** All that are left of the day, at the hardest stage that was won. */
  NORMAL_INS_ONE_KEY_SWEEP(me, type) {
    const { remainFreeTimes, remainBuyTimes } = tabOf(me, type)
    // Relies on the table listing harder stages of a kind later.
    const hardest = copies.findLast(({ intType, insId }) => intType === type && passed(me).includes(insId)) ?? refuse('early')
    // With nothing left the sum is 0, which `sweep` refuses as a bad count.
    return sweep(me, hardest.insId, remainFreeTimes + remainBuyTimes)
  },
})
