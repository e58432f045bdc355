import { reward } from './itemNew'
import { table } from './rows'
import { PLACE } from './system'

/** What tasks count, by the number that the client knows. */
export const COUNT = {
  login: 102,
  stages: 104,
  chat: 106,
  level: 108,
  spent: 116,
  recruits: 125,
  chests: 128,
  quickBattles: 130,
  pages: 151,
}

const PLACES: Record<number, number> = {
  [COUNT.recruits]: PLACE.recruit,
  [COUNT.spent]: PLACE.recruit,
  [COUNT.chests]: PLACE.bag,
}
/** Where it is done: if nowhere else, on the battle field. */
export const placeOf = (count: number) => PLACES[count] ?? PLACE.stages

type Award = [id: number, num: number][]
const task =
  (type: number, activity: number) =>
  (name: string, taskType: number, num: number, ...award: Award) => ({
    type,
    activity,
    name,
    taskType,
    num,
    need: 0,
    award: award.map((one) => reward(...one)),
    level: 1,
    days: 0,
    jumpId: placeOf(taskType),
  })
const daily = task(1, 20)
const weekly = task(2, 30)
const main = task(3, 0)
/** For clearing stages of the story. */
const stages = (num: number, ...award: Award) => task(5, 0)(`通关${num}个主线关卡`, COUNT.stages, num, ...award)

const rows = table()({
  1001: daily('登录游戏', COUNT.login, 1, [1, 10_000]),
  1002: daily('开启3个宝箱', COUNT.chests, 3, [1020, 5]),
  1003: daily('进行快速作战1次', COUNT.quickBattles, 1, [1, 5000]),
  1004: daily('通关主线关卡3次', COUNT.stages, 3, [1012, 3]),
  1005: daily('消耗100玉币', COUNT.spent, 100, [1010, 1]),
  2001: weekly('累计登录5天', COUNT.login, 5, [2, 100]),
  2002: weekly('开启20个宝箱', COUNT.chests, 20, [1013, 3]),
  2003: weekly('招募武将10次', COUNT.recruits, 10, [1011, 1]),
  3000: main('通关1个主线关卡', COUNT.stages, 1, [1, 10_000], [2, 20]),
  3001: main('主公等级达到5级', COUNT.level, 5, [2, 50]),
  3002: main('主公等级达到10级', COUNT.level, 10, [2, 100], [1010, 2]),
  5001: stages(1, [1, 20_000]),
  5002: stages(2, [1012, 10]),
  5003: stages(3, [2, 50]),
  5004: stages(4, [1010, 3]),
  5005: stages(6, [1013, 10], [1, 50_000]),
  5006: stages(10, [1011, 1], [2, 100]),
  5007: stages(15, [1015, 1], [1012, 20]),
  5008: stages(20, [1011, 2], [2, 200]),
  3003: main('累计开启50个宝箱', COUNT.chests, 50, [1015, 1]),
})

export { rows as task }
