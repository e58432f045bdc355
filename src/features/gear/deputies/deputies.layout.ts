import { drawItem, writeName } from '#cells/draw-item'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { RaiseUI } from '#cells/raise.layout'
import { poster } from '#cells/sale.layout'
import { change, rule, sheet, tip } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, line, list, name, row, stack, text, use } from '#layout'
import { mvc } from '#mvc'
import type { DeputyRow } from '#state'

/** His poster, in the colour of his camp. The dark ground carries the words until it is in. */
const head = () =>
  box({ w: 620, h: 250 }, [
    image('common_json.common_bottom', { w: 600, h: 230 }),
    poster('sale/poster/liaohua--green.png'),
    { starBox: box({ x: 28, bottom: 24, w: 100, h: 22 }, []) },
  ])
const skill = () =>
  row({ w: 560, gap: 18, align: 'left' }, [
    { skillIcon: icon(82) },
    column({ gap: 2, align: 'left' }, { skillName: name('', { w: 440, size: 26 }), skillDesc: text('', { w: 440, lines: 2 }) }),
  ])
export const AttendantMainViewUI = layout(
  sheet({ title: '副将' }, [
    head(),
    { skillBox: skill() },
    { raise: use(RaiseUI) },
    line(
      { h: 66, gap: 18 },
      {
        btnBook: button('图 鉴', 'common_json.btn_16'),
        btnOff: button('卸 下', 'common_json.btn_16'),
        btnChange: button('更 换', 'common_json.btn_16'),
      },
    ),
  ]),
)
export const AttendantShowTipsViewUI = layout(
  tip({ w: 700 }, [
    head(),
    { attrLb: text('', { w: 560, lines: 2 }) },
    rule(),
    stack({ w: 590, h: 220, gap: 18 }, [
      box({ w: 590, h: 114 }, { skillBox: skill(), plainLb: hint('橙色及以上的副将带有技能', { w: 560, align: 'center' }) }),
      {
        btnBox: line(
          { w: 590, h: 66, gap: 10 },
          {
            btnCome: button('来 源', 'common_json.btn_Small4'),
            btnDel: button('分 解', 'common_json.btn_Small4'),
            btnTrans: button('转 化', 'common_json.btn_Small4'),
            btnUse: button('上 阵', 'common_json.btn_Small4'),
          },
        ),
      },
    ]),
  ]),
)
export const AttendantChangePreViewUI = layout(
  sheet({ title: '副将转化' }, [
    change(
      600,
      { lItem: use(ItemCellUI), sourceName: name('', { w: 220, align: 'center' }) },
      { rItem: use(ItemCellUI), targetName: name('', { w: 220, align: 'center' }) },
    ),
    { costBox: line({ h: 44, gap: 8 }, { costImg: icon(40), costLab: text('', { isHtml: true }) }) },
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOk: button('转 化') }),
  ]),
)

const AttendantBookItem = cell(layout(116, 168, { item: use(ItemCellUI, { y: 0 }), nameLb: caption(116) }), (ui, conf: DeputyRow) => {
  drawItem(ui.item, { id: conf.id, num: 1 })
  writeName(ui.nameLb, conf.id)
  ui.setClickHandler(() => mvc.open('AttendantShowTipsView', { conf }))
})
export const AttendantBookViewUI = layout(
  sheet({ title: '副将图鉴' }, [{ campBox: box({ w: 620, h: 66 }, []) }, { list: list(AttendantBookItem, { w: 620, h: 520, gap: 8 }) }]),
)
