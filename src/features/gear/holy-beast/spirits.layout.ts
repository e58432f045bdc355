import { drawSkill } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { drawItem, writeName } from '#cells/draw-item'
import { ItemJBN } from '#cells/item-cell'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { AttrRow } from '#cells/raise.layout'
import { nothing } from '#cells/small-cells.layout'
import { exhibit, sheet, tip } from '#framework/layout/frames'
import { box, button, cell, checkBox, column, hint, image, layout, line, list, name, row, tab, text, use } from '#layout'
import type { getGodBeastLing } from '#state'

interface One {
  configId: number
  tap: () => void
  /** While spirits are chosen to be taken apart. */
  pick?: { isChosen: boolean; tap: () => void }
}
/** A tap on its picture tells more about it; on its mark, it is chosen. */
export const holyBeastBagItemUI = layout(120, 152, {
  item: use(ItemCellUI, { y: 0, touch: 'none' }),
  nameLb: caption(114, 32),
  check: checkBox('', { x: 78, y: 2 }),
})
const HolyBeastBagItem = cell(holyBeastBagItemUI, (ui, one: One | undefined) => {
  const { configId: id = 0, tap, pick } = one ?? {}
  drawItem(ui.item, one && { id, num: 1 })
  if (one) writeName(ui.nameLb, id)
  else ui.nameLb.text = ''
  ui.check.visible = !!pick
  ui.check.selected = !!pick?.isChosen
  ui.check.setClickHandler(() => pick?.tap())
  ui.onClickHandler = ({ target }) => void (ui.check.contains(target) || tap?.())
})
const spirits = (h: number) => list(HolyBeastBagItem, { w: 620, h, gap: 5, align: 'left' })

export const holyBeastBagViewUI = layout(
  sheet({ title: '灵兽背包' }, [
    box({ w: 624, h: 640 }, { list: spirits(640), noneLb: nothing('还没有空闲的兽灵，先去孵化灵蛋吧') }),
    box(
      { w: 620, h: 76 },
      {
        btnGet: button('分 解', 'common_json.btn_10'),
        selBox: line(
          { w: 620, h: 76, gap: 24 },
          {
            btnCancel: button('取 消', 'common_json.btn_15'),
            btnAuto: button('快速选中', 'common_json.btn_Normal4'),
            btnBreak: button('分 解', 'common_json.btn_New4'),
          },
        ),
      },
    ),
  ]),
)
export const HolyBeastBagSelViewUI = layout(
  sheet({ title: '快速选中' }, [
    line({ w: 500, h: 60, gap: 60 }, { q30: checkBox('蓝色'), q40: checkBox('紫色') }),
    { btnGo: button('确 定') },
  ]),
)
export const holyBeastBreakRewardViewUI = layout(
  sheet({ title: '分解' }, [
    text('当前选中兽灵分解可获得以下物品', { align: 'center' }),
    { list: list(ItemJBN, { w: 600, across: true, gap: 8 }) },
    line({ w: 600, h: 76, gap: 40 }, { closeBtn: button('取 消', 'common_json.btn_10'), btnGet: button('确 定') }),
  ]),
)
export const holyBeastIllustratedViewUI = layout(
  sheet({ title: '兽灵图鉴' }, [{ tabBtn: tab('初始,满星', 'common_json.tab_12', { w: 600 }) }, { list: spirits(160) }]),
)

export const HolyBeastTipsViewUI = layout(
  tip({ w: 620 }, [
    exhibit(540, { item: use(ItemCellUI) }, { nameLb: name(), stateLb: hint() }),
    column({ align: 'left', gap: 6 }, { skillLb: name('', { w: 540 }), skillDesc: text('', { w: 540, lines: 2 }) }),
    column({ gap: 4 }, { attrLb: hint('', { w: 540, align: 'left' }), attrPLb: hint('', { w: 540, align: 'left' }) }),
    {
      btnBox: line(
        { w: 540, h: 66, gap: 18 },
        {
          btnOff: button('卸 下', 'common_json.btn_16'),
          btnOn: button('入 驻', 'common_json.btn_Small4'),
          btnUp: button('升 星', 'common_json.btn_New4'),
        },
      ),
    },
  ]),
)

const StarUI = layout(
  270,
  column({ gap: 6 }, { item: use(ItemCellUI), nameLb: name('', { w: 270, align: 'center' }), descLb: hint('', { w: 270, lines: 3 }) }),
)
export const drawStar = (ui: InstanceType<typeof StarUI>, { id, skill }: NonNullable<ReturnType<typeof getGodBeastLing>>) => {
  drawItem(ui.item, { id, num: 1 })
  writeName(ui.nameLb, id)
  drawSkill(skill, undefined, undefined, ui.descLb)
}
export const holyBeastStarUpViewUI = layout(
  sheet({ title: '灵兽升星', gap: 12 }, [
    row({ w: 620, gap: 10 }, [{ hbItem1: use(StarUI) }, image('common_json.btn_common_arrow2'), { hbItem2: use(StarUI) }]),
    hint('主动加成'),
    { attr1: list(AttrRow, { w: 560, h: 38 }) },
    hint('被动加成'),
    { attrP1: list(AttrRow, { w: 560, h: 38 }) },
    { cost: use(CostItem2UI), btnGo: button('升 星') },
  ]),
)
