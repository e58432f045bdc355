/*
 * Registers a contest for teams of three and holds its two sets of prizes, one for the number of
 * challenges made and one for the team's final place. Opening level, menu entry, limits and help
 * text go into shared tables on load. Also exported are the spoils of a victory and the names for
 * teams that no player leads.
 */
import { MOST, RECOVERY, REWARD } from '#features/pvp/three-player-battle/rules'
import type { getThreeTogetherReward } from '#features/pvp/three-player-battle/three-player-battle.tables'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 26
const NAME = '三英会战'
extend(functionOpen, { [PC.THREE_BATTLE]: { name: NAME, playerLv: LEVEL } })
extend(system, {
  [PC.THREE_BATTLE]: { name: NAME, functionId: PC.THREE_BATTLE, linkID: PC.THREE_BATTLE, gives: ['threeTogetherReward'] },
})
// Factors hold text, so the numbers are quoted; whoever reads them has to convert them.
extend(factors, { [MOST]: { value: '5' }, [RECOVERY]: { value: '7200' } })
extend(tipsShow, {
  219001: {
    text: [
      '每周一、周四零时起为组队阶段，次日零时开战，两日后二十二时鸣金收兵。',
      '三人一队：可申请入队，亦可自建队伍、邀请同道。',
      '满员的队伍自动参战；未满员的队伍由队长报名后，开战时由江湖义士补齐。报名后不可再踢出或退出。',
      '队员按出战顺序依次上阵，胜者带伤再战，直至一方无人。',
      '挑战次数逐渐恢复，挑战满一定次数可领取奖励；收兵后按队伍积分排名，奖励由邮件发放。',
    ].join('<br/>'),
  },
})

type Things = [id: number, num: number][]
/**
 * The number is how many challenges it takes to earn the reward: times(8, ...) is due at the
 * eighth. Keep the entries rising, from 1 to 20 now.
 */
const times = (num: number, ...all: Things) => ({ num, reward: things(...all) })
/**
 * Here the range sits inside a list, though each row holds just one. Both ends count, so places(4,
 * 6, ...) pays three teams.
 */
const places = (min: number, max: number, ...all: Things) => ({ rank: [{ min, max }], reward: things(...all) })
/**
 * The outer keys come from the rules and separate the two sets, whose inner numbers both run from
 * 1 to 7. The places join up from 1 to 999; a gap would leave a team without a row.
 */
export const threeTogetherReward = table<typeof getThreeTogetherReward>()({
  [REWARD.times]: {
    subId: {
      1: times(1, [COIN, 20_000], [SCROLL, 10]),
      2: times(3, [JADE, 50], [PILL, 10]),
      3: times(5, [JADE, 80], [SUMMONS, 2]),
      4: times(8, [JADE, 100], [SCROLL, 30]),
      5: times(12, [JADE, 120], [SUMMONS, 3]),
      6: times(16, [JADE, 150], [PLAQUE, 1]),
      7: times(20, [JADE, 200], [TALLY, 1]),
    },
  },
  [REWARD.rank]: {
    subId: {
      1: places(1, 1, [JADE, 800], [PEACH, 3], [PLAQUE, 6], [TALLY, 2]),
      2: places(2, 2, [JADE, 650], [PEACH, 2], [PLAQUE, 5], [TALLY, 1]),
      3: places(3, 3, [JADE, 550], [PEACH, 2], [PLAQUE, 4], [TALLY, 1]),
      4: places(4, 6, [JADE, 420], [PEACH, 1], [PLAQUE, 3]),
      5: places(7, 10, [JADE, 320], [PLAQUE, 2], [SUMMONS, 5]),
      6: places(11, 20, [JADE, 220], [PLAQUE, 1], [SUMMONS, 3]),
      7: places(21, 999, [JADE, 120], [SUMMONS, 2]),
    },
  },
})
/** What each victory brings. */
export const SPOILS = things([COIN, 8000], [SCROLL, 3])

/** Teams of lords whom nobody plays. */
export const BANDS = [
  ...['虎豹骑', '白马义从', '陷阵营', '西凉铁骑', '无当飞军', '先登死士', '丹阳精兵', '大戟士', '白毦兵', '飞熊军', '青州兵'],
  ...['解烦兵', '藤甲军', '江夏水师', '幽州突骑', '东州兵', '泰山军', '荆襄子弟', '黑山义军', '敢死军', '河内弓手', '汉中义社'],
]
