import { ItemJBN2 } from '#cells/item-cell'
import { sheet } from '#framework/layout/frames'
import { button, hint, layout, list, text } from '#layout'

export const CardWinUI = (title: string) =>
  layout(
    sheet({ title }, [
      { txtDesc: text('', { w: 580, lines: 2, align: 'center' }) },
      { list: list(ItemJBN2, { w: 560, across: true, gap: 14 }) },
      hint('每月限购'),
      { btnOK: button('剩余30天', 'common_json.btn_Normal4', { w: 230 }) },
    ]),
  )
