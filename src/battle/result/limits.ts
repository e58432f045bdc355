import { getDefeatCondition } from '#battle/battle.tables'

/** What a fight asked for, by rows of its table, and which of it was met. */
export const limitsOf = (conditions: readonly number[], isMet: (id: number, at: number) => boolean) =>
  conditions.map((id, i) => ({ text: getDefeatCondition(id)?.described ?? '', isMet: isMet(id, i) }))
