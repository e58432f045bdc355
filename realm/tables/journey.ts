import { PC } from '#state/function-ids'
import { functionOpen } from './functionOpen'
import { reward } from './itemNew'
import { extend, table } from './rows'
import { PLACE } from './system'

extend(functionOpen, { [PC.JOURNEY]: { name: '征途' } })

type Things = [id: number, num: number][]
const things = (all: Things) => all.map((one) => reward(...one))
/** `show`: the page under which an open function stays listed. */
const func = (funcId: number, title: string, show: number, des2: string, produce: Things, award: Things, jumpId = 0, detail = '') => ({
  funcId,
  bg: `${funcId}`,
  title,
  show,
  des2,
  produce: things(produce),
  reward: things(award),
  jumpId,
  detail,
  des: '',
  btn: '',
})
export const journeyT = table()({
  1: func(PC.BAG_ID, '背包', 1, '行军所得，尽在囊中', [[1001, 1]], [[1, 5000]], PLACE.bag),
  2: func(
    PC.TASK,
    '任务',
    3,
    '每日军务，必有厚赏',
    [
      [2, 1],
      [1012, 1],
    ],
    [
      [1, 8000],
      [2, 10],
    ],
    0,
    '完成任务可领取玉币、兵法残卷与活跃宝箱。',
  ),
  3: func(
    PC.QUICK_CHALLENGE,
    '速战',
    2,
    '片刻之间，收两个时辰之利',
    [
      [1, 1],
      [3, 1],
    ],
    [[1012, 3]],
  ),
  4: func(PC.FRIEND_ID, '好友', 3, '结交豪杰，共谋天下', [[17, 1]], [[17, 50]]),
  5: func(PC.MANSION_ID, '府邸', 1, '府中良臣，助你成事', [[1007, 1]], [[1007, 2]]),
  6: func(
    PC.FIEF_ID,
    '封地',
    1,
    '经营封地，富国强兵',
    [
      [1022, 1],
      [1021, 1],
    ],
    [[1021, 50]],
  ),
})

const gift = (title: string, chargeId: number, limit: number, jumpId: number, ...award: Things) => ({
  bg: title,
  title,
  funcId: 0,
  chargeId,
  giftId: 0,
  jumpId,
  des: jumpId ? '前往充值，即得玉币' : '',
  limit,
  rewardG: things(award),
})
export const journeyG = table()({
  1: {
    days: [1, 9999],
    num: 3,
    reward: things([
      [1, 10_000],
      [1020, 5],
    ]),
    subId: {
      1: gift('每日补给', 1, 99, 0, [2, 60]),
      2: gift('军资补给', 2, 99, 0, [2, 300]),
      3: gift('玉币商铺', 0, 9999, PLACE.recharge, [2, 980]),
    },
  },
})
