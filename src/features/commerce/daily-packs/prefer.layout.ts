import { seat } from '#cells/disc.layout'
import { BILL, packs, saleWall, stall } from '#cells/sale.layout'
import { foot } from '#framework/layout/frames'
import './daily-packs.pictures'
import { box, button, count, hint, layout, whole } from '#layout'

/** Small packs of the day, and what they cost together for some days. */
export const DailyPreferViewUI = layout(
  whole([
    saleWall(),
    stall('sale/bill/diaochan-calendar-gold.png', '每日优选', [{ giveLb: hint('打包购买，连领7天') }], packs()),
    box({ y: 0, w: 720, h: BILL, touch: 'through' }, { btnShop: seat('商店', 'dailyPrefer_json.dailyPrefer_shop', { x: 28, y: 168 }) }),
    foot([
      { txtDays: count('', { x: 10, w: 320, lines: 2, isHtml: true, align: 'center' }) },
      { btnOK: button('¥68', 'common_json.btn_Normal4', { x: 344, w: 230, h: 84 }) },
    ]),
  ]),
)
