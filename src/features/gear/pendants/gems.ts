import type { Hero } from '#play'
import { DB } from '#state'

const BY_LEVEL = 1
const BY_STARS = 2
/** A hero's places count on from each other: equipment, two pendants, the gems beside them. */
export const gemPlaceOf = (pendantPlace: number) => pendantPlace + 2
export const gemAt = ({ vo }: Hero, place: number) => vo.gemItemIds?.find(({ key }) => key === place)?.value ?? 0
/** What still keeps a place for gems closed; empty: nothing. */
export const gemLock = ({ vo }: Hero, place: number) => {
  const { condType, condValue = 0, condDay = 0 } = DB.ins.newRoleDB.getEquipInfo(place)
  if (condType === BY_LEVEL && vo.level < condValue) return `${condValue}级`
  if (condType === BY_STARS && vo.stars < condValue) return `${condValue}星`
  return DB.ins.serverTimeDB.getNowDayTime() < condDay ? `开服${condDay}天` : ''
}
