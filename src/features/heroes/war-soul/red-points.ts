import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { counts } from '#features/heroes/roster/red-points'
import { shortOf } from '#play'
import { DB } from '#state'
import { FROM, PLACES } from './rules'
import { getFightsoulConsumeLv, getFightsoulUp, type SoulStar } from './war-soul.tables'

const RARE = 50
/** Heroes must be chosen first, so only what takes none can be had at once. */
const own = () => DB.ins.fighterSoulDB.fighterInfo
const isReady = (row?: SoulStar) => !!row && !row.expend.length && !row.expendItemID.length && !shortOf(row.itemID.slice(0, 1))

/** Told of no hero, they look at the one whose soul was looked at last. */
export const FightSoulRedPoint = {
  isLockSoul: (hero = own()) => !!hero && hero.vo.stars >= FROM,
  /** An open place without a skill: it costs nothing to fill. */
  checkSingleSkillSoulRedPoint(place: number, hero = own()) {
    if (!hero) return false
    const { isEmpty, choices } = DB.ins.fighterSoulDB.placeOf(hero, place)
    return isEmpty && choices.length > 0
  },
  checkSkillSoulRedPoint: (hero = own()) => PLACES.some((place) => FightSoulRedPoint.checkSingleSkillSoulRedPoint(place, hero)),
  checkUpSoulRedPoint: (hero = own()) =>
    !!hero && DB.ins.fighterSoulDB.nextOf(hero) === 'level' && !shortOf(getFightsoulUp(hero.vo.soulLevel)?.consume ?? []),
  checkSingleLockSoulRedPoint: (branch: number, hero = own()) =>
    !!hero && DB.ins.fighterSoulDB.nextOf(hero) === 'branch' && isReady(getFightsoulConsumeLv(branch, 1)),
  checkLockSoulRedPoint: (hero = own()) =>
    DB.ins.fighterSoulDB.getFightSoulBranchIdList().some((branch) => FightSoulRedPoint.checkSingleLockSoulRedPoint(branch, hero)),
  checkStarSoulRedPoint: (hero = own()) =>
    !!hero && DB.ins.fighterSoulDB.nextOf(hero) === 'star' && isReady(DB.ins.fighterSoulDB.rowOf(hero)),
  /** Whether anything can be done for a hero's soul now. */
  checkSignleFightRed(hero: FighterInfo) {
    const { checkLockSoulRedPoint, checkUpSoulRedPoint, checkStarSoulRedPoint, checkSkillSoulRedPoint } = FightSoulRedPoint
    if (!counts(hero) || hero.quality < RARE) return false
    return [checkLockSoulRedPoint, checkUpSoulRedPoint, checkSkillSoulRedPoint, checkStarSoulRedPoint].some((check) => check(hero))
  },
}
