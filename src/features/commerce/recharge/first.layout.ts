import { BILL, bill, PackLine, saleWall } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { button, hint, layout, list, text, whole } from '#layout'

/** What the first recharge brings, day after day. */
export const FirstRechargeViewUI = layout([
  whole([
    saleWall(),
    bill('sale/bill/machao-spear-red.png', '首充好礼', [text('充值即送，连领数日', { w: 316 }), { paidLb: hint('已累计充值：99999元') }]),
    { list: list(PackLine, { y: BILL + 6, w: 700, bottom: FOOT + 2, gap: 8 }) },
  ]),
  whole(foot([{ goBtn: button('前往充值', 'common_json.btn_Normal4', { w: 300, h: 84 }) }])),
])
