/*
 * Describes two windows as trees of parts: the details of a piece of equipment, and the question
 * before its inscription is rolled again. The keys in braces are the names by which the views
 * reach a part to fill, hide or tap it. Texts marked `isHtml` take font tags, which the
 * inscription needs to be coloured when it fits the wearer.
 */
import { ItemCellUI } from '#cells/item-cell.layout'
import { exhibit, popup, tip } from '#framework/layout/frames'
import { box, button, hint, icon, layout, line, name, passage, price, stack, text, use } from '#layout'

/** A piece: what it gives, and what can be done with it. */
export const newEquipInfoViewUI = layout(
  tip({ w: 640 }, [
    exhibit(560, { item: use(ItemCellUI) }, { nameLb: name(), kindLb: hint(), powerLb: hint() }),
    { descLb: passage(6, { w: 560 }) },
    box(
      { w: 560, h: 62 },
      {
        imgType: icon(40, { x: 0 }),
        inscription: text('', { x: 48, w: 508, h: 62, lines: 2, isHtml: true, verticalAlign: 'middle' }),
        uniEffBox: box({ x: 280, y: 31, w: 0, h: 0, touch: 'none' }, []),
      },
    ),
    line(
      { w: 560, gap: 10 },
      { btnDown: button('卸 下', 'common_json.btn_Small4', { w: 130 }), btnUp: button('更 换', 'common_json.btn_Small4', { w: 130 }) },
    ),
    line(
      { w: 560, gap: 10 },
      {
        btnStrong: button('强 化', 'common_json.btn_Small4', { w: 130, guide: '点击强化' }),
        btnForge: button('精 炼', 'common_json.btn_Small4', { w: 130 }),
        /** Writes on it for whom it is best, or writes that anew. */
        resetLink: button('铭 刻', 'common_json.btn_Small4', { w: 170 }),
        imgTrialHelp: button('', 'share_json.share_help'),
      },
    ),
  ]),
)

/**
 * `ownBox` holds both the hero's label and his icon, so one switch shows or hides that whole line.
 * `uniEffBox` lies outside the stack, takes no room and lets touches through.
 */
export const equipProfessionAlertUI = layout(
  popup({ title: '重置' }, [
    box({ w: 580, h: 116 }, [
      stack({ w: 580, h: 100, gap: 8 }, [
        { ownBox: line({ w: 580, h: 44, gap: 6, align: 'left' }, { ownLb: text(''), curType: icon(40) }) },
        line({ w: 580, h: 44, gap: 6, align: 'left' }, { text: text('', { isHtml: true }), imgType: icon(40) }),
      ]),
      { uniEffBox: box({ w: 0, h: 0, touch: 'none' }, []) },
    ]),
    line({ gap: 10 }, { imgCost: icon(44), costLb: price('9999/9999') }),
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOk: button('重 置') }),
  ]),
)
