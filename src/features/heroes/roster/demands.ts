import type { HeroNeed } from '#play/heroes'
import type { Material } from './heroes.tables'

/** The order in which requests list the heroes to be spent. */
export const KINDS = ['needSelf', 'campCost', 'otherCost', 'aCost', 'specificCost'] as const
export interface HeroSlot extends HeroNeed {
  kind: (typeof KINDS)[number]
}
/** What a step asks of heroes, one slot for each demand. */
export const slotsOf = (row: Material, { vo, camp }: { vo: { tid: number }; camp: number }): HeroSlot[] => [
  ...(row.needSelf ?? []).map((need) => ({ kind: 'needSelf' as const, ...need, tid: vo.tid })),
  ...(row.campCost ?? []).map((need) => ({ kind: 'campCost' as const, ...need, camp })),
  ...(row.otherCost ?? []).map((need) => ({ kind: 'otherCost' as const, ...need })),
  ...(row.aCost ?? []).map(({ fighter, ...need }) => ({ kind: 'aCost' as const, ...need, tid: fighter })),
  ...(row.specificCost ?? []).map((need) => ({ kind: 'specificCost' as const, ...need })),
]
