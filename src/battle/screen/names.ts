import { getNpcNew } from '#battle/battle.tables'
import { ENEMY } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { getFighter } from '#play/players'
import { DB } from '#state/db'

/** His picture stands there for those whose own can't be had. */
export const ANYBODY = 'guanyu'
/** Heroes and those whom only fights know. */
export const nameOf = (refId: number | string = 0) => getFighter(Number(refId))?.name ?? getNpcNew(Number(refId))?.name ?? ''

/** Of the left side, which is the player's unless he defends, and of the right one. */
export const sideNames = (entry: BattleCacheData): readonly [string, string] => {
  const first = entry.report.fighters.find(({ battleCamp }) => battleCamp === ENEMY)
  const enemy = entry.targetName || fights.of(entry.type).enemy?.(entry) || entry.extraInfo?.targetName || nameOf(first?.refId)
  if (typeof enemy !== 'string') return enemy
  const own = DB.ins.playerInfo?.name ?? ''
  return entry.battleCamp === ENEMY ? [enemy, own] : [own, enemy]
}
