import { PC } from '#state/function-ids'
import { DAILY_PACKS } from '../commerce/valuePacks'
import { functionOpen } from '../functionOpen'
import { hatched } from '../gear/godBeast'
import { extend, numbered, table } from '../rows'
import { PLACE, system } from '../system'
import { BREAKSTONE, COIN, HERO_EXP, JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

extend(functionOpen, { [PC.JOURNEY]: { name: '征途' } })

type Things = [id: number, num: number][]
/** A way for functions that have none of their own. */
const wayTo = (func: number, name: string, ...gives: number[]) => {
  extend(system, { [func]: { name, functionId: func, linkID: func, gives } })
  return func
}
/** The pages under which open functions stay listed. */
const GROWTH = 1
const PLAY = 2
const DAILY = 3
/** `produce`: what it brings, by item; `award`: for opening it. */
const func = (funcId: number, title: string, show: number, des2: string, produce: number[], award: Things, jumpId = 0) => ({
  funcId,
  title,
  show,
  des2,
  jumpId,
  bg: `${funcId}`,
  produce: things(...produce.map((id) => [id, 1] as const)),
  reward: things(...award),
  detail: '',
  des: '',
  btn: '',
})
const FRIENDSHIP = 17
const SERVICE = 19
const MERIT = 14
const CRYSTAL = 28
const FAME = 7
/** In the order in which they open. */
const functions = [
  func(PC.BAG_ID, '背包', GROWTH, '行军所得，尽在囊中', [1001], [[COIN, 5000]], PLACE.bag),
  func(PC.TASK, '任务', DAILY, '每日军务，必有厚赏', [JADE, SCROLL], [[COIN, 8000]], PC.TASK),
  func(PC.QUICK_CHALLENGE, '速战', PLAY, '片刻之间，收一个时辰之利', [COIN, HERO_EXP], [[SCROLL, 3]], PC.QUICK_CHALLENGE),
  func(PC.FORGE_ID, '天工炉', GROWTH, '炼铁为兵，百炼成钢', [ORE], [[ORE, 50]], 52701),
  func(PC.TARGETLOAD, '将星路', GROWTH, '由布衣晋升大将军', [JADE, SUMMONS], [[JADE, 20]], PC.TARGETLOAD),
  func(PC.FRIEND_ID, '好友', DAILY, '结交豪杰，共谋天下', [FRIENDSHIP], [[FRIENDSHIP, 50]], wayTo(PC.FRIEND_ID, '好友', FRIENDSHIP)),
  func(PC.LEADMAIN, '主公', DAILY, '领取俸禄，晋升官职', [COIN, SUMMONS], [[SUMMONS, 1]], PC.LEADMAIN),
  func(PC.MANSION_ID, '府邸', GROWTH, '六路名将的功业待您书写', [1042, 1043], [[1007, 2]], 204001),
  func(PC.TOWER_ID, '试炼塔', PLAY, '登高有重赏，每日可扫荡', [PLAQUE, BREAKSTONE], [[SCROLL, 10]], PC.TOWER_ID),
  func(PC.RESONANCE, '共鸣', GROWTH, '新来的武将即刻与主将同级', [HERO_EXP], [[HERO_EXP, 5000]], wayTo(PC.RESONANCE, '共鸣水晶')),
  func(PC.DAILYINS_ID, '副本', DAILY, '养成材料，日日可取', [PILL, BREAKSTONE], [[PILL, 3]], PC.DAILYINS_ID),
  func(PC.FIEF_ID, '封地', GROWTH, '经营封地，富国强兵', [1131, 1132], [[ORE, 100]], 51601),
  func(PC.TOTEMFIGHT, '图腾', PLAY, '唤醒图腾，逐层有赏', [TALLY, 1161], [[1161, 2]], PC.TOTEMFIGHT),
  func(PC.HOLY_BEAST, '神兽', GROWTH, '神兽随军出战，护佑全军', [4301], [[4301, 10]], wayTo(PC.HOLY_BEAST, '神兽', ...hatched)),
  func(PC.IMMORTAL_PALACE, '仙宫', PLAY, '石兵八阵，三星通关', [PLAQUE, TALLY], [[SUMMONS, 2]], PC.IMMORTAL_PALACE),
  func(PC.ATTENDANT, '副将', GROWTH, '每位武将可带一名副将', [4300], [[4300, 10]], PLACE.heroes),
  func(PC.WARTEMPLE, '战神殿', PLAY, '胜过战神，得其名号', [1162], [[1162, 1]], PC.WARTEMPLE),
  func(PC.GENERAL_SOUL, '武魂', GROWTH, '以武魂强化麾下名将', [870003], [[PILL, 10]], 180001),
  func(PC.ARMY_ID, '军团', DAILY, '共建一营，并肩作战', [SERVICE, 1051], [[SERVICE, 200]], PC.ARMY_ID),
  func(522, '游历', DAILY, '派闲下来的武将寻访奇珍', [PLAQUE, SCROLL], [[SCROLL, 20]], 522),
  func(PC.AREA_ID, '竞技场', PLAY, '名次越高，每日所得越丰', [FAME, SUMMONS], [[SUMMONS, 3]], PC.AREA_ID),
  func(PC.HEGEMONY_ID, '争霸', PLAY, '强者逐轮对决，共争王座', [1097, PLAQUE], [[1097, 50]], PC.HEGEMONY_ID),
  func(PC.AFFAIR, '政务', DAILY, '修史断案，剿匪征赋', [1194, SCROLL], [[JADE, 50]], PC.AFFAIR),
  func(960, '宝矿', PLAY, '占矿夺宝，日夜产出', [CRYSTAL, TALLY], [[CRYSTAL, 50]], 960),
  func(PC.ESCORT, '粮草', PLAY, '押运换军资，途中防劫道', [SERVICE, PLAQUE], [[PLAQUE, 1]], PC.ESCORT),
  func(PC.CRAZY_CHAMPION, '夺魁', PLAY, '胜者取其位，一路登峰', [33, PLAQUE], [[PLAQUE, 1]], PC.CRAZY_CHAMPION),
  func(PC.LAND_WAR, '国战', PLAY, '三大阵营，逐鹿天下', [MERIT], [[PLAQUE, 2]], PC.LAND_WAR),
]
export const journeyT = table()(numbered(functions))

/** Packs of the day, sold here and at their own place; the game counts them together. The free gift looks like the first. */
const PACKS = 537
const TITLES = ['每日补给', '练兵礼', '招贤礼', '至尊礼']
const packs = Object.values(DAILY_PACKS).map(({ chargeId, times, item }, i) => ({
  bg: `${chargeId}`,
  title: TITLES[i]!,
  funcId: PACKS,
  chargeId,
  giftId: 0,
  jumpId: 0,
  des: '',
  limit: times,
  rewardG: item,
}))
const more = {
  bg: '546',
  title: '超值礼包',
  funcId: 546,
  chargeId: 0,
  giftId: 0,
  jumpId: 546,
  des: '更多礼包，限时特惠',
  limit: 1,
  rewardG: things([PLAQUE, 1], [JADE, 1]),
}
/** `num`: what is sold out makes room for the next. */
export const journeyG = table()({
  1: {
    days: [1, 9999],
    num: 4,
    reward: things([COIN, 10_000], [1020, 5]),
    subId: numbered([...packs, more]),
  },
})
