import { mvc } from '#mvc'
import { server } from '#net/fake'
import { charge } from '#realm/tables/charge'
import { itemNew } from '#realm/tables/itemNew'
import { fixedBonus, fixedBonusF, fixedBonusGift, fixedBonusS } from '#realm/tables/recruit/fixedBonus'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './directed-wish.module'
import { wishPage } from './directed-wish.page'
import { FixedBonusDB } from './directed-wish.store'
import * as views from './directed-wish.views'

mvc.reg(...Object.values(views))
sampleRows({ charge, itemNew, fixedBonus, fixedBonusF, fixedBonusGift, fixedBonusS })
const info = {
  useFreeTimes: 1,
  usePayTimes: 0,
  selectFighter: 301,
  recruitTimes: 25,
  recruitTimesRewards: [10],
  buyTimes: [{ key: 1, value: 1 }],
  endTime: 2591940,
  recruitFighters: [201, 302],
}
server.answer = () => info
const shown = (more: Partial<typeof info>) => () => {
  const db = set(new FixedBonusDB(() => DB.ins.fixedBonusDB.sender()), { id: 1, info: { ...info, ...more } })
  const page = new (wishPage(db))()
  page.init()
  page.onTabOpen()
  return page.container!
}
export const FixedBonusView = shown({})
export const FixedBonusViewItem = shown({ selectFighter: 1014 })
export const FixedBonusViewNone = shown({ selectFighter: 0 })
const db = set(DB.ins.fixedBonusDB, { id: 1, info })
const show = (name: 'FixedBonusPrayView' | 'FixedBonusRewardView' | 'FixedBonusShopView') => () => {
  mvc.open(name, db)
  return mvc.getView(name)!.container!
}
export const FixedBonusPrayView = show('FixedBonusPrayView')
export const FixedBonusRewardView = show('FixedBonusRewardView')
export const FixedBonusShopView = show('FixedBonusShopView')
