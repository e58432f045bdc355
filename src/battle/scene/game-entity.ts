import { App } from '#base'
import { PLAYER, sideOf } from '#battle/battle-type'
import type { Fighter } from '#battle/events'
import { Lib } from '#battle/lib'
import { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { Image, Label } from '#kit'
import { figureOf } from '#play/players'
import { set } from '#set'
import { GD } from '#state/constants'
import { ActionPlayer } from './action-player'
import { type Figure, type SkillShout, takePlace } from './figure'
import { EntityHead } from './heads'
import type { PlayerInfo } from './player-info'
import type { Unit } from './scene'
import { SceneUtil } from './scene-util'
import { type Group, RunAction, type Walking } from './walks'
import './scene.pictures'

/** A clip that shows a lasting state says so. */
export interface BuffClip extends Display {
  isBuff?: boolean
}
/** Above the feet of a figure of scale 1, where its hat ends. */
const HEIGHT = 106
const TALK = 1500
const FALL = 700
const FADE = 350
const DOOR = 300

/** A hero, a lord or a monster, wherever one stands. Its own point lies between the feet. */
export class GameEntity extends Display implements Unit, Figure, Walking {
  id = ''
  layer: string = GD.ROLE_LAYER
  entityInfo?: PlayerInfo
  /** In a fight, the figure's own copy of its record. */
  declare fightDataVO: Fighter
  rid = ''
  head?: EntityHead
  nameHeadType = 1
  /** 1: fallen. */
  dieState = 0
  direction: number = GD.ES
  action: number = GD.Idle
  /** In points a step of 33 milliseconds. */
  speed = Lib.entity.playerSpeed
  /** 1: tells of its way. */
  isHook = 0
  isBig = false
  /** Trembles and recoils move this, so that the figure's place stays what the fight says. */
  readonly inner = new Display()
  readonly body = new ActionPlayer()
  shadow?: Image
  private wantsShadow = true
  /** Under the body, and between body and head. */
  private readonly _buffEffectBox = this.addChild(new Display())
  private readonly _effectBox = new Display()
  private size = 1
  private isHeld = false
  private falling = -1
  private talk?: Display
  private talkDelay = -1

  constructor() {
    super()
    this.touch = 'none'
    this.createShadow()
    this.addChild(this.inner).addChild(this.body).setRole(this)
    this.addChild(this._effectBox)
  }

  // Whom it shows.
  setEntityInfo(info: PlayerInfo, showHead = false, hero?: { getCampRes?(kind: number): string }) {
    this.entityInfo = info
    this.rid = this.modelOf(info)
    this.body.url = this.rid
    if (!showHead) return
    const isOwn = this.fightDataVO ? sideOf(this.fightDataVO.unitId) === PLAYER : this instanceof RoleEntity
    this.head ??= this.addChild(new EntityHead(isOwn ? 1 : 2))
    this.head.nameHeadType = this.nameHeadType
    this.head.update(info, hero?.getCampRes?.(4))
    this.updateHeadPos()
  }
  protected modelOf = ({ key, rid }: PlayerInfo) => key ?? rid ?? ''
  get scal() {
    return this.size
  }
  set scal(value: number) {
    this.size = this.body.scal = value
    this.body.initDirection(this.direction)
    this.updateHeadPos()
  }
  private updateHeadPos() {
    if (this.head) this.head.y = -HEIGHT * this.size - 45
  }
  roleHeight = () => 125 * this.size
  roleWidth = () => 80 * this.size

  // How it moves.
  setAction(action: number, times = -1, jumpFrame = -1) {
    this.action = action
    this.body.changeActionAndDirection(action, this.direction, times, jumpFrame)
  }
  setDir(direction: number) {
    this.direction = direction
    this.body.changeDirection(direction)
  }
  changeActionAndDirection(action: number, direction: number, times = -1) {
    this.direction = direction
    this.setAction(action, times)
  }
  changeDirByAngle(angle: number) {
    this.setDir(SceneUtil.getDirByAngle(angle))
  }
  private readonly walk = new RunAction()
  /** Towards another one, or to a point; with a group, which then moves in its place. `type`: 0 runs, 1 flees. */
  startMove(
    target?: Display,
    x = -1,
    y = -1,
    group?: Group,
    isGroup = false,
    callBack?: (param: never) => void,
    owner?: unknown,
    param?: unknown,
    type = 0,
  ) {
    this.walk.setData(this, target, x, y, group, isGroup, callBack, owner, param)
    this.walk.type = type
    this.walk.run()
  }
  /** It isn't on its way. */
  get stopFlag() {
    return this.walk.isOver
  }
  stopRun() {
    this.setAction(GD.Idle)
  }
  /** Wherever it is on its way; nobody is told. */
  stopAction() {
    this.walk.clear()
    this.stopRun()
  }
  /** Fades away, to come into sight elsewhere. */
  playDoorEffect1(done?: () => void) {
    this.fade(0, done)
  }
  playDoorEffect2(done?: () => void) {
    this.fade(1, done)
  }
  private fade(alpha: number, done?: () => void) {
    const way = Tween.get(this as Display).to({ alpha }, DOOR)
    if (done) way.call(done)
  }
  /** Time stands still for it while the fight goes on. */
  get held() {
    return this.isHeld
  }
  set held(value: boolean) {
    this.isHeld = value
    this.body.timeScale = value ? 0 : this.pace
  }
  /** How fast it plays. */
  private pace = 1
  setPace(pace: number) {
    this.pace = pace
    if (!this.isHeld) this.body.timeScale = pace
  }

  // Its shadow.
  showShadow(visible: boolean) {
    this.wantsShadow = visible
    if (visible) this.createShadow()
    else if (this.shadow) this.shadow.visible = false
  }
  createShadow() {
    if (!this.wantsShadow) return
    this.shadow ??= this.addChildAt(new Image(), 1)
    const [width, height] = this.isBig ? [190, 52] : [120, 34]
    set(this.shadow, { skin: `sceneFight_json.shadow${this.isBig ? 'Big' : ''}`, x: -width / 2, y: -height / 2, visible: true })
  }

  // How it fares.
  get isDie() {
    return this.dieState === 1
  }
  initHp(hp: number, maxHp: number) {
    if (this.fightDataVO) set(this.fightDataVO, { hp: Math.max(0, hp), maxHp })
    this.head?.updateHp(hp, maxHp, true)
    if (hp <= 0) this.die(true)
  }
  hpChange(immediate = false) {
    const { hp, maxHp } = this.fightDataVO
    this.head?.updateHp(hp, maxHp, immediate)
    if (hp <= 0) {
      this.die(immediate)
      this.parent?.setChildIndex(this, 0) // behind those who still stand
    } else if (this.dieState) this.rise()
  }
  /** It falls, lies for a moment and is gone. */
  die(immediate = false, fallen?: () => void) {
    if (this.dieState) return
    this.dieState = 1
    this.hideHpHead()
    if (immediate) return this.vanish()
    this.setAction(GD.Dead, 1)
    this.falling = App.timer.doOnce(FALL / this.pace, () => {
      Tween.get(this as Display)
        .to({ alpha: 0 }, FADE / this.pace)
        .call(this.vanish, this)
      fallen?.()
    })
  }
  private vanish() {
    this.visible = false
  }
  private rise() {
    App.timer.clearTimer(this.falling)
    Tween.removeTweens(this)
    this.dieState = 0
    set(this as Display, { visible: true, alpha: 1 })
    this.showHpHead()
    this.showBuffs()
    takePlace(this)
    this.setAction(GD.Idle)
  }
  showHpHead() {
    this.head?.showHeadVis(true)
  }
  hideHpHead() {
    this.head?.showHeadVis(false)
  }
  showEntityHead(visible: boolean) {
    this.head?.showHeadVis(visible && !this.dieState)
  }
  setEntityHeadAlpha(alpha: number) {
    this.head?.setEntityHeadAlpha(alpha)
  }
  showSkillName(skill: SkillShout) {
    this.head?.showSkillName(skill)
  }
  placeSkillName() {
    this.head?.placeSkillName()
  }
  hideSkillName() {
    this.head?.hideSkillName()
  }

  // What lasts on it.
  addBuff(buff: number) {
    this.head?.addBuff(buff)
  }
  updateBuffNum(buff: number, count: number) {
    this.head?.updateBuffNum(buff, count)
  }
  removeBuff(buff: number) {
    this.head?.removeBuff(buff)
  }
  removeAllBuff() {
    for (const { buffId } of this.getBuffCountObj() ?? []) this.removeBuff(buffId)
  }
  getBuffCountObj = () => this.head?.getBuffCountObj()
  addBuffEffect(clip: Display) {
    this._buffEffectBox.addChild(clip)
  }
  addEffectToMidlayer(clip: Display) {
    this._effectBox.addChild(clip)
  }
  private buffClips = () =>
    [this, this._buffEffectBox, this._effectBox].flatMap((box) => (box.children as BuffClip[]).filter(({ isBuff }) => isBuff))
  showBuffs() {
    for (const clip of this.buffClips()) clip.visible = true
  }
  hideBuffs() {
    for (const clip of this.buffClips()) clip.visible = false
  }

  // What it says.
  showTalk(text: string) {
    this.talk?.destroy()
    const size = 28
    const width = Math.min(260, text.length * size + 44)
    const height = Math.ceil((text.length * size) / (width - 40)) * (size + 8) + 26
    const place = { x: -width / 2, y: -height, width, height }
    const bubble = this.addChild(set(new Display(), { y: -this.roleHeight() - 20 }))
    bubble.addChild(set(new Image('sceneFight_json.talk'), place))
    const words = set(new Label(), {
      text,
      styleName: 'text',
      ground: 'paper',
      size,
      wordWrap: true,
      align: 'center',
      verticalAlign: 'middle',
    })
    bubble.addChild(set(words, place, { x: place.x + 18, width: width - 36 }))
    this.talk = bubble
    this.talkDelay = App.timer.doOnce(TALK, this.hideTalk, this, null, this.talkDelay)
  }
  hideTalk() {
    App.timer.clearTimer(this.talkDelay)
    this.talk?.destroy()
    this.talk = undefined
  }

  override destroy() {
    if (this.destroyed) return
    App.timer.clearTimer(this.falling)
    this.walk.clear()
    this.hideTalk()
    super.destroy()
  }
}

/** A hero, or the player's own figure. */
export class RoleEntity extends GameEntity {
  /** The lord in another dress. */
  updateBody(fashion: number) {
    const { sex = 1 } = this.entityInfo ?? {}
    this.setEntityInfo({ ...this.entityInfo, equipId: fashion, key: figureOf({ fashion, sex }).model })
  }
}
/** Whoever isn't a hero of the player on the scene; in a fight, everybody. */
export class MonsterEntity extends GameEntity {
  override speed = Lib.entity.monsterSpeed
  get monsterId() {
    return this.entityInfo?.monsterId ?? 0
  }
  /** Falls, and tells where it lies. `isNew`: another one shall come in its place. */
  playDie(done?: (figure: this, x: number, y: number, isNew: boolean) => void, owner?: unknown, _?: unknown, isNew = true) {
    this.die(false, () => done?.call(owner, this, this.x, this.y, isNew))
  }
}
