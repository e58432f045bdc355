import type { Hero } from '#play'
import { DB, valueAt } from '#state'

/** A hero's places count on from each other: equipment, two pendants, the gems beside them. */
export const gemPlaceOf = (pendantPlace: number) => pendantPlace + 2
export const gemAt = ({ vo }: Hero, place: number) => valueAt(vo.gemItemIds, place)
/** What still keeps a place for gems closed; empty: nothing. */
export const gemLock = (hero: Hero, place: number) => DB.ins.newRoleDB.lacksFor(place, hero)[0] ?? ''
