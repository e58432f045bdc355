import '#features/commerce/privilege-cards/privilege-cards.store'
import type { Reply } from '#net/messages'
import { spots } from '#play'
import { DB, PC, rowsOf } from '#state'
import type { FighterInfo } from '#state/hero'
import { getRecruit, priceOf, RecruitFunIdList, recruitGiftRows } from './recruit.tables'

export type Pool = Reply<'RECRUIT_INFO'>['recuitInfo'][number]
declare module '#names' {
  interface Stores {
    recruitDB: RecruitDB
  }
}
/** Recruits that stand for a while. */
export const LIMITED = 3
const GIFTS = 223

/** What the player has of recruiting: free draws, points, packs. */
export class RecruitDB {
  /** By recruit, in ascending order. */
  recruitInfo: Record<number, Pool> = {}
  /** Packs bought. */
  giftList: Record<number, number> = {}
  giftEndTime = 0
  /** Paid packs were seen: only free ones show a dot. */
  giftRed = false
  /** The card on the screen. */
  id = 0
  type = 1
  isOpen = false
  /** Draws are shown at once; and so is one that follows another. */
  isJump = false
  isMoreTime = false
  isJumpCrazyRecruitEffect = false
  /** Draws left until a hero of five stars is sure. */
  gunaranteedTimes = 0
  readonly recruitPrivilegeId = 1001
  /** A new role's first hero is still to come. */
  isFirstGet = true
  lastFighterList: FighterInfo[] = []

  private get pools() {
    return rowsOf(this.recruitInfo)
  }
  private typeOf = (id: number) => getRecruit(id)?.type ?? 0
  getRecruitTabList = (types: readonly number[] = []) =>
    this.pools.flatMap(({ id }) => {
      const row = getRecruit(id)
      return row && (!types.length || types.includes(row.type)) ? row : []
    })
  isOpenLimitRecruit = () => this.getRecruitTabList([LIMITED]).length > 0

  /** Anywhere on the recruiting screen. */
  zhaoMuRedDot = () => spots.red('recruit')
  isCardRed = () => this.getRecruitTabList([1, 2]).some(({ id }) => this.recuritRed(id))
  recuritRed(id: number) {
    const pool = this.recruitInfo[id]
    if (!pool || !this.typeOf(id)) return false
    const ten = priceOf(this.typeOf(id), 10)
    return pool.freeTimes > 0 || (ten.num > 0 && DB.ins.bagDB.getItemNumById(ten.id) >= ten.num)
  }
  recuritFree = () => this.pools.some(({ id, freeTimes }) => freeTimes > 0 && DB.ins.isOpenFunc(RecruitFunIdList[this.typeOf(id) - 1] ?? 0))
  choukaGiftRed = () =>
    DB.ins.isOpenFunc(GIFTS) &&
    this.giftEndTime > DB.ins.serverTimeDB.nowServerSecond &&
    recruitGiftRows().some(({ id, limit, charge }) => (this.giftList[id] ?? 0) < limit && (!charge || !this.giftRed))
  /** Today's free ten wait. */
  checkTQRed() {
    return DB.ins.isOpenFunc(PC.SUPERGIFT) && DB.ins.newrechargeDB.getSuperGift(this.recruitPrivilegeId).state === 'take'
  }
  clearSingleLimit(id: number) {
    delete this.recruitInfo[id]
  }
}
DB.ins.recruitDB = new RecruitDB()
