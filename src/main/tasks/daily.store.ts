import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { offer } from '#play'
import { DB, defineTable, factorText, GD, type Item } from '#state'
import type { Missed } from './missed.layout'
import { DAILY, WEEKLY } from './tasks.store'
import { getTask } from './tasks.tables'

/** An offer that is bought day by day. `type`: its price in yuan; `needDay`: what each day brings. */
export const { getSerialCharge, serialChargeRows } = defineTable<{
  id: number
  type: number
  needDay: Record<number, { Reward: Item[]; title: string; charge: number }>
}>()('serialCharge')

/** What a missed task costs, and how its reward is taken. */
const PRICE = 12_800
const PART = 1
const WHOLE = 2
/** What is offered or has been missed from day to day. */
export class DailyDB {
  /** By type, how far the player has come with it. */
  readonly amassInfo = new Map<number, Reply<'SERIAL_CHARGE_INFO'>>()
  /** Tasks of the last days that weren't done, and how often. */
  missed: Reply<'FIND_REWARD_INFO'>['list'] = []
  /** The first offer that isn't bought yet opens its window. */
  isTodayFirst = false

  checkRedPointDaily = () => DB.ins.taskDB.checkPoint(DAILY)
  checkRedPointWeekTask = () => DB.ins.taskDB.checkPoint(WEEKLY)
  get findRed() {
    return this.missed.length > 0
  }
  getMissed = (): Missed[] =>
    this.missed.flatMap(({ key, value }) => {
      const { name, award } = getTask(key) ?? {}
      if (!name || !award) return []
      const items = award.map((one) => ({ ...one, num: one.num * value }))
      const get = (way: number) => () => ModuleMgr.dailyModule.getFindReward(key, way, value)
      const price = value * Number(factorText(PRICE))
      return {
        name: value > 1 ? `${name}（${value}天）` : name,
        items,
        part: offer({ items, take: get(PART), labels: { take: '领回一半' } }),
        whole: offer({ items, take: get(WHOLE), price: [{ id: GD.Value_CCY, num: price }], labels: { open: `全部${price}` } }),
      }
    })

  get amassType() {
    return [...new Set(serialChargeRows().map(({ type }) => type))]
  }
  getAmassConfig = getSerialCharge
  get amassDay() {
    const [first] = serialChargeRows()
    return Object.keys(first?.needDay ?? {}).length
  }
}
