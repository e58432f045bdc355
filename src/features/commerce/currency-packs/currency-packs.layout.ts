import { namedTabs } from '#cells/page-tabs'
import { ABOVE_TABS, packs, saleWall, stall } from '#cells/sale.layout'
import { foot } from '#framework/layout/frames'
import { hint, layout, whole } from '#layout'

/** Packs for jade, step by step; each kind has a page. */
export const CcyGiftViewUI = layout(
  whole([
    saleWall(),
    stall('sale/bill/zhaoyun-tally-red.png', '玉币特惠', [hint('每档购完后解锁下一档')], packs(), ABOVE_TABS),
    foot([{ tabList: namedTabs() }]),
  ]),
)
