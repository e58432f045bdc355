import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { GlobalFuc } from '#play'
import { DB, getParameterSec } from '#state'
import { ANSWERS, QuestionViewUI } from './exchange.layout'

const db = DB.ins.exchangeDB

/** Asks one question after the other; the last answer sends them all. */
export class QuestionView extends panel(QuestionViewUI) {
  static NAME = 'QuestionView'
  private given: number[] = []
  override onOpen() {
    this.given = []
    super.onOpen()
  }
  override draw() {
    const { ui, given } = this
    const questions = [...db.questionMap.values()]
    if (!db.currCfg) return this.close()
    const { ask = '', answers = [] } = questions[Math.min(given.length, questions.length - 1)] ?? {}
    ui.numLb.text = `第${Math.min(given.length + 1, questions.length)}问，共${questions.length}问`
    ui.askLb.text = ask
    for (const [i, place] of ANSWERS.entries()) {
      const button = ui[`answer${place}`]
      button.visible = i < answers.length
      button.label = answers[i] ?? ''
      button.setClickHandler(() => this.choose(i))
    }
    ui.rewardlist.dataSource = GlobalFuc.showReward2((getParameterSec(0, 38) ?? '').split(';'), false)
  }
  private choose(answer: number) {
    const { given } = this
    if (given.length === db.questionMap.size) given.pop() // on their way, or refused: then the last one sends them again
    given.push(answer)
    if (given.length === db.questionMap.size) ModuleMgr.exchangeModule.sendQuestion(given)
  }
}
