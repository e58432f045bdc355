import { homeDay } from '#base'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal } from '#play'
import { DB, defineTable, type Item, valueAt } from '#state'

declare module '#names' {
  interface Stores {
    rechargeDB: RechargeDB
  }
}
/** By day's ladder: so much recharged in a day brings so much. */
const { everydayChargeRows, getEverydayCharge } = defineTable<{ id: number; day: number; rmb: number; reward: Item[] }>()('everydayCharge')
/** So much recharged in all brings something on a later day: on the first, the second… */
const { firstChargeRows, getFirstCharge } = defineTable<{ id: number; grade: number; trade: number; rechargeReward_cli: Item[] }>()(
  'firstCharge',
)

export { getEverydayCharge, getFirstCharge }

const TAKEN = 2
/** So many steps of the day's recharge have an icon on the main screen. */
const CALLING = 2

export interface DailyRechargeVo {
  /** What was recharged today, in hundredths of a yuan. */
  ccy: number
  /** The ladder that holds today. */
  level: number
  /** Steps claimed. */
  rewardlist: number[]
}
/** What the player has paid, and what follows from it. */
export class RechargeDB {
  /** Rows of the charge table that were bought before. */
  chargeList: number[] = []
  /** What counts for the first recharge, when each of its steps was reached, and which were claimed. */
  firstRechargeTol = 0
  firstRechargeReclist: Reply<'FIRST_CHARGE_TIMES'>['times'] = []
  gettedList: number[] = []
  dailyrechargeinfo?: DailyRechargeVo
  /** The player hasn't looked yet today. */
  dailyonce = false
  /** Until this second a great hero can be bought; 0: there is none, or he is the player's. */
  goldtime = 0
  lifeCards: Reply<'DAILY_LIFE_CARD_INFO'>['cards'] = []
  trueasureBowInfo?: Reply<'TREASURE_BOWL_INFO'>
  /** Today's free voucher was claimed, and what the last one brought. */
  claimed = false
  freeDaiJinRewarwdList: Item[] = []

  hasFirstRecharge = () => this.firstRechargeTol > 0
  hasGoldOffer = () => this.goldtime - DB.ins.serverTimeDB.nowServerSecond > 1
  /** Payments of minors are tried out with roles of certain names. */
  getTestData = (name: string) => DB.ins.testArr.find(({ roleName }) => roleName === name)

  /** What the first recharge brings. A step can be claimed when so many midnights have passed since it was reached. */
  get firstList() {
    return firstChargeRows().map(({ id, grade, trade, rechargeReward_cli }) => {
      const reached = valueAt(this.firstRechargeReclist, grade)
      const days = reached ? homeDay(DB.ins.serverTimeDB.nowServerSecond) - homeDay(reached) + 1 : 0
      const claim = () => ModuleMgr.rechargeModule.claimFirst(id)
      return {
        id,
        grade,
        trade,
        rechargeReward_cli,
        ...goal({
          items: rechargeReward_cli,
          value: days,
          target: trade,
          claimed: this.gettedList.includes(id),
          claim,
          ...(reached && { labels: { shut: '尚未到期' }, tips: { shut: `第${trade}天可领取` } }),
        }),
      }
    })
  }

  getDailySteps = () => {
    const { ccy = 0, level, rewardlist = [] } = this.dailyrechargeinfo ?? {}
    return everydayChargeRows()
      .filter(({ day }) => day === level)
      .map(({ id, rmb, reward }) => ({
        rmb,
        ...goal({
          items: reward,
          value: ccy,
          target: rmb,
          claimed: rewardlist.includes(id),
          claim: () => ModuleMgr.rechargeModule.claimDaily(id),
          lead: () => ModuleMgr.vipModule.askVipView(),
          labels: { take: '领取奖励', open: '前往充值' },
        }),
      }))
  }
  checkDailyChargeRed = () => anyToTake(this.getDailySteps())
  /** Today's first steps are claimed: those beyond are only for whoever looks. */
  get dailyIsOver() {
    return this.getDailySteps()
      .slice(0, CALLING)
      .every(({ state }) => state === 'done')
  }

  getDailyLifeCardInfo = (id: number) => this.lifeCards.find(({ key }) => key === id)
  checkCardForLifeReward = (id: number) => {
    const card = this.getDailyLifeCardInfo(id)
    return !!card && card.value !== TAKEN
  }
  checkDailyLifeCardRed = () => this.lifeCards.some(({ key }) => this.checkCardForLifeReward(key))
}
DB.ins.rechargeDB = new RechargeDB()
