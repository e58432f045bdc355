import { heroPicks } from '#play'
import type { HeroNeed } from '#play/heroes'
import { DB, type Item } from '#state'
import { type HeroSlot, KINDS, slotsOf } from './demands'
import type { FighterInfo } from './fighter-info'
import type { Material } from './heroes.tables'

/** What a step asks for, and whom the player has chosen for it. */
export interface Choice {
  slots: readonly HeroSlot[]
  picks: ReturnType<typeof heroPicks>
}
/** The chosen heroes as a request lists them. */
export const getMatrialsByType = (slots: readonly HeroSlot[], picks: ReturnType<typeof heroPicks>) =>
  KINDS.map((kind) => slots.flatMap((slot, i) => (slot.kind === kind ? picks.of(i).map(({ vo }) => vo.pid) : [])))

/** Whether these heroes meet one demand of a step that raises `info`. Whoever does leaves the list: he can't meet another one, too. */
export const checkUseCard = (_kind: number, { info, ...need }: HeroNeed & { info: FighterInfo }, heroes: FighterInfo[]) => {
  const picks = heroPicks([need], info, () => heroes)
  picks.fill()
  const chosen = new Set(picks.of(0).map(({ vo }) => vo.pid))
  heroes.splice(0, heroes.length, ...heroes.filter(({ vo }) => !chosen.has(vo.pid)))
  return chosen.size === need.num
}
const has = ({ id, num }: Item) => DB.ins.bagDB.getItemNumById(id) >= num
/** Whether the player holds all heroes and things that a step asks for. */
export const canFill = (row: Material, hero: FighterInfo) => {
  if (!(row.otherItem ?? []).every(has)) return false
  const picks = heroPicks(slotsOf(row, hero), hero)
  picks.fill()
  return picks.complete
}
