import type { CampAttrRow } from '#battle/battle.tables'

/** The bonus for one hero of each camp, and how many camps it takes. */
export const MIXED = 7
const ONE_OF_EACH = 5

/** Whether the camps of a team bring a bonus. `mixed`: the row of all camps, under which others rest. */
export const reaches = (
  threshold: number,
  camps: readonly number[],
  team: readonly (number | undefined)[],
  mixed?: Pick<CampAttrRow, 'camp' | 'unact'>,
): boolean => {
  const count = (camp: number) => team.filter((one) => one === camp).length
  if (camps.length > 1) return camps.filter((camp) => count(camp) === 1).length >= ONE_OF_EACH
  const [camp = 0] = camps
  if (mixed?.unact?.includes(camp) && reaches(0, mixed.camp, team)) return false
  return count(camp) >= threshold
}
/** The highest step of a bonus that they have reached, or 0. */
export const reached = (
  { camp, condition }: Pick<CampAttrRow, 'camp' | 'condition'>,
  team: readonly (number | undefined)[],
  mixed?: Pick<CampAttrRow, 'camp' | 'unact'>,
) =>
  Object.keys(condition)
    .map(Number)
    .findLast((threshold) => reaches(threshold, camp, team, mixed)) ?? 0
