import { seat } from '#cells/disc.layout'
import { BILL, drawPack, type Pack, PackUI, saleWall, stall } from '#cells/sale.layout'
import { foot } from '#framework/layout/frames'
import './daily-packs.pictures'
import { box, button, cell, count, hint, layout, list, whole } from '#layout'

/** A tap anywhere on a pack is one on its button, but for its things, which tell about themselves. */
const PreferLine = cell(PackUI, (ui, pack: Pack) => {
  drawPack(ui, pack)
  ui.btnOK.keepsTaps = true
  ui.setClickHandler(() => void (pack.state !== 'done' && pack.tap()))
})
/** Small packs of the day, and what they cost together for some days. */
export const DailyPreferViewUI = layout(
  whole([
    saleWall(),
    stall('sale/bill/diaochan-calendar-gold.png', '每日优选', [{ giveLb: hint('打包购买，连领7天') }], {
      list: list(PreferLine, { y: 0, w: 700, bottom: 0, gap: 8, showHint: true }),
    }),
    box({ y: 0, w: 720, h: BILL, touch: 'through' }, { btnShop: seat('商店', 'dailyPrefer_json.dailyPrefer_shop', { x: 28, y: 168 }) }),
    foot([
      { txtDays: count('', { x: 10, w: 320, lines: 2, isHtml: true, align: 'center' }) },
      { btnOK: button('¥68', 'common_json.btn_Normal4', { x: 344, w: 230, h: 84 }) },
    ]),
  ]),
)
