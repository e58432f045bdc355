import { ImgUrlUtil } from '#cells/img-url-util'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { offer } from '#play'
import { DB, defineTable, GD, type Item, rowsOf } from '#state'

declare module '#names' {
  interface Stores {
    ccyGiftDB: CcyGiftDB
  }
}
/** Ladders of packs for jade: each step can be bought so often, then comes the next. */
export const { getYbGift, ybGiftRows, getYbGiftId2 } = defineTable<{
  id: number
  name: string
  /** The scene in which it stands. */
  scene: string
  /** The function that it belongs to. */
  show: number
  id2: Record<number, { name: string; look: string; limit: number; price: number; old: number; reward: Item[] }>
}>()('ybGift', 'id2')

export class CcyGiftDB {
  ccyAInfo?: Reply<'CURRENCY_GIFT_INFO'>['data']

  /** The step on offer, and how often it was bought; 0: all are used up. */
  private stepOf(kind: number) {
    const { value: step = 1, valueStr = '0' } = this.ccyAInfo?.find(({ key }) => key === kind) ?? {}
    const bought = Number(valueStr)
    if (bought < (getYbGiftId2(kind, step)?.limit ?? 0)) return { step, bought }
    return { step: getYbGiftId2(kind, step + 1) ? step + 1 : 0, bought: 0 }
  }
  getKinds = () => (this.ccyAInfo ? ybGiftRows().filter(({ show }) => DB.ins.isOpenFunc(show)) : [])
  isOnOffer = (kind: number) => this.stepOf(kind).step > 0
  checkGiftShow = () => this.getKinds().some(({ id }) => this.isOnOffer(id))
  getPacks(kind: number) {
    const { step, bought } = this.stepOf(kind)
    return rowsOf(getYbGift(kind)?.id2).map(({ id, name, look, limit, price, old, reward: items }) => {
      const left = id === step ? limit - bought : step && id > step ? limit : 0
      const row = offer({
        items,
        left,
        price: [{ id: GD.Value_CCY, num: price }],
        refuse: id === step ? undefined : '购完上一档后解锁',
        ask: `是否花费${price}玉币购买${name}`,
        once: 'ccyGift',
        take: () => ModuleMgr.ccyGiftModule.getCcyAReward(kind, id),
        labels: { done: '已购完' },
      })
      const isCheap = old > price
      const tag = isCheap ? `${Math.round((100 * price) / old) / 10}折` : ''
      const before = isCheap ? `原价${old}\n` : ''
      return { name, look, tag, limit: `${before}限购${left}/${limit}`, coin: ImgUrlUtil.getMiddleItemById(GD.Value_CCY), ...row }
    })
  }
}
DB.ins.ccyGiftDB = new CcyGiftDB()
