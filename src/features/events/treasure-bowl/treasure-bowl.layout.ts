/*
 * Lays out the page of the treasure bowl: the stage for the bowl, the rate of interest, the bar of
 * what is stored, the tasks and the button. The texts given here are placeholders that the running
 * page replaces. `stage` starts empty, and a `TreasureBowl` built on it puts itself at its bottom,
 * in the middle.
 */
import { blankHint, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, image, layout, list, text } from '#layout'
import './treasure-bowl.pictures'

/** One of the bowl's tasks, with how far it has come. */
export const JuBaoPengItemUI = layout(600, 34, { txtDesc1: text('', { w: 590, isHtml: true, size: 23 }) })
/**
 * Takes a finished line of HTML, colours included. The row lets touches pass.
 */
const TaskLine = cell(JuBaoPengItemUI, (ui, line: string) => {
  ui.txtDesc1.text = line
  ui.touch = 'none'
})
/** As wide as the bar is when the bowl is full. */
export const FULL = 434
/**
 * The task list is 152 high: four rows of 34 with gaps of 4 make 148, so a fifth doesn't fit in
 * view.
 */
export const JuBaoPengViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 8 }, [
    box({ w: 704, h: 1090 }, [
      { bg: image('jbp/bg/sea.jpg', { touch: 'self' }) },
      image('jbp_json.title', { x: 18, y: 14 }),
      { tipsBtn: button('', 'share_json.share_help', { right: 22, y: 30 }) },
      { stage: box({ x: 6, y: 140, w: 692, h: 512, touch: 'none' }, []) },
      strip({ right: 18, y: 92, w: 326, h: 48 }, [{ probabilityLb: count('每日0点，可领取99.99%利息', { w: 316, align: 'center' }) }]),
      box({ y: 664, w: 660, h: 400, skin: 'common/bg/itembg.png', rim: 0 }, [
        { txtDesc1: count('已累计存储玉币99999/99999', { y: 18, w: 600, align: 'center', size: 25 }) },
        box({ y: 58, w: FULL, h: 30 }, [
          image('common_json.rateBg', { w: FULL }),
          { imgBar: image('common_json.rate', { x: 0, w: FULL }), txtDesc2: count('99999/99999', { w: FULL, align: 'center', h: 30 }) },
        ]),
        { itemBox: list(TaskLine, { y: 104, w: 604, h: 152, gap: 4 }) },
        { saveBtn: button('存入玉币', 'common_json.btn_9', { y: 266, w: 300, h: 80 }) },
        { lb2: count('还有99天23时59分后返还所有的本金', { bottom: 14, w: 600, align: 'center' }) },
      ]),
    ]),
    { txtTime: blankHint() },
  ]),
])
