import { packPage } from '#cells/sale.layout'
import { foot } from '#framework/layout/frames'
import { box, button, count, layout, redDot, series, whole } from '#layout'
import './daily-packs.pictures'

const FREE = { 1: '福利礼包', 2: '至臻礼包' } as const
/** The packs of the day, and two that cost nothing. */
export const SuperAffordableDailyViewUI = layout([
  packPage(
    'sale/bill/diaochan-gift-red.png',
    '每日特惠',
    [
      ([1, 2] as const).map((n) =>
        box({ x: n * 150 - 150, y: 0, w: 140, h: 136 }, [
          series('btnFree', [n], () => button('', `dailyPack_json.free${n}`, { y: 0 })),
          count(FREE[n], { bottom: 2, w: 140, align: 'center' }),
          series('redFree', [n], () => redDot({ x: 104, y: 0 })),
        ]),
      ),
    ].flat(),
  ),
  whole(foot([])),
])
