import type { Material } from '#cells/material.layout'
import { mvc } from '#mvc'
import { getFighter, heroPicks, pay, shortOf, tellItem, tellShort } from '#play'
import { ask, type Item, tip } from '#state'
import { type HeroSlot, slotsOf } from './demands'
import type { FighterInfo } from './fighter-info'
import type { Material as Demands } from './heroes.tables'
import { pidsByKind } from './materials'

/** From here on a hero is worth a question before he is given away. */
const [TRAINED, RARE] = [50, 90]
const QUESTIONS = {
  trained: '主公，升星材料中已培养过的武将，是否继续选择？',
  rare: '主公，升星材料中有稀有武将，是否继续选择？',
}

/** A thing among the demands. A tap tells what it is, or where more of it is to be had. */
export const asMaterial = (one: Item): Material => ({
  item: one.id,
  num: one.num,
  tap: () => (shortOf([one]) ? tellShort(one) : tellItem(one)),
})
/** What a step takes, and whom the player has chosen for it. A refusal changes nothing: they stay chosen. */
export class Offering {
  private readonly slots: HeroSlot[]
  private readonly picks: ReturnType<typeof heroPicks>
  private readonly things: readonly Item[]
  constructor(
    private readonly row: Demands & { itemCost: Item[] },
    hero: FighterInfo,
    /** Where heroes are chosen. */
    private readonly picker: 'NewRoleStarSelectView' | 'FighterSoulMaterialSelectView' = 'NewRoleStarSelectView',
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
  give(send: (spent: number[][]) => void, isSure = false) {
    if (!this.ready) return tip('请放入需要的材料')
    const question = this.question()
    pay([...this.row.itemCost, ...this.things], () => {
      if (question && !isSure)
        ask(question, { once: 'star-material', yes: () => this.give(send, true) }) // much may have changed behind the question
      else send(pidsByKind(this.slots, this.picks))
    })
  }
  /** Copies of himself are meant to be given. */
  private question() {
    const others = this.slots.flatMap(({ kind }, slot) => (kind === 'needSelf' ? [] : this.picks.of(slot)))
    if (others.some(({ tab }) => (getFighter(tab.id)?.talent ?? 0) > RARE)) return QUESTIONS.rare
    return others.some(({ vo }) => (vo.level ?? 0) > TRAINED) ? QUESTIONS.trained : ''
  }
}
