import { feast } from '#cells/feast.layout'
import { rewards } from '#cells/item-cell'
import { sheetTabs } from '#cells/page-tabs'
import { FOOT, folding, foot } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, list, name, price, row, whole } from '#layout'
import { type Row, setButton } from '#play'
import { head } from './themed-activity.layout'

export const SubjectActShopItemUI = layout(
  676,
  row({ skin: 'common_json.row', gap: 10 }, [
    column({ gap: 4, align: 'left' }, [{ buyLb: hint('总限购99/99次', { w: 440, align: 'left' }) }, { list: rewards(460) }]),
    box({ w: 168, h: 90 }, [
      { btn: button('免费', 'common_json.btn_Small4', { w: 160 }), btnGoodsOK: button('99999', 'common_json.btn_Normal4', { w: 164 }) },
      { iconCost: icon(36, { x: 8 }), getImg: image('common_json.sellout') },
    ]),
  ]),
)
export const SubjectActShopItem = cell(SubjectActShopItemUI, (ui, gift: Row & { limit: string; coin?: string }) => {
  const isFree = gift.state === 'take'
  ui.buyLb.text = gift.limit
  ui.list.dataSource = gift.items
  ui.btn.visible = isFree
  ui.btnGoodsOK.visible = gift.state === 'open'
  ui.iconCost.visible = gift.state === 'open' && !!gift.coin
  ui.iconCost.skin = gift.coin ?? ''
  ui.getImg.visible = gift.state === 'done'
  setButton(isFree ? ui.btn : ui.btnGoodsOK, gift)
})
export const SubjectActTaskItemUI = layout(
  676,
  row({ skin: 'common_json.row', gap: 10 }, [
    column({ gap: 4, align: 'left' }, [
      row({ w: 470, gap: 6 }, [
        { txtName: name('完成99次精英副本挑战', { w: 340, size: 24 }) },
        { txtNum: price('999/999', { w: 120, align: 'right' }) },
      ]),
      { list: rewards(460) },
    ]),
    { btnReceive: button('领 取', 'common_json.btn_Small4', { w: 150 }) },
  ]),
)
export const SubjectActTaskItem = cell(SubjectActTaskItemUI, (ui, task: Row & { name: string; rate: string }) => {
  ui.txtName.text = task.name
  ui.txtNum.text = task.rate
  ui.list.dataSource = task.items
  setButton(ui.btnReceive, task)
})
const TOP = 330
const page = { x: 4, right: 4, y: TOP, bottom: FOOT - 8, skin: 'common/bg/common_bg23.png' } as const
export const SubjectActShopViewUI = layout([
  ...feast('subjectAct/bg/sujectAct_MainBg1.jpg'),
  whole([...head(), folding(Infinity, box(page, [column([{ list: list(SubjectActShopItem, { w: 676, gap: 8 }) }])])), foot([])]),
])
const TASKS = 730
export const SubjectActTaskViewUI = layout([
  ...feast('subjectAct/bg/task_bg1.jpg'),
  whole([
    ...head(),
    box({ x: 4, right: 4, bottom: FOOT - 8, h: TASKS, touch: 'through' }, [
      box({ x: 0, right: 0, y: 50, bottom: 0, skin: 'common/bg/common_bg23.png' }, [
        column([{ list: list(SubjectActTaskItem, { w: 676, gap: 8 }) }]),
      ]),
      { tab: sheetTabs({ w: 400, y: 0 }) },
    ]),
    foot([]),
  ]),
])
