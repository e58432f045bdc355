import type { DeputyRow } from '#state/gear'

/** A deputy goes to a hero, or leaves him. */
export const AttendantWearType = { ON: 0, OFF: 1 }
/** In place of a camp: he serves them all. */
const EVERY = 8
/** The factor that says with how many stars heroes can have a deputy. */
export const STARS = 53_001
export const isOfAll = ({ camp }: Pick<DeputyRow, 'camp'>) => camp === EVERY
export const serves = (row: Pick<DeputyRow, 'camp'>, camp: number) => row.camp === camp || isOfAll(row)
type Equal = Pick<DeputyRow, 'camp' | 'quality' | 'star' | 'changeCost'>
/** Deputies turn into their equals from other camps. */
export const canBecome = (from: Equal, to: Equal) =>
  !isOfAll(from) && to.camp !== from.camp && to.quality === from.quality && to.star === from.star && !!to.changeCost?.length
