/** Two rankings: of legions, and of players. */
export const LEGIONS = 1
export const PLAYERS = 2
export const HELP = 41_901
