/*
 * Opens the real recharge windows over sample state. Loading registers the views, supplies sample
 * table rows and sets the fake server's answer. The exports are functions: a call first fills the
 * stores through pay, then opens a view by name and returns its container. What a scene changes
 * beyond the common state must be set before its view opens.
 */
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { charge } from '#realm/tables/charge'
import { privilegeGift, privilegeGod, privilegeNew, superPGift } from '#realm/tables/commerce/privileges'
import { everydayCharge, firstCharge } from '#realm/tables/commerce/recharge'
import { vipAccess, vipAccessDesc } from '#realm/tables/commerce/vipAccess'
import { factors } from '#realm/tables/factors'
import { fighter } from '#realm/tables/fighter'
import { functionOpen } from '#realm/tables/functionOpen'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB, Session } from '#state'
import '#features/commerce/privilege-cards/cards.page'
import '#features/commerce/privilege-cards/destiny.page'
import '#features/commerce/privilege-cards/privilege-cards.module'
import '#features/commerce/vip/vip.page'
import './daily.page'
import * as first from './first.views'
import * as gold from './gold.views'
import { RechargeTipsView } from './notice.views'
import './packs.page'
import * as views from './recharge.views'
import * as vouchers from './vouchers.views'
import '#realm/tables/main/idle'
import '#realm/tables/commerce/vouchers'

mvc.reg(RechargeTipsView, ...Object.values({ ...views, ...first, ...gold, ...vouchers }))
sampleRows({
  attrName,
  charge,
  factors,
  fighter,
  functionOpen,
  itemNew,
  vipAccess,
  vipAccessDesc,
  everydayCharge,
  firstCharge,
  privilegeGift,
  privilegeGod,
  privilegeNew,
  superPGift,
})
// The stage is read when a request arrives, so a scene that sets destinyStage before opening gets
// its own value back. Requests whose sender doesn't end in GodInfo get an empty object.
server.answer = (sender) => (sender.endsWith('GodInfo') ? { state: DB.ins.newrechargeDB.destinyStage } : {})
/** A player who has paid a little. */
const pay = () => {
  const { rechargeDB, vipDB, newrechargeDB, playerInfo } = DB.ins
  playerInfo.vip = 6
  set(vipDB, { vipexp: 15_800, isGetVip: [0, 1, 2, 3], isGetMonth: [] })
  // With the server's clock at second 0, -86_400 lies one day back, so firstList counts 1 + 1 = 2
  // days for grade 600, and goldtime leaves three days less a second.
  set(rechargeDB, {
    chargeList: [1, 2, 3],
    firstRechargeTol: 12_800,
    gettedList: [1],
    firstRechargeReclist: [{ key: 600, value: -86_400 }],
    goldtime: 259_199,
    dailyrechargeinfo: { ccy: 3000, level: 1, rewardlist: [1] },
  })
  set(newrechargeDB, { superDailyGift: 0, superCardList: { 3: 2_591_999, 10: -1 } })
  newrechargeDB.superGiftList.set(1001, { status: 0, buyNum: 1 })
}
/**
 * The change runs after pay, so its values win over the common ones, and before the view opens, so
 * the view can already draw from them.
 */
const show =
  (tab: number, change = () => {}) =>
  () => {
    pay()
    change()
    mvc.open('NewRechargeMainView', tab)
    return mvc.getView('NewRechargeMainView')!.container!
  }
export const MoneyPacks = show(0)
export const VipRights = show(1)
export const SuperCards = show(2)
export const SuperGifts = show(2, () => set(DB.ins.newrechargeDB, { giftOpen: true }))
export const DailyRecharge = show(4)
export const Destiny = show(5)
export const DestinyToday = show(5, () => set(DB.ins.newrechargeDB, { destinyStage: 1 }))
const open = (name: 'FirstRecharge' | 'GoldFighterView' | 'DaiJingChargeView' | 'DaJingQuanView' | 'RechargeTipsView') => () => {
  pay()
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const FirstRecharge = open('FirstRecharge')
export const GoldFighter = open('GoldFighterView')
export const Vouchers = open('DaiJingChargeView')
export const DailyVoucher = open('DaJingQuanView')
const notice =
  '一、充值后玉币即刻到账。若十分钟后仍未收到，请携带订单号联系客服。\n二、未满十八周岁的玩家，每月充值金额有限，请在监护人陪同下购买。\n'
export const Notices = () => {
  // The text has to be in the session before the view opens. open only builds a function, hence
  // the second pair of brackets below.
  Session.getInstance().rechargeData = { 1: { title: '充值须知', text: notice.repeat(5) } }
  return open('RechargeTipsView')()
}
