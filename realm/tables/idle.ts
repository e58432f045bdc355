import { PC } from '#state/function-ids'
import { functionOpen } from './functionOpen'
import { hold } from './holds'
import { item, itemNew, reward, USE } from './itemNew'
import { extend, table } from './rows'
import { system } from './system'

extend(functionOpen, { [PC.QUICK_CHALLENGE]: { name: '快速作战' } })
extend(system, { [PC.QUICK_CHALLENGE]: { name: '快速作战', functionId: PC.QUICK_CHALLENGE, linkID: PC.QUICK_CHALLENGE, gives: [] } })
extend(itemNew, {
  100016: item('快速作战令', 'drum', 5, '使用后立即获得120分钟挂机收益，不消耗快速作战次数。', { useType: USE.fight, label: 3 }),
})

/** Single fights that raise idle income for good. `mainId`: the stage that must be reached; `value`: the fight value that it takes. */
const test = (mainId: number, power: number, leader: number, bonus: number, ...show: [id: number, num: number][]) => {
  const battleId = 71 * 100_000 + mainId
  return { mainId, value: hold(battleId, power, leader, 5), bonus, battleId, show: show.map((one) => reward(...one)) }
}
export const levelTest = table()({
  1: test(30105, 6, 105, 500, [1, 50_000], [1012, 10], [2, 50]),
  2: test(30203, 18, 303, 500, [1, 100_000], [1013, 10], [2, 100]),
  3: test(30301, 30, 205, 1000, [1, 200_000], [1015, 1], [1010, 5], [2, 150]),
  4: test(30401, 40, 103, 1000, [1, 300_000], [1015, 2], [1011, 2], [2, 200]),
  5: test(30501, 56, 401, 1000, [1, 400_000], [1015, 3], [1011, 3], [2, 300]),
  6: test(30701, 74, 101, 500, [1, 500_000], [1015, 3], [1011, 2], [2, 300]),
  7: test(30901, 92, 203, 500, [1, 600_000], [1015, 4], [1011, 3], [2, 350]),
  8: test(31101, 108, 301, 500, [1, 800_000], [1015, 4], [1011, 3], [2, 400]),
  9: test(31301, 126, 102, 1000, [1, 1_000_000], [1014, 1], [1011, 5], [2, 500]),
})
