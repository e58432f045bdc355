import type { MovesItemVo } from '#cells/moves-cell'
import { DB } from '#state'
import { getMoves } from './moves.tables'
import { COMBINES } from './rules'

/** Moves that become one with another star: the first that is chosen rises. */
export class Combining {
  private ids: number[] = []
  constructor(readonly star: number) {}
  /** Those that nobody wears and the player hasn't locked, alike ones side by side. */
  get choices() {
    const free = DB.ins.movesDB.movesListInfo.values().filter((one) => one.star === this.star && !one.wearGeneralPid && !one.isLock)
    return free.sort((a, b) => a.tableId - b.tableId || b.exp - a.exp)
  }
  /** As they were chosen, without those that have gone since. */
  get chosen(): MovesItemVo[] {
    const { choices } = this
    return this.ids.flatMap((id) => choices.find((one) => one.id === id) ?? [])
  }
  get isComplete() {
    return this.chosen.length === COMBINES
  }
  get result() {
    return getMoves(this.chosen[0]?.tableId ?? 0)?.next ?? 0
  }
  /** False: there are enough. */
  toggle(id: number) {
    const ids = this.chosen.map((one) => one.id)
    if (!ids.includes(id) && ids.length >= COMBINES) return false
    this.ids = ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]
    return true
  }
}
