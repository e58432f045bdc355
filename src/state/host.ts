/** What the game asks of the page around it. The hosts fill it in. */
export const host: {
  /** `refused`: nothing has been paid. Some hosts never say so. */
  recharge?(row: { id: number; name: string; rmb: number }, refused?: () => void): void
  checkWord?(text: string, kind: 'name' | 'chat', ok: () => void, bad: () => void): void
  /** A server on which nothing is sold and no event shown. */
  isTrial?(): boolean
  /** For the host's own ranking. */
  countHeroes?(heroes: number): void
  /** Ends the game or starts it anew. */
  reLoadGame?(): void
  /** The role is gone for good. */
  destroyServerPlayer?(): void
  /** An iPhone, or a channel of Apple's shop. */
  isApple?(): boolean
  /** There the game itself must ask whether to connect again. */
  isVIVOMINI?(): boolean
  /** Why nothing is sold, or no event shown, here; nothing if it is. */
  refusal?(what: 'charge' | 'activity'): string | undefined
} = {}
