/*
 * Tells where a red point belongs, by asking the store and the bag afresh at each call and keeping
 * nothing. The checks for one mount serve its tabs, and the entry's check joins the rest.
 */
import { shortOf } from '#play'
import { DB, PC } from '#state'
import { fodder, type HorseVo } from './mounts.store'
import { horseFetterRows } from './mounts.tables'

/** What can be done now for the mounts. */
export const HorseRedPoint = {
  checkActiveRedPoint: () => DB.ins.horseDB.getHorseTempByQua(0, true).some(({ canActivate }) => canActivate),
  // The amount is undefined without a mount, for one that isn't his and at the top level, so this
  // one test covers all three.
  checkLevelRedPointById(mount?: HorseVo) {
    const num = mount?.fodderForLevel
    return num !== undefined && !shortOf([{ id: fodder().id, num }])
  },
  checkStarRedPointById: (mount?: HorseVo) => !!mount?.vo && !!mount.nextStar && !shortOf(mount.nextStar.cost),
  checkUpRedPoint: () =>
    DB.ins.horseDB.getHorseVos().some((mount) => HorseRedPoint.checkLevelRedPointById(mount) || HorseRedPoint.checkStarRedPointById(mount)),
  /** One has been won whole, and waits to be led in. */
  checkBookRedPoint: () => DB.ins.horseDB.isAnyWaiting(),
  checkFetterRedPoint() {
    const { horseDB } = DB.ins
    return horseFetterRows().some(({ id }) => horseDB.checkFetterActive(id) && !horseDB.checkFetterAwardStatus(id))
  },
  // While the feature is locked, none of the others is asked.
  checkEntryRedPoint: () =>
    DB.ins.isOpenFunc(PC.HORSE) &&
    (HorseRedPoint.checkActiveRedPoint() ||
      HorseRedPoint.checkUpRedPoint() ||
      HorseRedPoint.checkBookRedPoint() ||
      HorseRedPoint.checkFetterRedPoint()),
}
