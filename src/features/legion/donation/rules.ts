/** Factors that list what each kind of donation costs, and what it brings. */
export const COSTS = 1617
export const GAINS = 1618
/** Among what it brings: activity for the bar of the day, and means for the legion. */
export const ACTIVITY = -998
export const FUNDS = -999
