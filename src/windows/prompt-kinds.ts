// What game and realm agree on.

/** What the player is told of while he does something else. */
export const PROMPT = { event: 1, mine: 2, cart: 3, bets: 4 }
/** The row of a kind, or of one thing of that kind. */
export const promptRow = (kind: number, subKind = 0) => kind * 1_000_000 + subKind
