import { ModuleMgr, mvc } from '#mvc'
import { questionnaireList, tax } from '#realm/tables/events/questionnaire'
import { factors } from '#realm/tables/factors'
import { parameter } from '#realm/tables/parameter'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#windows/views'
import { BuyWin } from '#windows/buy-win'
import './exchange.module'
import { QuestionView } from './exchange.views'

mvc.reg(QuestionView, BuyWin)
const questionnaire = { 1: { id: 1, type: 1, beginTime: '1969-01-01', endTime: '2099-01-01' } }
sampleRows({ factors, parameter, questionnaire, questionnaireList, tax })
const db = DB.ins.exchangeDB
export const Questions = () => {
  db.initQuestion()
  mvc.open(QuestionView)
  return mvc.getView(QuestionView)!.container!
}
export const Taxes = () => {
  db.init()
  db.left = 10
  ModuleMgr.exchangeModule.buyGold()
  return mvc.getView(BuyWin)!.container!
}
