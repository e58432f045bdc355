import { packPage, saleHub } from '#cells/sale.layout'
import { layout } from '#layout'
import { PACKS } from './value-packs.store'

const NAMES = { 122: '新服专享', 117: '灵蕴礼包', 124: '冲榜礼包', 990: '每周礼包', 115: '每月福利', 116: '材料特惠', 114: '添宝礼包' }
/** Packs of every kind, one tab each. */
export const SuperAffordableMainViewUI = saleHub(PACKS, NAMES, 118)
/** One kind of them. */
export const PacksUI = layout(packPage('sale/bill/daqiao-calendar-green.png', '每周礼包', []))
