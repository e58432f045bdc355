import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, factorNumbers, type Item, rowsOf } from '#state'
import { CARD, degreeOf, grown, HARDER, PRICES, priceAt, TRIES } from './rules'
import { getTotemP, getTotemPLayer, type LayerRow, totemPRows } from './totem-trial.tables'

/** From which share of the last layer's power on, in ten-thousandths, one tap fights them all. */
const AT_ONCE = 33_003

/** Camps whose layers are woken one after the other, some on each day of the week. */
export class TotemFightDB {
  /** The camp on the screen. */
  campId = 1
  info?: Reply<'TOTEM_FIGHT_INFO'>

  update(more: Partial<Reply<'TOTEM_FIGHT_INFO'>>) {
    if (this.info) this.info = { ...this.info, ...more }
    mvc.send('TOTEMFIGHT_INFO')
  }
  getShowList = () => totemPRows()
  getShowLayerList = () => rowsOf(getTotemP(this.campId)?.layer)

  // ---- Tries

  private get hasCard() {
    return DB.ins.newrechargeDB.checkSuperTake(CARD.id)
  }
  getPrivlegeFreeTimes = () => DB.ins.newrechargeDB.getPrivilegeTabValue(CARD.free)
  getPrivlegeBuyTimes = () => DB.ins.newrechargeDB.getPrivilegeTabValue(CARD.buy)
  /** How many there are today, those included that were bought. */
  getFreeTimes = () => (this.hasCard ? this.getPrivlegeFreeTimes() : (factorNumbers(TRIES)[0] ?? 0)) + (this.info?.buyNum ?? 0)
  getBuyTimes = () => (this.hasCard ? this.getPrivlegeBuyTimes() : (factorNumbers(TRIES)[1] ?? 0))
  getResTimes = () => Math.max(0, this.getFreeTimes() - (this.info?.fightNum ?? 0))
  getResBuyTimes = () => Math.max(0, this.getBuyTimes() - (this.info?.buyNum ?? 0))
  getBuyPrice = () => priceAt(factorNumbers(PRICES), this.info?.buyNum ?? 0)
  get rightsText() {
    return `每日免费${this.getPrivlegeFreeTimes()}次，额外购买${this.getPrivlegeBuyTimes()}次`
  }
  checkRed = () => !!this.info && this.getResTimes() > 0

  // ---- Layers

  getLayerInfo = (camp: number) => this.info?.layerInfo.find(({ key }) => key === camp)
  getCampleteInfo = (camp: number) => this.info?.completeTimes.find(({ key }) => key === camp)
  /** The highest one that was cleared. */
  cleared = (camp = this.campId) => this.getLayerInfo(camp)?.value ?? 0
  /** Whether nobody of the player's has cleared it before: that pays more. */
  isFirst = (layer: number) => Number(this.getLayerInfo(this.campId)?.valueStr) < layer
  getMaxLayerId = (camp = this.campId) => Object.keys(getTotemP(camp)?.layer ?? {}).length
  getDegreeDiff = (camp = this.campId) => degreeOf(this.getCampleteInfo(camp)?.value ?? 0, factorNumbers(HARDER)[0] ?? 0)
  powerOf = ({ valueF, para: [, growth] }: LayerRow) => grown(valueF, growth, this.getDegreeDiff())
  rewardOf = ({ reward, para: [growth] }: LayerRow): Item[] =>
    reward.map(({ id, num }) => ({ id, num: grown(num, growth, this.getDegreeDiff()) }))
  /** Strong enough to go through all layers at one go. */
  get isMaster() {
    const top = getTotemPLayer(this.campId, this.getMaxLayerId())
    return !!top && DB.ins.playerInfo.fightValue / this.powerOf(top) >= (factorNumbers(AT_ONCE)[0] ?? 0) / 10_000
  }
}
