import type { HeroNeed } from '#play/heroes'
import type { Material } from './heroes.tables'

/** The order in which requests list the heroes to be spent. */
export const KINDS = ['needSelf', 'campCost', 'otherCost', 'aCost', 'specificCost'] as const
export interface HeroSlot extends HeroNeed {
  kind: (typeof KINDS)[number]
  /** Its kind from 1, in tens, and its place among those of the kind. */
  key: number
}
export const kindOf = (key: number) => Math.floor(key / 10)
/** What a step asks of heroes, one slot for each demand. */
export const slotsOf = (row: Material, { vo, camp }: { vo: { tid: number }; camp: number }): HeroSlot[] => [
  ...(row.needSelf ?? []).map((need, i) => ({ kind: 'needSelf' as const, key: 10 + i, ...need, tid: vo.tid })),
  ...(row.campCost ?? []).map((need, i) => ({ kind: 'campCost' as const, key: 20 + i, ...need, camp })),
  ...(row.otherCost ?? []).map((need, i) => ({ kind: 'otherCost' as const, key: 30 + i, ...need })),
  ...(row.aCost ?? []).map(({ fighter, ...need }, i) => ({ kind: 'aCost' as const, key: 50 + i, ...need, tid: fighter })),
  ...(row.specificCost ?? []).map((need, i) => ({ kind: 'specificCost' as const, key: 60 + i, ...need })),
]
