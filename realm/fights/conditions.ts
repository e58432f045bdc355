import { ASKS, defeatCondition } from '../tables/battle/defeatCondition'
import { fighter } from '../tables/fighter'
import type { Outcome, Team } from './fight'

/** Whether a team is as a stage asks for it, and whether the fight went so. */
export const isMet = (id: number, { warriors }: Team, outcome?: Outcome) => {
  const { type, limit, num } = defeatCondition[id]!
  return type.every((what, i) => {
    const count = (fits: (tid: number) => boolean) => warriors.filter(({ tid }) => fits(tid)).length
    if (what === ASKS.camp) return count((tid) => fighter[tid]!.camp === limit[i]) >= num[i]!
    if (what === ASKS.kind) return count((tid) => fighter[tid]!.fightType === limit[i]) >= num[i]!
    if (!outcome) return true
    if (what === ASKS.rounds) return outcome.report.rounds.at(-1)!.round <= limit[i]! // the first is what comes before any
    return warriors.filter(({ position }) => outcome.left[position]! <= 0).length <= limit[i]!
  })
}
