import { type Hero, shortOf } from '#play'
import { getFighter } from '#play/players'
import { DB, factorNumbers, GD, type Item } from '#state'
import { getFighterMifaLv } from './talent.tables'

declare module '#names' {
  interface Stores {
    talentDB: TalentDB
  }
}
/** Talents that open with so many stars. One of them can be had. */
export interface Tier {
  star: number
  ids: number[]
}
const RESET_PRICES = 50001
/** Of a talent without a price in the table. */
export const SMALL_CHANGE = [{ id: 3, num: 1 }]

export const tiersOf = ({ vo }: Hero): Tier[] =>
  Object.entries(getFighter(vo.tid)?.mifaLib ?? {})
    .map(([star, { lib }]) => ({ star: Number(star), ids: lib }))
    .filter(({ star }) => star > 0)
    .sort((a, b) => a.star - b.star)
export const priceOf = (id: number, level = 1) => getFighterMifaLv(id, level)?.cost.slice(0, 1) ?? SMALL_CHANGE

type State = 'few stars' | 'shut' | 'open' | 'chosen'
/** How far a tier is, and which talent was chosen there. */
export const stateOf = (hero: Hero, { star, ids }: Tier): { state: State; id: number; level: number } => {
  const { vo } = hero
  const chosen = vo.mifa?.find(({ value }) => ids.includes(value))
  const level = Number(chosen?.valueStr) || 1
  if (vo.stars < star) return { state: 'few stars', id: 0, level }
  if (chosen) return { state: 'chosen', id: chosen.value, level }
  return { state: hero.getTalentByStar(star) ? 'open' : 'shut', id: 0, level }
}
/** It rises with what he has. */
export const resetPrice = ({ vo }: Hero): Item => {
  const prices = factorNumbers(RESET_PRICES)
  return { id: GD.Value_CCY, num: prices[Math.min(vo.mifa?.length ?? 0, prices.length) - 1] ?? 0 }
}

export class TalentDB {
  /** Whether anything can be had now. */
  checkRed = (hero: Hero) =>
    !hero.vo.failureTime &&
    tiersOf(hero).some((tier) => {
      const { state, id, level } = stateOf(hero, tier)
      return state === 'chosen' ? this.canRise(id, level) : this.canOpen(hero, tier)
    })
  /** A tier can be paid for, or has been, and one of its talents is still to be chosen. */
  canOpen(hero: Hero, tier: Tier) {
    const { state } = stateOf(hero, tier)
    return state === 'open' || (state === 'shut' && hero.getTalentCanUnlock(tier.star) && tier.ids.some((one) => !shortOf(priceOf(one))))
  }
  checkUpRed(hero: Hero, star: number) {
    const tier = tiersOf(hero).find((one) => one.star === star)
    const { state, id, level } = tier ? stateOf(hero, tier) : { state: 'shut', id: 0, level: 0 }
    return !!DB.ins.arrayingDB?.isInMainInsArraying(hero) && state === 'chosen' && this.canRise(id, level)
  }
  private canRise = (id: number, level: number) => !!getFighterMifaLv(id, level + 1) && !shortOf(priceOf(id, level + 1))
}
DB.ins.talentDB = new TalentDB()
