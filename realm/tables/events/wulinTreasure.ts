import { PACK } from '#features/events/wulin-treasure/rules'
import type {
  getWulinTreasure,
  wulinTreasureGiftRows,
  wulinTreasureShopRows,
  wulinTreasureTaskRows,
} from '#features/events/wulin-treasure/wulin-treasure.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { TOP } from '../functionIcon'
import { GOALS, type Goal } from '../goals'
import { extend, table } from '../rows'
import { CHEST, COIN, JADE, PEACH, PILL, PLAQUE, SCROLL, SILK, SUMMONS, TALLY, TONIC, things } from '../things'

type Row<Rows extends () => unknown[]> = (id: number) => ReturnType<Rows>[number]
type Things = [id: number, num: number][]
const KEY = 31
const SCORE = 32
addEvent(PC.WULIN_TREASURE_ID, {
  name: '武林秘宝',
  playerLv: 8,
  icon: [TOP, 3, 1, ['武林', 'strawHat-war']],
  gives: ['wulinTreasure', 'wulinTreasureTask', 'wulinTreasureGift', 'wulinTreasureShop'],
  sells: [KEY],
  earns: [KEY],
  runs: rounds(7, 14, 1, 3),
  help: {
    108001:
      '消耗一把武林密钥，可探索秘宝一次，必得梅花桩上一件宝物与武林积分。<br/>同一轮中，每件宝物只可得到一次；十二件宝物尽数取得后，进入下一轮，宝物更为丰厚。<br/>密钥不足时会随时间恢复，也可由任务与礼包获得。<br/>武林积分可在商店兑换珍宝。任务每日重置。',
  },
})
const FIRST = 108_001
const SECOND = 108_002
const THIRD = 108_003
extend(charge, { [FIRST]: pack('秘宝礼包·壹', 600), [SECOND]: pack('秘宝礼包·贰', 3000), [THIRD]: pack('秘宝礼包·叁', 9800) })

/** What lies on a post, and how readily it is reached. */
export const WEIGHTS = [10, 10, 8, 10, 3, 8, 10, 5, 10, 8, 1, 10]
/** From round to round a better one; the last comes again and again. */
const board = (...prizes: Things) => ({ prizes: things(...prizes), bonus: things([SCORE, 10]) })
export const wulinTreasure = table<typeof getWulinTreasure>()({
  1: board(
    ...([
      ...[
        [COIN, 20_000],
        [TONIC, 2],
        [SCROLL, 5],
        [SILK, 2],
        [JADE, 80],
        [PILL, 2],
      ],
      ...[
        [COIN, 30_000],
        [SUMMONS, 1],
        [TONIC, 3],
        [KEY, 1],
        [PLAQUE, 1],
        [SCROLL, 3],
      ],
    ] as Things),
  ),
  2: board(
    ...([
      ...[
        [COIN, 40_000],
        [TONIC, 4],
        [SCROLL, 8],
        [SILK, 4],
        [JADE, 120],
        [PILL, 3],
      ],
      ...[
        [COIN, 60_000],
        [SUMMONS, 2],
        [TONIC, 6],
        [KEY, 1],
        [CHEST, 1],
        [TALLY, 1],
      ],
    ] as Things),
  ),
  3: board(
    ...([
      ...[
        [COIN, 80_000],
        [TONIC, 8],
        [SCROLL, 12],
        [SILK, 8],
        [JADE, 180],
        [PILL, 5],
      ],
      ...[
        [COIN, 120_000],
        [SUMMONS, 3],
        [PLAQUE, 1],
        [KEY, 2],
        [PEACH, 1],
        [TALLY, 2],
      ],
    ] as Things),
  ),
})

export const wulinTreasureGoals: Record<number, Goal> = { 1: 'login', 2: 'quickBattles', 3: 'recruits', 4: 'recruits', 5: 'spent' }
const task = (id: number, des: string, value: number, ...reward: Things) => ({
  des,
  value,
  reward: things(...reward),
  jump: GOALS[wulinTreasureGoals[id]!].place,
})
export const wulinTreasureTask = table<Row<typeof wulinTreasureTaskRows>>()({
  1: task(1, '今日登录游戏', 1, [KEY, 1]),
  2: task(2, '今日快速作战1次', 1, [KEY, 1]),
  3: task(3, '今日招募武将1次', 1, [KEY, 1]),
  4: task(4, '今日招募武将10次', 10, [KEY, 2], [COIN, 20_000]),
  5: task(5, '今日消耗500玉币', 500, [KEY, 3], [PILL, 1]),
})

const gift = (name: string, type: number, chargeId: number, times: number, refresh: number, ...reward: Things) => ({
  name,
  type,
  chargeId,
  times,
  refresh,
  reward: things(...reward),
})
export const wulinTreasureGift = table<Row<typeof wulinTreasureGiftRows>>()({
  1: gift('每日之礼', PACK.free, 0, 1, 1, [KEY, 1], [COIN, 10_000]),
  2: gift('密钥一把', PACK.jade, 60, 3, 1, [KEY, 1]),
  3: gift('密钥五把', PACK.jade, 280, 2, 1, [KEY, 5], [SCORE, 10]),
  4: gift('秘宝礼包·壹', PACK.money, FIRST, 3, 0, [KEY, 3], [JADE, 60]),
  5: gift('秘宝礼包·贰', PACK.money, SECOND, 3, 0, [KEY, 14], [JADE, 300], [SUMMONS, 3]),
  6: gift('秘宝礼包·叁', PACK.money, THIRD, 5, 0, [KEY, 48], [JADE, 980], [TALLY, 5]),
})

const good = (item: Things[number], cost: number, num: number) => ({ item: things(item), cost: things([SCORE, cost]), num })
export const wulinTreasureShop = table<Row<typeof wulinTreasureShopRows>>()({
  1: good([PEACH, 1], 600, 1),
  2: good([CHEST, 1], 300, 2),
  3: good([PLAQUE, 1], 150, 4),
  4: good([TALLY, 1], 80, 10),
  5: good([SUMMONS, 1], 40, 20),
  6: good([PILL, 1], 15, 50),
  7: good([SCROLL, 2], 10, 50),
  8: good([COIN, 10_000], 10, 0),
})
