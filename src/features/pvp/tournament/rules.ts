// What game and realm agree on.

/** Of each round. */
export const PHASE = { prepare: 1, bet: 2, battle: 3 }
/** The selection, the last 32, 16, 8, 4, and the final. */
export const STAGE = { selection: 1, last32: 2, final: 6 }
/** Groups of eight, and that of their winners. */
export const GROUPS = 4
export const LAST_FOUR = 5
/** What bets are made and paid in. */
export const QUIZ_COIN = 1097
/** What a coin on either side would bring: the winners share all that was bet. */
export const oddsOf = (totals: readonly number[], side: number) => {
  const all = totals.reduce((sum, num) => sum + num, 0)
  return totals[side] ? all / totals[side] : 0
}
/** The most that can be bet in a round. */
export const betCap = ({ oddsLimit: [limit] }: { oddsLimit: { min: number; max: number }[] }) => (limit ? limit.min + limit.max : 0)
/** The factor that holds the price of a caption. Without it none are for sale. */
export const CAPTION = 1706
