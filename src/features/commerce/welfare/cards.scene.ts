/*
 * Builds the card pages from sample items, without the store or the server modules, by setting the
 * controls that the page classes would set in draw. Each function makes one layout, fills it and
 * hands it to hallWith with its own number. A control renamed in the layouts has to be renamed
 * here too.
 */
import { drawItem } from '#cells/draw-item'
import { items } from '#samples'
import { set } from '#set'
import { drawLifeCard, CardForLifeViewUI as Life, monthcardNewViewUI as Month, WeekCardMainViewUI as Week } from './cards.layout'
import { hallWith } from './sign-in.scene'

export const MonthCards = () => {
  const page = new Month()
  const { itemN1, itemS1, itemS2, itemS3, itemF1 } = page
  for (const [i, cell] of [itemN1, itemS1, itemS2, itemS3, itemF1].entries()) drawItem(cell, items[i + 3])
  set(page.leftN, { text: '剩余29天' })
  page.flagN.visible = true
  page.tipsS1.text = '累充328元可激活\n(128/328)'
  page.tipsF1.text = '激活至尊月卡后可购买'
  page.normalBtn.label = '已领取'
  page.normalBtn.gray = true
  // Hides the marks of the supreme card, so its rewards look unclaimed. The month card's shade and
  // check are left showing, which goes with its gray 已领取 button.
  for (const one of [page.imgMaskS1, page.imgMaskS2, page.imgMaskS3, page.imgGetS1, page.imgGetS2, page.imgGetS3]) one.visible = false
  for (const one of [page.imgMaskF1, page.imgGetF1, page.imgGetF2, page.imgGetF3]) one.visible = false
  page.listF1.dataSource = items.slice(5, 7)
  page.listF2.dataSource = items.slice(8, 11)
  return hallWith(1, page)
}
export const WeekCards = () => {
  const page = new Week()
  page.type1Box1.dataSource = items.slice(3, 6)
  page.type1Box2.dataSource = items.slice(6, 8)
  page.type2Box1.dataSource = items.slice(8, 11)
  page.type2Box2.dataSource = items.slice(11, 15)
  // The first card is shown as bought, with days left and a red dot; the second as still for sale,
  // with a price and no days.
  page.typeLb1.text = '剩余6天可领取'
  page.typeBtn1.label = '领取'
  page.typeBtn1.showPoint = true
  page.typeBtn2.label = '￥68'
  return hallWith(2, page)
}
export const LifeCards = () => {
  const page = new Life()
  const tap = () => {}
  drawLifeCard(page.item1, 1, { items: items.slice(3, 6), label: '120活跃度可领取', red: false, gray: true, tap })
  drawLifeCard(page.item2, 2, { items: items.slice(6, 9), label: '领取', red: true, gray: false, tap })
  drawLifeCard(page.item3, 3, { items: items.slice(8, 10), label: '198元', pays: true, red: false, gray: false, tap })
  drawLifeCard(page.item4, 4, { items: items.slice(11, 15), label: '648元', pays: true, red: false, gray: false, tap })
  return hallWith(3, page)
}
