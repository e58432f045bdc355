// What game and realm agree on.
/** A match takes the fights of three teams against three, and ends when one side has won two. */
export const TEAMS = 3
/** How hard the last of the opponents is whom nobody knows. */
export const MYSTERY = 4
/** The price of a look at teams that an opponent hides, a row of the factors: "[kind,id,count]". */
export const LOOK = 32_220
/** The player's teams in the order of the fights, and against whom: "2_1_3|900". */
export const writeMatch = (teams: readonly number[], rival: number) => `${teams.join('_')}|${rival}`
export const readMatch = (param: string) => {
  const [order = '', rival] = param.split('|')
  const teams = order.split('_').map(Number)
  const isWhole = teams.length === TEAMS && new Set(teams).size === TEAMS && teams.every((team) => team >= 1 && team <= TEAMS)
  return isWhole ? { teams, rival: Number(rival) } : undefined
}
export const UNKNOWN = '神秘对手'
