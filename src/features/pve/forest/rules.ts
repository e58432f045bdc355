import type { Item } from '#state/items'

/** Crossbow shots of a run, and the price of each; what the three drugs heal; the attributes that kills raise. */
export const SHOTS = 19001
export const SHOT_PRICES = 19002
export const DRUGS = 19003
export const ATTRIBUTES = 19005
export const LAYERS = 20
/** The VIP right that tells how many fallen heroes can rise again. */
export const RISES = 14
/** What a kill may bring besides: things, or something for the rest of the way. */
export const EVENT = { grown: 1, fixed: 2, drug: 3, goods: 4, attribute: 5 }
/** The things among it. Each entry is "kind,thing,count", and where more of them lie deeper in the wood, also after how many layers and how many more. */
export const findsIn = (effect: string, layer: number): Item[] =>
  effect.split(';').map((entry) => {
    const [, id = 0, num = 0, step = 0, gain = 0] = entry.split(',').map(Number)
    return { id, num: num + (step ? Math.max(0, Math.floor((layer / step) * gain)) : 0) }
  })
/** Of a foe's life, in percent, by his grade: soldier, captain, lord. */
export const SHOT = [100, 50, 30]
/** The shop of what was found, and that of what waits behind each part of the wood. */
export const SECRET = 1
export const AWARD = 2
