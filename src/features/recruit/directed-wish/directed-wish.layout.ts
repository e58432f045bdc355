import { drawItem, writeName } from '#cells/draw-item'
import { chests } from '#cells/goals.layout'
import { ItemJBN3 } from '#cells/item-cell'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { sideDiscs } from '#cells/side-discs'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { banner, stageFor } from '#features/recruit/card-table/host'
import { sheet, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, title, use, whole } from '#layout'
import './directed-wish.pictures'

/** The wish stands on the stage; beneath it is what comes with every few wishes. */
export const FixedBonusViewUI = layout(
  whole([
    { stage: stageFor({ y: 290, bottom: 560 }), imgGoods: icon(220, { bottom: 760 }) },
    { imgTitle: banner('fixedBonus_json.title') },
    strip({ y: 246, w: 330, h: 40, touch: 'none' }, { txtTime: count('', { w: 316, align: 'center' }) }),
    {
      boxVow: box({ bottom: 720, w: 240, h: 290 }, [
        image('fixedBonus_json.vow', { y: 0 }),
        title('点击许愿', { bottom: 0, size: 40, w: 230 }),
      ]),
    },
    { btnHelp: button('', 'share_json.share_help', { x: 108, y: 180 }) },
    { sides: sideDiscs(4, { right: 8, bottom: 600 }) },
    { goods: list(ItemJBN3, { x: 16, bottom: 600, w: 84, h: 172 }) },
    { txtName: title('', { bottom: 520, w: 320, size: 40 }) },
    { boxProgress: box({ bottom: 372, w: 660, h: 150 }, [chests(640)]) },
    line(
      { bottom: 334, w: 680, gap: 20 },
      { txtTimes: count('已许愿999次'), txtResCcyTimes: count('今日剩余玉币招募次数：99次', { isHtml: true }) },
    ),
    drawBar({ bottom: 190 }, ['许愿一次', '许愿十次']),
    { txtSelfNum: hint('', { bottom: 146, w: 600, align: 'center', isHtml: true }) },
  ]),
)

export interface Pick {
  item: { id: number; num: number; type: number }
  selected: boolean
  come: boolean
  tap: () => void
}
export const FixedBonusPrayItemUI = layout(118, 176, [
  { cell: use(ItemCellUI, { y: 2, touch: 'none' }), txtName: caption(118, 52) },
  { selectBox: image('common_json.chosen', { y: 0 }), imgGou: image('common_json.gou', { y: 36 }) },
  { imgYzm: image('fixedBonus_json.come', { y: 22, visible: false }) },
])
const FixedBonusPrayItem = cell(FixedBonusPrayItemUI, (ui, { item, selected, come, tap }: Pick) => {
  drawItem(ui.cell, { ...item, num: 1 })
  writeName(ui.txtName, item.id)
  ui.selectBox.visible = ui.imgGou.visible = selected
  ui.imgYzm.visible = ui.cell.gray = come
  ui.setClickHandler(tap)
})
export const FixedBonusPrayViewUI = layout(
  sheet({ title: '选择武将' }, [{ list: list(FixedBonusPrayItem, { w: 620, h: 560 }) }, { btnOK: button('确 认') }]),
)
