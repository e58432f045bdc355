import { packs } from './daily-packs.scene'
import { DailyPreferViewUI } from './prefer.layout'

export const DailyPrefer = () => {
  const ui = new DailyPreferViewUI()
  ui.txtDays.text = '打包购买剩余可领天数：<font color="#6dc9a4">15/15</font>'
  ui.list.dataSource = packs().map((pack) => ({ ...pack, tag: '', limit: '每日1次' }))
  return ui
}
