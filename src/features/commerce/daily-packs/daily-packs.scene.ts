import { items } from '#samples'
import { SuperAffordableDailyViewUI as Daily } from './daily-packs.layout'

const PACKS = [
  ['scroll-red', '招贤特惠礼包', '¥6', '5折'],
  ['gem-blue', '宝石特惠礼包', '¥30', '3折'],
  ['helmet-green', '装备特惠礼包', '¥68', ''],
  ['egg-plum', '神兽特惠礼包', '¥128', '2100%'],
  ['royalChest-gold', '至尊自选特惠礼包', '¥328', ''],
] as const
/** Bought once, bought out, cheaper, free of limits. */
export function packs() {
  return PACKS.map(([look, name, label, tag], i) => ({
    look,
    name,
    tag,
    items: items.slice(i + 2, i + 5 + (i % 3)),
    limit: `限购${i === 4 ? 0 : 3}/3`,
    tap: () => {},
    ...(i === 4 ? { state: 'done' as const, label: '已购完' } : { state: 'open' as const, label }),
  }))
}
export const SuperAffordableDailyView = () => {
  const ui = new Daily()
  ui.endTime.text = '今日剩余：23时59分'
  ui.redFree1.visible = true
  ui.list.dataSource = packs()
  return ui
}
