import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { counts } from '#features/heroes/roster/red-points'
import { shortOf } from '#play'
import { DB } from '#state'
import { PLACES } from './rules'
import { fightsoulConsumeRows, getFightsoulUp, type SoulStar } from './war-soul.tables'

const RARE = 50
/** Heroes must be chosen first, so only what takes none can be had at once. */
const isReady = (row?: SoulStar) => !!row && !row.expend.length && !row.expendItemID.length && !shortOf(row.itemID.slice(0, 1))

export const FightSoulRedPoint = {
  /** An open place without a skill: it costs nothing to fill. */
  checkSingleSkillSoulRedPoint(hero: FighterInfo, place: number) {
    const { isEmpty, choices } = DB.ins.fighterSoulDB.placeOf(hero, place)
    return isEmpty && choices.length > 0
  },
  checkUpSoulRedPoint: (hero: FighterInfo) =>
    DB.ins.fighterSoulDB.nextOf(hero) === 'level' && !shortOf(getFightsoulUp(hero.vo.soulLevel)?.consume ?? []),
  checkLockSoulRedPoint: (hero: FighterInfo) =>
    DB.ins.fighterSoulDB.nextOf(hero) === 'branch' && fightsoulConsumeRows().some(({ lv }) => isReady(lv[1])),
  checkStarSoulRedPoint: (hero: FighterInfo) => DB.ins.fighterSoulDB.nextOf(hero) === 'star' && isReady(DB.ins.fighterSoulDB.rowOf(hero)),
  /** Whether anything can be done for a hero's soul now. */
  checkSignleFightRed(hero: FighterInfo) {
    const { checkLockSoulRedPoint, checkUpSoulRedPoint, checkStarSoulRedPoint, checkSingleSkillSoulRedPoint } = FightSoulRedPoint
    if (!counts(hero) || hero.quality < RARE) return false
    const isAny = checkLockSoulRedPoint(hero) || checkUpSoulRedPoint(hero) || checkStarSoulRedPoint(hero)
    return isAny || PLACES.some((place) => checkSingleSkillSoulRedPoint(hero, place))
  },
}
