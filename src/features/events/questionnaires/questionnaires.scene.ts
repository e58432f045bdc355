import { mvc } from '#mvc'
import { factors } from '#realm/tables/factors'
import { items, sampleRows } from '#samples'
import { DB } from '#state'
import './questionnaires.module'
import * as views from './questionnaires.views'

mvc.reg(...Object.values(views))
sampleRows({ factors })
export const Questionnaire = () => {
  DB.ins.questionNewDB.setInfo([{ id: 1, url: 'https://example.com', state: 0, tableData: [{ award: items.slice(0, 7) }] }])
  mvc.open('QuestionNewView', 1)
  return mvc.getView('QuestionNewView')!.container!
}
