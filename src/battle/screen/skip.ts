import { getBattleType } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { DB } from '#state/db'
import { getMainIns } from '#state/functions.tables'
import { tip } from '#state/say'
import { factorText } from '#state/tables'

const EXIT_LEVEL = 30_700
const SPEED_GATES = 30_937

/** Which ways out of a fight its screen offers. */
export const waysOut = ({ type, isRePlay }: BattleCacheData) => {
  const { isClosed, skip } = fights.of(type)
  const row = getBattleType(type)
  return {
    exit: !isClosed && DB.ins.playerInfo.level >= Number(factorText(EXIT_LEVEL)),
    skip: row ? row.jump === 1 : isRePlay || !!skip?.(),
  }
}
/** Whether the player may skip a fight now; if not, he learns how he could. */
export const maySkip = ({ type, isRePlay }: BattleCacheData) => isRePlay || (fights.of(type).maySkip?.() ?? true)

export const isBarred = ({ type, isRePlay }: BattleCacheData) => !isRePlay && !!fights.of(type).isBarred?.()

const FASTEST = 3
/** The next speed, or nothing and a word why: each step opens with a stage of the story or a level of VIP. */
export const nextSpeed = ({ type, param }: BattleCacheData) => {
  const { battleSpeed } = DB.ins.battleDB
  if (battleSpeed >= FASTEST) return 1
  const [stage = 0, vip = 0] = (factorText(SPEED_GATES).split(';')[battleSpeed - 1]?.match(/\d+/g) ?? []).map(Number)
  const isWon = type === B.MAIN_INS_FIGHT ? stage < Number(param) : stage <= (DB.ins.taskDB?.taskInfo.data?.chapter ?? 0)
  if (stage > 0 && !isWon && vip > DB.ins.playerInfo.vip) {
    const { chapter, ins } = getMainIns(stage) ?? {}
    tip(`通关${chapter}-${ins}或vip${vip}开启`)
    return
  }
  return battleSpeed + 1
}
