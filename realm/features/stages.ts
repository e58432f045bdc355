/*
 * Keeps the main stage that a player has reached and lets him fight that one alone. The fight is
 * set up from its row in mainIns; a win moves next on, tells the client and hands over the
 * rewards, while a loss leaves the stage as it is.
 */
import { BattleType } from '#battle/battle-type'
import { holdersOf, rivals } from '../fights/rivals'
import { type Me, own, type Reward, refuse } from '../server/play'
import { mainIns } from '../tables/mainIns'
import { COUNT } from '../tables/task'

const ids = Object.keys(mainIns).map(Number)
/** The main stage that the player is at. */
export const stage = own('stage', () => ({ next: ids[0]! }))
/** `chapter` is the last stage cleared. */
export const told = (next: number) => ({ id: 1, chapter: ids.findLast((id) => id < next) ?? 0, nextMainInsId: next })
export const lastCleared = (me: Me) => told(stage(me).next).chapter
export const clearedOf = (me: Me) => ids.filter((id) => id < stage(me).next).length
/** Rewards in the texts of the stages. */
export const read = (text: string): Reward[] =>
  [...text.matchAll(/\[(\d+),(\d+),(\d+)\]/g)].map(([, type, id, num]) => ({ type: Number(type), id: Number(id), num: Number(num) }))

rivals[BattleType.MAIN_INS_FIGHT] = (me, param) => {
  const at = stage(me)
  // Without a number in param the fight is for the present stage.
  const { insId, battleId, showA } = mainIns[Number(param) || at.next] ?? refuse('unknown')
  if (insId !== at.next) refuse(insId > at.next ? 'early' : 'taken')
  return {
    battleId: battleId[0],
    teams: battleId.map(holdersOf),
    after(won) {
      if (!won) return {}
      me.did(COUNT.stages)
      // After the last stage next becomes its id plus one, so that told and clearedOf count the
      // last one as cleared too.
      at.next = ids[ids.indexOf(insId) + 1] ?? insId + 1
      me.push('TASK_INFO', told(at.next))
      return { rewards: read(showA) }
    },
  }
}
export default {}
