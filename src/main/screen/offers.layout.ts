import { itemJBM } from '#cells/item-cell'
import { popup, sheet } from '#framework/layout/frames'
import { button, checkBox, hint, image, layout, line, list, series, text } from '#layout'
import './screen.pictures'

/** What the fourth privilege card gives at once, and its price. */
export const QuickPrivilegePopViewUI = layout(
  sheet({ title: '速战特权' }, [
    text('丰厚好礼，解锁后立即获得以下道具', { size: 25 }),
    { list: list(itemJBM, { w: 400, h: 102, gap: 5, across: true, align: 'center' }) },
    { btnGet: button('99999元解锁', 'common_json.btn_Normal4', { w: 260 }) },
  ]),
)
/** Short ways to what an idle player may want. */
export const StopTipsViewUI = layout(
  popup({ title: '主公，接下来做什么？' }, [
    line(
      { gap: 16 },
      series('btn', [1, 2, 3, 4], () => button('四字功能', 'common_json.btn_16', { w: 144 })),
    ),
    { check: checkBox('今日不再提示') },
    image('common_json.line'),
    hint('点击前往对应玩法'),
  ]),
)
