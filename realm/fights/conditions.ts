import { ASKS, defeatCondition } from '../tables/battle/defeatCondition'
import { fighter } from '../tables/fighter'
import type { Outcome, Team, Warrior } from './fight'

/** How many stand for a camp. */
export const countOf = (warriors: readonly Warrior[], wanted: number) =>
  warriors.filter(({ tid, camp = fighter[tid]!.camp }) => camp === wanted).length
/** Whether a team is as a stage asks for it, and whether the fight went so. */
export const isMet = (id: number, { warriors }: Team, outcome?: Outcome) => {
  const { type, limit, num } = defeatCondition[id]!
  return type.every((what, i) => {
    if (what === ASKS.camp) return countOf(warriors, limit[i]!) >= num[i]!
    if (what === ASKS.kind) return warriors.filter(({ tid }) => fighter[tid]!.fightType === limit[i]).length >= num[i]!
    if (!outcome) return true
    if (what === ASKS.rounds) return outcome.report.rounds.at(-1)!.round <= limit[i]! // the first is what comes before any
    return warriors.filter(({ position }) => outcome.left[position]! <= 0).length <= limit[i]!
  })
}
