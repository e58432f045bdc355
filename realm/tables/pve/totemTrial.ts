/*
 * Builds a trial of fifteen layers for each of five camps, with the limits on daily tries and the
 * weekly ranking rewards. At load, campOf makes a camp's layers through layerOf, which picks a
 * guard from that camp's fighters and registers the fight. The number that hold returns goes into
 * the row, so the table depends on fighter being filled before this module runs.
 */
import { CARD, HARDER, PRICES, TRIES } from '#features/pve/totem-trial/rules'
import type { getTotemP, totemRRows } from '#features/pve/totem-trial/totem-trial.tables'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { privilegeNew } from '../commerce/privileges'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { JADE, PILL, TALLY, TONIC } from '../things'
import { tipsShow } from '../tipsShow'
import { STARS } from './stargazing'

extend(functionOpen, { [PC.TOTEMFIGHT]: { name: '图腾试炼', playerLv: 13 } })
extend(system, {
  [PC.TOTEMFIGHT]: { name: '图腾试炼', functionId: PC.TOTEMFIGHT, linkID: PC.TOTEMFIGHT, gives: ['totemP', 'totemR'] },
})
extend(tipsShow, {
  908001: {
    text: '各阵营的图腾每周开启数日，从底层起逐层唤醒。<br/>挑战与扫荡都消耗一次挑战次数；首次通关的奖励加倍。<br/>唤醒整座图腾后，次日可从头再战，难度与奖励随之提升。<br/>通关与扫荡获得积分，每周一按积分排名发放奖励。',
  },
})

/** How often a day one can try, and how many further tries are sold; the card raises both. */
const FREE = 5
const SOLD = 3
const AT_ONCE = 33_003
extend(factors, {
  [TRIES]: { value: `${FREE},${SOLD}` },
  [PRICES]: { value: '[50,80,120,160,200,250]' },
  [HARDER]: { value: '5000' },
  [AT_ONCE]: { value: '12000' },
})
extend(privilegeNew, {
  5: {
    function: [
      { type: CARD.free, value: 8 },
      { type: CARD.buy, value: 6 },
    ],
  },
})

/**
 * Must stay below 100, the distance between two camps' battle numbers: camp 1, layer 15 is 920,115
 * and camp 2 begins after 920,200.
 */
const LAYERS = 15
/** The fight for a layer. */
export const battleOf = (camp: number, layer: number) => 920_000 + 100 * camp + layer
/**
 * Power rises by 3 a layer, from 12 to 54, and the camp's guards take turns. A camp without
 * fighters would fail here at load, as there is no guard to read an id from. Layer 15 gives 6
 * PILL, 8 TONIC and, being divisible by both 5 and 3, 1 TALLY and 1 STARS.
 */
const layerOf = (camp: number, layer: number) => {
  const guards = Object.values(fighter).filter((one) => one.camp === camp)
  const valueF = hold(battleOf(camp, layer), 9 + 3 * layer, guards[layer % guards.length]!.id)
  const reward = [
    { id: PILL, num: 1 + Math.floor(layer / 3) },
    { id: TONIC, num: 1 + Math.floor(layer / 2) },
    ...(layer % 5 ? [] : [{ id: TALLY, num: 1 }]),
    ...(layer % 3 ? [] : [{ id: STARS, num: 1 }]),
  ]
  // With each completion one more of everything, and a tenth more power.
  return { valueF, para: [20_000, 2000 * valueF] as const, reward }
}
const campOf = (camp: number, day: number[], show: string, upShow: string) => ({
  camp,
  day,
  show,
  upShow,
  layer: numbered(Array.from({ length: LAYERS }, (_, i) => layerOf(camp, i + 1))),
})
/**
 * The keys are camp numbers, so 4 is simply absent. The days overlap so that at least two camps
 * are open on each, and three on day 7.
 */
export const totemP = table<typeof getTotemP>()({
  1: campOf(1, [1, 4, 7], 'caocao', '魏国武将克制蜀国武将，不宜派蜀国武将出战'),
  2: campOf(2, [2, 5, 7], 'guanyu', '魏国武将克制蜀国武将'),
  3: campOf(3, [3, 6, 7], 'zhouyu', '蜀国武将克制吴国武将'),
  5: campOf(5, [1, 3, 5], 'zuoci', '魔将克制神将'),
  6: campOf(6, [2, 4, 6], 'lvbu', '神将克制魔将'),
})
/**
 * TALLY follows from the jade, one for each 200 begun: 1000 gives 5 and 200 gives 1.
 */
const place = (first: number, last: number, jade: number) => ({
  rank: [first, last] as const,
  reward: [
    { id: JADE, num: jade },
    { id: TALLY, num: Math.ceil(jade / 200) },
  ],
})
export const totemR = table<(id: number) => ReturnType<typeof totemRRows>[number]>()({
  1: place(1, 1, 1000),
  2: place(2, 2, 800),
  3: place(3, 3, 600),
  4: place(4, 10, 400),
  5: place(11, 50, 200),
})
