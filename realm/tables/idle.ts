import { PC } from '#state/function-ids'
import { functionOpen } from './functionOpen'
import { item, itemNew, reward, USE } from './itemNew'
import { extend, table } from './rows'

extend(functionOpen, { [PC.QUICK_CHALLENGE]: { name: '快速作战' } })
extend(itemNew, {
  100001: item('突破石', 'ore', 5, '武将突破时所需的灵石。'),
  100016: item('快速作战令', 'drum', 5, '使用后立即获得120分钟挂机收益，不消耗快速作战次数。', { useType: USE.fight, label: 3 }),
})

/** Single fights that raise idle income for good. `mainId`: the stage that must be reached; `value`: the fight value that it takes. */
const test = (mainId: number, value: number, bonus: number, ...show: [id: number, num: number][]) => ({
  mainId,
  value,
  bonus,
  battleId: mainId,
  show: show.map((one) => reward(...one)),
})
export const levelTest = table()({
  1: test(30105, 20_000, 500, [1, 50_000], [1012, 10], [2, 50]),
  2: test(30203, 60_000, 500, [1, 100_000], [1013, 10], [2, 100]),
  3: test(30301, 150_000, 1000, [1, 200_000], [1015, 1], [1010, 5], [2, 150]),
})
