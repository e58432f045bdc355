/*
 * Sets up a timed draw for heroes: its two items, its event, its charge packs and four tables of
 * rows. Row 1 of drawC is the hub: its bpId and taskId carry the number of the row in drawCBp and
 * drawCTask, while drawCLib lists what may come out and with what chance. Small builders give the
 * rows their shape, and their place in the list gives them their id. The extend and addEvent calls
 * run on import, so the shared tables gain these entries only once this module has loaded.
 */
import type { getDrawC, getDrawCBp, getDrawCLib, getDrawCTask } from '#features/recruit/draw-hero/draw-hero.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { MORE } from '../functionIcon'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { COUNT } from '../task'
import { CHEST, JADE, PEACH, PILL, PLAQUE, SUMMONS, TALLY, TONIC, things } from '../things'

const GONG = 1141
const STAR = 1142
extend(itemNew, {
  [GONG]: item('聚将锣', 'gong', 6, '锣声一响，群英毕至。可于聚宝点将中点将一次。'),
  [STAR]: item('将星符', 'talisman', 5, '每次点将所得，可在聚宝点将中换取珍宝。'),
})
addEvent(PC.DRAW_GEN, {
  name: '聚宝点将',
  id: 2047,
  playerLv: 12,
  icon: [MORE, 7, 0, ['点将', 'gong-people']],
  gives: ['drawC', 'drawCBp', 'drawCLib'],
  sells: [GONG],
  runs: rounds(14, 14),
})
/**
 * These ids are used twice, as keys of the packs below and as chargeId in drawC or drawCBp, so the
 * constants keep both ends in step.
 */
const PASS = 541
const SMALL = 542
const MIDDLE = 543
const LARGE = 544
extend(charge, {
  [PASS]: pack('聚宝战令', 3000),
  [SMALL]: pack('点将礼包·壹', 600),
  [MIDDLE]: pack('点将礼包·贰', 3000),
  [LARGE]: pack('点将礼包·叁', 9800),
})

/**
 * Ids come from position, counted from 1: numbered(a, b) gives { 1: a, 2: b }. A row put in the
 * middle moves the id of those after it, so new rows belong at the end.
 */
const numbered = <R>(...rows: R[]) => Object.fromEntries(rows.map((row, i) => [i + 1, row])) as Record<number, R>
const GUANYU = 201
const ZHAOYUN = 203
const CAOCAO = 101
const ZHOUYU = 301
const LVBU = 401

/** Each draw leaves it besides. */
export const leftOver = { id: STAR, num: 1 }
const reached = (times: number, ...reward: [id: number, num: number][]) => ({ times, reward: things(...reward) })
const gift = (times: number, chargeId: number, ...reward: [id: number, num: number][]) => ({ times, chargeId, reward: things(...reward) })
/**
 * Prices are in STAR. With one STAR left by a draw, a price of 200 takes the leavings of 200
 * draws.
 */
const good = (id: number, num: number, price: number, times: number) => ({
  item: things([id, num]),
  price: things([STAR, price]),
  times,
})
export const drawC = table<typeof getDrawC>()({
  1: {
    hero: LVBU,
    cost2: [
      { id: GONG, num: 1 },
      { id: JADE, num: 200 },
    ],
    jadeTimes: 50,
    bpId: 1,
    taskId: 1,
    dailyRewardId: 1,
    accumulate: numbered(
      reached(10, [GONG, 1], [PILL, 5]),
      reached(30, [GONG, 3], [SUMMONS, 5]),
      reached(50, [PLAQUE, 2], [TALLY, 5]),
      reached(100, [PLAQUE, 5], [CHEST, 1]),
      reached(200, [PEACH, 1], [PLAQUE, 10]),
      reached(300, [LVBU, 1], [PEACH, 2]),
    ),
    gifts: numbered(
      gift(2, 0, [GONG, 1]),
      gift(3, SMALL, [GONG, 5], [JADE, 60]),
      gift(3, MIDDLE, [GONG, 25], [JADE, 300], [TALLY, 3]),
      gift(0, LARGE, [GONG, 88], [JADE, 980], [CHEST, 1]),
    ),
    goods: numbered(
      good(LVBU, 1, 200, 1),
      good(PEACH, 1, 120, 2),
      good(CHEST, 1, 40, 5),
      good(PLAQUE, 1, 20, 10),
      good(GONG, 1, 10, 10),
      good(TALLY, 1, 8, 20),
      good(PILL, 1, 2, 0),
    ),
  },
})

const stage = (need: number, ...reward: [id: number, num: number][]) => ({ need, reward: things(...reward) })
/**
 * rewardShow is a sum of the stages kept by hand: the gongs are 2 + 3 + 5 + 8 + 12 = 30, the jade
 * 50 + 150 + 300 + 500 = 1000. Only the 10 PILL of stage 100 are left out. Change a stage and the
 * sum must follow.
 */
export const drawCBp = table<typeof getDrawCBp>()({
  1: {
    chargeId: PASS,
    pic: 'zhaocai01',
    rewardShow: things([PEACH, 1], [PLAQUE, 10], [GONG, 30], [JADE, 1000], [CHEST, 3]),
    subId: numbered(
      stage(50, [GONG, 2], [JADE, 50]),
      stage(100, [GONG, 3], [PILL, 10]),
      stage(200, [PLAQUE, 2], [JADE, 150]),
      stage(300, [GONG, 5], [CHEST, 1]),
      stage(450, [PLAQUE, 3], [JADE, 300]),
      stage(600, [GONG, 8], [CHEST, 1]),
      stage(800, [PLAQUE, 5], [JADE, 500]),
      stage(1000, [PEACH, 1], [GONG, 12], [CHEST, 1]),
    ),
  },
})
/**
 * The {1} in the text marks the place of num. Unlike the other rewards here, this one is a bare
 * number; the six rows come to 80.
 */
const task = (sce: string, type: number, num: number, reward: number) => ({ sce, type, num, reward })
export const drawCTask = table<typeof getDrawCTask>()({
  1: {
    subId: numbered(
      task('登录游戏', COUNT.login, 1, 10),
      task('招募武将{1}次', COUNT.recruits, 10, 20),
      task('快速作战{1}次', COUNT.quickBattles, 2, 10),
      task('开启{1}个宝箱', COUNT.chests, 5, 10),
      task('通关主线关卡{1}次', COUNT.stages, 3, 10),
      task('消耗{1}玉币', COUNT.spent, 500, 20),
    ),
  },
})
/**
 * The chance is text, so nothing adds it up here. The rows make 100% and must be balanced by hand.
 */
const chance = (previewProb: string, id: number, num = 1) => ({ previewProb, reward: things([id, num]) })
export const drawCLib = table<typeof getDrawCLib>()({
  1: {
    subId: numbered(
      chance('1%', LVBU),
      chance('1.5%', GUANYU),
      chance('1.5%', ZHAOYUN),
      chance('1.5%', CAOCAO),
      chance('1.5%', ZHOUYU),
      chance('3%', PLAQUE),
      chance('5%', CHEST),
      chance('15%', SUMMONS),
      chance('20%', PILL, 3),
      chance('25%', TONIC, 5),
      chance('25%', 1021, 10),
    ),
  },
})
