import { image, layout, name } from '#layout'
import './screen.pictures'

/** The side button of a building: it hangs where the eye looks for it, and scrolls along. */
export const SignUI = layout(96, 40, [
  {
    signImg: image('mainCity_json.sign', { x: 0, y: 0, w: 96, h: 40 }),
    nameLb: name('', { x: 0, y: 0, w: 96, h: 39, size: 26, color: '#ffedc6' }),
  },
  { redDot: image('common_json.redDot', { x: 76, y: -12, w: 28, h: 28, visible: false }) },
])
