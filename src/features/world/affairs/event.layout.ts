/*
 * Lays out the three windows of a case: the tip that announces it, the hearing itself and the
 * result with its stars. In the hearing, the background takes taps for itself while the decoration
 * is closed to touch, so that a tap beside the answers can reach it. The parts that belong to one
 * stage of the hearing start out invisible, and the view shows and hides them as the case moves
 * on. Names such as `boxTalk3` come from a series and a number, and the view builds the same names
 * to find them.
 */
import { strip } from '#framework/layout/frames'
import { box, count, image, layout, line, name, number, series, text, whole } from '#layout'
import { success, urgent } from './affairs.layout'
import './affairs.pictures'
import '#cells/cells.pictures'

/**
 * Numbers the answer slips in two columns and three rows, left to right. Slip 5 has index 4 and
 * stands at x 0, y 212; slip 6 stands beside it at x 356. The last row ends at 212 + 92 = 304,
 * inside the box's height of 320. A fourth row would not fit.
 */
const SIX = [1, 2, 3, 4, 5, 6] as const
/** The people are restless, and the lord must hear them. */
export const AffairEventTipViewUI = urgent('处理诉状', 'affair/bg/riot.png', '群情汹汹')
/** Somebody brings his case before the lord, who answers him line by line. */
export const AffairEventViewUI = layout([
  { bgImg: image('affair/bg/hall.jpg', { x: 0, y: 0, touch: 'self' }) },
  whole([
    { airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) },
    box({ w: 720, y: 120, bottom: 296, touch: 'none' }, [
      image('affair_json.drum', { right: 10, bottom: -16 }),
      { iconRole: image('zhaomu/liubei.png', { x: -20, bottom: -28 }) },
    ]),
    {
      boxProgress: strip({ y: 60, w: 600, h: 70, visible: false }, [
        image('common_json.rateBg', { y: 24, w: 540 }),
        { imgBar: image('common_json.rate', { x: 30, y: 27, w: 540 }) },
        { txtProgress: count('', { y: 20, w: 500, h: 30, align: 'center' }) },
      ]),
    },
    { imgStart: image('affair_json.start', { y: 210, visible: false }) },
    {
      boxDamage: box(
        { y: 330, w: 360, h: 60, visible: false, touch: 'none' },
        { numDamage: number('common_json.numberline_red', 0, { scale: 1.8, y: 4, w: 260, align: 'center' }) },
      ),
    },
    {
      boxDialog: box({ bottom: 60, w: 690, h: 240, skin: 'common/bg/common_bg23.png', touch: 'none' }, [
        { txtDialog: text('', { w: 640, h: 200, size: 28, lines: 5, isHtml: true }) },
      ]),
    },
    box(
      { bottom: 40, w: 700, h: 320, touch: 'through' },
      SIX.map((n, i) =>
        series('boxTalk', [n], () =>
          box(
            {
              x: (i % 2) * 356,
              y: Math.floor(i / 2) * 106,
              w: 340,
              h: 92,
              skin: 'affair_json.slip',
              rim: 0,
              visible: false,
              touch: 'self',
            },
            [
              series('selected', [n], () => image('affair_json.slipOn', { x: 0, y: 0, visible: false })),
              series('txtTalk', [n], () => text('', { x: 54, y: 8, w: 232, h: 68, lines: 2, align: 'center' })),
            ],
          ),
        ),
      ),
    ),
  ]),
])

/** How well the lord has answered. */
export const AffairEventSuccViewUI = layout(
  success([
    name('完成等级', { w: 560, align: 'center' }),
    line(
      { w: 560, h: 80, gap: 16 },
      series('star', [1, 2, 3], () => image('affair_json.star')),
    ),
    name('获得奖励', { w: 560, align: 'center' }),
  ]),
)
