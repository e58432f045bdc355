import { functionOpen } from '../functionOpen'
import { reward } from '../itemNew'
import { extend, table } from '../rows'

const ONLINE = 820
extend(functionOpen, { [ONLINE]: { name: '在线奖励' } })

const after = (minute: number, id: number, num: number) => ({ minute, reward: [reward(id, num)] })
export const onlineRewards = table()({
  1: after(1, 1, 5000),
  2: after(5, 1012, 2),
  3: after(10, 1, 20_000),
  4: after(20, 1013, 3),
  5: after(30, 2, 30),
  6: after(45, 1010, 1),
  7: after(60, 1002, 3),
  8: after(90, 2, 50),
  9: after(120, 1011, 1),
})
