import type { BattleEvent } from '#battle/events'
import type { Figure } from '#battle/scene/figure'
import type { BattleActionEffectData } from './effect-data'

/** What shows the effects of actions. The driver hands it one after the other. */
export interface Playback {
  /** The effect that is shown. */
  effectData?: BattleActionEffectData
  /** Calls back exactly once: with true if the caster stays where he is for a further effect of the action. */
  doAction(data: BattleActionEffectData, back: (isFollowUp?: boolean) => void, isFollowUp?: boolean): void
  /** Stops all and leaves nothing behind. */
  clear(): void
  /** The ground grows dark around those who take part, or light again. */
  dark(data: BattleActionEffectData | undefined, isDark: boolean): void
  showSkillText(actType: number, skillTab: { floatType?: string }, unitId: number): void

  // What buffs do, at once and without clips.
  showBuffText(figure: Figure, buffId: number): void
  /** A word over the figure: it resisted a buff, or one was taken from it. */
  showMark(figure: Figure, mark: 'resisted' | 'removed'): void
  /** What lasts on the figures of a fight that has just opened. */
  showStates(): void
  /** What lasts of a buff that a figure has just got. */
  showState(unitId: number, buffId: number): void
  removeBuffEffect(unitId: number, buffId: number): void
  doHpChangeAction(event: BattleEvent, figure: Figure): void
  doHpMaxChangeAction(event: BattleEvent, figure: Figure): void
  doAbsorbChangeAction(figure: Figure, amount: number): void
  /** The clips of buffs that figures have just got. Chained, the effect goes on after them. */
  startPlayBuffEffect(isChained?: boolean): void
}
