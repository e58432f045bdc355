import { player } from '#samples'
import { drill } from './drill'
import { LegionPracticeMainViewUI, LegionPracticeRecordViewUI } from './practice.layout'

const yard = () => {
  const ui = new LegionPracticeMainViewUI()
  ui.drillBox.ac(drill())
  ui.btnRecord.redDot.visible = ui.btnTreasure.redDot.visible = true
  return ui
}
export const LegionPracticeEasy = () => {
  const ui = yard()
  for (const [i, camp] of [ui.easyBox.camp1, ui.easyBox.camp2, ui.easyBox.camp3].entries()) {
    const share = [1, 0.62, 0.08][i]!
    camp.rateImg.width *= share
    camp.rateLb.text = `${Math.round(share * 100)}%`
    camp.passedImg.visible = share === 1
    camp.maskImg.visible = i === 1
    camp.btnGo.label = share === 1 ? '扫 荡' : '挑 战'
  }
  return ui
}
export const LegionPracticeHard = () => {
  const ui = yard()
  ui.easyBox.visible = false
  ui.hardBox.visible = true
  ui.diffLb.text = '难度：天下无敌'
  ui.hardBox.camp5.rateImg.width *= 0.4
  ui.hardBox.camp5.rateLb.text = '40%'
  ui.hardBox.camp5.passedImg.visible = false
  return ui
}
export const LegionPracticeRecordView = () => {
  const ui = new LegionPracticeRecordViewUI()
  ui.list.dataSource = Array.from({ length: 9 }, (_, i) => ({
    time: `12-${20 + i}\n20:59`,
    text: `<font color="#a5281d">${player}</font>挑战${'魏蜀吴'[i % 3]}营，识破值<font color="#4c8b72">+${99_999 - i}</font>`,
  }))
  return ui
}
