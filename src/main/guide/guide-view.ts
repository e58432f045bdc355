import { App, engineTime } from '#base'
import type { Area } from '#engine/display'
import { Shape } from '#engine/shape'
import { isReachable, TouchEvent, tapFor } from '#engine/touch'
import { Ease, Tween } from '#engine/tween'
import { Box, type Component, GuideMgr, Image } from '#kit'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc, RootContainer } from '#mvc'
import { set } from '#set'
import { DB } from '#state'
import { GuideSkipUI, NewGuideTipsUI } from './guide.layout'
import type { GuideInfo } from './guide.store'
import { GuideChat, HAND, placeOf } from './guide-chat'

const SPOTLIGHT = 2
/** Steps that are done with a tap on their target, whatever it opens. */
const TAP = 'TAP'
/** How dark it gets, and how far the light reaches beyond what it falls on. */
const DARK = 0.55
const GLOW = 100
const AROUND = 44
/** The adviser’s distance from what he speaks of: the price above a button stays readable. */
const APART = 56
/** A control under a finger is a little smaller: the pointer mustn't follow that. */
const STILL = 12
/** So long after a guide to a function has begun the player may end it. */
const SKIP = 5000
/** The emblem of a function that has opened, and how long it flies. */
const EMBLEM = 150
const FLIGHT = 1500
/** So long a tap may wait for the server's answer. */
const REPLY = 1000
/** Taps that change nothing. Then the player may go elsewhere. */
export const VAIN = 3

/** Lies over everything but alerts: a hand on what is to be tapped, sometimes a light and an adviser, and a veil that makes every tap count. */
export class GuideView {
  private static ins?: GuideView
  static getInstance() {
    GuideView.ins ??= new GuideView()
    return GuideView.ins
  }
  isHide = true
  protected readonly container = set(new Box(), { touch: 'through' })
  protected readonly shade = this.container.ac(set(new Box(), { visible: false }))
  protected readonly light = this.container.ac(set(new Shape(), { touch: 'none', visible: false }))
  private readonly tipsView = this.container.ac(set(new NewGuideTipsUI(), { touch: 'none', visible: false }))
  protected readonly chat = new GuideChat()
  private skip?: InstanceType<typeof GuideSkipUI>
  private skipTimer = -1
  private currCom?: Component
  protected guide?: GuideInfo
  /** Which step shows, and where. */
  private shown = ''
  protected at = { x: 0, y: 0, width: 0, height: 0 }
  private taps = 0
  /** What a tap on the target is; of most the feature tells itself. */
  private tells?: string
  /** How often the target has answered a tap with nothing but words, and when it last did. */
  private refusals = 0
  private refused = 0
  /** Flies to where the first step of its guide points, but not to another one's. */
  private emblem?: { skin: string; level: number }
  /** The player has seen the adviser, and has his screen back bright. */
  private isRead = false

  protected constructor() {
    const far = 40 * GLOW
    const stops = [0, 0.62, 1].map((share) => [share, 0x0d0605, share === 1 ? DARK : 0] as const)
    this.light.rect(-far, -far, 2 * far, 2 * far, { x: 0, y: 0, radius: GLOW, stops })
    this.shade.setClickHandler(() => this.touchAt())
    this.tipsView.setClickHandler(() => this.brighten()) // whoever taps the adviser can't see what he covers
    App.stage.on(TouchEvent.TOUCH_BEGIN, this.brighten, this)
    mvc.on('STAGE_RESIZE', () => {
      this.at = { ...this.at, x: Number.POSITIVE_INFINITY } // the layer has moved, even if the target lies where it lay
    })
  }

  /** Runs as if the veil weren't there: it would cover what lies beneath it. */
  through(run: () => void) {
    const { touch } = this
    this.shade.touch = this.tipsView.touch = 'none'
    run()
    if (touch === this.touch) this.shade.touch = 'self'
    if (!this.touch) this.tipsView.touch = 'self'
  }
  private get touch() {
    return this.shade.visible
  }

  showGuide(guide: GuideInfo, target: Component) {
    const { taskId, level, step, cfg } = guide
    const name = [taskId, level, step].join()
    const isNew = name !== this.shown || this.isHide
    const at = placeOf(target)
    const isStill = Math.abs(at.x - this.at.x) + Math.abs(at.y - this.at.y) < STILL
    if (!isNew && target === this.currCom && isStill) return
    if (name !== this.shown) this.begin(guide)
    this.stopHearing()
    const isThere = GuideMgr.getInstance().get(cfg?.icon ?? '') === target // else it only leads there, as the tab does
    this.tells = cfg?.type.startsWith(TAP) && isThere ? cfg.type : undefined
    // A house that is lit opens like its signboard, to which the hand points.
    for (const one of [target, target.guideArea]) one?.on(TouchEvent.TOUCH_TAP, this.onTap, this)
    this.isHide = false
    Object.assign(this, { guide, at, shown: name, currCom: target })
    DB.ins.isGuiding = true
    RootContainer.getInstance().addChild(MvcConst.GUIDE_LAYER, this.container)
    this.draw(cfg?.guideType === SPOTLIGHT && !this.isRead, cfg?.desc ?? '', cfg?.dir)
    if (this.emblem?.level === level) this.fly(at, this.emblem.skin)
    if (level && this.skipTimer < 0) this.skipTimer = App.timer.doOnce(SKIP, () => this.showTouchSkip(true))
  }
  /** The guide that has just begun shows it first: the player sees where the function has come to lie. */
  funcOpenFly(skin: string) {
    this.emblem = { skin, level: ModuleMgr.guideModule.currInfo.level }
  }
  private fly({ x, y, width, height }: Area, skin: string) {
    const { stageWidth, stageHeight } = App.stage
    const layer = RootContainer.getInstance().topLayer
    const icon = set(new Image(skin), { width: EMBLEM, height: EMBLEM, touch: 'none' })
    const at = (x: number, y: number, scale: number) => {
      const point = layer.toLocal({ x: x - (EMBLEM * scale) / 2, y: y - (EMBLEM * scale) / 2 }, App.stage)
      return { x: point.x, y: point.y, scaleX: scale, scaleY: scale }
    }
    this.emblem = undefined
    layer.addChild(set(icon, at(stageWidth * 0.5, stageHeight * 0.4, 2)))
    Tween.get(icon)
      .to(at(x + width / 2, y + height / 2, 0.5), FLIGHT, Ease.cubic.out)
      .call(() => icon.destroy())
  }
  private stopHearing() {
    for (const one of [this.currCom, this.currCom?.guideArea]) one?.off(TouchEvent.TOUCH_TAP, this.onTap, this)
  }
  private onTap() {
    const { guideModule } = ModuleMgr
    if (this.tells) return guideModule.goNextStep(this.tells)
    const now = engineTime()
    if (this.isHide || !this.guide?.level || mvc.isOpening() || now < this.refused + REPLY) return
    this.refused = now
    if (++this.refusals >= VAIN) guideModule.end() // there is nothing to do here any more
  }
  private begin({ level, step, cfg }: GuideInfo) {
    console.log(`执行【${level ? '功能引导' : '新手前期引导'}】第${step}步,该引导名称是:<${cfg?.icon}> 其类型是:${cfg?.type}`)
    this.taps = this.refusals = this.refused = 0
    this.isRead = false
    mvc.send('MAIN_CITY_HIDE_GUIDE')
    if (level) DB.ins.newGuideDB.saveGuide({ ...ModuleMgr.guideModule.currInfo })
    if (cfg?.sound) SoundMgr.say(cfg.sound)
  }
  private brighten() {
    if (this.isHide || this.shade.visible) return
    this.isRead = true
    this.light.visible = this.tipsView.visible = false
  }
  protected draw(isLit: boolean, words: string, dir?: number) {
    const { shade, light, tipsView, chat, container, at, guide, currCom } = this
    const { stageWidth, stageHeight } = App.stage
    const { x, y } = container.parent!.toLocal({ x: 0, y: 0 }, App.stage)
    container.position.set(x, y)
    set(shade, { width: stageWidth, height: stageHeight, visible: guide?.cfg?.force === 1 && this.taps < VAIN })
    const lit = currCom?.guideArea ? placeOf(currCom.guideArea) : at
    const [cx, cy] = [lit.x + lit.width / 2, lit.y + lit.height / 2]
    light.visible = isLit
    light.position.set(cx, cy)
    light.scale.set((lit.width * 0.7 + AROUND) / GLOW, (lit.height * 0.7 + AROUND) / GLOW)

    const fromAbove = chat.point(container, at, dir)

    tipsView.visible = isLit && !!words
    tipsView.descLb.text = words
    const isLow = cy > stageHeight / 2
    const above = lit.y - APART - tipsView.height - (fromAbove ? HAND : 0)
    tipsView.position.set((stageWidth - tipsView.width) / 2, isLow ? above : at.y + at.height + APART + (fromAbove ? 0 : HAND))
  }

  /** A tap on the veil counts as one on the target, unless something has covered that since. */
  protected touchAt() {
    const { currCom, guide, taps } = this
    this.shade.touch = 'none'
    const isThere = !!currCom && isReachable(currCom)
    this.shade.touch = 'self'
    this.hideGuide()
    if (!isThere) return
    this.taps = taps + 1
    SoundMgr.stopFighterBg()
    if (guide?.cfg?.music) SoundMgr.play(guide.cfg.music)
    tapFor(currCom)
  }
  private showTouchSkip(visible: boolean) {
    App.timer.clearTimer(this.skipTimer)
    this.skipTimer = visible ? this.skipTimer : -1
    if (visible && !this.skip) {
      this.skip = this.container.ac(set(new GuideSkipUI(), { touch: 'through' }))
      this.skip.skipImg.setClickHandler(() => ModuleMgr.guideModule.skip())
    }
    const { x, y } = this.container
    if (!this.skip) return
    set(this.skip, { visible, x: -x, y: -y })
    if (visible) this.skip.y += this.wayTo(placeOf(this.skip.skipImg))
  }
  /** How far the button must go down so that it lies neither on what the adviser says nor where the hand points. */
  private wayTo({ x, y, width, height }: Area) {
    const { at, tipsView } = this
    const taken = tipsView.visible ? [placeOf(tipsView), at] : [at]
    const isFree = (top: number) =>
      top + height < App.stage.stageHeight &&
      taken.every((one) => x >= one.x + one.width || one.x >= x + width || top >= one.y + one.height || one.y >= top + height)
    const below = taken.map((one) => one.y + one.height + HAND)
    return ([y, ...below].find(isFree) ?? y) - y
  }

  hideGuide() {
    if (this.isHide) return
    this.isHide = true
    this.stopHearing()
    this.currCom = undefined
    this.chat.stop()
    this.showTouchSkip(false)
    this.container.remove()
    DB.ins.isGuiding = false
  }
}
