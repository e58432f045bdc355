import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { functionOpen } from '../functionOpen'
import { item, itemNew, reward, USE } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, HERO_EXP, JADE, PEACH, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'

extend(functionOpen, { [PC.QUICK_CHALLENGE]: { name: '快速作战' } })
const LORD_EXP = 4
const TRAVEL = 6
/** Whoever is too young for the next stage can't earn experience there. */
const EARNED = [COIN, HERO_EXP, LORD_EXP, TRAVEL, BREAKSTONE]
extend(system, { [PC.QUICK_CHALLENGE]: { name: '快速作战', functionId: PC.QUICK_CHALLENGE, linkID: PC.QUICK_CHALLENGE, gives: EARNED } })
extend(itemNew, {
  100016: item('快速作战令', 'drum', 5, '使用后立即获得120分钟挂机收益，不消耗快速作战次数。', { useType: USE.fight, label: 3 }),
})

/** Single fights that raise idle income for good. `mainId`: the stage that must be reached; `value`: the fight value that it takes. */
const test = (mainId: number, power: number, leader: number, bonus: number, ...show: [id: number, num: number][]) => {
  const battleId = 71 * 100_000 + mainId
  return { mainId, value: hold(battleId, power, leader, 5), bonus, battleId, show: show.map((one) => reward(...one)) }
}
export const levelTest = table()({
  1: test(30105, 6, 105, 500, [COIN, 50_000], [SCROLL, 10], [JADE, 50]),
  2: test(30203, 18, 303, 500, [COIN, 100_000], [PILL, 10], [JADE, 100]),
  3: test(30301, 30, 205, 1000, [COIN, 200_000], [TALLY, 1], [SUMMONS, 5], [JADE, 150]),
  4: test(30401, 40, 103, 1000, [COIN, 300_000], [TALLY, 2], [PLAQUE, 2], [JADE, 200]),
  5: test(30501, 56, 401, 1000, [COIN, 400_000], [TALLY, 3], [PLAQUE, 3], [JADE, 300]),
  6: test(30701, 74, 101, 500, [COIN, 500_000], [TALLY, 3], [PLAQUE, 2], [JADE, 300]),
  7: test(30901, 92, 203, 500, [COIN, 600_000], [TALLY, 4], [PLAQUE, 3], [JADE, 350]),
  8: test(31101, 108, 301, 500, [COIN, 800_000], [TALLY, 4], [PLAQUE, 3], [JADE, 400]),
  9: test(31301, 126, 102, 1000, [COIN, 1_000_000], [PEACH, 1], [PLAQUE, 5], [JADE, 500]),
})
