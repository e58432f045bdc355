import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, getFighter, goal } from '#play'
import { DB, defineTable, factorNumbers, factorText, getFunctionOpen, type Item, PC, valueAt } from '#state'
import { ATTRIBUTES, DRUGS, LAYERS, RISES, SHOT_PRICES, SHOTS } from './rules'

/** `limit1`: days after the wood opened; `limit2`: or once so many players have cleared a layer. */
export const { getAncientForest, getAncientForestLayerId } = defineTable<{
  limit1: number
  limit2: number[]
  layerId: Record<number, { name: string; sign: number; battleId: number }>
}>()('ancientForest', 'layerId')
/** What kills bring besides what the fight does. */
export const { getAncientForestEvent, getAncientForestEventSubId } = defineTable<{ subId: Record<number, { effect: string }> }>()(
  'ancientForestEvent',
  'subId',
)
export const { getAncientForestWares, getAncientForestWaresSubId } = defineTable<{
  subId: Record<number, { name: string; item: Item[]; price: Item[]; discount: number }>
}>()('ancientForestWares', 'subId')
/** So many layers, over all parts of the wood, bring something once. */
const { forestTargetRows } = defineTable<{ id: number; layerId: number; reward: Item[] }>()('forestTarget')

export type Sent = Reply<'ANCIENT_INFO'>['partnerInfo'][number]
export type Good = Reply<'ANCIENT_SHOP_INFP'>['shops'][number]
export const hpOf = ({ partnerHpInfo }: Sent) => Math.min(100, partnerHpInfo.value)
/** What the server says of a goal, if it says anything. 1, still open, may be out of date. */
const REACHED = 2
const CLAIMED = 3

/** Five heroes go into an old wood and fight one by one; what they suffer there stays with them. */
export class ForestDB {
  info?: Reply<'ANCIENT_INFO'>
  /** The player wants no more of the fights than their results, until the game is closed. */
  isJump = false
  /** What the secret shop has, once the server has told; what the player buys there each time, and what he has ticked now. */
  shopList?: readonly Good[]
  shopSave: readonly number[] = []
  shopSelect: readonly number[] = []
  /** Goods are bought one by one; else they are ticked. */
  buyType = true
  /** By goal. */
  readonly rewardMap = new Map<number, number>()

  // ---- The party

  get partners(): readonly Sent[] {
    return this.info?.partnerInfo ?? []
  }
  /** Who goes on when the chosen one can't. */
  selectHole = () => this.partners.findIndex((one) => hpOf(one) > 0)
  get risesLeft() {
    return DB.ins.newvipDB.getPrivilegeValue(RISES) - (this.info?.resurgenceNum ?? 0)
  }
  /** At the highest VIP level. */
  get canRise() {
    return DB.ins.newvipDB.getPrivilegeValue(RISES, DB.ins.newvipDB.maxVip) > (this.info?.resurgenceNum ?? 0)
  }
  drugs = (kind: number) => valueAt(this.info?.sceneStage, kind)
  /** What a drug heals, in percent. */
  healOf = (kind: number) => (factorNumbers(DRUGS)[2 * kind - 1] ?? 0) / 100
  get shotsLeft() {
    return Math.max(0, Number(factorText(SHOTS)) - (this.info?.kill ?? 0))
  }
  get shotPrice() {
    return factorNumbers(SHOT_PRICES)[2 * (this.info?.kill ?? 0) + 1] ?? 0
  }
  /** Attack, defence and crit, in percent. */
  get bonuses() {
    const keys = factorText(ATTRIBUTES)
      .split(',')
      .map((part) => Number.parseInt(part, 10))
    return keys.map((key) => valueAt(this.info?.buff, key) / 100)
  }

  // ---- The way

  get foe() {
    const { monsterInfo, difficulty = 1, layerId = 1 } = this.info ?? {}
    const row = getAncientForestLayerId(difficulty, layerId)
    return { tid: monsterInfo?.key ?? 0, hp: monsterInfo?.value ?? 0, ...row }
  }
  get enemyName() {
    return getFighter(this.foe.tid)?.name
  }
  get cleared() {
    const { difficulty = 1, layerId = 1, monsterInfo } = this.info ?? {}
    return LAYERS * (difficulty - 1) + layerId - (monsterInfo?.value ? 1 : 0)
  }
  /** Whether the next part of the wood is open by its day; else how many days are left. */
  daysUntil(difficulty: number) {
    const { limit1 = 0 } = getAncientForest(difficulty) ?? {}
    const opened = getFunctionOpen(PC.FOREST)?.times ?? 1
    return limit1 ? Math.max(0, opened + limit1 - DB.ins.serverTimeDB.getNowDayTime()) : 0
  }

  // ---- Goals, shops

  getGoals() {
    const { cleared } = this
    return forestTargetRows().map(({ id, layerId, reward: items }) => {
      const told = this.rewardMap.get(id)
      return {
        des: `通关远古之森第${layerId}层`,
        value: cleared,
        target: layerId,
        isTotal: true,
        ...goal({
          items,
          value: told === REACHED ? layerId : cleared,
          target: layerId,
          claimed: told === CLAIMED,
          claim: () => ModuleMgr.forestModule.drawGoal(id),
          lead: () => mvc.closeView('ForestRewardWin'),
        }),
      }
    })
  }
  checkRed = () => !!this.info && anyToTake(this.getGoals())
  rowOf = ({ kid, subId }: Good) => getAncientForestWaresSubId(kid, subId)
  /** Ticks it, or takes the tick away: then true. */
  selectGoods(uid: number) {
    const isTicked = this.shopSelect.includes(uid)
    this.shopSelect = isTicked ? this.shopSelect.filter((one) => one !== uid) : [...this.shopSelect, uid]
    return isTicked
  }
  /** What has been sold is no longer ticked. */
  stock(goods: readonly Good[]) {
    this.shopList = goods
    this.shopSelect = this.shopSelect.filter(this.isOnSale)
  }
  private isOnSale = (uid: number) => !!this.shopList?.some((good) => good.uid === uid && !good.status)
  /** Begins to tick, with what is still on sale of what the player always buys. */
  startSelecting() {
    this.shopSelect = this.shopSave.filter(this.isOnSale)
  }
  /** What he has ticked, and what he couldn't: it may be on sale another time. */
  get wanted() {
    return [...this.shopSelect, ...this.shopSave.filter((uid) => !this.isOnSale(uid))]
  }
}
DB.ins.forestDB = new ForestDB()
