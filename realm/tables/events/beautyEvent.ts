import type { getHongyan, getHongyanRich } from '#features/events/beauty-event/beauty-event.tables'
import { FIGHT, GRIDS, REWARD } from '#features/events/beauty-event/rules'
import { PC } from '#state/function-ids'
import { battle, holders } from '../battle/battle'
import { charge, pack } from '../charge'
import { addEvent } from '../event'
import { factors } from '../factors'
import { TOP } from '../functionIcon'
import { beautyBase } from '../gear/beauties'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { COIN, HERO_EXP, JADE } from '../things'

const DICE = 470_001
const GOLDEN_DICE = 470_002
const KNOT = 470_003
const HAIRPIN = 470_004
const FLUTE = 470_005
const LUTE = 470_006
const SACHET = 460_001
const ROUGE = 460_002
const SCORE = 460_003
const PENDANT = 460_004
extend(itemNew, {
  [DICE]: item('玲珑骰', 'dice', 4, '在寻芳棋盘上掷出，随缘而行。'),
  [GOLDEN_DICE]: item('如意金骰', 'goldenDice', 6, '在寻芳棋盘上掷出，点数由心。'),
  [KNOT]: item('同心结', 'knot', 5, '佳人亲手所编，可在红颜商店换取珍宝。'),
  [HAIRPIN]: item('珠钗', 'hairpin', 3, '赠予红颜，增进10点好感。'),
  [FLUTE]: item('玉笛', 'flute', 4, '赠予红颜，增进50点好感。'),
  [LUTE]: item('焦尾琴', 'lute', 6, '赠予红颜，增进200点好感。'),
})
const SMALL = 171
const MIDDLE = 172
const LARGE = 173
extend(charge, { [SMALL]: pack('红颜礼包·壹', 600), [MIDDLE]: pack('红颜礼包·贰', 3000), [LARGE]: pack('红颜礼包·叁', 9800) })
/** Plain dice that are kept; plain and golden ones sold a day. */
extend(factors, { 60001: { value: '10' }, 60003: { value: '10' }, 60006: { value: '5' } })
const HELP = {
  217001:
    '赠送红颜心仪之物，可提升好感度；每升一级好感，立即获得一份奖励。<br/>好感度达到要求即可登上排行榜，活动结束时按最终排名通过邮件发放奖励。',
  217002: '活动期间每日登录，即可领取当日奖励。<br/>未领取的奖励可在活动结束前补领，逾期则通过邮件送达。',
  217003:
    '掷出骰子，主公便按点数前行。<br/>停在奖励格可获得格中之物；停在战斗格须击败守将，获胜后方可继续前行，此后该格视为奖励格。<br/>玲珑骰随时间恢复，存满后不再恢复；如意金骰可自选点数。',
}

const all = (...things: [id: number, num: number][]) => things.map(([id, num]) => ({ id, num }))
const numbered = <R>(rows: R[], from = 1) => Object.fromEntries(rows.map((row, i) => [from + i, row]))

// ---- The board

const FIGHTS = [
  [6, 12],
  [11, 20],
  [16, 30],
  [20, 40],
] as const
const battleOf = (grid: number) => 217_000 + grid
extend(
  battle,
  Object.fromEntries(
    FIGHTS.map(([grid, power]) => [
      battleOf(grid),
      { para: 1 + Math.floor(power / 10), wave: { 1: { monShow: holders(`beautyEvent${grid}`, power) } } },
    ]),
  ),
)
const FINDS = all(
  [KNOT, 10],
  [COIN, 20_000],
  [HAIRPIN, 1],
  [SACHET, 3],
  [KNOT, 15],
  [HERO_EXP, 8000],
  [FLUTE, 1],
  [ROUGE, 3],
  [KNOT, 20],
  [COIN, 40_000],
  [SCORE, 2],
  [HAIRPIN, 3],
  [GOLDEN_DICE, 1],
  [JADE, 30],
  [PENDANT, 2],
  [FLUTE, 2],
)
const finds = FINDS.values()
export const hongyanRich = table<typeof getHongyanRich>()({
  1: {
    subId: numbered(
      Array.from({ length: GRIDS }, (_, i) => {
        const isFight = FIGHTS.some(([grid]) => grid === i + 1)
        if (isFight) return { type: FIGHT, reward: all([KNOT, 50], [FLUTE, 1]), battle: battleOf(i + 1) }
        return { type: REWARD, reward: [finds.next().value!] }
      }),
    ),
  },
})

// ---- Packs, shop, favour and ranking

const A_DAY = 1
const IN_ALL = 2
const BY_CHARGE = 1
const BY_COIN = 2
/** The same in each event. */
const gift = numbered([
  { name: '红颜赠礼', reward: all([DICE, 2], [HAIRPIN, 1]), buyType: A_DAY, times: 1, type: BY_COIN, parm: 0 },
  { name: '同心礼包', reward: all([GOLDEN_DICE, 1], [HAIRPIN, 3]), buyType: A_DAY, times: 2, type: BY_COIN, parm: 60 },
  { name: '红颜礼包·壹', reward: all([JADE, 60], [DICE, 5], [FLUTE, 2]), buyType: A_DAY, times: 1, type: BY_CHARGE, parm: SMALL },
  {
    name: '红颜礼包·贰',
    reward: all([JADE, 300], [GOLDEN_DICE, 5], [LUTE, 2], [KNOT, 100]),
    buyType: IN_ALL,
    times: 3,
    type: BY_CHARGE,
    parm: MIDDLE,
  },
  {
    name: '红颜礼包·叁',
    reward: all([JADE, 980], [GOLDEN_DICE, 15], [LUTE, 8], [KNOT, 400]),
    buyType: IN_ALL,
    times: 3,
    type: BY_CHARGE,
    parm: LARGE,
  },
])
const IN_EVENT = 1
const good = (id: number, num: number, price: number, times: number, onlyType = IN_EVENT, discount = 0) => ({
  item: all([id, num]),
  price: all([KNOT, price]),
  times,
  onlyType,
  discount,
})
const place = (min: number, max: number, limit: number, ...things: [id: number, num: number][]) => ({
  ranking: [{ min, max }],
  limit,
  reward: all(...things),
})
const event = (beauty: number) => {
  const invitation = beautyBase[beauty]!.invite!
  return {
    beauty,
    richId: 1,
    likes: all([HAIRPIN, 10], [FLUTE, 50], [LUTE, 200]),
    coin: KNOT,
    dice: [
      { item: DICE, prices: [20, 20, 30, 30, 40] },
      { item: GOLDEN_DICE, prices: [60, 80, 100] },
    ],
    login: numbered([all([DICE, 3]), all([HAIRPIN, 5]), all([KNOT, 50]), all([FLUTE, 3]), all([LUTE, 1])].map((reward) => ({ reward }))),
    gift,
    shop: {
      [beauty]: good(invitation, 1, 800, 1, IN_ALL, 8), // each is sold once, whichever event it is
      ...numbered(
        [
          good(LUTE, 1, 150, 5),
          good(PENDANT, 5, 60, 10),
          good(SCORE, 5, 60, 10),
          good(ROUGE, 5, 30, 20),
          good(SACHET, 5, 30, 20, IN_EVENT, 5),
          good(1011, 1, 120, 5),
          good(1015, 10, 80, 10),
        ],
        11,
      ),
    },
    rank: numbered([
      place(1, 1, 3000, [invitation, 1], [JADE, 1000], [PENDANT, 50]),
      place(2, 2, 2000, [JADE, 800], [PENDANT, 40], [SCORE, 40]),
      place(3, 3, 1500, [JADE, 600], [PENDANT, 30], [SCORE, 30]),
      place(4, 10, 800, [JADE, 400], [PENDANT, 20], [SCORE, 20]),
      place(11, 20, 300, [JADE, 200], [PENDANT, 10]),
      place(21, 50, 0, [JADE, 100], [PENDANT, 5]),
    ]),
    give: numbered(
      [50, 150, 300, 500, 800, 1200, 1800, 2500, 3500, 5000].map((love, i) => ({
        love,
        reward:
          i === 9 ? all([invitation, 1], [JADE, 500]) : all([JADE, 20 + 10 * i], [GOLDEN_DICE, 1 + Math.floor(i / 3)], [ROUGE, 5 + i]),
      })),
    ),
  }
}
const DIAOCHAN = 6
const ZHENJI = 4
export const hongyan = table<typeof getHongyan>()(numbered([event(DIAOCHAN), event(ZHENJI)]))

/** A week of each fortnight, by turns for another beauty. The servers have been open for two weeks when a world begins. */
const FIRST = 15
const DAYS = 7
const EVERY = 14
const RUNS = 12
addEvent(PC.HONGYAN, {
  name: '红颜赠礼',
  id: 2170,
  playerLv: 10,
  icon: [TOP, 5, 1, ['红颜', 'hairpin-feast']],
  gives: ['hongyan', 'hongyanRich'],
  sells: [HAIRPIN, FLUTE, LUTE],
  runs: Array.from({ length: RUNS }, (_, run) => ({
    mainId: 1 + (run % 2),
    desc: '赠礼红颜，寻芳得宝',
    ad: beautyBase[run % 2 ? ZHENJI : DIAOCHAN]!.icon,
    openTime: String(FIRST + EVERY * run),
    closeTime: String(FIRST + EVERY * run + DAYS - 1),
  })),
  help: HELP,
})
