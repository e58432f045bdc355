import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, offer, recharge, yuanOf } from '#play'
import { DB, defineTable, type Item, tip } from '#state'

declare module '#names' {
  interface Stores {
    dailyPreferDB: DailyPreferDB
  }
}
interface PreferPack {
  id: number
  name: string
  look: string
  item: Item[]
  /** 0: free. */
  chargeId: number
}
export const { getDailyPreferentia, dailyPreferentiaRows } = defineTable<PreferPack>()('dailyPreferentia')
/** For one price, every pack of so many days. */
export const { getDailyPreferentiabundled } = defineTable<{ chargeId: number; bundleDay: number; giveDay: number }>()(
  'dailyPreferentiabundled',
)

/** Small packs of each day, some for nothing; whoever has bought them all together claims them for some days. */
export class DailyPreferDB {
  msg?: Reply<'DAILY_PREFERENTIA_GET_INFO'>
  readonly buyId = 1

  private isTaken = (id: number) => !!this.msg?.receivedGifts.includes(id)
  /** Not on a day on which one was bought alone. */
  canBuyAll = () => !dailyPreferentiaRows().some(({ id, chargeId }) => chargeId > 0 && this.isTaken(id))
  getShowTabList() {
    const hasDays = (this.msg?.remainDays ?? 0) > 0
    return dailyPreferentiaRows().map(({ id, name, look, item: items, chargeId }) => {
      const row = offer({
        items,
        left: this.isTaken(id) ? 0 : 1,
        price: hasDays ? 0 : chargeId,
        overlaps: [getDailyPreferentiabundled(this.buyId)?.chargeId ?? 0],
        take: () => ModuleMgr.dailyPreferModule.requestReward(id),
        labels: { take: chargeId ? '领取' : '免费', open: `¥${yuanOf(chargeId)}`, done: '已领取' },
        tips: { done: '今日已领取' },
      })
      return { name, look, limit: '每日1次', ...row }
    })
  }
  checkRed = () => !!this.msg && anyToTake(this.getShowTabList())
  buyAll() {
    const { chargeId = 0 } = getDailyPreferentiabundled(this.buyId) ?? {}
    const singly = dailyPreferentiaRows().map((row) => row.chargeId)
    if ((this.msg?.remainDays ?? 0) > 0) tip('领取完打包天数才可购买')
    else if (!this.canBuyAll()) tip('已单独购买，今天无法再打包购买')
    else if (chargeId) recharge(chargeId, singly)
  }
}
DB.ins.dailyPreferDB = new DailyPreferDB()
