import { drawItem, writeName } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { popup, rule, sheet, tip } from '#framework/layout/frames'
import { button, cell, column, hint, icon, layout, line, list, name, price, row, text, use } from '#layout'
import type { EquipDataVo } from '#state'

/** A piece: what it gives, and what can be done with it. */
export const newEquipInfoViewUI = layout(
  tip({ w: 640 }, [
    row({ w: 540, gap: 18 }, [
      { item: use(ItemCellUI) },
      column({ align: 'left', gap: 6 }, { nameLb: name('', { w: 390 }), kindLb: hint('', { w: 390 }), powerLb: hint('', { w: 390 }) }),
    ]),
    rule(),
    { attrLb: text('', { w: 540, lines: 6, isHtml: true }) },
    { suitLb: text('', { w: 540, lines: 3, isHtml: true }) },
    { inscription: text('', { w: 540, lines: 2, isHtml: true }) },
    line(
      { w: 560, gap: 10 },
      { btnDown: button('卸 下', 'common_json.btn_Small4', { w: 130 }), btnUp: button('更 换', 'common_json.btn_Small4', { w: 130 }) },
    ),
    line(
      { w: 560, gap: 10 },
      {
        btnStrong: button('强 化', 'common_json.btn_Small4', { w: 130 }),
        btnForge: button('精 炼', 'common_json.btn_Small4', { w: 130 }),
        btnInscribe: button('铭 刻', 'common_json.btn_Small4', { w: 170 }),
      },
    ),
  ]),
)

export interface Candidate {
  piece: EquipDataVo
  attr: string
  more: string
  inscription: string
  tap: () => void
}
const EquipChangeItem2 = cell(
  layout(
    620,
    row({ skin: 'common_json.row', gap: 14 }, [
      { item: use(ItemCellUI) },
      column(
        { align: 'left', gap: 2 },
        { equipName: name('', { w: 300 }), attrLb: hint('', { w: 300 }), attrLb2: hint('', { w: 300 }), attrLb3: hint('', { w: 300 }) },
      ),
      { getBtn: button('穿 戴', 'common_json.btn_Small4') },
    ]),
  ),
  (ui, { piece, attr, more, inscription, tap }: Candidate) => {
    drawItem(ui.item, piece)
    writeName(ui.equipName, piece.itemId)
    ui.attrLb.text = attr
    ui.attrLb2.text = more
    ui.attrLb3.text = inscription
    ui.getBtn.setClickHandler(tap)
  },
)
export const newEquipChangeViewUI = layout(
  sheet({ title: '装备穿戴' }, [
    row({ w: 600, gap: 18 }, [
      { item: use(ItemCellUI) },
      column({ align: 'left', gap: 4 }, { equipName: name('未穿戴装备哦！', { w: 440 }), attrLb: hint('', { w: 440 }) }),
    ]),
    rule(),
    { list: list(EquipChangeItem2, { w: 626, h: 640, gap: 6 }) },
    { tipsLb: text('暂无可替换装备，可前往星楼获取', { w: 560, align: 'center' }), btnGo: button('前往星楼', 'common_json.btn_15') },
  ]),
)

export const equipProfessionAlertUI = layout(
  popup({ title: '重 置' }, [
    { text: text('', { w: 580, lines: 3, isHtml: true }) },
    line({ gap: 10 }, { imgCost: icon(44), costLb: price('9999/9999') }),
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOk: button('重 置') }),
  ]),
)
