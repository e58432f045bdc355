import { mvc } from '#mvc'
import type { AllViews } from '#names'
import { itemNew } from '#realm/tables/itemNew'
import { shogunReward, shogunShop } from '#realm/tables/recruit'
import { sampleRows } from '#samples'
import './camp.module'
import * as views from './camp.views'

mvc.reg(...Object.values(views))
sampleRows({ itemNew, shogunReward, shogunShop })
const hero = (id: number) => ({ type: 4, id, num: 1, extra: 5 })
const show =
  <N extends keyof AllViews & `Shogun${string}`>(name: N, param?: AllViews[N]) =>
  () => {
    mvc.open(name as 'ShogunRecruitView', param as undefined)
    return mvc.getView(name)!.container!
  }
export const ShogunRecruitView = show('ShogunRecruitView')
export const ShogunRecruitRewardView = show('ShogunRecruitRewardView')
export const ShogunShopView = show('ShogunShopView')
export const ShogunRewardWin = show('ShogunRewardWin', {
  recruitId: 100,
  rewards: [101, 102, 103, 104, 105, 201, 202, 203, 204, 205].map(hero),
  extraRewards: [{ type: 2, id: 1006, num: 9999, extra: 0 }],
} as unknown as AllViews['ShogunRewardWin'])
