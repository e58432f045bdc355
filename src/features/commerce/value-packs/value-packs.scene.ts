import { packs } from '#features/commerce/daily-packs/daily-packs.scene'
import { PacksUI } from './value-packs.layout'

export const WeekGiftView = () => {
  const ui = new PacksUI()
  ui.endTime.text = '剩余时间：6天23时59分'
  const [first, ...rest] = packs()
  ui.list.dataSource = [{ ...first!, name: '每周免费礼包', state: 'take', label: '免费领取', tag: '' }, ...rest]
  return ui
}
