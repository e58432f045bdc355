const DAY = 86_400_000
/** Beijing's, whatever the machine's is. */
export const ZONE = 8 * 3_600_000

/** The realm's time. The developer's panel can move it. */
export const clock = {
  shift: 0,
  now: () => Date.now() + clock.shift,
  second: () => Math.floor(clock.now() / 1000),
  /** Counts up at each midnight. */
  day: (second = clock.now() / 1000) => Math.floor((1000 * second + ZONE) / DAY),
  /** On Mondays. Day 0 was a Thursday. */
  week: (day: number = clock.day()) => Math.floor((day + 3) / 7),
  /** The day on which that week begins. */
  monday: (week: number = clock.week()) => 7 * week - 3,
  /** From 1, a Monday, to 7. */
  weekday: () => 1 + ((clock.day() + 3) % 7),
  /** The second at which that day begins. */
  startOf: (day: number) => (day * DAY - ZONE) / 1000,
  /** The second at which this week is over. */
  weekEnd: () => clock.startOf(clock.monday() + 7),
}
