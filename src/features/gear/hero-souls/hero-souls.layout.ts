import { ImgUrlUtil } from '#cells/img-url-util'
import './hero-souls.pictures'
import { GainCell, RaiseUI } from '#cells/raise.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { drawPlace, NewRoleEquipItemUI, PAGE } from '#features/heroes/hero/hero.layout'
import { blankHint, dusk, exhibit, rule, sheet, strip, tip } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, line, list, name, passage, row, series, tab, text, use, whole } from '#layout'
import { DB } from '#state'
import type { GeneralSoulData } from './hero-souls.store'

export const drawSoul = (ui: InstanceType<typeof NewRoleEquipItemUI>, soul: GeneralSoulData, stars = soul.star, tap?: () => void) => {
  const { icon = '', quality = 10 } = soul.config ?? {}
  drawPlace(ui, { id: 'soul', icon: ImgUrlUtil.getItemIcon(icon), q: quality / 10, stars: Math.max(0, stars), tap })
}
export const nameOf = ({ star, config }: GeneralSoulData, stars = star) => `${stars > 0 ? `${stars}星` : '初始'}${config?.name ?? ''}`

const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8] as const
export const GeneralSoulViewUI = layout(720, PAGE, [
  strip(
    { y: 22, w: 672, h: 256 },
    series('item', SLOTS, (_, i) => use(NewRoleEquipItemUI, { x: 46 + 160 * (i % 4), y: i < 4 ? 18 : 138 })),
  ),
  {
    oneKeyOff: button('一键卸下', 'common_json.btn_16', { x: 34, y: 298 }),
    btnSoul: button('武魂殿', 'common_json.btn_15', { y: 298 }),
    oneKeyOn: button('一键穿戴', 'common_json.btn_17', { right: 34, y: 298 }),
  },
])
/** One of them, small: a tap turns to it. */
const GeneralSoulAddItemUI = layout(77, 77, [
  { place: use(NewRoleEquipItemUI, { scale: 0.74 }), lockImg: image('common_json.lock', { w: 34, h: 34, touch: 'none' }) },
  { chosen: image('common_json.chosen', { w: 77, h: 77, touch: 'none' }) },
])
export const drawSmallPlace = (
  ui: InstanceType<typeof GeneralSoulAddItemUI>,
  { soul, isOpen, isChosen, tap }: { soul?: GeneralSoulData; isOpen: boolean; isChosen: boolean; tap: () => void },
) => {
  if (soul) drawSoul(ui.place, soul, soul.star, tap)
  else drawPlace(ui.place, { id: 'soul', tap })
  ui.place.addImg.visible = isOpen && !soul
  ui.lockImg.visible = !isOpen
  ui.chosen.visible = isChosen
}
/** All places of a hero, above the souls for one of them. */
export const GeneralSoulPanelUI = layout(620, [
  column({ gap: 10 }, [
    { nameTxt: name('', { w: 600, align: 'center' }) },
    row(
      { w: 620, gap: 0 },
      series('slot', SLOTS, () => use(GeneralSoulAddItemUI)),
    ),
  ]),
])

export const GeneralSoulBagItemUI = layout(136, 150, {
  place: use(NewRoleEquipItemUI, { y: 6 }),
  nameLb: hint('', { y: 112, w: 134, align: 'center' }),
})
const GeneralSoulBagItem = cell(GeneralSoulBagItemUI, (ui, { soul, tap }: { soul: GeneralSoulData; tap: () => void }) => {
  drawSoul(ui.place, soul, soul.star, tap)
  ui.place.quaImg.gray = ui.place.equipIcon.gray = !soul.isActive
  ui.place.redImg.visible = soul.canAdvance
  ui.nameLb.text = soul.config?.name ?? ''
})
export const GeneralSoulMainViewUI = layout(
  sheet({ title: '武魂殿' }, [
    { lvLb: name('', { w: 600, align: 'center' }) },
    { list: list(GeneralSoulBagItem, { w: 620, h: 640, gap: 12 }) },
    { btnPro: button('加成预览', 'common_json.btn_15') },
  ]),
)

const head = () => exhibit(560, { item: use(NewRoleEquipItemUI) }, { nameLb: name(), typeLb: hint() })
export const GeneralSoulShowTipsViewUI = layout(
  tip({ w: 640 }, [
    head(),
    { curDesc: text('', { w: 540, lines: 2 }) },
    rule(),
    { descLb: passage(7) },
    {
      btnBox: line(
        { w: 540, h: 66, gap: 18 },
        {
          btnOff: button('卸 下', 'common_json.btn_16'),
          btnChange: button('更 换', 'common_json.btn_16'),
          btnUp: button('升 星', 'common_json.btn_New4'),
          btnAct: button('激 活', 'common_json.btn_New4'),
        },
      ),
    },
  ]),
)
export const GeneralSoulUpPrevViewUI = layout(
  sheet({ title: '武魂升星' }, [head(), { proLabel: text('', { w: 580, lines: 2 }) }, { raise: use(RaiseUI) }]),
)
export const GeneralSoulResultViewUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 330, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 560, w: 640, gap: 12, skin: 'common/bg/itembg.png' }, [
        line({ w: 560, h: 110, gap: 40 }, [
          { lItem: use(NewRoleEquipItemUI) },
          { arrow: image('common_json.btn_common_arrow2') },
          { rItem: use(NewRoleEquipItemUI) },
        ]),
        { rName: name('', { w: 560, align: 'center' }) },
        { descLabel: text('', { w: 560, lines: 2, align: 'center' }) },
      ]),
      { bottomBox: blankHint(900) },
    ]),
  ]),
)

export const GeneralSoulProItemUI = layout(
  600,
  row({ w: 600, skin: 'common_json.row' }, [{ lvTxt: name('', { w: 110 }), proTxt: text('', { w: 430 }) }]),
)
const GeneralSoulProItem = cell(GeneralSoulProItemUI, (ui, { lv, extraDes }: { lv: number; extraDes: string }) => {
  ui.lvTxt.text = `${lv}级`
  ui.proTxt.text = extraDes
  ui.proTxt.color = DB.ins.generalSoulDB.fighterSoulLevel >= lv ? '#4c8b72' : '#6e6c6c'
})
export const GeneralSoulProViewUI = layout(
  sheet({ title: '加成预览' }, [
    { tabList: tab('属性总览,等级加成', 'common_json.tab_12', { w: 600 }) },
    { soulLvTxt: name('', { w: 600, align: 'center' }) },
    box(
      { w: 600, h: 380 },
      {
        proList: list(GainCell, { w: 600, h: 380 }),
        lvList: list(GeneralSoulProItem, { w: 600, h: 380 }),
        noneBox: use(ShowNoneViewUI, { visible: false }),
      },
    ),
  ]),
)
