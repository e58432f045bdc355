import { getBattleType } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { mvc } from '#mvc'
import { DB } from '#state/db'
import { getMainIns } from '#state/functions.tables'
import { ask, tip } from '#state/say'
import { getFactors } from '#state/tables'

declare module '#names' {
  interface Asked {
    battleSkip: {
      /** Packs bought with the first recharge, by key. */
      firstRechargeDB: { payInfo?: Record<string, { value: number } | undefined> }
      /** What a privilege is worth while its card holds, else 0. */
      newrechargeDB: { getPrivilegeValue(card: number, type: number): number }
      PrivilegeCardView: undefined
    }
  }
}
const factor = (id: number) => getFactors(id)?.value ?? ''
const [SKIP_LEVEL, SKIP_PACK, EXIT_LEVEL, SPEED_GATES] = [30_100, 30_101, 30_700, 30_937]
/** The card that lets its holder skip fights of the arena. */
const ARENA_CARD = [8, 8] as const
const ALWAYS: readonly number[] = [B.FIGHTERPUSH, B.LEGION_PRACTICE, B.AFFAIR_JIAOFEI, B.TOP_BATTLE, 16, 0]
/** Whoever leaves them couldn't come back. */
const ONLY_SKIP: readonly number[] = [
  B.LAND_WAR_ATK,
  B.LAND_WAR_DEF,
  B.CRAZY_CHAMPION_DEF,
  B.CRAZY_CHAMPION_ATK,
  B.LEVEL_TEST,
  B.TIGER_BATTLE,
  B.ESCORT,
  B.FACTION,
]

/** Which ways out of a fight its screen offers. */
export const waysOut = ({ type, isRePlay }: BattleCacheData) => {
  const { level } = DB.ins.playerInfo
  const byKind = () => {
    if (isRePlay || ALWAYS.includes(type) || ONLY_SKIP.includes(type)) return true
    if (type === B.TOWER_FIGHT) return level >= Number(factor(SKIP_LEVEL))
    return (type === B.MAIN_INS_FIGHT || type === B.ARENA_FIGHT) && DB.ins.showActivity()
  }
  const row = getBattleType(type)
  return {
    exit: level >= Number(factor(EXIT_LEVEL)) && type !== B.FIGHTERPUSH && type !== B.THREE_BATTLE && !ONLY_SKIP.includes(type),
    skip: row ? row.jump === 1 : byKind(),
  }
}
/** Whether the player may skip a fight now; if not, he learns how he could. */
export const maySkip = ({ type, isRePlay }: BattleCacheData) => {
  if (isRePlay) return true
  if (type === B.MAIN_INS_FIGHT) {
    const least = factor(SKIP_LEVEL)
    const isPaid = !!DB.ins.firstRechargeDB?.payInfo?.[factor(SKIP_PACK)]?.value
    if (DB.ins.playerInfo.level >= Number(least) || isPaid) return true
    tip(`等级达到${least}级或购买首充献礼后可跳过`)
    return false
  }
  if (type !== B.ARENA_FIGHT || (DB.ins.newrechargeDB?.getPrivilegeValue(...ARENA_CARD) ?? 0) > 0) return true
  if (DB.ins.showActivity()) ask('购买无双特权可跳过战斗，是否前往激活？', { yes: () => mvc.open('PrivilegeCardView') })
  return false
}

const FASTEST = 3
/** The next speed, or nothing and a word why: each step opens with a stage of the story or a level of VIP. */
export const nextSpeed = ({ type, param }: BattleCacheData) => {
  const { battleSpeed } = DB.ins.battleDB
  if (battleSpeed >= FASTEST) return 1
  const [stage = 0, vip = 0] = (factor(SPEED_GATES).split(';')[battleSpeed - 1]?.match(/\d+/g) ?? []).map(Number)
  const reached = type === B.MAIN_INS_FIGHT ? Number(param) : (DB.ins.taskDB?.taskInfo.data?.chapter ?? 0)
  if (stage > 0 && stage >= reached && vip > DB.ins.playerInfo.vip) {
    const { chapter, ins } = getMainIns(stage) ?? {}
    tip(`通关${chapter}-${ins}或vip${vip}开启`)
    return
  }
  return battleSpeed + 1
}
