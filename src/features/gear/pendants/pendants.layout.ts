import { ItemCellUI } from '#cells/item-cell.layout'
import { exhibit, rule, sheet, tip } from '#framework/layout/frames'
import { button, cell, hint, layout, line, list, name, row, tab, text, use } from '#layout'
import { attrText, getAttrName } from '#state'
import { attrEntry, skillEntry } from './entries.layout'

const link = (label: string) => button(label, 'common_json.btn_16', { w: 170 })
export const PreciousSkillItem = skillEntry(580)
/** What can be done with it. */
export interface Action {
  label: string
  tap: () => void
}
const ActionCell = cell(layout(138, 62, { btn: button('合 成', 'common_json.btn_Small4', { w: 138 }) }), (ui, { label, tap }: Action) => {
  ui.btn.label = label
  ui.btn.setClickHandler(tap)
})

/** A pendant: what it gives, and what can be done with it. */
export const PreciousInfoVewUI = layout(
  tip({ w: 660 }, [
    exhibit(580, { item: use(ItemCellUI) }, { nameLb: name(), kindLb: hint(), powerLb: hint() }),
    { attrList: list(attrEntry(580, 0), { w: 580, h: 142, gap: 2 }) },
    { skillList: list(PreciousSkillItem, { w: 580, h: 218, gap: 6 }) },
    { stoneItem: list(PreciousSkillItem, { w: 580, h: 106 }) },
    line(
      { w: 580, gap: 14 },
      {
        attrLine: link('属性预览'),
        skillLine: link('技能预览'),
        shopLine: link('宝石商店'),
        imgTrialHelp: button('', 'share_json.share_help'),
      },
    ),
    { rule: rule() },
    { actions: list(ActionCell, { w: 580, h: 62, gap: 8, across: true }) },
  ]),
)

const RangeRow = cell(
  layout(480, row({ skin: 'common_json.row' }, [{ nameLb: name('', { w: 190 }), rangeLb: text('', { w: 220, align: 'right' }) }])),
  (ui, { id, min, max }: { id: number; min: number; max: number }) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    ui.rangeLb.text = `${attrText(id, min)}～${attrText(id, max)}`
  },
)
/** Between what the attributes of a kind lie. */
export const PreciousAttrPreViewUI = layout(
  sheet({ title: '属性预览' }, [{ titleLb1: name('', { w: 480, align: 'center' }) }, { list: list(RangeRow, { w: 480, h: 560, gap: 6 }) }]),
)
export const GRADES = ['初级', '中级', '高级', '超级', '究级']
/** Every skill that a pendant may have, by grade. */
export const PreciousSkillPreViewUI = layout(
  sheet({ title: '技能预览' }, [
    { tabBtn: tab(GRADES.join(), 'common_json.tab_7', { w: 600 }) },
    { list: list(PreciousSkillItem, { w: 600, h: 660, gap: 6 }) },
  ]),
)
