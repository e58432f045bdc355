/** The function that offers a great hero for a time, and the kind of charge rows that sell him. */
export const GOLD_OFFER = 70
export const SELLS_HERO = 3
