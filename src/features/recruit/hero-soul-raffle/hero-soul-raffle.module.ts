import { set } from '#set'
import '#features/events/activity-control/activity-control.module'
import { priceTag } from '#features/recruit/card-table/draw-bar'
import { showOf } from '#features/recruit/card-table/shows'
import { CookieUtils } from '#media'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, isSold, keepEvent, type Offer, oneByOne, pay, runningEvent } from '#play'
import { DB, PC, packsOf, tip } from '#state'
import './hero-soul-raffle.messages'
import { FighterSoulRaffleDB, type SoulChoice } from './hero-soul-raffle.store'

declare module '#names' {
  interface Notices {
    FIGHTERSOUL_RAFFLE_INFO: []
    /** A draw begins its show. */
    FIGHTERSOUL_RAFFLE_BACK: []
    /** The player has picked a soul, but not confirmed it. */
    FIGHTERSOUL_SELECTED: [soul: SoulChoice]
  }
  interface Modules {
    fighterSoulRaffleModule: FighterSoulRaffleModule
  }
  interface Stores {
    fighterSoulRaffleDB: FighterSoulRaffleDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {
    FighterSoulShopBuyView: Offer
  }
}
const FUNC = PC.FIGHTER_SOUL_RAFFLE
const DAY = 86_400_000
/** Old heroes hear the banner. */
const SHOW = { ...showOf('souls', 0x78a8ff, 'guanyu'), isHaunted: true }
const views = ['FighterSoulRaffleView', 'FighterSoulRaffleSelectView', 'FighterSoulRaffleGiftView', 'FighterSoulShopView'] as const
mvc.later(() => import('./hero-soul-raffle.views'), FUNC, 'FighterSoulShopBuyView', ...views)

const db = new FighterSoulRaffleDB()
DB.ins.fighterSoulRaffleDB = db

export class FighterSoulRaffleModule extends Module {
  /** Of the last draw: besides souls it brings what is left of others. */
  private asked: 1 | 10 = 1
  private readonly drawn = new Draw<Reply<'FIGHTER_SOUL_RAFFLE'>>((reply) => {
    const { progress, guaranteedTimes, rewards } = reply
    db.updateGuarantTimes(guaranteedTimes)
    this.change({ progress })
    if (!db.isJump) {
      db.tempRaffleMsg = reply
      mvc.send('FIGHTERSOUL_RAFFLE_BACK')
    }
    const count = this.asked
    mvc.open('RecruitTenAlert', {
      rewards,
      show: SHOW,
      isQuick: db.isJump,
      again: () => ({ label: count > 1 ? '再召十次' : '再召一次', price: priceTag(db.costOf(count)), tap: () => this.raffle(count) }),
    })
  })
  private readonly step = oneByOne()
  override init() {
    mvc.on('ACTIVE_INFO', () => this.announce())
    mvc.on('View_onOpen', ({ target }) => void (target.name === 'mainMenuView' && this.announce()))
  }
  override takeServer = keepEvent(FUNC, db, {
    at: {
      'icon/2090': { shown: isSold, red: db.checkEntryRed },
      [`route/${packsOf(2090)}`]: { open: () => mvc.open('FighterSoulRaffleGiftView') },
    },
    ask: () => this.requestInfo(),
    views: [...views, 'FighterSoulShopBuyView'],
  })
  /** Once a day, as soon as the player is on the main screen. */
  private announce() {
    const event = runningEvent(FUNC)
    if (event?.ad && DB.ins.isOpenFunc(FUNC) && DB.ins.showActivity() && mvc.getView('MainMenuView')?.isOpen) this.popView(event)
  }
  popView({ ad = '' }: { ad?: string | number }) {
    const name = `fighterSoulRafflePop_${DB.ins.playerInfo.playerId}`
    const day = String(DB.ins.serverTimeDB.getNowDayTime())
    if (CookieUtils.getCookie(name) === day) return
    CookieUtils.SetCookie(name, day, DAY)
    ModuleMgr.timeDrawCardsModule.announce(FUNC, ad)
  }
  openView = () => mvc.open('FighterSoulRaffleView')
  private change(change: Partial<Reply<'FIGHTER_SOUL_RAFFLE_INFO'>>) {
    if (db.info) set(db.info, change)
    mvc.send('FIGHTERSOUL_RAFFLE_INFO')
  }
  requestInfo = () =>
    MsgFun.fighterSoulRaffle_FighterSoulRaffleInfo((info) => {
      db.info = info
      mvc.send('FIGHTERSOUL_RAFFLE_INFO')
    })
  raffle(count: 1 | 10) {
    if (!runningEvent(FUNC)) return tip('活动已结束') // its last draw still lies on the table, and offers another
    if (!db.info) return // on a slow line its announcement leads there before the server has told
    if (db.chosen <= 0) return tip('未选择武魂')
    pay([db.costOf(count)], () => this.requestRaffle(count))
  }
  requestRaffle = (count: 1 | 10) =>
    this.drawn.ask((back, refused) => {
      this.asked = count
      MsgFun.fighterSoulRaffle_FighterSoulRaffle(count, back, undefined, refused)
    })
  requestchosen = (subId: number) =>
    this.step(request(MsgFun.fighterSoulRaffle_FighterSoulRaffleChosenSubId, subId), ({ selfChosenSubId }) => {
      this.change({ selfChosenSubId })
      mvc.closeView('FighterSoulRaffleSelectView')
    })
  requestBuyGift = (subId: number) =>
    this.step(request(MsgFun.fighterSoulRaffle_FighterSoulRaffleGift, subId), ({ giftInfos }) => {
      db.updateGift(giftInfos)
      mvc.send('FIGHTERSOUL_RAFFLE_INFO')
    })
  requestShopBuy = (subId: number, count: number) =>
    this.step(request(MsgFun.fighterSoulRaffle_FighterSoulShopBuy, subId, count), ({ shopInfo }) => {
      db.updateShop(shopInfo)
      mvc.send('FIGHTERSOUL_RAFFLE_INFO')
    })
}
ModuleMgr.fighterSoulRaffleModule = new FighterSoulRaffleModule()
