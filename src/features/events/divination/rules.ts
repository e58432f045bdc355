/** How a pack is sold: for so much jade; all others through a row of the charge table, or for nothing. */
export const FOR_JADE = 1
/** The place within the ring that holds the chosen prize. */
export const GRAND = 16
