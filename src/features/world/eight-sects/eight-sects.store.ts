import type { Reply } from '#net/messages'
import { DB, defineTable, type Item, rowsOf } from '#state'

interface Stage {
  id: number
  /** Who waits there. */
  img: number
  battle: number
  reward2: Item[]
}
export const { getEightSects } = defineTable<{ sect: number; name1: string; reward1: (string | Item)[]; sid: Record<number, Stage> }>()(
  'eightSects',
)
export type Challenge = Reply<'EIGHT_SECTS_INFO'>['info'][number]

/** Each week another sect opens its gate, and whoever beats its elders one by one is honoured. */
export class FactionChallengeDB {
  private told?: Reply<'EIGHT_SECTS_INFO'>
  /** Both sides of a fight that is seen again. */
  battleName: readonly [] | readonly [left: string, right: string] = []

  setInfo(told: Reply<'EIGHT_SECTS_INFO'>) {
    this.told = told
  }
  getInfo = (): Challenge | undefined => this.told?.info[0]
  get curId() {
    return this.getInfo()?.id ?? 0
  }
  getEndTime = () => this.told?.endTime ?? 0
  get row() {
    return getEightSects(this.curId)
  }
  get stages() {
    return rowsOf(this.row?.sid)
  }
  get next() {
    return this.getInfo()?.sId || 1
  }
  isOver = () => this.next > this.stages.length
  checkRedpoint = () => !!this.curId && !this.isOver()
}
DB.ins.factionChallengeDB = new FactionChallengeDB()
