import { drawHero, type ShownHero } from '#cells/cards'
import { disc } from '#cells/disc.layout'
import { drawItem } from '#cells/draw-item'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemCell } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { AdviceItem } from '#features/pve/land/advice.layout'
import { air, land, lifeBar } from '#features/pve/land/land.layout'
import { blankHint, dark, foot, nameplate, sheet, strip, tools } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  cell,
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
  row,
  series,
  text,
  title,
  use,
  whole,
} from '#layout'
import type { Item } from '#state/items'
import { MAP } from './islets'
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
/** Where the middle of an islet's grass lies in its own layout. */
export const GRASS = { x: 90, y: 130 }
/** What `stagePanel` holds. */
export const MysteryMapUI = layout(MAP.width, MAP.height, [
  { ropeBox: box({ x: 0, y: 0, w: MAP.width, h: MAP.height, touch: 'none' }, []) },
  {
    maxBox: box({ y: 250, w: 400, h: 380 }, [
      image('mystery/bg/gate.png', { y: 10 }),
      { stageMaxItem: use(MysteryStageItemUI, { y: 110 }) },
      line(
        { y: 230, w: 400, h: 130, gap: 20 },
        {
          boxEff1: box({ w: 190, h: 130 }, [
            strip({ bottom: 0, w: 188, h: 42, touch: 'none' }, { imgT1: count('前往普通秘境', { w: 180, align: 'center', size: 24 }) }),
          ]),
          boxEff2: box({ w: 190, h: 130 }, [
            strip({ bottom: 0, w: 188, h: 42, touch: 'none' }, { imgT2: count('前往终极秘境', { w: 180, align: 'center', size: 24 }) }),
          ]),
        },
      ),
    ]),
  },
  { isletBox: box({ x: 0, y: 0, w: MAP.width, h: MAP.height, touch: 'through' }, []) },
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
    strip({ x: 0, y: 252, w: 350, h: 44 }, { txtTime: hint('', { w: 320, align: 'center' }) }),
    { iconBox: image('mystery_json.box', { right: 14, y: 130, touch: 'self' }) },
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

/** Three pouches, of which the run takes one along. */
export const MysteryBuffViewUI = layout([
  { blank_bg: dark() },
  column({ gap: 22 }, [
    title('锦囊妙计', { size: 52 }),
    { list: list(AdviceItem, { w: 700, h: 396, gap: 18 }) },
    { btnOK: button('确认选择') },
    blankHint(),
  ]),
])
/** The pouches that the run has taken. */
export const MysteryGainViewUI = layout([
  { blank_bg: dark() },
  column({ gap: 22 }, [
    { titleLabel: title('已得锦囊', { size: 52, w: 500, align: 'center' }) },
    { noneLb: count('本次秘境尚未获得锦囊', { w: 600, align: 'center' }) },
    { list: list(AdviceItem, { w: 700, h: 810, gap: 18 }) },
    blankHint(),
  ]),
])

/** What a pedlar offers. */
export interface Ware {
  item: Item
  coin: number
  price: number
  /** "5折"; nothing at full price. */
  cut: string
}
export const MysteryBuyItemUI = layout(150, 196, [
  { imgSelected: image('common_json.chosen', { w: 150, h: 196 }) },
  { cell: use(ItemCellUI, { y: 14 }) },
  { boxDiscount: box({ x: 0, y: 0, w: 70, h: 34, skin: 'common_json.leftbiao' }, { txtDiscount: count('5折', { size: 20 }) }) },
  line({ bottom: 10, h: 36, gap: 4 }, { icon: icon(32), txtNum: price('9999') }),
])
const MysteryBuyItem = cell(MysteryBuyItemUI, (ui, { item, coin, price: num, cut }: Ware) => {
  ui.imgSelected.visible = ui.selected
  drawItem(ui.cell, item)
  ui.boxDiscount.visible = !!cut
  ui.txtDiscount.text = cut
  ui.icon.skin = ImgUrlUtil.getMiddleItemById(coin)
  ui.txtNum.text = String(num)
})
const WIDE = 600
export const MysteryBuyViewUI = layout(
  sheet({ title: '超值优惠' }, [
    text('好运降临，低价出售各种道具！', { w: WIDE, align: 'center' }),
    { list: list(MysteryBuyItem, { w: WIDE, h: 200, across: true, gap: 16 }) },
    { row: row({ w: 520, gap: 40 }, { btnGoOn: button('继续前进', 'common_json.btn_10'), btnOK: button('购买商品') }) },
  ]),
)

/** Somebody met on the way. */
export interface Met extends ShownHero {
  power: string
}
export const MysteryHelpItemUI = layout(150, 196, [
  { selectBox: image('common_json.chosen', { w: 150, h: 196 }) },
  { hero: use(NewRoleBagCellUI, { y: 10, touch: 'none' }) },
  { txtNum: price('9999.99万', { bottom: 12, w: 140, align: 'center' }) },
])
const MysteryHelpItem = cell(MysteryHelpItemUI, (ui, hero: Met) => {
  ui.selectBox.visible = ui.selected
  drawHero(ui.hero, hero)
  ui.txtNum.text = hero.power
})
export const MysteryHelpViewUI = layout(
  sheet({ title: '邀请' }, [
    text('邀请一名武将，与您一同探索黄天秘境', { w: WIDE, align: 'center' }),
    { list: list(MysteryHelpItem, { w: WIDE, h: 200, across: true, gap: 30 }) },
    { btnOK: button('确定邀请') },
  ]),
)

export const MysteryRecoverViewUI = layout(
  sheet({ title: '途中所遇' }, [
    { icon: image('mystery_json.camp', { w: 150, h: 150 }) },
    { txtContent: text('', { w: WIDE, lines: 4, align: 'center', isHtml: true }) },
    { row: row({ w: 520, gap: 40 }, { btnCancel: button('前 进', 'common_json.btn_10'), btnOK: button('休 整') }) },
  ]),
)

/** Somebody of the party, and what is left of him. */
export interface Hurt extends ShownHero {
  hpRate: number
  isGuest: boolean
}
const LIFE = 96
export const MysteryUseMedItemUI = layout(120, 158, [
  { hero: use(NewRoleBagCellUI, { y: 0, scale: 0.9, touch: 'none' }) },
  {
    maskImg: image('common_json.frameShade', { y: 0, w: 104, h: 104 }),
    imgDead: alarm('已阵亡', { y: 24, w: 108, align: 'center' }),
  },
  { txtHelpTip: count('助战', { y: 56, w: 108, align: 'center', size: 22 }) },
  lifeBar('imgBar', LIFE, { bottom: 6 }),
])
const MysteryUseMedItem = cell(MysteryUseMedItemUI, (ui, hero: Hurt) => {
  drawHero(ui.hero, hero)
  ui.imgBar.width = (hero.hpRate / 100) * LIFE
  ui.imgDead.visible = ui.maskImg.visible = hero.hpRate <= 0
  ui.txtHelpTip.visible = hero.isGuest
})
export const MysteryUseMedViewUI = layout(
  sheet({ title: '黄天秘药' }, [
    { txtTip: text('', { w: WIDE, lines: 4, align: 'center' }) },
    { txtNone: hint('暂无需要恢复的武将') },
    { list: list(MysteryUseMedItem, { w: 612, h: 330, gap: 3 }) },
    line({ gap: 8 }, { icon: icon(44), txtNum: text('1/1') }),
    row({ w: 520, gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }),
  ]),
)
/** Who is hurt, and who has joined. */
export const MysteryFighterViewUI = layout(
  sheet({ title: '途中武将' }, [{ noneLb: hint('武将们都安然无恙') }, { list: list(MysteryUseMedItem, { w: 612, h: 500, gap: 3 }) }]),
)
export const MysteryRewardViewUI = layout(
  sheet({ title: '宝箱奖励' }, [{ list: list(ItemCell, { w: WIDE, across: true, gap: 8, showHint: true }) }, { btnOK: button('确 认') }]),
)
