import { PC } from '#state/function-ids'

interface Race {
  func: number
  name: string
  /** Before a score, and after a "#" what stands behind it. */
  tip: string
  /** What stands for it: an emblem and a colour. */
  thing: string
}
/** The tab of races to come; the races whose scores are told to neighbours alone. */
export const HERALD = 0
export const RECHARGE = 2
export const CHARGE = 101
/** What players compete in, by kind. */
export const RACES: Readonly<Record<number, Race>> = {
  1: { func: PC.ACTRANK_1, name: '招募冲榜', tip: '招募', thing: 'scroll-blue' },
  [RECHARGE]: { func: PC.ACTRANK_2, name: '充值冲榜', tip: '充值:#元', thing: 'coins-gold' },
  3: { func: PC.ACTRANK_3, name: '神器冲榜', tip: '评分:', thing: 'mirror-plum' },
  4: { func: PC.ACTRANK_4, name: '武将冲榜', tip: '等级:', thing: 'helmet-red' },
  5: { func: PC.ACTRANK_5, name: '战力冲榜', tip: '战力:', thing: 'banner-red' },
  6: { func: PC.ACTRANK_6, name: '玉佩冲榜', tip: '评分:', thing: 'jade-green' },
  7: { func: PC.ACTRANK_7, name: '列传冲榜', tip: '积分:', thing: 'book-blue' },
  8: { func: PC.ACTRANK_8, name: '高级招募', tip: '招募:', thing: 'summons-gold' },
  9: { func: PC.ACTRANK_9, name: '玉佩精华', tip: '消耗:', thing: 'crystal-green' },
  10: { func: PC.ACTRANK_10, name: '神器战力', tip: '战力:', thing: 'tripod-plum' },
  11: { func: PC.ACTRANK_11, name: '五星武将', tip: '数量:', thing: 'star-gold' },
  12: { func: PC.ACTRANK_12, name: '坐骑等级', tip: '等级:', thing: 'horse-bronze' },
  13: { func: PC.ACTRANK_13, name: '潜能冲榜', tip: '积分:', thing: 'flame-red' },
  14: { func: PC.ACTRANK_14, name: '星石冲榜', tip: '星级:', thing: 'gem-blue' },
  15: { func: PC.ACTRANK_15, name: '图腾冲榜', tip: '积分:', thing: 'bagua-gold' },
  16: { func: PC.ACTRANK_SOUL, name: '武魂冲榜', tip: '等级：', thing: 'sword-plum' },
  17: { func: PC.ACTRANK_BEAUTY, name: '美人冲榜', tip: '评分:', thing: 'rouge-plum' },
  18: { func: PC.ACTRANK_HOLY_BEAST, name: '神兽冲榜', tip: '评分:', thing: 'egg-bronze' },
  [CHARGE]: { func: PC.CHARGE_RANK, name: '充值排行', tip: '充值:#元', thing: 'chest-gold' },
}
