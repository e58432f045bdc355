import { namedTabs } from '#cells/page-tabs'
import { ABOVE_TABS, BILL, bill, PackLine, saleWall } from '#cells/sale.layout'
import { foot } from '#framework/layout/frames'
import { hint, layout, list, whole } from '#layout'

/** Packs for jade, step by step; each kind has a page. */
export const CcyGiftViewUI = layout(
  whole([
    saleWall(),
    bill('sale/bill/zhaoyun-tally-red.png', '玉币特惠', [hint('每档购完后解锁下一档')]),
    { list: list(PackLine, { y: BILL, w: 700, bottom: ABOVE_TABS, gap: 8 }) },
    foot([{ tabList: namedTabs() }]),
  ]),
)
