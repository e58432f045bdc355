import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { advertise, advertiseLast, isSold, keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './open-server-packs.messages'
import { GiftCultivateDB } from './open-server-packs.store'

declare module '#names' {
  interface Notices {
    GIFT_CULTIVATE_INFO_UPDATE: []
    /** A dot of a line may have changed. */
    GIFT_CULTIVATE_CHECK_TAB_RP: []
  }
  interface Modules {
    giftCultivateModule: GiftCultivateModule
  }
  interface Stores {
    giftCultivateDB: GiftCultivateDB
  }
  interface Views {
    /** `true`: begins with the last line. */
    GiftCultivateView: boolean | undefined
  }
}
mvc.later(() => import('./open-server-packs.views'), PC.GIFT_CULTIVATE, 'GiftCultivateView')

const db = new GiftCultivateDB()
DB.ins.giftCultivateDB = db
spots.add('icon/1900', {
  func: PC.GIFT_CULTIVATE,
  shown: () => isSold() && db.isShow(),
  red: () => db.checkEnterRedpoint() || db.checkRedpoint(),
  corner: () => (db.checkDiscount() ? '折扣' : ''),
})
/** What the game remembers: that the packs have shown themselves, and the day on which they last did so for a discount. */
const GREETED = 5
const TOLD = 7

export class GiftCultivateModule extends Module {
  /** Whoever reaches them while he plays isn't interrupted. */
  private greets?: boolean
  private readonly refresh = keepFresh({ func: PC.GIFT_CULTIVATE, owner: isSold, ask: () => this.sendInfo(), on: ['RECHARGE'] })
  override takeServer = () => {
    this.greets ??= DB.ins.isOpenFunc(PC.GIFT_CULTIVATE)
    this.refresh()
  }
  checkTabRedPoint = () => mvc.send('GIFT_CULTIVATE_CHECK_TAB_RP')
  sendInfo = () =>
    MsgFun.giftCultivate_GiftCultivateGetInfo((info) => {
      db.info = info
      mvc.send('GIFT_CULTIVATE_INFO_UPDATE')
      if (this.greets) this.popupView()
      this.greets = false
    })
  /** They open by themselves once, and then once a day while there is a discount. */
  popupView() {
    const { settingModule } = ModuleMgr
    const today = String(DB.ins.serverTimeDB.getNowDayTime())
    const isFirst = !settingModule.getValue(GREETED)
    if (!db.getLines().length || (!isFirst && (!db.checkDiscount() || settingModule.getValue(TOLD) === today))) return
    const announce = isFirst ? advertise : advertiseLast
    announce(PC.GIFT_CULTIVATE, () => {
      settingModule.saveClient(isFirst ? GREETED : TOLD, isFirst ? 1 : today)
      mvc.open('GiftCultivateView', !isFirst)
    })
  }
}
ModuleMgr.giftCultivateModule = new GiftCultivateModule()
