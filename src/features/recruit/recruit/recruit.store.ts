import '#features/commerce/privilege-cards/privilege-cards.store'
import { StringUtils } from '#base'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { inOrder, offer, spots } from '#play'
import { DB, PC, rowsOf } from '#state'
import { getRecruit, priceOf, RecruitFunIdList, recruitGiftRows } from './recruit.tables'

export type Pool = Reply<'RECRUIT_INFO'>['recuitInfo'][number]
declare module '#names' {
  interface Stores {
    recruitDB: RecruitDB
  }
}
/** Recruits that stand for a while. */
export const LIMITED = 3
/** The function of the packs that come with great draws. */
const GIFTS = 223

/** What the player has of recruiting: free draws and points. */
export class RecruitDB {
  /** By recruit, in ascending order. */
  recruitInfo: Record<number, Pool> = {}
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
  /** The second at which the packs leave that came with a great draw, and how often each was had. */
  giftEndTime = 0
  giftList: Record<number, number> = {}
  /** The player knows what is for sale: only free packs still call him. */
  giftRed = false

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
  /** A draw waits that costs nothing. */
  recuritFree = () =>
    this.getRecruitTabList().some(({ id, type }) => {
      const opensBy = RecruitFunIdList[type - 1]
      return !!opensBy && DB.ins.isOpenFunc(opensBy) && this.recruitInfo[id]!.freeTimes > 0
    })
  isRecuritRedByList = (ids: readonly number[]) =>
    ids.some((id) => (this.typeOf(id) === LIMITED ? this.recruitLimitTimeRed(id) : this.recuritRed(id)))
  updateLimitRecruitRed = () => this.isRecuritRedByList(this.getRecruitTabList([LIMITED]).map(({ id }) => id))
  recuritRed(id: number) {
    const pool = this.recruitInfo[id]
    if (!pool || !this.typeOf(id)) return false
    const ten = priceOf(this.typeOf(id), 10)
    return pool.freeTimes > 0 || (ten.num > 0 && DB.ins.bagDB.getItemNumById(ten.id) >= ten.num)
  }
  /** Besides its draws: what their number has brought, and packs that weren't looked at today. */
  recruitLimitTimeRed(id: number) {
    const { timeDrawDB: db } = DB.ins
    return !!db.getRecruitInfo(id) && (!!db.getLimitTimesReward(id) || db.checkYBGift(id) || this.recuritRed(id))
  }
  clearSingleLimit(id: number) {
    delete this.recruitInfo[id]
  }
  /** Their event is over: the server tells what is left. */
  clearLimitRecruitAct() {
    for (const { id } of this.getRecruitTabList([LIMITED])) this.clearSingleLimit(id)
    ModuleMgr.recruitModule.getRecruitInfo(0)
  }
  hasGifts = () => DB.ins.showActivity() && DB.ins.isOpenFunc(GIFTS) && this.giftEndTime > DB.ins.serverTimeDB.nowServerSecond
  getGiftList = () => {
    const gifts = recruitGiftRows().map(({ id, charge: price, limit, reward: items }, i) => {
      const left = Math.max(0, limit - (this.giftList[id] ?? 0))
      const name = `招贤礼包·${StringUtils.numToChn(i + 1)}`
      return { name, limit: `限购${left}/${limit}次`, ...offer({ items, left, price, take: () => ModuleMgr.recruitModule.takeGift(id) }) }
    })
    return inOrder(gifts)
  }
  choukaGiftRed = () => this.hasGifts() && this.getGiftList().some(({ state }) => state === 'take' || (state === 'open' && !this.giftRed))
  /** Today's free ten wait. */
  checkTQRed() {
    return DB.ins.isOpenFunc(PC.SUPERGIFT) && DB.ins.newrechargeDB.getSuperGift(this.recruitPrivilegeId).state === 'take'
  }
}
DB.ins.recruitDB = new RecruitDB()
