/** How often a day, by duty: rows of the factors. */
export const TIMES = { books: 55001, events: 55002, fights: 55003 }
/** The card with which one tap settles all duties of a day, and the right that it gives. */
export const CARD = 12
export const RIGHT = 16
export const SHOP = 3147
/** How good an answer was in the end: so much of the opponent's strength is gone, in ten-thousandths, for one star, two, three. */
export const STARS = [5000, 8000, 10_000]
