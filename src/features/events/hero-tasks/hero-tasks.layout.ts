import { feast, help, left, timeStrip } from '#cells/feast.layout'
import { TaskRow } from '#cells/task-row'
import { FOOT, foot, paper } from '#framework/layout/frames'
import { button, count, image, layout, list, whole } from '#layout'
import './hero-tasks.pictures'

const PAPER = 470
/** He waits in the snow for whoever fulfils his tasks. */
export const LimitTaskViewUI = layout([
  ...feast('limitTask/bg/bg.jpg'),
  whole([
    { roleImg: image('limitTask/bg/role_zhaoyun.png', { bottom: FOOT + PAPER - 40, w: 640, h: 657 }) },
    image('limitTask_json.title', { x: 8, y: 4 }),
    { tipBtn: help() },
    timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
    { nameImg: image('limitTask_json.name_赵云', { x: 28, y: 196, touch: 'self' }) },
    image('limitTask_json.flag', { right: 30, y: 200, rotation: 8 }),
    paper({ h: PAPER }, [{ list: list(TaskRow, { w: 676, gap: 8 }) }]),
    foot([]),
    { countLb: count('已完成 7/8', { x: 120, bottom: 50, w: 200, align: 'center', size: 26 }) },
    { getBtn: button('领取名将', 'common_json.btn_9', { right: 40, bottom: 24, w: 320, h: 90 }) },
  ]),
])
