/*
 * Describes how the windows and pages of the beauty event look: the main window with its four
 * tabs, her favour, the login cards, the dice board and the packs. The key under which a part
 * stands becomes the field by which a page reaches it, such as `roleIcon` or `btnGive`, so
 * renaming one means changing the page too. A `cell` joins a layout to the function that draws one
 * row of data into it, while the other parts are filled by the pages. `placeOf` is shared: the
 * grids are laid out by it and the figure walks by it.
 */
import { drawItem } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { NumberStep2UI } from '#cells/number-step.layout'
import { pageTabs } from '#cells/page-tabs'
import { sideDiscs } from '#cells/side-discs'
import { dark, FOOT, folding, foot, heading, paper, popup, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  ground,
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
  use,
  whole,
} from '#layout'
import { type Row, setButton } from '#play'
import { GRIDS } from './rules'
import './beauty-event.pictures'

/** The garden in which it all takes place. */
export const HongYanMainViewUI = layout([
  { bgImg: ground('hongyan/bg/bg1.jpg') },
  whole([{ airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) }]),
  { mc: box([]) },
  whole([
    { titleLabel: heading('红颜赠礼', { w: 260 }) },
    { btnHelp: button('', 'share_json.share_help', { x: 286, y: 26 }) },
    strip({ x: 20, y: 80, w: 360, h: 40 }, { txtTime: count('', { w: 350, align: 'center', size: 22 }) }),
    foot({ tabs: pageTabs('hongyan', ['好感', '登录', '寻芳', '礼包'], {}, { wide: 120 }) }),
  ]),
])
/** She herself, as far as the paper beneath her leaves room. */
const beauty = (paper: number) => ({ roleIcon: image('role/newbig/diaochan.png', { bottom: FOOT + paper - 36, w: 720, h: 739 }) })

// ---- Her favour

export interface Present {
  id: number
  /**
   * How many the player holds; at 0 the item turns grey but can still be tapped.
   */
  num: number
  love: number
  selected: boolean
  /**
   * Called on a tap anywhere on the cell, since the item inside takes no touches itself.
   */
  tap: () => void
}
const PresentCell = cell(
  layout(128, 158, [
    { item: use(ItemCellUI, { y: 0, touch: 'none' }), selectBox: image('common_json.chosen', { y: -2 }) },
    { loveLb: hint('', { y: 118, w: 126, align: 'center' }) },
  ]),
  (ui, { id, num, love, selected, tap }: Present) => {
    drawItem(ui.item, { id, num })
    ui.item.gray = !num
    ui.selectBox.visible = selected
    ui.loveLb.text = `好感+${love}`
    ui.setClickHandler(tap)
  },
)
/**
 * Height of the paper. She and the side discs are placed from it, so both move along when it
 * changes: the discs keep 30 above its edge, and she reaches 36 below it, hidden by the paper that
 * is drawn later.
 */
const FAVOUR = 430
export const HongYanViewUI = layout(
  whole([
    beauty(FAVOUR),
    { sides: sideDiscs(3, { right: 6, bottom: FOOT + FAVOUR + 30 }) },
    paper({ h: FAVOUR }, [
      column({ w: 660, gap: 14 }, [
        row({ gap: 14 }, [
          box({ w: 84, h: 84 }, [image('hongyan_json.hongyan_aixin3'), { levelLb: count('', { w: 80, align: 'center', size: 30 }) }]),
          column({ w: 244, gap: 6 }, [{ nameLb: name('', { w: 244, align: 'left' }) }, rate(244)]),
          { nextList: rewards(296) },
        ]),
        { presents: list(PresentCell, { h: 158, across: true, gap: 30 }) },
        line({ h: 76, gap: 30 }, { step: use(NumberStep2UI), btnGive: button('赠 送') }),
      ]),
    ]),
  ]),
)

/** A level of favour. */
export interface GiveRow {
  level: number
  /**
   * The favour at which this level begins.
   */
  love: number
  /**
   * Decides only whether the rewards are marked as taken; the row has no button to claim them.
   */
  reached: boolean
  reward: readonly { id: number; num: number }[]
}
export const HongYanGiveRewardItemUI = layout(
  600,
  row({ skin: 'common_json.row', gap: 16 }, [
    box({ w: 84, h: 84 }, [image('hongyan_json.hongyan_aixin3'), { txtNum: count('', { w: 80, align: 'center', size: 28 }) }]),
    { loveLb: hint('', { w: 130, lines: 2 }) },
    { listReward: rewards() },
  ]),
)
export const HongYanGiveRewardItem = cell(HongYanGiveRewardItemUI, (ui, { level, love, reached, reward }: GiveRow) => {
  ui.txtNum.text = String(level)
  ui.loveLb.text = `好感度\n${love}`
  // Copies each item before adding the mark, so the reward from the tables stays unchanged.
  ui.listReward.dataSource = reward.map((item) => ({ ...item, state: reached ? ('taken' as const) : undefined }))
})

// ---- Login days

const card = (skin: 'hongyan_json.hongyan_loginL' | 'hongyan_json.hongyan_loginS', red: number) =>
  layout(128, 300, [
    image(skin, { w: 128, h: 300 }),
    { imgSelected: image('hongyan_json.hongyan_loginSelected', { w: 128, h: 300 }) },
    { txtDay: name('', { y: 26, w: 30, lines: 4, size: 27 }) },
    { itemCell: use(ItemCellUI, { y: red, touch: 'none', scale: 0.9 }) },
    { imgGeted: image('common_json.gou', { y: red + 26 }) },
  ])
export const HongYanLoginItemLUI = card('hongyan_json.hongyan_loginL', 172)
export const HongYanLoginItemSUI = card('hongyan_json.hongyan_loginS', 172)
/**
 * The cards stand in turn high and low. A low one ends at 26 + 300 = 326, just within the box of
 * 350 - 20 = 330, and the fifth ends at 562 + 128 = 690, the full width.
 */
const HIGH = 0
const LOW = 26
const CARDS = 350
export const HongYanLoginViewUI = layout(
  whole([
    beauty(CARDS),
    box({ w: 690, h: CARDS - 20, bottom: FOOT + 6 }, [
      { item1: use(HongYanLoginItemLUI, { x: 0, y: HIGH }), item2: use(HongYanLoginItemSUI, { x: 140, y: LOW }) },
      { item3: use(HongYanLoginItemLUI, { x: 281, y: HIGH }), item4: use(HongYanLoginItemSUI, { x: 421, y: LOW }) },
      { item5: use(HongYanLoginItemLUI, { x: 562, y: HIGH }) },
    ]),
  ]),
)

// ---- The board

const SIDE = 104
/**
 * From one grid to the next: 104 for the grid itself and 6 between two.
 */
const STEP = 110
/**
 * Steps along one edge. Each corner belongs to the edge that begins there, so four edges of 5 hold
 * 20 grids; `placeOf` has no edge for a higher number.
 */
const LAST = 5
/**
 * Counted from 1, because the names made of them, `grid1` and so on, are looked up by the grid's
 * id in the table.
 */
const numbers = Array.from({ length: GRIDS }, (_, i) => i + 1)
/** Clockwise, from the upper left corner. */
export const placeOf = (grid: number) => {
  // Grid 9 gives edge 1 and, below, at 3: the right edge, three steps down, which makes x 550 and
  // y 330. Taking 1 off first puts grid 1 at x 0 and y 0, and grid 6 on the upper right corner.
  const edge = Math.floor((grid - 1) / LAST)
  const at = (grid - 1) % LAST
  const [across, down] = [
    [at, 0],
    [LAST, at],
    [LAST - at, LAST],
    [0, LAST - at],
  ][edge] as [number, number]
  return { x: across * STEP, y: down * STEP }
}
/**
 * Holds both faces of a grid, one upon the other: `itemBox` for a find and `headBox` for a fight.
 * The page shows one and hides the other at each draw.
 */
const GridUI = layout(SIDE, SIDE, [
  { bg: image('hongyan_json.grid') },
  { itemBox: box([{ imgItem: icon(70) }, { numLabel: count('', { right: 0, bottom: -4, w: 76, align: 'right', size: 21 }) }]) },
  { headBox: box([{ iconHead: icon(74) }, { beaten: image('common_json.gou') }]) },
])
/**
 * Height of the panel with the dice. The board's bottom is counted from it and keeps 24 above the
 * panel, which itself begins 10 below FOOT.
 */
const PANEL = 196
/** 1: the golden dice, 2: the plain ones. */
const DICE = { 1: ['如意金骰', 'common_json.btn_Normal4'], 2: ['玲珑骰', 'common_json.btn_New4'] } as const
/**
 * The figure's box comes after the grids, so it is drawn above them, and it takes no touches, so
 * the grid beneath can still be tapped. Her picture, 420 by 431, fits into the 446 that the ring
 * leaves free inside. The dice are named by kind: `btn1`, `txtNum1` and `btnAdd1` belong to the
 * golden one, though the plain one comes first in the row, and `n % 2` picks picture 0 for the
 * plain kind.
 */
export const HongYanRichViewUI = layout(
  whole([
    box({ bottom: FOOT + PANEL + 14, w: STEP * LAST + SIDE, h: STEP * LAST + SIDE, touch: 'through' }, [
      {
        ring: box({ w: STEP * LAST + SIDE, h: STEP * LAST + SIDE }, [
          { roleIcon: image('role/newbig/diaochan.png', { w: 420, h: 431 }) },
          series('grid', numbers, (grid) => use(GridUI, placeOf(grid))),
          {
            roleBox: box({ x: 0, y: 0, w: SIDE, h: SIDE, touch: 'none' }, [
              { figureBox: box({ x: 52, y: 88, w: 0, h: 0 }, []), imgRolePos: image('hongyan_json.rolePos', { y: -76 }) },
            ]),
          },
        ]),
      },
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 10, h: PANEL, skin: 'common/bg/itembg.png' }, [
      column({ gap: 6 }, [
        { txtTime: hint('', { w: 600, align: 'center' }) },
        row({ gap: 24 }, [
          series('dice', [2, 1], (n) =>
            row({ w: 320, gap: 8 }, [
              image(`hongyan_json.dice${n % 2}`),
              column({ w: 170, gap: 2 }, [
                series('txtNum', [n], () => text('', { w: 170, align: 'center' })),
                series('btn', [n], () => button(DICE[n][0], DICE[n][1])),
              ]),
              series('btnAdd', [n], () => button('', 'common_json.btn_add')),
            ]),
          ),
        ]),
      ]),
    ]),
  ]),
)
/**
 * Each face has a picture of its own, named `face1` to `face6`, and only the first is visible to
 * begin with.
 */
export const FACES_SHOWN = [1, 2, 3, 4, 5, 6] as const
/** Where the dice falls. */
export const HongYanDiceResultViewUI = layout([
  { blank_bg: dark(0.4) },
  {
    diceBox: box(
      { w: 128, h: 128, touch: 'none' },
      series('face', FACES_SHOWN, (n) => image(`hongyan_json.hongyan_dice${n}`, { visible: n === 1 })),
    ),
  },
])
interface Face {
  face: number
  selected: boolean
  tap: () => void
}
/**
 * Three cells of 160 with gaps of 20 need 520 of the list's 560, and two rows fill its height of
 * 340 exactly, so the six faces fit without scrolling.
 */
const FaceCell = cell(
  layout(160, 160, [{ selectBox: image('common_json.chosen', { w: 158, h: 158 }), imgDice: image('hongyan_json.hongyan_dice1') }]),
  (ui, { face, selected, tap }: Face) => {
    ui.imgDice.skin = `hongyan_json.hongyan_dice${face}`
    ui.selectBox.visible = selected
    ui.setClickHandler(tap)
  },
)
/** The golden dice falls as the player likes. */
export const HongYanSelectPointViewUI = layout(
  popup({ title: '选择点数' }, [
    { list: list(FaceCell, { w: 560, h: 340, gap: 20 }) },
    { tipLb: hint('', { w: 600, align: 'center' }) },
    { btnOK: button('确 认') },
  ]),
)

// ---- Packs

export const HongYanGiftItemUI = layout(
  636,
  row({ skin: 'common_json.row', gap: 10 }, [
    column({ gap: 6, align: 'left' }, [{ txtName: name('', { w: 400, align: 'left' }) }, { list: rewards(400) }]),
    column({ w: 180 }, [
      { txtTimes: hint('每日限购：99', { w: 180, align: 'center' }) },
      { btnOK: button('免费领取', 'common_json.btn_Small4', { w: 160 }) },
      { costBox: line({ gap: 4 }, { iconCost: icon(28), costLb: price() }) },
    ]),
  ]),
)
export const HongYanGiftItem = cell(HongYanGiftItemUI, (ui, gift: Row & { name: string; limit: string; coins: number; coin: number }) => {
  ui.txtName.text = gift.name
  ui.list.dataSource = gift.items
  ui.txtTimes.text = gift.limit
  // A price in coins disappears once the pack is used up. Packs that cost no coins, whether free
  // or sold another way, never show this line; their `coins` are 0.
  ui.costBox.visible = gift.coins > 0 && gift.state !== 'done'
  ui.iconCost.skin = ImgUrlUtil.getMiddleItemById(gift.coin)
  ui.costLb.text = `${gift.coins}`
  setButton(ui.btnOK, gift)
})
export const HongYanGiftViewUI = layout(
  whole(
    folding(
      Infinity,
      box({ x: 10, right: 10, y: 132, bottom: FOOT + 4, skin: 'common/bg/common_bg23.png' }, [
        column([{ list: list(HongYanGiftItem, { w: 650, gap: 10 }) }]),
      ]),
    ),
  ),
)
