import { ItemJBN2 } from '#cells/item-cell'
import { ABOVE_TABS, hall } from '#cells/sale.layout'
import { rightLine } from '#features/commerce/vip/vip.layout'
import { strip } from '#framework/layout/frames'
import { box, button, column, count, hint, layout, list, row, stack, text, whole } from '#layout'

const DestinyDescItem = rightLine(310, 22)
const prizes = { w: 320, across: true, gap: 8, showHint: true } as const
/** How high stands what it grants. */
const SHEET = ABOVE_TABS + 546
/** The destiny: whom it brings to life, what it grants for good, and what it gives once and each day. */
export const DestinyPrivilegeViewUI = layout(
  whole([
    hall('sale/hall/-bagua-plum.png', '天命特权', SHEET, [text('一次激活，永久生效', { w: 316 })]),
    { roleBox: box({ x: 475, bottom: SHEET + 60, w: 0, h: 0, touch: 'none' }, []) },
    column({ bottom: ABOVE_TABS, w: 712, gap: 10 }, [
      strip({ w: 700, h: 48 }, [{ attrLb: count('天命属性', { w: 680, align: 'center', size: 25 }) }]),
      box({ h: 172, skin: 'common/bg/common_bg23.png' }, [
        column({ gap: 4 }, [hint('特权信息'), { attrList: list(DestinyDescItem, { w: 680, h: 104, gap: 4 }) }]),
      ]),
      box({ h: 212, skin: 'common/bg/itembg.png' }, [
        column({ gap: 0 }, [
          hint('天命奖励'),
          row({ gap: 10 }, [
            stack({ w: 320 }, [hint('激活奖励：'), { rwdList1: list(ItemJBN2, prizes) }]),
            stack({ w: 320 }, [hint('每日奖励：'), { rwdList2: list(ItemJBN2, prizes) }]),
          ]),
        ]),
      ]),
      { getBtn: button('￥128激活', 'common_json.btn_Normal4', { w: 300, h: 84 }) },
    ]),
  ]),
)
