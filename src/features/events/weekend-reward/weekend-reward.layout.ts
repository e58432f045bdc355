import { drawItem } from '#cells/draw-item'
import { feast, showpiece } from '#cells/feast.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemCellUI } from '#cells/item-cell.layout'
import { FOOT } from '#framework/layout/frames'
import { box, button, cell, image, layout, list, redDot, title, use, whole } from '#layout'
import { tapPrize } from '#play/rows'
import type { Item } from '#state'
import './weekend-reward.pictures'

export const WeekendRewardItemUI = layout(214, 440, [
  { imgBg: image('weekendReward_json.weekendReward_item') },
  { txtName: title('周六豪礼', { y: 66, w: 190, align: 'center', size: 38 }) },
  { cell: use(ItemCellUI, { y: 146, scale: 1.3 }) },
  { imgGeted: image('feast_json.taken', { bottom: 24, visible: false }) },
  {
    btnOK: button('领 取', 'common_json.btn_New4', { bottom: 26 }),
    btnNot: button('周日领取', 'common_json.btn_grey', { bottom: 26, w: 184, h: 62 }),
  },
  { red: redDot({ right: 12, y: 340 }) },
])
export interface Gift {
  day: string
  items: Item[]
  /** In place of the first of them. */
  icon?: string
  /** `late`: its day has passed. */
  state: 'take' | 'done' | 'late' | 'later'
  tap: () => void
}
export const WeekendRewardItem = cell(WeekendRewardItemUI, (ui, { day, items, icon, state, tap }: Gift) => {
  ui.txtName.text = `${day}豪礼`
  const [item] = items
  drawItem(ui.cell, item && icon ? { id: item.id, num: 1 } : item)
  if (icon) ui.cell.icon.skin = ImgUrlUtil.getItemIcon(icon)
  ui.cell.setClickHandler(() => item && tapPrize({ state: 'open', label: '', items, tap }))
  ui.btnOK.setClickHandler(tap)
  ui.imgBg.skin = state === 'take' ? 'weekendReward_json.weekendReward_today' : 'weekendReward_json.weekendReward_item'
  ui.imgGeted.visible = state === 'done' || state === 'late'
  ui.imgGeted.skin = state === 'late' ? 'weekendReward_json.weekendReward_overdue' : 'feast_json.taken'
  ui.btnOK.visible = ui.red.visible = state === 'take'
  ui.btnNot.visible = state === 'later'
  ui.btnNot.label = `${day}领取`
})
/** A page of the welfare hub: a day on the river. */
export const WeekendRewardViewUI = layout([
  ...feast('weekendReward/bg/bg.jpg'),
  whole([
    image('weekendReward_json.title', { x: 8, y: 14, w: 350, h: 90 }),
    showpiece(FOOT + 500, '今日：周六豪礼'),
    box({ x: 0, right: 0, h: 456, bottom: FOOT + 36, touch: 'through' }, [
      { list: list(WeekendRewardItem, { w: 690, h: 450, gap: 20, across: true, align: 'center' }) },
    ]),
  ]),
])
