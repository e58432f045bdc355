import { App, StringUtils } from '#base'
import { getDefeatCondition, getLongevityTempleTier, getMineRobber } from '#battle/battle.tables'
import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { BattleNewMgr } from '#battle/playback/battle-new-mgr'
import { SCORE } from '#cells/draw-item'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { SoundHelper } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB } from '#state/db'
import { getMainIns } from '#state/functions.tables'
import { tip } from '#state/say'
import { factorText } from '#state/tables'
import { getExpLeader } from '#windows/reward'
import '#windows/popitem.module'
import { drawBest } from './best'
import { BattleConditionsUI, BattleSuccessUI } from './result.layout'
import { BattleResultTween } from './tween'

declare module '#names' {
  interface Asked {
    battleSuccess: {
      AffairEventView: undefined
      ForestGetEventWin: undefined
      MysteryMainView: undefined
      NewDailyCopyView: undefined
      NewTeamView: undefined
      NinthTowerMainView: undefined
      /** Which of the towers. */
      TowerMainView: number
      forestDB: { lastType: number }
      forestModule: { getInfo(): void }
      impDB: { ninthChapther: number; ninthTier: number }
      mineDB: { mineRobs: number[]; checkRobOrMine(param: string): string[] }
      mineModule: { getMineInfo(): void; checkLotData(param: string): void }
      sevenDaysCeleDB: { passNum: number; passState: number; updateCeleRedPoint(force?: boolean): void }
      towerDB: { maxFloor: number; towerAutoFlag: Record<number, number | boolean> }
    }
  }
  interface Notices {
    /** A page of the celebration may have a red dot. */
    SEVENDAYSCELE_RED: [page: number]
    SEVENDAYSCELE_PASS: []
  }
}
const [WON_SOUND, EXP_BAR, FILL_TIME] = [9, 294, 800]
const [FIELD, CITY] = [6, 0]
/** Fights after which the story goes on in the city. */
const TO_CITY = 30912
const DELAYED_REWARDS = 360
const PAUSE = 1500
const SECOND = 1000
/** The celebration's page of stages, and how many there are. */
const [STAGES_PAGE, STAGES] = [4, 6]
const BATTLEFIELD: readonly number[] = [B.BATTLEFIGHT_TYPE, B.BATTLEFIGHT_TYPE_2]
/** Where the way back leads, by kind. */
const HOMES = {
  [B.NORMAL_FIGHT]: 'NewDailyCopyView',
  [B.NEWTEAM_COPY]: 'NewTeamView',
  [B.NINTH_TOWER]: 'NinthTowerMainView',
  [B.MYSTERY]: 'MysteryMainView',
} as const
/** "tower-floor" */
const floorOf = ({ param }: BattleCacheData) => {
  const [tower = 0, floor = 0] = param.split('-').map(Number)
  return { tower, floor }
}

/** A fight is won: who did the most, what it brings, and what comes next. Features build their own victories on it. */
export class BattleNewSuccessView extends panel(BattleSuccessUI)<BattleCacheData> {
  static NAME = 'BattleNewSuccessView'
  static readonly LABEL_OK = '确定'
  static readonly LABEL_NEXT = '挑战下一关'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV
  override viewType = MvcConst.VIEW_TYPE4
  override isNeedSoundEffect = false
  protected readonly tween = new BattleResultTween()
  /** Another screen shows than that of this fight. */
  private isSwitching = false
  private seconds = 0
  private timer = -1
  private isTired = false

  override onOpen(entry: BattleCacheData) {
    super.onOpen(entry)
    const { ui } = this
    ui.btnLeft.setClickHandler(() => this.onBtnLeft())
    ui.btnRight.setClickHandler(() => this.onBtnRight())
    ui.txtLink.setClickHandler(() => this.onLink())
    if (entry.type === B.HEGEMONY_FIGHT) return this.close()
    SoundHelper.getInstance().playTableMusic(WON_SOUND, 1)
    this.isSwitching = !this.isShown
    this.updateMvp()
    this.updateReward()
    this.updateLvlExp()
    this.updateBtnState()
    this.tween.initShowTweenState(ui, () => this.endShowTween())
    if (entry.type === B.TOWER_FIGHT) mvc.send('BATTLE_END', entry)
  }
  private get isShown() {
    return !!mvc.getView('BattleMainView')?.openFlag && DB.ins.battleDB.curBattleCacheData?.type === this.param.type
  }

  // ---- What it tells

  updateMvp() {
    drawBest(this.ui, this.param)
  }
  updateReward() {
    const { ui, param: entry } = this
    const { type, rewards, extraInfo } = entry
    const isContest = BATTLEFIELD.includes(type)
    ui.txtName.text =
      (type === B.MAIN_INS_FIGHT && getMainIns(Number(entry.param))?.name) || (DB.ins.arrayingDB?.arrayingBattleTypeName[type] ?? '')
    ui.scoreBox.visible = isContest
    ui.rewardScaleBox.visible = !isContest
    if (isContest) {
      const damage = StringUtils.numberToShortString(DB.ins.battleDB.totalDamage)
      ui.txtDamage.text = `造成伤害：${StringUtils.getColorHtmlString(damage, 'ff0000')}`
      ui.txtScore.text = `获得积分：${StringUtils.getColorHtmlString(extraInfo?.challengerChangeScore ?? 0, '00ff00')}`
    }
    ui.rewardBox.dataSource = isContest ? [] : [...rewards, ...this.score]
  }
  /** Points that a fight for a mine brings: a robber's always, others with whatever else there is. */
  private get score() {
    const { type, param, rewards, extraInfo } = this.param
    const { mineDB } = DB.ins
    if (type !== B.MINE_FIGHT || !mineDB) return []
    const [, , robber] = mineDB.checkRobOrMine(param)
    if (robber) return [{ id: SCORE, num: getMineRobber(mineDB.mineRobs[Number(robber) - 1] ?? 0)?.scores ?? 0 }]
    return rewards.length ? [{ id: SCORE, num: extraInfo?.challengerFinalScore ?? 0 }] : []
  }
  updateLvlExp() {
    const { playerInfo } = DB.ins
    const { oldExp, oldLevel, exp, level } = playerInfo
    if (this.param.type !== B.MAIN_INS_FIGHT) return this.drawExp(level, exp)
    if (level <= oldLevel) return this.fill(level, oldExp, exp)
    const full = getExpLeader(oldLevel)?.exp ?? 0
    this.fill(oldLevel, oldExp, full, () => this.fill(level, 0, exp))
  }
  private drawExp(level: number, exp: number) {
    const { txtLvl, txtExp, imgExpBar } = this.ui
    const most = getExpLeader(level)?.exp ?? 0
    txtLvl.text = `等级${level}`
    txtExp.text = most < 1 ? '已满级' : `${Math.round(exp)}/${most}`
    imgExpBar.width = EXP_BAR * (most < 1 ? 1 : Math.min(1, exp / most))
    imgExpBar.visible = imgExpBar.width > 0
  }
  /** The bar runs up to what the player has now. */
  private fill(level: number, from: number, to: number, then?: () => void) {
    const most = getExpLeader(level)?.exp ?? 0
    const bar = { exp: from }
    this.filling = bar
    this.drawExp(level, from)
    const move = Tween.get(bar, { onChange: () => this.drawExp(level, bar.exp) }).to(
      { exp: to },
      most ? FILL_TIME * Math.min(1, Math.abs(to - from) / most) : 0,
    )
    if (then) move.call(then)
  }
  private filling?: object
  /** What the right button does: on to the next fight, while there is one. */
  updateBtnState() {
    this.ui.btnRight.label = this.hasNext ? BattleNewSuccessView.LABEL_NEXT : BattleNewSuccessView.LABEL_OK
  }
  private get hasNext() {
    const { worldMapDB, towerDB, playerInfo } = DB.ins
    const { type } = this.param
    if (type === B.MAIN_INS_FIGHT) {
      const next = worldMapDB?.getCurInsTab()
      return !!next && (next.level ?? 0) <= playerInfo.level && next.insId !== Number(this.param.param)
    }
    return type === B.TOWER_FIGHT && floorOf(this.param).floor < (towerDB?.maxFloor ?? 0)
  }

  // ---- What follows

  endShowTween() {
    if (this.tween.showTime) this.countDown()
    ModuleMgr.guideModule?.goNextStep('ARRANG_CHALLENGE')
  }
  /** Goes on by itself. */
  protected countDown(seconds = this.seconds, text = 's后自动下一关') {
    this.ui.txtTime.text = `${seconds}${text}`
    if (seconds <= 0) return this.onBtnRight()
    this.timer = App.timer.doOnce(SECOND, () => this.countDown(seconds - 1, text))
  }
  onLink() {
    if (!this.tween.isShowTween) mvc.open('BattleStatisticsView', this.param)
  }
  onBtnLeft() {
    if (this.tween.isShowTween) return
    DB.ins.isNextChapter = false
    if (!mvc.getView('AffairEventView')?.isOpen) this.goHome()
    this.close()
  }
  private goHome() {
    const { param: entry } = this
    const { isInBattleScene, otherDB, towerDB } = DB.ins
    const { type } = entry
    // Who has gone on to something else meanwhile isn't called back.
    const isFree = this.isShown || !isInBattleScene
    if (type === B.MAIN_INS_FIGHT) {
      if (!isFree) BattleNewMgr.getIns().exit(entry, true)
      if (!isFree || otherDB.cityOpen) mvc.send('CHANGE_MAIN_VIEW', FIELD, true, false)
    } else if (type === B.TOWER_FIGHT && towerDB) {
      towerDB.towerAutoFlag[towerDB.curSelType] = 0
      if (isFree) mvc.open('TowerMainView', towerDB.curSelType)
    } else if (type in HOMES && (isFree || type === B.NEWTEAM_COPY || type === B.NINTH_TOWER)) {
      const home = HOMES[type as keyof typeof HOMES]
      if (!mvc.getView(home)?.isOpen) (mvc.open as (name: string) => void)(home)
    }
  }
  onBtnRight() {
    if (this.tween.isShowTween || this.isTired) return
    const { param: entry } = this
    const isNext = this.ui.btnRight.label === BattleNewSuccessView.LABEL_NEXT
    DB.ins.isNextChapter = isNext
    if (
      factorText(TO_CITY)
        .split(',')
        .map(Number)
        .includes(entry.battleId || -1)
    ) {
      mvc.send('CHANGE_MAIN_VIEW', CITY, true, false, ['BattleNewSuccessView'])
      return this.close()
    }
    if (isNext) entry.endType = 2
    this.goOn(isNext)
    this.isTired = true
    App.timer.doOnce(PAUSE, () => {
      this.isTired = false
    })
    this.close()
  }
  private goOn(isNext: boolean) {
    const { type } = this.param
    const { battleModule } = ModuleMgr
    if (type === B.MAIN_INS_FIGHT && isNext) battleModule.startBattle(type, DB.ins.worldMapDB.getCurInsTab()!.insId, this.isSwitching)
    else if (type === B.TOWER_FIGHT) {
      const { tower, floor } = floorOf(this.param)
      if (floor >= (DB.ins.towerDB?.maxFloor ?? 0)) tip('已通关')
      else battleModule.startBattle(type, `${tower}-${floor + 1}`, this.isSwitching)
    } else if (type === B.NORMAL_FIGHT || (type === B.MYSTERY && this.isShown)) this.goHome()
  }

  private tellCelebration() {
    const { sevenDaysCeleDB: celebration } = DB.ins
    if (celebration) {
      celebration.passNum = this.param.extraInfo?.challengerFinalScore ?? 0
      if (!celebration.passState && celebration.passNum === STAGES) {
        celebration.updateCeleRedPoint(true)
        mvc.send('SEVENDAYSCELE_RED', STAGES_PAGE)
      }
    }
    mvc.send('SEVENDAYSCELE_PASS')
  }

  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
    this.tween.removeTween()
    if (this.filling) Tween.removeTweens(this.filling)
    const { param: entry } = this
    const { playerInfo } = DB.ins
    const { type } = entry
    if (type === B.MAIN_INS_FIGHT) ModuleMgr.popitemModule.delaySendMsg(DELAYED_REWARDS, entry.param)
    if (type !== B.TOWER_FIGHT) mvc.send('BATTLE_END', entry)
    if (type === B.MINE_FIGHT && !entry.isRePlay) {
      ModuleMgr.mineModule?.getMineInfo()
      ModuleMgr.mineModule?.checkLotData(entry.param)
    }
    if (type === B.SEVEN_DAYS_CELE_PASS) this.tellCelebration()
    for (const step of ['CLICK_RESULT_CLOSE', 'BATTLE_RESULT_OK']) ModuleMgr.guideModule?.goNextStep(step)
    playerInfo.oldLevel = playerInfo.level
    if (type === B.MAIN_INS_FIGHT && !DB.ins.isNextChapter) mvc.send('LEVEL_UP_ALERT')
  }
}

/** A floor of a tower is cleared; the next may begin by itself. */
export class BattleSuccessTowerView extends BattleNewSuccessView {
  static override NAME = 'BattleSuccessTowerView'
  override updateLvlExp() {
    this.ui.barBox.visible = false
    const { towerDB } = DB.ins
    this.tween.showTime = this.param.type === B.TOWER_FIGHT && Number(towerDB?.towerAutoFlag[towerDB.curSelType]) === 1
  }
  override endShowTween() {
    if (this.tween.showTime) this.countDown(5, '秒后自动挑战下一层')
  }
  override onClose() {
    if (this.param.type === B.FOREST) {
      if ((DB.ins.forestDB?.lastType ?? 0) >= 3) mvc.open('ForestGetEventWin')
      else ModuleMgr.forestModule?.getInfo()
    }
    super.onClose()
  }
}

/** What a fight asks for, and which of it was met. */
export const limitsOf = (conditions: readonly number[], isMet: (id: number, at: number) => boolean) =>
  conditions.map((id, i) => ({ text: getDefeatCondition(id)?.described ?? '', isMet: isMet(id, i) }))
/** A victory in a fight that asks for something. */
export abstract class BattleConditionsView extends BattleNewSuccessView {
  /** As many as it asked for. */
  protected abstract limits(): ReturnType<typeof limitsOf>
  override init() {
    this.ui = new BattleConditionsUI()
    this.initContainer(this.ui)
  }
  override updateLvlExp() {
    const { ui } = this
    ui.barBox.visible = false
    ui.limitBox.visible = true
    ui.limits.dataSource = this.limits()
  }
  override updateReward() {
    super.updateReward()
    this.ui.txtNull.visible = !this.param.rewards.length
  }
}
/** A maze of stone soldiers is passed: with the conditions for its stars. */
export class BattleImmortalPalaceSuccessView extends BattleConditionsView {
  static override NAME = 'BattleImmortalPalaceSuccessView'
  protected override limits() {
    const { ninthChapther = 0, ninthTier = 0 } = DB.ins.impDB ?? {}
    const star = this.param.extraInfo?.star ?? []
    return limitsOf((getLongevityTempleTier(ninthChapther, ninthTier)?.condition ?? []).slice(0, star.length), (_, i) => !!star[i])
  }
  override updateReward() {
    super.updateReward()
    this.ui.txtName.text = '石兵八阵'
  }
}
