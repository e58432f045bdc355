import { App } from '#base'
import { cover } from '#cells/cover'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { ask, DB, PC, tip } from '#state'
import { Crowd } from './crowd'
import { FunAnswerResultViewUI, FunAnswerStartViewUI, FunAnswerTaskViewUI, FunAnswerViewUI } from './live-quiz.layout'
import { OUT, TO_THE_END } from './live-quiz.module'
import { COMPLETE, CORRECT, FOUND, OPEN, type QuizPlayer, SETTLED } from './live-quiz.store'
import { getFunAnswersLib } from './live-quiz.tables'
import { drop, MOVE, rise } from './stage'

const db = DB.ins.funAnswerDB
const module = ModuleMgr.funAnswerModule
const RULES = 224_001
const FADE = 500
const PAUSE = 500
const LATER = 300
const WANDER = 700
/** The last moment belongs to the server. */
const TOO_LATE = 1

/** The stage, and before a match its entrance. */
export class FunAnswerView extends panel(FunAnswerViewUI) {
  static NAME = 'FunAnswerView'
  static ID = PC.FUN_ANSWER
  override lv = MvcConst.VIEW_LV
  override isBare = true
  private crowd!: Crowd
  /** There are traces of a match on the stage. */
  private isOn = true
  /** Its first question has been asked: the stage keeps to it, whatever else the server tells of the match. */
  private isAsked = false
  /** The seconds that are left for an answer. */
  private startTime = 0
  private startTimeId = -1
  private rankWalkTimeId = -1

  override init() {
    super.init()
    mvc.on('FUNANSWER_STATUS', this.follow, this)
    mvc.on('FUNANSWER_SELECT', this.chosen, this)
    mvc.on('FUNANSWER_START', this.countDown, this)
    const { ui } = this
    cover(ui.imgBg)
    this.crowd = new Crowd(ui.roleBox)
    ui.closeBtn.setClickHandler(() => this.leave())
    ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', RULES))
    ui.btnTask.setClickHandler(() => mvc.open('FunAnswerTaskView'))
    ui.btnStart.setClickHandler(() => {
      module.requestStartMatch()
      mvc.open('FunAnswerStartView')
    })
    ui.btnR.setClickHandler(() => this.answer(1))
    ui.btnF.setClickHandler(() => this.answer(0))
  }
  override onClose() {
    super.onClose()
    module.requestQuit()
    this.rest()
  }
  private leave() {
    if (db.statusMsg) ask('离开后本场比赛即告结束，是否离开？', { yes: () => this.close() })
    else this.close()
  }
  /** Until the next match he has the stage for himself. */
  private rest() {
    this.isOn = this.isAsked = false
    this.still()
    this.crowd.clear()
    Tween.removeTweens(this.ui.answerBox)
    this.ui.answerBox.alpha = 1
    rise(this.ui)
    if (this.openFlag) this.crowd.initRole([{ playerId: DB.ins.playerInfo.playerId, answer: CORRECT, quit: 0, fashionInfo: '' }])
  }
  private still() {
    App.timer.clearTimer(this.startTimeId)
    App.timer.clearTimer(this.rankWalkTimeId)
  }

  private answer(answer: number) {
    if (this.startTime > TOO_LATE && !this.crowd.isMoveing) module.requestSelect(answer)
  }
  private chosen(answer: number) {
    const { me } = db
    if (me) me.answer = answer
    this.crowd.myWalk(answer)
  }
  private follow({ status, player }: { status: number; player: QuizPlayer[] }) {
    this.isOn = true
    this.isAsked ||= status === OPEN || status === SETTLED
    if (status === FOUND || status === COMPLETE) this.crowd.initRole(player)
    else if (status === OPEN) this.pose(player)
    else if (status === SETTLED) this.settle(player)
  }
  private pose(players: QuizPlayer[]) {
    const { ui, crowd } = this
    mvc.closeView('FunAnswerStartView')
    this.still()
    crowd.initRole(players)
    rise(ui)
    Tween.removeTweens(ui.answerBox)
    Tween.get(ui.answerBox).wait(LATER).to({ alpha: 1 }, FADE)
    this.countDown()
    this.rankWalkTimeId = App.timer.doLoop(WANDER, () => crowd.randomWalk())
  }
  private countDown() {
    if (db.statusMsg?.status !== OPEN) return
    this.startTime = db.answerTime
    this.ui.numTime.value = this.startTime
    const tick = () => {
      this.startTime = Math.max(0, this.startTime - 1)
      this.ui.numTime.value = this.startTime
      if (this.startTime && this.startTime <= 3) SoundMgr.play('tick')
    }
    App.timer.clearTimer(this.startTimeId)
    this.startTimeId = App.timer.doLoop(1000, tick)
  }
  /** All go where their answers are; then the wrong half gives way. */
  private settle(players: QuizPlayer[]) {
    const { ui, crowd } = this
    this.still()
    this.startTime = 0
    ui.numTime.value = 0
    crowd.initRole(players)
    const wrong = db.getQuit()
    const { isOut } = db
    Tween.removeTweens(ui.answerBox)
    Tween.get(ui.answerBox)
      .wait(crowd.walkByAnswer())
      .to({ alpha: 0 }, FADE)
      .wait(PAUSE)
      .call(() => {
        if (wrong !== undefined) drop(ui, wrong === CORRECT ? 'L' : 'R', crowd.on(wrong), (figure) => crowd.gone(figure))
      })
      .wait(MOVE)
      .call(() => isOut && module.endMatch(OUT))
  }

  override draw() {
    const { ui } = this
    const { statusMsg, infoMsg, me } = db
    if (!infoMsg && !statusMsg) {
      // whoever is in a match plays on
      tip('活动已结束')
      return this.close()
    }
    if (!statusMsg && this.isOn) this.rest()
    const isAsked = !!statusMsg && this.isAsked
    ui.clockBox.visible = ui.answerBox.visible = isAsked
    ui.startBox.visible = !isAsked
    ui.btnTask.showPoint = db.checkRed()
    const best = infoMsg?.answersNum ?? 0
    ui.txtBest.text = best ? `本次活动最佳：答对${best}题` : '一战成名，就在今日'
    ui.txtLeft.text = isAsked ? `场上剩余：${statusMsg.player.length}/${db.matchSize}` : ''
    ui.txtNum.text = isAsked ? `第${statusMsg.topicNum + 1}题` : '同台竞答'
    ui.txtContent.text = isAsked
      ? (getFunAnswersLib(statusMsg.topicId)?.sce ?? '')
      : `${db.matchSize}位主公同登一台，判断题目的说法是否正确，在${db.answerTime}秒内站到自己认定的一边。`
    const chosen = me?.answer === CORRECT ? ui.btnR : ui.btnF
    ui.imgSelected.position.set(chosen.x - 14, chosen.y - 17)
  }
}

const COUNTED = 3
/** Players come together; once all are there, it counts down to the first question. */
export class FunAnswerStartView extends panel(FunAnswerStartViewUI) {
  static NAME = 'FunAnswerStartView'
  override isAddBG = true
  private timer = -1
  private left = 0
  override init() {
    super.init()
    this.ui.btnCancel.setClickHandler(() => module.requestQuit())
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
    this.timer = -1
  }
  private count() {
    this.left = COUNTED
    this.timer = App.timer.doLoop(1000, () => {
      this.left = Math.max(1, this.left - 1)
      this.draw()
    })
  }
  override draw() {
    const { statusMsg } = db
    if (!statusMsg) return this.close()
    const isComplete = statusMsg.status === COMPLETE
    if (isComplete && this.timer < 0) this.count()
    this.ui.numTime.value = isComplete ? this.left : statusMsg.player.length
    this.ui.btnCancel.visible = !isComplete
    this.ui.txtNum.text = isComplete ? '比赛即将开始' : `匹配人数：${statusMsg.player.length}/${db.matchSize}`
  }
}

export class FunAnswerResultView extends panel(FunAnswerResultViewUI)<{ type: number; correctNum: number; quitNum: number }> {
  static NAME = 'FunAnswerResultView'
  override isClickBlank = true
  override draw() {
    const { type, correctNum, quitNum } = this.param
    this.ui.txtWord.text = type === TO_THE_END ? '恭喜主公坚持到最后！' : '失足落台，来日再战！'
    this.ui.txtRNum.text = `答对题数：${correctNum}`
    this.ui.txtFNum.text = `淘汰人数：${quitNum}`
  }
}
export class FunAnswerTaskView extends panel(FunAnswerTaskViewUI) {
  static NAME = 'FunAnswerTaskView'
  override isClickBlank = true
  override draw() {
    if (!db.infoMsg) return this.close()
    this.ui.listTask.dataSource = db.getTasks()
  }
}
