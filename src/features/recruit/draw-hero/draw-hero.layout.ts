import { air, gleam } from '#cells/air.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { pageTabs } from '#cells/page-tabs'
import { ABOVE_FOOT } from '#cells/sale.layout'
import { sideDiscs } from '#cells/side-discs'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { banner, theatre } from '#features/recruit/card-table/host'
import '#features/recruit/card-table/card-table.pictures'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { backdrop, board, foot, heading, paper, placeOf, sheet, standing, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, list, name, pageBar, row, text, title, use, whole } from '#layout'
import type { Item } from '#state'
import { WIDE } from '#windows/prize-win.layout'
import './draw-hero.pictures'

const TABS = ['', '点将', '聚宝', '兑换', '累抽', '礼包']
export const DrawGenMainViewUI = layout([
  whole([backdrop(placeOf('聚宝点将')), heading('聚宝点将'), board([])]),
  { mc: box([]) },
  whole([foot({ tabs: pageTabs('draw-hero', TABS, {}, { wide: 104 }) })]),
])

/** The great hero of these days greets from the lit stage. */
export const DrawGenTab1UI = layout(
  whole([
    ...theatre('draw/stage/chosen.jpg'),
    { stage: box({ x: 0, right: 0, bottom: 470, h: 700, touch: 'none' }, []) },
    { titleImg: banner('drawGen_json.title') },
    strip({ y: 146, w: 330, h: 40, touch: 'none' }, { timeLb: count('', { w: 316, align: 'center' }) }),
    { sides: sideDiscs(2, { right: 8, bottom: 640 }) },
    { nameLb: title('', { bottom: 424, w: 320, size: 40 }), jadeLb: count('', { bottom: 380, w: 600, align: 'center', isHtml: true }) },
    drawBar({ bottom: 210 }, ['点将一次', '点将十次']),
  ]),
)

/** The basin gathers points; what its next stage gives lies before it. */
const SHEET = 300
export const DrawGenTab2UI = layout(
  whole([
    standing('drawGen/bg/zhaocai01.jpg', ABOVE_FOOT, 'bg'),
    air('spark', { bottom: ABOVE_FOOT + SHEET }),
    banner('drawGen_json.title'),
    strip({ y: 146, w: 330, h: 40, touch: 'none' }, { timeLb: count('', { w: 316, align: 'center' }) }),
    box({ bottom: ABOVE_FOOT + SHEET + 30, w: 560, h: 560, touch: 'none' }, [
      image('draw_json.pool', { bottom: -30, w: 540, h: 136 }),
      image('drawGen_json.basin', { bottom: 0, scale: 1.26 }),
      gleam({ y: 40, bottom: 60 }),
    ]),
    { sides: sideDiscs(2, { right: 12, bottom: ABOVE_FOOT + SHEET + 60 }) },
    paper({ h: SHEET }, [
      column({ w: 640, gap: 14 }, [
        { lb: text('', { w: 620, align: 'center' }), list: list(ItemJBN2, { w: 600, across: true, showHint: true }) },
        { btn: button('30元解锁', 'common_json.btn_Normal4') },
      ]),
    ]),
  ]),
)

export interface Task {
  text: string
  reward: number
  isDone: boolean
  /** To where it is done; some are done by themselves. */
  go?: () => void
}
const WHAT = 290
const GAIN = 120
const STATE = 130
export const DrawGenIngetrlGiftItemUI = layout(
  WIDE,
  row({ skin: 'common_json.row' }, [
    { nameLb: text('', { w: WHAT }), needLb: name('', { w: GAIN, align: 'center' }) },
    { btn: button('前  往', 'common_json.btn_Small4', { w: STATE }) },
  ]),
)
const DrawGenIngetrlGiftItem = cell(DrawGenIngetrlGiftItemUI, (ui, { text, reward, isDone, go }: Task) => {
  ui.nameLb.text = text
  ui.needLb.text = String(reward)
  ui.btn.label = isDone ? '已完成' : go ? '前  往' : '未完成'
  ui.btn.gray = isDone || !go
  ui.btn.setClickHandler(() => void (isDone || go?.()))
})
export const DrawGenIngetrlGiftViewUI = layout(
  sheet({ title: '聚宝任务' }, [
    text('购买礼包后，每日可通过以下任务获得积分每天0点重置任务', { w: WIDE, lines: 2, align: 'center' }),
    row({ w: WIDE }, [
      hint('任务名称', { w: WHAT, align: 'center' }),
      hint('获得积分', { w: GAIN, align: 'center' }),
      hint('完成状态', { w: STATE, align: 'center' }),
    ]),
    { list: list(DrawGenIngetrlGiftItem, { w: WIDE, h: 560 }) },
  ]),
)

/** A stage of the pass. */
export const DrawGenPreviewItem2 = cell(
  layout(
    WIDE,
    column(
      { skin: 'common_json.row', gap: 6 },
      {
        nameLb: name('', { align: 'center' }),
        list: list(ItemJBN2, { w: 560, across: true, showHint: true }),
        lb: text('', { isHtml: true, align: 'center' }),
      },
    ),
  ),
  (ui, { name, items, points }: { name: string; items: Item[]; points: string }) => {
    ui.nameLb.text = name
    ui.list.dataSource = items
    ui.lb.text = points
  },
)

export const DrawGenRecordItemUI = layout(WIDE, 44, [
  { nameLb: text('', { x: 10, w: 300, align: 'left' }), timeLb: hint('', { right: 10, w: 270, align: 'right' }) },
])
const DrawGenRecordItem = cell(DrawGenRecordItemUI, (ui, { name, time }: { name: string; time: string }) => {
  ui.nameLb.text = name
  ui.timeLb.text = time
})
export const DrawGenRecordViewUI = layout(
  sheet({ title: '点将记录' }, [
    box({ w: WIDE, h: 824 }, { list: list(DrawGenRecordItem, { w: WIDE, h: 824 }), noneBox: use(ShowNoneViewUI) }),
    { pages: pageBar() },
  ]),
)
