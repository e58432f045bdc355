/** In the book of mounts: one that waits to be led into the stable, and one that stands there. */
export const WAITS = 1
export const OWNED = 2

/** The highest tier that a level has reached; 0: none yet. */
export const talentAt = (tiers: Readonly<Record<number, { needLv: number }>>, level: number) =>
  Math.max(0, ...Object.entries(tiers).flatMap(([tier, { needLv }]) => (needLv <= level ? Number(tier) : [])))
/** The skill that a mount has at a star: the last that it has learnt. */
export const skillAt = (stars: Readonly<Record<number, { unlockSkill?: number }>>, star: number) =>
  Object.entries(stars).findLast(([n, { unlockSkill }]) => Number(n) <= star && unlockSkill)?.[1].unlockSkill ?? 0
