import { ABOVE_TABS, BILL, bill, PackLine } from '#cells/sale.layout'
import { box, hint, layout, list, tabButton, whole } from '#layout'

const half = (words: string, x: number) => tabButton(words, 'common_json.tab_12', { x, y: BILL - 56, w: 190 })
/** What certain payments bring at once, and each day. */
export const ChargeOnlyGiftViewUI = layout(
  whole([
    bill('sale/bill/xiaoqiao-gift-green.png', '少年馈赠', [hint('购买代金券即可激活')]),
    box({ y: 0, w: 720, h: BILL, touch: 'through' }, [{ tabBtn1: half('激活奖励', 14), tabBtn2: half('每日奖励', 208) }]),
    { list: list(PackLine, { y: BILL + 6, w: 700, bottom: ABOVE_TABS, gap: 6 }) },
  ]),
)
