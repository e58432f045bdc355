import { ItemCellUI } from '#cells/item-cell.layout'
import { popup, rule, tip } from '#framework/layout/frames'
import { button, column, hint, icon, layout, line, name, passage, price, row, text, use } from '#layout'

/** A piece: what it gives, and what can be done with it. */
export const newEquipInfoViewUI = layout(
  tip({ w: 640 }, [
    row({ w: 540, gap: 18 }, [
      { item: use(ItemCellUI) },
      column({ align: 'left', gap: 6 }, { nameLb: name('', { w: 390 }), kindLb: hint('', { w: 390 }), powerLb: hint('', { w: 390 }) }),
    ]),
    rule(),
    { descLb: passage(6, { w: 560 }) },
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
        btnHelp: button('', 'share_json.share_help'),
      },
    ),
  ]),
)

export const equipProfessionAlertUI = layout(
  popup({ title: '重 置' }, [
    { text: text('', { w: 580, lines: 3, isHtml: true }) },
    line({ gap: 10 }, { imgCost: icon(44), costLb: price('9999/9999') }),
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOk: button('重 置') }),
  ]),
)
