import { getBuffNew, getFightRes, type Recoil } from '#battle/battle.tables'
import { ENEMY, isBeauty, PLAYER, type Side, sideOf } from '#battle/battle-type'
import { type BattleAction, BattleAttrType, type BattleEvent, BuffEvent, creditOf, eventsOfAction, Hit } from '#battle/events'
import { besides, places } from '#battle/places'
import { type Figure, homeOf, takePlace } from '#battle/scene/figure'
import type { Display, Point } from '#engine/display'
import { Ease } from '#engine/tween'
import { Label } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { set } from '#set'
import { GD } from '#state/constants'
import { DB } from '#state/db'
import { BattleNewMgr } from './battle-new-mgr'
import { BattleBuffMgr } from './buff-mgr'
import type { BattleActionEffectData, BattleNewEffectRidInfo } from './effect-data'
import { BattleEffectPlayer } from './effect-player'
import { HurtTextViewMgr, type Kind } from './numbers'
import { BattlePassiveDataMgr } from './passive-data'
import type { Playback } from './playback'

/** How a caster moves, by `actType`. */
const MOTION: Readonly<Record<number, 'approach' | 'inPlace' | 'none' | 'vanish' | 'centre' | 'column' | 'row'>> = {
  0: 'approach',
  2: 'approach',
  5: 'approach',
  13: 'approach',
  1: 'inPlace',
  4: 'inPlace',
  6: 'inPlace',
  8: 'inPlace',
  14: 'inPlace',
  3: 'none',
  12: 'none',
  16: 'none',
  17: 'none',
  18: 'none',
  19: 'none',
  7: 'vanish',
  9: 'centre',
  15: 'centre',
  10: 'column',
  11: 'row',
}
const [SEVERAL, VANISH, AT_ONCE] = [5, 7, 99]
const STAYS = [13, 14]
const [WAY, FADE, BLOW, LANDING] = [150, 600, 400, 300]
/** A follow-up comes from nearby. */
const NEAR = 90
const LAST_PHASE = 4
const KIND_OF: Readonly<Record<number, Kind>> = {
  [Hit.critical]: 'crit',
  [Hit.miss]: 'miss',
  [Hit.true]: 'true',
  [Hit.reflected]: 'reflected',
  [Hit.shared]: 'shared',
}

/** What a blow without a row of its own does: hardly anything. */
const NUDGE = { startTime: 22, waitTime: 22, backTime: 22 }
/** Kinds of flight: pointing ahead, upright, up into the sky and down again; and none, but on the first target alone. */
const [AHEAD, UPRIGHT, SKY, ON_ONE] = [3, 4, 5, 6]
/** Its times are those of half the speed, and a little quicker. */
const STAGGER = 0.75
/** Kinds of clips that only give the moment. */
const NOWHERE = [0, 13]
const HIGH = { rise: 600, from: 500, to: 190 }

/** Shows the effects of a fight: its motion, its clips and what they do. */
export class BattleNewEffectMgr implements Playback {
  private static readonly one = new BattleNewEffectMgr()
  static getIns() {
    return BattleNewEffectMgr.one
  }
  effectData?: BattleActionEffectData
  private back: (isFollowUp?: boolean) => void = () => {}
  private phase = 1
  /** Lasting states, by clip and bearer. */
  private readonly lasting = new Map<string, BattleEffectPlayer>()
  /** Life that blows have taken, until those who were struck have staggered back. */
  private readonly owed = new Map<Figure, number>()

  private get driver() {
    return BattleNewMgr.getIns()
  }
  private get play() {
    return this.driver.play
  }
  private get scene() {
    return ModuleMgr.battleNewModule.getBattleScene()
  }
  private get caster() {
    return this.figure(this.driver.curFromUnitId)
  }
  private figure = (unitId: number) => ModuleMgr.battleNewModule.getEntity(unitId)
  private get hits() {
    return this.effectData!.effectTriggerResultVO.events.filter(({ type, unitId }) => type === BattleAttrType.HP && this.figure(unitId))
  }

  // ---- One effect

  doAction(data: BattleActionEffectData, back: (isFollowUp?: boolean) => void, isFollowUp = false) {
    const { driver } = this
    const unitId = driver.curFromUnitId
    this.scene?.showAllEnityHead(true)
    this.effectData = data
    this.back = back
    this.phase = 1
    const actType = data.sonIdEffectnew?.actType ?? AT_ONCE
    if (!data.effectTriggerResultVO.events.length) return back()
    if (data.buffId > 0) return this.startReadyEffect()
    const wasThere = driver.getAtkActionState(unitId, data.skillId)
    if (!isFollowUp) driver.setAtkActionState(unitId, isBeauty(unitId) ? 0 : data.skillId)
    if (!data.effNewTab || actType === AT_ONCE) {
      this.showResults()
      return this.finish()
    }
    if ((wasThere && !isFollowUp) || (isFollowUp && STAYS.includes(actType))) return this.startReadyEffect()
    this.move(actType, isFollowUp ? NEAR : WAY)
  }
  private move(actType: number, time: number) {
    const { caster } = this
    const target = this.figure(DB.ins.battleDB.getTargetIdByMinPos(this.effectData))
    const motion = MOTION[actType] ?? 'none'
    if (!caster || !target || motion === 'none' || caster === target) return this.startReadyEffect()
    const { position, unitId } = target.fightDataVO
    const side = sideOf(unitId)
    if (motion === 'inPlace') {
      caster.setEntityHeadAlpha(0.4)
      return this.strike(caster, target, () => this.startReadyEffect(), 14)
    }
    if (motion === 'vanish') return this.vanish(caster, target)
    const at = {
      approach: target.position,
      centre: places.centre(side),
      column: places.column(position, side),
      row: places.row(position, side),
    }
    this.approach(caster, besides(at[motion], side), time, () =>
      actType === SEVERAL && this.hits.length > 1 ? this.strikeAll(caster) : this.strike(caster, target, () => this.startReadyEffect()),
    )
  }
  private approach(caster: Figure, to: Point, time: number, arrive: () => void) {
    caster.showEntityHead(false)
    caster.hideBuffs()
    const { play } = this
    if (Math.hypot(caster.x - to.x, caster.y - to.y) < 1) return arrive()
    this.trail(caster, to)
    play.move(caster as Display).to({ x: to.x, y: to.y }, time / play.speed)
    play.after(time, () => {
      caster.position.set(to.x, to.y)
      arrive()
    })
  }
  private vanish(caster: Figure, target: Figure) {
    const { play } = this
    caster.showEntityHead(false)
    caster.hideBuffs()
    play.move(caster as Display).to({ alpha: 0 }, FADE / play.speed)
    play.after(FADE, () => {
      const { x, y } = besides(target.position, sideOf(target.fightDataVO.unitId))
      play.move(caster as Display) // ends the fading
      set(caster as Display, { x, y, alpha: 1 })
      this.strike(caster, target, () => this.startReadyEffect())
    })
  }
  /** Winds up away from the target and leaps at it; the blow lands when the clip begins. */
  private strike(caster: Figure, target: Figure, land: () => void, leap = 62) {
    const { play } = this
    const wait = (getFightRes(caster.rid)?.delayTime ?? BLOW) + (this.nextClip()?.waitingTime ?? 0)
    caster.hideBuffs()
    caster.setAction(GD.Atk, 1)
    const { inner } = caster as { inner?: Display }
    const [x, y] = [target.x - caster.x, target.y - caster.y]
    const far = Math.hypot(x, y) || 1
    const to = (reach: number) => ({ x: (x / far) * reach, y: (y / far) * reach })
    if (inner)
      play
        .move(inner)
        .to(to(leap > 20 ? -20 : -6), (wait * 1.6) / play.speed, Ease.cubic.out)
        .wait((wait * 0.1) / play.speed)
        .to(to(Math.min(far * 0.45, leap)), (wait * 0.3) / play.speed, Ease.cubic.in)
    play.after(2 * wait, () => {
      play.hold(this.weight, caster)
      land()
    })
  }
  /** How long a blow stands still where it lands. */
  private get weight() {
    const [entry] = this.effectData?.effectRidInfoList ?? []
    return (getFightRes(entry?.resName ?? '')?.feedback?.[0]?.waitTime ?? 190) * 0.9
  }
  /** Copies of the caster strike one target each. */
  private strikeAll(caster: Figure) {
    const { scene, hits } = this
    scene?.copyEntitys(caster, hits.length - 1)
    const copies = scene?.getCopyEntitys(sideOf(caster.fightDataVO.unitId) === PLAYER) ?? []
    for (const [i, { unitId }] of hits.entries()) {
      const target = this.figure(unitId)!
      const one = i ? copies[i - 1] : caster
      if (!one) continue
      const { x, y } = besides(target.position, sideOf(unitId))
      set(one as Display, { x, y, alpha: 1, visible: true })
      one.showEntityHead(false)
      this.strike(one, target, () => i === 0 && this.startReadyEffect())
    }
  }
  /** What a leap leaves behind. */
  private trail(caster: Figure, to: Point) {
    const { body } = caster as { body?: { copy(): Display } }
    const { parent } = caster
    if (!body || !parent) return
    for (const share of [0, 0.35, 0.7]) {
      const ghost = parent.addChildAt(body.copy(), 0)
      set(ghost, {
        x: caster.x + (to.x - caster.x) * share,
        y: caster.y + (to.y - caster.y) * share,
        alpha: 0.5 - share * 0.3,
        tint: 0x6f86a8,
      })
      this.play.move(ghost).to({ alpha: 0 }, 260)
      this.play.afterReal(270, () => ghost.destroy())
    }
  }

  /** The next clip of the present phase, then of the next ones, then of the buffs gained. */
  private startReadyEffect(): unknown {
    const data = this.effectData
    if (!data) return
    for (; this.phase <= LAST_PHASE; this.phase++) {
      const entry = data.effectRidInfoList.find(({ isPlayed, tab }) => !isPlayed && (tab?.time ?? 1) === this.phase)
      if (!entry) continue
      entry.isPlayed = true
      return this.place(entry)
    }
    for (const entry of data.effectRidInfoList) entry.isPlayed = true
    if (data.buffEffectRidInfoList.length) return this.startPlayBuffEffect()
    this.showResults()
    this.strikeBack(BattlePassiveDataMgr.getIns().getPassiveActionData(data.effectTriggerResultVO), () => this.finish())
  }
  /** Whoever was struck may answer, one after the other, before the caster goes home. */
  private strikeBack([action, ...others]: readonly BattleAction[], then: () => void): unknown {
    if (!action) return then()
    const { play } = this
    const events = [...eventsOfAction(action)].map(({ event }) => event).filter((event) => !play.shown.has(event))
    if (!events.length) return this.strikeBack(others, then)
    this.settle()
    const [by, target] = [this.figure(action.unitId), this.figure(events[0]!.unitId)]
    const land = () => {
      const [clip] = DB.ins.battleDB.getEffectSonIdTab(action.skillId, action.effectResults[0]!.effectId)?.effRid ?? []
      this.clipName = clip?.name ?? ''
      if (clip && target) this.clip(clip.name, target, { x: 0, y: 0 }, sideOf(target.fightDataVO.unitId))
      BattleBuffMgr.getIns().deal(events, play, this)
      play.after(2 * LANDING, () => {
        if (by) this.rest(by)
        this.strikeBack(others, then)
      })
    }
    if (by && target && by.fightDataVO.hp > 0) this.strike(by, target, land)
    else land()
  }
  /** Draws back from its leap. */
  private rest(figure: Figure) {
    const { inner } = figure as { inner?: Display }
    if (inner) this.play.move(inner).to({ x: 0, y: 0 }, 120 / this.play.speed)
    if (figure.fightDataVO.hp > 0) figure.setAction(GD.Idle)
  }
  private nextClip = () => {
    const next = this.effectData?.effectRidInfoList.find(({ isPlayed }) => !isPlayed)
    return next && getFightRes(next.resName)
  }
  private finish() {
    const { driver, caster, play } = this
    this.settle()
    this.clipName = ''
    if (driver.getBattleDBActionEffData(driver.curFromUnitId)) return this.back(true)
    if (caster) this.scene?.disappearCopyEntitys(sideOf(caster.fightDataVO.unitId) === PLAYER)
    caster?.hideSkillName()
    if (!caster || caster.fightDataVO.hp <= 0) return this.back()
    this.rest(caster)
    const home = homeOf(caster.fightDataVO)
    const isAway = caster.x !== home.x || caster.y !== home.y
    const vanishes = this.effectData?.sonIdEffectnew?.actType === VANISH
    const time = vanishes ? FADE : WAY
    const end = () => {
      takePlace(caster)
      caster.alpha = 1
      caster.showEntityHead(true)
      caster.showBuffs()
      this.back()
    }
    if (!isAway) return end()
    play.move(caster as Display).to(vanishes ? { alpha: 0 } : { x: home.x, y: home.y }, time / play.speed)
    play.after(time, end)
  }

  // ---- Clips

  private place(entry: BattleNewEffectRidInfo): unknown {
    const { scene, caster, effectData } = this
    const { battleDB } = DB.ins
    const { resName } = entry
    const { aoe = 0, fly = 0, hit = 0 } = entry.tab ?? {}
    const target = this.figure(battleDB.getTargetIdByMinPos(effectData))
    if (!scene || !target) return this.next(entry)
    const { position, unitId } = target.fightDataVO
    const side = sideOf(unitId)
    const rows = () => battleDB.getTargetRowIdxList(effectData!).map((row) => places.row(3 * row + 1, side))
    const onGround: Readonly<Record<number, () => Point[]>> = {
      1: () => [places.centre(side)],
      2: () => [places.centre(side)],
      7: () => [places.row(position, side)],
      8: () => [places.column(position, side)],
      12: rows,
    }
    const flies = fly === AHEAD || fly === UPRIGHT
    if (NOWHERE.includes(aoe)) return this.next(entry)
    if (aoe === 10 && flies && caster) this.pierce(resName, caster.position, places.column(position, side), side, fly === AHEAD)
    else if (aoe === 10) for (const at of rows()) this.clip(resName, scene.rootUpContainer, at, side)
    else if (onGround[aoe]) for (const at of onGround[aoe]()) this.clip(resName, scene.rootUpContainer, at, side)
    else if (aoe === 9 || (aoe === 5 && fly === ON_ONE)) this.clip(resName, target, { x: 0, y: 0 }, side)
    else if (flies) return this.shoot(entry, fly === AHEAD)
    else if (fly === SKY && aoe !== 5)
      return this.fall(entry, aoe === 3 && caster ? caster.position : places.centre(side === PLAYER ? ENEMY : PLAYER))
    else if (aoe === 3 && caster) this.clip(resName, caster, { x: 0, y: 0 }, side)
    else if (aoe === 5) this.onTargets(resName, hit)
    this.next(entry)
  }
  private onTargets(name: string, hit: number) {
    const shown = new Set<number>()
    for (const { type, unitId, extra } of this.effectData!.effectTriggerResultVO.events) {
      const figure = this.figure(unitId)
      const isFor = type !== BuffEvent.RESIST_BUFF && (hit === 0 || type !== BuffEvent.ADDBUFF || this.hits.length === 0)
      if (!figure || !isFor || shown.has(unitId) || extra === Hit.quiet) continue
      shown.add(unitId)
      this.clip(name, figure, { x: 0, y: 0 }, sideOf(unitId))
    }
  }
  private next(entry: BattleNewEffectRidInfo): unknown {
    const { hit = 0, time = 0 } = entry.tab ?? {}
    const row = getFightRes(entry.resName)
    const isLast = this.effectData!.effectRidInfoList.every(({ isPlayed }) => isPlayed)
    if (row?.shake) mvc.send('Battle_shake', row)
    if (hit === 1 || hit === 2 || isLast) this.showResults(entry.resName)
    else if (time === LAST_PHASE) return this.startReadyEffect()
    const wait = 2 * (row?.delayTime ?? LANDING)
    this.play.after(wait, () => this.play.afterReal(this.nextClip()?.waitingTime ?? 0, () => this.startReadyEffect()))
  }
  /** Arrows and the like, one for each target; the first that arrives leads on. */
  private shoot(entry: BattleNewEffectRidInfo, rotates: boolean) {
    const { hits, caster } = this
    if (!hits.length) return this.next(entry)
    const from = caster?.position ?? places.centre(sideOf(this.driver.curFromUnitId))
    for (const [i, { unitId }] of hits.entries())
      this.fly(entry.resName, from, this.figure(unitId)!.position, sideOf(unitId), rotates, i ? undefined : () => this.next(entry))
  }
  /** Up into the sky, and down on each target. */
  private fall(entry: BattleNewEffectRidInfo, { x, y }: Point) {
    const { hits } = this
    const { resName } = entry
    const side = sideOf(this.driver.curFromUnitId)
    const comeDown = () => {
      if (!hits.length) return this.next(entry)
      for (const [i, { unitId }] of hits.entries()) {
        const at = this.figure(unitId)!
        const [from, to] = [HIGH.from, HIGH.to].map((above) => ({ x: at.x, y: at.y - above })) as [Point, Point]
        this.fly(resName, from, to, sideOf(unitId), true, i ? undefined : () => this.next(entry), 400)
      }
    }
    this.fly(resName, { x, y }, { x, y: y - HIGH.rise }, side, true, comeDown, 500)
  }
  /** Through all who stand in a line, and on. */
  private pierce(name: string, from: Point, to: Point, side: Side, rotates: boolean) {
    const far = Math.hypot(to.x - from.x, to.y - from.y) || 1
    const beyond = 1 + 200 / far
    this.fly(name, from, { x: from.x + (to.x - from.x) * beyond, y: from.y + (to.y - from.y) * beyond }, side, rotates)
  }
  /** `side`: on which it ends. */
  private fly(name: string, from: Point, to: Point, side: Side, rotates: boolean, arrive = () => {}, speed = 800) {
    const place = this.scene?.rootUpContainer
    if (!place) return arrive()
    const row = getFightRes(name)
    const isOwn = side === PLAYER
    const shifted = ({ x, y }: Point, isOwnEnd: boolean, flight: number) => {
      const by = DB.ins.battleDB.getPosOffSet(row, isOwnEnd, true, flight)
      return { x: x + (by?.x ?? 0), y: y + (by?.y ?? 0) }
    }
    const [start, end] = [shifted(from, !isOwn, 1), shifted(to, isOwn, 2)]
    const { height = 0, breadth = 0 } = (rotates && row?.flyModel?.[0]) || {}
    const way = Math.atan2(end.y - start.y, end.x - start.x)
    const scal = row?.scal ?? 1
    // Its tip touches the target, not its middle.
    end.x -= 2 * Math.cos(way) * breadth * scal
    end.y -= (isOwn ? 1 : 0.5) * Math.sin(way) * height * scal
    place.addChild(new BattleEffectPlayer(this.play, -1, name)).moveTo(start, end, arrive, rotates, row?.flySpeed || speed)
  }
  /** On a figure it lies where its row says; elsewhere on top. */
  private clip(name: string, place: Figure | Display, at: Point, side: Side, isBuff = false) {
    const row = getFightRes(name)
    const offset = DB.ins.battleDB.getPosOffSet(row, side === PLAYER) ?? { x: 0, y: 0 }
    const isLoop = row?.isLoop === 1
    const player = new BattleEffectPlayer(this.play, row?.times || (isLoop ? -1 : 1), name)
    player.isBuff = isBuff
    player.position.set(at.x + offset.x, at.y + offset.y)
    const { layer = 1000 } = row ?? {}
    if (!('fightDataVO' in place)) place.addChild(player)
    else if (layer < 800) place.addBuffEffect(player)
    else if (layer < 1000) place.addEffectToMidlayer(player)
    else place.addChild(player)
    return player
  }

  // ---- What buffs show

  startPlayBuffEffect(isChained = true) {
    const entries = this.effectData?.buffEffectRidInfoList.splice(0) ?? []
    for (const { resName, targetId, buffId } of entries) this.playBuff(resName, targetId, buffId)
    if (isChained) this.play.after(2 * (getFightRes(entries.at(-1)?.resName ?? '')?.delayTime ?? 0), () => this.startReadyEffect())
  }
  private playBuff(name: string, unitId: number, buffId: number) {
    const figure = this.figure(unitId)
    const key = `${buffId}_${unitId}`
    if (!figure || this.lasting.has(key)) return
    const player = this.clip(name, figure, { x: 0, y: 0 }, sideOf(unitId), true)
    if (getFightRes(name)?.isLoop === 1) this.lasting.set(key, player)
  }
  /** A fight may open in its middle. */
  showStates() {
    const { battleDB } = DB.ins
    for (const figure of this.scene?.figures ?? [])
      for (const { buffId } of figure.getBuffCountObj() ?? [])
        for (const { name } of battleDB.getEffectSonIdTab(getBuffNew(buffId)?.efx ?? 0, 1)?.effRid ?? [])
          if (getFightRes(name)?.isLoop === 1) this.playBuff(name, figure.fightDataVO.unitId, buffId)
  }
  removeBuffEffect(unitId: number, buffId: number) {
    const key = `${buffId}_${unitId}`
    this.lasting.get(key)?.destroy()
    this.lasting.delete(key)
  }
  showBuffText(figure: Figure, buffId: number) {
    const { flow } = getBuffNew(buffId) ?? {}
    const place = this.scene?.rootTopContainer
    if (!flow || !place) return
    const { play } = this
    const label = place.addChild(set(new Label(), { text: flow, styleName: 'name', size: 26, width: 160, height: 40, align: 'center' }))
    label.position.set(figure.x - 80, figure.y - 110)
    play
      .move(label as Display)
      .to({ y: figure.y - 150 }, 300, Ease.cubic.out)
      .wait(250)
      .to({ alpha: 0 }, 200)
    play.afterReal(760, () => label.destroy())
  }
  showMark(figure: Figure, mark: 'resisted' | 'removed') {
    HurtTextViewMgr.getIns().show(figure, 0, mark, this.play.speed)
  }

  // ---- What a blow does

  private clipName = ''
  /** All that the effect itself brings about, once. */
  private showResults(clipName = '') {
    const data = this.effectData
    if (!data) return
    this.clipName = clipName
    BattleBuffMgr.getIns().deal(data.effectTriggerResultVO.events, this.play, this)
  }
  /** The numbers come in portions; the life changes once, by the whole, when the last of them has thrown the figure back. */
  doHpChangeAction(event: BattleEvent, figure: Figure) {
    const { value, extra } = event
    const { play } = this
    this.settle(figure)
    if (!value && extra !== Hit.miss) return
    const staggers = value < 0 || (value > 0 && extra === Hit.normal)
    const kind = KIND_OF[extra] ?? (value > 0 ? 'heal' : 'hurt')
    const { dmgNum = [], feedback = [] } = getFightRes(this.clipName) ?? {}
    const portions = (value ? dmgNum : []).flatMap(({ num, delayTime, time, proportion }, i) =>
      Array.from({ length: num }, (_, k) => ({
        wait: delayTime + time * k,
        amount: Math.ceil((Math.abs(value) * proportion) / 10_000 / num),
        recoil: feedback[i],
      })),
    )
    if (!portions.length) portions.push({ wait: 0, amount: Math.abs(value), recoil: feedback[0] })
    this.count(event)
    for (const [i, { wait, amount, recoil }] of portions.entries())
      play.after(2 * wait, () => {
        HurtTextViewMgr.getIns().show(figure, amount, kind, play.speed)
        if (value < 0) {
          DB.ins.battleDB.showTotalDamage += amount
          mvc.send('BATTLE_TOTAL_DAMAGE_CHANGE')
        }
        if (staggers) this.recoil(figure, recoil, i === 0)
      })
    const { wait, recoil: { startTime, waitTime, backTime } = NUDGE } = portions.at(-1)!
    this.owed.set(figure, value)
    play.after(2 * wait + (staggers ? STAGGER * (startTime + waitTime + backTime) : 0), () => this.settle(figure))
  }
  /** Nobody goes on with life that he has lost: what is owed changes now, of one figure or of all. */
  private settle(figure?: Figure) {
    for (const [one, value] of figure ? [[figure, this.owed.get(figure) ?? 0] as const] : [...this.owed]) {
      this.owed.delete(one)
      this.apply(one, value)
    }
  }
  doHpMaxChangeAction({ value }: BattleEvent, figure: Figure) {
    HurtTextViewMgr.getIns().show(figure, value, 'maxHp', this.play.speed)
    const { fightDataVO } = figure
    fightDataVO.maxHp = Math.max(0, fightDataVO.maxHp + value)
    this.tell(figure)
  }
  doAbsorbChangeAction(figure: Figure, amount: number) {
    HurtTextViewMgr.getIns().show(figure, amount, 'absorbed', this.play.speed)
  }
  /** For the ranking beside the fight. */
  private count(event: BattleEvent) {
    const { battleDB } = DB.ins
    const { cacheData: entry, curFromUnitId } = this.driver
    const { value, unitId } = event
    if (!entry || !value) return
    if (value > 0) return battleDB.updateReHp(entry.type, entry.key, value, curFromUnitId)
    battleDB.updateDamage(entry.type, entry.key, -value, creditOf(event, curFromUnitId))
    battleDB.updateDamage2(entry.type, entry.key, -value, unitId)
  }
  private apply(figure: Figure, value: number) {
    if (!value) return
    const { fightDataVO } = figure
    fightDataVO.hp = Math.max(0, fightDataVO.hp + value)
    this.tell(figure)
  }
  private tell(figure: Figure) {
    figure.hpChange()
    mvc.send('BATTLE_NEW_HPCHANGE', sideOf(figure.fightDataVO.unitId) === PLAYER)
  }
  /** Stands still for a moment, flares up and is thrown back. */
  private recoil(figure: Figure, row: Recoil | undefined, isFirst: boolean) {
    const { inner, body } = figure as { inner?: Display; body?: { copy(): Display } }
    const { play } = this
    if (!inner) return
    const { axisY = 0, axisX = 0, axisZ = 0, startTime, waitTime, backTime } = row ?? { ...NUDGE, axisY: 3 }
    const way = sideOf(figure.fightDataVO.unitId) === PLAYER ? 1 : -1
    const [x, y] = axisY > 0 ? [axisY * way, axisY * way] : [axisX, axisZ]
    const time = (ms: number) => (STAGGER * ms) / play.speed
    play.move(inner).to({ x, y }, time(startTime)).wait(time(waitTime)).to({ x: 0, y: 0 }, time(backTime), Ease.cubic.out)
    if (!isFirst) return
    play.hold(waitTime * 0.9, figure)
    if (!body) return
    const flash = inner.addChild(set(body.copy(), { blendMode: 'add', alpha: 0.9 }))
    play.afterReal(90, () => flash.destroy())
  }
  showSkillText(actType: number, skillTab: { floatType?: string }, unitId: number) {
    const figure = this.figure(unitId)
    const { refId = 0, skinId = 0 } = figure?.fightDataVO ?? {}
    figure?.showSkillName({ isSelf: sideOf(unitId) === PLAYER, refId, skinId, skillTab, actType })
  }

  // ---- The dark, and the end

  dark(data: BattleActionEffectData | undefined, show: boolean) {
    mvc.send('Battle_Dark_Show', { show, alphaRate: show ? (data?.effNewTab?.blankScreen ?? 0) : 0 })
    const { scene, caster, driver } = this
    if (!scene) return
    const events = [...(data?.effectTriggerResultVO.events ?? []), ...driver.getBattleDBAllEvent(driver.curFromUnitId)]
    const lit = new Set(show ? [...events.map(({ unitId }) => this.figure(unitId)), caster] : [])
    for (const figure of scene.figures) {
      const place = lit.has(figure) ? scene.rootUpContainer : scene.rootContainer
      if (figure.parent !== place) place.addChild(figure)
    }
    scene.sort()
  }
  clear() {
    this.settle()
    this.effectData = undefined
    this.back = () => {}
    this.lasting.clear()
    HurtTextViewMgr.getIns().clear()
  }
}
BattleNewMgr.getIns().effectMgr = BattleNewEffectMgr.getIns()
