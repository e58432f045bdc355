import { defineTable, type Item } from '#state'

/** What the game offers when it is needed. Its first `type` is 1 where several packs are on offer. */
export interface PostGift {
  id: number
  type: number[]
  name: string
  giftId: number[]
  /** All packs at once: a row of the charge table, and how often. Empty: they are sold one by one. */
  allBuy: number[]
  bg: string
  /** The hero who brings it, what he says, and the value in percent. */
  roleBg: string
  des: string
  title: string
}
interface PostGiftPack {
  giftId: number
  name: string
  /** What stands for it, and its colour. */
  look: string
  Times: number
  /** 1: paid with money, by a row of the charge table; 2: with jade. */
  type: number
  chargeId: number
  price: number
  reward: Item[]
  /** Places for things that the player chooses. */
  select: number[]
}
export const { getPostGift } = defineTable<PostGift>()('postGift')
export const { getPostGiftLib } = defineTable<PostGiftPack>()('postGiftLib')
export const { getPostGiftSelect, getPostGiftSelectSubId } = defineTable<{ subId: Record<number, { reward: Item[] }> }>()(
  'postGiftSelect',
  'subId',
)
/** What the player may lack, by what he was doing. */
export const { getPostGiftTriggerC } = defineTable<{ item: number[] }>()('postGiftTriggerC')
