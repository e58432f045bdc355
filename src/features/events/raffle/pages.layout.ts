import { drawItem } from '#cells/draw-item'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { PackLine } from '#cells/sale.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { FOOT, sheet, strip } from '#framework/layout/frames'
import { box, button, column, hint, image, layout, line, list, name, redDot, series, use, whole } from '#layout'
import type { Item } from '#state'
import { LuckRewardRecordItem1 } from './raffle.layout'
import './raffle.pictures'

/** A login day: its prize lies in a lantern, which is lit once the day has come. */
export const LuckRewardOnLineItemUI = layout(164, 318, [
  { imgDi: image('luckReward_json.luckReward_Img25', { x: -58, y: -22 }) },
  { itemCell: use(ItemCellUI, { y: 68, scale: 0.8 }) },
  { getImg: image('luckReward_json.luckReward_Img29', { x: 76, y: 120 }) },
  strip({ y: 198, w: 110, h: 40 }, { lb: name('第7天', { w: 104, align: 'center' }) }),
  { btn: button('领 取', 'common_json.btn_Small4', { y: 246, w: 132 }), red: redDot({ x: 134, y: 238 }) },
])
/** 0: to be taken now; 1: taken; -1: still ahead. */
export const drawDay = (
  ui: InstanceType<typeof LuckRewardOnLineItemUI>,
  { day, item, stage }: { day: number; item: Item; stage: -1 | 0 | 1 },
) => {
  ui.imgDi.skin = stage < 0 ? 'luckReward_json.luckReward_Img24' : 'luckReward_json.luckReward_Img25'
  drawItem(ui.itemCell, item)
  ui.lb.text = `第${day}天`
  ui.btn.visible = ui.red.visible = stage === 0
  ui.getImg.visible = stage === 1
}
/** Beneath the beams of their frame. */
const ROWS = [62, 404] as const
const at = (i: number) => (i < 3 ? { x: 98 + i * 180, y: ROWS[0] } : { x: 8 + (i - 3) * 180, y: ROWS[1] })
export const LuckRewardOnLineViewUI = layout(
  whole([
    image('luckReward_json.luckReward_Img23', { x: 8, y: 6 }),
    box({ bottom: FOOT + 104, w: 720, h: 760, touch: 'through' }, [
      image('luckReward/bg/frame.png'),
      series('item', [1, 2, 3, 4, 5, 6, 7], (_, i) => use(LuckRewardOnLineItemUI, at(i))),
    ]),
    { btn: button('一键领取', 'common_json.btn_9', { bottom: FOOT + 20, w: 280, h: 84 }) },
  ]),
)
/** Packs that are sold a few times a day. */
export const LuckEveryDayViewUI = layout(
  whole([
    image('luckReward_json.luckReward_Img12', { x: 8, y: 6 }),
    strip(
      { right: 16, y: 34, w: 320, h: 46 },
      {
        timeLb: hint('每天0点重置购买次数', { fixed: true, w: 300, align: 'center' }),
      },
    ),
    { list: list(PackLine, { w: 700, h: 4 * 172, bottom: FOOT + 6, gap: 8 }) },
  ]),
)
/** A card that pays every day of the event. */
export const LuckRewardWeekCellUI = layout(
  346,
  box({ skin: 'common/bg/itembg.png', w: 346, h: 720 }, [
    column({ gap: 12 }, [
      { cardImg: image('luckReward_json.week1') },
      hint('购买立得'),
      { list1: list(ItemJBN2, { w: 290, across: true }) },
      { dayLb: hint('每日可领(7/7天)', { w: 290, align: 'center' }) },
      { list2: list(ItemJBN2, { w: 290, across: true }) },
      { btn: button('¥128购买', 'common_json.btn_Normal4', { w: 230, h: 76 }) },
    ]),
  ]),
)
export const LuckRewardWeekViewUI = layout(
  whole([
    image('luckReward_json.weekTitle', { x: 8, y: 6 }),
    line({ bottom: FOOT + 104, w: 716, h: 724, gap: 12 }, { week: use(LuckRewardWeekCellUI), superWeek: use(LuckRewardWeekCellUI) }),
    { btnBoth: button('¥188全部购买', 'common_json.btn_9', { bottom: FOOT + 14, w: 320, h: 84 }) },
  ]),
)
export const LuckRewardRecordViewUI = layout(
  sheet({ title: '夺宝记录' }, [
    box({ w: 620, h: 640 }, [
      { list: list(LuckRewardRecordItem1, { w: 620, h: 640 }) },
      { noneTips: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
