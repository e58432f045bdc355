import { drawHero, type Hero } from '#cells/cards'
import { disc } from '#cells/disc.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { air, land, lifeBar } from '#features/pve/land/land.layout'
import { FOOT, foot, heading } from '#framework/layout/frames'
import { alarm, box, button, cell, checkBox, count, image, layout, line, list, name, number, series, text, use, whole } from '#layout'
import './forest.pictures'

/** A hero sent into the forest. */
export interface Sent extends Hero {
  /** Of a hundred. */
  hp: number
  canRise: boolean
}
const LIFE = 91
export const ForestRoleItemUI = layout(126, 152, [
  { hero: use(NewRoleBagCellUI, { y: 0, scale: 0.95, touch: 'none' }) },
  {
    maskImg: image('common/bg/common_roleMask.png', { y: 9, w: 98, h: 98 }),
    gouImg: image('common_json.gou', { y: 36 }),
    resurImg: image('forest_json.revive', { y: 28 }),
    deadLb: alarm('已阵亡', { y: 44, w: 110, align: 'center' }),
  },
  lifeBar('rateImg', LIFE, { bottom: 8 }),
  { cureBox: box({ x: 63, y: 60, w: 0, h: 0, touch: 'none' }, []) },
])
export const ForestRoleItem = cell(ForestRoleItemUI, (ui, hero: Sent) => {
  const hp = Math.min(100, hero.hp)
  drawHero(ui.hero, hero)
  ui.gouImg.visible = ui.selected && hp > 0
  ui.maskImg.visible = ui.selected || hp === 0
  ui.resurImg.visible = hp === 0 && hero.canRise
  ui.deadLb.visible = hp === 0 && !hero.canRise
  ui.rateImg.width = (hp / 100) * LIFE
})

/** Something to use, and how many there are. */
export const ForestToolUI = layout(92, 92, [
  { icon: image('forest_json.drug1', { x: 0, y: 0 }) },
  { numLb: count('', { right: 4, bottom: 0, w: 70, align: 'right', size: 26 }) },
])
const PARTY = 226
/** One's heroes come along the path; whoever bars it stands in the clearing. */
export const ForestMainViewUI = layout([
  { bgImg: land('forest/bg/wood.jpg') },
  { airBox: air() },
  {
    enemyBox: box({ x: 222, y: 330, w: 220, h: 330 }, [
      { nameImg: image('forest_json.sign_1', { x: 2, y: 0 }) },
      { powerTxt: count('', { x: 56, y: 0, w: 160, align: 'left' }) },
      lifeBar('enemyMask', 158, { x: 52, y: 32 }),
      { enemy: box({ x: 110, y: 280, w: 0, h: 0 }, []) },
    ]),
  },
  {
    roleBox: box({ x: 372, y: 590, w: 250, h: 330 }, [
      { role: box({ x: 110, y: 246, w: 0, h: 0 }, []) },
      box({ bottom: 0, w: 240, h: 74, skin: 'common_json.common_bottom' }, [
        { roleName: name('', { x: 0, y: 0, w: 110, align: 'left' }) },
        { rolePower: number('common_json.numberline_power', '', { right: 0, y: -4, w: 96, align: 'right', interval: -12, scale: 0.8 }) },
        lifeBar('roleMask', 158, { bottom: 2 }),
      ]),
    ]),
  },
  {
    dieBox: box({ x: 372, y: 560, w: 0, h: 0, touch: 'none' }, []),
    nextBox: box({ x: 372, y: 560, w: 0, h: 0, touch: 'none' }, []),
    arrowBox: box({ x: 680, y: 920, w: 0, h: 0, touch: 'none', visible: false }, []),
  },
  whole([
    { layerTxt: heading('', { w: 560 }) },
    disc('attrBtn', 'forest_json.attr', '属性', { x: 2, y: 120 }),
    disc('rewardBtn', 'forest_json.reward', '目标', { x: 2, y: 246 }),
    disc('rankBtn', 'forest_json.rank', '排行', { right: 2, y: 120 }),
    disc('shopBtn', 'forest_json.shop', '商店', { right: 2, y: 246 }),
    series('drug', [1, 2, 3], (n) => use(ForestToolUI, { x: 14, bottom: FOOT + PARTY + 14 + 104 * (3 - n) })),
    { skillBtn: use(ForestToolUI, { right: 14, bottom: FOOT + PARTY + 14 }) },
    { tipTxt: text('', { bottom: FOOT + PARTY + 4, w: 480, lines: 2, align: 'center' }) },
    box({ x: 0, right: 0, bottom: FOOT - 12, h: PARTY, skin: 'common/bg/itembg.png' }, [
      { roleList: list(ForestRoleItem, { y: 0, w: 660, h: 152, across: true, gap: 7 }) },
      line({ bottom: -6, h: 44, gap: 10 }, { resurTxt: text('可复活次数：99'), addBtn: button('', 'common_json.btn_add', { scale: 0.8 }) }),
    ]),
    foot([line({ w: 600, h: 76, gap: 26 }, { checkbtn: checkBox('跳过战斗'), goBtn: button('进入下一层') })]),
  ]),
])
