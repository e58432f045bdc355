import type { Reply } from '#net/messages'
import { shortOf } from '#play'
import type { Hero } from '#play/heroes'
import { DB, factorText } from '#state'
import './potential.messages'
import { getPotential, getPotentialStar } from './potential.tables'
import { isFull, isTrained } from './rules'

declare module '#names' {
  interface Stores {
    potentialDB: PotentialDB
  }
}
export const FUNC = 520
const LEAST_STARS = 22003

export class PotentialDB {
  /** What a reset of the hero asked about would give back. */
  refund: Reply<'POTENTIAL_RESET_SHOW'>['rewards'] = []
  leastStars = () => Number(factorText(LEAST_STARS))
  rowOf = ({ vo }: Hero) => getPotentialStar(vo.potentialData?.id ?? 0, vo.potentialData?.star ?? 0)
  isMaxStar = ({ vo }: Hero) => !getPotentialStar(vo.potentialData.id, vo.potentialData.star + 1)
  isFullAttr(hero: Hero) {
    const row = this.rowOf(hero)
    return !!row && isFull(hero.vo.potentialData, row)
  }
  getMaxStarTab = ({ vo }: Hero) => Object.values(getPotential(vo.potentialData.id)?.star ?? {}).at(-1)
  /** The star from which a skill can be chosen, or a place is open. */
  starOf = ({ vo }: Hero, has: (row: { skill: number[]; hole: number }) => boolean) =>
    Number(Object.entries(getPotential(vo.potentialData.id)?.star ?? {}).find(([, row]) => has(row))?.[0] ?? 0)
  /** Of the next training, or, once all is full, of the next star; nothing at the top. */
  nextCost(hero: Hero) {
    const row = this.rowOf(hero)
    if (!row || !this.isFullAttr(hero)) return row?.costL
    return this.isMaxStar(hero) ? undefined : row.costS
  }
  /** The next training or star can be paid. */
  checkRed(hero: Hero) {
    const cost = this.nextCost(hero)
    if (!cost || hero.vo.failureTime || hero.vo.stars < this.leastStars() || this.isMaxStar(hero)) return false
    return !shortOf(cost)
  }
  checkCanReset = ({ vo }: Pick<Hero, 'vo'>) => !!vo.potentialData?.id && isTrained(vo.potentialData)
}
DB.ins.potentialDB = new PotentialDB()
