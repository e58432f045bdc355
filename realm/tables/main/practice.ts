import type { getPractice, getPractice2, getTrialMain } from '#main/screen/hubs.store'
import { PC } from '#state/function-ids'
import { table } from '../rows'
import { COIN, JADE, ORE, PILL, PLAQUE, SCROLL, TALLY, TONIC } from '../things'

const line = (funs: number, name: string, desc: string, ...reward: [id: number, num: number][]) => ({
  funs,
  name,
  desc,
  reward: reward.map(([id, num]) => ({ id, num })),
})
export const RELICS = 422
const MINES = 960
export const INVASION = 970
export const MARSH = 2110
/** Trials, in the hub's order. Each names a way to its feature, or the feature's function. */
export const practice = table<typeof getPractice>()({
  1: line(PC.DAILYINS_ID, '每日副本', '每日挑战，获取养成材料', [COIN, 20000], [TONIC, 5], [SCROLL, 10]),
  2: line(PC.MYSTERY, '黄天秘境', '闯秘境，寻太平道遗宝', [PILL, 5], [1020, 10]),
  3: line(PC.CHASEDEER, '乱世逐鹿', '层层追逐，逐鹿中原', [1016, 3], [1, 20000]),
  4: line(PC.IMMORTAL_PALACE, '仙宫', '石兵八阵，步步杀机', [PLAQUE, 2], [TALLY, 1]),
  5: line(RELICS, '前朝遗迹', '探访旧都，搜寻遗物', [ORE, 10], [PLAQUE, 2]),
  6: line(PC.FOREST, '远古之森', '深入密林，步步为营', [1020, 10], [1, 20000]),
  7: line(PC.TOTEMFIGHT, '图腾试炼', '以图腾之力破阵', [PILL, 5], [TONIC, 5]),
  8: line(MARSH, '云梦泽', '泛舟云梦，奇遇连连', [1017, 2], [ORE, 10]),
})
/** Contests between players. */
export const practice2 = table<typeof getPractice2>()({
  1: line(PC.TIGER_BATTLE, '虎牢战场', '群雄会战虎牢关下', [JADE, 50], [SCROLL, 10]),
  2: line(INVASION, '南蛮入侵', '合力击退南蛮大军', [1, 50000], [1016, 3]),
  3: line(PC.LAND_WAR, '国战', '攻城略地，逐鹿天下', [JADE, 100], [ORE, 10]),
  4: line(MINES, '宝矿之争', '占矿夺宝，日进斗金', [28, 100], [ORE, 20]),
  5: line(PC.CULTBATTLE_ID, '乱党征讨', '剿灭乱党，安定一方', [COIN, 50000], [TONIC, 5]),
  6: line(PC.ESCORT, '护送粮草', '押运粮草，亦可劫掠', [COIN, 50000], [SCROLL, 12]),
  7: line(PC.WARTEMPLE, '百战神殿', '连战英灵，磨砺将士', [SCROLL, 10], [TONIC, 5]),
  8: line(PC.BATTLE_STORM, '征战天下', '重历四大战役，争夺积分', [JADE, 100], [PLAQUE, 1]),
})
/** What the legion's hub (5) and the fief (6) gather, in the order of their buildings. */
export const trialMain = table<typeof getTrialMain>()({
  5: { funs: [509, 510, 511, 512, 513, 565, 580].join(';') },
  6: { funs: [51601, 180001, 301001, PC.RESONANCE, 57101].join(';') },
})
