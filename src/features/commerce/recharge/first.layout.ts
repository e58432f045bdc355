import { hall, PackLine, saleWall } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { button, hint, layout, list, text, whole } from '#layout'

/** How high its three days stand. */
const ROWS = FOOT + 2 + 3 * 172
/** What the first recharge brings, day after day. */
export const FirstRechargeViewUI = layout([
  whole([
    saleWall(),
    hall('sale/hall/lvbu-horse-red.png', '首充好礼', ROWS, [
      text('充值即送，连领数日', { w: 316 }),
      { paidLb: hint('已累计充值：99999元') },
    ]),
    { list: list(PackLine, { w: 700, h: 3 * 172, bottom: FOOT + 2, gap: 8 }) },
  ]),
  whole(foot([{ goBtn: button('前往充值', 'common_json.btn_Normal4', { w: 300, h: 84 }) }])),
])
