import type { Share } from '#play/players'
import type { Item } from '#state/items'

/** Experience that one date brings. */
export const DATE = 10
/** Beauties may be linked: so many groups, of so many each. */
export const GROUPS = 3
export const PLACES = 3
/** Who stands by a lineup. */
export const ALONE = 1
export const GROUP = 2

export const times = (attrs: readonly Share[] = [], by: number): Item[] => attrs.map(({ id, para }) => ({ id, num: para * by }))
/** What a level gives all heroes. Before the first one it is nothing of what that will raise. */
export const gainAt = (levels: Readonly<Record<number, { attr: Share[] }>> = {}, level: number) =>
  times(levels[Math.max(1, level)]?.attr, Number(level > 0))

/** The date level that all of a group need before another joins so many. `steps`: "beauties:level,…" */
export const linkLevel = (steps: string, already: number) =>
  steps
    .split(',')
    .map((step) => step.split(':').map(Number))
    .sort(([a = 0], [b = 0]) => a - b)
    .find(([count = 0]) => count > already)?.[1] ?? 0
