import { CostItem2UI } from '#cells/costs.layout'
import { ItemCell7 } from '#cells/item-cell'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { BENEATH, leaf, popup } from '#framework/layout/frames'
import { box, button, hint, icon, image, layout, line, list, price, row, series, text, use } from '#layout'
import { EquipCell3UI, ForgeSelItem, MANY, places } from './pieces.layout'

const SPOTS = [
  { x: 92, y: 166 },
  { x: 267, y: 10 },
  { x: 442, y: 166 },
] as const
export const MIDDLE = { x: 267, y: 166 }
/** Three equal pieces around the fire, and what they become. */
export const ForgeSubPage1UI = layout(
  leaf(
    [
      box({ w: 648, h: 290, skin: 'forge_json.altar', rim: 0 }, [
        series('slot', [0, 1, 2], (n) => image('common_json.quality0', { ...SPOTS[n], alpha: 0.6 })),
        { furnace: image('forge_json.furnace', { y: 126 }), c3: use(EquipCell3UI, MIDDLE) },
        series('c', [0, 1, 2], (n) => use(EquipCell3UI, { ...SPOTS[n], touch: 'self' })),
        { effBox: box({ x: MIDDLE.x + 57, y: MIDDLE.y + 57, w: 0, h: 0, touch: 'none' }, []) },
        { btnTips: button('', 'share_json.share_help', { right: 10, y: 10 }) },
      ]),
      { places: places() },
      box([{ list: list(ForgeSelItem, MANY), nonBox: use(ShowNoneViewUI, { visible: false }) }]),
      box({ h: 40 }, { tips: hint('放入三件相同的装备', { w: 400, align: 'center' }), costBox: use(CostItem2UI) }),
      row(
        { h: 76 },
        {
          btnAll: button('全部合成', 'common_json.btn_15', { guide: '天工炉合成全部' }),
          btnAuto: button('一键合成', 'common_json.btn_Normal4', { guide: '点击一键合成' }),
          btnGo: button('合 成'),
        },
      ),
    ],
    BENEATH,
  ),
)
/** Spend this and make these? */
export const ForgeCombineViewUI = layout(
  popup({ title: '合成' }, [
    line({ gap: 6 }, [text('是否消耗'), { c1: icon(36), n1: price(), c2: icon(36), n2: price() }, text('及材料合成以下装备')]),
    { list: list(ItemCell7, { w: 604, gap: 3, across: true, showHint: true }) },
    line(
      { gap: 40 },
      { btnCancel: button('取 消', 'common_json.btn_10'), btnGo: button('确 定', 'common_json.btn_9', { guide: '天工炉确定合成' }) },
    ),
  ]),
)
