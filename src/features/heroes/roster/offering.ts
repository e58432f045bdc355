import type { Material } from '#cells/material.layout'
import { mvc } from '#mvc'
import { heroPicks, payHeroes, shortOf, tellItem, tellShort } from '#play'
import { type Item, tip } from '#state'
import { type HeroSlot, slotsOf } from './demands'
import type { FighterInfo } from './fighter-info'
import type { Material as Demands } from './heroes.tables'
import { type Choice, getMatrialsByType } from './materials'

/** A thing among the demands. A tap tells what it is, or where more of it is to be had. */
export const asMaterial = (one: Item): Material => ({
  item: one.id,
  num: one.num,
  tap: () => (shortOf([one]) ? tellShort(one) : tellItem(one)),
})
type Picker = 'NewRoleStarSelectView' | 'FighterSoulMaterialSelectView' | 'NewRoleLinkSkillUpCostSelectView'
/** What a step takes, and whom the player has chosen for it. A refusal changes nothing: they stay chosen. */
export class Offering implements Choice {
  readonly slots: HeroSlot[]
  readonly picks: ReturnType<typeof heroPicks>
  private readonly things: readonly Item[]
  constructor(
    private readonly row: Demands & { itemCost: Item[] },
    hero: FighterInfo,
    /** Where heroes are chosen. */
    private readonly picker: Picker = 'NewRoleStarSelectView',
  ) {
    this.slots = slotsOf(row, hero)
    this.picks = heroPicks(this.slots, hero)
    this.things = row.otherItem ?? []
  }
  get ready() {
    return this.picks.complete && !shortOf(this.things)
  }
  rows(): Material[] {
    const { picks, slots, things, picker } = this
    return [
      ...slots.map((slot, i) => ({ ...slot, heroes: picks.of(i), tap: () => mvc.open(picker, { picks, slot: i }) })),
      ...things.map(asMaterial),
    ]
  }
  fill() {
    this.picks.fill()
    if (!this.ready) tip('材料不足')
  }
  /** `send` gets the chosen by kind. */
  give(send: (spent: number[][]) => void, material?: string) {
    if (!this.ready) return tip('请放入需要的材料')
    payHeroes([...this.row.itemCost, ...this.things], [this.picks], () => send(getMatrialsByType(this.slots, this.picks)), material)
  }
}
