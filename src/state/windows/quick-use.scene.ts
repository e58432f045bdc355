import { items } from '../samples'
import { drawItem } from './draw-item'
import { QuickItemAlertUI as Alert } from './quick-use.layout'

export const QuickItemAlertUI = () => {
  const ui = new Alert()
  const { id, num } = items[2]!
  drawItem(ui.cell, { id, num: 1 })
  ui.nums.text = `x${num}`
  return ui
}
