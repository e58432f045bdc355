import { BattleType } from '#battle/battle-type'
import { holdersOf, rivals } from '../../fights/rivals'
import { doneOf, exhausted, type Me, onChange, own, type Reward, refuse } from '../../server/play'
import { PLUME } from '../../tables/commerce/limitExchange'
import { mainIns } from '../../tables/main/mainIns'
import { GUIDED } from '../../tables/main/taskGuide'
import { COUNT } from '../../tables/task'

const ids = Object.keys(mainIns).map(Number)
/** The main stage that the player is at. */
export const stage = own('stage', () => ({ next: ids[0]! }))
export const lastCleared = (me: Pick<Me, 'player'>) => ids.findLast((id) => id < stage(me).next) ?? 0
export const clearedOf = (me: Pick<Me, 'player'>) => ids.filter((id) => id < stage(me).next).length
exhausted.push((me) => (mainIns[stage(me).next] ? {} : { [COUNT.stages]: ids.length }))
/** The step with which the guide begins when the player comes back. Who had won fights before there was a guide needs none. */
const guide = own('guide', (player) => ({ step: clearedOf({ player }) ? GUIDED.end : 1 }))
/** What is done is done, whether the guide led there or not. */
export const guided = (me: Me, step: number) => {
  guide(me).step = Math.max(guide(me).step, step)
}
const FIRST_FIGHTS = 2
/** Parts of the guide that lead to something the player may have found by himself. */
const parts: [from: number, to: number, isDone: (me: Me) => boolean][] = [
  [GUIDED.task, GUIDED.recruit, (me) => !!doneOf.ever(me)[COUNT.recruits]],
  [GUIDED.recruit, GUIDED.team, (me) => clearedOf(me) >= FIRST_FIGHTS],
  [GUIDED.team, GUIDED.raise, (me) => !!doneOf.ever(me)[COUNT.raised]],
  [GUIDED.raise, GUIDED.income, (me) => !!doneOf.ever(me)[COUNT.income]],
]
const guideOf = (me: Me) =>
  parts.reduce((step, [from, to, isDone]) => (step >= from && step < to && isDone(me) ? to : step), guide(me).step)
export const told = (me: Me) => ({ id: 1, chapter: lastCleared(me), guideId: guideOf(me), nextMainInsId: stage(me).next })
onChange.push((me) => {
  const step = guideOf(me)
  if (step === guide(me).step) return
  guided(me, step)
  me.push('TASK_INFO', told(me))
})
/** Rewards in the texts of the stages. */
export const read = (text: string): Reward[] =>
  [...text.matchAll(/\[(\d+),(\d+),([\d.]+)\]/g)].map(([, type, id, num]) => ({ type: Number(type), id: Number(id), num: Number(num) }))

/** Who consoles the player when a stage was too much for him. */
export const onDefeat: ((me: Me) => void)[] = []
rivals[BattleType.MAIN_INS_FIGHT] = (me, param) => {
  const at = stage(me)
  const { insId, battleId, showA } = mainIns[Number(param) || at.next] ?? refuse('unknown')
  if (insId !== at.next) refuse(insId > at.next ? 'early' : 'beaten')
  return {
    battleId: battleId[0],
    teams: battleId.map(holdersOf),
    after(won) {
      if (!won) {
        for (const tell of onDefeat) tell(me)
        return {}
      }
      me.did(COUNT.stages)
      at.next = ids[ids.indexOf(insId) + 1] ?? insId + 1
      guided(me, GUIDED.fight)
      me.push('TASK_INFO', told(me))
      return { rewards: read(showA).filter(({ id }) => id !== PLUME) } // their event gives those
    },
  }
}
export default {}
