import { shortOf } from '#play'
import { DB } from '#state'
import type { FighterInfo } from './fighter-info'
import { getGeneralBreach, getGeneralStarStar } from './heroes.tables'
import { canFill } from './materials'

/** Only who fights shows dots, and nobody who will leave again. */
export const counts = (hero: FighterInfo) => hero.vo.pid > 0 && !hero.vo.failureTime && !!DB.ins.arrayingDB?.isInMainInsArraying(hero)

/** What can be done for a hero of the lineup now. */
export const NewRoleInfoRedPoint = {
  checkFighterLvRedPoint(hero: FighterInfo) {
    const { newRoleDB } = DB.ins
    const { breach, star } = newRoleDB.levelCaps(hero)
    const { level, resonance } = hero.vo
    return (
      counts(hero) &&
      !resonance &&
      level < Math.min(breach, star) &&
      newRoleDB.checkLimitLevelUp(hero) &&
      newRoleDB.checkLevelOrBreakEnough(hero)
    )
  },
  checkFighterBreakRedPoint(hero: FighterInfo) {
    const { newRoleDB } = DB.ins
    const isNext = hero.vo.level >= newRoleDB.levelCaps(hero).breach && !!getGeneralBreach(hero.vo.breachLevel ?? 0)?.cost.length
    return counts(hero) && !hero.vo.resonance && isNext && newRoleDB.checkLevelOrBreakEnough(hero)
  },
  checkFighterStarRedPoint(hero: FighterInfo) {
    const { newRoleDB } = DB.ins
    const { tab, vo } = hero
    if (!counts(hero)) return false
    if (newRoleDB.checkStarSecond(vo.tid, vo.stars)) return newRoleDB.checkStarSecondActive(hero) || newRoleDB.checkStarSecondLvlUp(hero)
    const row = vo.stars < (tab.maxStar ?? 0) ? getGeneralStarStar(tab.starLib ?? 0, vo.stars) : undefined
    return !!row && !shortOf(row.itemCost) && canFill(row, hero)
  },
  checkFighterSingleEquipRedPoint: (slot: number, hero: FighterInfo) => counts(hero) && DB.ins.newRoleDB.hasBetter(slot, hero),
  checkFighterEquipRedPoint: (hero: FighterInfo) =>
    [1, 2, 3, 4].some((slot) => NewRoleInfoRedPoint.checkFighterSingleEquipRedPoint(slot, hero)),
}
