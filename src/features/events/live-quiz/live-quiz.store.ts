import { StringUtils } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder } from '#play'
import { DB, factorText, rowsOf } from '#state'
import { getFunAnswersTask } from './live-quiz.tables'

type Status = Reply<'FUN_ANSWER_STATUS_MSG'>
export type QuizPlayer = Status['player'][number]
/** What a match is about: nobody found yet, players come, all are there, a question is open, it has settled, the end. */
export const SEARCHING = 0
export const FOUND = 1
export const COMPLETE = 2
export const OPEN = 21
export const SETTLED = 23
export const OVER = 3
export const CORRECT = 1
const SECONDS = 63002
const PLAYERS = 63003

export class FunAnswerDB {
  /** While a quiz is offered. */
  infoMsg?: Reply<'FUN_ANSWER_GET_INFO'>
  /** While the player is in a match. */
  statusMsg?: Status

  get answerTime() {
    return Number(factorText(SECONDS))
  }
  get matchSize() {
    return Number(factorText(PLAYERS))
  }
  get me() {
    return this.statusMsg?.player.find(({ playerId }) => playerId === DB.ins.playerInfo.playerId)
  }
  /** The question that has settled has put the player out. */
  get isOut() {
    return this.statusMsg?.status === SETTLED && !!this.me?.quit
  }
  /** The answer whose half gives way: the other one of those who stay, also if nobody has chosen it. */
  getQuit() {
    const [one] = this.statusMsg?.player ?? []
    return one && Number((one.answer === CORRECT) === !!one.quit)
  }
  /** How many of a match's players are out. */
  countOut = ({ player }: Status) => this.matchSize - player.filter(({ quit }) => !quit).length
  /** A worse match takes nothing away that an earlier one has earned. */
  keepBest(answersNum: number) {
    if (this.infoMsg && answersNum > this.infoMsg.answersNum) this.infoMsg = { ...this.infoMsg, answersNum }
  }

  getTasks = () => {
    const { id = 0, rewardIds = [], answersNum = 0 } = this.infoMsg ?? {}
    const tasks = rowsOf(getFunAnswersTask(id)?.subId).map(({ id: task, need, sce, reward }) => ({
      name: StringUtils.formate(sce, null, need),
      rate: `(${Math.min(answersNum, need)}/${need})`,
      ...goal({
        items: reward,
        value: answersNum,
        target: need,
        claimed: rewardIds.includes(task),
        claim: () => ModuleMgr.funAnswerModule.requestReceiveReward(task),
        lead: () => mvc.closeView('FunAnswerTaskView'),
      }),
    }))
    return inOrder(tasks)
  }
  checkRed = () => anyToTake(this.getTasks())
}
