/** What no player can cause. The developer's panel and tests set them. */
export const switches = {
  /** Until then the game server takes no connections. In milliseconds. */
  shutUntil: 0,
  /** Milliseconds by which its answers are late. */
  delay: 0,
  /** The clock by which they are late. */
  after: (ms: number, run: () => void): unknown => setTimeout(run, ms),
  /** Messages that it refuses, with the code of the error, or never answers (0). */
  refused: new Map<string, number>(),
  /** What each login says about minors. */
  minor: '',
}
