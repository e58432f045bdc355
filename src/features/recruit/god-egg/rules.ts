/** How a good of the shop is sold: through a row of the charge table, or for so much jade. */
export const FOR_MONEY = 1
export const FOR_JADE = 2
/** Goods that are to be had so often a day; all others so often while the event lasts. */
export const DAILY = 1
