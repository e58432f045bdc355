import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { goal, offer, type Row, yuanOf } from '#play'
import { DB, defineTable, type Item, tip, valueAt } from '#state'

declare module '#names' {
  interface Stores {
    chargeOnlyGift: ChargeOnlyGiftDB
  }
}
export const { getChargeOnlyGift, chargeOnlyGiftRows } = defineTable<{
  id: number
  name: string
  /** What stands for it, and its colour. */
  look: string
  /** The row of the charge table that activates it. */
  need: number
  reward: Item[]
  rewardDay: Item[]
  desc: string
}>()('chargeOnlyGift')
const WAITS = 1
const TAKEN = 2
export const ACTIVATION = 1
export const DAILY = 2

/** Gifts that come with certain payments: something at once, and something each day. */
export class ChargeOnlyGiftDB {
  info?: Reply<'CHARGE_ONLY_GIFT_INFO'>
  private listOf = (type: number) => this.info?.[type === ACTIVATION ? 'data' : 'daily'] ?? []
  getInfoById = (id: number, type: number) => valueAt(this.listOf(type), id)
  getIsActiveByInfo = (id: number) => this.getInfoById(id, ACTIVATION) > 0
  /** What a payment would activate. */
  getGiftOf = (charge: number) => chargeOnlyGiftRows().find(({ id, need }) => need === charge && !this.getIsActiveByInfo(id))
  checkActiveRed = (type: number) => this.listOf(type).some(({ value }) => value === WAITS)
  checkRed = () => this.checkActiveRed(ACTIVATION) || this.checkActiveRed(DAILY)
  isGetAll = () =>
    !!this.info && chargeOnlyGiftRows().every(({ id }) => [ACTIVATION, DAILY].every((type) => this.getInfoById(id, type) === TAKEN))

  updateInfo({ type, data }: Reply<'CHARGE_ONLY_GIFT_REWARD'>) {
    const list = this.listOf(type)
    const at = list.findIndex(({ key }) => key === data.key)
    if (at < 0) list.push(data)
    else list[at] = data
  }
  getGifts(type: number) {
    return chargeOnlyGiftRows().map(({ id, name, look, need, reward, rewardDay, desc }) => {
      const state = this.getInfoById(id, type)
      const isForSale = !!this.info && !state && !this.getIsActiveByInfo(id)
      const row: Row = {
        items: type === ACTIVATION ? reward : rewardDay,
        state: state === TAKEN ? 'done' : state === WAITS ? 'take' : isForSale ? 'open' : 'shut',
        label: state === TAKEN ? '已领取' : isForSale ? '前往激活' : '领取奖励',
        tap: () => {
          if (state === WAITS) return ModuleMgr.chargeOnlyGiftModule.sendGetGift(id, type)
          tip(state === TAKEN ? '已领取该奖励' : desc)
          if (isForSale) mvc.open('DaiJingChargeView')
        },
      }
      return { name, look, limit: this.getIsActiveByInfo(id) ? '已激活' : `${yuanOf(need)}元代金券`, ...row }
    })
  }
  /** What each brings day by day: to be bought, or to be fetched where it lies. */
  getDailyGifts = (fetch: () => void) =>
    chargeOnlyGiftRows().map(({ id, name, need, rewardDay: items }) => ({
      name,
      limit: '每日可以领取',
      ...(this.getIsActiveByInfo(id)
        ? goal({ items, value: 0, target: 1, claimed: false, claim: fetch, lead: fetch })
        : offer({ items, price: need })),
    }))
}
DB.ins.chargeOnlyGift = new ChargeOnlyGiftDB()
