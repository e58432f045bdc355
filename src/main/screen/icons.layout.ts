import { box, image, layout, name, price } from '#layout'
import './screen.pictures'

/** 92 by 88: the name crosses the disc's foot, so the cell fits the closest step between two seats. */
export const MainBtnUI = layout(92, 88, [
  { glowImg: image('mainMenu_json.glow', { x: 0, y: -7, visible: false }) },
  { iconImg: image('functionIcon_json.star-feast', { x: 0, y: 0 }), nameLb: name('', { x: 8, y: 58, w: 76, h: 31, size: 23 }) },
  {
    timeBox: box({ x: 0, y: 28, w: 92, h: 30, visible: false, touch: 'none' }, [
      image('mainCity_json.sign', { x: 0, y: 0, w: 92, h: 30 }),
      { timeLb: price('', { x: 0, y: 0, w: 92, h: 28, size: 21 }) },
    ]),
  },
  { redDot: image('common_json.redDot', { x: 64, y: -3, w: 28, h: 28, visible: false }) },
])
