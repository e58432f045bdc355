import { fill } from '#cells/feast'
import { cover } from '#cells/hero-stage'
import { set } from '#set'
import { AffairBookViewUI, AffairBookWordUI, AffairFightFailViewUI, AffairMainViewUI } from './affairs.layout'
import { hang } from './hang'

const hall = () => {
  const ui = new AffairMainViewUI()
  cover(ui.bgImg)
  fill(ui.airBox, 'spark')
  for (const n of [1, 2, 3, 4] as const) {
    const one = ui[`item${n}`]
    one.bgImg.skin = `affair/bg/duty${n}.png`
    one.icon.skin = `affair_json.affair_w${n}`
    one.txtTime.text = `次数：${n === 3 ? 0 : 10}/10`
    one.btnReward.visible = n === 1
    one.imgRed.visible = n === 4
    one.imgFinish.visible = n === 3
    one.btnLink.disabled = n === 3
  }
  hang([ui.item1, ui.item2, ui.item3, ui.item4])
  return ui
}
export const AffairMain = hall
export const AffairFail = () => new AffairFightFailViewUI()

const VERSE = ['对酒当歌，人生几何？', '譬如朝露，去日苦多。']
const RIGHT = ['酒', '露', '苦']
/** Two of three blanks are filled. */
export const AffairBook = () => {
  const ui = new AffairBookViewUI()
  const filled = ['酒', '露', '']
  for (const [row, text] of VERSE.entries())
    for (const [column, word] of [...text].entries()) {
      const one = ui.wordPanel.ac(set(new AffairBookWordUI(), { x: column * 50 + 30, y: row * 60 }))
      const blank = RIGHT.indexOf(word)
      one.blankImg.visible = blank >= 0
      set(one.wordLb, { text: blank >= 0 ? filled[blank]! : word, color: blank >= 0 ? '#b92b20' : '' })
    }
  ui.list.dataSource = ['酒', '月', '露', '苦', '花'].map((word, id) => ({ id: id + 1, word }))
  for (const at of [0, 2]) ui.list.cells[at]!.imgSel.visible = true
  return ui
}
