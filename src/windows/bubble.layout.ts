import { box, column, image, layout, text } from '#layout'
import './bubble.pictures'

/** A few words above what they are about. */
export const CommonTipsViewUI = layout([
  {
    tipsBox: box({ x: 0, y: 0, w: 360, h: 96, touch: 'none' }, [
      { tipsImg: image('bubble_json.ground', { w: 360, h: 96 }) },
      column({ y: 8, w: 330 }, { descLab: text('', { w: 320, lines: 2, align: 'center' }) }),
    ]),
  },
  { effectBox: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
])
