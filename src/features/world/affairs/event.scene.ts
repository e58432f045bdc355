/*
 * Shows three still moments of a hearing: its beginning, a speech and the choice of an answer. The
 * layout is built directly, without the live view, so each scene sets by hand what the view would
 * switch on and off.
 */
import { fill } from '#cells/feast'
import { cover } from '#cells/hero-stage'
import { AffairEventViewUI } from './event.layout'

const ANSWERS = ['开仓放粮，先救百姓', '彻查账目，严惩贪吏', '好言安抚，择日再审', '减免三年赋税', '赐还田地，立碑为证', '命乡老共议此事']
const open = () => {
  const ui = new AffairEventViewUI()
  cover(ui.bgImg)
  fill(ui.airBox, 'spark')
  ui.iconRole.skin = 'zhaomu/yuji.png'
  return ui
}
export const AffairEventBegins = () => {
  const ui = open()
  ui.imgStart.visible = true
  ui.boxDialog.visible = false
  return ui
}
export const AffairEventSpeaks = () => {
  const ui = open()
  ui.txtDialog.text = '主公明鉴！连年大旱，颗粒无收，县吏却仍照旧催缴赋税，乡中老幼已无米下锅。草民斗胆击鼓，求主公为我等做主！'
  return ui
}
export const AffairEventAsks = () => {
  const ui = open()
  ui.boxDialog.visible = false
  ui.boxProgress.visible = ui.boxDamage.visible = true
  ui.txtProgress.text = '6000/8000'
  // Fits the text above: 2000 taken from 8000 leaves 6000.
  ui.numDamage.value = -2000
  for (const [i, text] of ANSWERS.entries()) {
    const n = (i + 1) as 1
    ui[`boxTalk${n}`].visible = true
    ui[`txtTalk${n}`].text = text
  }
  ui.selected3.visible = true
  return ui
}
