/** Seeded randomness: the same seed gives the same picture, sound or choice, every time. */
export const rng = (seed: string | number) => {
  let h = 2166136261
  for (const ch of String(seed)) h = Math.imul(h ^ ch.codePointAt(0)!, 16777619)
  const next = () => {
    h = (h + 0x6d2b79f5) | 0
    let t = Math.imul(h ^ (h >>> 15), 1 | h)
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296
  }
  const range = (a: number, b: number) => a + next() * (b - a)
  const pick = <T>(list: readonly T[]) => list[Math.floor(next() * list.length)]!
  return Object.assign(next, { range, pick })
}
export type Random = ReturnType<typeof rng>
