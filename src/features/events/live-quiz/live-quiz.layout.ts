import { air } from '#cells/air.layout'
import { disc } from '#cells/disc.layout'
import { rewards } from '#cells/item-cell'
import { blankHint, foot, sheet, strip, tools } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, list, name, number, row, text, whole } from '#layout'
import { type Row, setButton } from '#play'
import { STAGE } from './stage'
import './live-quiz.pictures'

const NUMBERS = 'common_json.numberline_power'
/** A stage in two halves, at the screen's foot: whoever stands on the wrong one when time is up falls behind the panel. */
export const FunAnswerViewUI = layout([
  { imgBg: image('funAnswer/bg/bg.jpg', { x: 0, y: 0, touch: 'self' }) },
  whole([
    air('leaf'),
    image('funAnswer_json.title', { x: 8, y: 4 }),
    { tipsBtn: button('', 'share_json.share_help', { right: 14, y: 24 }) },
    box({ bottom: 0, w: 720, h: 1280, touch: 'through' }, [
      { imgStageL: image('funAnswer_json.stageL', { x: 0, y: STAGE }), imgStageR: image('funAnswer_json.stageR', { x: 360, y: STAGE }) },
      { roleBox: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
      box({ x: -120, y: 895, w: 960, h: 385, skin: 'common/bg/itembg.png', rim: 0 }, []),
      {
        answerBox: box({ x: 0, y: 895, w: 720, h: 200, touch: 'through' }, [
          { txtLeft: count('场上剩余：99/99', { x: 160, y: 5, w: 400, align: 'center', size: 26 }) },
          {
            btnR: button('正 确', 'funAnswer_json.answerR', { x: 44, y: 62 }),
            btnF: button('错 误', 'funAnswer_json.answerF', { x: 376, y: 62 }),
          },
          { imgSelected: image('funAnswer_json.selected', { x: 30, y: 45, touch: 'none' }) },
        ]),
        startBox: box({ x: 0, y: 895, w: 720, h: 200, touch: 'through' }, [
          { txtBest: count('本次活动最佳：答对99题', { y: 28, w: 600, align: 'center', size: 25 }) },
          { btnStart: button('开始匹配', 'common_json.btn_9', { y: 84, w: 340, h: 96 }) },
        ]),
      },
      count('站在错误答案上的人会掉下舞台', { x: 60, y: 1098, w: 600, align: 'center' }),
      box({ x: 12, y: 132, w: 696, h: 236, skin: 'common/bg/common_bg23.png' }, [
        { txtNum: name('第99题', { y: 0, w: 300, align: 'center', size: 30 }) },
        { txtContent: text('', { y: 48, w: 640, h: 130, lines: 3, size: 27, align: 'center' }) },
      ]),
      {
        clockBox: box({ x: 295, y: 326, w: 130, h: 130, touch: 'none' }, [
          image('funAnswer_json.clock'),
          { numTime: number(NUMBERS, 10, { y: 38, w: 120, interval: -4 }) },
        ]),
      },
    ]),
    foot([tools([disc('btnTask', 'funAnswer_json.task', '任务')])]),
  ]),
])

/** Players come together. */
export const FunAnswerStartViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  box({ w: 640, h: 420 }, [
    image('funAnswer_json.contest', { touch: 'self' }),
    image('funAnswer_json.title', { y: 16 }),
    box({ y: 150, w: 130, h: 130 }, [image('funAnswer_json.clock'), { numTime: number(NUMBERS, 3, { y: 38, w: 120, interval: -11 }) }]),
    strip({ bottom: 50, w: 360, h: 54 }, [{ txtNum: count('匹配人数：99/99', { w: 340, align: 'center', size: 27 }) }]),
  ]),
  { btnCancel: button('取 消', 'common_json.btn_10', { y: 870 }) },
])
export const FunAnswerResultViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 12 }, [
    box({ w: 640, h: 420 }, [
      { imgBg: image('funAnswer_json.result', { touch: 'self' }) },
      image('funAnswer_json.title', { y: 20 }),
      { txtWord: count('恭喜主公坚持到最后！', { y: 150, w: 420, align: 'center', size: 27 }) },
      column({ y: 204, w: 420, h: 180, gap: 16 }, [
        box({ w: 420, h: 66, skin: 'common/bg/itembg.png', rim: 0 }, [
          { txtRNum: count('答对题数：99', { w: 380, align: 'center', size: 30 }) },
        ]),
        box({ w: 420, h: 66, skin: 'common/bg/itembg.png', rim: 0 }, [
          { txtFNum: count('淘汰人数：99', { w: 380, align: 'center', size: 30 }) },
        ]),
      ]),
    ]),
    blankHint(),
  ]),
])
export const FunAnswerTaskItemUI = layout(
  628,
  row({ skin: 'common_json.row', gap: 10 }, [
    column({ gap: 6, align: 'left' }, [
      row({ w: 430 }, [
        { titleLabel: name('累计答对99题', { w: 280, size: 24 }) },
        { scheduleLabel: hint('(99/99)', { w: 140, align: 'center' }) },
      ]),
      { list: rewards(420) },
    ]),
    { getBtn: button('领 取', 'common_json.btn_Small4', { w: 144 }) },
  ]),
)
export const FunAnswerTaskItem = cell(FunAnswerTaskItemUI, (ui, task: Row & { name: string; rate: string }) => {
  ui.titleLabel.text = task.name
  ui.scheduleLabel.text = task.rate
  ui.list.dataSource = task.items
  setButton(ui.getBtn, task)
})
export const FunAnswerTaskViewUI = layout(sheet({ title: '问答任务' }, [{ listTask: list(FunAnswerTaskItem, { w: 628, h: 720, gap: 8 }) }]))
