/*
 * Supplies the weekly chase: a shop with its own coin, twenty layers of rewards for each of three
 * camps, ranking rewards, and the advice that strengthens or heals a team. The coin links the
 * parts, as layers and ranks pay it out and the shop takes it. Rewards are made per camp, but the
 * battles registered at the end depend on the layer alone, so all camps meet the same guards.
 */
import type { getLszl, getLszlBuffSubId, getLszlRank } from '#features/pve/layered-chase/layered-chase.store'
import { CHECKPOINTS } from '#features/pve/layered-chase/rules'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { hold } from '../battle/holds'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { addShop, sale, WEEK, WEEKLY } from '../shopNew'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, things } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.CHASEDEER]: { name: '乱世逐鹿', playerLv: 22 } })
extend(system, {
  [PC.CHASEDEER]: { name: '乱世逐鹿', functionId: PC.CHASEDEER, linkID: PC.CHASEDEER, gives: ['lszl', 'lszlRank'] },
})
extend(tipsShow, {
  908700: {
    text: '每周轮转一个阵营，出猎时须上阵足够的该阵营武将。<br/>每层共十关，一次出猎须连续闯过，武将的生命不会恢复。<br/>闯过第3、6关后可选择一个锦囊，效果持续至本次出猎结束。<br/>首次通过第3、6、10关可领取首通奖励；每日可按最高通关层数领取逐鹿宝箱。',
  },
})

const TOKEN = 26
/** For the holy beast. */
const BEAST_PEARL = 4302
const GOLD_SCALE = 4306
// Goods with `only` are limited for the week; PILL, SCROLL and BREAKSTONE are listed without such
// a limit.
addShop(3130, {
  name: '逐鹿商店',
  group: 3,
  playerLv: 22,
  coin: TOKEN,
  refresh: WEEK,
  desc: '乱世逐鹿所得的逐鹿币，可在此换取军中珍藏。',
  goods: [
    sale(1014, 1, 600, { only: 1, ...WEEKLY }),
    sale(PLAQUE, 1, 80, { only: 5, ...WEEKLY }),
    sale(1015, 1, 60, { only: 5, ...WEEKLY }),
    sale(SUMMONS, 1, 30, { only: 10, ...WEEKLY }),
    sale(1023, 10, 40, { only: 5, ...WEEKLY }),
    sale(PILL, 10, 25),
    sale(SCROLL, 20, 25),
    sale(BREAKSTONE, 100, 30),
    sale(BEAST_PEARL, 5, 30, { only: 3, ...WEEKLY }),
    sale(GOLD_SCALE, 5, 60, { only: 2, ...WEEKLY }),
  ],
})
/**
 * Sets both the rows of rewards and the number of battles held at the end, so the two cannot drift
 * apart.
 */
export const LAYERS = 20
/** Camps take turns, week by week. */
export const TURNS = [1, 2, 3] as const
/**
 * rewardF pairs its three things with CHECKPOINTS by position, so their order decides which
 * checkpoint gives what. Layer 5 gives 45 TOKEN, then 10 SCROLL, then 1 PLAQUE. In rewardD,
 * SUMMONS come only on each fourth layer: 1 on layer 4, 5 on layer 20.
 */
const layer = (n: number) => ({
  rewardF: things([TOKEN, 20 + 5 * n], n % 2 ? [SCROLL, 5 + n] : [PILL, 3 + n], n % 5 ? [JADE, 40 + 5 * n] : [PLAQUE, 1]).map(
    (item, i) => ({
      need: CHECKPOINTS[i]!,
      ...item,
    }),
  ),
  rewardD: things(
    [COIN, 20_000 + 5000 * n],
    [BREAKSTONE, 20 + 5 * n],
    [TOKEN, 10 + 2 * n],
    ...(n % 4 ? [] : [[SUMMONS, n / 4] as [number, number]]),
  ),
})
/**
 * The camp is both the key of the row and the first number of its limit; the layers' contents are
 * alike for the three camps.
 */
export const lszl = table<typeof getLszl>()(
  Object.fromEntries(
    TURNS.map((camp) => [
      camp,
      {
        limit: [camp, 2] as [number, number],
        rankId: 1,
        layer: numbered(Array.from({ length: LAYERS }, (_, i) => layer(i + 1))),
      },
    ]),
  ),
)
/**
 * One number in `rank` stands for a single place, two for the first and last of a band. The bands
 * must stay joined; after place 100 there is no row.
 */
export const lszlRank = table<typeof getLszlRank>()({
  1: {
    places: {
      1: { rank: [1], reward: things([JADE, 800], [PLAQUE, 5], [TOKEN, 500]) },
      2: { rank: [2], reward: things([JADE, 600], [PLAQUE, 4], [TOKEN, 400]) },
      3: { rank: [3], reward: things([JADE, 500], [PLAQUE, 3], [TOKEN, 350]) },
      4: { rank: [4, 10], reward: things([JADE, 350], [PLAQUE, 2], [TOKEN, 280]) },
      5: { rank: [11, 30], reward: things([JADE, 200], [PLAQUE, 1], [TOKEN, 200]) },
      6: { rank: [31, 100], reward: things([JADE, 100], [SUMMONS, 3], [TOKEN, 120]) },
    },
  },
})

/** By kind of advice: what it raises, or heals. Three grades each, in percent. */
export const RAISES: Record<number, number | undefined> = {
  1: AttributeType.ATTACK,
  2: AttributeType.DEFENCE,
  3: AttributeType.SPEED,
  4: AttributeType.CRIT,
}
/**
 * This kind is left out of RAISES, so looking it up there gives undefined: it raises no attribute.
 */
export const HEALS = 5
const WORDS: Record<number, string> = {
  1: '全体武将攻击',
  2: '全体武将防御',
  3: '全体武将速度',
  4: '全体武将暴击',
  [HEALS]: '立即恢复全体武将生命',
}
const GRADES = [10, 20, 30]
const mark = (num: number) => `<font color='#6dc9a4'>${num}%</font>`
/**
 * Rows are kept by kind and then by grade from 1. Object.entries hands out the kinds as text,
 * hence the Number calls before comparing or storing them.
 */
export const lszlBuff = table<() => { subId: Record<number, NonNullable<ReturnType<typeof getLszlBuffSubId>>> }>()(
  Object.fromEntries(
    Object.entries(WORDS).map(([kind, words]) => [
      kind,
      {
        subId: Object.fromEntries(
          GRADES.map((grade, i) => {
            // Healing counts double: its grades are 20, 40 and 60 percent, against 10, 20 and 30
            // for the attributes. The text is made from the same value, so the two agree.
            const value = Number(kind) === HEALS ? 2 * grade : grade
            return [
              i + 1,
              { value, desc: `${words}${Number(kind) === HEALS ? '' : '提升'}${mark(value)}`, icon: Number(kind), color: Number(kind) },
            ]
          }),
        ),
      },
    ]),
  ),
)

const LEADERS = [105, 204, 303, 404, 403]
/**
 * Shared with whoever starts the fight, since the battles below are held under these ids, 870001
 * to 870020.
 */
export const battleOf = (n: number) => 870_000 + n
// Strength runs from 16 on layer 1 to 92 on layer 20. The leader is picked by the remainder, so
// layer 1 has the second of the list, 204, and layer 5 the first, 105.
for (let n = 1; n <= LAYERS; n++) hold(battleOf(n), 12 + 4 * n, LEADERS[n % LEADERS.length]!)
