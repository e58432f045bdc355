import { App } from '#base'
import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights, newsOf } from '#battle/kinds'
import { BattleNewMgr } from '#battle/playback/battle-new-mgr'
import { drawRate } from '#cells/goals'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { SoundHelper } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB } from '#state/db'
import { MainTab } from '#state/function-ids'
import { factorText } from '#state/tables'
import { getExpLeader, giftOf, openedBetween } from '#windows/reward'
import '#windows/popitem.module'
import { drawBest, standBest } from './best'
import { BattleImmortalPalaceSuccessUI, BattleSuccessUI } from './result.layout'
import { BattleResultTween } from './tween'

const WON_SOUND = 9
const EXP_BAR = 294
const FILL_TIME = 800
/** Fights after which the story goes on in the city. */
const TO_CITY = 30912
const DELAYED_REWARDS = 360
const PAUSE = 1500
const SECOND = 1000
/** So many seconds until a fight that goes on by itself does so. */
const BREAK = 5
const LABEL_OK = '确定'
const LABEL_NEXT = '挑战下一关'
/** So many new places are told by name. */
const MOST = 3

/** The base of every victory: who did the most, what it brings, and what comes next. A feature's own has a layout made with `victory`. */
export const victoryView = <UI extends InstanceType<typeof BattleSuccessUI>>(layout: new () => UI) =>
  class Victory extends panel(layout)<BattleCacheData> {
    override layer = MvcConst.TOP_LAYER
    override isNeedSoundEffect = false
    readonly tween = new BattleResultTween()
    /** Another screen shows than that of this fight. */
    isSwitching = false
    timer = -1
    isTired = false

    override draw() {
      if (!this.tween.isShowTween) this.updateFighterBoxPos() // the window may have changed
    }
    override onOpen(entry: BattleCacheData) {
      super.onOpen(entry)
      const { ui } = this
      ui.btnLeft.setClickHandler(() => this.onBtnLeft())
      ui.btnRight.setClickHandler(() => this.onBtnRight())
      ui.txtLink.setClickHandler(() => this.onLink())
      SoundHelper.getInstance().playTableMusic(WON_SOUND, 1)
      this.isSwitching = !this.isShown
      this.updateMvp()
      this.updateReward()
      this.updateLvlExp()
      this.updateBtnState()
      this.tween.initShowTweenState(ui, () => this.endShowTween())
      if (this.kind.endsAtOnce) mvc.send('BATTLE_END', entry)
    }
    get kind() {
      return fights.of(this.param.type)
    }
    /** Against whom it goes on, if it does. */
    get next() {
      return this.kind.next?.(this.param)
    }
    /** The story goes on in the city. */
    get endsInCity() {
      const all = factorText(TO_CITY).split(',').map(Number)
      return all.includes(this.param.battleId || -1)
    }
    get isShown() {
      return !!mvc.getView('BattleMainView')?.openFlag && DB.ins.battleDB.curBattleCacheData?.type === this.param.type
    }

    // ---- What it tells

    updateMvp() {
      drawBest(this.ui, this.param)
    }
    updateFighterBoxPos() {
      standBest(this.ui)
    }
    /** Asks where a hero stands among all of his server. */
    getRank(pid: number) {
      ModuleMgr.newRoleModule?.requestFighterSingleRank(pid)
    }
    updateReward() {
      const { ui, param: entry, kind } = this
      const { title = kind.title ?? '', rewards = [], lines, isRecord, progress, limits, attrs = [] } = newsOf(entry)
      const all = entry.isRePlay ? [] : [...entry.rewards, ...rewards]
      ui.txtName.text = title
      ui.newsBox.visible = !!lines
      ui.recordImg.visible = !!isRecord
      ui.newsLb.text = lines?.join('<br/>') ?? ''
      ui.progressBox.visible = !!progress
      if (progress) drawRate(ui, ...progress)
      ui.limitBox.visible = !!limits
      ui.limits.dataSource = limits ?? []
      ui.attrBox.visible = attrs.length > 0
      ui.attrList.dataSource = attrs
      ui.rewardScaleBox.visible = !lines
      ui.rewardBox.dataSource = lines ? [] : all
      ui.txtNull.visible = !!limits && !all.length
      ui.barBox.visible = entry.type === B.MAIN_INS_FIGHT || !(lines || limits || kind.next)
    }
    updateLvlExp() {
      const { oldLevel, level } = DB.ins.playerInfo
      this.playLvlExpTween()
      if (this.param.type === B.MAIN_INS_FIGHT && level > oldLevel) this.tellRise(oldLevel, level)
    }
    /** In place of where he has won: who goes on hears of it now or never. */
    tellRise(from: number, to: number) {
      const [gift, opened] = [giftOf(from, to), openedBetween(from, to).map(([, name]) => name)]
      const places = opened.length > MOST ? `${opened.slice(0, MOST).join('、')}等${opened.length}处` : opened.join('、')
      const news = [`主公升至${to}级`, gift && `玉币+${gift}`, places && `已开启${places}`]
      this.ui.txtName.text = news.filter(Boolean).join('  ')
    }
    /** In the story the bar runs up to what the player has now; if his level has risen, to its end first. */
    playLvlExpTween() {
      const { oldExp, oldLevel, exp, level } = DB.ins.playerInfo
      if (this.param.type !== B.MAIN_INS_FIGHT) this.updateLvExpData(true)
      else if (level <= oldLevel) this.fill(level, oldExp, exp)
      else this.fill(oldLevel, oldExp, getExpLeader(oldLevel)?.exp ?? 0).call(() => this.playLvlExpTweenEnd())
    }
    /** It is full, and begins anew. */
    playLvlExpTweenEnd() {
      const { exp, level } = DB.ins.playerInfo
      this.fill(level, 0, exp)
    }
    fill(level: number, from: number, to: number) {
      const most = getExpLeader(level)?.exp ?? 0
      const bar = { exp: from }
      const draw = () => this.drawExp(level, bar.exp)
      this.filling = bar
      this.ui.txtLvl.text = `等级${level}`
      draw()
      return Tween.get(bar, { onChange: draw }).to({ exp: to }, most ? FILL_TIME * Math.min(1, Math.abs(to - from) / most) : 0)
    }
    filling?: object
    /** What the player has now. */
    updateLvExpData(isLevelShown = false) {
      const { level, exp } = DB.ins.playerInfo
      if (isLevelShown) this.ui.txtLvl.text = `等级${level}`
      this.drawExp(level, exp)
    }
    drawExp(level: number, exp: number) {
      const { txtExp, imgExpBar } = this.ui
      const most = getExpLeader(level)?.exp ?? 0
      txtExp.text = most < 1 ? '已满级' : `${Math.round(exp)}/${most}`
      imgExpBar.width = EXP_BAR * (most < 1 ? 1 : Math.min(1, exp / most))
      imgExpBar.visible = imgExpBar.width > 0
    }

    // ---- What follows

    updateBtnState() {
      const goesOn = this.next !== undefined
      this.ui.btnRight.label = goesOn ? LABEL_NEXT : LABEL_OK
      this.tween.showTime = goesOn && !this.endsInCity && !!this.kind.isAutomatic?.(this.param)
    }
    endShowTween() {
      this.draw() // the window may have changed meanwhile
      if (this.tween.showTime) this.onMainInsTimer()
      ModuleMgr.guideModule?.goNextStep('ARRANG_CHALLENGE')
    }
    /** Once a second, until it goes on by itself. */
    onMainInsTimer(seconds = BREAK) {
      this.ui.txtTime.text = `${seconds}${this.param.type === B.MAIN_INS_FIGHT ? 's后自动下一关' : '秒后自动挑战下一层'}`
      if (seconds <= 0) return this.onBtnRight()
      this.timer = App.timer.doOnce(SECOND, () => this.onMainInsTimer(seconds - 1))
    }
    onLink() {
      if (this.tween.isShowTween) return
      App.timer.clearTimer(this.timer) // nobody hurries a reader
      this.ui.txtTime.text = ''
      mvc.open('BattleStatisticsView', this.param)
    }
    onBtnLeft() {
      if (this.tween.isShowTween) return
      DB.ins.isNextChapter = false
      this.goHome()
      this.close()
    }
    goHome() {
      const { param: entry } = this
      if (entry.isRePlay) return // who looks back stays where he chose to
      if (mvc.getView('AffairEventView')?.isOpen) return // he would have to hear the case from its beginning
      const { isInBattleScene, otherDB } = DB.ins
      // Who has gone on to something else meanwhile isn't called back.
      const isFree = this.isShown || !isInBattleScene
      if (entry.type !== B.MAIN_INS_FIGHT) return void (isFree && this.kind.home?.())
      if (!isFree) BattleNewMgr.getIns().exit(entry, true)
      const isBusy = !this.isShown && otherDB.viewNum > Number(otherDB.cityOpen) // he may be preparing his next fight
      if (!isFree || (otherDB.cityOpen && !isBusy)) mvc.send('CHANGE_MAIN_VIEW', MainTab.FIELD, true, false)
    }
    onBtnRight() {
      if (this.tween.isShowTween || this.isTired) return
      const { param: entry, next, endsInCity } = this
      DB.ins.isNextChapter = next !== undefined && !endsInCity
      if (endsInCity) {
        mvc.send('CHANGE_MAIN_VIEW', MainTab.CITY, true, false, ['BattleNewSuccessView'])
        return this.close()
      }
      if (next !== undefined) {
        entry.endType = 2
        DB.ins.otherDB.levelAlert = 0 // told here
        ModuleMgr.battleModule.startBattle(entry.type, next, this.isSwitching)
      } else if (this.isShown && entry.type !== B.MAIN_INS_FIGHT) this.goHome()
      this.isTired = true
      App.timer.doOnce(PAUSE, () => {
        this.isTired = false
      })
      this.close()
    }

    override onClose() {
      super.onClose()
      App.timer.clearTimer(this.timer)
      this.tween.removeTween()
      if (this.filling) Tween.removeTweens(this.filling)
      const { param: entry } = this
      const { playerInfo } = DB.ins
      const isStory = entry.type === B.MAIN_INS_FIGHT
      if (isStory) ModuleMgr.popitemModule.delaySendMsg(DELAYED_REWARDS, entry.param)
      if (!this.kind.endsAtOnce) mvc.send('BATTLE_END', entry)
      for (const step of ['CLICK_RESULT_CLOSE', 'BATTLE_RESULT_OK']) ModuleMgr.guideModule?.goNextStep(step)
      playerInfo.oldLevel = playerInfo.level
      if (isStory && !DB.ins.isNextChapter) mvc.send('LEVEL_UP_ALERT')
    }
  }

export class BattleNewSuccessView extends victoryView(BattleSuccessUI) {
  static NAME = 'BattleNewSuccessView'
}
/** On a floor of a tower, which may lead on to the next by itself. */
export class BattleSuccessTowerView extends victoryView(BattleSuccessUI) {
  static NAME = 'BattleSuccessTowerView'
}
/** In a fight that asked for something. */
export class BattleImmortalPalaceSuccessView extends victoryView(BattleImmortalPalaceSuccessUI) {
  static NAME = 'BattleImmortalPalaceSuccessView'
}
