import { disc } from '#cells/disc.layout'
import { ItemJBN3 } from '#cells/item-cell'
import { air, land } from '#features/pve/land/land.layout'
import { FOOT, foot, nameplate, sheet, tools } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, line, list, name, number, redDot, series, text, use, whole } from '#layout'
import type { Item } from '#state/items'
import '#battle/result/result.pictures'
import './totem-trial.pictures'

/** A camp's pillar, and when one may wake it. */
export const TotemFightEntryItemUI = layout(230, 404, [
  { imgBuild: image('totemFight_json.totemFight_camp1', { y: 0, touch: 'self' }) },
  { headBox: box({ right: 0, y: 196, w: 92, h: 92 }, [image('common_json.headFrame', { w: 92, h: 92 }), { imgHead: icon(78) }]) },
  { iconCamp: image('totemFight_json.totemFight_campIcon1', { right: 14, y: 226 }) },
  box({ bottom: 0, w: 224, h: 84, skin: 'common_json.common_bottom', rim: 4 }, [
    column(
      { gap: 0 },
      {
        txtName: name('魏国・阵营', { w: 214, align: 'center' }),
        txtDesc: text('周一、三、五、日开启', { w: 214, align: 'center', size: 21 }),
      },
    ),
  ]),
  { imgRed: redDot({ x: 158, y: 10 }) },
])
/** The five pillars around the fire. */
const PILLARS = { 5: [245, 196], 1: [4, 330], 2: [486, 330], 3: [92, 720], 6: [398, 720] } as const
type Camp = keyof typeof PILLARS
const pillar = (camp: Camp) => use(TotemFightEntryItemUI, { x: PILLARS[camp][0], y: PILLARS[camp][1] })
const times = () =>
  column({ x: 20, w: 300, gap: 2 }, [
    line({ h: 44, gap: 8 }, { txtTimes: text('挑战次数：99/99'), btnAdd: button('', 'common_json.btn_add', { scale: 0.85 }) }),
    { txtBuyTimes: hint('剩余可购买次数：99', { w: 290, align: 'center', isHtml: true }) },
  ])
export const TotemFightEntryViewUI = layout([
  { bgImg: land('totemFight/bg/gorge.jpg') },
  { airBox: air() },
  series('build', [5, 1, 2], pillar),
  { fireBox: air() },
  series('build', [3, 6], pillar),
  whole([
    nameplate('图腾试炼', 'btnHelp'),
    foot([
      times(),
      tools([disc('btnRank', 'totemFight_json.rank', '排行'), disc('btnTq', 'totemFight_json.privilege', '特权')], { x: 330 }),
    ]),
  ]),
])

/** A length of the pillar: whoever beats its guardian wakes it. */
export interface Layer {
  layerId: number
  camp: number
  /** 1: next, 2: cleared, 3: locked. */
  state: 1 | 2 | 3
  power: string
  items: readonly Item[]
  isFirst: boolean
  tap: () => void
}
const LABELS = ['挑 战', '扫 荡', '未开启'] as const
const SKINS = ['common_json.btn_New4', 'common_json.btn_15', 'common_json.btn_grey'] as const
export const TotemFightLayerItemUI = layout(704, 129, [
  box({ x: 120, right: 0, y: 4, h: 121, skin: 'common/bg/itembg.png', rim: 10 }, []),
  { blockImg: image('totemFight_json.block1_1', { x: 0, y: 0 }) },
  { numLayer: number('totemFight_json.totemFight_num', 99, { x: 166, y: 4, w: 60, align: 'center', interval: -8, scale: 0.84 }) },
  { txtPower: text('推荐战力：9999万', { x: 234, y: 10, w: 280, h: 32, align: 'left', size: 22 }) },
  { list: list(ItemJBN3, { x: 176, y: 42, w: 340, h: 80, across: true, gap: 4, align: 'left', showHint: true }) },
  {
    btnOk: button('挑 战', 'common_json.btn_New4', { right: 22, y: 34, w: 150 }),
    imgF: image('totemFight_json.totemFight_fr', { right: 8, y: 8 }),
  },
  { imgRed: redDot({ right: 14, y: 26 }) },
])
export const TotemFightLayerItem = cell(TotemFightLayerItemUI, (ui, { layerId, camp, state, power, items, isFirst, tap }: Layer) => {
  ui.numLayer.value = layerId
  ui.blockImg.skin = `totemFight_json.block${camp}_${state}`
  ui.txtPower.text = `推荐战力：${power}`
  ui.list.dataSource = items
  ui.btnOk.label = LABELS[state - 1]!
  ui.btnOk.skin = SKINS[state - 1]!
  ui.imgF.visible = isFirst
  ui.btnOk.setClickHandler(tap)
})
const HEAD = 300
export const TotemFightMainViewUI = layout([
  { bgImg: land('totemFight/bg/gorge.jpg') },
  { airBox: air() },
  whole([
    { imgFighter: image('role/battleResult/zhangfei.png', { x: 10, y: 40, w: 300, h: 284 }) },
    nameplate('图腾试炼'),
    box({ right: 10, y: 96, w: 400, h: 176, skin: 'common/bg/itembg.png' }, [
      column({ gap: 8 }, [
        line({ h: 54, gap: 12 }, [{ iconCamp: image('totemFight_json.totemFight_campIcon1') }, name('属性克制', { size: 28 })]),
        { txtDesc: text('', { w: 340, lines: 2, align: 'center' }) },
      ]),
    ]),
    { list: list(TotemFightLayerItem, { w: 704, y: HEAD, bottom: FOOT - 10, gap: 0 }) },
    foot([times(), { btnOK: button('一键挑战', 'common_json.btn_9', { right: 0 }) }]),
  ]),
])

export const TotemFightBuyViewUI = layout(
  sheet({ title: '购买' }, [
    { text: text('', { w: 600, lines: 4, align: 'center', isHtml: true }) },
    { txtTimes: hint('剩余购买次数：99') },
    { btnLink: button('前往获取特权', 'common_json.btn_15', { w: 230 }) },
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 定') }),
  ]),
)
