import { CookieUtils } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { goal, inOrder, offer } from '#play'
import { DB, getItemNew, rowsOf, valueAt } from '#state'
import { getActivityControl } from '#state/events.tables'
import { getRecruitLimit, getRecruitLimitGift, getRecruitLimitPosition } from './time-limited.tables'

declare module '#names' {
  interface Stores {
    timeDrawDB: TimeDrawCardsDB
  }
}
type Info = Reply<'LIMIT_RECRUIT_INFO'>
const FOR_THINGS = 2
const SEEN = 'limitRecruit_onceRed8'
const DAY = 86_400_000
/** Draws until the great hero is sure. */
const SURE = 1

/** Recruiting that lasts some days: whom it features, what its draws bring besides, its packs. */
export class TimeDrawCardsDB {
  /** Events that want to be announced. */
  readonly popTabList: { funcId: number; ad: string | number }[] = []
  /** The packs weren't looked at today. */
  onceRed = false
  info?: Info
  giftInfoList: Reply<'LIMIT_RECRUIT_GIFT_INFO'>[] = []
  /** The recruit on the screen. */
  curId = 0

  /** `closed`: the player has just seen the packs. */
  updateOnceRed(closed: boolean) {
    const isSeen = !!CookieUtils.getCookie(SEEN)
    if (closed && !isSeen) CookieUtils.SetCookie(SEEN, SEEN, DAY) // a later look doesn't put off tomorrow's
    this.onceRed = !closed && !isSeen
    mvc.send('LIMIT_RECRUIT_INFO')
  }
  getRecruitInfo = (id: number) => this.info?.infoList.find(({ recruitId }) => recruitId === id)
  /** Before the server tells more of them. */
  updateRecruitTimes(id: number, draws: number) {
    const one = this.getRecruitInfo(id)
    if (!one) return
    one.recruitNum += draws
    mvc.send('LIMIT_RECRUIT_INFO')
  }
  /** The event is over. */
  drop() {
    this.onceRed = false
    DB.ins.recruitDB.clearLimitRecruitAct()
  }
  funcOf = (id: number) => getActivityControl(this.getRecruitInfo(id)?.activityId ?? 0)?.funcId ?? 0
  getTimes = (id: number, key = SURE) => valueAt(this.getRecruitInfo(id)?.minimum, key)
  positionOf = (id: number) => Math.max(1, this.getRecruitInfo(id)?.position ?? 0)
  getTemp = (position: number) => getRecruitLimitPosition(this.curId, position)
  positions = () => rowsOf(getRecruitLimit(this.curId)?.position)

  getRewardTimes = (id: number) => {
    const { recruitNum: value = 0, rewardTimeId = 0 } = this.getRecruitInfo(id) ?? {}
    return (getRecruitLimit(id)?.rewardTime ?? []).map(({ time: need, reward }) => {
      const claim = () => ModuleMgr.timeDrawCardsModule.requestRewardTime(this.funcOf(id))
      return { need, isBare: true, ...goal({ items: reward, value, target: need, claimed: rewardTimeId >= need, claim }) }
    })
  }
  /** The first that is reached and still to be claimed. */
  getLimitTimesReward = (id: number) => this.getRewardTimes(id).find(({ state }) => state === 'take')

  getGiftInfo = (func: number) => this.giftInfoList.find(({ functionId }) => functionId === func)
  getGiftLimitTimes = (func: number, pack: number) => valueAt(this.getGiftInfo(func)?.data, pack)
  getGiftList = (recruit: number) => {
    const func = this.funcOf(recruit)
    const packs = rowsOf(getRecruitLimitGift(recruit)?.subId).map(({ id, limit, type, charge, cost, reward }) => {
      const left = Math.max(0, limit - this.getGiftLimitTimes(func, id))
      const [price] = cost
      return {
        limit: `限购${left}次`,
        red: this.onceRed && left > 0 && type === FOR_THINGS,
        ...offer({
          items: reward,
          left,
          price: type === FOR_THINGS ? cost.slice(0, 1) : charge,
          labels: price && type === FOR_THINGS ? { open: `${price.num}${getItemNew(price.id)?.name}` } : {},
          tips: { done: '今日限购次数已用完' },
          take: () => ModuleMgr.timeDrawCardsModule.requestGiftReward(func, id),
        }),
      }
    })
    return inOrder(packs)
  }
  /** Packs that the player could have for things. */
  checkYBGift = (recruit: number) => this.getGiftList(recruit).some(({ red }) => red)
}
DB.ins.timeDrawDB = new TimeDrawCardsDB()
