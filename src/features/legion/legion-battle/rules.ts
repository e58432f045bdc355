// What game and realm agree on.

/** A war of the week: when it begins (Monday is 1, 2030 is half past eight), and how often each member may attack. */
export interface WarRow {
  id: number
  startTime: { weel: number; num: number }[]
  fights: number
}
const WEEK = 7 * 24 * 60
const minutes = (day: number, num: number) => (day * 24 + Math.floor(num / 100)) * 60 + (num % 100)
const startOf = ({ startTime: [first] }: WarRow) => minutes(first!.weel, first!.num)
const minutesAt = (now: Date) => minutes(now.getDay() || 7, now.getHours() * 100 + now.getMinutes())

/** `last`: the war that runs or was the last one; `next`: the one after it. */
export const wars = (rows: readonly WarRow[], now: Date) => {
  const time = minutesAt(now)
  return {
    last: rows.filter((row) => startOf(row) <= time).at(-1) ?? rows.at(-1),
    next: rows.find((row) => startOf(row) > time) ?? rows[0],
  }
}
/** Seconds until it begins; a whole week if that is now. */
export const secondsUntil = (row: WarRow, now: Date) => ((startOf(row) - minutesAt(now) + WEEK) % WEEK || WEEK) * 60 - now.getSeconds()

/** How many stars a keep has, one for each difficulty. Without any left it lies in ruins. */
export const STARS = 3
/** "keep_difficulty": what an attack goes against. */
export const aimText = (keep: number, difficulty: number) => `${keep}_${difficulty}`
export const readAim = (text: string) => {
  const [keep = -1, difficulty = 0] = text.split('_').map(Number)
  return { keep, difficulty }
}
export const PERSONAL = 1
export const TOGETHER = 2
export const VICTORY = 1
export const DEFEAT = 2
