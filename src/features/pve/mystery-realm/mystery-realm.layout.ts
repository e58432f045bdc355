import { disc } from '#cells/disc.layout'
import { ItemCell } from '#cells/item-cell'
import { air, land } from '#features/pve/land/land.layout'
import { foot, nameplate, sheet, strip, tools } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, panel, series, text, use, whole } from '#layout'
import { ISLETS, LAST, MAP } from './islets'
import './mystery-realm.pictures'

/** An islet with what happens on it. Its middle is that of its grass. */
export const MysteryStageItemUI = layout(180, 246, [
  {
    boxCotent: box({ x: 0, y: 0, w: 180, h: 246, touch: 'through' }, [
      { iconStage: image('mystery_json.mystery_stage1', { y: 88 }) },
      {
        icon: image('mystery_json.mystery_shop', { y: 46, visible: false }),
        boxEntity: box({ x: 90, y: 134, w: 0, h: 0, visible: false }, []),
      },
      {
        imgBorder: image('mystery_json.mystery_border2', { bottom: 34, w: 150, h: 36, visible: false }),
        txtName: name('', { bottom: 34, w: 140, h: 36, align: 'center', size: 22, visible: false }),
      },
      {
        boxPower: line(
          { bottom: 0, w: 170, h: 34, gap: 2 },
          {
            iconPower: image('mystery_json.mystery_powerIcon'),
            txtPower: count('', { h: 34 }),
          },
        ),
      },
      { imgArrow: image('mystery_json.mystery_arrow', { y: -28, visible: false }) },
      { clickBox: image('common/bg/blank.png', { x: 0, y: 30, w: 180, h: 200, touch: 'self' }) },
    ]),
  },
  { imgStage0: image('mystery_json.mystery_stage0', { y: 88 }) },
])
const NODES = Array.from({ length: LAST - 1 }, (_, i) => i + 1)
/** Where the middle of an islet's grass lies in its own layout. */
const GRASS = { x: 90, y: 130 }
/** What `stagePanel` holds. `item1` to `item22` are the islets, by their nodes. */
export const MysteryMapUI = layout(MAP.width, MAP.height, [
  { ropeBox: box({ x: 0, y: 0, w: MAP.width, h: MAP.height, touch: 'none' }, []) },
  {
    maxBox: box({ y: 30, w: 400, h: 380 }, [
      image('mystery/bg/gate.png', { y: 10 }),
      { stageMaxItem: use(MysteryStageItemUI, { y: 110 }) },
      { boxEff1: box({ x: 0, y: 230, w: 190, h: 130 }, { imgT1: text('前往普通秘境', { bottom: 0, w: 180, align: 'center' }) }) },
      { boxEff2: box({ right: 0, y: 230, w: 190, h: 130 }, { imgT2: text('前往终极秘境', { bottom: 0, w: 180, align: 'center' }) }) },
    ]),
  },
  series('item', NODES.toReversed(), (n) => use(MysteryStageItemUI, { x: ISLETS[n]![0] - GRASS.x, y: ISLETS[n]![1] - GRASS.y })),
  { headIconBox: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
])

const BAR = 380
const chest = (n: 1 | 2 | 3) => series('barItem', [n], () => use(BarItemUI, { x: (n * BAR) / 3 - 84, y: 0 }))
const BarItemUI = layout(84, 96, [
  { imgBg: image('mystery_json.mystery_yuan2', { y: 0, touch: 'self' }) },
  { txtLayer: count('', { bottom: 0, w: 84, align: 'center' }) },
])
export const MysteryMainViewUI = layout([
  { bgImg: land('mystery/bg/heaven.jpg') },
  { airBox: air() },
  whole([
    { stagePanel: panel({ w: 720, y: 0, bottom: 126 }) },
    nameplate('黄天秘境', 'btnHelp'),
    box({ x: 10, y: 98, w: 420, h: 148, skin: 'common/bg/itembg.png', rim: 14 }, [
      box({ x: 0, bottom: 0, w: BAR, h: 22 }, [
        image('common_json.rateBg', { w: BAR }),
        { imgBar: image('common_json.rate', { x: 4, w: BAR - 8 }) },
      ]),
      chest(1),
      chest(2),
      chest(3),
    ]),
    strip({ right: 6, y: 20, w: 330, h: 40 }, { txtTime: hint('', { w: 320, align: 'center' }) }),
    { iconBox: image('mystery_json.box', { right: 14, y: 76, touch: 'self' }) },
    { btnReset: button('重 置', 'common_json.btn_16', { right: 10, y: 190, visible: false }) },
    foot([
      tools([
        disc('btnMed', 'mystery_json.med', '药品'),
        disc('btnGain', 'mystery_json.gain', '锦囊'),
        disc('btnFighter', 'mystery_json.fighter', '武将'),
        disc('btnShop', 'mystery_json.goods', '商店'),
      ]),
    ]),
  ]),
])

/** A place in the enemy's formation, and who stands there. */
export interface Foe {
  picture?: string
  name?: string
  level?: number
  stars?: number
}
const MysteryEnemyItem = cell(
  layout(196, 172, [
    { groundImg: image('mystery_json.mystery_stage1', { y: 70, w: 150, h: 104 }) },
    { roleImg: icon(10, { y: 0, w: 150, h: 142 }) },
    { nameLb: count('', { bottom: 0, w: 190, align: 'center' }) },
  ]),
  (ui, { picture, name = '', level = 0 }: Foe) => {
    ui.groundImg.alpha = picture ? 1 : 0.4
    ui.roleImg.skin = picture ? `figure/${picture}.png` : ''
    ui.nameLb.text = picture ? `${name} ${level}级` : ''
  },
)
export const MysteryFightViewUI = layout(
  sheet({ title: '武将' }, [
    name('敌方阵容'),
    box({ w: 628, h: 560, rim: 0 }, [
      image('mystery/bg/field.png', { w: 628, h: 560 }),
      { listFighter: list(MysteryEnemyItem, { w: 604, h: 540, gap: 8 }) },
    ]),
    name('奖励'),
    { listReward: list(ItemCell, { w: 560, across: true, gap: 6, showHint: true }) },
    { btnOK: button('进入战斗') },
  ]),
)
