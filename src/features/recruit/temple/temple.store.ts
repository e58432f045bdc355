import { ModuleMgr, mvc } from '#mvc'
import { anyToTake, goal, inOrder } from '#play'
import { DB, defineTable, type Item, rowsOf } from '#state'

declare module '#names' {
  interface Stores {
    templeGodDB: TempleGodDB
  }
}
/** Two halls with treasures of their own, and what all hunts together bring. */
export const { getTempleGod, getTempleGodBranch } = defineTable<{
  cost: Item[]
  branch: Record<number, { name: string; host: string; preview: Item[] }>
  achieve: Record<number, { title: string; condition: number; award: Item[] }>
}>()('templeGod', 'branch')
export const TEMPLE = 2

export class TempleGodDB {
  /** The hall that the player has chosen; 0: none yet. */
  branch = 0
  achieveIds: number[] = []
  /** Hunts so far. */
  times = 0
  costOf = (count: 1 | 10) => (getTempleGod(TEMPLE)?.cost ?? []).map(({ id, num }) => ({ id, num: num * count }))
  isReceived = (id: number) => this.achieveIds.includes(id)
  getAchieveList = () =>
    inOrder(
      rowsOf(getTempleGod(TEMPLE)?.achieve).map(({ id, title: des, condition: target, award }) => ({
        des,
        value: this.times,
        target,
        ...goal({
          items: award,
          value: this.times,
          target,
          claimed: this.isReceived(id),
          claim: () => ModuleMgr.templeGodModule.getAchReward(id),
          lead: () => mvc.closeView('TempleGodAchieveView'),
        }),
      })),
    )
  showRed = () => anyToTake(this.getAchieveList())
}
DB.ins.templeGodDB = new TempleGodDB()
