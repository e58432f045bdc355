import { ItemJBN2 } from '#cells/item-cell'
import { sheet } from '#framework/layout/frames'
import { button, hint, layout, list, text } from '#layout'

/** `isMonthly`: it may be bought once a month; else it is there for what it unlocks. */
export const CardWinUI = (title: string, isMonthly: boolean) =>
  layout(
    sheet({ title }, [
      { txtDesc: text('', { w: 580, lines: 2, align: 'center' }) },
      ...(isMonthly ? [] : [hint('丰厚好礼，解锁后立即获得以下道具')]),
      { list: list(ItemJBN2, { w: 560, across: true, gap: 14 }) },
      ...(isMonthly ? [hint('每月限购')] : []),
      { btnOK: button('剩余30天', 'common_json.btn_Normal4', { w: 230 }) },
    ]),
  )
