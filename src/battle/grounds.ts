import { getBattle, getBattlePara, getPvpInfoNewSonId } from './battle.tables'
import type { BattleCacheData } from './entry'
import { fights } from './kinds'

const USUAL = { rid: 'BT102', round: 20 }

/** Where a fight takes place, and for how many rounds at most. */
export const groundOf = ({ battleId, type }: BattleCacheData) => {
  const { ground } = fights.of(type)
  const arena = ground && getPvpInfoNewSonId(ground, 1)
  const { rid, round } = getBattlePara(getBattle(battleId)?.para ?? 0) ?? (arena ? { rid: arena.sceneRid, round: arena.round } : USUAL)
  return { skin: `battle/${rid}.jpg`, rounds: round } as const
}
