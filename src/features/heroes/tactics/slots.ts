/** A hero's places for tactics: from how many stars on each shows, and at which level it opens. */
export const SLOTS = [
  { star: 5, level: 40 },
  { star: 7, level: 60 },
  { star: 9, level: 80 },
] as const
export const isOpen = (location: number, { stars, level }: { stars: number; level: number }) => {
  const slot = SLOTS[location - 1]
  return !!slot && stars >= slot.star && level >= slot.level
}
/** How a tactic leaves its place: its materials come back for the most part, or for a small price only by half. */
export const RESET = 1
export const FORGET = 2
