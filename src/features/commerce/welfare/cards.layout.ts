/*
 * Lays out the card pages: the three daily cards side by side, each of them alone, the two week
 * cards and the four life cards. The control names given here, with the numbers that series adds,
 * such as itemS1 to itemS3, are what the page classes use to fill them, so a renamed control
 * breaks its page. CARDS gives the card blocks the same distance from the foot, and the
 * single-card sheet adds its own height to that to place the scene above it.
 */
import { drawItem } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { ItemJBN2, ItemJBN3 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ABOVE_FOOT, drawSale, grandBill, hall, pageWall } from '#cells/sale.layout'
import type { Skin } from '#framework/pictures'
import { box, button, cell, column, hint, image, layout, list, price, row, series, text, title, use, whole } from '#layout'
import type { Row } from '#play'
import type { Prize } from '#state'
import './welfare.pictures'

/** They stand at the foot of the page, before whoever speaks for them. */
const CARDS = { bottom: ABOVE_FOOT + 6 } as const
/** A reward and when it comes. */
const when = (words: string, y: number) => text(words, { x: 16, y: y + 26, w: 52, lines: 2, size: 22, align: 'center' })
/**
 * The supreme card's rows stand 108 apart, at 254, 362 and 470, and the permanent card puts its
 * daily cell at 470 too, so that the cells line up with the captions made by when.
 */
const place = (y: number) => use(ItemCellUI, { x: 84, y, scale: 0.9 })
/**
 * Shade for a claimed reward, 4 to the right of and 4 below the cell that place puts at the same
 * height: for 254 the cell starts at (84, 254) and the shade at (88, 258). Change the two
 * together. The check marks have their own numbers, 29 below the row, so 283 for 254.
 */
const taken = (y: number) => ({ x: 88, y: y + 4, w: 95, h: 95 })

/** Three cards that pay every day: the first two come with what has been recharged, the third is bought. */
export const monthcardNewViewUI = layout(
  whole([
    pageWall(),
    grandBill('sale/scene/sunshangxiang--green.png', '月卡', [hint('激活后每日都有奖励')]),
    box({ ...CARDS, w: 708, h: 760 }, [
      box({ x: 0, w: 232, h: 760 }, [
        {
          normalImg: image('monthcard/bg/card1.png', { touch: 'self' }),
          normalHelp: button('', 'share_json.share_help', { x: 4, y: 108 }),
        },
        title('月卡', { y: 160, w: 200, size: 44 }),
        {
          flagN: image('monthcard_json.runs', { right: 6, y: 104, visible: false }),
          leftN: price('', { y: 216, w: 210, align: 'center' }),
        },
        text('每日获得', { y: 320, w: 200, align: 'center' }),
        { itemN1: use(ItemCellUI, { y: 364, scale: 1.3 }) },
        { imgMaskN1: image('common_json.frameShade', { y: 369, w: 138, h: 138 }), imgGetN1: image('common_json.gou', { y: 416 }) },
        { tipsN1: text('', { y: 590, w: 206, h: 60, lines: 2, size: 21, align: 'center' }) },
        { normalBtn: button('前往激活', 'common_json.btn_Small4', { bottom: 24, w: 190 }) },
      ]),
      box({ x: 238, w: 232, h: 760 }, [
        image('monthcard/bg/card2.png'),
        { superHelp: button('', 'share_json.share_help', { x: 4, y: 108 }) },
        title('至尊月卡', { y: 160, w: 214, size: 44 }),
        {
          flagS: image('monthcard_json.runs', { right: 6, y: 104, visible: false }),
          leftS: price('', { y: 216, w: 210, align: 'center' }),
        },
        when('立即', 254),
        when('次日', 362),
        when('每日', 470),
        series('itemS', [1, 2, 3], (_, i) => place(254 + i * 108)),
        series('imgMaskS', [1, 2, 3], (_, i) => image('common_json.frameShade', taken(254 + i * 108))),
        series('imgGetS', [1, 2, 3], (_, i) => image('common_json.gou', { x: 113, y: 283 + i * 108 })),
        { tipsS1: text('', { y: 578, w: 206, h: 56, lines: 2, size: 21, align: 'center' }) },
        { tipsS3: text('VIP另有加成', { y: 636, w: 206, h: 30, size: 21, align: 'center', touch: 'self' }) },
        { superBtn: button('前往激活', 'common_json.btn_Small4', { bottom: 24, w: 190 }) },
      ]),
      box({ x: 476, w: 232, h: 760 }, [
        {
          foreverImg: image('monthcard/bg/card3.png', { touch: 'self' }),
          foreverHelp: button('', 'share_json.share_help', { x: 4, y: 108 }),
        },
        title('永久卡', { y: 160, w: 214, size: 44 }),
        {
          tipsF2: text('立即获得', { y: 214, w: 206, align: 'center' }),
          listF1: list(ItemJBN3, { y: 246, w: 206, across: true, showHint: true }),
        },
        text('次日获得', { y: 334, w: 206, align: 'center' }),
        { listF2: list(ItemJBN3, { y: 366, w: 206, across: true, showHint: true }) },
        when('每日', 470),
        { itemF1: place(470), imgMaskF1: image('common/bg/common_roleMask.png', { y: 246, w: 206, h: 80 }) },
        {
          imgGetF1: image('common_json.gou', { y: 264 }),
          imgGetF2: image('common_json.gou', { x: 113, y: 499 }),
          imgGetF3: image('common_json.gou', { y: 384 }),
        },
        { tipsF1: text('', { y: 590, w: 206, h: 60, lines: 2, size: 21, align: 'center' }) },
        { foreverBtn: button('¥98元购买', 'common_json.btn_Normal4', { bottom: 24, w: 200 }) },
      ]),
    ]),
  ]),
)

/** What a card brings, and when. */
interface Part {
  when: string
  items: Prize[]
}
/**
 * One group of rewards with its caption. The single-card pages draw one for each Part, side by
 * side: three groups of 216 with two gaps of 8 take 664 of the 672 that rewardList has, so there
 * is no room for wider ones.
 */
const SuperneMonthCardItem = cell(
  layout(216, 150, {
    whenLb: text('', { y: 0, w: 210, align: 'center' }),
    list: list(ItemJBN2, { y: 38, w: 210, across: true, showHint: true }),
  }),
  (ui, { when, items }: Part) => {
    ui.whenLb.text = when
    ui.list.dataSource = items
  },
)
/** How high its sheet stands. */
const ALONE = 500
/** One of those cards alone: all that it brings, and how far the player has come. */
const cardUI = (scene: Skin, name: string, look: Skin) =>
  layout(
    whole([
      pageWall(),
      hall(scene, name, CARDS.bottom + ALONE, [hint('激活后每日都有奖励')]),
      box({ ...CARDS, w: 708, h: ALONE, skin: 'common/bg/common_bg23.png' }, [
        column({ gap: 14 }, [
          row({ w: 650, h: 150, gap: 24 }, [
            box({ w: 130, h: 146 }, [image(look), { effectBox: box({ x: 65, y: 73, w: 0, h: 0, touch: 'none' }, []) }]),
            column(
              { gap: 10, align: 'left' },
              {
                descLab: text('', { w: 480, align: 'left' }),
                timeLab: price('', { w: 480, align: 'left' }),
                bottomBox: box({ w: 480, h: 30 }, [rate(480)]),
              },
            ),
          ]),
          { rewardList: list(SuperneMonthCardItem, { w: 672, across: true, gap: 8 }) },
          { goLab: text('(VIP玩家可以获得额外奖励加成) 点击前往', { w: 640, align: 'center', touch: 'self' }) },
          { opBtn: button('前往激活', 'common_json.btn_Normal4', { w: 260, h: 84 }) },
        ]),
      ]),
    ]),
  )
/**
 * All three come from one cardUI and so have the same control names. That lets monthPage accept
 * either month layout under the type of this one. A control needed by a single card has to be
 * added for all three and hidden by the pages that don't use it.
 */
export const GloryMonthCardUI = cardUI('sale/hall/sunshangxiang--green.png', '月卡', 'sale_json.thing_jadeCoin-green')
export const SupermeMonthCardUI = cardUI('sale/hall/zhenji--plum.png', '至尊月卡', 'sale_json.thing_crown-plum')
export const ForeverCardViewUI = cardUI('sale/hall/caocao--gold.png', '永久卡', 'sale_json.thing_jade-gold')

/**
 * Used by the week cards as well as the life cards, so a new size shows on both pages.
 */
const CardForLifeRewardItem = cell(layout(96, 96, { itemCell: use(ItemCellUI, { scale: 0.84 }) }), (ui, one: Prize) =>
  drawItem(ui.itemCell, one),
)
/**
 * Name and ground of each week card, keyed by its number. The number also goes into the control
 * names: 2 gives type2Box1 for what comes at once, type2Box2 for the daily part, then typeLb2 and
 * typeBtn2, all of which WeekCardView reads.
 */
const WEEKS = { 1: ['周卡', 'luckReward/bg/card1.png'], 2: ['超级周卡', 'luckReward/bg/card2.png'] } as const
/** Two cards for a few days. */
export const WeekCardMainViewUI = layout(
  whole([
    pageWall(),
    grandBill('sale/scene/xiaoqiao--blue.png', '周卡', [hint('购买后立即获得，并连领数日')]),
    box(
      { ...CARDS, w: 704, h: 660 },
      ([1, 2] as const).map((n, i) =>
        box({ x: i * 358, w: 346, h: 660 }, [
          image(WEEKS[n][1]),
          title(WEEKS[n][0], { y: 160, w: 300, size: 48 }),
          text('立即获得', { y: 230, w: 300, align: 'center' }),
          series(`type${n}Box`, [1], () => list(CardForLifeRewardItem, { y: 264, w: 316, across: true, showHint: true })),
          text('每日获得', { y: 380, w: 300, align: 'center' }),
          series(`type${n}Box`, [2], () => list(CardForLifeRewardItem, { y: 414, w: 316, across: true, showHint: true })),
          series('typeLb', [n], () => price('', { y: 520, w: 300, align: 'center' })),
          series('typeBtn', [n], () => button('¥30', 'common_json.btn_Normal4', { bottom: 28, w: 240 })),
        ]),
      ),
    ),
  ]),
)

/**
 * The order matters: a card's place is its index here, and the rows of lifeCards are matched to it
 * by position alone.
 */
const LIFE = [
  ['活跃特权', 'cardForLife_json.zsk_bg_putong'],
  ['高级特权', 'cardForLife_json.zsk_bg_gaoji'],
  ['尊享特权', 'cardForLife_json.zsk_bg_zunxiang'],
  ['典藏特权', 'cardForLife_json.zsk_bg_diancang'],
] as const satisfies (readonly [string, Skin])[]
/**
 * Four of these stand two by two, at x 0 or 358 and y 0 or 408. That leaves gaps of 12 and 8 and
 * ends at 808 in a box 816 high, so a larger card needs new steps and a new box as well.
 */
export const CardForLifeItemUI = layout(346, 400, [
  { imgBg: image('cardForLife_json.zsk_bg_putong'), iconName: title('', { y: 156, w: 300, size: 42 }) },
  { list: list(CardForLifeRewardItem, { y: 214, w: 316, across: true, showHint: true }) },
  { normalBtn: button('120活跃度可领取', 'common_json.btn_Small4', { bottom: 22, w: 250 }) },
])
/**
 * place counts from 0 and indexes LIFE without a check: 0 gives 活跃特权, 3 gives 典藏特权. The button's
 * wording and tap come from the row, not from the place.
 */
export const drawLifeCard = (ui: InstanceType<typeof CardForLifeItemUI>, place: number, card: Row) => {
  const [name, ground] = LIFE[place]!
  ui.iconName.text = name
  ui.imgBg.skin = ground
  ui.list.dataSource = card.items
  drawSale(ui.normalBtn, card)
}
/** Four cards for good. */
export const CardForLifeViewUI = layout(
  whole([
    pageWall(),
    grandBill('sale/scene/guanyu--plum.png', '终身卡', [hint('一次拥有，每日可领')]),
    box({ ...CARDS, w: 704, h: 816 }, [
      series('item', [1, 2, 3, 4], (_, i) => use(CardForLifeItemUI, { x: (i % 2) * 358, y: i > 1 ? 408 : 0 })),
    ]),
  ]),
)
