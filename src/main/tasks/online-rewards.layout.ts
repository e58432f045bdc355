/*
 * Lays out the online-reward page and its rows. The page derives its rows from the store's getList
 * and marks at most one as next; the cell then fills title, item, countdown and button from that
 * row.
 */
import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageWall, stall } from '#cells/sale.layout'
import { button, cell, column, hint, layout, list, name, text, use, whole } from '#layout'
import { countdown, setButton, tellItem } from '#play'
import type { OnlineRewardDB } from './online-rewards.store'

type Reward = ReturnType<OnlineRewardDB['getList']>[number] & { isNext: boolean }
export const OnlineRewardItemUI = layout(224, [
  column({ gap: 6, skin: 'common_json.row' }, [
    { titleLb: name('在线999分钟', { w: 170 }) },
    { item: use(ItemCellUI) },
    { timeLb: hint('99:59:59') },
    { getBtn: button('领 取', 'common_json.btn_Small4') },
  ]),
])
const OnlineRewardItem = cell(OnlineRewardItemUI, (ui, reward: Reward) => {
  // A single item cell stands in the row, so further items of a reward would not be drawn.
  const [item] = reward.items
  ui.titleLb.text = `在线${reward.minute}分钟`
  drawItem(ui.item, item)
  ui.item.setClickHandler(() => tellItem(item!))
  // The countdown gets a server second, not a duration; rows other than the next pass 0.
  countdown(ui.timeLb, reward.isNext ? reward.end : 0)
  setButton(ui.getBtn, reward)
})
export const OnlineRewardNewViewUI = layout(
  whole([
    pageWall(),
    stall(
      'sale/bill/xiaoqiao-hourglass-blue.png',
      '在线奖励',
      [{ durationLb: text('当前累计在线：99时59分59秒', { isHtml: true, w: 330 }) }, { getBtn: button('一键领取') }],
      { list: list(OnlineRewardItem, { y: 4, w: 696, bottom: 0, gap: 10 }) },
    ),
  ]),
)
