import { feast, help, left, timeStrip } from '#cells/feast.layout'
import { rate } from '#cells/goals.layout'
import { rewards } from '#cells/item-cell'
import { FOOT, foot } from '#framework/layout/frames'
import { box, button, cell, column, count, image, layout, list, name, row, whole } from '#layout'
import { type Row, setButton } from '#play'
import './hero-tasks.pictures'

const RATE = 190
const TaskRow = cell(
  layout(
    672,
    row({ skin: 'common_json.row', gap: 12 }, [
      column({ gap: 8, align: 'left' }, [{ nameLb: name('', { w: 250, lines: 2, size: 23 }) }, rate(RATE)]),
      { list: rewards(206) },
      { getBtn: button('领 取', 'common_json.btn_Small4', { w: 140 }) },
    ]),
  ),
  (ui, task: Row & { name: string; share: number; rate: string }) => {
    ui.nameLb.text = task.name
    ui.rateImg.width = RATE * Math.min(1, task.share)
    ui.rateLb.text = task.rate
    ui.list.dataSource = task.items
    setButton(ui.getBtn, task)
  },
)
const PAPER = 470
/** He waits in the snow for whoever fulfils his tasks. */
export const LimitTaskViewUI = layout([
  ...feast('limitTask/bg/bg.jpg'),
  whole([
    { roleImg: image('limitTask/bg/role_zhaoyun.png', { bottom: FOOT + PAPER - 40, w: 640, h: 657 }) },
    image('limitTask_json.title', { x: 8, y: 4 }),
    { tipBtn: help() },
    timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
    { nameImg: image('limitTask_json.name_赵云', { x: 28, y: 196 }) },
    image('limitTask_json.flag', { right: 30, y: 200, rotation: 8 }),
    box({ x: 4, right: 4, bottom: FOOT - 8, h: PAPER, skin: 'common/bg/common_bg23.png' }, [{ list: list(TaskRow, { w: 672, gap: 8 }) }]),
    foot([]),
    { countLb: count('已完成 7/8', { x: 120, bottom: 50, w: 200, align: 'center', size: 26 }) },
    { getBtn: button('领取名将', 'common_json.btn_9', { right: 40, bottom: 24, w: 320, h: 90 }) },
  ]),
])
