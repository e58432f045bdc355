import { SALES } from '#features/commerce/vip/vip.module'
import { ModuleMgr, mvc } from '#mvc'
import { chargeRows, offer, type Row } from '#play'
import { DB, PC } from '#state'
import { SELLS_VOUCHERS } from '#state/vouchers'

declare module '#names' {
  interface Stores {
    daiJinDB: DaiJinDB
  }
}

/** Packs of vouchers that are for sale. */
export class DaiJinDB {
  daiJinVo: (Row & { name: string; limit: string })[] = []
  /** The cheapest first. Some bring a gift besides. */
  initChargeTabs() {
    this.daiJinVo = chargeRows()
      .filter(({ type }) => type === SELLS_VOUCHERS)
      .sort((a, b) => a.rmb - b.rmb)
      .map(({ id, name, buys = [] }) => {
        const gift = DB.ins.isOpenFunc(PC.CHARGE_ONLY_GIFT) && DB.ins.chargeOnlyGift.getGiftOf(id)
        return { name, limit: gift ? `激活${gift.name}` : '1代金券=1RMB', ...offer({ items: buys, price: id }) }
      })
    return this.daiJinVo
  }
  /** Some purchases bring something each day besides. Whoever has made them is led to where it lies. */
  get daiJinTeQuanVo() {
    const fetch = () => {
      mvc.closeView('DaiJingChargeView')
      ModuleMgr.vipModule.askVipView(SALES.youth)
    }
    return DB.ins.isOpenFunc(PC.CHARGE_ONLY_GIFT) ? DB.ins.chargeOnlyGift.getDailyGifts(fetch) : []
  }
}
DB.ins.daiJinDB = new DaiJinDB()
