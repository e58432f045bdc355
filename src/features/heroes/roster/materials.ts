import { heroPicks } from '#play'
import { DB, type Item } from '#state'
import { type HeroSlot, KINDS, slotsOf } from './demands'
import type { FighterInfo } from './fighter-info'
import type { Material } from './heroes.tables'

/** The chosen heroes as a request lists them. */
export const getMatrialsByType = (slots: readonly HeroSlot[], picks: ReturnType<typeof heroPicks>) =>
  KINDS.map((kind) => slots.flatMap((slot, i) => (slot.kind === kind ? picks.of(i).map(({ vo }) => vo.pid) : [])))

const has = ({ id, num }: Item) => DB.ins.bagDB.getItemNumById(id) >= num
/** Whether the player holds all heroes and things that a step asks for. */
export const canFill = (row: Material, hero: FighterInfo) => {
  if (!(row.otherItem ?? []).every(has)) return false
  const picks = heroPicks(slotsOf(row, hero), hero)
  picks.fill()
  return picks.complete
}
