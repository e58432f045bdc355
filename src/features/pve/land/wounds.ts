import type { FighterInfo } from '#features/heroes/roster/fighter-info'

/** Copies with what is left of them on this way, in percent: a hero who has fallen here still fights elsewhere. */
export const withHp = (heroes: readonly FighterInfo[], hp: ReadonlyMap<number, number>) =>
  heroes.map((hero): FighterInfo => Object.assign(Object.create(hero), { discHp: (hp.get(hero.vo.pid) ?? 100) / 100 }))
