import { table } from '../rows'
import { COUNT, placeOf } from '../task'

/** How events say what they ask for. */
const REQUIREMENTS: Record<number, string> = {
  [COUNT.login]: '累计登录{0}天',
  [COUNT.today]: '今日登录游戏',
  [COUNT.stages]: '通关主线关卡{0}次',
  [COUNT.spent]: '累计消耗{0}玉币',
  [COUNT.recruits]: '招募武将{0}次',
  [COUNT.chests]: '开启{0}个宝箱',
  [COUNT.quickBattles]: '快速作战{0}次',
}
/** `count` 1: the target is a place to reach from above, as in a ranking. */
export const taskTypeNew = table()(
  Object.fromEntries(
    Object.values(COUNT).map((id) => [id, { count: 0, requirement: REQUIREMENTS[id] ?? '', system: [{ system: placeOf(id) }] }]),
  ),
)
