/** Two rankings: of legions, and of players. */
export const [LEGIONS, PLAYERS] = [1, 2]
export const HELP = 41_901
