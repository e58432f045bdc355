/** Factors that list what each kind of donation costs, and what it brings. */
export const [COSTS, GAINS] = [1617, 1618]
/** Among what it brings: activity for the bar of the day, and means for the legion. */
export const [ACTIVITY, FUNDS] = [-998, -999]
