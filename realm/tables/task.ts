import { reward } from './itemNew'
import { table } from './rows'
import { PLACE } from './system'

/** What tasks count, by the number that the client knows. */
export const COUNT = {
  /** Income claimed of the idle heroes. */
  income: 101,
  login: 102,
  stages: 104,
  chat: 106,
  level: 108,
  heroes: 109,
  spent: 116,
  recruits: 125,
  /** Levels that heroes were raised by, and the highest that one has. */
  raised: 126,
  heroLevel: 127,
  chests: 128,
  breaks: 129,
  quickBattles: 130,
  worn: 148,
  pages: 151,
  /** Points of the daily tasks, which the honour pass counts. */
  activity: 152,
  /** Of towers, climbed; and daily copies, fought or swept. */
  floors: 153,
  copies: 154,
  /** What members do for their legion. */
  donations: 155,
  bandits: 156,
  blessings: 157,
  packets: 158,
  studies: 159,
  supplies: 160,
  /** In the war of the camps: fights, defenders beaten, cities taken, defences held, others sent, income fetched. */
  warFights: 171,
  warAttacks: 172,
  warCities: 173,
  warDefences: 174,
  warOrders: 175,
  warIncome: 176,
}

const PLACES: Record<number, number> = {
  [COUNT.recruits]: PLACE.recruit,
  [COUNT.spent]: PLACE.recruit,
  [COUNT.chests]: PLACE.bag,
  [COUNT.heroes]: PLACE.recruit,
  [COUNT.heroLevel]: PLACE.heroes,
  [COUNT.breaks]: PLACE.heroes,
  [COUNT.worn]: PLACE.heroes,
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
  // its chests are those that the next one asks for
  1001: daily('登录游戏', COUNT.login, 1, [1002, 3]),
  1002: daily('开启3个宝箱', COUNT.chests, 3, [1020, 5]),
  1003: daily('进行快速作战1次', COUNT.quickBattles, 1, [1, 5000]),
  1004: daily('通关主线关卡3次', COUNT.stages, 3, [1012, 3]),
  1005: daily('消耗100玉币', COUNT.spent, 100, [1010, 1]),
  2001: weekly('累计登录5天', COUNT.login, 5, [2, 100]),
  2002: weekly('开启20个宝箱', COUNT.chests, 20, [1013, 3]),
  2003: weekly('招募武将10次', COUNT.recruits, 10, [1011, 1]),
  // enough for the levels to which the guide leads next
  3000: main('通关1个主线关卡', COUNT.stages, 1, [3, 1500], [2, 20]),
  3001: main('主公等级达到5级', COUNT.level, 5, [2, 50]),
  3002: main('主公等级达到10级', COUNT.level, 10, [2, 100], [1010, 2]),
  3010: main('招募武将1次', COUNT.recruits, 1, [3, 500], [1010, 2]),
  3011: main('麾下武将达到5名', COUNT.heroes, 5, [3, 800], [1010, 1]),
  3012: main('一名武将达到5级', COUNT.heroLevel, 5, [3, 800]),
  3013: main('武将穿戴4件装备', COUNT.worn, 4, [3, 1000], [2, 30]),
  3014: main('通关5个主线关卡', COUNT.stages, 5, [3, 1500], [1010, 2]),
  3015: main('进行快速作战1次', COUNT.quickBattles, 1, [3, 2000]),
  3016: main('一名武将达到10级', COUNT.heroLevel, 10, [3, 2000], [1010, 2]),
  3017: main('通关10个主线关卡', COUNT.stages, 10, [3, 4000], [1015, 1]),
  3018: main('一名武将达到20级', COUNT.heroLevel, 20, [1015, 1]),
  3019: main('武将突破1次', COUNT.breaks, 1, [3, 6000], [1015, 1]),
  3020: main('招募武将20次', COUNT.recruits, 20, [1011, 1], [2, 100]),
  3021: main('通关20个主线关卡', COUNT.stages, 20, [3, 12_000], [1015, 3]),
  3022: main('通关30个主线关卡', COUNT.stages, 30, [3, 20_000], [1015, 5]),
  5001: stages(1, [1, 20_000]),
  5002: stages(2, [1012, 10]),
  5003: stages(3, [2, 50]),
  5004: stages(4, [1010, 3]),
  5005: stages(6, [1013, 10], [1, 50_000]),
  5006: stages(10, [1011, 1], [2, 100]),
  5007: stages(15, [1015, 1], [1012, 20]),
  5008: stages(20, [1011, 2], [2, 200]),
  5009: stages(30, [1011, 3], [1015, 3], [2, 300]),
  5010: stages(40, [1011, 4], [1015, 4], [2, 400]),
  5011: stages(50, [1011, 5], [1015, 5], [2, 500]),
  3003: main('累计开启50个宝箱', COUNT.chests, 50, [1015, 1]),
})

export { rows as task }
/** The tasks of the story, each the next worthwhile thing once the one before it is done. */
export const storyTasks = [...[3000, 3010, 3011, 3012, 3013, 3014, 3001, 3015, 3016, 3017, 3018, 3019], ...[3002, 3020, 3021, 3022, 3003]]
