import { mvc } from '#mvc'
import { spots } from '#play'
import { DB, defineTable, factorPrice } from '#state'
import '#features/recruit/recruit/recruit.messages'

declare module '#names' {
  interface Stores {
    shogunRecruitDB: ShogunRecruitDB
  }
}
/** By camp: groups of rewards as texts, "[kind,id,count];…". */
const { shogunRewardRows } = defineTable<{ id: number; camp: number; item: string }>()('shogunReward')
const PRICES = { 1: 819, 10: 820 }
/** A recruit's number is a hundred times its camp. */
export const OF_CAMP = 100
export const campPrice = (count: 1 | 10) => factorPrice(PRICES[count])

export class ShogunRecruitDB {
  isOpen = false
  /** What a draw has brought is being shown. */
  isStartEffect = false
  isJump = false
  getShogunRewardList = (camp: number) => shogunRewardRows().filter((row) => row.camp === camp)
  getRedDot() {
    const { id, num } = campPrice(10)
    return num > 0 && DB.ins.bagDB.getItemNumById(id) >= num
  }
}
DB.ins.shogunRecruitDB = new ShogunRecruitDB()
mvc.later(() => import('./camp.views'), 'ShogunRecruitView', 'ShogunRewardWin', 'ShogunRecruitRewardView')
spots.add('city/shogun', { red: () => DB.ins.shogunRecruitDB.getRedDot(), open: () => mvc.open('ShogunRecruitView') })
