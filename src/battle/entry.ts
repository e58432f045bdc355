import type { BattleAction, BattleRecord, Fighter, Report, Round } from './events'
import { fights } from './kinds'
import type { BattleActionEffectData } from './playback/effect-data'

/** A record or a replay, as far as all its reports share it. */
type Shared = Partial<Omit<BattleRecord, 'reports'>>

/** One report of a record, and how far it has been played. */
export class BattleCacheData {
  readonly type: number
  readonly param: string
  readonly result: number
  readonly rewards: BattleRecord['rewards']
  readonly battleId: number
  readonly extraInfo?: BattleRecord['extraInfo']
  /** The side on which the player fought; 1 in defences of his that are shown again. */
  readonly battleCamp: number
  /** May go on while another screen shows. */
  readonly canPlayInBackend: boolean
  /** The most damage that the player had done before it, where that counts. */
  best?: number

  // Of a replay.
  isRePlay = false
  canPlay = false
  extralParam?: number
  /** The rival; or both sides, the left one first, when others fought. */
  targetName: string | readonly [left: string, right: string] = ''
  targetHeadIcon = ''
  /** Shown again out of what is kept. */
  isClientRePlay = false

  curRound = 0
  /** From 1. */
  curIndex = 1
  isFinish = false
  isEnd = false
  /** How the player left the result: 2 towards the next fight. */
  endType = 1

  // The action that is played.
  curActionData?: BattleAction
  curFromUnitId = 0
  curSkillTab?: BattleActionEffectData['skillTab']
  /** Cut-ins shown in it, by unit and skill. */
  atkActionState: Record<string, boolean> = {}
  curActionEffList: BattleActionEffectData[] = []

  /** Heroes who have had their word. */
  readonly spoken = new Set<number>()

  constructor(
    /** The report's number in its record, from 1. */
    readonly key: number,
    readonly report: Report,
    type: number,
    record: Shared,
    /** All reports of the record, this one included. */
    readonly siblings: readonly BattleCacheData[] = [],
  ) {
    this.type = type
    this.param = record.param ?? ''
    this.result = record.result ?? Number(report.whoWin === 2)
    this.rewards = record.rewards ?? []
    this.battleId = record.battleId ?? 0
    this.extraInfo = record.extraInfo
    this.battleCamp = record.battleCamp || 2
    this.canPlayInBackend = fights.of(type).unseen !== 'ends'
  }

  /** The reports that are seen one after the other. */
  get course(): readonly BattleCacheData[] {
    const isAlone = this.isClientRePlay || (this.isRePlay && fights.of(this.type).isChosen)
    return isAlone || !this.siblings.length ? [this] : this.siblings
  }
  getRoundData = (round: number): Round | undefined => this.report.rounds.find((one) => one.round === round)
  get curRoundData() {
    return this.getRoundData(this.curRound)
  }
  /** Whether a unit has acted in the present round. */
  hasSkillActionCache = (unitId: number) => !!this.curRoundData?.actions.slice(0, this.curIndex - 1).some((one) => one.unitId === unitId)
  /** The life with which a fighter begins. */
  startHp = ({ hp, maxHp }: Fighter) => (fights.of(this.type).wounds ? hp : maxHp)
  /** What has certainly been seen. A fight that is opened again shows the action before the present one once more. */
  get point() {
    return this.isFinish ? undefined : { round: this.curRound, actions: this.curIndex - 2 }
  }
  /** Where it begins when it is opened. */
  get beginning() {
    return { round: this.curRound, index: Math.max(1, this.curIndex - 1) }
  }
  /** To the next action, or there is none. */
  goOn() {
    const rounds = this.report.rounds.filter(({ round, actions }) => round > this.curRound && actions.length)
    if (this.curIndex < (this.curRoundData?.actions.length ?? 0)) this.curIndex++
    else if (rounds[0]) {
      this.curRound = rounds[0].round
      this.curIndex = 1
    } else return false
    return true
  }
  /** From the beginning again. */
  restart() {
    this.curRound = 0
    this.curIndex = 1
    this.isFinish = this.isEnd = false
    this.spoken.clear()
  }
}
