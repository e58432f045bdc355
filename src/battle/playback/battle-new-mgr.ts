import { App, CallBack } from '#base'
import { type EffectSon, getBattleTalk, getBuffNew, getEffectnew, getEffectshownew } from '#battle/battle.tables'
import { BattleType, isBeast, isBeauty } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { BattleAttrType, type BattleEvent, BuffEvent, creditOf, eventsOfAction } from '#battle/events'
import { fights } from '#battle/kinds'
import { goesOn, openResult } from '#battle/result/screens'
import { getSkillNew } from '#cells/cards'
import { ModuleMgr, mvc } from '#mvc'
import { set } from '#set'
import { DB } from '#state/db'
import { MainTab } from '#state/function-ids'
import { BattleBuffMgr } from './buff-mgr'
import { BattleActionEffectData, BattleNewEffectRidInfo } from './effect-data'
import { BattlePassiveDataMgr } from './passive-data'
import { Play } from './play'
import type { Playback } from './playback'
import { MOTIONS } from './strikes'
import { traceLife } from './trace'

const ARTIFACT = 4
/** Between two actions, so that the eye finds the next one. */
const BREATH = 160
/** How many seconds an effect may take. */
const PATIENCE = 10
/** The last who falls is seen to fall. */
const FAREWELL = 1500

/** A clip and a timer may both say that something is over. */
const once = <A extends unknown[]>(run: (...args: A) => void) => {
  let isDone = false
  return (...args: A) => {
    if (isDone) return
    isDone = true
    run(...args)
  }
}

/** Plays a report action by action, and sees each fight to its end. */
export class BattleNewMgr {
  private static readonly one = new BattleNewMgr()
  static getIns() {
    return BattleNewMgr.one
  }

  /** The report on the screen. */
  cacheData?: BattleCacheData
  play = new Play(() => this.getRealBattleSpeed())
  curFromUnitId = 0
  curRefId = 0
  curArtifactId = 0
  /** A defeat led the player to something that makes him stronger. */
  isFailJump = false
  /** Shows the actions. */
  effectMgr?: Playback

  /** 2, 4 or 6: by so much times are shorter than the tables have them. */
  getRealBattleSpeed = () => DB.ins.battleDB.battleSpeed * DB.ins.battleDB.battleSpeedRate

  /** The screen shows a report: what played before stops. */
  begin(entry: BattleCacheData) {
    this.stop()
    if (entry.isFinish) entry.restart()
    this.cacheData = entry
    this.play = new Play(() => this.getRealBattleSpeed())
  }
  private stop() {
    this.play.end()
    App.timer.clearTimer(this.watcher)
    this.effectMgr?.clear()
    this.cacheData = undefined
    this.curFromUnitId = this.curRefId = this.curArtifactId = 0
  }

  // ---- Action by action

  /** Makes an action ready, counted from 1, and starts it. */
  ready(round: number, index: number) {
    const entry = this.cacheData
    if (!entry) return
    const isNewRound = round !== entry.curRound || index === 1
    entry.curRound = round
    entry.curIndex = index
    mvc.send('BATTLE_NEW_UPDATEROUND')
    if (isNewRound) mvc.send('BATTLE_UPDATE_FURY', round)
    const action = entry.curRoundData?.actions[index - 1]
    if (!action) return this.nextAction()
    const { battleDB } = DB.ins
    const { unitId, skillId, buffId, effectResults } = action
    entry.curActionData = action
    entry.curFromUnitId = this.curFromUnitId = unitId
    this.curRefId = battleDB.getRefId(entry, unitId)
    const skillTab = getSkillNew(skillId)
    entry.curSkillTab = skillTab
    entry.atkActionState = {}
    const skin =
      (skillTab?.type === ARTIFACT ? battleDB.getBattleArtiactCacheData(entry, unitId) : battleDB.getEntityData(entry, unitId))?.skinId ?? 0
    entry.curActionEffList = effectResults.map((result) => {
      const data = new BattleActionEffectData(result, skillId, buffId)
      data.skillTab = skillTab
      data.effNewTab = getEffectnew(skillId)
      data.sonIdEffectnew = battleDB.getEffectSonIdTab(skillId, result.effectId)
      const other = this.getEffectNewTab(skin, data.sonIdEffectnew)
      if (other) {
        data.effNewTab = other
        data.sonIdEffectnew = battleDB.getEffectSonIdTab(other.ID, result.effectId)
      }
      data.effectRidInfoList = (data.sonIdEffectnew?.effRid ?? []).map(
        ({ name, type }, i) => new BattleNewEffectRidInfo(i, name, getEffectshownew(type)),
      )
      this.addBuffClips(result.events, data)
      return data
    })
    this.startAction()
  }
  /** The effects of a skill that a skin shows in its own way. */
  private getEffectNewTab = (skin: number, row?: EffectSon) => {
    const own = skin > 0 && row?.appearance?.find((one) => one.skin === skin)
    return own ? getEffectnew(own.id) : undefined
  }
  private addBuffClips(events: readonly BattleEvent[], data: BattleActionEffectData) {
    for (const { type, value, unitId } of events) if (type === BuffEvent.ADDBUFF && value > 0) this.createBuffEffRid(value, data, unitId)
  }
  createBuffEffRid(buffId: number, data: BattleActionEffectData, targetId: number) {
    const buff = getBuffNew(buffId)
    if (!buff) return console.error(`服务器传过来的buffId在buffNew表里没有配置==>${buffId}`)
    const clips = DB.ins.battleDB.getEffectSonIdTab(buff.efx, 1)?.effRid ?? []
    clips.forEach(({ name, type }, i) => {
      const tab = getEffectshownew(type)
      if (!tab) console.error(`rid.type:${type}在effectshownew中找不到配置`)
      data.buffEffectRidInfoList.push(set(new BattleNewEffectRidInfo(i, name, tab), { isBuff: true, buffId, targetId }))
    })
  }

  /** Shows the next effect of the action. A follow-up belongs to what the caster is doing already. */
  startAction(isFollowUp = false) {
    const entry = this.cacheData
    const { effectMgr } = this
    if (!entry || !effectMgr) return
    this.watch()
    const data = entry.curActionEffList.find((one) => !one.isPlayed)
    if (!data) return this.nextAction()
    data.isPlayed = true
    if (this.curArtifactId > 0) {
      this.curArtifactId = 0
      mvc.send('ARTIFACT_SKILL_END', entry)
    }
    const result = data.effectTriggerResultVO
    const passive = BattlePassiveDataMgr.getIns()
    this.addBuffClips(passive.getEventLastList(result), data)
    const { skillTab, effNewTab, sonIdEffectnew, buffId } = data
    if (!isFollowUp && skillTab?.floatType) effectMgr.showSkillText(sonIdEffectnew?.actType ?? -1, skillTab, this.curFromUnitId)
    if (buffId > 0 || !effNewTab) {
      effectMgr.effectData = data
      BattleBuffMgr.getIns().deal([...result.events, ...passive.getEventLastList(result)], this.play, effectMgr)
    }
    if (isFollowUp) return this.doAction(data, true)
    DB.ins.battleDB.showTotalDamage = 0
    mvc.send('BATTLE_TOTAL_DAMAGE_CHANGE')
    effectMgr.dark(data, !!effNewTab?.blankScreen)
    this.cutIn(entry, data, () => {
      this.watch() // its pictures may have come late
      this.doAction(data, false)
    })
  }
  private doAction(data: BattleActionEffectData, isFollowUp: boolean) {
    this.effectMgr?.doAction(
      data,
      this.step((further = false) => this.startAction(further)),
      isFollowUp,
    )
  }
  /** Who has no figure appears over the whole screen, once in an action. */
  private cutIn(entry: BattleCacheData, data: BattleActionEffectData, go: () => void) {
    const { battleDB } = DB.ins
    const { skillId } = data
    const unitId = this.curFromUnitId
    const callBack = CallBack.create(this.step(go))
    if (data.skillTab?.type === ARTIFACT && data.effNewTab) {
      if (this.getAtkActionState(unitId, skillId)) return go()
      const { refId = 0, skinId = 0 } = battleDB.getBattleArtiactCacheData(entry, unitId) ?? {}
      this.curArtifactId = refId
      return mvc.open('BattleArtifactSkillWarnView', { skillId, skinId, callBack })
    }
    if (isBeast(unitId)) {
      if (this.getAtkActionState(unitId, skillId)) return go()
      const { skinId = 0 } = battleDB.getBeastData(entry, unitId) ?? {}
      return mvc.open('BattleGodBeastSkillWarnView', { skillId, skinId, callBack })
    }
    if (isBeauty(unitId)) {
      const beastData = battleDB.getBeaautyData(entry, unitId)
      if (this.getAtkActionState(unitId, 0) || beastData?.mainBeautySkill !== skillId) return go()
      return mvc.open('BattleBeautySkillWarnView', { skillId, beastData, callBack })
    }
    const tab = this.curRefId > 0 && !entry.spoken.has(unitId) && this.getStartStory(entry).find(({ para }) => para === this.curRefId)
    if (!tab) return go()
    entry.spoken.add(unitId)
    mvc.send('BATTLE_SHOW_START_TALK', { tab, callBack })
  }
  /** Great fights of which the player has heard what is said before them. */
  private readonly told = new Set<number>()
  /** What is said before a fight. */
  getStory = ({ battleId }: BattleCacheData) => getBattleTalk(battleId)?.story ?? []
  /** Once: who comes back to a fight wants to fight. */
  isShowStory(entry: BattleCacheData) {
    if (entry.isRePlay || this.told.has(entry.battleId) || !this.getStory(entry).length) return false
    this.told.add(entry.battleId)
    return true
  }
  /** What heroes say before they act. */
  getStartStory = ({ battleId }: BattleCacheData) => Object.values(getBattleTalk(battleId)?.talk ?? {})

  private keyOf = (unitId: number, skillId: number) => `${unitId}/${skillId}`
  setAtkActionState = (unitId: number, skillId: number) => {
    if (this.cacheData) this.cacheData.atkActionState[this.keyOf(unitId, skillId)] = true
  }
  getAtkActionState = (unitId: number, skillId: number) => !!this.cacheData?.atkActionState[this.keyOf(unitId, skillId)]

  private further = () =>
    (this.cacheData?.curActionEffList ?? []).filter(
      ({ isPlayed, sonIdEffectnew, buffId }) => !isPlayed && sonIdEffectnew && (buffId === -1 || MOTIONS[sonIdEffectnew.actType]?.chains),
    )
  /** Another effect for which the caster stays where he is. */
  getBattleDBActionEffData(unitId: number) {
    if (unitId !== this.curFromUnitId) return
    const hitsOthers = ({ type, unitId: on }: BattleEvent) => type === BattleAttrType.HP && on !== unitId
    return this.further().find(
      ({ sonIdEffectnew, effectTriggerResultVO: { events } }) =>
        events.length && (MOTIONS[sonIdEffectnew!.actType]?.shields || events.some(hitsOthers)),
    )
  }
  /** All who will still be hit in this action. */
  getBattleDBAllEvent = (unitId: number) =>
    unitId === this.curFromUnitId
      ? this.further().flatMap(({ effectTriggerResultVO }) => effectTriggerResultVO.events.filter(({ type }) => type === BattleAttrType.HP))
      : []

  /** For the sum beside the fight. */
  addDamage(amount: number) {
    DB.ins.battleDB.showTotalDamage += amount
    mvc.send('BATTLE_TOTAL_DAMAGE_CHANGE')
  }
  /** For the ranking beside it. */
  count(event: BattleEvent) {
    const { battleDB } = DB.ins
    const { cacheData: entry, curFromUnitId } = this
    const { value, unitId } = event
    if (!entry || !value) return
    if (value > 0) return battleDB.updateReHp(entry.type, entry.key, value, curFromUnitId)
    battleDB.updateDamage(entry.type, entry.key, -value, creditOf(event, curFromUnitId))
    battleDB.updateDamage2(entry.type, entry.key, -value, unitId)
  }

  private nextAction() {
    const entry = this.cacheData
    if (!entry) return
    if (entry.goOn()) this.play.after(BREATH, () => this.ready(entry.curRound, entry.curIndex))
    else this.play.after(FAREWELL, () => this.end(entry))
  }
  private watched = 0
  private watcher = -1
  /** What goes on after the present effect: once, and not if the fight has long gone on without it. */
  private step<A extends unknown[]>(run: (...args: A) => void) {
    const at = this.watched
    return this.play.guard(
      once((...args: A) => {
        if (at === this.watched) run(...args)
      }),
    )
  }
  /**
   * Whatever keeps an action from ending must not keep the fight: after a while all that is left of it shows at once. The loop runs
   * once in a frame, however late that comes: on a busy device what is under way gets its turns, too.
   */
  private watch() {
    this.watched++
    let left = PATIENCE
    this.watcher = App.timer.doLoop(1000, () => --left || this.giveUp(), this, null, this.watcher)
  }
  private giveUp() {
    App.timer.clearTimer(this.watcher)
    const { cacheData: entry, effectMgr } = this
    if (!entry || !effectMgr) return
    console.error('An action of the fight never ended', entry.curActionData)
    effectMgr.clear()
    const events = entry.curActionData ? [...eventsOfAction(entry.curActionData)].map(({ event }) => event) : []
    BattleBuffMgr.getIns().deal(events, this.play, effectMgr)
    this.watched++
    for (const data of entry.curActionEffList) data.isPlayed = true
    this.nextAction()
  }

  // ---- Its end

  /** A report is over, by its last action or because the player skips it. Its record goes on with the next one. */
  end(entry: BattleCacheData, _isSkipped = false): void {
    if (!this.finish(entry)) return
    const next = entry.course.find((one) => !one.isFinish)
    if (next) {
      if (this.cacheData === entry) mvc.open('BattleMainView', { msg: next, isBossWarn: false })
      return
    }
    const isSeen = this.cacheData?.siblings === entry.siblings
    if (isSeen) this.stop()
    if (isSeen && goesOn(entry)) return // the screen leads to the next wave
    if (isSeen) mvc.closeAbove() // what the player looked at in the fight would lie over what follows the result
    this.close(entry)
    openResult(entry)
  }
  /** All that is left of a record at once. */
  endAll(entry: BattleCacheData) {
    const open = entry.siblings.filter(({ isFinish }) => !isFinish)
    const last = entry.isFinish ? open.at(-1) : entry // its team may be through while others still fight
    for (const one of open) if (one !== last) this.finish(one)
    if (last) this.end(last, true)
  }
  /** Nobody will see the result: only those who wait for the end hear of it. */
  drop(entry: BattleCacheData) {
    const isOpen = entry.siblings.map((one) => this.finish(one)).some(Boolean)
    if (entry.siblings.includes(this.cacheData!)) this.stop()
    this.close(entry)
    if (isOpen) mvc.send('BATTLE_END', entry)
  }
  private finish(entry: BattleCacheData) {
    if (entry.isFinish) return false
    entry.isFinish = entry.isEnd = true
    mvc.send('BATTLE_NEW_SUCC', entry)
    return true
  }
  /** Before the result opens: or the battle field would show the fight again. Replays are kept. */
  private close(entry: BattleCacheData) {
    if (!entry.isRePlay && !fights.of(entry.type).isKept) DB.ins.battleDB.forget(entry)
    if (entry.type === BattleType.MAIN_INS_FIGHT) mvc.send('BATTLE_MAININS_END')
  }

  /** For developers: the record on the screen, and what it does to one unit. */
  checkIsEnd() {
    const { cacheData: entry } = this
    if (!entry) return
    console.log('战报数据：', entry.report)
    for (const line of traceLife(entry, DB.ins.battleDB.tempHpUnitId)) console.log(line)
  }

  /** Leaves the battle screen. A fight that isn't over goes on unseen, also another one than that of which the player has just heard. */
  exit(entry: BattleCacheData, isSwitching = true) {
    if (!this.cacheData || this.cacheData.siblings === entry.siblings) this.stop()
    mvc.getView('BattleMainView')?.close()
    ModuleMgr.battleNewModule.clearBattle()
    if (isSwitching) {
      DB.ins.battleDB.startAutoEndTime(entry)
      mvc.send('CHANGE_MAIN_VIEW', fights.of(entry.type).tab ?? MainTab.CITY, true, false)
    }
    DB.ins.giftPushDB?.getNextGiftPushInfo()
  }
  /** The connection broke. What was under way is closed once the player is back. */
  clearAll() {
    this.stop()
    ModuleMgr.battleNewModule.clearBattle()
  }
}
