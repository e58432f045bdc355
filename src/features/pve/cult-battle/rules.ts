// What game and realm agree on.

/** The most rounds that a victory of each grade takes, the best first. */
export const GRADES = [
  [4, '甲'],
  [6, '乙'],
  [8, '丙'],
  [11, '丁'],
  [20, '戊'],
] as const
export const BEST = 1
/** From 1. */
export const gradeOf = (rounds: number) => 1 + GRADES.findIndex(([most]) => rounds <= most || most === GRADES.at(-1)![0])
/** By factor: what further tries cost; weekdays on which cards bring twice as much. */
export const PRICES = 39_403
export const DOUBLE = 39_404
/** "6-7;3-3": from one weekday to another, Monday as 1. */
export const isDouble = (spans: string, weekday: number) =>
  spans.split(';').some((span) => {
    const [from, to] = (span.match(/\d/g) ?? []).map(Number)
    return from !== undefined && to !== undefined && weekday >= from && weekday <= to
  })
export const CARDS = [1, 2, 3, 4, 5, 6] as const
