import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { inOrder, offer } from '#play'
import { DB, defineTable, factorPrice, type Item, valueAt } from '#state'

declare module '#names' {
  interface Stores {
    shogunRecruitDB: ShogunRecruitDB
  }
}
/** By camp: groups of rewards as texts, "[kind,id,count];…". `type`: their stars. */
const { shogunRewardRows } = defineTable<{ id: number; camp: number; type: number; item: string }>()('shogunReward')
/** What is had for the camps' tallies. */
const { shogunShopRows } = defineTable<{ id: number; item: Item; cost: Item; times: number }>()('shogunShop')
const PRICES = { 1: 819, 10: 820 }
export const campPrice = (count: 1 | 10) => factorPrice(PRICES[count])

export class ShogunRecruitDB {
  isOpen = false
  isJump = false
  sells: Reply<'SHOGUN_SHOP_INFO'>['sells'] = []
  getShogunRewardList = (camp: number) => shogunRewardRows().flatMap((cfg) => (cfg.camp === camp ? { cfg, type: cfg.type } : []))
  /** The tallies that draws leave, each of its own camp. */
  getScoreItems = () => [...new Set(shogunShopRows().map(({ cost }) => cost.id))]
  getShopList = () =>
    inOrder(
      shogunShopRows().map(({ id, item, cost, times }) => {
        const left = Math.max(0, times - valueAt(this.sells, id))
        return {
          limit: `每周限购${left}/${times}次`,
          price: cost,
          ...offer({ items: [item], left, price: [cost], many: true, take: (count) => ModuleMgr.shogunModule.buy(id, count) }),
        }
      }),
    )
  getRedDot() {
    const { id, num } = campPrice(10)
    return num > 0 && DB.ins.bagDB.getItemNumById(id) >= num
  }
}
DB.ins.shogunRecruitDB = new ShogunRecruitDB()
