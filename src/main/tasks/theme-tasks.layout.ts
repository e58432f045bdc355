import { drawRate } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { rewards } from '#cells/item-cell'
import { sheet } from '#framework/layout/frames'
import { box, cell, column, image, layout, line, list, name, row, text } from '#layout'
import { claim, drawClaim } from './claim.layout'
import type { ThemeTaskDB } from './theme-tasks.store'
import './tasks.pictures'

const WIDE = 400
const ThemeTaskMainItem = cell(
  layout(
    620,
    row({ skin: 'common_json.row' }, [
      column({ align: 'left', gap: 6 }, [{ desLb: text('', { w: WIDE }), items: rewards(WIDE) }, rate(WIDE)]),
      claim('前 往'),
    ]),
  ),
  (ui, task: ReturnType<ThemeTaskDB['getList']>[number]) => {
    ui.desLb.text = task.desc
    ui.items.dataSource = task.items
    drawRate(ui, task.value, task.target)
    drawClaim(ui, task)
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
        claim('领 取'),
      ]),
      { list: list(ThemeTaskMainItem, { w: 620, h: 500 }) },
    ]),
  )
export const ThemeLTaskMainViewUI = window('华裳任务')
export const ThemeDTaskMainViewUI = window('称号任务')
