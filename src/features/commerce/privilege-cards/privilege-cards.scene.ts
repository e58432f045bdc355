/*
 * Shows the pack's pop-up on its own, filled from sample rows.
 */
import { mvc } from '#mvc'
import { charge } from '#realm/tables/charge'
import { superPGift } from '#realm/tables/commerce/privileges'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import './privilege-cards.module'
import { getSuperPGift } from './privilege-cards.store'
import * as views from './privilege-cards.views'

mvc.reg(...Object.values(views))
sampleRows({ charge, itemNew, superPGift })
/**
 * Relies on the views and sample rows registered above: without row 1001 the pop-up would get no
 * pack to draw.
 */
export const CommonPrivilegePopView = () => {
  mvc.open('CommonPrivilegePopView', { tab: getSuperPGift(1001)! })
  return mvc.getView('CommonPrivilegePopView')!.container!
}
