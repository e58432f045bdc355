import type { Item } from '#state/items'
import { shortOf } from './pay'

/** A skin of a hero or an artifact. */
export interface Outfit {
  id: number
  name: string
  /** Ten times the grade. */
  quality: number
  /** Of its name on its card; left out: that of all words. */
  color?: number | string
  picture: string
  /** Until when it stays. */
  note?: string
  /** What it does besides. */
  text?: string
  /** The skill that its bearer has under it. */
  skill?: { id: number; tap: () => void }
  /** The last of its levels, which begin with 0. */
  top: number
}
/** Looks of one bearer, as the feature's store knows them. */
export interface Wardrobe {
  /** Whose, in words. */
  of: '武将' | '神器'
  looks: readonly Outfit[]
  isOwned(id: number): boolean
  levelOf(id: number): number
  wornId(): number
  /** What a level gives to the bearer, and to all. */
  gains(id: number, level: number): { own?: readonly Item[]; all?: readonly Item[] }
  /** Of a level; of 0: to have it at all. */
  costOf(id: number, level: number): readonly Item[]
  /** What is left of it when it is taken apart. */
  restOf(id: number, level: number): Item | undefined
  /** Why the bearer can't have any yet. */
  refuse?: string
  unlock(id: number): void
  levelUp(id: number): void
  /** 0: takes it off. */
  wear(id: number): void
  decompose(id: number): void
  /** Only to be looked at. */
  isShown?: boolean
}
/** What the player could pay for a look now. */
export const canGrow = (wardrobe: Wardrobe, { id, top }: Outfit) => {
  const next = wardrobe.isOwned(id) ? wardrobe.levelOf(id) + 1 : 0
  return next <= top && !shortOf(wardrobe.costOf(id, next))
}
export const anyGrows = (wardrobe: Wardrobe) => wardrobe.looks.some((look) => canGrow(wardrobe, look))
