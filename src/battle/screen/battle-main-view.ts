import { App, type CallBack, ShakeUtil } from '#base'
import type { BattleOpening } from '#battle/battle.module'
import { type FightResRow, getFightRes } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { campsOf, type Heroes } from '#battle/formation/camp-bonus'
import { CampFighterNumBox } from '#battle/formation/side-panels'
import { groundOf } from '#battle/grounds'
import { fights } from '#battle/kinds'
import { BattleNewMgr } from '#battle/playback/battle-new-mgr'
import { BLOW_SOUNDS, HurtTextViewMgr } from '#battle/playback/numbers'
import { BattleResLoading } from '#battle/res-loading'
import { fetchBoard } from '#battle/result/screens'
import { modelOf, rowOf } from '#battle/scene/fighters'
import { PlayerUitl } from '#battle/scene/player-utils'
import { resources } from '#engine/resources'
import { Ease, Tween } from '#engine/tween'
import { fileOf } from '#framework/kit/settings'
import { panel } from '#framework/live'
import { EffectPlayer, Media, MovieMgr, SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { PreLoadMgr, Setup } from '#res'
import { set } from '#set'
import { DB } from '#state/db'
import { getMainIns, LORD_STAGE } from '#state/functions.tables'
import { tip } from '#state/say'
import { factorText } from '#state/tables'
import { drawArtifacts } from './artifacts'
import { BattleMainViewUI } from './battle-main.layout'
import { fetchCutIns } from './cut-in-files'
import { ANYBODY, sideNames } from './names'
import { Ranking } from './ranking'
import { isBarred, maySkip, nextSpeed, waysOut } from './skip'
import { drawSpecial, tellOpening } from './special'

declare module '#names' {
  interface Views {
    BattleMainView: BattleOpening
  }
}
const BATTLE_MUSIC = 3
/** Before the first blow, so that the eye finds the figures. */
const READY = 600
/** So long the warning of a strong enemy shows. */
const WARNING = { name: 'UI2004_1', frameRate: 12, time: 1000, sound: 24 }
/** A fight begins without the films that take longer, and its ground waits no longer for the next one. */
const MOST_LOADING = 3000
/** For its ground and those who stand there it waits longer: on a slow line half of it would play before anybody is seen. The wheel gives up later. */
const MOST_EMPTY = 12_000
/** A hero's words stand until they are read, or tapped. */
const TALK = { least: 900, each: 100 }
const headOf = (refId: number) => `item/head/${modelOf(refId)}.png`
/** Points to the speeds: "battle,text". */
const SPEED_HINT = 30_921
const SEATS = [1, 2, 3] as const
/** Nobody wants them without the fight. */
const OVER_IT = [
  ...(['CommonTipsView', 'BuffPreview', 'BuffPreviewDetailView'] as const),
  ...(['BattleArtifactSkillWarnView', 'BattleBeautySkillWarnView', 'BattleGodBeastSkillWarnView'] as const),
  ...(['BattleMulShowView', 'BattleGuideStoryView', 'BattleSceneSkillText'] as const),
]

/** Shows one report of a fight. The driver plays it; this is the ground, the numbers of both sides and the player's hand in it. */
export class BattleMainView extends panel(BattleMainViewUI)<BattleOpening> {
  static NAME = 'BattleMainView'
  override layer = MvcConst.VIEW_LAYER
  override lv = -1 // windows of features stay open beneath it
  override isBare = true
  override currencyDisplayId = -1
  override isNeedSoundEffect = false
  override isScreen = true
  curBattleType = 0
  private isClickExit = false
  /** Its fight is over, and the next one on its way. */
  private isWaiting = false
  private waiting = -1
  private rounds = 0
  private ranking?: Ranking
  private warning?: EffectPlayer
  private readonly kept = new Set<string>()
  /** Still on their way: the ground and whoever stands there, and the films of blows. */
  private loading = { figures: 0, films: 0 }
  private goOn?: () => void

  private get entry() {
    return this.param.msg
  }
  private get driver() {
    return BattleNewMgr.getIns()
  }
  override init() {
    super.init()
    const { ui } = this
    ui.btnExit.setClickHandler(() => this.onExit())
    ui.btnBreak.setClickHandler(() => this.onBreak())
    ui.btnSpeed.setClickHandler(() => this.onSpeed())
    ui.campAttrNumBox1.setClickHandler(() => this.showCamps(true))
    ui.campAttrNumBox2.setClickHandler(() => this.showCamps(false))
    ui.ranking.imgBuffLink.setClickHandler(() => mvc.open('BuffPreview', { cacheData: this.entry, names: sideNames(this.entry) }))
    mvc.on('BATTLE_NEW_UPDATEROUND', () => this.updateRound(), this)
    mvc.on('BATTLE_NEW_HPCHANGE', () => App.render.callLater(this.changeHp, this), this) // a blow may strike five at once
    mvc.on('BATTLE_TOTAL_DAMAGE_CHANGE', () => this.changeTotalDamage(), this)
    mvc.on('BATTLE_SHOW_START_TALK', (talk) => this.showStartTalk(talk), this)
    mvc.on('BATTLE_BOSS_SHOW_CLOSE', () => this.showBossWarn(), this)
    mvc.on('BATTLE_MUL_TEAM_VIEW_CLOSE', () => this.announce(), this)
    mvc.on('BATTLE_START_FIGHT', () => this.startFight(), this)
    mvc.on(
      'BATTLE_NEW_SUCC',
      () => {
        this.updateTeamBtnList()
        drawSpecial(this.ui, this.entry) // a prize may be ready now
      },
      this,
    )
    mvc.on('Battle_Dark_Show', (dark) => this.showDark(dark), this)
    mvc.on('Battle_shake', (row) => this.showShake(row), this)
    mvc.on('STAGE_RESIZE', () => this.layoutElement(), this)
    // Whoever opened the result has closed it.
    mvc.on('BATTLE_END', (ended) => this.leaveWith(ended as BattleCacheData), this)
    mvc.on('FIGHT_REFUSED', this.giveUpWaiting, this)
  }

  /** A fight that was left may end late, over another one or a replay. Its ground stays until the next one comes: the city would show between. */
  private leaveWith({ siblings, type }: BattleCacheData) {
    if (siblings !== this.entry.siblings) return
    if (ModuleMgr.battleNewModule.awaited !== type) return this.driver.exit(this.entry, false)
    this.isWaiting = true
    this.ui.bottomBox.visible = false
    this.waiting = App.timer.doOnce(MOST_LOADING, this.giveUpWaiting, this, null, this.waiting)
  }
  private giveUpWaiting() {
    if (!this.isWaiting) return
    DB.ins.isNextChapter = false // guides and news must not wait for a fight that may never come
    this.driver.exit(this.entry, false)
  }

  // ---- It opens

  /** Also while it is open: another team, another replay. */
  override onOpen(param: BattleOpening) {
    if (this.param) this.leave()
    if (!this.param || this.isWaiting) mvc.closeAbove() // the answer may have come late, and the player opened something meanwhile
    this.isWaiting = false
    this.param = param
    const { entry, ui } = this
    DB.ins.isBattle = DB.ins.isInBattleScene = true
    mvc.getView('ArrayingView')?.close()
    this.isClickExit = false
    this.curBattleType = entry.type
    ModuleMgr.sceneModule?.playBgSound(true, BATTLE_MUSIC)
    this.driver.begin(entry)
    try {
      this.build()
    } catch (error) {
      console.error(error)
      return this.driver.end(entry) // better no fight than half of one
    }
    for (const hidden of [ui.bottomBox, ui.imgDark, ui.boxDamage, ui.boxTalk]) hidden.visible = false
    this.preload()
    if (param.isBossWarn && this.driver.isShowStory(entry)) mvc.open('BattleGuideStoryView', entry)
    else this.startFight()
  }
  private build() {
    const { entry, ui } = this
    const { battleDB } = DB.ins
    battleDB.curBattleCacheData = entry
    const { skin, rounds } = groundOf(entry)
    this.rounds = rounds
    ui.imgBg.skin = skin
    this.layoutElement()
    ModuleMgr.battleNewModule.createBattleScene(entry, ui.infoBox, ui.imgBg, ui.infoUpBox, ui.infoTopBox)
    HurtTextViewMgr.getIns().rootContainer = ModuleMgr.battleNewModule.getBattleScene()?.rootTopContainer
    this.driver.effectMgr?.showStates()
    battleDB.setFighting(entry, true)
    battleDB.startUpdateTime() // the fight from which it takes the screen goes on
    this.updateName()
    battleDB.resetBattleStatic(entry, true)
    this.ranking = new Ranking(ui.ranking, entry)
    for (const isOwn of [true, false]) {
      const [camps, heroes] = [isOwn ? ui.campAttrNumBox1 : ui.campAttrNumBox2, this.heroesOf(isOwn)]
      new CampFighterNumBox(camps).updateInfo(heroes.tids, heroes.pids, heroes.counted)
      camps.visible = campsOf(heroes).length > 0
    }
    this.changeHp()
    this.updateRound()
    this.updateTeamBtnList()
  }
  /** The ground covers every screen without losing its shape; a larger one beneath fills what a shake lays bare. */
  private layoutElement() {
    const { ui } = this
    const { wpx, hpx } = Setup
    const [width, height] = [860, 1700]
    const scale = Math.max((720 + 2 * wpx) / width, (1280 + 2 * hpx) / height)
    const cover = (more: number) => {
      const [w, h] = [width * scale + more, height * scale + more]
      return { width: w, height: h, x: (720 - w) / 2, y: (1280 - h) / 2 }
    }
    set(ui.imgBg, cover(0))
    set(ui.imgBgBottom, cover(80))
    set(ui.imgDark, cover(0))
    DB.ins.battleDB.shakeViewOldPos = { x: ui.imgBg.x, y: ui.imgBg.y }
  }

  /** All who stand there, and the films that the first blows need: at once, and the fight waits for them. */
  private preload() {
    const { entry } = this
    const { battleDB } = DB.ins
    const standing = new Set(entry.report.fighters.flatMap(({ unitId }) => battleDB.getEntityResName(unitId, entry).slice(0, 1)))
    const films = battleDB.getProloadResNameCache(entry).filter((name) => !standing.has(name))
    const loading = { figures: standing.size + 1, films: films.length }
    const done = (kind: keyof typeof loading) =>
      this.driver.play.guard(() => {
        loading[kind]--
        this.goOn?.()
      })
    this.loading = loading
    this.awaitGround(done('figures'))
    const [told] = this.driver.getStartStory(entry)
    if (told) this.ui.imgHead.skin = headOf(told.para) // his words stand for a second only
    this.fetch([...standing], done('figures'))
    this.fetch(films, done('films'))
    fetchCutIns(entry)
    fetchBoard(entry).catch(console.error)
    void SoundMgr.ahead([...BLOW_SOUNDS, ...films.flatMap((name) => getFightRes(name)?.sound ?? [])])
  }
  /** Until it is there, a city from afar hides the windows beneath, and nobody stands before it. */
  private awaitGround(done: () => void) {
    const { infoBox, imgBg, imgBgBottom } = this.ui
    const { skin } = imgBg
    const show = () => {
      imgBgBottom.skin = skin
      infoBox.visible = true
      done()
    }
    const ground = resources.picture(fileOf(skin))
    if (!(ground instanceof Promise)) return show()
    infoBox.visible = false
    ground.then(show, show)
  }
  private fetch(names: readonly string[], done = () => {}) {
    const movies = MovieMgr.getInstance()
    for (const name of names) {
      const isFigure = /_idle|_atk/.test(name)
      const key = isFigure ? name.slice(name.lastIndexOf('/') + 1).split('_')[0]! : name
      if (!this.kept.has(key)) movies.addCache2(key)
      this.kept.add(key)
      movies.load(key, isFigure ? name : PlayerUitl.getEffectPlayerUrl(name), done, done)
    }
  }

  // ---- The fight begins

  private startFight() {
    const { entry, driver } = this
    if (driver.play.ended) return // left before its story was told
    if (this.param.isBossWarn && entry.siblings.length > 1 && !entry.isRePlay) mvc.open('BattleMulShowView', entry)
    else this.announce()
  }
  private announce() {
    const { entry, driver } = this
    if (driver.play.ended) return
    tellOpening(this.ui, entry, driver.getRealBattleSpeed())
    if (!this.param.isBossWarn) return driver.play.afterReal(READY, () => this.readyBattle())
    const { insType, rid } = (entry.type === B.MAIN_INS_FIGHT && getMainIns(Number(entry.param))) || {}
    if (insType !== LORD_STAGE) return this.showBossWarn()
    const lord = rowOf(Number(rid)) ? Number(rid) : (DB.ins.battleDB.getEntityList(entry, false)[0]?.refId ?? 0)
    this.showBossWithPicture(modelOf(lord), rowOf(lord)?.name ?? '')
  }
  /** He passes within a second: too short for a picture that is still on its way. */
  private showBossWithPicture(rid: string, name: string) {
    const { play } = this.driver
    let isShown = false
    const show = play.guard((isThere = true) => {
      if (!isShown) mvc.open('BattleBossShowView', { rid: isThere ? rid : ANYBODY, name })
      isShown = true
    })
    PreLoadMgr.getIns().loadBattleBossShowRes(rid, show)
    play.afterReal(MOST_LOADING, show)
  }
  /** It counts from when its film is there, which may never be. */
  showBossWarn() {
    const { name, frameRate, time, sound } = WARNING
    const { play } = this.driver
    this.warning?.destroy()
    const warning = this.ui.addChild(set(new EffectPlayer(1, frameRate), { url: name, x: 360, y: 565 }))
    this.warning = warning
    const end = play.guard(() => {
      if (this.warning !== warning) return
      warning.destroy()
      this.warning = undefined
      this.readyBattle()
    })
    warning.loadComplete = () => {
      SoundMgr.say(Media.soundOf(sound))
      play.afterReal(time, end)
    }
    play.afterReal(MOST_LOADING, end)
  }
  private readyBattle() {
    const { driver, entry } = this
    const { play } = driver
    const { loading } = this
    const go = () => {
      if (!this.goOn || loading.figures > 0 || loading.films > 0) return
      this.goOn = undefined
      BattleResLoading.removeLoading()
      this.ui.bottomBox.visible = true
      this.updateBottomBtn()
      const { round, index } = entry.beginning
      driver.ready(round, index)
      const { battleDB } = DB.ins
      this.fetch([...battleDB.restEntityNames, ...battleDB.restEffectNames])
      const [, best] = battleDB.getEntityStatisticsMax(battleDB.getDeeds(entry)) ?? []
      const picture = best?.refId && DB.ins.fighterSkinDB?.getSkinRes(best.refId, best.skinId)
      if (picture) PreLoadMgr.getIns().loadBattleBossShowRes(picture, () => {}) // the result shows him
    }
    const without = (...kinds: (keyof typeof loading)[]) => {
      for (const kind of kinds) loading[kind] = 0
      go()
    }
    this.goOn = go
    go()
    if (!this.goOn) return
    BattleResLoading.showLoading()
    play.afterReal(MOST_LOADING, () => without('films'))
    play.afterReal(MOST_EMPTY, () => without('figures'))
  }

  // ---- The player's hand

  updateBottomBtn() {
    const { btnExit, btnBreak, lockImg, btnSpeed } = this.ui
    const { exit, skip } = waysOut(this.entry)
    set(btnExit, { visible: exit, x: skip ? 0 : btnBreak.x })
    btnBreak.visible = skip
    btnBreak.gray = isBarred(this.entry)
    lockImg.visible = skip && btnBreak.gray
    btnSpeed.visible = DB.ins.showActivity()
    this.drawSpeed()
    this.hint()
  }
  private hint() {
    const { btnExit, btnSpeed } = this.ui
    const { battleDB } = DB.ins
    const [battle, text] = factorText(SPEED_HINT).split(',')
    const show = (comp: typeof btnExit, desc: string) => mvc.open('CommonTipsView', { comp, desc, isshow: true, isAuto: true })
    if (text && Number(battle) === this.entry.battleId && battleDB.battleSpeed <= 1 && !mvc.getView('CommonTipsView')?.isOpen)
      show(btnSpeed, text)
    const words = this.param.isBossWarn && fights.of(this.entry.type).hint?.()
    if (words) show(btnExit, words)
  }
  private drawSpeed() {
    const { battleSpeed } = DB.ins.battleDB
    set(this.ui.btnSpeed, { skin: `battleNew_json.battleNew_x${battleSpeed}`, label: `${battleSpeed}倍` })
  }
  private onExit() {
    const { entry, driver } = this
    this.isClickExit = true
    driver.exit(entry, !entry.isRePlay && !entry.isClientRePlay) // who looks back stays where he chose to
    if (entry.isRePlay) driver.drop(entry)
    else if (entry.isClientRePlay) driver.end(entry)
  }
  onBreak() {
    if (!maySkip(this.entry)) return
    SoundMgr.stopFighterBg() // the warning's drums would beat on over the result
    this.driver.end(this.entry, true)
  }
  onSpeed() {
    const speed = nextSpeed(this.entry)
    if (!speed) return
    DB.ins.battleDB.battleSpeed = speed
    this.drawSpeed()
    mvc.send('BATTLE_CHANGE_SPEED')
    mvc.getView('CommonTipsView')?.close()
  }
  /** As the formation editor had them: whoever was lent to the player brings him no bonus. */
  private heroesOf(isOwn: boolean): Heroes {
    const { entry } = this
    const { isRePlay, type } = entry
    const fighters = DB.ins.battleDB.getEntityList(entry, isOwn)
    const tids = fighters.map(({ refId }) => refId)
    const isTeam = isOwn && !isRePlay && type !== B.FIGHTERPUSH
    if (!isTeam) return { tids }
    return { tids, pids: fighters.map(({ instanceId }) => instanceId), counted: fights.of(type).camps?.(entry, fighters) }
  }
  private showCamps(isOwn: boolean) {
    mvc.open('CampAttrView', this.heroesOf(isOwn))
  }
  /** Several teams fight one after the other; the player may choose which he sees. */
  private updateTeamBtnList() {
    const { entry, ui } = this
    const isShown = !entry.isRePlay && entry.siblings.length > 1 && entry.canPlayInBackend
    ui.temList.visible = isShown
    ui.temList.dataSource = isShown
      ? entry.siblings.map((one) => ({ key: one.key, isOver: one.isFinish, isSeen: one === entry, tap: () => this.selectedTeam(one) }))
      : []
  }
  private selectedTeam(entry: BattleCacheData) {
    if (entry.isFinish) tip(`队伍${entry.key}战斗已结束`)
    else if (entry !== this.entry) mvc.open('BattleMainView', { msg: entry, isBossWarn: false })
  }

  // ---- What it tells

  private updateName() {
    const [left, right] = sideNames(this.entry)
    this.ui.txtName1.text = left
    this.ui.txtName2.text = right
    const face = fights.of(this.entry.type).face?.(this.entry)
    this.ui.imgFace.skin = face ? headOf(face) : ''
  }
  private updateRound() {
    this.ui.txtRound.text = `${this.entry.curRound}/${this.rounds}`
    this.updateArtifactFury(this.entry.curRound) // one of them may have struck
    drawSpecial(this.ui, this.entry)
  }
  private changeHp() {
    const { battleDB } = DB.ins
    const { ui, entry } = this
    if (!this.ranking) return // closed meanwhile
    for (const isOwn of [true, false]) {
      const [hp, most] = [battleDB.getEntityTotalResHp(entry, isOwn), battleDB.getEntityTotalHp(entry, isOwn)]
      const share = Math.max(0, Math.min(1, hp / most || 0))
      const [bar, text] = isOwn ? [ui.barLeft, ui.txtHp1] : [ui.barRight, ui.txtHp2]
      bar.scaleX = share
      text.text = `${Math.ceil(share * 100)}%`
    }
    this.ranking.updateRankView()
    drawSpecial(ui, entry)
  }
  private updateArtifactFury(round: number) {
    const { ui, entry } = this
    const own = SEATS.map((n) => ui[`artifactItemS${n}`])
    const enemy = SEATS.map((n) => ui[`artifactItemE${n}`])
    drawArtifacts(own, entry, true, round)
    drawArtifacts(enemy, entry, false, round)
    const fury = (isOwn: boolean) => String(DB.ins.battleDB.getBattleCacheFury(entry, isOwn) || '')
    ui.txtFury1.text = fury(false)
    ui.txtFury2.text = fury(true)
  }
  private changeTotalDamage() {
    const { boxDamage, txtDamage } = this.ui
    const total = Math.round(DB.ins.battleDB.showTotalDamage)
    Tween.removeTweens(boxDamage)
    if (total <= 0) {
      if (boxDamage.visible)
        Tween.get(boxDamage)
          .to({ alpha: 0 }, 76)
          .call(() => set(boxDamage, { visible: false }))
      return
    }
    set(boxDamage, { visible: true, alpha: 1 })
    txtDamage.value = total
    const beat = 90 / this.driver.getRealBattleSpeed()
    Tween.removeTweens(txtDamage)
    Tween.get(txtDamage).to({ scaleX: 1.12, scaleY: 1.12 }, beat).to({ scaleX: 1, scaleY: 1 }, beat, Ease.cubic.out)
  }
  /** A hero says something; then he acts. */
  private showStartTalk({ tab, callBack }: { tab: { para: number; des: string }; callBack: CallBack }) {
    const { boxTalk, imgHead, txtTalkContent } = this.ui
    imgHead.skin = headOf(tab.para)
    txtTalkContent.text = tab.des
    set(boxTalk, { visible: true })
    let isSaid = false
    const goOn = this.driver.play.guard(() => {
      if (isSaid) return
      isSaid = true
      set(boxTalk, { visible: false })
      callBack.execute()
    })
    boxTalk.setClickHandler(goOn)
    this.driver.play.afterReal(TALK.least + TALK.each * tab.des.length, goOn)
  }
  private showDark({ show, alphaRate }: { show: boolean; alphaRate: number }) {
    const { imgDark } = this.ui
    Tween.removeTweens(imgDark)
    if (show) Tween.get(set(imgDark, { visible: true, alpha: imgDark.visible ? imgDark.alpha : 0 })).to({ alpha: alphaRate }, 120)
    else if (imgDark.visible)
      Tween.get(imgDark)
        .to({ alpha: 0 }, 120)
        .call(() => set(imgDark, { visible: false }))
  }
  private showShake(row: FightResRow) {
    ShakeUtil.startFightShake(row, this.ui.imgBg)
  }

  // ---- It closes

  /** What belongs to the report that showed. */
  private leave() {
    const { entry, ui, driver } = this
    const { battleDB } = DB.ins
    driver.play.end() // else whatever announced it would begin the next one
    for (const name of OVER_IT) mvc.getView(name)?.close()
    for (const target of [ui.boxDamage, ui.txtDamage, ui.imgDark, ui.imgBg, ui.txtWaveNum]) Tween.removeTweens(target)
    battleDB.setFighting(entry, false)
    battleDB.clearDamageMap(entry.type, entry.key)
    BattleResLoading.removeLoading()
    this.ranking?.destroy()
    this.ranking = this.goOn = undefined
    this.warning?.destroy()
    this.warning = undefined
    for (const name of this.kept) MovieMgr.getInstance().removeCache2(name)
    this.kept.clear()
  }
  override onClose() {
    this.isWaiting = false
    const isRunning = this.driver.cacheData === this.param?.msg // whoever closes all windows closes a running fight too
    if (isRunning) this.driver.clearAll()
    this.leave()
    SoundMgr.stopFighterBg()
    if (!DB.ins.isNextChapter) DB.ins.isBattle = false
    DB.ins.isInBattleScene = false
    mvc.send('BATTLE_EXIT_SCENE', this.isClickExit)
    SoundMgr.resetBgSound()
    if (isRunning) DB.ins.battleDB.startAutoEndTime(this.entry)
  }
}
