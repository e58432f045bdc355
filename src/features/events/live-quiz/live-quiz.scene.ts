import { mvc } from '#mvc'
import { server } from '#net/fake'
import { funAnswersLib, funAnswersTask } from '#realm/tables/events/funAnswers'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { itemNew } from '#realm/tables/itemNew'
import { heroes, sampleRows } from '#samples'
import { DB } from '#state'
import './live-quiz.module'
import { COMPLETE, FOUND, OPEN, SETTLED } from './live-quiz.store'
import * as views from './live-quiz.views'

mvc.reg(...Object.values(views))
sampleRows({ factors, fighter, funAnswersLib, funAnswersTask, itemNew, roleInfo })
server.answer = () => ({})

const db = DB.ins.funAnswerDB
const WRONG = 0
const player = heroes.slice(0, 12).map(({ tid }, i) => ({
  playerId: i ? i : DB.ins.playerInfo.playerId,
  answer: i % 3 ? WRONG : 1,
  quit: Number(i % 3 > 0),
  fashionInfo: fighter[tid]!.modelId,
}))
const show = (name: 'FunAnswerView' | 'FunAnswerStartView' | 'FunAnswerTaskView', ...statuses: number[]) => {
  db.infoMsg = { id: 1, rewardIds: [1], answersNum: 5 }
  if (statuses.length) db.statusMsg = { status: 0, topicNum: 0, topicId: 0, player: [] }
  mvc.open(name)
  for (const status of statuses) server.push('FUN_ANSWER_STATUS_MSG', { status, topicNum: 8, topicId: status > COMPLETE ? 10 : 0, player })
  return mvc.getView(name)!.container!
}
export const LiveQuizEntrance = () => show('FunAnswerView')
export const LiveQuiz = () => show('FunAnswerView', FOUND, OPEN)
export const LiveQuizFalls = () => show('FunAnswerView', FOUND, SETTLED)
export const LiveQuizStart = () => show('FunAnswerStartView', FOUND)
export const LiveQuizTasks = () => show('FunAnswerTaskView')
export const LiveQuizResult = () => {
  mvc.open('FunAnswerResultView', { type: 1, correctNum: 10, quitNum: 11 })
  return mvc.getView('FunAnswerResultView')!.container!
}
