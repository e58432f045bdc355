/*
 * Ties the server's replies about cards, packs and the destiny to newrechargeDB, and registers the
 * spots through which the player reaches them. Each reply is first written into the store and then
 * announced by a notice, so that whoever listens already reads the new state. Replies to a request
 * and messages that the server sends by itself go through the same private methods. The pages and
 * the pop-up are imported on demand, while the module itself is created as soon as this is
 * imported.
 */
import '#features/commerce/recharge/recharge.module'
import { SALES } from '#features/commerce/vip/vip.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { isSold, keepFresh, lastPassed, oneByOne, spots } from '#play'
import { DB, PC } from '#state'
import './privilege-cards.messages'
import { TAKEN } from './privilege-cards.store'
import { NewRechargeRedPoint } from './red-points'

declare module '#names' {
  interface Notices {
    SUPERCARD_INFO: []
    SUPERCARD_DAILY: []
    SUPERGift_INFO: []
    DESTINY_INFO_UPDATE: []
    /** A pack that costs nothing has been granted. */
    FREECHARGE_BACK: [charge: number]
  }
  interface Modules {
    newRechargeModule: NewRechargeModule
  }
}
mvc.later(() => import('./privilege-cards.views'), 'CommonPrivilegePopView')

/**
 * The store puts itself here while it is imported; the import of TAKEN above makes sure that this
 * has happened.
 */
const db = DB.ins.newrechargeDB
spots.add(`recharge/${SALES.cards}`, {
  func: PC.SUPERCARD,
  shown: isSold,
  page: async () => (await import('./cards.page')).SuperCardView,
  // Covers today's gift and the packs but not the destiny, which has a spot of its own below.
  red: () => db.checkCardRed() || db.checkGiftRed(),
})
spots.add(`recharge/${SALES.destiny}`, {
  func: PC.TIANMING_TEQUAN,
  shown: isSold,
  page: async () => (await import('./destiny.page')).DestinyPrivilegeView,
  red: NewRechargeRedPoint.checkDestinyRed,
})
// Its dot stands for the cards, the packs and the destiny together, though a tap leads to the
// cards.
spots.add('icon/548', {
  func: PC.SUPERCARD,
  shown: isSold,
  open: () => ModuleMgr.vipModule.askVipView(SALES.cards),
  red: NewRechargeRedPoint.checkSuperRed,
})

export class NewRechargeModule extends Module {
  private readonly granted = oneByOne()
  override init() {
    // A purchase tells of one card only. Wrapped into a list it takes the path of the full list,
    // and the other cards keep their ends.
    Net.cmds.on(MsgConst.S_PRIVILEGE_GIFT_BUY, ({ data }: Reply<'PRIVILEGE_GIFT_BUY'>) => this.take([data]), this)
    Net.cmds.on(MsgConst.S_SUPER_GIFT_REWARD, (gift: Reply<'SUPER_GIFT_REWARD'>) => this.takeGifts([gift]), this)
    // getDestinyInfo passes no callback, so the stage that it asks for enters the store here.
    Net.cmds.on(MsgConst.S_PRIVILEGE_GOD_INFO, ({ state }: Reply<'PRIVILEGE_GOD_INFO'>) => this.takeDestiny(state), this)
  }
  override takeServer = keepFresh(
    { owner: isSold, ask: () => this.getSuperCardInfo(), on: ['RECHARGE'], due: () => lastPassed(Object.values(db.superCardList)) },
    { owner: isSold, func: PC.SUPERGIFT, ask: () => this.getSuperGiftInfo(), on: ['RECHARGE'] },
    { owner: isSold, func: PC.TIANMING_TEQUAN, ask: () => this.getDestinyInfo(), on: ['RECHARGE'] },
  )
  private take(cards: Reply<'PRIVILEGE_GIFT_INFO'>['infoList']) {
    db.setSuperCardList(cards)
    mvc.send('SUPERCARD_INFO')
  }
  getSuperCardInfo = () =>
    MsgFun.privilege_PrivilegeGiftInfo(({ dailyStatus, infoList }) => {
      // Set before take sends its notice, so that listeners see the gift's status and the cards
      // from the same reply.
      db.superDailyGift = dailyStatus
      this.take(infoList)
    })
  getSuperCardDailyGift = () =>
    MsgFun.privilege_PrivilegeGiftReward(({ dailyStatus }) => {
      db.superDailyGift = dailyStatus
      mvc.send('SUPERCARD_DAILY')
    })
  /** Cards that cost things of the game. */
  getSuperCardBuy = (id: number) => MsgFun.privilege_PrivilegeGiftBuy(id)

  private takeGifts(gifts: Reply<'SUPER_GIFT_INFO'>['infoList']) {
    // Entries are replaced by id; packs that the list doesn't name keep theirs.
    for (const { id, status, buyNum } of gifts) db.superGiftList.set(id, { status, buyNum })
    mvc.send('SUPERGift_INFO')
  }
  getSuperGiftInfo = () =>
    MsgFun.superGift_SuperGiftInfo(({ infoList, isRed }) => {
      // Only the full answer carries this flag. The news of a single pack leaves it as it was.
      db.dailyRed = isRed > 0
      this.takeGifts(infoList)
    })
  getSuperGiftReward = (id: number) => MsgFun.superGift_SuperGiftReward(id)

  private takeDestiny(state: number) {
    db.destinyStage = state
    mvc.send('DESTINY_INFO_UPDATE')
  }
  getDestinyInfo = () => MsgFun.privilege_PrivilegeGodInfo()
  /**
   * The reply's content isn't used: its arrival sets the stage to 2, which puts out the red dot
   * (stage 1) while the destiny still counts as active (above 0).
   */
  getDesintDailyReward = () => MsgFun.privilege_PrivilegeGodClaim(() => this.takeDestiny(TAKEN))

  /** Rows of the charge table that cost nothing. */
  freeCharge = (id: number) => this.granted(request(MsgFun.charge_FreeOfCharge, id), this.freeChargeBack)
  freeChargeBack = ({ chargeId }: Reply<'FREE_OF_CHARGE'>) => mvc.send('FREECHARGE_BACK', chargeId)
}
ModuleMgr.newRechargeModule = new NewRechargeModule()
