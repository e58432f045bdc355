import { App, fightShakeSettings } from '#base'
import { MovieMgr } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { DB } from '#state/db'
import { getBattleWave, getEffectnewSonId, getFightRes, picturesOf } from './battle.tables'
import { BattleType, ENEMY, facing, PLAYER, sideOf } from './battle-type'
import { BattleCacheData } from './entry'
import {
  type Artifact,
  type BattleAction,
  BattleAttrType,
  type BattleRecord,
  BuffEvent,
  type EffectResult,
  eventsOf,
  type Report,
} from './events'
import { fights } from './kinds'
import { readsResult } from './result/screens'
import './main-story'
import { columnOf, rowOf } from './places'
import { BattleNewMgr } from './playback/battle-new-mgr'
import type { BattleActionEffectData } from './playback/effect-data'
import { Field } from './playback/field'
import { MOTIONS } from './playback/strikes'
import { PlayerUitl } from './scene/player-utils'
import { BattleStatistics } from './statistics'

declare module '#names' {
  interface Stores {
    battleDB: BattleDB
  }
}

const REPLAYS_KEPT = 10
/** How often a fight goes on that nobody looks at, and how soon it is over. */
const UNSEEN_ACTION = 1000
const UNSEEN_END = 10_000
/** So many actions at a time that all its teams are through by then. */
const paceOf = ({ siblings }: BattleCacheData) => {
  const actions = siblings.flatMap(({ report }) => report.rounds).reduce((sum, round) => sum + round.actions.length, 0)
  return Math.ceil(actions / Math.max(1, UNSEEN_END / UNSEEN_ACTION - siblings.length))
}
const CELLS = 9

export const field = new Field({
  get play() {
    return BattleNewMgr.getIns().play
  },
  get scene() {
    return ModuleMgr.battleNewModule.getBattleScene()
  },
  get unitId() {
    return BattleNewMgr.getIns().curFromUnitId
  },
})

type Reports = Partial<Omit<BattleRecord, 'reports'>> & { reports: readonly Report[] }

/** The fights that the player has had from the server and not yet seen to their end, and what is asked of them. */
export class BattleDB extends BattleStatistics {
  /** The kind of battle last asked for; not the row that an entry calls so. */
  battleId = 1
  /** 1 to 3. */
  battleSpeed = 1
  readonly battleSpeedRate = 2
  /** Whose life the console follows. */
  tempHpUnitId = 101
  /** The fight that was asked for last shall show no more than its result. */
  isJump = false
  /** Fights that come go on unseen, until this is false again. */
  isContinueBattle = false
  /** The stage of the story to which the player went on from the result of the one before. */
  onward = ''
  /** A fight is about to show: no other can begin. */
  isOpening = false
  // The replay last asked for.
  replayReportId = 0
  replayReportIndex = 0
  targetName: BattleCacheData['targetName'] = ''
  targetHeadIcon = ''
  /** The fight that a list of reports plays, from 0. */
  playIndex = 0
  /** On the battle screen. */
  curBattleCacheData?: BattleCacheData
  /** Of the action that is played. */
  showTotalDamage = 0
  /** Where the scene rests when it isn't shaken. */
  shakeViewOldPos = { x: 0, y: 0 }
  /** So many films of figures and of effects are loaded before a fight. */
  readonly maxEntityResNum = 16
  readonly maxEffectResNum = 2
  /** Films that a fight needs, but not in its first moments. */
  restEntityNames: string[] = []
  restEffectNames: string[] = []

  private entries: BattleCacheData[] = []
  private readonly onScreen = new Set<BattleCacheData>()
  private unseenTimer = 0

  // ---- What is kept

  /** One entry for each report. An older record of the kind is over with it. */
  createBattleCacheData(type: number, record: Reports, isRePlay = false, reportId = 0) {
    this.playIndex = 0
    const older = this.entries.filter(
      (one) => one.type === type && one.isRePlay === isRePlay && (!isRePlay || one.extralParam === reportId),
    )
    if (!isRePlay) for (const one of older) BattleNewMgr.getIns().drop(one)
    this.entries = this.entries.filter((one) => !older.includes(one))
    const siblings: BattleCacheData[] = []
    record.reports.forEach((report, i) => {
      const entry = new BattleCacheData(i + 1, report, type, record, siblings)
      if (isRePlay) {
        entry.isRePlay = true
        entry.canPlay = entry.key === this.replayReportIndex
        entry.extralParam = reportId
        entry.targetName = this.targetName
        entry.targetHeadIcon = this.targetHeadIcon
      }
      siblings.push(entry)
    })
    this.entries.push(...siblings)
    const replays = new Set(this.entries.filter((one) => one.isRePlay).map((one) => one.siblings))
    const tooOld = [...replays].slice(0, -REPLAYS_KEPT)
    this.entries = this.entries.filter((one) => !tooOld.includes(one.siblings))
    return siblings
  }
  /** A replay by its report and the number of the fight in it. */
  getBattleCacheData = (type: number, key = 1, index = 1, isRePlay = false, skipFinish = false) =>
    this.entries.find(
      (one) =>
        one.type === type &&
        one.isRePlay === isRePlay &&
        (isRePlay ? one.extralParam === key && one.key === index : one.key === key) &&
        !(skipFinish && one.isFinish),
    )
  /** Those still to be seen; with a second argument, whatever it is, all. */
  getBattleCacheDataList = (type: number, all?: boolean, isRePlay = false) =>
    this.entries.filter((one) => one.type === type && one.isRePlay === isRePlay && (all !== undefined || !one.isFinish))
  /** Replays stay. */
  deleteBattleCacheData(type: number) {
    this.entries = this.entries.filter((one) => one.type !== type || one.isRePlay)
  }
  forget({ siblings }: BattleCacheData) {
    this.entries = this.entries.filter((one) => one.siblings !== siblings)
  }
  /** The records of fights that aren't over, each by its first report to play. */
  get unfinished() {
    const open = this.entries.filter((one) => !one.isFinish && !one.isRePlay)
    return open.filter((one, i) => open.findIndex(({ siblings }) => siblings === one.siblings) === i)
  }

  /** For `play`, on which the battle builds. */
  readonly readsResult = readsResult

  // ---- Kinds of fights

  readonly battlePvpTypeList = [BattleType.ARENA_FIGHT_DEF, BattleType.BATTLEFIGHT_TYPE, BattleType.BATTLEFIGHT_TYPE_2]
  /** Those that go on by themselves until they are over, once the player has left. */
  get autoEndBattleTypeList() {
    return fights.which(({ unseen }) => unseen !== 'ends')
  }
  /** By the functions of the game to which they belong. */
  get funIdToBattleType(): Record<number, number[]> {
    const funcs = fights.which(({ func }) => !!func).map((type) => fights.of(type).func!)
    return Object.fromEntries(funcs.map((id) => [id, fights.which(({ func }) => func === id)]))
  }

  // ---- Fights that nobody looks at

  setFighting(entry: BattleCacheData, isShown: boolean) {
    if (isShown) this.onScreen.add(entry)
    else this.onScreen.delete(entry)
  }
  /** What isn't on the screen goes on, and ends once no other fight is there: its result would lie over that one. */
  startUpdateTime() {
    if (!this.unseenTimer) this.unseenTimer = App.timer.doLoop(UNSEEN_ACTION, this.playUnseen, this)
  }
  private playUnseen() {
    const isNextComing = this.isOpening || (mvc.getView('BattleMainView')?.openFlag && !this.onScreen.size)
    if (isNextComing) return // its ground may take a while: what shall be seen would begin in its middle
    const unseen = this.unfinished.filter((one) => !one.siblings.some((shown) => this.onScreen.has(shown)))
    for (const entry of unseen) {
      let left = paceOf(entry)
      while (left && entry.goOn()) left--
      if (left && !this.onScreen.size) BattleNewMgr.getIns().end(entry)
    }
    if (unseen.length) return
    App.timer.clearTimer(this.unseenTimer)
    this.unseenTimer = 0
  }
  /** The player has left the screen. */
  startAutoEndTime(entry: BattleCacheData) {
    if (entry.type === BattleType.MAIN_INS_FIGHT) this.onward = ''
    if (entry.isFinish) return
    const driver = BattleNewMgr.getIns()
    if (entry.isRePlay) return driver.drop(entry)
    if (!entry.canPlayInBackend) return driver.endAll(entry)
    this.startUpdateTime()
  }

  // ---- Who fights

  getEntityData = (entry: BattleCacheData | undefined, unitId: number) => entry?.report.fighters.find((one) => one.unitId === unitId)
  getEntityInfo = (unitId: number, entry = this.curBattleCacheData) => this.getEntityData(entry, unitId)
  getEntityList = (entry: BattleCacheData | undefined, isOwn: boolean) =>
    entry?.report.fighters.filter(({ battleCamp }) => (battleCamp === PLAYER) === isOwn) ?? []
  getBattleFighterList = this.getEntityList
  getBattleArtiactCacheData = (entry: BattleCacheData | undefined, unitId: number) =>
    entry?.report.artifacts.find(({ artifactId }) => artifactId === unitId)
  getBattleArtiactList = (entry: BattleCacheData | undefined, isOwn: boolean) =>
    entry?.report.artifacts.filter(({ battleCamp }) => (battleCamp === PLAYER) === isOwn) ?? []
  /** Of a side's artifacts together, as far as their record tells of any. */
  getBattleCacheFury = (entry: BattleCacheData | undefined, isOwn: boolean) =>
    this.getBattleArtiactList(entry, isOwn).reduce((sum, one: Artifact & { fury?: number }) => sum + (one.fury ?? 0), 0)
  getBeastData = (entry: BattleCacheData | undefined, unitId: number) => entry?.report.beasts.find((one) => one.unitId === unitId)
  getBeaautyData = (entry: BattleCacheData | undefined, unitId: number) => entry?.report.beauties.find((one) => one.unitId === unitId)
  getRefId = (entry: BattleCacheData | undefined, unitId: number) =>
    (this.getEntityData(entry, unitId) ?? this.getBattleArtiactCacheData(entry, unitId))?.refId ?? 0
  /** The player stands on the right: he is the one who was attacked. */
  isAwaySelf = () => this.curBattleCacheData?.battleCamp === ENEMY
  isAway = (unitId: number, _entry?: BattleCacheData) => sideOf(unitId) === PLAYER

  // ---- Where they stand, and how they are

  private figure = (unitId: number) => ModuleMgr.battleNewModule.getEntity(unitId)
  /** Where he belongs. */
  getEntityPos(unitId: number): [x: number, y: number] | undefined {
    const home = ModuleMgr.battleNewModule.getEntityPos(unitId)
    return home && [home.x, home.y]
  }
  /** Who stands lower stands in front. */
  getEntityIndex = (unitId: number) => field.scene?.figures.findIndex(({ fightDataVO }) => fightDataVO.unitId === unitId) ?? -1
  /** Brings all into that order. */
  updatePosList = (_entry?: BattleCacheData) => field.scene?.sort()

  /** Life and most life of a unit, as far as the fight has been played. */
  getEntityHp(entry: BattleCacheData | undefined, unitId: number): [hp: number, maxHp: number] {
    const fighter = this.getEntityData(entry, unitId)
    if (!entry || !fighter) return [0, 0]
    let [hp, maxHp] = [entry.startHp(fighter), fighter.maxHp]
    for (const { event } of eventsOf(entry.report, entry.point)) {
      if (event.unitId !== unitId) continue
      if (event.type === BattleAttrType.HP) hp = Math.max(0, hp + event.value)
      if (event.type === BattleAttrType.HP_MAX) maxHp = Math.max(0, maxHp + event.value)
    }
    return [hp, maxHp]
  }
  getEntityTotalResHp = (entry: BattleCacheData | undefined, isOwn: boolean) =>
    this.getEntityList(entry, isOwn).reduce((sum, { unitId }) => sum + (this.figure(unitId)?.fightDataVO.hp ?? 0), 0)
  getEntityTotalHp = (entry: BattleCacheData | undefined, isOwn: boolean) =>
    this.getEntityList(entry, isOwn).reduce((sum, { maxHp }) => sum + maxHp, 0)

  /** Gives every figure the buffs that it has by now. */
  initAllEntityBuff(entry: BattleCacheData) {
    for (const { event } of eventsOf(entry.report, entry.point)) {
      const { type, unitId, value, extra } = event
      const figure = this.figure(unitId)
      if (type === BuffEvent.ADDBUFF) figure?.addBuff(value)
      else if (type === BuffEvent.UPDATE_BUFF_STACK) figure?.updateBuffNum(value, extra)
      else if (type === BuffEvent.REMOVEBUFF || type === BuffEvent.REMOVEBUFF_UNNORMAL) figure?.removeBuff(value)
    }
  }
  getRoundByBuffId(buffId: number, unitId: number, entry?: BattleCacheData) {
    const isIt = ({ type, value, unitId: on }: { type: number; value: number; unitId: number }) =>
      type === BuffEvent.ADDBUFF && value === buffId && on === unitId
    const adds = ({ actions }: Report['rounds'][number]) =>
      actions.some(({ effectResults }) => effectResults.some(({ events }) => events.some(isIt)))
    return entry?.report.rounds.find(adds)?.round ?? 0
  }

  // ---- Whom an effect strikes

  /** The foremost; 0: nobody. */
  getTargetIdByMinPos(data?: BattleActionEffectData) {
    const result = data?.effectTriggerResultVO
    return (result && (field.front(result)?.fightDataVO.unitId ?? result.events[0]?.unitId)) ?? 0
  }
  /** Their rows, from 0. */
  getTargetRowIdxList = ({ effectTriggerResultVO }: BattleActionEffectData) => [
    ...new Set(field.struck(effectTriggerResultVO).map(({ fightDataVO }) => rowOf(fightDataVO.position))),
  ]
  /** The first and the last of them in the column of the foremost. */
  getColumTargetPos({ effectTriggerResultVO: result }: BattleActionEffectData): [first: number, last: number] | undefined {
    const front = field.front(result)
    const column = field
      .struck(result)
      .map(({ fightDataVO }) => fightDataVO)
      .filter(({ position }) => columnOf(position) === columnOf(front?.fightDataVO.position ?? 0))
      .sort((a, b) => a.position - b.position)
    return column.length ? [column[0]!.unitId, column.at(-1)!.unitId] : undefined
  }
  checkHasHpChange = ({ events }: EffectResult) => events.some(({ type }) => type === BattleAttrType.HP)
  checkHasDamageAction = ({ events }: EffectResult) => events.some(({ type, value }) => type === BattleAttrType.HP && value < 0)

  // ---- What the tables say

  /** Motions after which the caster goes on with what else his action does. */
  readonly DB_ACTTYPE_LIST = Object.keys(MOTIONS)
    .map(Number)
    .filter((type) => MOTIONS[type]!.chains)
  checkHasDBAction = ({ skillId, effectResults }: BattleAction) =>
    effectResults.some(({ effectId }) => this.DB_ACTTYPE_LIST.includes(this.getEffectSonIdTab(skillId, effectId)?.actType ?? -1))
  checkSkillEffectHasConfig = (skillId: number, results: readonly EffectResult[]) =>
    results.some(({ effectId }) => !!this.getEffectSonIdTab(skillId, effectId))

  /** How an effect of a skill or of a buff shows. */
  getEffectSonIdTab = (id: number, effectId: number, _variant?: boolean) => getEffectnewSonId(id, effectId)
  /** How long films take, and what they do to whom they strike. */
  getFightResTab = getFightRes
  /** The films of a unit's figure, which looks at its enemy. */
  getEntityResName(unitId: number, entry = this.curBattleCacheData) {
    const { refId = 0, skinId = 0 } = this.getEntityData(entry, unitId) ?? {}
    const { figure } = picturesOf(refId, skinId)
    const way = facing(sideOf(unitId))
    return figure ? ['idle', 'atk'].map((action) => PlayerUitl.getPlayerUrl(figure, action, way)) : []
  }
  /** Who holds a row of the battle table, by cell; 0 for nobody. */
  getMonsterTabById(battleId: number) {
    const monsters = Array.from({ length: CELLS }, () => 0)
    for (const text of getBattleWave(battleId, 1)?.monShow ?? []) {
      const [position = 0, monster = 0] = text.match(/\d+/g)?.map(Number) ?? []
      if (position >= 1 && position <= CELLS) monsters[position - 1] = monster
    }
    return monsters
  }

  /** What must be there when a fight begins: figures by address, effects by name. What can wait goes on the rest lists. */
  getProloadResNameCache(entry: BattleCacheData) {
    const most = { figures: this.maxEntityResNum, effects: this.maxEffectResNum }
    const ahead = { figures: new Set<string>(), effects: new Set<string>() }
    const rest = { figures: new Set<string>(), effects: new Set<string>() }
    const chosen: string[] = []
    const movies = MovieMgr.getInstance()
    const choose = (kind: keyof typeof ahead, name: string, url: string, wanted: boolean) => {
      const key = url.slice(url.lastIndexOf('/') + 1).split('_')[0]!
      if (ahead[kind].has(name) || movies.isHadRes(key, url)) return
      if (!wanted || ahead[kind].size >= most[kind]) return void rest[kind].add(name)
      ahead[kind].add(name)
      chosen.push(name)
    }
    const actions = entry.report.rounds.flatMap((round) => round.actions)
    const first = sideOf(actions[0]?.unitId ?? 0)
    for (const { unitId, skillId, effectResults } of actions) {
      for (const url of this.getEntityResName(unitId, entry)) choose('figures', url, url, sideOf(unitId) === first)
      for (const { effectId } of effectResults)
        for (const { name } of this.getEffectSonIdTab(skillId, effectId)?.effRid ?? [])
          choose('effects', name, PlayerUitl.getEffectPlayerUrl(name), true)
    }
    this.restEntityNames = [...rest.figures]
    this.restEffectNames = [...rest.effects]
    return chosen
  }

  /** When the screen opens on a fight. */
  resetBattleStatic(entry: BattleCacheData, withRanking: boolean) {
    this.showTotalDamage = 0
    if (withRanking) this.resetBattleEntityStatic(entry)
  }
}
DB.ins.battleDB = new BattleDB()
fightShakeSettings.speed = () => BattleNewMgr.getIns().getRealBattleSpeed()
fightShakeSettings.origin = () => DB.ins.battleDB.shakeViewOldPos
