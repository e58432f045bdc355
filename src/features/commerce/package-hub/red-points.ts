import { anyToTake, spots } from '#play'
import { DB } from '#state'

/** The week fund and the gifts for stars wait until the player comes by himself. */
const QUIET = [4, 13]
const page = (type: number) => () => spots.red(`packages/${type}`)

/** What waits on the hub's pages, and for single lines of them. */
export const TimePackageRedPoint = {
  checkEntryRedPoint: () => spots.red('packages', undefined, [...QUIET, ...DB.ins.levelPackageDB.pastTabs]),
  checkLevelPackageTabRed: page(1),
  checkLimitLevelRedPoint: page(2),
  checkYoungKingPoint: page(3),
  checkWeekFundRed: page(4),
  checkRecruitRedPoint: page(5),
  checkSingleLevelPackageRed: ({ lv }: { lv: number }) =>
    DB.ins.levelGiftsDB.getGifts().some(({ level, state }) => level === lv && state === 'take'),
  checkSinglimitLevelRedPoint: (amount: number) => DB.ins.levelPackageDB.getRechargeStatue(amount) === 1,
  checkRecruitStarRedPoint: () => anyToTake(DB.ins.tlRecruitDB.getStarList()),
  checkSingleRecruitStarRedPoint: (time: number) =>
    DB.ins.tlRecruitDB.getStarList().some(({ need, state }) => need === time && state === 'take'),
  checkRecruitNormalRedPoint: () => DB.ins.tlRecruitDB.checkRecruitNormalRedPoint(),
  /** Of a gift for stars by its function, else of any. */
  checkStarGiftPoint: (func?: number) => (func ? DB.ins.starGiftDB.checkStarGiftPoint(func) : spots.red('star-gift')),
}
