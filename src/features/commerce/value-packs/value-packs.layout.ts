import { namedTabs } from '#cells/page-tabs'
import { packPage, saleWall } from '#cells/sale.layout'
import { foot } from '#framework/layout/frames'
import { box, layout, whole } from '#layout'

/** Packs of every kind, one tab each. */
export const SuperAffordableMainViewUI = layout([whole(saleWall()), { mc: box([]) }, whole(foot([{ tabList: namedTabs() }]))])
/** The packs of the week. */
export const WeekGiftViewUI = layout(packPage('sale/bill/daqiao-calendar-green.png', '每周礼包', []))
