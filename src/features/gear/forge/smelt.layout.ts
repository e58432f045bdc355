import { ItemCell7 } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { BENEATH, leaf, popup } from '#framework/layout/frames'
import { box, button, checkBox, grid, hint, image, layout, line, list, row, series, text, use } from '#layout'
import { EquipCell3UI, ForgeSelItem, MANY, places } from './pieces.layout'

/** Pieces to melt down; the last chosen one lies in the furnace. */
export const ForgeSubPage2UI = layout(
  leaf(
    [
      box({ w: 648, h: 190, skin: 'forge_json.altar', rim: 0 }, [
        image('forge_json.furnace', { y: 14, w: 170, h: 170 }),
        {
          itemCell: use(EquipCell3UI, { y: 50, scale: 0.75, touch: 'none' }),
          effBox: box({ x: 324, y: 95, w: 0, h: 0, touch: 'none' }, []),
        },
        {
          btnSet: button('设置', 'common_json.btn_Small4', { x: 12, bottom: 10 }),
          btnTips: button('', 'share_json.share_help', { right: 10, y: 10 }),
        },
      ]),
      { places: places() },
      box([{ list: list(ForgeSelItem, MANY), nonBox: use(ShowNoneViewUI, { visible: false }) }]),
      { selLb: hint('已选：15/15', { w: 620, align: 'right' }) },
      row(
        { h: 76 },
        {
          btnAuto: button('快速选中', 'common_json.btn_15'),
          btnCancel: button('取消选中', 'common_json.btn_10', { w: 180 }),
          btnGo: button('熔 炼'),
        },
      ),
    ],
    BENEATH,
  ),
)
export const ForgeSmeltViewUI = layout(
  popup({ title: '熔炼' }, [
    { tips: text('将当前选中装备熔炼可获得以下物品', { w: 600, lines: 2, align: 'center' }) },
    { list: list(ItemCell7, { w: 604, gap: 3, across: true, showHint: true }) },
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnGo: button('确 定') }),
  ]),
)
/** Each in its grade's colour. */
const GRADES = [
  ['白色装备', '#828282'],
  ['绿色装备', '#4c8b72'],
  ['蓝色装备', '#4483a8'],
  ['紫色装备', '#a660bb'],
] as const
/** Grades to be chosen with one tap, and melted down as they come. */
export const ForgeSmeltSetViewUI = layout(
  popup({ title: '熔炼设置' }, [
    text('手动熔炼：可快速选中勾选的品质装备'),
    text('自动熔炼：获得勾选的品质装备会被自动熔炼'),
    grid(
      2,
      { w: 420, gap: 12 },
      series('c', [0, 1, 2, 3], (n) => checkBox(GRADES[n][0], { labelColors: GRADES[n][1] })),
    ),
    { btnGo: button('确 定') },
  ]),
)
