import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder } from '#play'
import { DB, defineTable, type Item } from '#state'

/** One row for each run: prizes by what has to be recharged, in yuan. */
export const { getTiringrebatelist } = defineTable<{ value: Record<number, { reward: Item[] }> }>()('tiringrebatelist')

/** Prizes for what is recharged while the event runs. */
export class TotalRechargeDB {
  /** The event's row. */
  id = 0
  info?: Reply<'LIMIT_RECHARGE_INFO'>

  setInfo(info: Reply<'LIMIT_RECHARGE_INFO'>) {
    this.info = info
    mvc.send('LIMIT_TOTALRECHARGE_INFO')
  }
  setClaimed(amount: number) {
    this.info?.list.push(amount)
    mvc.send('LIMIT_TOTALRECHARGE_INFO')
  }
  /** What was recharged during a former run counts no more. */
  getTotalRecharge = () => (this.info?.id === this.id ? this.info.value : 0)
  getGoals = () =>
    inOrder(
      Object.entries(getTiringrebatelist(this.id)?.value ?? {}).map(([key, { reward: items }]) => {
        const target = Number(key)
        const value = this.getTotalRecharge()
        const row = goal({
          items,
          value,
          target,
          claimed: !!this.info?.list.includes(target),
          claim: () => ModuleMgr.totalRechargeModule.requestLimitRechargeReward(target),
          lead: () => ModuleMgr.rechargeModule?.askChargeView(),
        })
        return { title: `累计充值${target}元`, value: Math.min(value, target), target, ...row }
      }),
    )
  checkLimitLevelRedPoint = () => anyToTake(this.getGoals())
}
DB.ins.totalRechargeDB = new TotalRechargeDB()
