import { ItemJBN2 } from '#cells/item-cell'
import { sheet } from '#framework/layout/frames'
import { button, hint, layout, list, text } from '#layout'

export const CommonPrivilegePopViewUI = layout(
  sheet({ title: '招募特权' }, [
    text('丰厚好礼，解锁后立即获得以下道具', { w: 580, align: 'center' }),
    { list: list(ItemJBN2, { w: 560, across: true, gap: 14 }) },
    hint('解锁后每日可免费领取一次'),
    { btnGet: button('98元解锁', 'common_json.btn_Normal4', { w: 230 }) },
  ]),
)
