import { feast, left, timeStrip } from '#cells/feast.layout'
import { tally } from '#cells/goals.layout'
import { namedTabs } from '#cells/page-tabs'
import { TaskRow } from '#cells/task-row'
import { FOOT, foot, paper, strip } from '#framework/layout/frames'
import { box, cell, count, hint, icon, image, layout, list, price, redDot, whole } from '#layout'
import './seven-day-tasks.pictures'

export interface Day {
  id: number
  day: number
  isOpen: boolean
  isNext: boolean
  isShown: boolean
  red: boolean
}
const SevenDayTaskBtn = cell(
  layout(98, 124, [
    { imgBg: image('sevenDayTask_json.day', { y: 0 }), imgLock: image('common_json.lock', { y: 14, w: 54, h: 54 }) },
    { lb: count('第99天', { bottom: 0, w: 98, align: 'center', size: 23 }) },
    { imgLook: count('明日', { y: 30, w: 80, align: 'center', size: 23 }), imgRed: redDot({ right: 4, y: 0 }) },
  ]),
  (ui, { day, isOpen, isNext, isShown, red }: Day) => {
    ui.lb.text = `第${day}天`
    ui.imgBg.skin = isShown ? 'sevenDayTask_json.dayLit' : 'sevenDayTask_json.day'
    ui.imgBg.gray = !isOpen
    ui.imgLock.visible = !isOpen && !isNext
    ui.imgLook.visible = isNext
    ui.imgRed.visible = red
  },
)
const PAPER = 510
const DAYS = FOOT + PAPER - 4
const GOALS = FOOT + PAPER + 130
/** Who waits at the end of the seven days stands behind his goals. */
export const sevenDayTaskMainViewUI = layout([
  ...feast('sevenDayTask/bg/gate.jpg'),
  whole([
    { roleImg: image('sevenDayTask/bg/role_lvbu.png', { right: 0, bottom: GOALS + 24, w: 440, h: 452 }) },
    { grandImg: icon(220, { right: 90, bottom: GOALS + 160 }) },
    { grandBox: box({ right: 0, bottom: GOALS + 154, w: 360, h: 260, touch: 'self' }, []) },
    image('sevenDayTask_json.title', { x: 8, y: 14, w: 350, h: 90 }),
    timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
    strip({ x: 22, y: 182, w: 330, h: 46, touch: 'none' }, [{ endLb: count('集满999积分，得吕布', { w: 320, align: 'center' }) }]),
    tally(GOALS, [hint('目标积分'), { numVueLb: price('9999', { size: 34 }) }]),
    box({ x: 4, right: 4, bottom: DAYS, h: 132, skin: 'common_json.common_bottom', rim: 0, touch: 'through' }, [
      { dayList: list(SevenDayTaskBtn, { w: 704, h: 124, gap: 2, across: true }) },
    ]),
    paper({ h: PAPER }, [{ taskList: list(TaskRow, { w: 676, gap: 8 }) }]),
    foot([{ tabBtn: namedTabs() }], '点击返回'),
  ]),
])
