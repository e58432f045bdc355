/** Whatever is for sale, and what surrounds it. */
export const MARKET = {}
