import { poster } from '#cells/sale.layout'
import { sheet } from '#framework/layout/frames'
import { button, hint, layout } from '#layout'

/** Today's voucher. */
export const DaiJingViewUI = layout(
  sheet({ title: '每日代金券' }, [
    poster('sale/poster/sunshangxiang-banknote-gold.png'),
    { txtTime: hint('限时代金券每日0点清空', { fixed: true }) },
    { btnActive: button('领 取', 'common_json.btn_Normal4', { w: 260, h: 84 }) },
  ]),
)
