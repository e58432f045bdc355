/*
 * Lays out the list of letters with its rows, and the single letter with what came along. A row is
 * filled from a `Letter`, whose state alone chooses paper, envelope and flag. The two windows hold
 * only places and fixed words; their other texts and rows have to be filled from outside through
 * the names given here.
 */
import { TimeUtils } from '#base'
import { ItemCell } from '#cells/item-cell'
import { blankHint, FOOT, foot, heading } from '#framework/layout/frames'
import { box, button, cell, column, hint, image, layout, line, list, name, passage, text, title, whole } from '#layout'
import './mail.pictures'
import type { MailState } from './mail.store'

/**
 * What a row needs to draw itself, including what happens at a tap, so that the cell knows nothing
 * of the store or the server.
 */
export interface Letter {
  title: string
  /** Who writes. */
  from: string
  sendTime: number
  /**
   * Used as an index and compared by size, so the order of its values matters: 0 shows a closed
   * envelope with a flag, 1 an open one, 2 an open one that is faded.
   */
  state: MailState
  /** How many kinds of things lie in it. */
  things: number
  /**
   * Called by a tap on the row.
   */
  open: () => void
}
/**
 * One paper for each state, in the order of its numbers. A further state would need a further
 * entry, or its row would get an undefined skin.
 */
const PAPER = ['mail/bg/mail_itemBg.png', 'mail/bg/mail_itemBg1.png', 'mail/bg/mail_itemBg2.png'] as const
export const MailCellUI = layout(712, 137, [
  { bgImg: image('mail/bg/mail_itemBg.png'), mailIcon: image('mail_json.mail_close', { x: 20, y: 20 }) },
  { nameTxt: name('', { x: 128, y: 17, w: 440, h: 40, size: 28, align: 'left' }) },
  { fromTxt: text('', { x: 128, y: 56, w: 440, h: 32, size: 23, align: 'left' }) },
  { timeTxt: hint('', { x: 128, y: 90, w: 440, h: 30, align: 'left' }) },
  { rewardImg: image('mail_json.mail_box0', { right: 24, y: 8 }), flagImg: image('mail_json.mail_flag', { x: 2, y: 2 }) },
])
/**
 * Sets each changing part in both directions, flag on and off, envelope shut and open. A row
 * filled with another letter thus keeps nothing of the one before.
 */
export const MailCell = cell(MailCellUI, (ui, { title, from, sendTime, state, things, open }: Letter) => {
  ui.bgImg.skin = PAPER[state]
  ui.mailIcon.skin = state ? 'mail_json.mail_open' : 'mail_json.mail_close'
  // Only state 2 is faded. A letter in state 1 with two things has a full envelope, no flag, and
  // the box of `mail_box0`.
  ui.mailIcon.alpha = state > 1 ? 0.6 : 1
  ui.nameTxt.text = title
  ui.fromTxt.text = from
  ui.timeTxt.text = TimeUtils.dateFormat('yyyy-MM-dd hh:mm', sendTime)
  ui.flagImg.visible = !state
  // Only whether anything lies in the letter counts here, not how much. The skin below is set even
  // while the box is hidden, which does no harm.
  ui.rewardImg.visible = things > 0
  ui.rewardImg.skin = state > 1 ? 'mail_json.mail_box1' : 'mail_json.mail_box0'
  ui.setClickHandler(open)
})

/**
 * The height of the sky at the top. The list begins 6 below it, at 336, and the notice for an
 * empty box at 480, so both move along when it changes. `skyBox` ends at 120 + 140 = 260 and stays
 * within it.
 */
const SKY = 330
/**
 * `noMailmc` lies in the same area as the list and starts hidden, so whoever fills the list must
 * show it when there are no letters. `skyBox` starts empty and takes no touches, leaving room for
 * something that moves across the banner.
 */
export const MailViewUI = layout(
  whole([
    { blank_bg: image('mail/bg/water.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    box({ y: 0, w: 720, h: SKY, touch: 'none' }, [image('mail/bg/mail_banner.png', { x: -120, right: -120, y: -100 })]),
    { skyBox: box({ x: 0, right: 0, y: 120, h: 140, touch: 'none' }, []) },
    { titleLabel: heading('信函') },
    { countLb: hint('', { x: 30, y: 78, w: 360, h: 34, align: 'left' }) },
    { list: list(MailCell, { y: SKY + 6, w: 712, bottom: FOOT, gap: 3 }) },
    {
      noMailmc: box({ y: SKY + 150, w: 460, h: 260, visible: false }, [
        image('mail_json.goose1', { y: 0 }),
        box({ y: 150, w: 420, h: 56, skin: 'common_json.common_bottom' }, text('邮件空空如也', { w: 380, align: 'center' })),
      ]),
    },
    foot(
      [
        line({ x: 30, right: 20, h: 84, gap: 24 }, [
          {
            oneClearBtn: button('一键清除', 'common_json.btn_10', { w: 230 }),
            getBtn: button('一键领取', 'common_json.btn_19', { w: 290, h: 80 }),
          },
        ]),
      ],
      '点击返回',
    ),
  ]),
)

/**
 * The width of the letter. The two lines at its foot share it: the left one ends at 48 + 270 =
 * 318, the right one begins at 668 - 48 - 280 = 340, so 22 remain between them.
 */
const WIDE = 668
/**
 * The height of the letter, on which the whole window depends. The window is 640 + 262 = 902 high;
 * the paper runs from 20 to 660 and the box of things from 902 - 236 = 666 to the end, so they do
 * not overlap. The passage begins at 200 and has 368 until the foot lines at 568. Both buttons lie
 * over the lower part of the box, and `delBtn` starts hidden while `getBtn` shows.
 */
const HIGH = 640
/** One letter, unfolded; what came with it lies beneath. */
export const MailDetailUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 12 }, [
    box({ w: 700, h: HIGH + 262 }, [
      {
        rewardBox: box({ bottom: 0, w: 660, h: 236, skin: 'common/bg/itembg.png', rim: 0 }, [
          { list: list(ItemCell, { y: 28, w: 622, across: true, gap: 10, showHint: true }) },
        ]),
      },
      {
        paperBox: box({ y: 20, w: WIDE, h: HIGH, touch: 'self' }, [
          image('mail/bg/letter.png', { x: 0, y: 0 }),
          {
            wordBox: box({ x: 0, y: 0, w: WIDE, h: HIGH }, [
              { mailTitle: title('', { y: 70, w: 560, h: 56, size: 40 }) },
              { mailName: text('', { y: 128, w: 560, h: 34, align: 'center' }) },
              image('common_json.line', { y: 170, w: 420 }),
              { info: passage(9, { x: 48, y: 200, w: 584, size: 26 }) },
              { timeText: hint('', { x: 48, y: HIGH - 72, w: 270, h: 32, align: 'left' }) },
              { mailtime1: hint('', { right: 48, y: HIGH - 72, w: 280, h: 32, align: 'right' }) },
            ]),
          },
        ]),
      },
      { sealImg: image('mail_json.mail_open', { y: -22 }) },
      line({ bottom: 18, w: 600, h: 74 }, [
        {
          getBtn: button('领 取', 'common_json.btn_19', { w: 280 }),
          delBtn: button('删 除', 'common_json.btn_10', { w: 240, visible: false }),
        },
      ]),
    ]),
    { blankTip: blankHint() },
  ]),
])
