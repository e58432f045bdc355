import { rechargeWith } from '#features/commerce/recharge/recharge.scene'
import { mvc } from '#mvc'
import { charge } from '#realm/tables/charge'
import { itemNew } from '#realm/tables/itemNew'
import { superPGift } from '#realm/tables/privileges'
import { items, sampleRows } from '#samples'
import { SuperCardViewUI as Cards } from './privilege-cards.layout'
import './privilege-cards.module'
import { getSuperPGift } from './privilege-cards.store'
import * as views from './privilege-cards.views'

mvc.reg(...Object.values(views))
sampleRows({ charge, itemNew, superPGift })
export const CommonPrivilegePopView = () => {
  mvc.open('CommonPrivilegePopView', { tab: getSuperPGift(1001)! })
  return mvc.getView('CommonPrivilegePopView')!.container!
}

const CARDS = [
  ['tally-gold-周卡', '每日可额外派遣三支队伍，派遣时间缩短百分之二十', '¥30'],
  ['plaque-red-月卡', '寻宝特权：免费召唤冷却天数减一天', '剩余29天'],
  ['star-blue-月卡', '观星特权：观星次数上限提升至九十九次', '12880'],
  ['crown-plum-终身', '武将队列永久增加一列，挂机收益提升一成', '已购买'],
] as const
const page = (isGifts: boolean) => () => {
  const ui = rechargeWith(2)
  const page = new Cards()
  ui.contentBox.ac(page)
  page.btn1.selected = page.cardBox.visible = !isGifts
  page.btn2.selected = page.giftList.visible = isGifts
  page.redImg3.visible = true
  const tap = () => {}
  page.cardList.dataSource = CARDS.map(([look, describe, label], i) => ({
    ...{ look, describe, label, tap, items: items.slice(i, i + 3 + (i % 2)), state: i % 2 ? ('done' as const) : ('open' as const) },
    coin: i === 2 ? 'item/big/jadeCoin.png' : undefined,
  }))
  page.giftList.dataSource = ['招募特权礼包', '三国志特权礼包', '神兽特权礼包', '洗练特权礼包'].map((name, i) => ({
    ...{
      look: ['scroll-red', 'book-green', 'egg-blue', 'gem-plum'][i]!,
      name,
      limit: `每日限购(${i ? 1 : 0}/1)`,
      items: items.slice(i + 4, i + 8),
      tap,
    },
    ...(i === 1 ? { state: 'take' as const, label: '免费领取' } : { state: 'open' as const, label: '¥6' }),
  }))
  return ui
}
export const SuperCards = page(false)
export const SuperGifts = page(true)
