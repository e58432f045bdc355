/*
 * Builds the scratch-card screens: the main page with ticket, days and gifts, the large ticket to
 * scratch, the player's own numbers, and the notice of draws and winners. A list row pairs a
 * layout with a function that writes one entry into it, and the store makes its entries in the
 * shapes declared here. Captions arrive ready to show; the one conversion done here is digitsOf,
 * which turns a number into eight digits for eight labels. The boxes of the large ticket carry the
 * names that Foil works with.
 */
import { air } from '#cells/air.layout'
import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { footDiscs } from '#cells/side-discs'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { blankHint, FOOT, foot, sheet, strip } from '#framework/layout/frames'
import type { Label } from '#kit'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, passage, price, series, use, whole } from '#layout'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state'
import { digitsOf } from './rules'
import './scratch-cards.pictures'

export interface TicketDay {
  day: number
  name: string
  isToday: boolean
}
export const ScratchTicketItemUI = layout(140, 148, [
  image('common_json.row', { w: 140, h: 148 }),
  { boxImg: image('scratchTicket_json.boxNormal', { y: 10 }), imgSelect: image('scratchTicket_json.boxSelect') },
  { imgTag: image('scratchTicket_json.boxTag', { x: 4, y: 4 }), dayTxt: name('第一天', { bottom: 10, w: 130, align: 'center' }) },
])
/**
 * The tag marks today and the frame marks the chosen box, so the two may sit on different days.
 */
const ScratchTicketItem = cell(ScratchTicketItemUI, (ui, { name, isToday }: TicketDay) => {
  ui.dayTxt.text = name
  ui.imgTag.visible = isToday
  ui.imgSelect.visible = ui.selected
})

export type TicketGift = Row
const Thing = cell(layout(84, 84, { item: use(ItemCellUI, { scale: 0.73 }) }), (ui, item: Item) => drawItem(ui.item, item))
/**
 * Two things of 84 and a gap of 6 make 174, so the square of 176 holds four. The costBox lies over
 * goBtn and takes no touch, so that taps there still reach the button.
 */
export const ScratchTicketGiftItemUI = layout(200, 262, [
  image('common_json.row', { w: 200, h: 262 }),
  { rewardList: list(Thing, { y: 12, w: 176, h: 176, gap: 6 }) },
  { goBtn: button('', 'common_json.btn_17', { bottom: 6, w: 176 }) },
  { costBox: line({ bottom: 20, w: 160, h: 40, gap: 6, visible: false, touch: 'none' }, { costImg: icon(30), costNum: price() }) },
])
const ScratchTicketGiftItem = cell(ScratchTicketGiftItemUI, (ui, gift: TicketGift) => {
  ui.rewardList.dataSource = gift.items
  setButton(ui.goBtn, gift)
})

/**
 * Everything below the ticket is stacked up from the foot: gifts from 10 to 272, days from 284 to
 * 440, the day's line from 446 to 490, the price from 500 to 550. The ticket gets what is left
 * between there and y 126, so a change of one height means moving all that lies above it.
 */
export const ScratchTicketMainViewUI = layout(
  whole([
    image('scratchTicket/bg/bg.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    air('petal'),
    image('scratchTicket_json.title', { x: 8, y: 4 }),
    { btnHelp: button('', 'share_json.share_help', { right: 18, y: 150 }) },
    box({ x: 0, right: 0, y: 126, bottom: FOOT + 550, touch: 'through' }, [
      {
        btnFlush: box({ w: 640, h: 400, touch: 'self', rotation: -1.5 }, [
          image('scratchTicket/ticket.png'),
          image('scratchTicket_json.silverSmall', { x: 58, y: 236 }),
        ]),
      },
    ]),
    strip({ bottom: FOOT + 500, w: 220, h: 50 }, [
      line({ w: 210, gap: 6 }, [count('每张', { size: 24 }), { costImg: icon(36), costNum: count('99999', { size: 24 }) }]),
    ]),
    strip({ bottom: FOOT + 446, w: 640, h: 44 }, { dayLb: count('', { w: 620, size: 23, align: 'center' }) }),
    box({ bottom: FOOT + 284, w: 720, h: 156, touch: 'through' }, [
      { itemList: list(ScratchTicketItem, { w: 570, h: 148, across: true, gap: 3 }) },
      {
        btnLeft: button('', 'common_json.btn_common_arrow1', { x: 8 }),
        btnRight: button('', 'common_json.btn_common_arrow2', { right: 8 }),
      },
    ]),
    { rewardList: list(ScratchTicketGiftItem, { bottom: FOOT + 10, w: 660, h: 262, across: true, gap: 28 }) },
    foot([]),
    { discs: footDiscs(2) },
  ]),
)

/** Where the number lies on the large ticket. */
const FIELD = { x: 58, y: 248, w: 584, h: 146 }
/**
 * The number lies above the silver, not under it: Foil masks numBox with the strokes in maskBox,
 * so digits show only where a finger has been. The maskBox, touchArea and crumbs share FIELD with
 * it, which keeps finger, stroke and crumbs in one place. Eight digits of 70 from 12 on end at
 * 572, inside the 584.
 */
export const ScratchTicketFlushViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 18 }, [
    box({ w: 700, h: 450 }, [
      { bg: image('scratchTicket/large.png', { touch: 'self' }) },
      image('scratchTicket_json.silver', { x: FIELD.x, y: FIELD.y }),
      {
        numBox: box({ ...FIELD, touch: 'none' }, [
          image('common_json.row', { w: FIELD.w, h: FIELD.h }),
          series('txtNum', [1, 2, 3, 4, 5, 6, 7, 8], (n) => price('8', { x: 12 + 70 * (n - 1), w: 70, size: 76, align: 'center' })),
        ]),
      },
      {
        maskBox: box({ ...FIELD, touch: 'none' }, []),
        touchArea: image('common/bg/blank.png', { ...FIELD, touch: 'self' }), // a box without anything in it feels no finger
        crumbs: box({ ...FIELD, touch: 'none' }, []),
      },
    ]),
    { blankTip: blankHint() },
  ]),
])

/** A ticket's number, its digits side by side; `drawNumber` writes it. */
const digits = (first: number, apart: number, y: number, size: number) =>
  series('txtNum', [1, 2, 3, 4, 5, 6, 7, 8], (n) => price('8', { x: first + apart * (n - 1), y, w: apart, size, align: 'center' }))
/**
 * Digits 65 apart from 35 on end at 555 of 590. The small one below has half the width and half
 * the step: from 18 on it ends at 278 of 295.
 */
export const ScratchTicketNumItemUI = layout(590, 124, [image('scratchTicket_json.numBg'), digits(35, 65, 30, 48)])
export const ScratchTicketNumSItemUI = layout(295, 62, [image('scratchTicket_json.numBgS'), digits(18, 32.5, 15, 22)])
/**
 * Since digitsOf gives exactly eight characters, each label is written anew and a reused row keeps
 * no old digit: 94 fills them with 00000094. The cast to 1 merely satisfies the type of the key.
 */
const drawNumber = (ui: { [K in `txtNum${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`]: Label }, number: number) => {
  for (const [i, digit] of [...digitsOf(number)].entries()) ui[`txtNum${(i + 1) as 1}`].text = digit
}
/** One of the player's own, and what has become of it. */
export interface OwnTicket {
  /**
   * As the server sent it; noughts are added only when it is drawn.
   */
  number: number
  caption: string
}
/**
 * The caption has the top 34, and the number's 124 below it end at 158 of 160.
 */
const NumberLine = cell(
  layout(590, 160, { captionLb: hint('第七天 末8位相同', { x: 20, y: 0 }), item: use(ScratchTicketNumItemUI, { y: 34 }) }),
  (ui, { number, caption }: OwnTicket) => {
    drawNumber(ui.item, number)
    ui.captionLb.text = caption
  },
)
/**
 * An entry is the bare number, so drawNumber itself can fill the row.
 */
const SmallNumber = cell(ScratchTicketNumSItemUI, drawNumber)

/**
 * The list and noneBox share one place; noneBox stays hidden until it is made visible.
 */
export const ScratchTicketMycardViewUI = layout(
  sheet({ title: '我的奖券' }, [
    box({ w: 590, h: 790 }, [
      { list: list(NumberLine, { w: 590, h: 790, gap: 10 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)

/** A day on which numbers are drawn; without numbers it is still to come. */
export interface TicketDraw {
  /**
   * The store puts the day's name here, such as 第三天, not a calendar date.
   */
  date: string
  numbers: number[]
}
/**
 * The numList and noneTips share the right side, and DrawLine shows the hint only when there are
 * no numbers. Two small numbers and their gap take 62 + 6 + 62 = 130 of the 132; more have to
 * scroll.
 */
export const ScratchTicketNoticeItemUI = layout(600, 160, [
  image('common_json.row', { w: 600, h: 160 }),
  { dateTxt: name('2024-01-06', { x: 24, w: 230 }) },
  {
    numList: list(SmallNumber, { right: 20, w: 295, h: 132, gap: 6 }),
    noneTips: hint('当前没到开奖时间', { right: 20, w: 295, align: 'center' }),
  },
])
const DrawLine = cell(ScratchTicketNoticeItemUI, (ui, { date, numbers }: TicketDraw) => {
  ui.dateTxt.text = date
  ui.numList.dataSource = numbers
  ui.noneTips.visible = !numbers.length
})
/** Who has won in one round. */
export interface TicketWinners {
  title: string
  about: string
  /**
   * One text with all the names, passed on from the server as it came.
   */
  names: string
}
export const ScratchTicketAwardItemUI = layout(
  600,
  180,
  column(
    { skin: 'common_json.row', gap: 6 },
    {
      title: name('第一期中奖名单', { w: 560, align: 'center' }),
      desc: hint('第一期参与玩家达到99999人，大奖获得人数为99人', { w: 560, align: 'center' }),
      nameTxt: passage(2, { w: 560, size: 22 }),
    },
  ),
)
const WinnerLine = cell(ScratchTicketAwardItemUI, (ui, { title, about, names }: TicketWinners) => {
  ui.title.text = title
  ui.desc.text = about
  ui.nameTxt.text = names
})
/**
 * Above, a line for each day of the event, drawn or not; below, a line for each round already
 * drawn. Only the lower list has a noneBox, since before the first draw it is the one without
 * lines.
 */
export const ScratchTicketNoticeViewUI = layout(
  sheet({ title: '开奖公告', gap: 12 }, [
    box({ w: 600, h: 52 }, [name('中奖奖券'), { btnHelp: button('', 'share_json.share_help', { right: 0 }) }]),
    { recordList: list(DrawLine, { w: 600, h: 330, gap: 8 }) },
    name('中奖名单'),
    box({ w: 600, h: 372 }, [
      { memberList: list(WinnerLine, { w: 600, h: 372, gap: 8 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
