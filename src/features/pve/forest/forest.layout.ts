import { drawHero, type ShownHero } from '#cells/cards'
import { disc } from '#cells/disc.layout'
import { drawItem, writeName } from '#cells/draw-item'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { HeroPlace } from '#cells/hero-place'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemCellUI } from '#cells/item-cell.layout'
import { nothing } from '#cells/small-cells.layout'
import { air, land, lifeBar } from '#features/pve/land/land.layout'
import { blankHint, dark, exhibit, FOOT, foot, heading, sheet } from '#framework/layout/frames'
import type { Skin } from '#framework/pictures'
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
  price,
  row,
  series,
  text,
  title,
  use,
  whole,
} from '#layout'
import { tellItem } from '#play/rewards'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state/items'
import { HeroPickCell } from '#windows/hero-pick.layout'
import { TaskLine } from '#windows/prize-win'
import '#cells/sale.pictures'
import './forest.pictures'

/** A hero sent into the forest. */
export interface Sent extends ShownHero {
  /** Of a hundred. */
  hp: number
  canRise: boolean
}
const LIFE = 91
export const ForestRoleItemUI = layout(126, 152, [
  { hero: use(NewRoleBagCellUI, { y: 0, scale: 0.95, touch: 'none' }) },
  {
    maskImg: image('common_json.frameShade', { y: 0, w: 110, h: 110 }),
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
        { rolePower: count('', { right: 0, y: 2, w: 120, align: 'right' }) },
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
    { timeLb: hint('重置倒计时：6天23:59:59', { x: 28, y: 76, w: 400, align: 'left' }) },
    { tipTxt: text('', { bottom: FOOT + PARTY + 4, w: 480, lines: 2, align: 'center' }) },
    box({ x: 0, right: 0, bottom: FOOT - 12, h: PARTY, skin: 'common/bg/itembg.png' }, [
      { roleList: list(ForestRoleItem, { y: 0, w: 660, h: 152, across: true, gap: 7 }) },
      line({ bottom: -6, h: 44, gap: 10 }, { resurTxt: text('可复活次数：99'), addBtn: button('', 'common_json.btn_add', { scale: 0.8 }) }),
    ]),
    foot([line({ w: 600, h: 76, gap: 26 }, { checkbtn: checkBox('跳过战斗'), goBtn: button('进入下一层') })]),
  ]),
])

const WIDE = 628
/** Who goes into the wood: once chosen, they can't be changed until it closes behind them. */
export const ForestSelectWinUI = layout(
  sheet({ title: '出战武将' }, [
    { selectList: list(HeroPlace, { w: WIDE, h: 112, across: true }) },
    line(['总战力：', { powerS: price('9999.99万') }]),
    { roleList: list(HeroPickCell, { w: WIDE, h: 600, gap: 0 }) },
    hint('保存出战武将后本次挑战期间无法更换', { w: WIDE, align: 'center' }),
    row({ w: 520, gap: 40 }, { escBtn: button('取 消', 'common_json.btn_10'), goBtn: button('保 存') }),
  ]),
)

/** What a drug or the crossbow does. */
export const ForestEventWinUI = layout(
  sheet({ title: '使用' }, [
    { icon: image('forest_json.drug1', { w: 110, h: 110 }) },
    { txt: text('', { w: 560, lines: 4, align: 'center' }) },
    { box: line(['消耗：', { iconImg: icon(36), moneyTxt: price('9999') }]) },
    row({ w: 520, gap: 40 }, { closeBtn: button('取 消', 'common_json.btn_10'), useBtn: button('使 用') }),
  ]),
)

/** Something was found; it flies to where it is kept. */
export const ForestGetEventWinUI = layout([
  { blank_bg: dark() },
  {
    baseBox: box({ y: 430, w: 720, h: 420, touch: 'none' }, [
      { bannerBox: box({ x: 360, y: 36, w: 0, h: 0 }, []) },
      box({ y: 92, w: 600, h: 250, skin: 'common/bg/itembg.png' }, []),
      { boneBox: box({ x: 360, y: 186, w: 0, h: 0 }, []) },
      { nameTxt: title('高级药剂', { y: 274, size: 40, w: 500 }) },
      blankHint(370),
    ]),
  },
  { iconImg: image('forest_json.drug1', { x: 300, y: 556, w: 120, h: 120, touch: 'none' }) },
])

const bonus = <const N extends 1 | 2 | 3>(n: N, thing: Skin) =>
  column({ w: 190, gap: 0, align: 'center', skin: 'common_json.row' }, [
    image(thing),
    series('attrTxt', [n], () => name('武将攻击', { w: 160, align: 'center' })),
    series('valueTxt', [n], () => price('+100%', { w: 160, size: 32, align: 'center' })),
  ])
export const ForestAttrWinUI = layout(
  sheet({ title: '林中所得' }, [
    row({ w: 600 }, [
      bonus(1, 'sale_json.thing_sword-red'),
      bonus(2, 'sale_json.thing_shield-blue'),
      bonus(3, 'sale_json.thing_flame-gold'),
    ]),
    exhibit(600, [image('forest_json.bow', { scale: 1.2 })], { tipTxt: text('使用诸葛连弩直接秒杀本关敌人（剩余次数：9）', { lines: 3 }) }),
  ]),
)
export const ForestRewardWinUI = layout(sheet({ title: '目标奖励' }, [{ list: list(TaskLine, { w: 600, h: 760, gap: 6 }) }]))

// ---- Shops

/** Something on sale; in its other mode the shop lets the player tick it. */
export interface Wares extends Row {
  item: Item
  name: string
  coin: number
  /** "八折" */
  cut: string
  ticked: boolean
  /** Left out: it is bought alone. */
  tick?: () => void
  /** Nothing is bought here. */
  isListed?: boolean
}
export const ForestShopItemUI = layout(200, 262, [
  image('common_json.row', { w: 196, h: 258 }),
  { itemName: name('', { y: 8, w: 180, h: 34, size: 23 }) },
  { item: use(ItemCellUI, { y: 52, scale: 1.1 }), selectBox: image('common_json.gou', { y: 82, touch: 'none' }) },
  { flagBox: box({ x: 4, y: 40, w: 66, h: 38, skin: 'common_json.leftbiao', touch: 'none' }, { zheTxt: count('8折', { size: 21 }) }) },
  { goBtn: button('', 'common_json.btn_Small4', { bottom: 14, w: 172 }) },
  { costBox: line({ bottom: 20, w: 150, h: 44, gap: 6, touch: 'none' }, { costImg: icon(32), costNum: count('', { size: 24 }) }) },
  { overBox: image('common_json.sellout', { y: 70, touch: 'none' }) },
])
export const ForestShopItem = cell(ForestShopItemUI, (ui, good: Wares) => {
  const isSold = good.state === 'done'
  drawItem(ui.item, good.item)
  writeName(ui.itemName, good.item.id)
  ui.itemName.text = good.name
  ui.selectBox.visible = good.ticked
  ui.flagBox.visible = !!good.cut
  ui.zheTxt.text = good.cut
  setButton(ui.goBtn, isSold ? good : { ...good, label: '' })
  ui.goBtn.visible = !good.isListed
  ui.costBox.visible = !isSold
  ui.overBox.visible = isSold
  ui.costImg.skin = ImgUrlUtil.getMiddleItemById(good.coin)
  ui.costNum.text = good.label
  ui.item.gray = isSold
  ui.item.setClickHandler(() => (good.tick ? good.tick() : tellItem(good.item)))
})
const shop = (words: string) =>
  sheet({ title: words }, [
    box({ w: 624, h: 806 }, [{ list: list(ForestShopItem, { w: 624, h: 806, gap: 10 }) }, { noneBox: nothing('林中尚未发现任何货物') }]),
    { tipLb: hint('挑战重置时间结束商店将会清空', { w: 600, align: 'center' }) },
    row({ w: 560, gap: 40 }, { btn0: button('批量设置', 'common_json.btn_15'), btn1: button('批量购买', 'common_json.btn_Normal4') }),
  ])
export const ForestShopWinUI = layout(shop('秘境商店'))
export const ForestShopSetWinUI = layout(shop('批量购买设置'))
export const ForestAwardShopUI = layout(
  sheet({ title: '远古秘商' }, [{ list: list(ForestShopItem, { w: 624, h: 530, gap: 10 }) }, { goBtn: button('进入下一层') }]),
)
/** What is bought at once, and what it costs in all. */
export const ForestShowWinUI = layout(
  sheet({ title: '批量购买' }, [
    { maxTxt: text('是否消耗9999玉币购买以下物品', { w: 600, lines: 2, align: 'center' }) },
    {
      pan: list(
        cell(
          layout(600, row({ skin: 'common_json.row' }, [{ nameLb: name('', { w: 330 }), costLb: price('9999玉币') }])),
          (ui, one: { name: string; cost: string }) => {
            ui.nameLb.text = one.name
            ui.costLb.text = one.cost
          },
        ),
        { w: 600, h: 460, gap: 4 },
      ),
    },
    row({ w: 520, gap: 40 }, { btn0: button('取 消', 'common_json.btn_10'), btn1: button('购 买') }),
  ]),
)
