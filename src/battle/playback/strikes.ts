// How strikes show, as data. The tables name a motion for each effect and a way for each clip: a new one is an entry here.
import type { EffectShowRow } from '#battle/battle.tables'

/** The middle of those who stand around the foremost target. */
type Ground = 'centre' | 'column' | 'row'

/** How a fighter gets to whom he strikes. */
export interface Motion {
  /** Beside the target or the middle of a group, or he strikes from his `place`. Left out: he doesn't move. */
  to?: 'target' | 'place' | Ground
  /** Nobody sees him come. */
  vanishes?: boolean
  /** Copies of him strike the other targets. */
  copies?: boolean
  /** What else his action does follows before he goes home. */
  chains?: boolean
  /** And from the very place where he stands. */
  stays?: boolean
  /** That, too, if it only protects. */
  shields?: boolean
  /** Nothing but what it brings about. */
  isPlain?: boolean
}
/** By `actType`. */
export const MOTIONS: Readonly<Record<number, Motion>> = {
  0: { to: 'target' },
  1: { to: 'place' },
  2: { to: 'target', chains: true },
  3: {},
  4: { to: 'place', chains: true },
  5: { to: 'target', copies: true, chains: true },
  6: { to: 'place', chains: true },
  7: { to: 'target', vanishes: true },
  8: { to: 'place' },
  9: { to: 'centre' },
  10: { to: 'column' },
  11: { to: 'row' },
  12: {},
  13: { to: 'target', chains: true, stays: true },
  14: { to: 'place', chains: true, stays: true },
  15: { to: 'centre', chains: true },
  16: { chains: true },
  17: { chains: true, shields: true },
  99: { chains: true, isPlain: true },
}

/** Where a clip shows. */
export interface Way {
  /** Codes of the tables for which it holds; left out: for any. */
  aoe?: readonly number[]
  fly?: number
  hit?: number
  /** On the ground, on one figure or on all that are struck. */
  lies?: Ground | 'rows' | 'caster' | 'front' | 'targets'
  /** From the caster `at` each target; `through` their column and on; `over` the sky, down on each. */
  flies?: 'at' | 'through' | 'over'
  /** Points ahead while it flies. */
  points?: boolean
  /** It rises from the middle of the caster's side, not from him. */
  fromAll?: boolean
}
/** The first that fits counts; without any a clip only gives the moment. */
const WAYS: readonly Way[] = [
  { aoe: [0, 13] },
  { aoe: [1, 2], lies: 'centre' },
  { aoe: [7], lies: 'row' },
  { aoe: [8], lies: 'column' },
  { aoe: [9], hit: 2, lies: 'targets' },
  { aoe: [9], lies: 'front' },
  { aoe: [10], fly: 3, flies: 'through', points: true },
  { aoe: [10], fly: 4, flies: 'through' },
  { aoe: [10, 12], lies: 'rows' },
  { fly: 3, flies: 'at', points: true },
  { fly: 4, flies: 'at' },
  { aoe: [3], fly: 5, flies: 'over', points: true },
  { aoe: [3], lies: 'caster' },
  { aoe: [5], fly: 6, lies: 'front' },
  { aoe: [5], lies: 'targets' },
  { fly: 5, flies: 'over', points: true, fromAll: true },
]
export const wayOf = ({ aoe = 0, fly = 0, hit = 0 }: Partial<EffectShowRow> = {}) =>
  WAYS.find((way) => (way.aoe?.includes(aoe) ?? true) && (way.fly ?? fly) === fly && (way.hit ?? hit) === hit) ?? {}
