/*
 * Registers a weekly contest in two stages, first against a warlord and then between players, and
 * holds the prizes for legions and single players. On load it creates one battle for each warlord
 * at each strength. Later, `bossOf` turns a week and a player level into the id of one of those
 * battles, so both sides must number them through `battleAt`.
 */
import { BattleType } from '#battle/battle-type'
import type { getPreyaward } from '#features/pvp/battlefield-contest/battlefield-contest.store'
import { HELP, LEGIONS, PLAYERS } from '#features/pvp/battlefield-contest/rules'
import { PC } from '#state/function-ids'
import { battleType } from '../battle/battleType'
import { hold } from '../battle/holds'
import { armies } from '../battle/npcNew'
import { functionOpen } from '../functionOpen'
import { practice } from '../main/practice'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 24
/** Twenty rounds three times a day: whoever has seen them may skip them. */
extend(battleType, { [BattleType.BATTLEFIGHT_TYPE]: { jump: 1 }, [BattleType.BATTLEFIGHT_TYPE_2]: { jump: 1 } })
const name = '战场之争'
extend(functionOpen, { [PC.BATTLE_FIGHT]: { name, playerLv: LEVEL } })
extend(system, { [PC.BATTLE_FIGHT]: { name, functionId: PC.BATTLE_FIGHT, linkID: PC.BATTLE_FIGHT, gives: ['preyaward'] } })
extend(practice, {
  10: { funs: PC.BATTLE_FIGHT, name, desc: '先讨枭雄，再夺战功', reward: things([JADE, 100], [PLAQUE, 1], [SCROLL, 20]) },
})
extend(tipsShow, {
  [HELP]: {
    text: '每周一重开。周一至周四为讨伐阶段：挑战本周枭雄，伤害越高，积分越多，每日3次。<br/>周五至周日22点为抢夺阶段：击败他人的防守阵容，夺取其一成积分，每日5次。<br/>个人积分计入所在军团。结束后依个人与军团排名，通过邮件发放奖励。',
  },
})

/** A warlord a week. He is a little weaker than those who come for him from that level on: they last, and do him harm. */
const STRENGTHS = [
  [1, 14],
  [35, 28],
  [60, 48],
  [90, 75],
] as const
/**
 * Takes positions in the two lists, not a hero id or a power: warlord 2 at strength 3 is battle
 * 785,023. Strength has to stay below 10, or the ids would run into those of the next warlord.
 */
const battleAt = (lord: number, strength: number) => 785_000 + 10 * lord + strength
/**
 * The order of the armies decides both the battle ids and which warlord each week brings.
 */
const lords = armies.map(({ lord }) => lord)
for (const [i, lord] of lords.entries()) for (const [n, [, power]] of STRENGTHS.entries()) hold(battleAt(i, n), power, lord, 3)
/**
 * Weeks wrap around the list of warlords, so after the last the first returns. The strength is the
 * last entry whose starting level the player has reached: level 70 finds the one from 60, with
 * power 48. Levels must be at least 1, since below that no entry matches and the index would be
 * -1.
 */
export const bossOf = (week: number, level: number) => {
  const i = week % lords.length
  return {
    npcId: lords[i]!,
    battleId: battleAt(
      i,
      STRENGTHS.findLastIndex(([from]) => from <= level),
    ),
  }
}

/**
 * A single number means one place, a pair means first and last place: [4, 6] pays 4, 5 and 6.
 */
const band = (rank: number[], ...reward: [id: number, num: number][]) => ({ rank, reward: things(...reward) })
export const preyaward = table<typeof getPreyaward>()({
  [LEGIONS]: {
    order: {
      1: band([1], [JADE, 400], [PLAQUE, 3], [TALLY, 1]),
      2: band([2], [JADE, 320], [PLAQUE, 2], [PILL, 20]),
      3: band([3], [JADE, 260], [PLAQUE, 1], [PILL, 15]),
      4: band([4, 6], [JADE, 180], [SUMMONS, 3], [PILL, 10]),
      5: band([7, 10], [JADE, 120], [SUMMONS, 2], [COIN, 50_000]),
    },
  },
  [PLAYERS]: {
    order: {
      1: band([1], [JADE, 600], [PLAQUE, 5], [TALLY, 2]),
      2: band([2], [JADE, 500], [PLAQUE, 4], [TALLY, 1]),
      3: band([3], [JADE, 400], [PLAQUE, 3], [TALLY, 1]),
      4: band([4, 10], [JADE, 300], [PLAQUE, 2], [PILL, 20]),
      5: band([11, 20], [JADE, 200], [SUMMONS, 4], [PILL, 15]),
      6: band([21, 50], [JADE, 150], [SUMMONS, 2], [SCROLL, 20]),
      7: band([51, 150], [JADE, 80], [SUMMONS, 1], [COIN, 50_000]),
    },
  },
})
