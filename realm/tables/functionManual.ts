import { PC } from '#state/function-ids'
import { functionIcon, icon, MORE } from './functionIcon'
import { functionOpen } from './functionOpen'
import { reward } from './itemNew'
import { extend, table } from './rows'
import { COUNT, placeOf } from './task'

extend(functionOpen, { [PC.NOTEBOOK]: { name: '功能手册' } })
extend(functionIcon, { 567: icon(PC.NOTEBOOK, MORE, 20, 0, ['手册', 'book-people']) })

type Things = [id: number, num: number][]
const things = (all: Things) => all.map((one) => reward(...one))
/** The pages of the notebook. */
const [GROWTH, FIGHTS, PEOPLE] = [1, 2, 3]
const entry = (
  [type, functionOpen, functionType]: [number, number, number],
  des: string,
  [name, kind, param]: [string, number, number],
  open: Things,
  task: Things,
) => ({
  type,
  functionOpen,
  functionType,
  des,
  jumpId: placeOf(kind),
  openReward: things(open),
  taskReward: things(task),
  taskId: { [kind]: { name, param, demand: 0 } },
})
export const functionManual = table()({
  1: entry([GROWTH, PC.BAG_ID, 1], '行军所得尽在囊中，宝箱丹药皆可使用。', ['开启3个宝箱', COUNT.chests, 3], [[1, 5000]], [[1002, 1]]),
  2: entry([GROWTH, PC.TASK, 2], '每日完成军务，积累活跃可开启宝箱。', ['累计登录2天', COUNT.login, 2], [[1, 5000]], [[1012, 3]]),
  3: entry([FIGHTS, PC.QUICK_CHALLENGE, 3], '立即获得两个时辰的挂机收益。', ['快速作战2次', COUNT.quickBattles, 2], [[1, 8000]], [[2, 20]]),
  4: entry([PEOPLE, PC.FRIEND_ID, 4], '结交天下豪杰，互赠友情点。', ['招募武将3次', COUNT.recruits, 3], [[17, 10]], [[17, 30]]),
})
