import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { runningEvent } from '#play'
import { bandAt, DB, defineTable, getMainIns, type Item, PC, rowsOf } from '#state'

/** What the places of each race bring, and the stage that they take. */
export const { getSpeed } = defineTable<{
  id: Record<number, { rank: [first: number, last: number]; condition: number; rankingReward: Item[] }>
}>()('speed')

const told = (stage: number) => {
  const { chapter, ins } = getMainIns(stage) ?? {}
  return chapter ? `通关${chapter}-${ins}` : ''
}
/** Who has come furthest through the story while it runs. */
export class LevelRaceDB {
  /** The event's row. */
  id = 0
  info?: Reply<'CHECKPOINT_SPEED_GET_INFO'>
  /** The player's place when he looked last. */
  seen?: number

  drop() {
    this.seen = undefined
  }
  setInfo(info: Reply<'CHECKPOINT_SPEED_GET_INFO'>) {
    this.info = info
    this.seen ??= info.beforeRank
    mvc.send('LEVELSPEED_RED')
  }
  get speedRed() {
    return !!this.info && this.seen !== this.info.currentRank
  }

  private get bands() {
    return rowsOf(getSpeed(runningEvent(PC.LEVEL_SPEED)?.mainId ?? 0)?.id)
  }
  getReward = (place: number) => (place ? (bandAt(this.bands, place)?.rankingReward ?? []) : [])
  /** Every place: who holds it, or what it takes. */
  getPlaces() {
    const holders = new Map(this.info?.list.map((one) => [one.rank, one]))
    return Array.from({ length: this.bands.at(-1)?.rank[1] ?? 0 }, (_, i) => {
      const rank = i + 1
      const holder = holders.get(rank)
      return { rank, holder, stage: told(holder?.score ?? bandAt(this.bands, rank)?.condition ?? 0), items: this.getReward(rank) }
    })
  }
  get own() {
    const rank = this.info?.currentRank ?? 0
    return { rank, stage: told(DB.ins.taskDB.taskInfo.data?.chapter ?? 0), items: this.getReward(rank) }
  }
}
