import { App, engineTime } from '#base'
import { isReachable } from '#engine/touch'
import { type Component, GuideMgr } from '#kit'
import { Module, ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { set } from '#set'
import { DB, type GuideStep, getFunctionOpen, getTaskGuide, getTaskGuideFunctionGuideStep, getTaskGuideGuideStep } from '#state'
import { MainTab, PC } from '#state/function-ids'
import { Velmarch } from '#state/login'
import { Session } from '#state/session'
import { factorText } from '#state/tables'
import '#main/tasks/tasks.messages'
import { GuideInfo } from './guide.store'
import { GuideView } from './guide-view'
import { NewGuideView } from './new-guide-view'

declare module '#names' {
  interface Modules {
    guideModule: GuideModule
  }
  interface Views {
    WelcomeView: undefined
    NewGuideStory: { taskId: number; step: number; words: string; type: string }
  }
  interface Notices {
    /** A story of the guide has been told. */
    Guide_Close_View: [of: { taskId: number; step: number }]
  }
}
mvc.later(() => import('./story.views'), 'NewGuideStory', 'WelcomeView')

/** The factor that switches all guides on. */
const SWITCH = 1
/** From this level on a player needs no early guide. */
const EXPERIENCED = 6
const FIRST_TASK = 1
const FIRST_STEP = 2
const FIRST_FUNCTION_STEP = 1001
/** So many guides to functions may wait for the player. */
const MOST_DUE = 3
/** So often a step on the way to a function is shown again to whoever has left it, or has found nothing to do behind it. */
const AGAIN = 2
/** So often the guide looks for what it leads to on a free screen: an event may have ended since. */
const IN_VAIN = 40
const hasGuide = (level: number) => !!getTaskGuideFunctionGuideStep(level, FIRST_FUNCTION_STEP)
const STORY = 1
/** The guide looks so often where the player is, and gives windows so long to open before it leads back. */
const LOOK = 250
const PATIENCE = 1500
/** The main screen's tabs, by where a step lies. */
const TABS: Record<number, { tab: number; icon: string }> = {
  1: { tab: MainTab.CITY, icon: '主城按钮' },
  2: { tab: MainTab.FIELD, icon: '探索按钮' },
}
/** Who closes something may have left it undone. */
const ENDING = /CLOSE|EMPTY|BACK/
/** Steps that begin by themselves when a task has been done. */
const AFTER_TASK = ['FIGHT_BTN', 'BTN_BACK', 'TASK_COMPLETE']
/** Without the first steps of a rise in level, the guide goes on where heroes break through. */
const BREAK = { before: 49, types: ['GENERAL_UPGRADE', 'GENERAL_SELECT_INDEX_2'], to: 57 }

/**
 * Leads a new player from one control to the next. The player may go elsewhere at any time, and windows open and close as they like:
 * so it looks again and again which of its steps can be done now, and points there.
 */
export class GuideModule extends Module {
  readonly currInfo = new GuideInfo()
  /** The main screen's tab. */
  mIndex = 0
  /** While it is set, or the tasks' own mark, no guide shows. */
  jumpGuide = false
  /** Something to be done when the player opens the records of the three kingdoms. */
  callFun?: () => void
  /** The furthest step that the player has come to. The one that shows may be an earlier one that leads back to it. */
  private reached = 0
  /** When there was something to point at. */
  private seen = 0
  private isBrought = false
  /** How often the player has come by each step again. */
  private readonly returns = new Map<number, number>()
  private misses = 0
  private told = 0
  /** Guides of levels that passed while the player was busy, or several at once. */
  private due: number[] = []
  private timer = -1
  /** The overlay that shows, or was the last to do so. */
  private view = GuideView

  override init() {
    for (const notice of ['TASK_NEW', 'CREATE_ROLE_SUCC'] as const) mvc.on(notice, this.onNewTask, this)
    mvc.on('CREATE_ROLE_SUCC', () => void set(Session.getInstance(), { isShowWelcome: true }))
    mvc.on('Task_Can_Complete', this.onTaskCanComplete, this)
    mvc.on('ROLE_LEVEL_CHANGE', (level = 0, before = level - 1) => {
      this.putOff()
      for (let one = before + 1; one <= level; one++) if (hasGuide(one)) this.due.push(one)
      this.due.splice(0, this.due.length - MOST_DUE)
      this.keepDue()
      this.beginNext()
    })
    Net.cmds.on(MsgConst.S_TASK_GUIDE_TRIGGER, ({ guideId }) => {
      if (!hasGuide(guideId)) return
      this.due.unshift(guideId) // whoever is led somewhere else goes there first
      this.keepDue()
      if (!this.currInfo.cfg) this.beginNext()
    })
    mvc.on('THREEK_UNLOCK_SUCC', this.doUnlockThreeKingdom, this)
  }
  /** Goes on with the guides during which the page was loaded anew. */
  override takeServer() {
    if (this.due.length || this.currInfo.level) return // only the line was cut
    this.due = DB.ins.newGuideDB.getDue().filter(hasGuide)
    this.beginNext()
  }
  /** Whoever sees the open book for the first time is shown what to do with it. */
  private doUnlockThreeKingdom() {
    this.callFun = () => {
      this.callFun = undefined
      this.beginAt(PC.THREEK_STEP2)
    }
  }

  // ---- Beginning and end

  /** The early guide of the main task, from where the server says that the player is. */
  onNewTask() {
    const { currInfo: info } = this
    const { taskId, step } = DB.ins.taskDB.taskInfo
    if (!Velmarch.getIns().registerStatus || info.level) return
    if (!taskId) return this.end()
    if (DB.ins.playerInfo.level >= EXPERIENCED) return this.endEarly()
    const first = step || (taskId === FIRST_TASK ? FIRST_STEP : 1)
    if (taskId === info.taskId && this.reached >= first) return // it runs already
    this.begin({ taskId, level: 0 }, first)
  }
  /** Tells the server that it needn't begin again. */
  private endEarly() {
    const steps = Object.values(getTaskGuide(FIRST_TASK)?.guideStep ?? {})
    const { restartStep = 0, onlyId = 0 } = steps.at(-1) ?? {}
    if (restartStep > DB.ins.taskDB.taskInfo.step) this.recordGuideStep(restartStep, onlyId)
    if (!this.currInfo.level) this.end()
  }
  /** The guide to a function begins at the level that opens it. */
  showSystemGuide(functionId: number) {
    const level = getFunctionOpen(functionId)?.playerLv ?? 0
    if (hasGuide(level)) this.putOff()
    this.beginAt(level)
  }
  /** Who hasn't seen yet what runs is led there later. */
  private putOff() {
    const { level, cfg } = this.currInfo
    if (level && cfg && DB.ins.newGuideDB.getGuide() !== level) this.due.push(level)
  }
  private beginAt(level: number) {
    if (!Velmarch.getIns().registerStatus || !hasGuide(level)) return
    this.due = this.due.filter((one) => one !== level)
    this.begin({ taskId: 0, level }, FIRST_FUNCTION_STEP)
  }
  /** The player wants no guide, nor those that wait. */
  skip() {
    this.due = []
    this.end()
  }
  /** The newest function first, then those before it. */
  private beginNext() {
    const next = this.due.at(-1)
    if (next) this.beginAt(next)
  }
  private begin(of: Pick<GuideInfo, 'taskId' | 'level'>, step: number) {
    set(this.currInfo, of, { isComplete: false })
    this.returns.clear()
    this.keepDue()
    this.take(step)
    if (this.currInfo.cfg) this.timer = App.timer.doLoop(LOOK, this.checkHasGuide, this, null, this.timer)
  }
  /** Nothing of it is left: an idle screen stays idle. */
  end() {
    App.timer.clearTimer(this.timer)
    set(this.currInfo, { cfg: undefined, level: 0, isComplete: true })
    this.view.getInstance().hideGuide()
    this.keepDue()
    this.beginNext()
  }
  private keepDue() {
    const { level } = this.currInfo
    DB.ins.newGuideDB.keepDue(level ? [...this.due, level] : this.due)
  }

  // ---- Steps

  getCfg(step: number): GuideStep | undefined {
    const { taskId, level } = this.currInfo
    return level ? getTaskGuideFunctionGuideStep(level, step) : getTaskGuideGuideStep(taskId, step)
  }
  private take(step: number) {
    const cfg = this.getCfg(step)
    set(this.currInfo, { step, cfg })
    this.reached = step
    this.seen = engineTime()
    this.misses = 0
    this.isBrought = false
    if (!cfg) return this.end()
    const { taskId, level } = this.currInfo
    const { restartStep = 0, onlyId = 0 } = cfg
    if (taskId === FIRST_TASK && !level) this.recordGuideStep(restartStep, onlyId)
  }
  /** With which step the guide is to begin when the player comes back. */
  recordGuideStep(restartStep: number, onlyId: number) {
    if (!restartStep || restartStep === this.told) return
    this.told = restartStep
    MsgFun.task_TaskGuideStep(restartStep, onlyId)
  }
  skipGuideStep(step: number) {
    this.currInfo.taskId ||= FIRST_TASK
    this.take(step)
    this.checkHasGuide()
  }

  // ---- What the player does

  /** The player has done this. Whatever the guide doesn't wait for is of no interest. */
  goNextStep(type: string) {
    const { currInfo: info, reached } = this
    if (!info.cfg) return
    const done = [reached, ...this.ahead(), info.step].find((step) => this.getCfg(step)?.type === type)
    if (done === undefined) return
    this.view.getInstance().hideGuide()
    if (done >= reached) return this.take(done + 1)
    this.seen = engineTime() // on the way back to where he was
    const times = (this.returns.get(done) ?? 0) + 1
    this.returns.set(done, times)
    if (this.currInfo.level && times > AGAIN) this.end()
  }
  /** What a step waited for may have come into view. */
  onNextStep(type: string) {
    const { cfg, taskId, level } = this.currInfo
    const { before, types, to } = BREAK
    if (type === 'GENERAL_BREAK' && taskId === FIRST_TASK && !level && cfg?.restartStep === before && types.includes(cfg.type))
      return this.skipGuideStep(to)
    this.checkHasGuide()
  }
  private onTaskCanComplete() {
    const { cfg } = this.currInfo
    if (!cfg || cfg.guideType === STORY) return
    const { type = '', icon } = this.getCfg(this.reached) ?? {}
    if (!ENDING.test(type) && this.targetOf(icon)) return // the step before did the task; this one is still to be done
    this.taskComeNextStep(this.getCfg(this.reached + 1))
  }
  private taskComeNextStep(next?: GuideStep) {
    if (!next || !AFTER_TASK.includes(next.type) || (next.type === 'TASK_COMPLETE' && DB.ins.otherDB.viewNum)) return
    this.take(this.reached + 1)
  }

  // ---- Where to point

  /** What the server knows to be done; of this only open windows are left to be closed. */
  private get done() {
    const { taskId, level } = this.currInfo
    const { taskInfo } = DB.ins.taskDB
    if (level || taskInfo.taskId !== taskId) return 0
    const { step } = taskInfo
    return step === this.told && !this.getCfg(step) ? 0 : step // that it needn't begin again is no news
  }
  /** Steps after the one that was reached which may come before it is done. */
  private ahead() {
    const { reached, done } = this
    const next = reached + 1
    const steps = Array.from({ length: Math.max(0, done - next) }, (_, i) => next + i)
    return steps.length || ENDING.test(this.getCfg(next)?.type ?? '') ? steps : [next]
  }
  /** Windows of the last steps that came late, or were left open. */
  private leftOpen() {
    const steps: number[] = []
    for (let step = this.reached - 1; ENDING.test(this.getCfg(step)?.type ?? ''); step--) steps.push(step)
    return steps
  }
  /** The steps before it, as far as they lead back to it. */
  private behind() {
    const { reached, done, currInfo } = this
    const steps: number[] = []
    const first = Math.max(done, currInfo.level ? FIRST_FUNCTION_STEP : 1)
    for (let step = reached - 1; step >= first && !this.getCfg(step)?.chatDes; step--) steps.push(step)
    return steps
  }
  /** Nothing lies over the main screen, nor will the next fight or the result of one. */
  get isFree() {
    const { otherDB, battleDB, isInBattleScene, isNextChapter } = DB.ins
    const { VIEW_TOP_LAYER, MAIN_TOP_LAYER, TIP_LAYER, TOP_LAYER } = MvcConst
    const above = [VIEW_TOP_LAYER, MAIN_TOP_LAYER, TIP_LAYER, TOP_LAYER]
    const isCovered = otherDB.viewNum > Number(otherDB.cityOpen) || above.some(mvc.hasViewByLayer)
    const isThere = this.mIndex !== MainTab.CITY || otherDB.cityOpen // else it is on its way
    return (
      isThere &&
      !Session.getInstance().isShowWelcome &&
      !!mvc.getView('MainTopView')?.isOpen &&
      !isInBattleScene &&
      !isNextChapter &&
      !battleDB?.unfinished.length &&
      !isCovered &&
      !mvc.isOpening()
    )
  }
  /** The player looks into the city's drawer: what opened now would open under his finger. */
  get isChoosing() {
    const { cityOpen, cityTopIconFold } = DB.ins.otherDB
    return cityOpen && cityTopIconFold
  }
  /** Nobody speaks to the player either, nor is about to: announcements have his ear. */
  get isQuiet() {
    return this.isFree && !this.currInfo.cfg && !DB.ins.otherDB.levelAlert && !DB.ins.funOpenTipDB?.isTold && !this.isChoosing
  }
  /** What announces itself has its turn then, and the window that it opens once more when it is there. */
  whenQuiet(run: () => void) {
    mvc.announce(run, () => this.isQuiet)
  }
  private targetOf(icon = '') {
    const target = GuideMgr.getInstance().get(icon)
    return target?.alpha && !target.disabled && isReachable(target) ? target : undefined
  }
  private find(steps: number[]) {
    for (const step of steps) {
      const target = this.targetOf(this.getCfg(step)?.icon)
      if (target) return { step, target }
    }
  }
  /** The tab on which the way to where the player was begins, if he has left it. */
  private findTab() {
    const { reached } = this
    const way = [reached, ...this.behind()].map((step) => TABS[this.getCfg(step)?.mainView ?? 0]).find(Boolean)
    const target = way && way.tab !== this.mIndex ? this.targetOf(way.icon) : undefined
    return target && { step: reached, target }
  }
  /** Shows what leads on from where the player is now. */
  checkHasGuide() {
    this.view.getInstance().through(() => this.look())
  }
  private look() {
    const { currInfo: info, reached, isFree } = this
    const cfg = this.getCfg(reached)
    if (!info.cfg || !cfg || mvc.getView('NewGuideStory')?.isOpen) return
    if (DB.ins.funOpenTipDB?.isTold) return this.view.getInstance().hideGuide() // it would lie over the rise in level and its news
    if (!info.level && DB.ins.playerInfo.level >= EXPERIENCED) return this.endEarly()
    if (this.isOff(cfg)) return this.view.getInstance().hideGuide()
    if (cfg.guideType === STORY) return isFree ? this.showStory() : undefined
    if (isFree && !this.isBrought) {
      this.isBrought = true // if he leaves again, he has his reasons
      const way = TABS[cfg.mainView ?? 0]
      if (way && way.tab !== this.mIndex) return mvc.send('CHANGE_MAIN_VIEW', way.tab, way.tab > 0, false)
    }

    const { done } = this
    const isPatient = mvc.isOpening() || engineTime() - this.seen < PATIENCE // a slow line takes longer
    // While the window that he is to close is on its way, what lies beneath it isn't his next step yet.
    const isComing = isPatient && ENDING.test(cfg.type)
    const ahead = this.find([reached, ...(isComing ? [] : this.ahead()), ...this.leftOpen()])
    if (ahead) this.seen = engineTime()
    else if (isFree && !isPatient && done > reached) return this.take(done)
    const found = ahead ?? (isPatient ? undefined : (this.find(this.behind()) ?? this.findTab()))
    this.misses = found || !isFree || this.isChoosing ? 0 : this.misses + 1
    if (info.level && this.misses > IN_VAIN) return this.end()
    if (found) this.point(found)
    else this.view.getInstance().hideGuide()
  }
  /** Nobody wants a guide now, or its days are over. */
  private isOff({ days }: GuideStep) {
    const { serverTimeDB, taskDB, isBattle } = DB.ins
    const isOver = !!days && serverTimeDB.getNowDayTime() > days
    const isUnwanted = this.jumpGuide || taskDB.canJumpNewGuide || Number(factorText(SWITCH)) !== 1
    return isOver || isUnwanted || (!!this.currInfo.level && isBattle)
  }
  private point({ step, target }: { step: number; target: Component }) {
    const cfg = this.getCfg(step)
    const view = (cfg?.startPos?.[0] ?? -1) === -1 ? GuideView : NewGuideView // -1: nothing is to be dragged
    if (view !== this.view) this.view.getInstance().hideGuide()
    this.view = view
    view.getInstance().showGuide(set(this.currInfo, { step, cfg }), target)
  }
  private showStory() {
    const { taskId, step, cfg } = this.currInfo
    this.view.getInstance().hideGuide()
    mvc.open('NewGuideStory', { taskId, step, words: cfg?.chatDes ?? '', type: cfg?.type ?? '' })
  }
}
ModuleMgr.guideModule = new GuideModule()
