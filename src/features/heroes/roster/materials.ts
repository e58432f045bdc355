import { mvc } from '#mvc'
import { heroPicks } from '#play'
import type { HeroNeed } from '#play/heroes'
import { DB, type Item } from '#state'
import { type HeroSlot, KINDS, kindOf, slotsOf } from './demands'
import type { FighterInfo } from './fighter-info'
import type { Material } from './heroes.tables'

declare module '#names' {
  interface Notices {
    // Another number of heroes has been chosen for a star, of the soul or on the terrace.
    FIGHTER_SOUL_UPDATE_SELECTEDNUM: []
    TONGQUETAI_UPDATE_SELECTEDNUM: []
  }
}
/** What a step asks for, and whom the player has chosen for it. */
export interface Choice {
  slots: readonly HeroSlot[]
  picks: ReturnType<typeof heroPicks>
}
/** What others may ask and change while heroes are being chosen for a star. A demand is told by its kind, from 1, and by the stars that it asks for. */
export class StarCosts<C extends Choice = Choice> {
  choice?: C
  /** The demand for which they are being chosen. */
  selectedStarCostVO?: HeroSlot
  constructor(private readonly notice: 'FIGHTER_SOUL_UPDATE_SELECTEDNUM' | 'TONGQUETAI_UPDATE_SELECTEDNUM') {}
  tellChosen = () => mvc.send(this.notice)
  private find(kind?: number, star?: number) {
    const slots = [...(this.choice?.slots.entries() ?? [])]
    return slots.flatMap(([i, one]) => ((kind ?? kindOf(one.key)) === kindOf(one.key) && (star ?? one.star) === one.star ? i : []))
  }
  getStarCostSelectList2 = (kind?: number, star?: number) => this.find(kind, star).flatMap((slot) => this.choice!.picks.of(slot))
  getStarCostSelectTotlalNum = () => this.getStarCostSelectList2().length
  clearStarCostSelect(kind?: number, star?: number) {
    for (const slot of this.find(kind, star)) this.choice!.picks.clear(slot)
    this.tellChosen()
  }
  clearAllStarCostSelect = () => this.clearStarCostSelect()
  protected change(isAdded: boolean, hero: FighterInfo, kind: number, star?: number) {
    const { picks } = this.choice ?? {}
    const slot = this.find(kind, star).find((one) => picks!.choices(one).includes(hero) && picks!.of(one).includes(hero) !== isAdded)
    if (slot !== undefined) picks!.toggle(slot, hero)
    this.tellChosen()
  }
  /** For what he has been chosen. */
  protected infoOf(pid: number, fits: (kind: number) => boolean) {
    const { slots = [], picks } = this.choice ?? {}
    const isHis = ({ key }: HeroSlot, i: number) => fits(kindOf(key)) && picks!.of(i).some(({ vo }) => vo.pid === pid)
    return slots.find(isHis)
  }
  /** The same, if it is for a demand of another kind. */
  getStarCostInfoByPid = (pid: number, kind: number) => this.infoOf(pid, (other) => other !== kind)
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
