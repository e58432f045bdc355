import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { goal, setButton } from '#play'
import { DB, factorText } from '#state'
import { QuestionNewViewUI } from './questionnaires.layout'

const WORDS = 702

export class QuestionNewView extends panel(QuestionNewViewUI)<number> {
  static NAME = 'QuestionNewView'
  override draw() {
    const { ui, param: id } = this
    const { questionNewDB: db } = DB.ins
    const question = db.getInfo(id)
    if (!question) return this.close()
    const { questionNewModule: module } = ModuleMgr
    const row = goal({
      items: question.tableData[0]?.award ?? [],
      value: Number(db.canReceive(id)),
      target: 1,
      claimed: false,
      claim: () => module.claim(id),
      lead: () => module.open(id),
      labels: { take: '领 奖' },
    })
    ui.titleLb.text = factorText(WORDS)
    ui.rewardlist.dataSource = row.items
    setButton(ui.btnGet, row)
  }
}
