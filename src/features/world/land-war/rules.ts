// What game and realm agree on.

/** Things that send others somewhere: to attack, and to move in. */
export const ATTACK_ORDER = 240_001
export const MOVE_ORDER = 240_002
/** The most that a player holds of each, where the season doesn't say. */
export const MOST_ORDERS = 20
/** What reports tell: somebody took a city, struck at a defender, held out against somebody, or was sent somewhere by another. */
export const REPORT = { fall: 1, attack: 2, defence: 3, order: 4 }
/** Who may send a player somewhere: everybody of his side, his legion, nobody. */
export const ORDERS = { all: 0, legion: 1, nobody: 2 }
/** Rankings: camps by score, players by attacks won, cities taken and defences held. */
export const RANKING = { camps: 1, attacks: 2, cities: 3, defences: 4 }
/** Goals of the season's pass. */
export const GOALS = { day: 1, week: 2, season: 3 }
/** A fight for a city, and whom a player sends into it; 0: he goes himself. */
export const aimText = (city: number, player = 0) => `${city}_${player}`
export const readAim = (param: string) => {
  const [city = 0, player = 0] = param.split('_').map(Number)
  return { city, player }
}
/** What is earned in the war and spent at the peddler's, and what raises the season's pass. */
export const MERIT = 14
export const PASS_POINTS = 240_003
