import { getSkillNew } from '#cells/cards'
import { CostItem2UI } from '#cells/costs.layout'
import { drawItem } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { portray } from '#cells/hero-stage'
import { ItemCellUI } from '#cells/item-cell.layout'
import { NumberStep2UI } from '#cells/number-step.layout'
import { pageTabs } from '#cells/page-tabs'
import { GainCell, RaiseUI } from '#cells/raise.layout'
import { nothing } from '#cells/small-cells.layout'
import { exhibit, FOOT, foot, heading, ledge, rule, scenery, sheet, strip } from '#framework/layout/frames'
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
  redDot,
  row,
  stack,
  tab,
  text,
  title,
  use,
  whole,
} from '#layout'
import { tellItem } from '#play'
import { DB } from '#state'
import type { Beauty } from './beauties.store'
import './beauties.pictures'

/**
 * Shared by the main view and the window about one beauty, so that both show the same garden.
 */
const GROUND = 'beauty/bg/beauty_bg1.jpg'
/** The garden in which all pages lie. */
export const BeautyMainViewUI = layout([
  { bgImg: ground(GROUND) },
  { mc: box([]) },
  whole([foot({ tabs: pageTabs('beauty', ['美 人', '芳华录', '美人连携', '总 览'], {}, { wide: 130 }) })]),
])
/** Fills the garden. */
const gallery = { w: 680, y: 90, bottom: FOOT + 6 }

/**
 * What the owned cards and the album rows are both given. The page decides what `tap` does, since
 * in the album it differs between beauties who are with the player and those who are not.
 */
interface Shown {
  beauty: Beauty
  tap: () => void
}
/**
 * Shows one beauty with both her levels. The portrait comes first and the frame after it, and the
 * whole card takes the tap.
 */
const BeautyCard = cell(
  layout(328, 424, [
    { portrait: image('beauty/card/daqiao.png', { w: 312, h: 408 }) },
    image('beauty_json.frame'),
    {
      nameLb: title('', { x: 24, bottom: 50, w: 280, size: 38 }),
      levelLb: count('', { x: 24, bottom: 18, w: 280, align: 'center', size: 23 }),
    },
    { red: redDot({ right: 4, y: 4 }) },
  ]),
  (ui, { beauty, tap }: Shown) => {
    portray(ui.portrait, `beauty/card/${beauty.row.icon}.png`)
    ui.levelLb.text = `约会${beauty.dateLv}级　宠幸${beauty.favorLv}级`
    ui.nameLb.text = beauty.row.name
    // Lit when at least one way to raise her is open and can be paid. It is worked out at drawing,
    // so a change in the bag shows only once the card is drawn again.
    ui.red.visible = DB.ins.beautyDB.isRed(beauty)
    ui.setClickHandler(tap)
  },
)
export const BeautyPage1UI = layout(
  whole([heading('美人'), { list: list(BeautyCard, { ...gallery, gap: 12 }) }, { noneBox: nothing('暂无美人相伴，可在芳华录中结识') }]),
)

/** One of all beauties there are. */
const AlbumRow = cell(
  layout(
    680,
    196,
    row({ skin: 'common_json.row', gap: 18 }, [
      box({ w: 150, h: 150 }, { frame: image('common_json.quality4', { w: 150, h: 150 }), headIcon: icon(130) }),
      column(
        { align: 'left', gap: 6 },
        {
          nameLb: name('', { w: 300, size: 30 }),
          skillLb: price('', { w: 300, align: 'left' }),
          skillDesc: text('', { w: 300, lines: 2, size: 22 }),
        },
      ),
      { getBtn: button('查 看', 'common_json.btn_Small4') },
    ]),
  ),
  (ui, { beauty, tap }: Shown) => {
    ui.headIcon.skin = `item/head/${beauty.row.icon}.png`
    // `isLock` means that she is with the player, so it is the others who turn gray.
    ui.frame.gray = ui.headIcon.gray = !beauty.isLock
    ui.nameLb.text = beauty.row.name
    ui.skillLb.text = beauty.skillName
    ui.skillDesc.text = getSkillNew(beauty.skillId)?.des ?? ''
    ui.getBtn.label = beauty.isLock ? '查 看' : '结 识'
    // Someone who is neither with the player nor has a letter of invitation gets no button, as
    // there is nothing a tap could lead to.
    ui.getBtn.visible = !!(beauty.isLock || beauty.row.invite)
    ui.getBtn.setClickHandler(tap)
  },
)
export const BeautyPage2UI = layout(
  whole([
    heading('芳华录'),
    strip(
      { x: 206, y: 28, w: 158, h: 42 }, // beside the coins
      { countLb: count('', { w: 150, align: 'center', size: 23 }) },
    ),
    { list: list(AlbumRow, { ...gallery, gap: 8 }) },
  ]),
)

/** A place of a group: who stands there, or a way to put somebody there. */
export const BeautyMutualItemUI = layout(250, 560, [
  { roleIcon: image('role/newbig/daqiao.png', { x: -166, bottom: 40, w: 546, h: 560 }) },
  { headNoneImg: image('common_json.plus', { bottom: 190, w: 84, h: 84 }) },
  strip({ bottom: 0, w: 220, h: 76 }, [
    stack(
      { w: 210, h: 72, gap: 0 },
      { nameLb: count('', { w: 210, align: 'center', size: 26 }), skillLb: count('', { w: 210, align: 'center', size: 22 }) },
    ),
    { mainImg: image('beauty_json.beauty_Img7', { x: -22, y: -26 }) },
  ]),
])
/**
 * The three places share one layout. The leader's stands at full size, the other two at 0.86,
 * which makes 250 by 560 about 215 by 482. The numbers in their names matter: the page pairs
 * `place1` to `place3` with the places of the group in that order.
 */
export const BeautyPage3UI = layout(
  whole(
    ledge(
      410,
      [
        heading('美人连携'),
        {
          place2: use(BeautyMutualItemUI, { x: 20, bottom: 50, scale: 0.86 }),
          place3: use(BeautyMutualItemUI, { right: 20, bottom: 50, scale: 0.86 }),
        },
        { place1: use(BeautyMutualItemUI, { bottom: 16 }) },
      ],
      [
        column({ y: 14, gap: 10 }, [
          { groupTab: tab('组合一,组合二,组合三', 'common_json.tab_12', { w: 450 }) },
          { nameLb: name('', { w: 640, align: 'center', size: 28 }), descLb: text('', { w: 620, lines: 2, align: 'center' }) },
          { needLb: hint('', { w: 640, align: 'center' }) },
          line({ w: 600, h: 76, gap: 30 }, { breakBtn: button('解 散', 'common_json.btn_10'), saveBtn: button('保 存') }),
        ]),
      ],
    ),
  ),
)

/**
 * A function, so that each of the three boxes gets a list of its own.
 */
const sums = () => list(GainCell, { w: 640, h: 78, gap: 6 })
/** The place of one among those who stand side by side. */
export const FIGURE = 110
/**
 * The picture is far wider than its place: 390 against 110. Starting at -156, it reaches 156 past
 * the left edge and 124 past the right, so neighbours overlap. The page works out their spacing
 * from `FIGURE`, not from the picture's width.
 */
const BeautyFigure = cell(
  layout(FIGURE, 400, { roleIcon: image('role/newbig/daqiao.png', { x: -156, bottom: 0, w: 390, h: 400 }) }),
  (ui, beauty: Beauty) => {
    portray(ui.roleIcon, `role/newbig/${beauty.row.icon}.png`)
  },
)
/**
 * Each sum sits in a named box together with its title and rule, so hiding the box removes all
 * three at once. The page does so with `box3` while gifts give nothing.
 */
export const BeautyPage4UI = layout(
  whole(
    ledge(
      504,
      [heading('总览'), { figures: list(BeautyFigure, { bottom: 10, w: 720, h: 400, across: true }) }],
      [
        stack({ w: 660, h: 470, gap: 18 }, [
          { box1: column({ w: 640, gap: 4 }, [name('全体武将约会属性提升'), rule(), { list1: sums() }]) },
          { box2: column({ w: 640, gap: 4 }, [name('全体武将宠幸属性提升'), rule(), { list2: sums() }]) },
          { box3: column({ w: 640, gap: 4 }, [name('全体武将赏赐属性提升'), rule(), { list3: sums() }]) },
        ]),
      ],
    ),
  ),
)

/** A way to raise her: what it takes, and how far it has come. */
interface Way {
  label: string
  /**
   * The text under the item that tells how far this way has come.
   */
  mark: string
  /**
   * The id of an item, not a number of them; the stock is looked up in the bag.
   */
  item: number
  red: boolean
  tap: () => void
}
const WayCell = cell(
  layout(160, 240, [
    { item: use(ItemCellUI, { y: 0 }) },
    { levelLb: name('', { y: 122, w: 150, align: 'center' }) },
    { btn: button('', 'common_json.btn_16', { y: 166 }) },
  ]),
  (ui, { label, mark, item, red, tap }: Way) => {
    // Drawn as a single piece, whatever the bag holds.
    drawItem(ui.item, { id: item, num: 1 })
    // The stock is read at the tap, so it is right even if the bag has changed since the cell was
    // drawn.
    ui.item.setClickHandler(() => tellItem({ id: item, num: DB.ins.bagDB.getItemNumById(item) }))
    ui.levelLb.text = mark
    ui.btn.label = label
    ui.btn.showPoint = red
    ui.btn.setClickHandler(tap)
  },
)
/**
 * The paper is 360 high, and the list ends at 94 + 240 = 334. Four ways take 4 × 160 + 3 × 12 =
 * 676 of its 700 in width, so a fifth would not fit.
 */
export const BeautyMainInfoViewUI = layout(
  scenery(
    { ground: GROUND, paper: 360 },
    [{ roleIcon: image('role/newbig/daqiao.png', { bottom: 0, w: 680, h: 698 }), nameLb: heading('') }],
    [
      { skillLb: text('', { y: 20, w: 640, lines: 2, align: 'center' }) },
      { list: list(WayCell, { y: 94, w: 700, h: 240, across: true, gap: 12 }) },
    ],
  ),
)

/** Who she is, and how far one has come with her. */
const her = () =>
  exhibit(
    580,
    { frame: image('common_json.quality4', { w: 130, h: 130 }), headIcon: icon(114) },
    { nameLb: name('', { size: 30 }), levelLb: hint() },
  )
/**
 * A date level is filled by experience, hence the extra part between her head and the raise
 * controls. Favour has a level but no experience, so its sheet goes without.
 */
export const BeautyDateViewUI = layout(sheet({ title: '约会' }, [her(), rate(460), { raise: use(RaiseUI) }]))
export const BeautyFavorViewUI = layout(sheet({ title: '宠幸' }, [her(), { raise: use(RaiseUI) }]))

/**
 * Sets two descriptions side by side with an arrow between them: 280 + 36 + 280 and two gaps of 8
 * make 612 of the 620 there are.
 */
export const BeautySkillViewUI = layout(
  sheet({ title: '美人技能' }, [
    stack({ w: 620, h: 542, gap: 18 }, [
      exhibit(580, { icon: icon(110) }, { skillNameLb: name(), nameLb: hint() }),
      line({ w: 620, h: 140, gap: 8 }, [
        { box1: box({ w: 280, h: 136, skin: 'common_json.row' }, [{ txtDesc1: text('', { w: 250, lines: 3, size: 22 }) }]) },
        { jiantou: image('common_json.btn_common_arrow2', { w: 36, h: 36 }) },
        { box2: box({ w: 280, h: 136, skin: 'common_json.row' }, [{ txtDesc2: text('', { w: 250, lines: 3, size: 22 }) }]) },
      ]),
      { canUpLb: hint('', { w: 600, align: 'center' }) },
      { csotBox: use(CostItem2UI) },
      { btnOK: button('升 级') },
    ]),
  ]),
)

/**
 * Unlike dates and favours, gifts can be given several at a time, so this sheet has a number step
 * in place of the shared raise controls. There is room for two attributes.
 */
export const BeautyGiftViewUI = layout(
  sheet({ title: '赏赐' }, [
    exhibit(580, { itemCell: use(ItemCellUI) }, { nameLb: name('', { size: 30 }), lb: hint() }),
    hint('加成属性'),
    line({ w: 600, h: 40, gap: 40 }, { attrLb1: price(), attrLb2: price() }),
    { numItem: use(NumberStep2UI) },
    { txtNumLb: text('', { w: 600, align: 'center' }) },
    { btn: button('赏 赐') },
  ]),
)
