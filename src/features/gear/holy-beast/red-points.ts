/*
 * Tells whether something about the beast can be done right now, for the red dots and for the tab
 * that the main window opens on. The checks keep no state: they read `holyBeastDB` on each call,
 * and those with a price compare it with what the player holds. `checkBeastPoint` joins the ones
 * for the beast and its active spirits, while the entry goes through `spots`.
 */
import { godBeastDressRows } from '#battle/battle.tables'
import { shortOf, spots } from '#play'
import { DB, PC, priceIn } from '#state'
import { BY } from './rules'

const db = () => DB.ins.holyBeastDB
/**
 * Callers take these functions out by destructuring, so they must not use `this`; they reach each
 * other through the constant's name.
 */
export const HolyBeastRedPoint = {
  checkLvUpPoint() {
    const { step } = db()
    return !!step && !shortOf(step.cost)
  },
  checkDanUpPoint() {
    const { used, most, one } = db().elixir
    return used < most && !shortOf([one])
  },
  checkSkillUpPoint() {
    const { now, next } = db().talentOf()
    // The price of the next level stands in the row of the present one, so both rows are needed.
    return !!now && !!next && !shortOf(now.cost)
  },
  checkStarUpPoint(lingId: number) {
    const spirit = db().getLingVoByPid(lingId)
    // An unknown spirit, or one without a price for a star, ends as false.
    const cost = spirit && db().starCost(spirit)
    return !!cost && !shortOf(cost)
  },
  checkActLingStarUp: () =>
    db()
      .getActiveLing()
      .some(({ lingId }) => HolyBeastRedPoint.checkStarUpPoint(lingId)),
  checkPactLingStarUp: () =>
    db()
      .getPasstiveLing()
      .some(({ lingId }) => HolyBeastRedPoint.checkStarUpPoint(lingId)),
  /** A skin that things unlock, and the player has them. */
  checkSkinPoint: () =>
    godBeastDressRows().some(
      ({ id, breakCost, berakPara }) => !db().isSkinUnlocked(id) && breakCost === BY.things && !shortOf([priceIn(berakPara)]),
    ),
  /** An egg has hatched, or could be laid. */
  checkHatchPoint: () =>
    [1, 2, 3].some((place) => {
      const { isReady, isWanted } = db().nest(place)
      return isReady || isWanted
    }),
  checkBeastPoint() {
    const { checkLvUpPoint, checkDanUpPoint, checkSkillUpPoint, checkActLingStarUp, checkSkinPoint } = HolyBeastRedPoint
    return checkLvUpPoint() || checkDanUpPoint() || checkSkillUpPoint() || checkActLingStarUp() || checkSkinPoint()
  },
  checkEntryRedPoint: () => DB.ins.isOpenFunc(PC.HOLY_BEAST) && !!db().holyBeastInfo && spots.red('beast'),
}
