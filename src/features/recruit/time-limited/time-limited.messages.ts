import { list, num, record } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

const limited = record({
  recruitId: num,
  activityId: num,
  position: num,
  recruitNum: num,
  rewardTimeId: num,
  minimum: list(s_2),
  endTime: num,
})

export const timeLimited = messages({
  // args: function of the event, or 0 for all
  LIMIT_RECRUIT_INFO: { id: 10312451, send: 'recruit_LimitRecruitInfo', args: [num], reply: { infoList: list(limited) } },
  // args: function, featured hero from 1
  LIMIT_RECRUIT_POSITION: {
    id: 10312452,
    send: 'recruit_LimitRecruitPosition',
    args: [num, num],
    reply: { recruitId: num, position: num },
  },
  LIMIT_RECRUIT_REWARD: { id: 10312453, send: 'recruit_LimitRecruitReward', args: [num], reply: { recruitId: num, rewardTimeId: num } },
  LIMIT_RECRUIT_GIFT_INFO: { id: 10312454, send: 'recruit_LimitRecruitGiftInfo', args: [num], reply: { functionId: num, data: list(s_2) } },
  // args: function, pack
  LIMIT_RECRUIT_GIFT_BUY: {
    id: 10312455,
    send: 'recruit_LimitRecruitGiftBuy',
    args: [num, num],
    reply: { functionId: num, data: list(s_2) },
  },
})

declare module '#net/messages' {
  interface Table extends Part<typeof timeLimited> {}
}
