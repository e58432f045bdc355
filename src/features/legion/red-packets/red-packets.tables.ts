import { defineTable, type Item } from '#state'

/** A kind of red packets: its price, what lies in it for all together, and what its sender gets. */
interface Kind {
  id: number
  price: Item[]
  value: Item[]
  shares: number
  text: string
  award: Item[]
  /** So many a day. */
  limit: number
}
export const { getLegionRedPacket, legionRedPacketRows } = defineTable<Kind>()('legionRedPacket')
