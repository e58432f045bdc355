/*
 * Lays out the task screen: tabs by kind, a head with either activity chests or a banner, and the
 * rows of tasks. A row takes a TaskLine from the store plus its kind and whether it is first;
 * shared helpers draw the progress and the claim button.
 */
import { drawTask } from '#cells/goals'
import { chests, rate } from '#cells/goals.layout'
import { rewards } from '#cells/item-cell'
import { pageTabs } from '#cells/page-tabs'
import { screen } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, row, stack, text } from '#layout'
import { claim, drawClaim } from './claim.layout'
import { DAILY, MAIN, type TaskLine, WEEKLY } from './tasks.store'
import './tasks.pictures'

/** What the guide calls the first button of a kind. */
const FIRST: Readonly<Record<number, string>> = { [DAILY]: '第一个日常任务领取', [MAIN]: '领取第一个主线奖励' }
/**
 * Width of a row's progress bar. The items get 72 less, the 62 of the activity box and the gap of
 * 10, so both end at the same edge: 62 + 10 + 348 = 420.
 */
const WIDE = 420
export const TaskMainCellUI = layout(
  640,
  row({ skin: 'common_json.row' }, [
    column({ align: 'left', gap: 6 }, [
      { nameLb: name() },
      line({ gap: 10, align: 'left' }, [
        {
          activityBox: box({ w: 62, h: 84 }, [
            image('taskMain_json.activity', { y: 0 }),
            { activityLb: count('', { bottom: 0, w: 62, align: 'center' }) },
          ]),
        },
        { items: rewards(WIDE - 72) },
      ]),
      rate(WIDE),
    ]),
    claim('一键领取'),
  ]),
)
export const TaskMainCell = cell(TaskMainCellUI, (ui, task: TaskLine & { type: number; isFirst: boolean }) => {
  const { activity } = task
  ui.nameLb.text = task.name
  // Tasks that give no activity points, such as those with the store's default of 0, hide the box.
  ui.activityBox.visible = activity > 0
  ui.activityLb.text = String(activity)
  ui.items.dataSource = task.items
  drawTask(ui, task)
  drawClaim(ui, task)
  // FIRST has no entry for weekly tasks, so their first button gets an empty name, like the rows
  // further down.
  ui.getBtn.guide = task.isFirst ? (FIRST[task.type] ?? '') : ''
})

/**
 * Integer keys are enumerated in ascending order, here 1, 2, 3. That is also the order of the
 * store's taskTypes, whose index is used to open a tab.
 */
const NAMES = { [DAILY]: '每日', [WEEKLY]: '每周', [MAIN]: '主线' }
export const TaskMainViewUI = layout(
  screen({ title: '任务', guide: '点击空白处返回', tabs: { tabs: pageTabs('task', NAMES, { [MAIN]: '主线任务页签' }) } }, [
    {
      // The chests, or for tasks without points a picture in their place.
      head: box({ w: 640, h: 176 }, [
        { banner: image('taskMain/bg/task_banner3.png') },
        {
          boxBar: row({ w: 640, h: 176, skin: 'common_json.row' }, [
            stack({ gap: 0 }, [hint('活跃'), { scoreLb: name('999') }]),
            chests(500),
          ]),
        },
      ]),
      tipBox: box(
        { w: 640, h: 64 },
        {
          tipLb: text('达成成就领取丰富奖励', { align: 'center' }),
          findBtn: button('奖励找回', 'common_json.btn_Small4', { x: 0, w: 160 }),
          passBtn: button('战令', 'common_json.btn_Small4', { right: 0 }),
        },
      ),
      list: list(TaskMainCell, { w: 640 }),
    },
  ]),
)
