import { PC } from '#state/function-ids'
import { chapters } from './main/mainInsCha'
import { extend, table } from './rows'
import { PLACE, system } from './system'
import { BREAKSTONE, COIN, HERO_EXP, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from './things'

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
  /** Fights in contests between players. */
  duels: 121,
  recruits: 125,
  /** Levels that heroes were raised by, and the highest that one has. */
  raised: 126,
  heroLevel: 127,
  chests: 128,
  breaks: 129,
  quickBattles: 130,
  /** The most stars that a hero has. */
  heroStars: 131,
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
  /** Journeys on which heroes were sent. */
  trips: 161,
  /** Recruits with the higher card alone. */
  greatRecruits: 162,
  /** Materials that the work on pendants uses up. */
  jadeWork: 163,
  /** In the war of the camps: fights, defenders beaten, cities taken, defences held, others sent, income fetched. */
  warFights: 171,
  warAttacks: 172,
  warCities: 173,
  warDefences: 174,
  warOrders: 175,
  warIncome: 176,
  /** Coming into the game on that very day. */
  today: 1381,
}

const PLACES: Record<number, number> = {
  [COUNT.login]: 0,
  [COUNT.today]: 0,
  [COUNT.recruits]: PLACE.recruit,
  [COUNT.spent]: PLACE.recruit,
  [COUNT.chests]: PLACE.bag,
  [COUNT.heroes]: PLACE.recruit,
  [COUNT.heroLevel]: PLACE.heroes,
  [COUNT.heroStars]: PLACE.heroes,
  [COUNT.breaks]: PLACE.heroes,
  [COUNT.worn]: PLACE.heroes,
  [COUNT.quickBattles]: PC.QUICK_CHALLENGE,
  [COUNT.floors]: 40,
  [COUNT.copies]: 13,
  [COUNT.duels]: 17,
  [COUNT.trips]: 522,
  [COUNT.donations]: 512,
  [COUNT.pages]: 204001,
  [COUNT.warFights]: PC.LAND_WAR,
}
/** Where it is done, 0: nowhere; if nothing else is said, on the battle field. */
export const placeOf = (count: number) => PLACES[count] ?? PLACE.stages

type Award = [id: number, num: number][]
/** `level`: of the player, from which on it is listed. */
const task =
  (type: number, activity: number, level = 1) =>
  (name: string, taskType: number, num: number, ...award: Award) => ({
    type,
    activity,
    name,
    taskType,
    num,
    need: 0,
    award: award.map(([id, num]) => ({ id, num })),
    level,
    days: 0,
    jumpId: placeOf(taskType),
  })
const DAILY = 1
const WEEKLY = 2
const MAIN = 3
const daily = task(DAILY, 20)
const weekly = task(WEEKLY, 30)
const main = task(MAIN, 0)
/** Those of functions that open later. Whoever has them need not do all of the others. */
const dailyFrom = (level: number) => task(DAILY, 10, level)
const weeklyFrom = (level: number) => task(WEEKLY, 30, level)
const mainFrom = (level: number) => task(MAIN, 0, level)
/** For clearing stages of the story. */
const stages = (num: number, ...award: Award) => task(5, 0)(`通关${num}个主线关卡`, COUNT.stages, num, ...award)
/** From the sixth chapter on the same things wait at the end of each, and heroes are asked to keep up. */
const later = chapters.map((_, i) => i + 1).slice(5)
const LATER = 3033
const LATER_STAGES = 5012
const laterTasks = later.flatMap((chapter) => [
  main(`一名武将达到${5 * chapter + 35}级`, COUNT.heroLevel, 5 * chapter + 35, [COIN, 20_000 * chapter], [BREAKSTONE, 20 * chapter]),
  main(`通关${10 * chapter}个主线关卡`, COUNT.stages, 10 * chapter, [HERO_EXP, 12_000 * chapter], [PLAQUE, 2]),
])

const rows = table()({
  // its chests are those that the next one asks for
  1001: daily('登录游戏', COUNT.login, 1, [1002, 3]),
  1002: daily('开启3个宝箱', COUNT.chests, 3, [1020, 5]),
  1003: daily('进行快速作战1次', COUNT.quickBattles, 1, [1, 5000]),
  1004: daily('通关主线关卡3次', COUNT.stages, 3, [SCROLL, 3]),
  1005: daily('消耗100玉币', COUNT.spent, 100, [SUMMONS, 1]),
  1006: dailyFrom(6)('领取挂机收益3次', COUNT.income, 3, [1, 20_000]),
  1007: dailyFrom(11)('挑战每日副本2次', COUNT.copies, 2, [PILL, 2]),
  1008: dailyFrom(20)('派武将游历2次', COUNT.trips, 2, [SCROLL, 5]),
  1009: dailyFrom(19)('在军资库供奉1次', COUNT.donations, 1, [1, 30_000]),
  1010: dailyFrom(21)('在竞技场挑战2次', COUNT.duels, 2, [SUMMONS, 1]),
  2001: weekly('累计登录5天', COUNT.login, 5, [2, 100]),
  2002: weekly('开启20个宝箱', COUNT.chests, 20, [PILL, 3]),
  2003: weekly('招募武将10次', COUNT.recruits, 10, [PLAQUE, 1]),
  2004: weeklyFrom(11)('挑战每日副本15次', COUNT.copies, 15, [BREAKSTONE, 200]),
  2005: weeklyFrom(20)('派武将游历10次', COUNT.trips, 10, [SUMMONS, 3]),
  2006: weeklyFrom(21)('在竞技场挑战10次', COUNT.duels, 10, [PLAQUE, 1]),
  // enough for the levels to which the guide leads next
  3000: main('通关1个主线关卡', COUNT.stages, 1, [3, 1500], [2, 20]),
  3001: main('主公等级达到5级', COUNT.level, 5, [2, 50]),
  3002: main('主公等级达到10级', COUNT.level, 10, [JADE, 100], [SUMMONS, 2]),
  3010: main('招募武将1次', COUNT.recruits, 1, [HERO_EXP, 500], [SUMMONS, 2]),
  3011: main('麾下武将达到5名', COUNT.heroes, 5, [HERO_EXP, 800], [SUMMONS, 1]),
  3012: main('一名武将达到5级', COUNT.heroLevel, 5, [3, 800]),
  3013: main('武将穿戴4件装备', COUNT.worn, 4, [3, 1000], [2, 30]),
  3014: main('通关5个主线关卡', COUNT.stages, 5, [HERO_EXP, 1500], [SUMMONS, 2]),
  3015: main('进行快速作战1次', COUNT.quickBattles, 1, [3, 2000]),
  3016: main('一名武将达到10级', COUNT.heroLevel, 10, [HERO_EXP, 2000], [SUMMONS, 2]),
  3017: main('通关10个主线关卡', COUNT.stages, 10, [HERO_EXP, 4000], [BREAKSTONE, 20]),
  3018: main('一名武将达到20级', COUNT.heroLevel, 20, [BREAKSTONE, 20]),
  3019: main('武将突破1次', COUNT.breaks, 1, [HERO_EXP, 6000], [BREAKSTONE, 30]),
  3020: main('招募武将20次', COUNT.recruits, 20, [PLAQUE, 1], [JADE, 100]),
  3021: main('通关20个主线关卡', COUNT.stages, 20, [HERO_EXP, 12_000], [TALLY, 3]),
  3022: main('通关30个主线关卡', COUNT.stages, 30, [HERO_EXP, 20_000], [TALLY, 5]),
  3023: mainFrom(9)('登上试炼塔10层', COUNT.floors, 10, [HERO_EXP, 8000], [SUMMONS, 2]),
  3024: mainFrom(11)('挑战每日副本5次', COUNT.copies, 5, [PILL, 5], [JADE, 50]),
  3025: main('主公等级达到15级', COUNT.level, 15, [JADE, 150], [SUMMONS, 3]),
  3026: main('一名武将达到40级', COUNT.heroLevel, 40, [TALLY, 2]),
  3027: mainFrom(20)('派武将游历5次', COUNT.trips, 5, [SCROLL, 20], [JADE, 80]),
  3028: main('通关40个主线关卡', COUNT.stages, 40, [HERO_EXP, 40_000], [TALLY, 5]),
  3029: mainFrom(19)('在军资库供奉3次', COUNT.donations, 3, [SUMMONS, 3]),
  3030: mainFrom(21)('在竞技场挑战10次', COUNT.duels, 10, [PLAQUE, 2]),
  3031: main('主公等级达到25级', COUNT.level, 25, [JADE, 300], [PLAQUE, 2]),
  3032: main('通关50个主线关卡', COUNT.stages, 50, [HERO_EXP, 60_000], [PLAQUE, 5]),
  5001: stages(1, [1, 20_000]),
  5002: stages(2, [SCROLL, 10]),
  5003: stages(3, [2, 50]),
  5004: stages(4, [SUMMONS, 3]),
  5005: stages(6, [PILL, 10], [COIN, 50_000]),
  5006: stages(10, [PLAQUE, 1], [JADE, 100]),
  5007: stages(15, [TALLY, 1], [SCROLL, 20]),
  5008: stages(20, [PLAQUE, 2], [JADE, 200]),
  5009: stages(30, [PLAQUE, 3], [TALLY, 3], [JADE, 300]),
  5010: stages(40, [PLAQUE, 4], [TALLY, 4], [JADE, 400]),
  5011: stages(50, [PLAQUE, 5], [TALLY, 5], [JADE, 500]),
  ...Object.fromEntries(laterTasks.map((row, i) => [LATER + i, row])),
  ...Object.fromEntries(later.map((chapter, i) => [LATER_STAGES + i, stages(10 * chapter, [PLAQUE, 5], [TALLY, 5], [JADE, 500])])),
  3003: main('累计开启50个宝箱', COUNT.chests, 50, [TALLY, 1]),
})

export { rows as task }
/** The tasks of the story, each the next worthwhile thing once the one before it is done. */
export const storyTasks = [
  ...[3000, 3010, 3011, 3012, 3013, 3014, 3001, 3015, 3016, 3017, 3018, 3019, 3002, 3020, 3021, 3023, 3024],
  ...[3022, 3025, 3026, 3003, 3027, 3028, 3029, 3030, 3031, 3032],
  ...laterTasks.map((_, i) => LATER + i),
]
/** Each day and each week there is more to be had. */
const repeated = Object.values(rows).flatMap(({ id, type }) => (type === DAILY || type === WEEKLY ? `task.${id}.award` : []))
extend(system, { [PC.TASK]: { name: '任务', functionId: PC.TASK, linkID: PC.TASK, gives: ['taskActiveR', ...repeated] } })
