import type { Reply } from '#net/messages'
import { defineTable, type Item } from '#state'

/** An offer that is bought day by day. `type`: its price in yuan; `needDay`: what each day brings. */
const { getSerialCharge, serialChargeRows } = defineTable<{
  id: number
  type: number
  needDay: Record<number, { Reward: Item[]; title: string; charge: number }>
}>()('serialCharge')

/** What is offered or has been missed from day to day. */
export class DailyDB {
  /** By type, how far the player has come with it. */
  readonly amassInfo = new Map<number, Reply<'SERIAL_CHARGE_INFO'>>()
  /** Rewards that can still be had wait from yesterday. */
  findRed = false
  /** The first offer that isn't bought yet opens its window. */
  isTodayFirst = false

  get amassType() {
    return [...new Set(serialChargeRows().map(({ type }) => type))]
  }
  getAmassConfig = getSerialCharge
  get amassDay() {
    const [first] = serialChargeRows()
    return Object.keys(first?.needDay ?? {}).length
  }
}
