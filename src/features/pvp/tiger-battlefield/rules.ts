/** The card that brings a second reward each day, and that right. */
export const CARD = 9
export const RIGHT = 21
export const HIGHEST = 7
/** What stands for the day's offer: whether the player has looked at it. */
export const LOOKED = 6
export const SHOP = 3186
/** So many fights of a season count, the best. */
export const COUNTED = 2
export const CLAIMABLE = 1
