import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { namedLeaf } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, list, name, text, use } from '#layout'
import { countdown, setButton, tellItem } from '#play'
import type { OnlineRewardDB } from './online-rewards.store'
import './tasks.pictures'

type Reward = ReturnType<OnlineRewardDB['getList']>[number] & { isNext: boolean }
const OnlineRewardItem = cell(
  layout(200, [
    column({ gap: 6, skin: 'common_json.row' }, [
      { titleLb: name('在线999分钟', { w: 170 }) },
      { item: use(ItemCellUI) },
      { timeLb: hint('99:59:59') },
      { getBtn: button('领 取', 'common_json.btn_Small4') },
    ]),
  ]),
  (ui, reward: Reward) => {
    const [item] = reward.items
    ui.titleLb.text = `在线${reward.minute}分钟`
    drawItem(ui.item, item)
    ui.item.setClickHandler(() => tellItem(item!))
    countdown(ui.timeLb, reward.isNext ? reward.end : 0)
    setButton(ui.getBtn, reward)
  },
)
export const OnlineRewardNewViewUI = layout(
  namedLeaf('在线奖励', [
    box({ h: 176 }, [image('taskMain/bg/online.png', { w: 640 })]),
    { durationLb: text('当前累计在线：99时59分59秒', { isHtml: true, align: 'center' }) },
    { list: list(OnlineRewardItem, { w: 630, gap: 12 }) },
    { getBtn: button('一键领取') },
  ]),
)
