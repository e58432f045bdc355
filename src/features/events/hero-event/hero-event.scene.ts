import { FighterInfo, type HeroRecord } from '#features/heroes/roster/fighter-info'
import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { activityControl } from '#realm/tables/activityControl'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { charge } from '#realm/tables/charge'
import { battlePassDrawF } from '#realm/tables/commerce/passes'
import { fighterActivityLogin, fighterActivityShop, fighterActivityTry } from '#realm/tables/events/heroEvent'
import * as trial from '#realm/tables/events/newHero'
import { fighter } from '#realm/tables/fighter'
import { functionOpen } from '#realm/tables/functionOpen'
import { fighterSkin } from '#realm/tables/heroes/fighterSkin'
import { fighterTry } from '#realm/tables/heroes/fighterTry'
import { itemNew } from '#realm/tables/itemNew'
import { fixedBonus, fixedBonusGift, fixedBonusS } from '#realm/tables/recruit/fixedBonus'
import '#realm/tables/main/idle'
import { starGift } from '#realm/tables/commerce/starGift'
import { heroes, sampleRows } from '#samples'
import { set } from '#set'
import { DB, PC } from '#state'
import './hero-event.module'
import '#features/heroes/hero-info/hero-info.module'
import * as exchange from './exchange.views'
import { FighterZuHeType } from './hero-event.module'
import './hero-event.pages'
import { FighterActStarMainView } from './hero-event.views'

mvc.reg(FighterActStarMainView, ...Object.values(exchange))
const { fighterActivity, newFighterActivity, newFighterActivityPresent, newFighterActivityReward, newFighterActivityTask } = trial
sampleRows({
  fighterActivity,
  newFighterActivity,
  newFighterActivityPresent,
  newFighterActivityReward,
  newFighterActivityTask,
  activityControl,
  attrName,
  charge,
  fighter,
  fighterSkin,
  fighterTry,
  fixedBonus,
  fixedBonusGift,
  fixedBonusS,
  functionOpen,
  fighterActivityLogin,
  fighterActivityShop,
  fighterActivityTry,
  itemNew,
  battlePassDrawF,
  skillNew,
  starGift,
})
const ROW = 1000 * 3070
DB.ins.activityNewDB.actInfo.set(PC.FIGHTERACT_STAR, ROW)
const db = set(DB.ins.fighterActStarDB, { id: 1 })
const endTime = DB.ins.serverTimeDB.nowServerSecond + 591_999
const info = { activityId: ROW, endTime, buyGift: [], present: [], maxDamege: 1_234_567 }
const wish = {
  useFreeTimes: 0,
  usePayTimes: 0,
  selectFighter: 201,
  recruitTimes: 25,
  recruitTimesRewards: [10],
  buyTimes: [],
  endTime,
  recruitFighters: [],
}
const STARS = 5641
let chosen = 201
const stars = () => ({ funcId: STARS, fighterId: chosen, list: [{ id: 1, freeStatus: 1, exclusiveGift: 1 }] })
const pass = {
  type: PC.FIGHTERACT_STAR,
  round: 1,
  point: 3,
  isBuy: 0,
  isBuyList: [],
  groupBuyNum: 0,
  endTime,
  rewardList: [{ key: 1, value: 1 }],
  rewardKeyList: [],
  gbRewardList: [],
}
server.answer = (sender) => {
  if (sender.includes('battlePass')) return { data: pass }
  return sender.includes('Wish')
    ? wish
    : { ...info, task: [], receivedDays: [1, 2], day: 3, giftIds: [1], tryBuyTimes: 1, displaceTimes: 1 }
}
const open = <N extends keyof Views>(name: N, param: Views[N]) => {
  db.setInfo(info)
  set(db.wish, { id: 2, info: wish })
  DB.ins.activityNewDB.starGiftInfo.set(STARS, stars())
  DB.ins.battlePassDB.infoMap.set(PC.FIGHTERACT_STAR, pass)
  db.setZengLi({ receivedDays: [1, 2], day: 3 })
  db.setShop({ giftIds: [1] })
  db.setZhiHuan({ tryBuyTimes: 1, displaceTimes: 1 })
  mvc.open(name as 'FighterActStarMainView', param as number)
  return mvc.getView(name)!
}
const show = (page: number) => () => open('FighterActStarMainView', page).container!
export const HeroTrial = show(FighterZuHeType.trial)
export const HeroWishes = show(FighterZuHeType.wish)
export const HeroBattle = show(FighterZuHeType.battle)
export const HeroPacks = show(FighterZuHeType.shop)
export const HeroStars = show(FighterZuHeType.stars)
export const HeroStarsOpen = () => {
  chosen = 0
  const { container } = open('FighterActStarMainView', FighterZuHeType.stars)
  chosen = 201
  return container!
}
export const HeroPass = show(FighterZuHeType.pass)
export const LoginPresents = show(FighterZuHeType.login)

const owned = heroes.map(({ tid, stars }, pid) => new FighterInfo({ pid, tid, level: 99, stars } as HeroRecord))
export const Exchange = () => {
  db.getExchangeable = () => owned
  const { ui } = open('FighterWuSunZhiHuanView', undefined) as exchange.FighterWuSunZhiHuanView
  ui.list.cells[1]!.tap()
  return ui
}
export const ExchangeFor = () => {
  DB.ins.roleDB.getFighterInfo = () => new FighterInfo({ tid: 101, level: 99, stars: 5 } as HeroRecord)
  return open('FighterZhiHuanMuBiaoView', { pid: 1, choose: () => {} }).container!
}
export const ExchangePack = () => open('FighterActZhiHuanGiftView', undefined).container!
