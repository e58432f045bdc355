// What game and realm agree on.

export const SEATS = 3
/** What the server calls the phases of a round. */
export const STATUS = { rest: 0, battle: 1, team: 4 }
/** Factors: the most challenges that a player can hold, and the seconds in which one comes back. */
export const MOST = 58_002
export const RECOVERY = 58_003
/** Kinds of rewards: for challenges fought, and for places. */
export const REWARD = { times: 1, rank: 2 }
export const LONGEST_NAME = 6
/** What a team may ask of those who apply; 0: nothing. */
export const LEVELS = [0, 30, 40, 50, 60, 80, 100]
export const POWERS = [0, 30_000, 50_000, 80_000, 120_000, 200_000, 500_000, 1_000_000]

/** So many seats, the free ones empty. */
export const seats = <T extends object>(members: readonly T[]) =>
  Array.from({ length: SEATS }, (_, i): T | Record<string, never> => members[i] ?? {})
/** Ids of the seats in their order, 0 for an empty one. */
export const seatText = (ids: readonly number[]) => Array.from({ length: SEATS }, (_, i) => ids[i] ?? 0).join('|')
export const readSeats = (text: string) => text.split('|').map(Number).filter(Boolean)

interface Change {
  name: string
  before: number
  after: number
}
/** What a fight has changed for both teams, as its record tells it: "0-name|before|after-name|before|after". */
export const scoreText = (sides: readonly Change[]) =>
  ['0', ...sides.map(({ name, before, after }) => `${name}|${before}|${after}`)].join('-')
/** Names may hold both signs, numbers don't. */
export const readScores = (text: string): Change[] =>
  [...text.replace(/^[^-]*-/, '').matchAll(/(.+?)\|(\d+)\|(\d+)(?:-|$)/g)].map(([, name = '', before, after]) => ({
    name,
    before: Number(before),
    after: Number(after),
  }))
