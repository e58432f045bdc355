import { defineTable, factorPrice, factorText, type Item } from '#state'

/** `type` 1 and 2: the cards, 3: for a time only, from 100 on: of one camp. What a draw paid in jade buys is the extra. */
export const { getRecruit } = defineTable<{ id: number; type: number; extraOne: Item[]; extraTen: Item[] }>()('recruit')
export const { getRecruitPoint, recruitPointRows } = defineTable<{ id: number; point: number }>()('recruitPoint')
/** From which VIP level on points win something. */
export const vipForPoints = () => Number(factorText(824)) || 0
/** Packs that come with great draws. `charge` 0: free. */
export const { getRecruitGift, recruitGiftRows } = defineTable<{ id: number; charge: number; limit: number; reward: Item[] }>()(
  'recruitGift',
)

export const nameOf = (type: number) => (type === 2 ? '高级招募' : '普通招募')
/** Prices by type: of one draw and of ten, in things and in jade, which the third doesn't take. */
const RecruitCostList = [801, 802, 803, 804, 805, 806]
const RecruitCostYBList = [811, 812, 813, 814]
/** By type: the function that opens it. */
export const RecruitFunIdList = [220, 220, 221]
export const priceOf = (type: number, draws: 1 | 10) => factorPrice(RecruitCostList[2 * (type - 1) + Number(draws > 1)])
export const jadePriceOf = (type: number, draws: 1 | 10) => factorPrice(RecruitCostYBList[2 * (type - 1) + Number(draws > 1)])
