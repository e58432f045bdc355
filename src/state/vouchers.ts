/** They take the place of a yuan each. Those of the first kind are gone at midnight. */
export const VOUCHERS = [1046, 11] as const
/** The kind of charge rows that sell them. */
export const SELLS_VOUCHERS = 2
