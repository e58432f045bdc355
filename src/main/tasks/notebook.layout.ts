/*
 * Lays out the notebook: a screen with page tabs and a list of entries. An entry has a row for the
 * reward of the open function and one for its task, with progress between text and button. The
 * cell copies an Entry, prepared by the store, into these widgets.
 */
import { drawTask } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { rewards } from '#cells/item-cell'
import { pageTabs } from '#cells/page-tabs'
import { screen } from '#framework/layout/frames'
import { button, cell, column, hint, layout, list, name, row, text } from '#layout'
import { setButton } from '#play'
import { PAGES } from './notebook.module'
import type { Entry } from './notebook.store'

/**
 * The opening rewards get 30 more, as wide as the whole column of the task below them.
 */
const WIDE = 280
const NotebookItem = cell(
  layout(
    640,
    column({ skin: 'common_json.row', gap: 6 }, [
      row({ gap: 16 }, [
        { nameLb: name('天下无双', { w: 150, align: 'left' }) },
        { desLb: text('', { lines: 2, h: 60, align: 'left', verticalAlign: 'middle' }) },
      ]),
      row({ gap: 10 }, [hint('开启奖励', { w: 96 }), { openList: rewards(WIDE + 30), openBtn: button('领 取', 'common_json.btn_Small4') }]),
      row({ gap: 10 }, [
        hint('任务奖励', { w: 96 }),
        column({ gap: 4, align: 'left', w: WIDE + 30 }, [{ taskLb: text('', { w: WIDE }), taskList: rewards(WIDE) }, rate(WIDE)]),
        { taskBtn: button('前 往', 'common_json.btn_Small4') },
      ]),
    ]),
  ),
  (ui, { name, des, open, tasks }: Entry) => {
    ui.nameLb.text = name
    ui.desLb.text = des
    ui.openList.dataSource = open.items
    setButton(ui.openBtn, open)
    ui.taskLb.text = tasks.name
    // Value and target are the progress of the task itself, such as 2 of 3, while the button's
    // state was worked out apart from them.
    drawTask(ui, tasks)
    ui.taskList.dataSource = tasks.items
    setButton(ui.taskBtn, tasks)
  },
)
/**
 * The page keys come from the module, which also registers the dots under notebook and the page
 * number; the module loads the views only on demand, so this import makes no circle at start.
 */
export const NotebookViewUI = layout(
  screen({ title: '功能手册', tabs: { tabs: pageTabs('notebook', PAGES) } }, { list: list(NotebookItem, { w: 640 }) }),
)
