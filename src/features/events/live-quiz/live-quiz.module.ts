import { App } from '#base'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, PC, tip } from '#state'
import './live-quiz.messages'
import { COMPLETE, FunAnswerDB, OPEN, OVER, SEARCHING, SETTLED } from './live-quiz.store'

type Status = Reply<'FUN_ANSWER_STATUS_MSG'>
/** How the match ended for the player: he was there to its end, or is out. */
export const TO_THE_END = 1
export const OUT = 2
declare module '#names' {
  interface Notices {
    FUNANSWER_INFO: []
    FUNANSWER_STATUS: [status: Status]
    FUNANSWER_SELECT: [answer: number]
    /** The open question's seconds begin anew. */
    FUNANSWER_START: []
  }
  interface Modules {
    funAnswerModule: FunAnswerModule
  }
  interface Stores {
    funAnswerDB: FunAnswerDB
  }
  interface Views {
    FunAnswerView: undefined
    FunAnswerStartView: undefined
    FunAnswerTaskView: undefined
    FunAnswerResultView: { type: number; correctNum: number; quitNum: number }
  }
}
const views = ['FunAnswerView', 'FunAnswerStartView', 'FunAnswerTaskView', 'FunAnswerResultView'] as const
mvc.later(() => import('./live-quiz.views'), PC.FUN_ANSWER, ...views)

const db = new FunAnswerDB()
DB.ins.funAnswerDB = db
spots.add('icon/2240', { func: PC.FUN_ANSWER, shown: () => !!db.infoMsg, red: db.checkRed })

/** Longer than a question with all that follows on it. */
const patience = () => 1000 * (db.answerTime + 15)

export class FunAnswerModule extends Module {
  private silence = -1
  override takeServer = keepFresh({ func: PC.FUN_ANSWER, ask: () => this.requestGetInfo(), on: ['ACTIVE_INFO'] })
  override init() {
    Net.cmds.on(MsgConst.S_FUN_ANSWER_STATUS_MSG, this.responseStatus, this)
  }
  requestGetInfo = () =>
    MsgFun.funAnsewer_FunAnswerGetInfo((info) => {
      db.infoMsg = info.id > 0 ? info : undefined
      mvc.send('FUNANSWER_INFO')
    })
  requestReceiveReward = (task: number) =>
    MsgFun.funAnsewer_FunAnswerReceiveAward(task, ({ id }) => {
      if (db.infoMsg && !db.infoMsg.rewardIds.includes(id)) db.infoMsg.rewardIds.push(id)
      mvc.send('FUNANSWER_INFO')
    })

  // ---- A match

  requestStartMatch() {
    this.follow({ status: SEARCHING, topicNum: 0, topicId: 0, player: [] })
    MsgFun.funAnsewer_FunAnswerMate(
      () => {},
      this,
      () => this.leave(),
    )
  }
  requestSelect = (answer: number) => MsgFun.funAnsewer_FunAnswerSelect(answer, (reply) => mvc.send('FUNANSWER_SELECT', reply.answer))
  requestQuit() {
    if (!db.statusMsg) return
    MsgFun.funAnsewer_FunAnswerQuit(this.requestGetInfo) // what he has answered until now counts
    this.leave()
  }
  /** The server may lose a match, and a cut line the news of its end: once all are there, nobody waits for ever. Whoever is out hears no more. */
  private follow(status: Status) {
    db.statusMsg = status
    if ([COMPLETE, OPEN, SETTLED].includes(status.status)) {
      App.timer.clearTimer(this.silence)
      if (!db.isOut)
        this.silence = App.timer.doOnce(patience(), () => {
          tip('比赛已中断')
          this.leave()
          this.requestGetInfo()
        })
    }
    mvc.send('FUNANSWER_STATUS', status)
  }
  private responseStatus(status: Status) {
    if (!db.statusMsg || db.isOut) return // he has left it, or is falling
    this.follow(status)
    if (status.status === OVER) this.endMatch(TO_THE_END)
  }
  /** Shows how far the player has come. */
  endMatch(type: number) {
    const { statusMsg } = db
    if (!statusMsg) return
    const { topicNum: correctNum } = statusMsg
    db.keepBest(correctNum)
    this.leave()
    mvc.open('FunAnswerResultView', { type, correctNum, quitNum: db.countOut(statusMsg) })
  }
  private leave() {
    App.timer.clearTimer(this.silence)
    db.statusMsg = undefined
    mvc.send('FUNANSWER_INFO')
  }
}
ModuleMgr.funAnswerModule = new FunAnswerModule()
