import { list, num, record, text } from '#net/kinds'
import { messages, type Part } from '#net/messages'
import { s_2 } from '#net/records'

const admirer = record({
  playerId: num,
  playerName: text,
  serverName: text,
  head: text,
  titleWear: num,
  wearHeadFrame: num,
  loadStage: num,
  level: num,
  extend: text,
  rank: num,
  love: num,
})

export const beautyEvent = messages({
  HONG_YAN_INFO: {
    id: 10311151,
    send: 'hongyan_HongYanInfo',
    // id 0: there is no event. love: the player's favour
    reply: { id: num, activityDays: num, goldenDiceNum: num, normalDiceNum: num, endTime: num, receivedDays: list(num), love: num },
  },
  // args: gift, count
  HONG_YAN_GIVE: { id: 10311152, send: 'hongyan_HongYanGive', args: [num, num] },
  HONG_YAN_LOGIN_REWARD: { id: 10311153, send: 'hongyan_HongYanLoginReward', args: [num] },
  HONG_YAN_RANK: { id: 10311154, send: 'hongyan_HongYanRank', reply: { rank: list(admirer) } },
  HONG_YAN_GIFT_LIST: { id: 10311155, send: 'hongyan_HongYanGiftList', reply: { list: list(s_2) } },
  HONG_YAN_GIFT_BUY: { id: 10311156, send: 'hongyan_HongYanGiftBuy', args: [num], reply: { list: list(s_2) } },
  HONG_YAN_SHOP_LIST: { id: 10311157, send: 'hongyan_HongYanShopList', reply: { list: list(s_2) } },
  // args: goods, count
  HONG_YAN_SHOP_BUY: { id: 10311158, send: 'hongyan_HongYanShopBuy', args: [num, num], reply: { list: list(s_2) } },
  HONG_YAN_RICH_INFO: {
    id: 10311159,
    send: 'hongyan_HongYanRichInfo',
    reply: {
      nextRecoveryTime: num,
      goldenDiceNum: num,
      normalDiceNum: num,
      goldenBuyTimes: num,
      normalBuyTimes: num,
      grid: num,
      needBattle: num,
      passedGrids: list(num),
    },
  },
  // args: 0 a plain dice or 1 a golden one, its chosen face; grid: where it leads. What a lost answer has brought, the board tells by itself.
  HONG_YAN_RICH_ROLL: {
    id: 10311160,
    send: 'hongyan_HongYanRichRoll',
    again: true,
    args: [num, num],
    reply: { type: num, num, grid: num },
  },
  // args: the same kinds
  HONG_YAN_RICH_BUY: { id: 10311161, send: 'hongyan_HongYanRichBuy', args: [num] },
})

declare module '#net/messages' {
  interface Table extends Part<typeof beautyEvent> {}
}
