/*
 * Sets up a timed event that rewards the number of recruits made, together with a pack. Event and
 * pack are registered on import, and the table row refers to the pack by the same constant.
 */
import type { getRecruitActivity } from '#features/recruit/recruit-count/recruit-count.store'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { functionIcon, icon, MORE } from '../functionIcon'
import { extend, table } from '../rows'
import { CHEST, JADE, PLAQUE, SUMMONS, TALLY } from '../things'

export const COUNTS = 563
const PACK = 131
addEvent(COUNTS, { name: '招募有礼', playerLv: 4, runs: rounds(14, 14) })
extend(functionIcon, { 550: icon(0, MORE, 1, 0, ['活动', 'calendar-feast']) })
extend(charge, { [PACK]: pack('招募激活奖励', 3000) })
const step = (id: number, num: number) => ({ recruitReward: [{ id, num }] })
/**
 * The times in reward rise from 1 to 20 and should stay in order. The keys of num are a separate
 * series, 1 to 5, whose prizes step wraps in a list.
 */
export const recruitActivity = table<typeof getRecruitActivity>()({
  1: {
    para: [50, 10],
    reward: [
      { time: 1, id: SUMMONS, num: 5 },
      { time: 3, id: PLAQUE, num: 3 },
      { time: 6, id: TALLY, num: 20 },
      { time: 10, id: CHEST, num: 3 },
      { time: 20, id: CHEST, num: 10 },
    ],
    extraReward: [{ id: PLAQUE, num: 1 }],
    chargeReward: [
      { id: PLAQUE, num: 10 },
      { id: JADE, num: 300 },
    ],
    charge: PACK,
    num: { 1: step(SUMMONS, 2), 2: step(TALLY, 3), 3: step(SUMMONS, 3), 4: step(TALLY, 5), 5: step(PLAQUE, 2) },
  },
})
