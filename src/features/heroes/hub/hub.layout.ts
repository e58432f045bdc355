/*
 * Describes the pages on which heroes are raised, dismissed, reborn, set back or exchanged, and
 * the windows that go with them. A page is a column of two parts: a scene or a spoken hint above,
 * and below it what `heroes` builds, a camp bar with a list and a row of buttons. Small functions
 * make the pieces that several layouts share, under names by which the views then reach them. The
 * cells of the one-key window also draw their own data; the other layouts wait to be filled.
 */
import { drawHero } from '#cells/cards'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ItemCell } from '#cells/item-cell'
import { NewRoleStarItemUI } from '#cells/material.layout'
import { pageTabs } from '#cells/page-tabs'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { exhibit, FOOT, foot, heading, ink, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  checkBox,
  column,
  count,
  ground,
  hint,
  icon,
  image,
  type Kids,
  layout,
  line,
  list,
  name,
  price,
  row,
  series,
  stack,
  text,
  title,
  use,
  whole,
} from '#layout'
import type { FighterInfo } from '#state/hero'
import { HeroPickCell } from '#windows/hero-pick.layout'
import './hub.pictures'
import { STARS } from './hub.store'

/**
 * The empty name at 0 lets the others start at 1. `DISMISSAL` has to remain the index of 遣散,
 * because the extra label for that tab is keyed by it.
 */
const NAMES = ['', '升星', '遣散', '重生', '回退', '置换']
const DISMISSAL = 2
/**
 * Content keeps to this width, while the boxes around it may stretch with the screen.
 */
const WIDE = 720
/** Pages reach down to the tabs, which hang from their paper. */
export const PAGE = { x: 0, right: 0, y: 0, bottom: FOOT + 4, gap: 0 } as const

/**
 * The order is the drawing order: ground, then the empty `mc`, then tabs and help button, which so
 * lie over whatever is put into `mc`.
 */
export const TongquetaiMainViewUI = layout([
  { bgImg: ground('tongquetai/bg/bg.jpg') },
  { mc: box([]) },
  whole([
    foot({ tabs: pageTabs('hub', NAMES, { [DISMISSAL]: '遣散页签' }) }),
    { btnHelp: button('', 'share_json.share_help', { right: 18, y: 32 }) },
  ]),
])

const heroPlate = <const K extends Kids>(kids: K) => line({ y: 24, w: 420, h: 60, skin: 'common/bg/winTitle3.png', rim: 0 }, kids)
/** What the player has of a thing, and what it takes. */
const purse = () => ({ costImg: icon(42), costLab: price('', { size: 25, isHtml: true }) })
/**
 * A function, not a constant, so each page gets parts of its own. They come from `purse`, which
 * gives the one-key window the same names, `costImg` and `costLab`.
 */
const cost = () => line({ x: 26, y: 14, w: 186, h: 48, gap: 6, align: 'left' }, purse())
/** Heroes to choose from, by camp, above the buttons: the red one stands in the middle, under the thumb. */
export const heroes = <const K extends Kids>(buttons: K, bottom = 96) =>
  box({ skin: 'common/bg/common_bg23.png', rim: 0 }, [
    box([]), // the paper reaches from edge to edge, however wide the screen
    box({ w: WIDE }, [
      ink({ bottom, h: 290 }),
      { campBox: box({ y: 12, w: 640, h: 66, touch: 'through' }, []) },
      { cellList: list(HeroPickCell, { y: 88, w: 690, bottom, h: 292, gap: 4, align: 'left' }) },
      { noneBox: use(ShowNoneViewUI, { y: 120, visible: false }) },
      box({ bottom: 10, w: WIDE, h: 78 }, buttons),
    ]),
  ])

/** A hero on a round of stone, and before him the heroes that his next star takes. */
export const TongquetaiStarViewUI = layout(
  whole(
    column(PAGE, [
      box([
        box({ w: WIDE }, [
          box({ y: 100, bottom: 186, w: 1, h: 356 }, []), // so high at least
          { light: image('tongquetai_json.light', { bottom: 40, alpha: 0.5 }), altar: image('tongquetai_json.altar', { bottom: 118 }) },
          { roleBox: box({ bottom: 182, w: 0, h: 0 }, []), effectBox: box({ bottom: 400, w: 0, h: 0 }, []) },
          { boxName: heroPlate({ imgCamp: image('common_json.smallcamp_1'), txtName: title('', { w: 230, h: 50, size: 36 }) }) },
          { starBox: box({ y: 92, w: 160, h: 34 }, []), isAllBtn: checkBox('今日不再提示红点', { x: 16, y: 130 }) },
          {
            costs: line(
              { bottom: 0, w: WIDE, h: 150, gap: 16 },
              series('cost', [0, 1, 2, 3, 4], () => use(NewRoleStarItemUI, { visible: false })),
            ),
          },
          { flights: box({ x: 0, y: 0, bottom: 0, w: WIDE, touch: 'none' }, []) },
        ]),
      ]),
      heroes([
        cost(),
        { btnOK: button('升 星', 'common_json.btn_9', { w: 260 }), btnOneKey: button('一键升星', 'common_json.btn_16', { right: 28 }) },
      ]),
    ]),
  ),
)

/** A lady of the house tells what the page does; below are the heroes. */
const told = <const K extends Kids>(name: string, words: string, buttons: K, bottom?: number) =>
  layout(
    whole(
      column(PAGE, [
        box({ h: 330 }, [
          box({ w: WIDE, h: 330 }, [
            image('tongquetai_json.tongquetai_nv', { x: 20, bottom: -18 }),
            { titleLabel: heading(name) },
            box({ x: 296, y: 124, w: 396, h: 150, skin: 'common_json.row' }, { txtTip: text(words, { w: 360, lines: 3, fixed: true }) }),
          ]),
        ]),
        heroes(buttons, bottom),
      ]),
    ),
  )
/**
 * Spelled `btnOk` here, but `btnOK` on the star and exchange pages; a view must use the spelling
 * of its own layout.
 */
const ok = (label: string) => ({ btnOk: button(label, 'common_json.btn_9', { w: 260 }) })
/**
 * The list ends 160 above the bottom instead of 96 to make room for the star boxes. The button row
 * reaches up to 10 + 78 = 88, and the line begins 62 above that, at 150, which leaves 10 free.
 */
export const TongquetaiXianJiViewUI = told(
  '武将遣散',
  '遣散武将可获得将魂与武将经验，培养所用的材料会返还。',
  [
    { txtNum: hint('', { x: 26, w: 190, align: 'left' }), ...ok('遣 散'), btnAll: button('一键选择', 'common_json.btn_16', { right: 28 }) },
    line(
      { y: -62, w: 620, h: 50, gap: 44 },
      series('star', STARS, (star) => checkBox(`${star}星武将`)),
    ),
  ],
  160,
)
/**
 * Passes no `bottom`, so the list ends at 96, 8 above the button row.
 */
export const TongquetaiReliveViewUI = told('武将重生', '重生后武将还原为1级，并返还升级材料。', [cost(), ok('重 生')])
export const TongquetaiBackViewUI = told('武将回退', '7星及以上武将可进行回退，回退后星级重置为5星，等级100级', [
  cost(),
  { txtFreeTimes: hint('', { x: 26, w: 200, align: 'left' }), ...ok('回 退') },
])

/** On the left who he is, on the right whom he becomes. */
export const SIDES = [30, 410] as const
/**
 * Starts hidden, as nobody is chosen yet; the view shows it once that side has a hero.
 */
export const plate = <const K extends Kids>(x: number, kids: K) => strip({ x, bottom: 14, w: 280, h: 50, visible: false }, kids)
/**
 * `series` numbers the names from the list, `roleBox1` and `roleBox2`, while `i` counts from 0
 * into `SIDES`. A role box has no size: it is the point a figure stands on, 140 from the left of
 * its side and so in its middle, at 170 and 550.
 */
export const stands = () => ({
  ...series('dais', [1, 2], (_, i) => image('tongquetai_json.dais', { x: SIDES[i]! + 10, bottom: 70 })),
  ...series('roleBox', [1, 2], (_, i) => box({ x: SIDES[i]! + 140, bottom: 108, w: 0, h: 0 }, [])),
})
/**
 * Camp, name and stars share a plate of 280: the name runs from 50 to 174, the stars from 170 to
 * 274. A wider name would run into the stars.
 */
const camp = () => image('common_json.smallcamp_1', { x: 10 })
const named = () => count('', { x: 50, w: 124, align: 'left', size: 26 })
const stars = () => box({ x: 170, w: 104, h: 30 }, [])
/**
 * Parts that exist once for each side end in 1 or 2, because the view builds their names from the
 * side's number. Renaming one here breaks that lookup.
 */
export const TongquetaiDisplaceViewUI = layout(
  whole(
    column(PAGE, [
      box({ h: 520 }, [
        box({ w: WIDE, h: 520 }, [
          heading('武将置换'),
          {
            tipBox: strip({ y: 110, w: 420, h: 40 }, { txtTips2: hint('', { w: 400 }) }),
          },
          stands(),
          {
            nameBox1: plate(SIDES[0], { imgCamp1: camp(), txtName1: named(), starBox1: stars() }),
            nameBox2: plate(SIDES[1], { imgCamp2: camp(), txtName2: named(), starBox2: stars() }),
          },
          { numBox: strip({ y: 310, w: 120, h: 38 }, []) },
          { costItem: use(NewRoleStarItemUI, { y: 200 }), arrow: image('common_json.btn_common_arrow2', { y: 366 }) },
        ]),
      ]),
      heroes({
        costBox: cost(),
        btnOK: button('置 换', 'common_json.btn_9', { w: 260 }),
        btnShop: button('商 店', 'common_json.btn_16', { right: 28 }),
      }),
    ]),
  ),
)

/** Copies of one hero, whom another shall become. */
export const TongquetaiDisplaceSelecteViewUI = layout(
  sheet({ title: '请选择材料武将' }, [
    { campBox: box({ w: 620, h: 66, touch: 'through' }, []), txtNum: text('已选择：99/99') },
    { list: list(HeroPickCell, { w: 620, h: 600, gap: 12 }) },
    hint('作为材料的武将，将自动返还所有升级和进阶材料，及部分特殊材料', { w: 600, lines: 2 }),
    row({ w: 560, gap: 40 }, { btnCancel: button('一键取消', 'common_json.btn_10'), btnOK: button('选 择') }),
  ]),
)

/** Without the room for his name. */
const head = (scale: number) => layout(130 * scale, 116 * scale, { card: use(NewRoleBagCellUI, { x: 0, y: 0, scale, touch: 'none' }) })
/**
 * At 0.8 a head takes 104 by 92.8.
 */
const HeadUI = head(0.8)
/** What comes back, asked before heroes are given up or undone. */
const giving = <const K extends Kids>(head: K) =>
  layout(
    sheet({ title: '武将遣散' }, [
      box({ w: 590 }, head),
      { txtTip1: hint('', { w: 590, lines: 2 }) },
      { itemBox: list(ItemCell, { w: 610, h: 250, gap: 10 }) },
      row(
        { w: 560, gap: 40 },
        { btnCancel: button('取 消', 'common_json.btn_10'), btnOk: button('确 认', 'common_json.btn_9', { guide: '确认遣散' }) },
      ),
    ]),
  )
/**
 * The words alone, for cases without a single hero to show; the next one sets his head and name
 * beside them.
 */
export const TongquetaiAlertUI = giving({ txtTip2: text('', { w: 590, lines: 4, verticalAlign: 'middle' }) })
export const TongquetaiBackAlertUI = giving([exhibit(580, { hero: use(HeadUI) }, { heroLb: name(), txtTip2: text('', { lines: 2 }) })])

/**
 * At 0.6 a head is 78 by 69.6, which fits the lists below, 240 wide and 72 high.
 */
const TongquetaiOneKeyCell = cell(head(0.6), ({ card }, { tab, vo }: FighterInfo) =>
  drawHero(card, { tid: tab.id, stars: vo.stars, skin: vo.wearSkin, level: vo.level }),
)
/** A hero who can be raised together with others. */
export interface BatchRow {
  hero: FighterInfo
  /**
   * Given up for the star of `hero`; the row shows them between the plus and the equals sign.
   */
  spent: readonly FighterInfo[]
  /**
   * The state belongs to whoever makes the row: the cell only shows it, and `tick` reports the
   * tap.
   */
  ticked: boolean
  tick: () => void
}
/**
 * Three heads of 78 make 234 and fit the 240 of a line; a fourth would not.
 */
const IN_A_LINE = 3
export const TongquetaiOneKeyItemUI = layout(
  626,
  row({ skin: 'common_json.row', gap: 6 }, [
    { itemSelf: use(HeadUI) },
    text('+'),
    stack(
      { w: 240, h: 150, gap: 4 },
      {
        list1: list(TongquetaiOneKeyCell, { w: 240, h: 72, across: true, gap: 0 }),
        list2: list(TongquetaiOneKeyCell, { w: 240, h: 72, across: true, gap: 0 }),
      },
    ),
    text('='),
    { itemResult: use(HeadUI) },
    { checkBox: checkBox('') },
  ]),
)
/**
 * Reads as a sum: the hero, plus those he takes, equals himself with one star more.
 */
const TongquetaiOneKeyItem = cell(TongquetaiOneKeyItemUI, (ui, { hero, spent, ticked, tick }: BatchRow) => {
  const { tab, vo } = hero
  const { id: tid } = tab
  const { stars, wearSkin: skin } = vo
  drawHero(ui.itemSelf.card, { tid, stars, skin })
  // Only a preview, with the star added for the picture alone: a hero of 4 stars is shown with 5,
  // and his record stays as it is.
  drawHero(ui.itemResult.card, { tid, stars: stars + 1, skin })
  // Five heroes split into three above and two below. With three or fewer the second list is empty
  // and hidden. Whatever goes beyond the first three lands in the second list, however many there
  // are.
  ui.list1.dataSource = spent.slice(0, IN_A_LINE)
  ui.list2.dataSource = spent.slice(IN_A_LINE)
  ui.list2.visible = spent.length > IN_A_LINE
  // Set from the row at each draw, so the box follows the data and not its own last state.
  ui.checkBox.selected = ticked
  ui.checkBox.setClickHandler(tick)
})
/**
 * `list1` and `noneBox` share one place, so the notice can appear where the rows would be; it
 * starts hidden.
 */
export const TongquetaiOneKeyViewUI = layout(
  sheet({ title: '一键升星' }, [
    hint('批量升星四星武将'),
    box(
      { w: 628, h: 690 },
      { list1: list(TongquetaiOneKeyItem, { w: 628, h: 690, gap: 7 }), noneBox: use(ShowNoneViewUI, { visible: false }) },
    ),
    line({ h: 48, gap: 6 }, purse()),
    row({ w: 560, gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 认') }),
  ]),
)
