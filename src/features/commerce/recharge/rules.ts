/** The function that offers a great hero for a time, and the kind of charge rows that sell him. */
export const [GOLD_OFFER, SELLS_HERO] = [70, 3]
