import { storage } from '#base'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, progress, rowsOf, valueAt } from '#state'
import { getShopLimit, shopLimitType } from './progress-shop.tables'

type Bought = Reply<'SHOP_LIMIT_INFO'>['list']
/** What the player had unlocked at his last visit, on this device: by player, "1_3|2_5". */
const VISITS = 'shopLimtS'
const MAIN_TOWER = 1
const order = ['open', 'locked', 'sold'] as const

/** Shops whose goods open one after the other as the player advances. */
export class ShopLimitDB {
  readonly shopMap = new Map<number, Bought>()
  getShopPurchaseData = (type: number) => this.shopMap.get(type)
  updateShopInfo(type: number, list: Bought) {
    this.shopMap.set(type, list)
    mvc.send(type === shopLimitType.type_1 ? 'MAININS_SHOP_LIMIT' : 'TOWER_SHOP_LIMIT')
  }
  hasTypeInfo = (type: number) => !!getShopLimit(type)
  /** How far the player has come: the last stage, or the last floor of the great tower. */
  getCurVal(type: number) {
    if (type === shopLimitType.type_1) return progress.chapter?.() ?? 0
    return type === shopLimitType.type_2 ? (DB.ins.ntowerDB?.towerInfoMap.get(MAIN_TOWER)?.curLayers ?? 0) : 0
  }
  /** What can be bought first, then what is still locked. */
  getGoods(type: number) {
    const now = this.getCurVal(type)
    const goods = rowsOf(getShopLimit(type)?.id).map((good) => {
      const left = Math.max(0, good.limit - valueAt(this.shopMap.get(type), good.id))
      const state: (typeof order)[number] = good.insId > now ? 'locked' : left ? 'open' : 'sold'
      return { ...good, left, state }
    })
    return goods.sort((a, b) => order.indexOf(a.state) - order.indexOf(b.state) || a.id - b.id)
  }
  checkTotalSellOut = (type: number) => this.getGoods(type).every(({ left }) => !left)
  getUnlockNum = (type: number) => this.getGoods(type).filter(({ state }) => state !== 'locked').length

  /** Of all players who play on this device. */
  private get visits(): Record<string, string> {
    try {
      const all: unknown = JSON.parse(storage.get(VISITS) ?? '{}')
      return all && typeof all === 'object' ? { ...all } : {}
    } catch {
      return {} // damaged
    }
  }
  private get segments() {
    const own = this.visits[DB.ins.playerInfo.playerId]
    return typeof own === 'string' ? own.split('|') : []
  }
  getShopCookies = (type: number) => this.segments[type - 1] ?? ''
  seenOf = (type: number) => Number(this.getShopCookies(type).split('_')[1]) || 0
  updateShopCookies(type: number) {
    const all = this.segments
    all[type - 1] = `${type}_${this.getUnlockNum(type)}`
    const own = Array.from(all, (one) => one ?? '').join('|')
    storage.set(VISITS, JSON.stringify({ ...this.visits, [DB.ins.playerInfo.playerId]: own }))
    mvc.send('SHOP_LIMIT_RED')
  }
  /** More is unlocked than at the last visit. */
  checkShopLimitRedPoint = (type: number) => this.getUnlockNum(type) > this.seenOf(type) && !this.checkTotalSellOut(type)
}
