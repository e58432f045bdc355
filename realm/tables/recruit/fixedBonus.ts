/*
 * Sets up a timed recruit in which the player first picks a target, a fighter or PEACH, and then
 * draws for it. fixedBonus holds the targets, costs and pool; fixedBonusS is derived from its
 * select list and gives every target its own ladder of rewards, so the order of the two
 * declarations matters. fixedBonusF is built from the whole fighter table instead and says what to
 * show for each fighter. The item, event and packs are registered on import.
 */
import type { getFixedBonus, getFixedBonusF, getFixedBonusGift, getFixedBonusS } from '#features/recruit/directed-wish/directed-wish.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { currencyDisplay } from '../currencyDisplay'
import { addEvent, rounds } from '../event'
import { fighter } from '../fighter'
import { MORE } from '../functionIcon'
import { item, itemNew, reward } from '../itemNew'
import './recruit' // the tallies
import { extend, table } from '../rows'
import { CHEST, JADE, PEACH, PLAQUE, TALLY } from '../things'

const TOKEN = 1101
extend(itemNew, { [TOKEN]: item('许愿灯', 'lantern', 6, '点灯许愿，心之所向，终有回响。') })
extend(currencyDisplay, { 9: { judge: [TOKEN, JADE] } })
addEvent(PC.FIXEDBONUS, {
  name: '定向许愿',
  id: 910,
  playerLv: 3,
  icon: [MORE, 3, 0, ['许愿', 'lantern-feast']],
  gives: ['fixedBonusGift'],
  help: {
    907001:
      '先选择一名武将或一件珍宝许愿，再进行招募。<br/>每次招募都会累计许愿次数，达到指定次数可领取额外奖励。<br/>更换许愿目标后，当前次数进度将会重置。<br/>已招募到的目标，本次活动内不可再次许愿。',
  },
  runs: rounds(14, 14),
})
extend(charge, { 111: pack('许愿礼包·壹', 600), 112: pack('许愿礼包·贰', 6800) })

const price = (num: number) => ({ id: TOKEN, num })
const chance = (probability: string, id: number, num: number) => ({ reward: [{ id, num }], type: 1, probability })
/**
 * The pool's chances add up to 100%. Two rows have an empty reward, the 2% one of type 2 and the
 * 5% one of type 1, so a reader of the pool must not count on a first entry.
 */
export const fixedBonus = table<typeof getFixedBonus>()({
  1: {
    charge: 1,
    select: [201, 202, 203, 101, 102, 301, 302, 401, 402, 501, PEACH].map((id) => reward(id, 1)),
    free: 1,
    jade: 100,
    cost1: [price(1), { id: JADE, num: 200 }],
    cost10: [price(10), { id: JADE, num: 2000 }],
    goods: [PEACH, CHEST],
    pool: [
      { reward: [], type: 2, probability: '2%' },
      chance('5%', CHEST, 1),
      chance('8%', 1011, 1),
      chance('15%', 1015, 2),
      chance('20%', 1013, 3),
      chance('20%', 1006, 5),
      { reward: [], type: 1, probability: '5%' },
      chance('25%', 1021, 10),
    ],
  },
})
const steps = {
  10: { id: PLAQUE, num: 2 },
  20: { id: TALLY, num: 10 },
  30: { id: PLAQUE, num: 5 },
  50: { id: CHEST, num: 2 },
  80: { id: CHEST, num: 5 },
}
/**
 * Targets share the steps from 10 to 80 and differ at 100, which brings the target itself: 201
 * gets { id: 201, num: 1 } there. A target added to select gets its ladder without further work.
 */
export const fixedBonusS = table<typeof getFixedBonusS>()(
  Object.fromEntries(fixedBonus[1]!.select.map(({ id }) => [id, { times: { ...steps, 100: { id, num: 1 } } }])),
)
/** Whoever doesn't come himself may send his camp's tallies. */
const TALLIES: Record<number, number> = { 1: 1104, 2: 1105, 3: 1106 }
/**
 * Camps 1 to 3 show their own tally, camp 1 for instance 1104; a fighter of another camp falls
 * back to 1011. PEACH is no fighter and needs a row by hand.
 */
export const fixedBonusF = table<typeof getFixedBonusF>()({
  [PEACH]: { show: [{ id: CHEST, num: 1 }] },
  ...Object.fromEntries(Object.values(fighter).map(({ id, camp }) => [id, { show: [{ id: TALLIES[camp] ?? 1011, num: 1 }] }])),
})
const gift = (times: number, type: number, chargeId: number, ...reward: { id: number; num: number }[]) => ({
  reward,
  times,
  type,
  chargeId,
})
export const fixedBonusGift = table<typeof getFixedBonusGift>()({
  1: {
    gifts: {
      1: gift(1, 1, 0, { id: TOKEN, num: 1 }),
      2: gift(3, 2, 111, { id: TOKEN, num: 5 }, { id: JADE, num: 60 }),
      3: gift(5, 2, 112, { id: TOKEN, num: 60 }, { id: JADE, num: 680 }, { id: CHEST, num: 1 }),
    },
  },
})
