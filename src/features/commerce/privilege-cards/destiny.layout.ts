import { ItemJBN2 } from '#cells/item-cell'
import { BILL, bill } from '#cells/sale.layout'
import { RightLine } from '#features/commerce/vip/vip.layout'
import { FOOT, strip } from '#framework/layout/frames'
import { box, button, column, count, hint, layout, list, name, row, stack, text, whole } from '#layout'

const prizes = { w: 320, across: true, gap: 8, showHint: true } as const
/** The destiny: whom it brings to life, what it grants for good, and what it gives once and each day. */
export const DestinyPrivilegeViewUI = layout(
  whole([
    bill('sale/bill/-bagua-plum.png', '天命特权', [text('一次激活，永久生效', { w: 316 })]),
    { roleBox: box({ x: 540, y: BILL - 40, w: 0, h: 0, touch: 'none' }, []) },
    strip({ y: BILL - 26, w: 700, h: 48 }, [{ attrLb: count('天命属性', { w: 680, align: 'center', size: 25 }) }]),
    box({ y: BILL + 30, w: 712, bottom: FOOT + 2 }, [
      column({ x: 0, right: 0, y: 0, bottom: 0, gap: 10 }, [
        box({ skin: 'common/bg/common_bg23.png' }, [
          column({ gap: 6 }, [name('特权信息', { size: 27, align: 'center' }), { attrList: list(RightLine, { gap: 4 }) }]),
        ]),
        box({ h: 178, skin: 'common/bg/itembg.png' }, [
          row({ gap: 20 }, [
            stack({ w: 320 }, [hint('激活奖励'), { rwdList1: list(ItemJBN2, prizes) }]),
            stack({ w: 320 }, [hint('每日奖励'), { rwdList2: list(ItemJBN2, prizes) }]),
          ]),
        ]),
        { getBtn: button('￥128激活', 'common_json.btn_Normal4', { w: 300, h: 84 }) },
      ]),
    ]),
  ]),
)
