import type { Reply } from '#net/messages'
import type { BattleAction, BattleEvent } from './battle.messages'

export type { BattleAction, BattleEvent } from './battle.messages'
export type BattleRecord = Reply<'NEW_FIGHT_RECORD'>
export type Report = BattleRecord['reports'][number]
export type Fighter = Report['fighters'][number]
export type Artifact = Report['artifacts'][number]
export type Beast = Report['beasts'][number]
export type Beauty = Report['beauties'][number]
export type Round = Report['rounds'][number]
export type EffectResult = BattleAction['effectResults'][number]

/** What an event changes, when it is no buff. */
export const BattleAttrType = { HP: 1, HP_MAX: 2 } as const
/** What happens to buffs; `value` is the buff, but for absorbed damage. */
export const BuffEvent = {
  ADDBUFF: 101,
  REMOVEBUFF: 102,
  UPDATE_BUFF_TIME: 103,
  /** `extra` is the new count. */
  UPDATE_BUFF_STACK: 104,
  ABSORB_DAMAGE: 106,
  /** Dispelled, which is shown. */
  REMOVEBUFF_UNNORMAL: 107,
  RESIST_BUFF: 108,
} as const
/** The `extra` of a change of life. Below 0 it names the unit that dealt the damage. */
export const Hit = {
  normal: 0,
  critical: 1,
  miss: 2,
  true: 3,
  /** A 0 that shows beside absorbed damage. */
  besideAbsorb: 4,
  heal: 5,
  reflected: 7,
  shared: 8,
  /** Without a clip where it lands. */
  quiet: 10,
} as const

/** Whom the damage of an event counts for, and healing for who acts. */
export const creditOf = ({ value, extra }: BattleEvent, acting: number) => (value < 0 && extra < 0 ? -extra : acting)

export interface Played {
  event: BattleEvent
  action: BattleAction
}
/** The events of whole rounds, and of so many actions of the last one, in the order in which they count. Without an end, of all. */
export function* eventsOf({ rounds }: Report, until = { round: Number.POSITIVE_INFINITY, actions: 0 }): Generator<Played> {
  for (const { round, actions } of rounds) {
    if (round > until.round) continue
    const played = round === until.round ? actions.slice(0, Math.max(0, until.actions)) : actions
    for (const action of played) yield* eventsOfAction(action)
  }
}
/** What the events of an effect set off follows after them all. */
export function* eventsOfAction(action: BattleAction): Generator<Played> {
  for (const { events } of action.effectResults) {
    for (const event of events) yield { event, action }
    for (const { actionDataList } of events) for (const inner of actionDataList) yield* eventsOfAction(inner)
  }
}
