import { mvc } from '#mvc'
import type { Views } from '#names'
import { itemNew } from '#realm/tables/itemNew'
import { shogunReward, shogunShop } from '#realm/tables/recruit/recruit'
import { sampleRows } from '#samples'
import './camp.module'
import * as views from './camp.views'

mvc.reg(...Object.values(views))
sampleRows({ itemNew, shogunReward, shogunShop })
const show =
  <N extends keyof Views & `Shogun${string}`>(name: N, param?: Views[N]) =>
  () => {
    mvc.open(name as 'ShogunRecruitView', param as undefined)
    return mvc.getView(name)!.container!
  }
export const ShogunRecruitView = show('ShogunRecruitView')
export const ShogunRecruitRewardView = show('ShogunRecruitRewardView')
export const ShogunShopView = show('ShogunShopView')
