import { panel } from '#framework/live'
import { chargeRows, offer, setButton, yuanOf } from '#play'
import { getFighter } from '#play/players'
import { DB } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { GoldFighterViewUI } from './gold.layout'
import { GOLD_OFFER, SELLS_HERO } from './rules'

const db = DB.ins.rechargeDB
/** Sells a great hero, once, until his time is over. */
export class GoldFighterView extends panel(GoldFighterViewUI) {
  static NAME = 'GoldFighterView'
  static ID = GOLD_OFFER
  override draw() {
    const { ui } = this
    const { id = 0, buys: items = [] } = chargeRows().find(({ type }) => type === SELLS_HERO) ?? {}
    if (!id || !db.hasGoldOffer()) return this.close()
    const { name = '', modelId = 'guanyu' } = getFighter(items[0]?.id ?? 0) ?? {}
    ui.posterImg.skin = `sale/poster/${modelId}-medal-gold.png`
    ui.posterLb.text = name
    ui.noteLb.text = '限时降世，助主公一臂之力'
    drawTimeLeft(ui.endTime, db.goldtime)
    ui.list.dataSource = items
    setButton(ui.btnBuy, offer({ items, price: id, labels: { open: `¥${yuanOf(id)}` } }))
  }
}
