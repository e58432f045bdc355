/** What belongs to contests between players: rings, podiums, brackets. */
export const ARENA = {}
