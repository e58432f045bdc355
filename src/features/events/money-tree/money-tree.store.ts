import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal } from '#play'
import { DB, defineTable, factorNumbers, GD, type Item } from '#state'
import { FREE, MOST, PRICE } from './rules'

declare module '#names' {
  interface Stores {
    luckGoldDB: LuckGoldDB
  }
}
/** Chests of a tree, and the shakes that open them. */
export const { getGoldAward } = defineTable<{ id: Record<number, { condition: number; reward: Item[] }> }>()('goldAward')
const numberOf = (factor: number) => factorNumbers(factor)[0] ?? 0

/** A tree that drops coins when it is shaken, the whole day long. */
export class LuckGoldDB {
  info?: Reply<'MONEY_TREE_GET_INFO'>

  setInfo(change: Partial<Reply<'MONEY_TREE_GET_INFO'>>) {
    this.info = { ...this.info, ...change } as Reply<'MONEY_TREE_GET_INFO'>
    mvc.send('LUCKGOLD_INFO')
  }
  setReward = (chest: number) => this.setInfo({ openedChests: [...this.getReward(), chest] })
  /** Single numbers, once the tree is known. */
  private change = (more: Partial<Reply<'MONEY_TREE_GET_INFO'>>) => void (this.info && this.setInfo(more))
  setUseNum = (useTimes: number) => this.change({ useTimes })
  setTotalGold = (totalGold: number) => this.change({ totalGold })
  setVipGold = (vipGold: number) => this.change({ vipGold })
  setFreeNum = (freeTimes: number) => this.change({ freeTimes })
  getId = () => this.info?.id ?? 0
  checkOpen = () => this.getId() > 0
  /** How often it was shaken today. */
  getUseNum = () => this.info?.useTimes ?? 0
  /** The coins that it has dropped, and how many of them the noble rank has added. */
  getTotalGold = () => this.info?.totalGold ?? 0
  getVipGold = () => this.info?.vipGold ?? 0
  getFreeNum = () => this.info?.freeTimes ?? 0
  /** Chests that were opened. */
  getReward = () => this.info?.openedChests ?? []
  get free() {
    return numberOf(FREE)
  }
  get freeLeft() {
    return this.info ? Math.max(0, this.free - this.getFreeNum()) : 0
  }
  /** Further shakes that there may be today. A tree may count those of earlier days, too. */
  get left() {
    return Math.max(this.freeLeft, this.free + numberOf(MOST) - this.getUseNum())
  }
  costOf = (times: number): Item => ({ id: GD.Value_CCY, num: Math.max(0, times - this.freeLeft) * numberOf(PRICE) })
  getChests = () =>
    Object.entries(getGoldAward(this.getId())?.id ?? {}).map(([id, { condition: need, reward: items = [] }]) => ({
      need,
      tips: `今日摇动${need}次可获得`,
      ...goal({
        items,
        value: this.getUseNum(),
        target: need,
        claimed: this.getReward().includes(Number(id)),
        claim: () => ModuleMgr.luckGoldModule.getRewardBox(Number(id)),
      }),
    }))
  checkGoldRed = () => anyToTake(this.getChests()) || this.freeLeft > 0
}
DB.ins.luckGoldDB = new LuckGoldDB()
