import type { DrawReply } from '#features/recruit/card-table/card-table.views'
import { mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { Draw, spots, tellShort } from '#play'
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
/** The open hall plays a show before the result. */
export const campDraw = new Draw<DrawReply>((drawn) => mvc.open('ShogunRewardWin', drawn))
mvc.on('SHOGUN_RECRUIT_EFFECT', campDraw.reply)
export const recruitOfCamp = (camp: number, count: 1 | 10) => {
  const cost = campPrice(count)
  if (DB.ins.bagDB.getItemNumById(cost.id) < cost.num) return tellShort(cost)
  campDraw.ask(() => MsgFun.recruit_StartRecruit(OF_CAMP * camp, count, undefined, undefined, campDraw.refused))
}
mvc.later(() => import('./camp.views'), 'ShogunRecruitView', 'ShogunRewardWin', 'ShogunRecruitRewardView')
spots.add('city/shogun', { red: () => DB.ins.shogunRecruitDB.getRedDot(), open: () => mvc.open('ShogunRecruitView') })
