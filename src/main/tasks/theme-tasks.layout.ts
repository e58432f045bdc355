import { drawRate } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { rewards } from '#cells/item-cell'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, column, image, layout, line, list, name, row, text } from '#layout'
import { setButton } from '#play'
import type { ThemeTaskDB } from './theme-tasks.store'
import './tasks.pictures'

const WIDE = 400
const ThemeTaskMainItem = cell(
  layout(
    620,
    row({ skin: 'common_json.row' }, [
      column({ align: 'left', gap: 6 }, [{ desLb: text('', { w: WIDE }), items: rewards(WIDE) }, rate(WIDE)]),
      box({ w: 160 }, { getBtn: button('前 往', 'common_json.btn_Small4'), claimedImg: image('taskMain_json.claimed') }),
    ]),
  ),
  (ui, task: ReturnType<ThemeTaskDB['getList']>[number]) => {
    ui.desLb.text = task.desc
    ui.items.dataSource = task.items
    drawRate(ui, task.value, task.target)
    setButton(ui.getBtn, task)
    ui.getBtn.visible = task.state !== 'done'
    ui.claimedImg.visible = task.state === 'done'
  },
)
const window = (title: string) =>
  layout(
    sheet({ title, gap: 12 }, [
      box({ w: 620, h: 170 }, [
        { banner: image('themeLTask_json.title') },
        { titleBox: box({ w: 400, h: 120 }, { titleImg: image('', { w: 262, h: 120 }) }) },
      ]),
      row({ w: 620, h: 164, skin: 'common_json.row' }, [
        column({ align: 'left', gap: 6 }, [
          line({ gap: 8, align: 'left' }, [name('完成全部任务'), { stageLb: name('(99/99)') }]),
          { finalList: rewards(WIDE) },
        ]),
        box({ w: 160 }, { finalBtn: button('领 取', 'common_json.btn_Small4'), finalImg: image('taskMain_json.claimed') }),
      ]),
      { list: list(ThemeTaskMainItem, { w: 620, h: 500 }) },
    ]),
  )
export const ThemeLTaskMainViewUI = window('华裳任务')
export const ThemeDTaskMainViewUI = window('称号任务')
