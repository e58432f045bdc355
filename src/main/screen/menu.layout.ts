import { ItemCellUI } from '#cells/item-cell.layout'
import { box, image, layout, name, price, redDot, text, use, whole } from '#layout'
import { MainBtnUI } from './icons.layout'
import './screen.pictures'

/** What lies over the battle field. The parts of other features cover it whole, each with its controls where it wants them. */
export const MainMenuViewUI = layout([
  { partBox: box({ x: 0, right: 0, y: 0, bottom: 0 }, []) },
  whole([
    {
      challengeBox: box({ x: 10, y: 134, w: 232, h: 84, guide: '点击通关奖励' }, [
        image('common_json.common_bottom', { x: 34, right: 0, y: 12, h: 60 }),
        {
          itemCell: use(ItemCellUI, { x: 0, y: 0, scale: 0.68 }),
          crTitle: text('', { x: 88, y: 12, w: 136, h: 60, size: 23, align: 'left', isHtml: true }),
        },
        { chapterEff: box({ x: 39, y: 39, w: 0, h: 0, touch: 'none' }, []), crRed: redDot({ x: 62, y: -6, w: 28, h: 28 }) },
      ]),
      taskBtn: box({ x: 10, bottom: 374, w: 400, h: 48, guide: '日常任务' }, [
        image('common_json.common_bottom', { x: 0, right: 0, y: 0, h: 48 }),
        { taskHalo: image('mainMenu_json.task', { x: -8, right: -8, y: -8, visible: false }) },
        {
          taskKind: name('主线', { x: 18, w: 56, h: 48, size: 23, color: '#fbe9b4' }),
          taskLb: text('', { x: 78, w: 230, h: 48, size: 23, align: 'left' }),
        },
        { taskRate: price('', { x: 304, w: 78, h: 48, size: 23, align: 'right' }), taskRed: redDot({ right: -8, y: -8, w: 28, h: 28 }) },
      ]),
      btnSChange: use(MainBtnUI, { x: 5, y: 692, visible: false }),
      activeArea: box({ right: 0, y: 132, w: 0, h: 0 }, []),
      rightIconBox: box({ right: 0, bottom: 680, w: 0, h: 0 }, []),
      quickItemMc: box({ right: 0, y: 222, w: 200, h: 250, touch: 'through' }, []),
      goldBox: box({ x: 60, bottom: 340, w: 0, h: 0 }, []),
    },
  ]),
])
