/** What nearly every feature pays with or gives. */
export const COIN = 1 // 铜钱
export const JADE = 2 // 玉币
export const HERO_EXP = 3 // 武将经验
export const SOUL = 10 // 将魂
export const HAY = 15 // 马料
export const CHEST = 1003 // 史诗宝箱
export const TONIC = 1006 // 培元丹
export const SUMMONS = 1010 // 招贤令
export const PLAQUE = 1011 // 高级招贤令
export const SCROLL = 1012 // 兵法残卷
export const PILL = 1013 // 大还丹
export const PEACH = 1014 // 瑶池蟠桃
export const TALLY = 1015 // 虎符
export const ORE = 1021 // 精铁矿
export const SILK = 1023 // 蜀锦
export const FEATHER = 1026 // 孔雀翎
export const VERSE = 1028 // 诗笺
export const BREAKSTONE = 100001 // 突破石

export type Things = (readonly [id: number, num: number])[]
export const things = (...all: Things) => all.map(([id, num]) => ({ id, num }))
