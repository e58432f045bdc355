// What game and realm agree on.
const DAY = 86_400
const WEEK = 7 * 86_400
/** A weekday from 1, Monday, and a time of day: 530 is half past five. */
export interface WeekTime {
  weel: number
  num: number
}
const secondOf = ({ weel, num }: WeekTime) => (weel - 1) * DAY + Math.floor(num / 100) * 3600 + (num % 100) * 60
const turned = (seconds: number) => ((seconds % WEEK) + WEEK) % WEEK
/** Whether a time of the week, in seconds since Monday began, lies between two others. At these themselves it doesn't. */
export const isWithin = (second: number, start: WeekTime, end: WeekTime) => {
  const since = turned(second - secondOf(start))
  return since > 0 && since < turned(secondOf(end) - secondOf(start))
}
/** Whom a fight is against: "id_type", where a robot's type isn't 0. */
export const readRival = (param: string) => {
  const [id = 0, type = 0] = param.split('_').map(Number)
  return { id, type }
}
