import { mvc } from '#mvc'
import { vipAccess, vipAccessDesc } from '#realm/tables/commerce/vipAccess'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import * as views from './level-up.views'
import * as service from './service.views'

mvc.reg(...Object.values({ ...views, ...service }))
sampleRows({ itemNew, vipAccess, vipAccessDesc })
export const VipLevelUp = () => {
  mvc.open('VipLevelUpView', { oldLevel: 9, newLevel: 12 })
  return mvc.getView('VipLevelUpView')!.container!
}
export const VipService = () => {
  mvc.open('VipServiceView')
  return mvc.getView('VipServiceView')!.container!
}
