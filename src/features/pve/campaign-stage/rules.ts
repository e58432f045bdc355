// What game and realm agree on.

/** In how many chests a finished campaign leaves its treasure. */
export const CHESTS = [1, 2, 3] as const
const LONGEST = 30
const LEAST = 5
/** What a victory after so many rounds is worth. The hard branch counts twice. */
export const scoreOf = (rounds: number, branch: number) => branch * Math.max(LEAST, LONGEST - rounds)
