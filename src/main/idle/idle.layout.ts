/*
 * Lays out the windows around idle income: claiming it, comparing it with the next stage, the
 * notice of a full chest, the bonuses, the gain after a victory, and the quick battle. Earning,
 * IncomeUpItem and Drop each join a small layout to a function that writes one row of data into
 * it, and the lists in the windows are built from them. Amounts reach Earning and IncomeUpItem as
 * finished text, so rounding and units are up to whoever fills the list.
 */
import { drawItem, writeName } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN2, rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { folding, rule, sheet, tip } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, line, list, name, price, row, text, use, whole } from '#layout'
import '#main/screen/screen.pictures'
import type { Item } from '#state/items'
import './idle.pictures'

/** What is earned a minute, with its icon. */
const Earning = cell(
  layout(142, 40, line({ gap: 4 }, { img: icon(32), numLb: price('') })),
  (ui, { id, text }: { id: number; text: string }) => {
    // Uses the same picture helper as the slots on the battle field, so an item has the same icon
    // in both places.
    ui.img.skin = ImgUrlUtil.getMiddleItemById(id)
    ui.numLb.text = text
  },
)
/**
 * A function, since four lists are made from it: now and next, in two windows. Three cells of 142
 * with two gaps of 2 fill the width of 430 exactly, and two rows of 40 with their gap need 82 of
 * the 84, so six earnings fit.
 */
const earnings = () => list(Earning, { w: 430, h: 84, gap: 2 })

/**
 * On the battle field a tap on the chest leads here only while canClaim() holds; before that the
 * player just gets a tip. The next stage's caption and list share nextBox, so both can be shown or
 * hidden together.
 */
export const IncomeAlertUI = layout(
  sheet({ title: '挂机收益' }, [
    column({ gap: 4 }, { timeLb: name('已累积 99:59:59'), mostLb: hint('最多累积99小时') }),
    { list: list(ItemJBN2, { w: 560, h: 196, gap: 14 }) },
    rule(),
    row({ w: 600 }, [hint('当前每分钟', { w: 150 }), { nowList: earnings() }]),
    { nextBox: row({ w: 600 }, [hint('下一关每分钟', { w: 150 }), { nextList: earnings() }]) },
    line(
      { gap: 40 },
      { bonusBtn: button('收益加成', 'common_json.btn_10'), getBtn: button('领 取', 'common_json.btn_9', { guide: '领取挂机收益' }) },
    ),
  ]),
)

/** What the idle heroes earn where they fight now and one stage on, and what lies about there. */
export const MainHangUpProfitUI = layout(
  tip({ w: 560 }, [
    { titleLb: name('99-10 挂机收益') },
    rule(),
    { nowList: earnings() },
    { nextBox: column({ gap: 14 }, [hint('下一关'), { nextList: earnings() }]) },
    hint('每小时另得其一'),
    { list: rewards(430) },
  ]),
)

/** Full, and nothing more adds up. It hangs over the chest and the task above it. */
export const HookRewardTipUI = layout(
  whole([
    { blank_bg: image('common/bg/blank.png', { x: 0, right: 0, y: 0, bottom: 0, touch: 'self' }) },
    {
      tipBox: box({ x: 10, bottom: 428, w: 430, h: 124 }, [
        image('common_json.row'),
        { txtLb: text('挂机收益已累计达到上限，<br/>请及时领取！', { x: 24, w: 320, h: 90, lines: 2, align: 'left', isHtml: true }) },
        { goImg: image('common_json.btn_common_arrow2', { right: 20 }) },
      ]),
    },
  ]),
)

/**
 * Five separately named lines, aligned left so that texts of different lengths begin at one edge.
 * Each accepts markup, which lets a part of a line have its own colour.
 */
export const IncomeTipsViewUI = layout(
  tip({ w: 560 }, [
    name('挂机收益加成'),
    rule(),
    hint('加成属性'),
    column(
      { gap: 10, align: 'left' },
      {
        text1: text('主角经验挂机收益加成：99.99%', { isHtml: true }),
        text2: text('主角经验挂机收益加成：99.99%', { isHtml: true }),
        text3: text('主角经验挂机收益加成：99.99%', { isHtml: true }),
        text4: text('主角经验挂机收益加成：99.99%', { isHtml: true }),
        text5: text('主角经验挂机收益加成：99.99%', { isHtml: true }),
      },
    ),
  ]),
)

/**
 * As wide as the list in IncomeUpAlertUI, so each item takes a whole line. The three labels use
 * 320 and the four gaps 48, which leaves 112 for the halved item cell and the arrow; a wider label
 * has to fit into that.
 */
export const IncomeUpItemUI = layout(
  480,
  row({ gap: 12 }, [
    { item: use(ItemCellUI, { scale: 0.5 }) },
    { nameLb: name('', { w: 130, align: 'left' }) },
    { oldLb: price('', { w: 90 }) },
    image('common_json.btn_common_arrow2', { scale: 0.7 }),
    { newLb: price('', { w: 100, color: '#4c8b72' }) },
  ]),
)
const IncomeUpItem = cell(IncomeUpItemUI, (ui, { id, from, to }: { id: number; from: string; to: string }) => {
  // The number is fixed at 1 because the cell only shows which item it is; the amounts stand in
  // the two labels beside it.
  drawItem(ui.item, { id, num: 1 })
  writeName(ui.nameLb, id)
  ui.oldLb.text = from
  ui.newLb.text = to
})
/** After a victory: what the idle heroes earn now. */
export const IncomeUpAlertUI = layout([
  {
    board: folding(
      'middle',
      box({ y: 330, w: 560 }, [
        image('common/bg/itembg.png'),
        column({ gap: 12, rim: 12 }, [{ titleLb: name('99-99挂机收益') }, { list: list(IncomeUpItem, { w: 480, h: 330, gap: 4 }) }]),
      ]),
    ),
  },
])

/**
 * The list is 560 wide and takes four of these in a line (4 × 116 + 3 × 10 = 494), as a fifth
 * would need 620. Its height of 300 shows two lines (298).
 */
const Drop = cell(
  layout(116, 144, { item: use(ItemCellUI, { y: 0 }), kindLb: hint('', { y: 112, w: 116, h: 32, size: 21 }) }),
  (ui, drop: Item & { isEvent?: boolean; tap: () => void }) => {
    drawItem(ui.item, drop)
    // Written in both cases, so that a cell drawn again for an ordinary drop loses the event
    // caption.
    ui.kindLb.text = drop.isEvent ? '活动掉落' : ''
    // The tap comes with the row of data, so the cell needn't know what it opens.
    ui.setClickHandler(drop.tap)
  },
)
/** Hours of income at once. */
export const QuickChallengeViewUI = layout(
  sheet({ title: '快速作战' }, [
    image('mainMenu/bg/camp.png'),
    {
      tips1: text('快速作战可获得120分钟挂机收益.<br/>激活快速作战特权：每天免费9次，可购买9次<br/>前往激活', {
        w: 620,
        lines: 3,
        isHtml: true,
        align: 'center',
      }),
    },
    rule(),
    hint('可能获得'),
    { list: list(Drop, { w: 560, h: 300, gap: 10, showHint: true }) },
    column({ gap: 4 }, { freeLabel: name('可购买次数：99'), txtBuyPrice: price('购买价格：9999') }),
    line(
      { gap: 30 },
      { btnPass: button('作战基金', 'common_json.btn_15'), getBtn: button('快速作战', 'common_json.btn_9', { guide: '快速挂机' }) },
    ),
    row({ w: 620, skin: 'common_json.row' }, [
      { txtLink: text('【快速作战令】可不消耗次数直接获得收益', { isHtml: true }) },
      { opBtn: button('使 用', 'common_json.btn_Small4') },
    ]),
  ]),
)
