import type { getBattlePassDraw, getBattlePassDrawF, getPassBenefits } from '#features/commerce/battle-pass/battle-pass.tables'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { charge, pack } from '../charge'
import { addEvent, rounds } from '../event'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { fighterTargetLoad } from '../heroes/fighterTargetLoad'
import { mainIns } from '../main/mainIns'
import { extend, numbered, table } from '../rows'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'

const HONOUR = 11030
const CAMPAIGN = 11031
const RECORDS = 11032
const CAREER = 11033
const ROYAL = 11034
const TRIAL = 11051
const FIGHT = 11314
const TIGER = 11036
const HONOUR_FUNCTION = 542
extend(charge, {
  [HONOUR]: pack('荣耀圣令', 6800),
  [CAMPAIGN]: pack('征战战令', 9800),
  [RECORDS]: pack('三国战令', 6800),
  [CAREER]: pack('仕途青云', 3000),
  [ROYAL]: pack('王佐金章', 6800),
  [TRIAL]: pack('试炼战令', 6800),
  [TIGER]: pack('虎牢战令', 6800),
  [FIGHT]: pack('作战基金', 600),
})
extend(functionOpen, {
  [HONOUR_FUNCTION]: { name: '荣耀圣令', playerLv: 6 },
  [PC.INS_PASS]: { name: '征战战令', playerLv: 6 },
  [PC.TOWER_BATTLE]: { name: '试炼战令', playerLv: 9 },
  [PC.THREEK_BATTLE]: { name: '三国战令', playerLv: 8 },
  [PC.FIGHT_FUND]: { name: '作战基金', playerLv: 6 },
  [PC.BATTPASSSTAR1]: { name: '仕途青云', playerLv: 4 },
  [PC.BATTPASSSTAR2]: { name: '王佐金章', playerLv: 10 },
})
extend(functionIcon, { [HONOUR_FUNCTION]: icon(0, MORE, 2, 0, ['战令', 'tally-wealth']) })

/** For everybody and for buyers, in turn; every fifth level brings more. */
const FREE = things([COIN, 20_000], [SCROLL, 5], [BREAKSTONE, 30], [PILL, 2], [SUMMONS, 2])
const HIGH = [
  things([JADE, 60], [COIN, 50_000]),
  things([SCROLL, 20], [BREAKSTONE, 60]),
  things([JADE, 60], [PILL, 5]),
  things([SUMMONS, 2], [BREAKSTONE, 100]),
  things([PLAQUE, 2], [JADE, 120]),
]
interface Step {
  lv: number
  need: number
}
interface Pass {
  chargeId: number[]
  /** `highReward2`: of passes that sell two tiers. */
  id: Record<string, Step & { round: number; basicReward: Item[]; highReward: Item[]; highReward2?: Item[] }>
}
/** The purchase brings `atOnce`; each step then brings something. */
const passOf = (chargeId: number, atOnce: Item[], steps: Step[]): Pass => ({
  chargeId: [chargeId],
  id: Object.fromEntries(
    [{ lv: 0, need: 0 }, ...steps].map(({ lv, need }, i) => {
      const turn = (i + 4) % 5
      return [i + 1, { round: 1, lv, need, basicReward: lv ? [FREE[turn]!] : [], highReward: lv ? HIGH[turn]! : atOnce }]
    }),
  ),
})
/** Of a pass that sells two tiers: what its levels bring in turn, to everybody and to the buyers of each tier, whose purchase brings `atOnce`. */
interface Tiers {
  charges: [number, number]
  levels: number
  /** Points for each level. */
  each: number
  atOnce: [Item[], Item[]]
  free: Item[]
  better: Item[][]
  best: Item[][]
}
export const tieredPass = ({ charges, levels, each, atOnce, free, better, best }: Tiers): Pass => {
  const inTurn = <T>(all: readonly T[], lv: number) => all[lv % all.length]!
  return {
    chargeId: charges,
    id: Object.fromEntries(
      Array.from({ length: levels + 1 }, (_, lv) => [
        lv + 1,
        {
          round: 1,
          lv,
          need: lv * each,
          basicReward: lv ? [inTurn(free, lv)] : [],
          highReward: lv ? inTurn(better, lv) : atOnce[0],
          highReward2: lv ? inTurn(best, lv) : atOnce[1],
        },
      ]),
    ),
  }
}
const levels = (count: number, each: number) => Array.from({ length: count }, (_, i) => ({ lv: i + 1, need: (i + 1) * each }))
/** Levels that are called by their points. */
const points = (count: number, each: number) => levels(count, each).map(({ need }) => ({ lv: need, need }))
/** Every third stage of the story. */
const stages = Object.entries(mainIns).flatMap(([id], i) => ((i + 1) % 3 ? [] : [{ lv: Number(id), need: i + 1 }]))
const titles = Object.values(fighterTargetLoad).map(({ id }, i) => ({ lv: id, need: i + 1 }))
/** The fund for quick battles has nothing for everybody. Its jade is worth 25 times its price. */
const BATTLES = [5, 10, 20, 30, 50, 80, 120, 160, 200, 250, 300, 400]
const fightFund: Pass = {
  chargeId: [FIGHT],
  id: Object.fromEntries(
    [0, ...BATTLES].map((need, lv) => {
      const highReward = lv ? [{ id: JADE, num: 60 + 10 * lv }, FREE[lv % FREE.length]!] : things([SUMMONS, 2], [COIN, 50_000])
      return [lv + 1, { round: 1, lv, need, basicReward: [], highReward }]
    }),
  ),
}
export const battlePassDraw = table<typeof getBattlePassDraw>()({
  1: passOf(HONOUR, things([JADE, 680], [PLAQUE, 3], [TALLY, 1]), levels(30, 60)),
  3: passOf(TRIAL, things([JADE, 680], [BREAKSTONE, 300]), levels(24, 5)),
  4: passOf(CAMPAIGN, things([JADE, 980], [PLAQUE, 5], [BREAKSTONE, 300]), stages),
  6: passOf(TIGER, things([JADE, 680], [TALLY, 2]), points(20, 3)),
  7: passOf(RECORDS, things([JADE, 680], [PILL, 20], [SUMMONS, 5]), levels(20, 15)),
  8: fightFund,
  10: passOf(CAREER, things([JADE, 300], [SCROLL, 50]), titles),
  11: passOf(ROYAL, things([JADE, 680], [PLAQUE, 3]), titles),
})

/** The more players buy the trial's pass, the more everybody gets, and its buyers once more. */
const SOLD = [50, 120, 250, 500, 900, 1500]
export const passBenefits = table<typeof getPassBenefits>()({
  3: { id: numbered(SOLD.map((lv, i) => ({ lv, reward: [FREE[i % 5]!], passReward: HIGH[i % 5]! }))) },
})

/** The famous generals' pass counts days. */
const TOKEN = 11035
const DAYS = 15
extend(charge, { [TOKEN]: pack('名将战令', 6800) })
addEvent(PC.FIGHTER_TOKEN, {
  name: '名将战令',
  playerLv: 6,
  icon: [MORE, 7, 0, ['将令', 'medal-war']],
  gives: ['battlePassDrawF'],
  runs: rounds(DAYS, DAYS),
})
export const battlePassDrawF = table<typeof getBattlePassDrawF>()({
  1: {
    charge: TOKEN,
    reward: things([JADE, 680], [PLAQUE, 5]),
    days: numbered(Array.from({ length: DAYS }, (_, i) => ({ rewardF: [FREE[i % 5]!], rewardC: HIGH[i % 5]! }))),
  },
})
