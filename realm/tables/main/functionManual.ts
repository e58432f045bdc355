import { PC } from '#state/function-ids'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { COUNT, placeOf } from '../task'
import { BREAKSTONE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

extend(functionOpen, { [PC.NOTEBOOK]: { name: '功能手册' } })
extend(functionIcon, { 567: icon(PC.NOTEBOOK, MORE, 20, 0, ['手册', 'book-people']) })

type Things = [id: number, num: number][]
/** The pages of the notebook. */
const GROWTH = 1
const FIGHTS = 2
const PEOPLE = 3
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
  openReward: things(...open),
  taskReward: things(...task),
  taskId: { [kind]: { name, param, demand: 0 } },
})
export const functionManual = table()({
  1: entry([GROWTH, PC.BAG_ID, 1], '行军所得尽在囊中，宝箱丹药皆可使用。', ['开启3个宝箱', COUNT.chests, 3], [[1, 5000]], [[1002, 1]]),
  2: entry([GROWTH, PC.TASK, 2], '每日完成军务，积累活跃可开启宝箱。', ['累计登录2天', COUNT.login, 2], [[1, 5000]], [[SCROLL, 3]]),
  3: entry([FIGHTS, PC.QUICK_CHALLENGE, 3], '立即获得一个时辰的挂机收益。', ['快速作战2次', COUNT.quickBattles, 2], [[1, 8000]], [[2, 20]]),
  5: entry([GROWTH, 220, 5], '广纳贤才，名将尽入麾下。', ['招募武将10次', COUNT.recruits, 10], [[SUMMONS, 1]], [[SUMMONS, 3]]),
  6: entry([GROWTH, PC.HEROES_ID, 6], '升级突破，穿戴装备，武将日强。', ['武将突破3次', COUNT.breaks, 3], [[3, 2000]], [[BREAKSTONE, 100]]),
  7: entry([GROWTH, PC.MANSION_ID, 7], '府中三国志，写尽名将功业。', ['三国志推进3页', COUNT.pages, 3], [[1, 20_000]], [[1007, 2]]),
  8: entry([FIGHTS, PC.TOWER_ID, 8], '层层有守将，登高有重赏。', ['登上试炼塔5层', COUNT.floors, 5], [[1, 20_000]], [[PLAQUE, 1]]),
  9: entry([FIGHTS, PC.DAILYINS_ID, 9], '养成材料日日可取，胜过即可扫荡。', ['挑战每日副本5次', COUNT.copies, 5], [[PILL, 2]], [[PILL, 5]]),
  10: entry([FIGHTS, 522, 10], '派闲下来的武将外出，带回奇珍。', ['派武将游历3次', COUNT.trips, 3], [[SCROLL, 5]], [[SCROLL, 20]]),
  11: entry([FIGHTS, PC.AREA_ID, 11], '与各路主公一较高下。', ['在竞技场挑战5次', COUNT.duels, 5], [[SUMMONS, 1]], [[PLAQUE, 1]]),
  12: entry([FIGHTS, PC.LAND_WAR, 12], '三大阵营逐鹿天下，寸土必争。', ['出战攻城5次', COUNT.warFights, 5], [[PLAQUE, 1]], [[TALLY, 2]]),
  13: entry([PEOPLE, PC.ARMY_ID, 13], '志同道合者共建一营。', ['在军资库供奉3次', COUNT.donations, 3], [[19, 100]], [[19, 300]]),
  4: entry([PEOPLE, PC.FRIEND_ID, 4], '结交天下豪杰，互赠友情点。', ['招募武将3次', COUNT.recruits, 3], [[17, 10]], [[17, 30]]),
})
