import { box, image, layout, whole } from '#layout'
import './card-table.pictures'

/** The dark around a show that is as large as the design. */
export const CardTableUI = layout(
  whole([
    { blank_bg: image('common/bg/blank.png', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    { host: box({ w: 720, h: 1280 }, []) },
  ]),
)
