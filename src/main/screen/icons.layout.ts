import { box, count, image, layout, name, text } from '#layout'
import './screen.pictures'

/** 92 by 88: the name crosses the disc's foot, so the cell fits the closest step between two seats. */
export const MainBtnUI = layout(92, 88, [
  { glowImg: image('mainMenu_json.glow', { x: 0, y: -7, visible: false }) },
  image('functionIcon_json.blank', { x: 0, y: 0 }), // until a rarer disc has come
  { iconImg: image('functionIcon_json.star-feast', { x: 0, y: 0 }), nameLb: name('', { x: 8, y: 58, w: 76, h: 31, size: 23 }) },
  {
    timeBox: box({ x: 0, y: 33, w: 92, h: 28, visible: false, touch: 'none' }, [
      { timeLb: count('', { x: 0, y: 0, w: 92, h: 28, size: 21 }), rateLb: count('', { x: 0, y: 0, w: 92, h: 28, size: 21 }) },
    ]),
    cornerBox: box({ x: 8, y: -6, w: 52, h: 34, visible: false, touch: 'none' }, [
      image('mainMenu_json.corner', { x: 0, y: 0 }),
      { cornerLb: count('', { x: 2, y: 0, w: 48, h: 32, size: 21 }) },
    ]),
  },
  { redDot: image('common_json.redDot', { x: 64, y: -3, w: 28, h: 28, visible: false }) },
  {
    countBox: box({ x: 57, y: -8, w: 38, h: 38, visible: false, touch: 'none' }, [
      image('mainMenu_json.count', { x: 0, y: 0 }),
      { countLb: count('', { x: 1, y: 2, w: 36, h: 32, size: 22 }) },
    ]),
  },
])
/** What is said beside an entrance. */
export const MainBtnBubbleUI = layout(230, 76, [
  { bubbleImg: image('mainCity_json.bubble', { x: 0, y: 0, w: 230, h: 76 }) },
  { txtContent: text('', { x: 14, y: 4, w: 202, h: 52, size: 23 }) },
])
