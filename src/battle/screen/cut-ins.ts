/*
 * Plays the short scenes that cover a fight: skills called out, a boss or several teams announced,
 * two lords talking. Most are built by cutIn, which starts the films and a timer on opening, lets
 * the subclass place and move its parts in show(), and cleans up on closing. Closing is also what
 * lets the fight go on, through the callback of the param or through a message. The talk stands
 * apart, since its length depends on its lines and on taps.
 */
import { App, type CallBack } from '#base'
import { skillUnder } from '#battle/battle.tables'
import type { BattleCacheData } from '#battle/entry'
import type { Beauty } from '#battle/events'
import { BattleNewMgr } from '#battle/playback/battle-new-mgr'
import { modelOf } from '#battle/scene/fighters'
import type { Display } from '#engine/display'
import { Ease, Tween } from '#engine/tween'
import { panel } from '#framework/live'
import type { Component } from '#kit'
import { DBPlayer } from '#media'
import { MvcConst, mvc } from '#mvc'
import { ownSpeaker } from '#play/players'
import { Setup } from '#res'
import { set } from '#set'
import { DB } from '#state/db'
import { artifactOf, BANDS, beastFilmOf, beastWordsOf, beautiesOf, wordsOf } from './cut-in-files'
import * as layouts from './cut-ins.layout'
import { nameOf as fighterName, sideNames } from './names'

interface Skill {
  skillId: number
  /** Above 0: it looks and perhaps strikes differently. */
  skinId: number
  /**
   * Run when the view closes, whether its time is up or it was closed early.
   */
  callBack: CallBack
}
interface BeautySkill {
  skillId: number
  beastData?: Beauty
  callBack: CallBack
}
interface SkillCall {
  /** Whoever casts it stands on the player's side. */
  isSelf: boolean
  skillTab: { floatType?: string }
  /** The caster's picture. */
  rid: string
  callBack: CallBack
}
interface Boss {
  rid: string
  name: string
}
/**
 * Ties the name of a view to the param it takes.
 */
declare module '#names' {
  interface Views {
    BattleArtifactSkillWarnView: Skill
    BattleBeautySkillWarnView: BeautySkill
    BattleGodBeastSkillWarnView: Skill
    BattleBossShowView: Boss
    BattleSceneSkillText: SkillCall
    BattleMulShowView: BattleCacheData
    BattleGuideStoryView: BattleCacheData
  }
}
/**
 * Milliseconds at speed 1, to be kept at least as long as the moves. A pass takes 200 + 200 + 400
 * + 60 + 130 = 990 of 1000, and a call 337 + 450 + 525 = 1312 exactly.
 */
const LASTS = { skill: 1000, beast: 1100, boss: 822, teams: 2400, call: 1312 }
/** Where things come from. Wide windows show more at both sides of the stage. */
const left = (x = -600) => x - Setup.wpx
/**
 * With a wpx of 100 a part starts at 828 instead of 728, still out of sight in the wider window.
 */
const right = (x = 728) => x + Setup.wpx

/**
 * Both are optional, so that layouts without bands fit as well.
 */
type Bands = Component & { boxTop?: Display; boxBottom?: Display }
/** Covers the fight for a moment, at its speed. It goes by the clock, never by its films: a missing one must not stop the fight. */
const cutIn = <UI extends Bands, Param>(layout: new () => UI, lasts: number) =>
  class CutIn extends panel(layout)<Param> {
    override layer = MvcConst.VIEW_LAYER
    override currencyDisplayId = -1
    override isNeedSoundEffect = false
    /**
     * What onClose has to stop. Parts tweened without move() would go on after the view is closed.
     */
    protected moved: object[] = []
    private timer = -1
    private pace = 1
    override init() {
      super.init()
      this.ui.touch = 'none' // skipping goes on
    }
    override onOpen(param: Param) {
      super.onOpen(param)
      const { boxBottom, boxTop } = this.ui
      // Read before the films, the timer and the moves, which all use it. At speed 2 a skill is
      // over after 500 ms; a speed changed meanwhile counts from the next cut-in on.
      this.pace = DB.ins.battleDB.battleSpeed
      this.film(boxBottom, BANDS[0])
      this.film(boxTop, BANDS[1])
      this.timer = App.timer.doOnce(lasts / this.pace, () => this.close(), undefined, null, this.timer)
      this.show()
    }
    /**
     * Called last in onOpen, when pace and param are there. Subclasses fill in their pictures and
     * start their moves here.
     */
    protected show() {}
    protected film(box: Display | undefined, name: string) {
      // Without a box no player is made at all, as the optional call skips its arguments too.
      box?.addChild(set(new DBPlayer(name, 1), { speedRate: this.pace }))
    }
    protected move(target: Display) {
      this.moved.push(target)
      return Tween.get(target, { pace: this.pace })
    }
    /** In from one side, and on while it fades. */
    protected pass(target: Display, from: number, to: number, past = to) {
      // Place and alpha are set anew, because the pass before has left the part faded out at its
      // far end. Without a past it fades where it stands.
      this.move(set(target, { x: from, alpha: 1 }))
        .to({ x: to }, 200, Ease.quartic.inOut)
        .wait(200)
        .to({ x: past, alpha: 0.4 }, 400, Ease.quartic.in)
        .wait(60)
        .to({ alpha: 0 }, 130)
    }
    /**
     * The callback comes last, so whatever it starts finds the timer and the tweens of this view
     * gone. Params without one, such as that of a boss, pass over it.
     */
    override onClose() {
      super.onClose()
      App.timer.clearTimer(this.timer)
      for (const target of this.moved) Tween.removeTweens(target)
      ;(this.param as { callBack?: CallBack }).callBack?.execute()
    }
  }

/** An artifact strikes. */
export class BattleArtifactSkillWarnView extends cutIn<InstanceType<typeof layouts.BattleArtifactSkillWarnViewUI>, Skill>(
  layouts.BattleArtifactSkillWarnViewUI,
  LASTS.skill,
) {
  static NAME = 'BattleArtifactSkillWarnView'
  protected override show() {
    const { ui, param } = this
    // The param carries no artifact id, so the manager is asked for the one that acts now. It
    // matters when the skin has no row.
    ui.imgIcon.skin = artifactOf(param.skinId, BattleNewMgr.getIns().curArtifactId)
    ui.imgName.skin = wordsOf(skillUnder(param.skinId, param.skillId))
    // Icon and name come from opposite sides and cross each other while they fade.
    this.pass(ui.boxIcon, left(), -122, 300)
    this.pass(ui.boxName, right(), 241, -142)
  }
}

/** Beauties step in together. */
export class BattleBeautySkillWarnView extends cutIn<InstanceType<typeof layouts.BattleBeautySkillWarnViewUI>, BeautySkill>(
  layouts.BattleBeautySkillWarnViewUI,
  LASTS.skill,
) {
  static NAME = 'BattleBeautySkillWarnView'
  protected override show() {
    const { ui, param } = this
    const icons = beautiesOf(param.beastData)
    ui.list.dataSource = icons
    ui.imgSkillName.skin = wordsOf(param.skillId)
    // Centres the row on a stage of 720: n pictures of 132 with gaps of 4 take 136n - 4. Three of
    // them start at 158, a single one at 294.
    this.pass(ui.list, right(), Math.floor((720 - 136 * icons.length + 4) / 2))
    this.pass(ui.imgSkillName, 477, 140)
  }
}

/** The holy beast appears. */
export class BattleGodBeastSkillWarnView extends cutIn<InstanceType<typeof layouts.BattleGodBeastSkillWarnViewUI>, Skill>(
  layouts.BattleGodBeastSkillWarnViewUI,
  LASTS.beast,
) {
  static NAME = 'BattleGodBeastSkillWarnView'
  protected override show() {
    const { ui, param } = this
    const film = beastFilmOf(param.skinId)
    // Without a film the name still comes in, and the view closes at its usual time.
    if (film) this.film(ui.effBox, film)
    ui.imgSkillName.skin = beastWordsOf(param.skillId)
    // Name and band end centred, at (720 - 440) / 2 = 140 and (720 - 524) / 2 = 98. Neither fades;
    // they stand until the view closes.
    this.move(set(ui.imgSkillName, { x: left(-423) })).to({ x: 140 }, 200, Ease.quartic.inOut)
    this.move(set(ui.imgSkillNameBg, { x: left(-549) })).to({ x: 98 }, 200, Ease.quartic.inOut)
  }
}

/** The lord of a chapter, before the fight against him. */
export class BattleBossShowView extends cutIn<InstanceType<typeof layouts.BattleBossShowViewUI>, Boss>(
  layouts.BattleBossShowViewUI,
  LASTS.boss,
) {
  static NAME = 'BattleBossShowView'
  protected override show() {
    const { ui, param } = this
    ui.imgRole.skin = `role/battleResult/${param.rid}.png`
    ui.txtName.text = param.name
    this.move(set(ui.boxIcon, { x: left(-273) })).to({ x: -6 }, 800, Ease.quartic.inOut)
    // Starts 80 ms later but is quicker, so both parts arrive at 800, just before the 822 are
    // over.
    this.move(set(ui.boxName, { x: right() }))
      .wait(80)
      .to({ x: 310 }, 720, Ease.quartic.inOut)
  }
  /**
   * A boss has no callback in its param; whoever waits for the end listens for this message.
   */
  override onClose() {
    super.onClose()
    mvc.send('BATTLE_BOSS_SHOW_CLOSE')
  }
}

/** The name of a skill comes in from its caster's side, stays to be read and goes on. */
export class BattleSceneSkillText extends cutIn<InstanceType<typeof layouts.SceneSkillTextUI>, SkillCall>(
  layouts.SceneSkillTextUI,
  LASTS.call,
) {
  static NAME = 'BattleSceneSkillText'
  protected override show() {
    const { ui, param } = this
    ui.imgHead.skin = `item/head/${param.rid}.png`
    ui.imgSkillName.skin = `battleNew/skill/${param.skillTab.floatType}.png`
    // Start and step. The player's side goes 510, 210, -90 and the other side -200, 100, 400: one
    // step in, one step out.
    const [from, way] = param.isSelf ? [510, -300] : [-200, 300]
    this.move(set(ui.contentBox, { x: from, alpha: 0 }))
      .to({ x: from + way, alpha: 1 }, 337, Ease.cubic.out)
      .wait(450)
      .to({ x: from + 2 * way, alpha: 0 }, 525, Ease.cubic.in)
  }
}

/** Several teams fight one after the other: which of them meets which. */
export class BattleMulShowView extends cutIn<InstanceType<typeof layouts.BattleMulShowViewUI>, BattleCacheData>(
  layouts.BattleMulShowViewUI,
  LASTS.teams,
) {
  static NAME = 'BattleMulShowView'
  protected override show() {
    const { ui, param } = this
    const { siblings } = param
    // One list of heads for each sibling, in the order of the siblings. The numbers follow the
    // same order, so the rows match.
    const headsOf = (isOwn: boolean) =>
      siblings.map((one) => DB.ins.battleDB.getEntityList(one, isOwn).map(({ refId, skinId }) => `item/head/${modelOf(refId, skinId)}.png`))
    // Within this method these are the two names; they hide the functions left() and right() from
    // above.
    const [left, right] = sideNames(param)
    ui.txtName1.text = left
    ui.txtName2.text = right
    ui.numbers.dataSource = siblings.map(({ key }) => `队伍${key}`)
    ui.own.dataSource = headsOf(true)
    ui.enemies.dataSource = headsOf(false)
    // Sets no start: the lists come from where the layout parked them. At 6 and 400, each 314
    // wide, they leave room for the numbers between 324 and 396.
    this.move(ui.own).to({ x: 6 }, 300, Ease.quartic.inOut)
    this.move(ui.enemies).to({ x: 400 }, 300, Ease.quartic.inOut)
  }
  override onClose() {
    super.onClose()
    mvc.send('BATTLE_MUL_TEAM_VIEW_CLOSE')
  }
}

/** So long a line stands until it is read, or tapped. */
const READING = { least: 1800, each: 140 }
/** Two lords speak before they fight. It goes on by itself: nobody has to wait for a tap. */
export class BattleGuideStoryView extends panel(layouts.BattleGuideStoryViewUI)<BattleCacheData> {
  static NAME = 'BattleGuideStoryView'
  override layer = MvcConst.VIEW_LAYER
  override currencyDisplayId = -1
  override isNeedSoundEffect = false
  private line = 0
  private timer = -1
  private get lines() {
    return BattleNewMgr.getIns().getStory(this.param)
  }
  /**
   * Speaker 0 is the player himself.
   */
  private pictureOf = (speaker: number) => `role/battleResult/${speaker ? modelOf(speaker) : ownSpeaker()}.png` as const
  override initialize(param: BattleCacheData) {
    super.initialize(param)
    for (const { para } of BattleNewMgr.getIns().getStory(param)) this.setUIRes(this.pictureOf(para)) // their words pass soon
  }
  override init() {
    super.init()
    // A tap on the background or on the box goes one line on; the button leaves the whole talk.
    for (const one of [this.ui.blank_bg, this.ui.guideBox]) one.setClickHandler(() => this.next())
    this.ui.imgJump.setClickHandler(() => this.close())
  }
  override onOpen(param: BattleCacheData) {
    super.onOpen(param)
    this.tell()
  }
  private tell() {
    // Without a line there, as in an empty story, the player appears with no words for 1800 ms,
    // and then next() closes the view.
    const { para = 0, des = '' } = this.lines[this.line] ?? {}
    const { ui } = this
    ui.nameLab.text = para ? fighterName(para) : DB.ins.playerInfo.name
    ui.descLabel.text = des
    ui.roleImg.skin = this.pictureOf(para)
    // A line of ten characters stands for 1800 + 1400 = 3200 ms. This does not follow the speed of
    // the fight.
    this.timer = App.timer.doOnce(READING.least + READING.each * des.length, () => this.next(), undefined, null, this.timer)
  }
  private next() {
    this.line++
    if (this.line < this.lines.length) this.tell()
    else this.close()
  }
  /**
   * Sent on each way out, whether the talk was read to its end, skipped or closed from elsewhere.
   */
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
    mvc.send('BATTLE_START_FIGHT')
  }
}
