/*
 * Takes one effect from the caster's first motion to his return, each step handing on to the next
 * through a callback. doAction keeps the effect and the caller's `back`; Moves may bring the
 * caster to his target; startReadyEffect then picks clips by phase, one per call, and next deals
 * out results as they strike. With clips and gained buffs used up, conclude shows the rest,
 * strikeBack plays the answers and finish ends in `back`. These steps share effectData, phase and
 * clipName, so an effect must end or be cleared before another begins.
 */
import { getBuffNew, getEffectnewSonId, getFightRes } from '#battle/battle.tables'
import { isBeauty, PLAYER, sideOf } from '#battle/battle-type'
import { type BattleAction, type BattleEvent, eventsOfAction } from '#battle/events'
import type { Figure } from '#battle/scene/figure'
import type { Display } from '#engine/display'
import { Ease } from '#engine/tween'
import { Label } from '#kit'
import { SoundMgr } from '#media'
import { mvc } from '#mvc'
import { set } from '#set'
import type { BattleNewMgr } from './battle-new-mgr'
import { Blows } from './blows'
import { BattleBuffMgr } from './buff-mgr'
import { Clips } from './clips'
import type { BattleActionEffectData, BattleNewEffectRidInfo } from './effect-data'
import type { BattleEffectPlayer } from './effect-player'
import type { Field } from './field'
import { Moves } from './moves'
import { HurtTextViewMgr } from './numbers'
import { BattlePassiveDataMgr } from './passive-data'
import type { Playback } from './playback'
import { MOTIONS } from './strikes'

const LAST_PHASE = 4
const LANDING = 300
/** How long a blow stands still where it lands, if its clip doesn't say. */
const HOLD = 190

/** Shows the effects of a fight one after the other: the caster's motion, its clips and what they bring about. */
export class BattleNewEffectMgr implements Playback {
  effectData?: BattleActionEffectData
  private back: (isFollowUp?: boolean) => void = () => {}
  /**
   * Only rises while an effect plays; doAction sets it back to 1. Past LAST_PHASE no more clips
   * are picked.
   */
  private phase = 1
  /** The clip whose blows show. */
  private clipName = ''
  /** Lasting states, by clip and bearer. */
  private readonly lasting = new Map<string, BattleEffectPlayer>()
  private readonly moves: Moves
  private readonly clips: Clips
  private readonly blows: Blows

  constructor(
    private readonly driver: BattleNewMgr,
    private readonly field: Field,
  ) {
    this.moves = new Moves(field)
    this.clips = new Clips(field)
    this.blows = new Blows(field, (amount) => driver.addDamage(amount))
  }

  // ---- One effect

  doAction(data: BattleActionEffectData, back: (isFollowUp?: boolean) => void, isFollowUp = false) {
    const { driver, field } = this
    const unitId = driver.curFromUnitId
    const { effectTriggerResultVO: result, skillId, sonIdEffectnew } = data
    field.scene?.showAllEnityHead(true)
    this.effectData = data
    this.back = back
    this.phase = 1
    // Without events nobody moves, and `back` runs before this method returns, so the caller must
    // be ready for it at once.
    if (!result.events.length) return back()
    if (data.buffId > 0) return this.startReadyEffect()
    // Has to be read before the next line sets the state, else a first effect would find its own
    // mark and the caster would skip his way.
    const wasThere = driver.getAtkActionState(unitId, skillId)
    if (!isFollowUp) driver.setAtkActionState(unitId, isBeauty(unitId) ? 0 : skillId)
    // No son counts as plain and goes straight to conclude. An `actType` that MOTIONS doesn't know
    // gives an empty motion without `to`: the clips play, but the caster stays where he is.
    const motion = sonIdEffectnew ? (MOTIONS[sonIdEffectnew.actType] ?? {}) : { isPlain: true }
    if (!data.effNewTab || motion.isPlain) return this.conclude()
    const { caster } = field
    const target = field.front(result)
    if ((isFollowUp ? motion.stays : wasThere) || !motion.to || !caster || !target || caster === target) return this.startReadyEffect()
    this.moves.go(motion, caster, target, this.weight, field.struck(result), () => this.startReadyEffect(), isFollowUp)
  }
  /**
   * The hold comes from the first clip, the longer wind-up from the next unplayed one. Without a
   * waitTime the hold is 0.9 * 190 = 171.
   */
  private get weight() {
    const [entry] = this.effectData?.effectRidInfoList ?? []
    const hold = 0.9 * (getFightRes(entry?.resName ?? '')?.feedback?.[0]?.waitTime ?? HOLD)
    return { wait: this.nextClip()?.waitingTime ?? 0, hold }
  }
  private nextClip = () => {
    const next = this.effectData?.effectRidInfoList.find(({ isPlayed }) => !isPlayed)
    return next && getFightRes(next.resName)
  }

  /** The next clip of the present phase, then of the next ones, then of the buffs gained. */
  private startReadyEffect(): unknown {
    const data = this.effectData
    if (!data) return
    for (; this.phase <= LAST_PHASE; this.phase++) {
      // A clip without a row counts as phase 1. Finding one doesn't raise the phase, so a list
      // with phases 3, 1, 3 plays as 1, 3, 3.
      const entry = data.effectRidInfoList.find(({ isPlayed, tab }) => !isPlayed && (tab?.time ?? 1) === this.phase)
      if (!entry) continue
      // Marked before it shows, as next looks at these marks to tell whether it was the last.
      entry.isPlayed = true
      return this.clips.show(entry, data.effectTriggerResultVO, () => this.next(entry))
    }
    // Clips with a time outside 1 to 4 are passed over, and marking them keeps nextClip from
    // returning them. After the buffs control comes here again, finds their list emptied and
    // concludes.
    for (const entry of data.effectRidInfoList) entry.isPlayed = true
    if (data.buffEffectRidInfoList.length) return this.startPlayBuffEffect()
    this.conclude()
  }
  /** Whatever it brings about and hasn't shown yet, and what that sets off. */
  private conclude() {
    this.showResults()
    const result = this.effectData?.effectTriggerResultVO
    this.strikeBack(result ? BattlePassiveDataMgr.getIns().getPassiveActionData(result) : [], () => this.finish())
  }
  /** A clip has struck. */
  private next({ resName, tab }: BattleNewEffectRidInfo) {
    const { hit = 0, time = 0 } = tab ?? {}
    const row = getFightRes(resName)
    const isLast = this.effectData!.effectRidInfoList.every(({ isPlayed }) => isPlayed)
    if (row?.shake) mvc.send('Battle_shake', row)
    SoundMgr.play(row?.sound ?? '')
    // The last clip brings the results whatever its `hit` says. One of phase 4 that brings none
    // gives way to the next at once, without the wait below.
    if (hit === 1 || hit === 2 || isLast) this.showResults(resName)
    else if (time === LAST_PHASE) return this.startReadyEffect()
    const { play } = this.field
    // A delayTime of 300 waits 600 at the pace of the fight, then the next clip's waitingTime in
    // real time. That clip is looked up only when the first wait is over.
    play.after(2 * (row?.delayTime ?? LANDING), () => play.afterReal(this.nextClip()?.waitingTime ?? 0, () => this.startReadyEffect()))
  }
  /** Whoever was struck may answer, one after the other, before the caster goes home. */
  private strikeBack([action, ...others]: readonly BattleAction[], then: () => void): unknown {
    if (!action) return then()
    const { play, figure } = this.field
    // What has been shown already is dropped; an answer with nothing left is skipped without a
    // motion.
    const events = [...eventsOfAction(action)].map(({ event }) => event).filter((event) => !play.shown.has(event))
    if (!events.length) return this.strikeBack(others, then)
    // Comes before hp is read below: who has fallen doesn't leap, but what his answer brings about
    // still lands.
    this.blows.settle()
    const [by, target] = [figure(action.unitId), figure(events[0]!.unitId)]
    const land = () => {
      const [clip] = getEffectnewSonId(action.skillId, action.effectResults[0]!.effectId)?.effRid ?? []
      // Set before the events are dealt, since doHpChangeAction strikes with the name it finds
      // here.
      this.clipName = clip?.name ?? ''
      if (clip && target) this.clips.put(clip.name, target, { x: 0, y: 0 }, sideOf(target.fightDataVO.unitId))
      BattleBuffMgr.getIns().deal(events, play, this)
      play.after(2 * LANDING, () => {
        if (by) this.moves.rest(by)
        by?.showBuffs()
        this.strikeBack(others, then)
      })
    }
    if (by && target && by.fightDataVO.hp > 0) this.moves.strike(by, target, this.weight, land)
    else land()
  }
  private finish() {
    const { driver, effectData } = this
    const { caster, scene, casterSide } = this.field
    this.blows.settle()
    this.clipName = ''
    // With more to come from the same unit, the caster keeps his place and his copies, and `true`
    // tells the caller to follow up.
    if (driver.getBattleDBActionEffData(driver.curFromUnitId)) return this.back(true)
    if (caster) scene?.disappearCopyEntitys(casterSide === PLAYER)
    caster?.hideSkillName()
    if (!caster || caster.fightDataVO.hp <= 0) return this.back()
    this.moves.rest(caster)
    // `back` waits until he is home, so that the next action finds him in his own place.
    this.moves.home(caster, !!MOTIONS[effectData?.sonIdEffectnew?.actType ?? 0]?.vanishes, () => this.back())
  }

  // ---- What buffs show

  startPlayBuffEffect(isChained = true) {
    // Empties the list as it reads it, so that the later call of startReadyEffect can conclude.
    // The clips start together, and the last one alone sets the wait: a delayTime of 150 gives
    // 300. Unchained, nothing is called afterwards.
    const entries = this.effectData?.buffEffectRidInfoList.splice(0) ?? []
    for (const { resName, targetId, buffId } of entries) this.playBuff(resName, targetId, buffId)
    const { delayTime = 0 } = getFightRes(entries.at(-1)?.resName ?? '') ?? {}
    if (isChained) this.field.play.after(2 * delayTime, () => this.startReadyEffect())
  }
  private playBuff(name: string, unitId: number, buffId: number) {
    const figure = this.field.figure(unitId)
    // Buff 12 on unit 101 gives `12_101`; gained again, it keeps the clip that runs. Clips that
    // don't loop aren't stored and may play again. removeBuffEffect must build the same key.
    const key = `${buffId}_${unitId}`
    if (!figure || this.lasting.has(key)) return
    const player = this.clips.put(name, figure, { x: 0, y: 0 }, sideOf(unitId), true)
    if (getFightRes(name)?.isLoop === 1) this.lasting.set(key, player)
  }
  /** A fight may open in its middle. */
  showStates() {
    for (const figure of this.field.scene?.figures ?? [])
      for (const { buffId } of figure.getBuffCountObj() ?? []) this.showState(figure.fightDataVO.unitId, buffId)
  }
  showState(unitId: number, buffId: number) {
    // Only looping clips stand for a state that is already there; the others would look like a
    // buff just gained.
    for (const { name } of getEffectnewSonId(getBuffNew(buffId)?.efx ?? 0, 1)?.effRid ?? [])
      if (getFightRes(name)?.isLoop === 1) this.playBuff(name, unitId, buffId)
  }
  removeBuffEffect(unitId: number, buffId: number) {
    const key = `${buffId}_${unitId}`
    this.lasting.get(key)?.destroy()
    this.lasting.delete(key)
    const { effectData } = this // it may be gone before its clip has begun
    if (effectData)
      effectData.buffEffectRidInfoList = effectData.buffEffectRidInfoList.filter((one) => one.targetId !== unitId || one.buffId !== buffId)
  }
  showBuffText(figure: Figure, buffId: number) {
    const { flow } = getBuffNew(buffId) ?? {}
    const { scene, play } = this.field
    if (!flow || !scene) return
    const label = set(new Label(), { text: flow, styleName: 'name', size: 26, width: 160, height: 40, align: 'center' })
    scene.rootTopContainer.addChild(label).position.set(figure.x - 80, figure.y - 110)
    play
      .move(label as Display)
      .to({ y: figure.y - 150 }, 300, Ease.cubic.out)
      .wait(250)
      .to({ alpha: 0 }, 200)
    // The motion takes 300 + 250 + 200 = 750, so the label goes just after it has faded. Neither
    // time is divided by the speed of the fight.
    play.afterReal(760, () => label.destroy())
  }

  // ---- What events show

  /** All that the effect itself brings about, once. */
  private showResults(clipName = '') {
    if (!this.effectData) return
    // The same events come here from each clip that hits and again from conclude, so dealing them
    // must pass over those already shown.
    this.clipName = clipName
    BattleBuffMgr.getIns().deal(this.effectData.effectTriggerResultVO.events, this.field.play, this)
  }
  doHpChangeAction(event: BattleEvent, figure: Figure) {
    this.blows.strike(event, figure, this.clipName)
    this.driver.count(event)
  }
  doHpMaxChangeAction({ value }: BattleEvent, figure: Figure) {
    this.blows.number(figure, value, 'maxHp')
    this.blows.change(figure, 'maxHp', value)
  }
  /**
   * Only a number rises; unlike with maxHp, no value of the figure changes here.
   */
  doAbsorbChangeAction(figure: Figure, amount: number) {
    this.blows.number(figure, amount, 'absorbed')
  }
  showMark(figure: Figure, mark: 'resisted' | 'removed') {
    this.blows.number(figure, 0, mark)
  }
  showSkillText(actType: number, skillTab: { floatType?: string }, unitId: number) {
    const figure = this.field.figure(unitId)
    const { refId = 0, skinId = 0 } = figure?.fightDataVO ?? {}
    figure?.showSkillName({ isSelf: sideOf(unitId) === PLAYER, refId, skinId, skillTab, actType })
  }

  // ---- The dark, and the end

  dark(data: BattleActionEffectData | undefined, show: boolean) {
    mvc.send('Battle_Dark_Show', { show, alphaRate: show ? (data?.effNewTab?.blankScreen ?? 0) : 0 })
    const { driver, field } = this
    const { scene, caster, figure } = field
    if (!scene) return
    const events = [...(data?.effectTriggerResultVO.events ?? []), ...driver.getBattleDBAllEvent(driver.curFromUnitId)]
    // When the dark ends the set is empty, so each figure goes back to rootContainer.
    const lit = new Set(show ? [...events.map(({ unitId }) => figure(unitId)), caster] : [])
    for (const one of scene.figures) {
      const place = lit.has(one) ? scene.rootUpContainer : scene.rootContainer
      if (one.parent !== place) place.addChild(one)
    }
    scene.sort()
  }
  clear() {
    this.blows.settle()
    this.effectData = undefined
    this.clipName = '' // else a fire would strike like the blow that was cut off
    // A finish that still comes late then no longer reaches the caller of the effect that was cut
    // off.
    this.back = () => {}
    this.lasting.clear()
    HurtTextViewMgr.getIns().clear()
  }
}
