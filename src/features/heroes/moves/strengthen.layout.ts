import { drawItem } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { NewRoleMovesMainItemUI } from '#cells/moves-cell.layout'
import { amountLine } from '#cells/number-step.layout'
import { RaiseUI } from '#cells/raise.layout'
import { nothing } from '#cells/small-cells.layout'
import { exhibit, popup, sheet } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, line, list, name, row, text, use } from '#layout'
import { mvc } from '#mvc'
import { ItemInfo } from '#state'
import type { Teacher } from './learning'

export const NewRoleMovesStrongItem = cell(
  layout(118, 158, [
    { itemCell: use(ItemCellUI, { y: 0 }), checkBox: image('common_json.gou', { right: 0, y: 0, visible: false, touch: 'none' }) },
    { itemNum: hint('', { y: 118, h: 36, align: 'center' }) },
  ]),
  (ui, { id, move, chosen, held, choose }: Teacher & { choose: () => void }) => {
    drawItem(ui.itemCell, move ? new ItemInfo(move.tableId, 1, false, move.id) : { id, num: 1 })
    ui.checkBox.visible = chosen > 0
    ui.itemNum.text = move ? '详情' : `${chosen}/${held}`
    ui.itemNum.setClickHandler(() => (move ? mvc.open('NewRoleMovesInfoView', [move, false, false]) : choose()))
    ui.itemCell.movesItem.touch = 'none' // a tap chooses it
    ui.itemCell.setClickHandler(choose)
  },
)
/** A move learns from books and from others. */
export const NewRoleMovesStrongViewUI = layout(
  popup({ title: '招式强化', gap: 10 }, [
    row({ w: 620, gap: 20 }, [
      { item: use(NewRoleMovesMainItemUI) },
      column({ align: 'left', gap: 4 }, { nameLb: name('', { w: 460 }), strongLb: text('', { w: 460 }), secondLb: hint('', { w: 460 }) }),
    ]),
    rate(620),
    { raise: use(RaiseUI) },
    image('common_json.line'),
    line(
      { w: 620, h: 64, gap: 20 },
      { selectBtn: button('品 质', 'common_json.btn_15'), oneKeyBtn: button('一键添加', 'common_json.btn_15') },
    ),
    box({ w: 628, h: 322 }, { list: list(NewRoleMovesStrongItem, { w: 628, h: 322, gap: 6 }), noneLb: nothing('暂无可用于强化的材料') }),
  ]),
)

export const NewMovesSelectItemViewUI = layout(
  sheet({ title: '获取材料' }, [
    exhibit(600, { goodscell: use(ItemCellUI) }, { goodsname: name(), goodstext: text('', { lines: 2 }) }),
    hint('请选择数量'),
    amountLine('btnSubTen', 'btnMinus', 'txtNum', 'btnAdd', 'btnAddTen'),
    { btnbuy: button('确 定', 'common_json.btn_Normal4') },
  ]),
)
