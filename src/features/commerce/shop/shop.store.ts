import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import { set } from '#set'
import {
  DB,
  factorText,
  getFunctionOpen,
  getItemNew,
  getMainIns,
  getTreasureSkill,
  type Item,
  JsonTabs,
  progress,
  treasureSkillRows,
} from '#state'
import {
  COUNTED,
  type GoodsInfo,
  getShopCrystal,
  getShopFighter,
  getShopHaemin,
  getShopMystery,
  getShopNormal,
  getShopSecretiGoodsId,
  isOnSale,
  ShopType,
} from './market.tables'
import { DISPLAYS, getShopNew, getShopNewShop, LEVEL_PRICES, LEVEL_SHOP, NEED, PERIOD, type ShopGood } from './shop.tables'

export type ShopInfo = Reply<'SHOP_INFO_LIST'>
/** A good as it stands on a shelf. */
export interface Shelved extends ShopGood {
  shop: number
  id: number
  sells: number
  isSoldOut: boolean
}
const DAY = 24
const WEEK = 168
const PERIODS = { [PERIOD.week]: '周', [PERIOD.month]: '月', [PERIOD.ever]: '终身' }

export class ShopDB {
  /** The shop on display; 0: none. */
  shopId = 0
  private readonly infos = new Map<number, ShopInfo>()
  /** Shops whose goods stand by the level of the shop. */
  readonly levelSiftShops = [LEVEL_SHOP]

  /** The market's goods, by shop. */
  readonly infoMap = new Map<number, GoodsInfo[]>()
  /** By shop, the server's second at which its next goods come, and how often they have come today. */
  nextFresh: Record<number, number> = {}
  reFreshNums: Record<number, number> = {}
  /** How often the player has traded, in the shops that count it. */
  readonly trades: Record<number, number> = {}
  /** The level of the secret shop. */
  shopLv = 0

  infoOf = (shop: number) => this.infos.get(shop)
  setInfo = (info: ShopInfo) => void this.infos.set(info.id, info)
  clear = () => {
    this.infos.clear()
    this.infoMap.clear()
  }
  /** By group, what is open now. */
  get shopParas() {
    const groups: Record<number, { shopid: number; name: string }[]> = { 1: [], 2: [], 3: [] }
    for (const shopid of this.allShops())
      if (DB.ins.isOpenFunc(shopid)) groups[getShopNew(shopid)!.id]?.push({ shopid, name: getFunctionOpen(shopid)?.name ?? '' })
    return groups
  }
  allShops = () => Object.keys(JsonTabs.getTabDatas('shopNew') ?? {}).map(Number)
  displayOf = (shop: number) => DISPLAYS[shop] ?? 0

  updateSells(shop: number, goodsId: number, sells: number) {
    for (const entry of this.infos.get(shop)?.goods ?? []) if (entry.goodsId === goodsId) entry.sells = sells
  }
  updateLevel(level: number) {
    const info = this.infos.get(LEVEL_SHOP)
    if (info) info.extra = level
  }
  /** To which the player has raised a shop. No level is locked, nor for sale, before the server has told. */
  levelOf(shop: number) {
    const info = this.infos.get(shop)
    return info ? info.extra || 1 : Number.POSITIVE_INFINITY
  }

  /** Camps, or levels of the shop, by which its goods are sifted. */
  siftsOf(shop: number) {
    const camps = Object.values(getShopNew(shop)?.shop ?? {}).flatMap(({ camp }) => camp || [])
    return [...new Set(camps)].sort((a, b) => a - b)
  }
  /** What is on sale, what is sold out last. */
  getGoods(shop: number, camp = 0) {
    const today = DB.ins.serverTimeDB.getNowDayTime()
    const goods = (this.infos.get(shop)?.goods ?? []).flatMap(({ goodsId: id, sells }): Shelved[] => {
      const row = getShopNewShop(shop, id)
      if (!row || (row.days ?? 0) > today || (camp && row.camp !== camp)) return []
      return [{ ...row, shop, id, sells, isSoldOut: !!row.only && sells >= row.only }]
    })
    return goods.sort((a, b) => Number(a.isSoldOut) - Number(b.isSoldOut) || a.id - b.id)
  }
  /** "日限购3个" */
  limitText({ shop, only = 0, onlyType = 0, sells }: Shelved) {
    if (!only) return ''
    const { refresh = -1 } = getShopNew(shop) ?? {}
    const own = refresh < 0 ? '' : refresh <= DAY ? '日' : refresh <= WEEK ? '周' : '月'
    return `${PERIODS[onlyType] ?? own}限购${Math.max(0, only - sells)}个`
  }
  /** What the player must still reach for it; empty: nothing. */
  checkLimit(limit?: ShopGood['limit']) {
    const { type = 0, num = 0 } = limit ?? {}
    if (type === NEED.level && DB.ins.playerInfo.level < num) return `主公等级达到${num}级`
    if (type === NEED.vip && DB.ins.playerInfo.vip < num) return `贵族等级达到${num}级`
    const stage = type === NEED.stage && (progress.chapter?.() ?? 0) < num && getMainIns(num)
    return stage ? `通关主线${stage.chapter}-${stage.ins}` : ''
  }
  /** Why a good isn't sold to the player yet. */
  refusalOf({ shop, camp = 0, limit }: Shelved) {
    const isAbove = this.levelSiftShops.includes(shop) && camp > this.levelOf(shop)
    return isAbove ? `解锁${camp}级商店` : this.checkLimit(limit)
  }

  /** What each level above the first costs. */
  getShopLvLockCost = () =>
    factorText(LEVEL_PRICES)
      .split(';')
      .map((text) => {
        const [id = 0, num = 0] = text.split('_').map(Number)
        return { id, num, name: getItemNew(id)?.name ?? '玉币' }
      })

  /** Things that the heroes in the main lineup still lack for the tactics that suit them. */
  checkZhanFaId() {
    const { roleDB, zhanFaDB } = DB.ins
    const heroes = roleDB.battlePids.flatMap((pid) => roleDB.getFighterInfo(pid) ?? [])
    const lacking = (cost: readonly Item[] = []) => cost.filter((one) => shortOf([one])).map(({ id }) => id)
    return new Set(
      heroes.flatMap((hero) => {
        const known = [1, 2, 3].flatMap((place) => getTreasureSkill(zhanFaDB.getSlotInfo(hero, place)) ?? [])
        const free = treasureSkillRows().filter(({ id, costL }) => costL && zhanFaDB.isRecommended(hero, id))
        const next = known.length < 3 ? free.filter(({ id }) => !known.some(({ linkId }) => linkId.includes(id))) : []
        return [...known.flatMap(({ costU }) => lacking(costU)), ...next.flatMap(({ costL }) => lacking(costL))]
      }),
    )
  }

  getShopFightTab = getShopFighter
  /** The row of one of the market's goods; nothing: it isn't sold to the player. */
  getcfgData(type: number, id: number) {
    if (type === ShopType.SHOP_MYSTERY) return getShopMystery(id)
    if (type === ShopType.SHOP_JIANGHUN) return this.getShopFightTab(id)
    if (type === ShopType.SHOP_JINGHUN) return getShopCrystal(id)
    if (type === ShopType.SHOP_XUEJING) return getShopHaemin(id)
    if (type === ShopType.SHOP_SECRET) return getShopSecretiGoodsId(this.shopLv, id)
    const row = getShopNormal(id)
    return row && isOnSale(row, DB.ins.serverTimeDB.getNowDayTime(), DB.ins.playerInfo.level) ? row : undefined
  }
  setGoods(type: number, goods: readonly Omit<GoodsInfo, 'cfg'>[]) {
    const known = goods.flatMap((one) => {
      const cfg = this.getcfgData(type, one.goodsId)
      return cfg ? { ...one, cfg } : []
    })
    this.infoMap.set(type, known)
  }
  setFresh({ type, refreshTime, refreshNum, goods }: Reply<'MYSTERY_SHOP_LIST'>) {
    this.nextFresh[type] = refreshTime
    this.reFreshNums[type] = refreshNum
    this.setGoods(type, goods)
  }
  updateGoods({ type, goodsId, sells, actSells, totalSells: totalsSells, weekSells }: Reply<'BUG_GOODS'>) {
    const good = this.infoMap.get(type)?.find((one) => one.goodsId === goodsId)
    if (!good) return
    if (COUNTED.includes(type)) DB.ins.otherDB.answerNums = this.trades[type] = (this.trades[type] ?? 0) + totalsSells - good.totalsSells
    set(good, { sells, actSells, totalsSells, weekSells })
  }
}
