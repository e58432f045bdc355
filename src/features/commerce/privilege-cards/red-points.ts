import { isSold, spots } from '#play'
import { DB } from '#state'

/** What waits for whoever pays. */
export const NewRechargeRedPoint = {
  checkSuperRed: () => isSold() && DB.ins.newrechargeDB.checkSuperRed(),
  checkCardRed: () => DB.ins.newrechargeDB.checkCardRed(),
  checkGiftRed: () => DB.ins.newrechargeDB.checkGiftRed(),
  checkDestinyRed: () => isSold() && DB.ins.newrechargeDB.desnityRed(),
  /** Any of it. */
  checkRechargeRed: () => spots.red('icon/3601'),

  // Of VIP levels: their gifts, and the share of the supreme month card.
  checkAllVipRed: () => spots.red('top/vip'),
  checkVipTabRed: (level: number) => DB.ins.vipDB.checkVipTabRed(level),
  checkBuyVipGiftRed: (level: number) => DB.ins.vipDB.checkBuyVipGiftRed(level),
  checkSupermeCardRed: (level: number) => DB.ins.vipDB.checkSupermeCardRed(level),
}
