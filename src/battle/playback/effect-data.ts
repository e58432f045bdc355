import type { EffectRow, EffectShowRow, EffectSon } from '#battle/battle.tables'
import type { EffectResult } from '#battle/events'

/** One clip of an effect. */
export class BattleNewEffectRidInfo {
  isPlayed = false
  isBuff = false
  /** The unit that got the buff. */
  targetId = 0
  buffId = 0
  constructor(
    /** Its place in its list, from 0. */
    readonly ridIdx: number,
    readonly resName: string,
    readonly tab?: EffectShowRow,
  ) {}
}

/** One effect of the action that is played, made ready for it. */
export class BattleActionEffectData {
  readonly type = 1
  isPlayed = false
  skillTab?: { type?: number; floatType?: string; icon?: string }
  effNewTab?: EffectRow
  /** How it shows; nothing for one that only counts. */
  sonIdEffectnew?: EffectSon
  effectRidInfoList: BattleNewEffectRidInfo[] = []
  buffEffectRidInfoList: BattleNewEffectRidInfo[] = []
  constructor(
    readonly effectTriggerResultVO: EffectResult,
    readonly skillId: number,
    readonly buffId: number,
  ) {}
}
