import { TimeUtils } from '#base'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal } from '#play'
import { DB, defineTable, type Item, rowsOf } from '#state'

declare module '#names' {
  interface Stores {
    thousandWishDB: ThousandWishDB
  }
}
/** Days that bring a gift each, and on which of the server's days a wish is granted: to so many the great prize, to all others the common one. */
export const { getThousandCarnival, getThousandCarnivalWishTimes } = defineTable<{
  days: number
  reward: Item[]
  wishTimes: Record<number, { wishReward1: Item[]; wishReward2: Item[]; num: number }>
}>()('thousandCarnival', 'wishTimes')
const MODEL = 1
const HOUR = 3600

export class ThousandWishDB {
  /** The hour at which wishes are granted. */
  static readonly openRewardTime = 20
  info?: Reply<'THOUSAND_CARNIVAL_INFO'>

  updateInfo(info: Reply<'THOUSAND_CARNIVAL_INFO'>) {
    this.info = info
  }
  updateGetReward({ rewardDays }: Reply<'THOUSAND_CARNIVAL_REWARD'>) {
    if (this.info) this.info.rewardDays = rewardDays
  }
  getConf = () => getThousandCarnival(MODEL)
  getWishTimesConf = (day: number) => getThousandCarnivalWishTimes(MODEL, day)
  get maxDay() {
    return this.getConf()?.days ?? 100
  }
  /** The last day whose gift can be had. */
  get curDay() {
    return this.info?.maxDay ?? 0
  }
  get rewardDays() {
    return this.info?.rewardDays ?? []
  }
  /** The wishes granted so far, and to whom. */
  get wishDatas() {
    return this.info?.wishData ?? []
  }
  isGetedReward = (day: number) => this.rewardDays.includes(day)
  isGetAllNormalReward = () => this.rewardDays.length >= this.curDay
  isGetAllReward = () => this.rewardDays.length >= this.maxDay
  getDayList = () =>
    Array.from({ length: this.maxDay }, (_, i) => ({
      day: i + 1,
      ...goal({
        items: this.getConf()?.reward ?? [],
        value: this.curDay,
        target: i + 1,
        claimed: this.isGetedReward(i + 1),
        claim: () => ModuleMgr.thousandWishModule.sendGetReward(i + 1),
      }),
    }))
  showRedpoint = () => !!this.info && anyToTake(this.getDayList())

  /** The second at which the first wish is granted that hasn't been told of. */
  getNextWish = () => {
    const next = rowsOf(this.getConf()?.wishTimes).find(({ id }) => !this.wishDatas.some(({ wishTime }) => wishTime === id))
    return this.info && next ? DB.ins.serverTimeDB.getOpenServerTime(next.id - 1) + ThousandWishDB.openRewardTime * HOUR : 0
  }
  /** Those still to come first. */
  getWishList() {
    const today = DB.ins.serverTimeDB.getNowDayTime()
    const isLate = TimeUtils.getNowDayTime() >= ThousandWishDB.openRewardTime * HOUR
    const all = rowsOf(this.getConf()?.wishTimes).map((conf) => ({
      ...conf,
      in: conf.id - today,
      finish: conf.id < today || (conf.id === today && isLate),
    }))
    const next = all.find(({ finish }) => !finish)
    return all.map((one) => ({ ...one, soon: one === next })).sort((a, b) => Number(a.finish) - Number(b.finish) || a.id - b.id)
  }
}
DB.ins.thousandWishDB = new ThousandWishDB()
