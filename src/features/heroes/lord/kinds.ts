/** Kinds of what players put on to be seen with. */
export const DRESS = { head: 1, title: 2, frame: 3, card: 4 }
/** Kinds of dresses: the looks of his heroes, and the lord's own. */
export const FASHION = { hero: 1, own: 2 }
