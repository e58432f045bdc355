import { ImgUrlUtil } from '#cells/img-url-util'
import { rewards } from '#cells/item-cell'
import { namedTabs } from '#cells/page-tabs'
import { heading, scenery, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, row, space, stack, text } from '#layout'
import { type Row, setButton } from '#play'
import type { Item } from '#state/items'
import './daily-copies.pictures'

/** A stage, as hard as its plate tells. */
export interface Stage extends Row {
  difficulty: number
  name: string
  isWon: boolean
  /** A harder one was won: this one has no button any more. */
  isPast: boolean
  /** What a sweep costs; nothing: it is free. */
  cost?: Item
}
export const NewDailyContentItemUI = layout(
  668,
  row({ skin: 'common_json.row', gap: 12 }, [
    box({ w: 92, h: 112 }, [
      { imgDiff: image('newdaily_json.plate1') },
      { numDiff: count('精锐', { y: 36, w: 84, size: 25, align: 'center' }) },
    ]),
    { goodsList: rewards(300) },
    space(),
    box({ w: 200, h: 112 }, [
      stack(
        { w: 200, h: 112, gap: 4 },
        {
          sweepBtn: button('10级开启', 'common_json.btn_Small4', { w: 170 }),
          costBox: line({ h: 38, gap: 4 }, { costImg: icon(32), costLab: text('999') }),
        },
      ),
      { getImg: image('newdaily_json.won') },
    ]),
  ]),
)
export const NewDailyContentItem = cell(NewDailyContentItemUI, (ui, stage: Stage) => {
  ui.imgDiff.skin = `newdaily_json.plate${stage.difficulty}`
  ui.numDiff.text = stage.name
  ui.goodsList.dataSource = stage.items
  setButton(ui.sweepBtn, stage)
  ui.sweepBtn.visible = !stage.isPast
  ui.getImg.visible = stage.isPast
  ui.costBox.visible = !!stage.cost && !stage.isPast
  ui.costImg.skin = ImgUrlUtil.getMiddleItemById(stage.cost?.id)
  ui.costLab.text = String(stage.cost?.num ?? '')
})
const PAPER = 740
/** Of the stages; before the first one is won they have the sweep's place as well. */
export const LIST = { short: 510, long: 594 }
/** Each kind of stages has a place of its own, with whoever has to be beaten next. */
export const NewDailyFBViewUI = layout(
  scenery(
    { ground: 'newdaily/bg/1.jpg', paper: PAPER, tabs: { listType: namedTabs() } },
    [
      heading('每日副本'),
      { rolemc: box({ x: 360, bottom: 64, w: 0, h: 0, touch: 'none' }, []) },
      strip({ bottom: 10, w: 420, h: 46 }, { descLab: count('', { w: 400, align: 'center', size: 23, isHtml: true }) }),
    ],
    column({ gap: 8, rim: [16, 20, 20, 16] }, [
      { timesLabel: name('今日免费次数：2　可购买次数：3', { w: 640, align: 'center', size: 25 }) },
      { contentList: list(NewDailyContentItem, { w: 672, h: LIST.short, gap: 8 }) },
      {
        boxSweep: line({ w: 660, h: 76, gap: 16 }, [
          hint('一键扫荡当前最高级副本'),
          { btnSweepAll: button('一键扫荡', 'common_json.btn_Normal4', { w: 210 }) },
        ]),
      },
    ]),
  ),
)
