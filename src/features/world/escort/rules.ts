import type { Item } from '#state/items'

/** A kind of cart, the better the later. `time`: minutes on the road. */
export interface CartRow {
  Quality: number
  name: string
  time: number
  /** What it brings its owner, of that a robber, and besides whoever helps to guard it. */
  reward1: Item[]
  reward2: Item[]
  reward3: Item[]
  /** What it costs to be given such a cart, and from the hour of the discount on. */
  unlock: Item[]
  reduce: Item[]
}
/** The escort's card. Its rights: carts raised for nothing up to a quality, and so many percent more income. */
export const CARD = { id: 13, free: 17, more: 18 }
export const FACTOR = { discountHour: 64_001, runs: 64_002, robberies: 64_003, stronger: 64_005 }
/** The way to a comrade who asks for help, from the line in the chat that tells of him. */
export const INVITED = 33_499
/** Somebody who is asked for help has so many seconds to answer. */
export const PATIENCE = 120

/** What a cart really brings: more by its bonus, and less by what robbers have taken, once however many they were. */
export const incomeOf = ({ reward1, reward2 }: Pick<CartRow, 'reward1' | 'reward2'>, bonus: number, isRobbed: boolean): Item[] =>
  reward1.map(({ id, num }) => {
    const lost = isRobbed ? (reward2.find((one) => one.id === id)?.num ?? 0) : 0
    return { id, num: Math.floor((num * (100 + bonus)) / 100) - lost }
  })
