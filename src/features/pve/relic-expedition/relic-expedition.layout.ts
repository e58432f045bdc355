import { drawHero, type ShownHero } from '#cells/cards'
import { disc } from '#cells/disc.layout'
import { drawItem, writeName } from '#cells/draw-item'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemCell, ItemJBN2 } from '#cells/item-cell'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { nothing } from '#cells/small-cells.layout'
import { drawStars } from '#cells/stars'
import { air, land, lifeBar } from '#features/pve/land/land.layout'
import { FOOT, foot, nameplate, sheet, strip } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  cell,
  checkBox,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  panel,
  price,
  tab,
  text,
  use,
  whole,
} from '#layout'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state/items'
import './relic-expedition.pictures'

// ---- Which way

/** A gate to one of the ways. */
export interface Way {
  level: number
  items: readonly Item[]
  /** The power that it takes, if it is more than the player has. */
  need?: string
  tap: () => void
}
export const relicSelectItemUI = layout(226, 900, [
  { imgBg: image('relic_json.relic_phase1', { x: 0, y: 0 }) },
  column({ x: 10, w: 206, bottom: 22, gap: 10 }, [
    { rewardLb: text('奖励预览', { w: 200, align: 'center' }) },
    { list: list(ItemJBN2, { w: 190, across: true, gap: 8, showHint: true }) },
    box(
      { w: 206, h: 76 },
      { btnGo: button('进 入', 'common_json.btn_Normal4'), limit: alarm('战力≥9999万解锁', { w: 190, lines: 2, align: 'center' }) },
    ),
  ]),
])
export const RelicSelectItem = cell(relicSelectItemUI, (ui, { level, items, need, tap }: Way) => {
  ui.imgBg.skin = `relic_json.relic_phase${level}`
  ui.list.dataSource = items
  ui.btnGo.visible = !need
  ui.limit.text = need ? `战力≥${need}\n解锁` : ''
  ui.btnGo.setClickHandler(tap)
})
export const RelicSelectViewUI = layout([
  { bgImg: land('relic/bg/ruins.jpg') },
  { airBox: air() },
  whole([
    nameplate('前朝遗迹'),
    box({ y: 100, bottom: FOOT }, [{ list: list(RelicSelectItem, { w: 710, h: 900, across: true, gap: 12, showHint: true }) }]),
    foot([{ tipLb: hint('选定之后，整段征途只走这一条路', { w: 580, align: 'center' }) }]),
  ]),
])

// ---- The road

/** A halt: a pass to force, or a chest in the sand. Its ground lies at (105, 150). */
export const relicStageUI = layout(210, 214, [
  { effmc: box({ x: 105, y: 118, w: 0, h: 0, touch: 'none' }, []) },
  { imgStage: image('relic_json.fort', { y: 22, touch: 'self' }), imgBox: image('relic_json.relic_box1', { y: 52, touch: 'self' }) },
  { arrow: image('relic_json.arrow', { y: 0 }) },
  strip({ bottom: 0, w: 164, h: 38 }, { nameLb: count('第三十二关', { w: 156, align: 'center' }) }),
])
export const HALT = { x: 105, y: 150 }
export const RelicMainViewUI = layout([
  { bgImg: land('relic/bg/road.jpg') },
  { airBox: air() },
  whole([
    { roadPanel: panel({ w: 720, y: 0, bottom: FOOT - 12 }) },
    nameplate('前朝遗迹', 'btnHelp'),
    strip({ x: 0, y: 88, w: 350, h: 44 }, { timeLb: hint('重置倒计时：6天23:59:59', { w: 340, align: 'center' }) }),
    foot([
      line({ w: 600, h: 80, gap: 20 }, [
        column(
          { w: 250, gap: 2 },
          { wayLb: name('王陵之路', { w: 250, align: 'center' }), passedLb: hint('已过32/48关', { w: 250, align: 'center' }) },
        ),
        { btnGo: button('前 进') },
      ]),
    ]),
    disc('btnSupport', 'relic_json.support', '支援', { right: 4, y: 74 }),
    disc('btnGain', 'relic_json.gain', '收获', { x: 4, y: 142 }),
    disc('btnPass', 'relic_json.pass', '战令', { right: 4, y: 200 }),
  ]),
])

// ---- Whoever holds the pass

/** An enemy with what is left of him. */
export interface Guard {
  model: string
  camp: number
  quality: number
  level: number
  stars: number
  hp: number
}
const LIFE = 96
export const relicFighterItemUI = layout(116, 148, [
  { qualityImg: image('share_json.share_fighter_quality4', { y: 0 }), cardIcon: icon(88, { y: 9 }) },
  { maskImg: image('common_json.bagbg', { y: 78, visible: false }), starBox: box({ y: 80, w: 100, h: 20 }, []) },
  {
    campIcon: image('common_json.smallcamp_1', { x: 0, y: 0 }),
    descLabel: count('999级', { right: 6, y: 4, w: 76, align: 'right', size: 21 }),
  },
  lifeBar('bar', LIFE, { bottom: 12 }),
])
export const RelicFighterItem = cell(relicFighterItemUI, (ui, { model, camp, quality, level, stars, hp }: Guard) => {
  ui.qualityImg.skin = `share_json.share_fighter_quality${quality}`
  ui.cardIcon.skin = ImgUrlUtil.getItemIcon(model)
  ui.campIcon.skin = `common_json.smallcamp_${camp}`
  ui.descLabel.text = `${level}级`
  ui.maskImg.visible = stars > 0
  drawStars(ui.starBox, stars)
  ui.bar.width = (LIFE * hp) / 100
})
export const RelicChallangeViewUI = layout(
  sheet({ title: '第三十二关' }, [
    box({ w: 628, h: 250, rim: 0 }, [
      image('relic_json.field'),
      { roleBox: box({ x: 314, y: 226, w: 0, h: 0 }, []) },
      strip({ x: 12, bottom: 12, w: 220, h: 40 }, { powerLb: count('战力：9999万', { w: 210, align: 'center' }) }),
    ]),
    name('敌方阵容'),
    { list: list(RelicFighterItem, { w: 620, h: 148, across: true, gap: 6, showHint: true }) },
    name('通关奖励'),
    { rewardList: list(ItemCell, { w: 600, across: true, gap: 6, showHint: true }) },
    line({ w: 600, h: 76, gap: 30 }, { checkbtn: checkBox('跳过战斗'), btnOK: button('挑 战') }),
  ]),
)

// ---- A trader in the desert

/** Goods on sale. */
export interface Goods {
  item: Item
  cost: Item
  sold: boolean
  tap: () => void
}
export const relicEventItemUI = layout(196, 262, [
  image('common_json.row', { x: 0, y: 0, w: 196, h: 262 }),
  { item: use(ItemCellUI, { y: 10 }), nameLb: caption(126, 54) },
  {
    btnBuy: button('', 'common_json.btn_17', { bottom: 12 }),
    costBox: line({ bottom: 18, w: 140, h: 50, gap: 4, touch: 'none' }, { icon: icon(36), costLb: price('99999') }),
  },
  { imgMask: image('common/bg/common_roleMask.png', { x: 4, y: 4, w: 188, h: 254 }), imgOut: image('common_json.sellout', { y: 24 }) },
])
export const RelicEventItem = cell(relicEventItemUI, (ui, { item, cost, sold, tap }: Goods) => {
  drawItem(ui.item, item)
  writeName(ui.nameLb, item.id)
  ui.icon.skin = ImgUrlUtil.getMiddleItemById(cost.id)
  ui.costLb.text = String(cost.num)
  ui.imgMask.visible = ui.imgOut.visible = sold
  ui.btnBuy.touchEnabled = !sold
  ui.btnBuy.setClickHandler(tap)
})
export const relicEventViewUI = layout(
  sheet({ title: '大漠行商' }, [
    box({ w: 628, h: 250, rim: 0 }, [
      image('relic_json.field'),
      image('relic_json.merchant', { x: 20, bottom: 6 }),
      { roleBox: box({ x: 270, y: 232, w: 0, h: 0 }, []) },
      box({ x: 316, y: 26, w: 292, h: 112, skin: 'relic_json.says' }, { talkLb: text('走过路过，千万不要错过~', { w: 240, lines: 2 }) }),
    ]),
    { list: list(RelicEventItem, { w: 620, h: 534, gap: 10 }) },
  ]),
)

// ---- Friends

/** Somebody who could come along, or whom the player could lend. */
export interface Supporter extends Row {
  name: string
  hero: ShownHero
  power: string
  /** "来自好友：…" */
  from: string
}
const SUPPORT = 620
export const relicSupportItemUI = layout(SUPPORT, 128, [
  image('common_json.row', { w: SUPPORT, h: 126 }),
  { headItem: use(NewRoleBagCellUI, { x: 14, y: 12, scale: 0.82, touch: 'none' }) },
  {
    nameLb: name('', { x: 134, y: 14, w: 250, align: 'left' }),
    fightVal: text('战斗力：9999.99万', { x: 134, y: 48, w: 280, align: 'left', size: 23 }),
    fromLb: hint('', { x: 134, y: 82, w: 290, align: 'left' }),
  },
  { btnGo: button('已雇佣', 'common_json.btn_Small4', { right: 18, w: 160 }) },
])
const RelicSupportItem = cell(relicSupportItemUI, (ui, one: Supporter) => {
  drawHero(ui.headItem, one.hero)
  ui.headItem.txtName.visible = false
  ui.nameLb.text = one.name
  ui.fightVal.text = `战斗力：${one.power}`
  ui.fromLb.text = one.from
  setButton(ui.btnGo, one)
  ui.btnGo.showPoint = false
})
export const relicSupportViewUI = layout(
  sheet({ title: '支援' }, [
    { tabBtn: tab('好友支援,我的支援', 'common_json.tab_12', { w: 440, h: 62 }) },
    { tips: hint('雇佣的武将仅在本次征途中助战', { w: SUPPORT, align: 'center' }) },
    box(
      { w: SUPPORT, h: 640 },
      { list: list(RelicSupportItem, { w: SUPPORT, h: 640, gap: 4 }), noneTips: nothing('暂无可雇佣的武将，多结交些好友吧') },
    ),
    { showLb: text('最大雇佣数量：3/3') },
  ]),
)
