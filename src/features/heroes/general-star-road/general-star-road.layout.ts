import { ItemJBN3 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { MissionCell } from '#cells/mission.layout'
import { screen } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, line, list, name, price, redDot, row, text, use, whole } from '#layout'
import type { Item } from '#state/items'
import { attrText, getAttrName } from '#state/texts'
import './general-star-road.pictures'

interface Stop {
  badge: string
  title: string
  state: 'done' | 'now' | 'shut'
  isFirst: boolean
  tap: () => void
}
const STOP = 132
/** A title on the road. The way to it is bright once it has been gone. */
const TargetLoadCell = cell(
  layout(STOP, 146, [
    { way: image('common_json.rate', { x: -38, y: 48, w: 76, h: 12 }) },
    { chosenImg: image('common_json.halo', { y: 0, w: 112, h: 112 }), badge: icon(92, { y: 10 }) },
    {
      doneImg: image('common_json.gou', { x: 82, y: 66, w: 40, h: 40 }),
      lockImg: image('common_json.lock', { x: 82, y: 66, w: 40, h: 40 }),
    },
    { nameLb: name('', { y: 108, w: STOP, h: 36, size: 25 }) },
  ]),
  (ui, { badge, title, state, isFirst, tap }: Stop) => {
    ui.badge.skin = `targetLoad/${badge}.png`
    ui.nameLb.text = title
    ui.chosenImg.visible = ui.selected
    ui.badge.alpha = state === 'shut' ? 0.55 : 1
    ui.doneImg.visible = state === 'done'
    ui.lockImg.visible = state === 'shut'
    ui.way.visible = !isFirst
    ui.way.alpha = state === 'shut' ? 0.25 : 1
    ui.setClickHandler(tap)
  },
)

const TargetLoadAttr = cell(
  layout(
    140,
    34,
    row({ w: 140, gap: 4 }, { nameLb: hint('', { w: 52, align: 'left' }), valueLb: price('', { w: 86, align: 'left', size: 23 }) }),
  ),
  (ui, { id, num }: Item) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    ui.valueLb.text = `+${attrText(id, num)}`
  },
)
export const TargetLoadViewUI = layout(
  screen(
    {
      title: '将星路',
      gap: 12,
      tabs: {
        starPassBox: box({ right: 30, w: 330, h: 92, skin: 'common_json.common_bottom', rim: 6 }, [
          line({ w: 310, h: 80, gap: 10 }, [
            name('战令'),
            { freeItem: use(ItemCellUI, { scale: 0.66 }), hightItem: use(ItemCellUI, { scale: 0.66 }) },
          ]),
          { starRed: redDot() },
        ]),
      },
    },
    [
      box({ w: 648, h: 214 }, [
        image('starRoad/bg/road.png'),
        { stages: list(TargetLoadCell, { x: 8, y: 60, w: 632, h: 146, across: true, gap: 0, align: 'left', showHint: true }) },
      ]),
      row({ w: 648, skin: 'common_json.row', gap: 16 }, [
        column({ w: 150, gap: 2 }, { iconImg: icon(96), nameTxt: name('', { w: 150 }) }),
        column({ align: 'left', gap: 8 }, [
          { attrList: list(TargetLoadAttr, { w: 440, h: 34, touch: 'none' }) },
          { rewardList: list(ItemJBN3, { w: 440, across: true, align: 'left', gap: 12 }) },
        ]),
      ]),
      { taskList: list(MissionCell, { w: 648, gap: 12 }) },
      box(
        { w: 648, h: 76 },
        { tipsTxt: hint('完成并领取全部任务，即可晋升'), getBtn: button('领取晋升', 'common_json.btn_9', { guide: '将星路领取阶段奖励' }) },
      ),
    ],
  ),
)

/** Over the battle field, above the main task: the mission that is nearest to its end. */
export const TargetLoadBoxUI = layout(
  whole({
    taskBox: box({ x: 10, bottom: 428, w: 400, h: 48 }, [
      image('common_json.common_bottom', { x: 0, right: 0, y: 0, h: 48 }),
      box({ x: 14, y: 39, w: 372, h: 5 }, { rateImg: image('common_json.rate', { x: 0, w: 372, h: 5 }) }),
      { effBox: box({ x: 42, y: 24, w: 0, h: 0, touch: 'none' }, []) },
      name('将星', { x: 18, w: 56, h: 48, size: 23, color: '#fbe9b4' }),
      {
        taskTip: text('', { x: 78, w: 194, h: 48, size: 23, align: 'left' }),
        rateLb: price('', { x: 272, w: 112, h: 48, size: 23, align: 'right' }),
        loadRed: redDot({ right: -8, y: -8, w: 28, h: 28 }),
      },
    ]),
  }),
)
