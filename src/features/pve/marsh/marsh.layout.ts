/*
 * Lays out the windows of the marsh: the map with its islets, the fight against one foe, the
 * altar, the merchant and the weekly tasks. Layouts name the parts that a view fills later; the
 * cells defined here, for grades, awards and goods, also hold the function that draws one entry
 * into its parts. The map takes its size and the place of the boat from `./map`, so figures set by
 * that file's positions fit the picture. Boxes without width or height serve as anchor points for
 * figures and effects.
 */
import { disc } from '#cells/disc.layout'
import { drawItem, writeName } from '#cells/draw-item'
import { chests, rate } from '#cells/goals.layout'
import { legionBattleRoleHead } from '#cells/hero-cells'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { MissionCell } from '#cells/mission.layout'
import { FOOT, foot, nameplate, sheet, strip, tools } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, panel, price, text, use, whole } from '#layout'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state/items'
import { ALTAR, MAP } from './map'
import './marsh.pictures'

/** Somebody hides on this islet. */
export const YunMengRoleItemUI = layout(224, 255, [
  { headBox: box({ x: 112, y: 208, w: 0, h: 0, touch: 'none' }, []) },
  { typeImg2: image('yunMeng_json.yunMeng_img15', { bottom: 0 }) },
  {
    typeBox: box({ x: 24, y: 180, w: 176, h: 92, touch: 'none' }, [
      { typeImg1_1: image('yunMeng_json.yunMeng_img31', { bottom: 0 }) },
      {
        typeImg1: image('yunMeng_json.yunMeng_img16', { y: 0, scale: 0.8 }),
        typeLb: count('战力:9999万', { bottom: 12, w: 166, align: 'center', size: 22 }),
      },
    ]),
  },
  { clickImg: image('common/bg/blank.png', { x: 0, y: 0, w: 224, h: 255, touch: 'self' }) },
  { resetBtn: button('', 'yunMeng_json.reset', { right: 0, y: 150 }) },
])
/** What `mapPanel` holds; the figures are put into `npcBox`. */
export const YunMengMapUI = layout(MAP.width, MAP.height, [
  { mapImg: image('yunMeng/bg/map.jpg', { x: 0, y: 0, w: MAP.width, h: MAP.height }) },
  { boatImg: image('yunMeng_json.boat', { x: ALTAR[0] - 230, y: ALTAR[1] + 96 }) },
  { npcBox: box({ x: 0, y: 0, w: MAP.width, h: MAP.height, touch: 'through' }, []) },
  { mistBox: box({ x: 0, y: 0, w: MAP.width, h: MAP.height, touch: 'none' }, []) },
])

/** How many of a grade are left. */
export interface Grade {
  /**
   * The number is put into the skin name, so 14 shows `yunMeng_img14`; a grade beyond these needs
   * a picture of its own.
   */
  badge: 14 | 15 | 16 | 17 | 18
  label: string
  tap: () => void
}
/**
 * The label is read as HTML, so whoever fills it can colour the number that is left, and must keep
 * plain text free of markup.
 */
export const YunMengTabItemUI = layout(142, 104, [
  { img: image('yunMeng_json.yunMeng_img15', { y: 0 }) },
  strip({ bottom: 0, w: 142, h: 38 }, { lb: text('逃兵 (剩余:99)', { w: 140, align: 'center', size: 21, isHtml: true }) }),
])
const YunMengTabItem = cell(YunMengTabItemUI, (ui, { badge, label, tap }: Grade) => {
  ui.img.skin = `yunMeng_json.yunMeng_img${badge}`
  ui.lb.text = label
  ui.setClickHandler(tap)
})
/**
 * Height of the row of grades. The row starts at `FOOT - 12` and is 124 high, so its upper edge
 * lies at `FOOT + 112`, which is where `mapPanel` ends. Both use this constant, so map and row
 * keep meeting if it changes.
 */
const TABS = 124
export const YunMengMainViewUI = layout([
  whole([
    { mapPanel: panel({ x: 0, right: 0, y: -200, bottom: FOOT + TABS - 12 }) },
    nameplate('云梦泽', 'btnHelp'),
    box({ x: 0, right: 0, bottom: FOOT - 12, h: TABS, skin: 'common/bg/itembg.png', rim: 0 }, [
      { tabList: list(YunMengTabItem, { w: 716, h: 104, across: true, gap: 1 }) },
    ]),
    foot([
      tools([
        disc('altarBtn', 'yunMeng_json.altar', '祭坛'),
        disc('taskBtn', 'yunMeng_json.task', '任务'),
        disc('shopBtn', 'yunMeng_json.shop', '商店'),
        disc('sweepBtn', 'yunMeng_json.sweep', '扫荡'),
      ]),
    ]),
  ]),
])

/** What a fight brings; some of it is marked. */
export interface Award {
  item: Item
  /**
   * Shows the mark from `yunMeng_json.first` in the corner of the cell.
   */
  isShow: boolean
}
/**
 * The mark stands after the item so that it is drawn on top of it.
 */
export const YunMengActItemUI = layout(114, 114, [{ item: use(ItemCellUI) }, { img: image('yunMeng_json.first', { x: 0, y: 0 }) }])
export const YunMengActItem = cell(YunMengActItemUI, (ui, { item, isShow }: Award) => {
  drawItem(ui.item, item)
  ui.img.visible = isShow
})
/**
 * What is shown of the foe hangs on `roleBox`, a point in the middle of the 628 wide field, near
 * its lower edge. The line-up and the rewards follow below as lists across, and the button comes
 * last.
 */
export const YunMengActViewUI = layout(
  sheet({ title: '叛 将' }, [
    box({ w: 628, h: 230, rim: 0 }, [
      image('yunMeng_json.field'),
      { roleBox: box({ x: 314, y: 204, w: 0, h: 0 }, []) },
      strip({ x: 12, bottom: 12, w: 230, h: 40 }, { actNumLb: count('战力：9999万', { w: 220, align: 'center' }) }),
    ]),
    name('对方阵容'),
    { roleList: list(legionBattleRoleHead, { w: 628, h: 118, across: true, gap: 2 }) },
    name('挑战奖励'),
    { rewardList: list(YunMengActItem, { w: 600, across: true, gap: 6, showHint: true }) },
    { actBtn: button('挑 战') },
  ]),
)

/**
 * Inner width shared by the altar and the shop. The altar's anchor points lie at half of it, 314,
 * so they stay in the middle if it changes.
 */
const WIDE = 628
/** It drinks the strength of whoever falls in the marsh; once it is full, a beast's spirit wakes in it. */
export const YunMengJiTanViewUI = layout(
  sheet({ title: '云梦祭坛' }, [
    box({ w: WIDE, h: 330, rim: 0 }, [
      image('yunMeng_json.altarView'),
      { boneBox: box({ x: WIDE / 2, y: 250, w: 0, h: 0, touch: 'none' }, []) },
      { effectBox1: box({ x: WIDE / 2, y: 150, w: 0, h: 0, touch: 'none' }, []) },
      { effectBox2: box({ x: WIDE / 2, y: 170, w: 0, h: 0, touch: 'none' }, []) },
    ]),
    hint('击败泽中之敌积攒能量，唤醒兽灵可得其一'),
    { list: list(ItemJBN2, { w: 600, across: true, showHint: true }) },
    rate(568),
    { actBtn: button('唤醒兽灵', 'common_json.btn_Normal4', { w: 260 }) },
  ]),
)

/** Something that she has fished out of the marsh. */
export interface Catch extends Row {
  item: Item
  /**
   * The id of the item that is paid with; its icon stands beside the price.
   */
  coin: number
  /** "八折", or nothing. */
  zheKouStr: string
}
/**
 * Price and button overlap on purpose: the price lies over the button and takes no touches, so a
 * tap on it reaches the button below. The sold-out picture comes last and covers the item.
 */
export const YunMengShopItemUI = layout(196, 262, [
  image('common_json.row', { w: 192, h: 258 }),
  { nameLb: name('', { y: 8, w: 180, h: 34, size: 23 }) },
  { itemCell: use(ItemCellUI, { y: 52, scale: 1.1 }) },
  { zheKouBox: box({ x: 6, y: 42, w: 60, h: 38, skin: 'common_json.leftbiao', touch: 'none' }, { zheTxt: count('八折', { size: 21 }) }) },
  { btn: button('', 'common_json.btn_Small4', { bottom: 14, w: 172 }) },
  { priceBox: line({ bottom: 20, w: 150, h: 44, gap: 6, touch: 'none' }, { icon: icon(32), priceLb: count('', { size: 24 }) }) },
  { getImg: image('yunMeng_json.soldOut', { y: 66, w: 96, h: 96, touch: 'none' }) },
])
/**
 * Draws a good either for sale, with its price, or sold, with the stamp over it. Each visibility
 * is set for both cases, so a cell filled again with another good keeps nothing of the one before.
 */
const YunMengShopItem = cell(YunMengShopItemUI, (ui, good: Catch) => {
  const isSold = good.state === 'done'
  drawItem(ui.itemCell, good.item)
  writeName(ui.nameLb, good.item.id)
  // While the good is for sale its label is the price, which `priceBox` shows together with the
  // coin. The button gets a copy with an empty label, or the price would be written twice; the
  // good itself isn't changed. Once sold, the button shows the label itself.
  setButton(ui.btn, isSold ? good : { ...good, label: '' })
  ui.priceBox.visible = !isSold
  ui.icon.skin = ImgUrlUtil.getMiddleItemById(good.coin)
  ui.priceLb.text = good.label
  // A good without a discount has an empty string here, which hides the whole tag and not just its
  // text.
  ui.zheKouBox.visible = !!good.zheKouStr
  ui.zheTxt.text = good.zheKouStr
  ui.getImg.visible = isSold
})
/**
 * The merchant stands on the left of her picture, with her words and the countdown in two strips
 * to her right, both starting at 330. Her words have room for three lines, and both texts are read
 * as HTML.
 */
export const YunMengShopViewUI = layout(
  sheet({ title: '神秘商人' }, [
    box({ w: WIDE, h: 300, rim: 0 }, [
      image('yunMeng_json.shopView'),
      image('role/newbig/daqiao.png', { x: 20, bottom: 6, w: 300, h: 288 }),
      strip({ x: 330, y: 60, w: 280, h: 120 }, { tipsLb: text('', { w: 256, lines: 3, isHtml: true }) }),
      strip(
        { x: 330, y: 200, w: 280, h: 46 },
        { timeLb: count('消失倒计时：23:59:59', { w: 270, size: 22, align: 'center', isHtml: true }) },
      ),
    ]),
    { list: list(YunMengShopItem, { w: 620, across: true, gap: 10 }) },
  ]),
)

/**
 * The countdown and the week's activity stand above the chests, which are reached by it, and the
 * missions below. The mission list has a fixed height of 640, so the closing hint keeps its place
 * however many missions there are.
 */
export const YunMengTaskViewUI = layout(
  sheet({ title: '云梦任务' }, [
    { timeLb: hint('重置倒计时：6天23时59分', { w: 600, align: 'center' }) },
    line(['本周活跃：', { jiFen: price('999') }]),
    chests(600),
    { list: list(MissionCell, { w: 628, h: 640, gap: 0 }) },
    hint('任务与活跃每周一零点重置'),
  ]),
)
