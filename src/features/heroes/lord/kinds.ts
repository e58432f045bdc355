/** Kinds of what players put on to be seen with. */
export const DRESS = { head: 1, title: 2, frame: 3, card: 4 }
