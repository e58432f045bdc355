import { PC } from '#state/function-ids'

/** What players compete in. */
export const ActRankType = {
  /** The tab of races to come. */
  RANK_HERALD: 0,
  RANK_CHOUKA: 1,
  RANK_CHARGE: 2,
  RANK_RELIC: 3,
  RANK_ROLE: 4,
  RANK_POWER: 5,
  RANK_MAGIC: 6,
  RANK_PROFILE: 7,
  RANK_ZHAOMU: 8,
  RANK_JADE: 9,
  RANK_RELICPOWER: 10,
  RANK_FIGHTER: 11,
  RANK_HORSE: 12,
  RANK_POTENCY: 13,
  RANK_GEM: 14,
  RANK_TUTENG: 15,
  RANK_SOUL: 16,
  RANK_BEAUTY: 17,
  RANK_HOLY_BEAST: 18,
  /** The recharge ranking. */
  RANK_CHARGE_NEW: 101,
} as const

interface Race {
  funId: number
  name: string
  /** Before a score, and after a "#" what stands behind it. */
  tip: string
  /** What stands for it: an emblem and a colour. */
  thing: string
}
export const RankName: Readonly<Record<number, Race>> = {
  [ActRankType.RANK_CHOUKA]: { funId: PC.ACTRANK_1, name: '招募冲榜', tip: '招募', thing: 'scroll-blue' },
  [ActRankType.RANK_CHARGE]: { funId: PC.ACTRANK_2, name: '充值冲榜', tip: '充值:#元', thing: 'coins-gold' },
  [ActRankType.RANK_RELIC]: { funId: PC.ACTRANK_3, name: '神器冲榜', tip: '评分:', thing: 'mirror-plum' },
  [ActRankType.RANK_ROLE]: { funId: PC.ACTRANK_4, name: '武将冲榜', tip: '等级:', thing: 'helmet-red' },
  [ActRankType.RANK_POWER]: { funId: PC.ACTRANK_5, name: '战力冲榜', tip: '战力:', thing: 'banner-red' },
  [ActRankType.RANK_MAGIC]: { funId: PC.ACTRANK_6, name: '玉佩冲榜', tip: '评分:', thing: 'jade-green' },
  [ActRankType.RANK_PROFILE]: { funId: PC.ACTRANK_7, name: '列传冲榜', tip: '积分:', thing: 'book-blue' },
  [ActRankType.RANK_ZHAOMU]: { funId: PC.ACTRANK_8, name: '高级招募', tip: '招募:', thing: 'summons-gold' },
  [ActRankType.RANK_JADE]: { funId: PC.ACTRANK_9, name: '玉佩精华', tip: '消耗:', thing: 'crystal-green' },
  [ActRankType.RANK_RELICPOWER]: { funId: PC.ACTRANK_10, name: '神器战力', tip: '战力:', thing: 'tripod-plum' },
  [ActRankType.RANK_FIGHTER]: { funId: PC.ACTRANK_11, name: '五星武将', tip: '数量:', thing: 'star-gold' },
  [ActRankType.RANK_HORSE]: { funId: PC.ACTRANK_12, name: '坐骑等级', tip: '等级:', thing: 'horse-bronze' },
  [ActRankType.RANK_POTENCY]: { funId: PC.ACTRANK_13, name: '潜能冲榜', tip: '积分:', thing: 'flame-red' },
  [ActRankType.RANK_GEM]: { funId: PC.ACTRANK_14, name: '星石冲榜', tip: '星级:', thing: 'gem-blue' },
  [ActRankType.RANK_TUTENG]: { funId: PC.ACTRANK_15, name: '图腾冲榜', tip: '积分:', thing: 'bagua-gold' },
  [ActRankType.RANK_SOUL]: { funId: PC.ACTRANK_SOUL, name: '武魂冲榜', tip: '等级：', thing: 'sword-plum' },
  [ActRankType.RANK_BEAUTY]: { funId: PC.ACTRANK_BEAUTY, name: '美人冲榜', tip: '评分:', thing: 'rouge-plum' },
  [ActRankType.RANK_HOLY_BEAST]: { funId: PC.ACTRANK_HOLY_BEAST, name: '神兽冲榜', tip: '评分:', thing: 'egg-bronze' },
  [ActRankType.RANK_CHARGE_NEW]: { funId: PC.CHARGE_RANK, name: '充值排行', tip: '充值:#元', thing: 'chest-gold' },
}
