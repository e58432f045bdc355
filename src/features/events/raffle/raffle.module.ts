import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, isSold, keepEvent, oneByOne, spots } from '#play'
import { DB, PC } from '#state'
import './raffle.messages'
import type { LuckRewardDB } from './raffle.store'
import './raffle.store'

declare module '#names' {
  interface Modules {
    luckRewardModule: LuckRewardModule
  }
  interface Stores {
    luckRewardDB: LuckRewardDB
  }
  interface Views {
    /** The page to begin with. */
    LuckRewardMainView: number | undefined
    LuckRewardRecordView: undefined
  }
}
mvc.later(() => import('./raffle.views'), PC.LUCK_REWARD, 'LuckRewardMainView', 'LuckRewardRecordView')

const db = DB.ins.luckRewardDB
const pages = () => import('./raffle.pages')

export class LuckRewardModule extends Module {
  /** The open page lets its drum run before the result. */
  readonly drawn = new Draw<Reply<'RAFFLE_RAFFLE'>>(({ rewards }) => {
    GlobalFuc.showReward2(rewards.map(({ id, num, type }) => ({ id, num, type }))) // `extra` is the slot
    this.getInfo()
  })
  private readonly take = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_RAFFLE_WEEK_CHARGE_MSG, this.getInfo, this)
  }
  override takeServer = keepEvent(PC.LUCK_REWARD, db, {
    at: {
      'icon/1090': { shown: isSold, red: () => spots.red('luckReward') },
      'luckReward/0': { page: () => pages().then((all) => all.LuckRewardTab1), red: db.drawRed },
      'luckReward/1': { page: () => pages().then((all) => all.LuckRewardTab2), red: db.onLineRed, shown: () => !!db.tab?.lononId },
      'luckReward/2': { page: () => pages().then((all) => all.LuckRewardTab3), red: db.freeGiftRed, shown: () => !!db.tab?.giftId },
      'luckReward/3': { page: () => pages().then((all) => all.LuckRewardTab4), red: db.weekRed, shown: () => !!db.tab?.weeklyCardId },
    },
    ask: () => this.getInfo(),
    views: ['LuckRewardMainView', 'LuckRewardRecordView'],
  })
  /** The event's row. */
  get MainId() {
    return db.id || 1
  }
  getMainId = () => this.MainId
  getInfo = () => MsgFun.raffle_RaffleGetInfo((info) => db.setInfo(info))
  /** What lies in the pot, to which everybody adds. */
  getRewardPool = () => MsgFun.raffle_RaffleGetJackpot(({ jackpot }) => db.setInfo({ jackpot }, 'LUCKREWARD_AWDPOOL_UPDATE'))
  draw = (count: 1 | 10) =>
    this.drawn.ask((back, refused) =>
      MsgFun.raffle_RaffleRaffle(
        count,
        (reply) => {
          back(reply)
          db.setInfo({ remainTimes: reply.remainTimes })
        },
        undefined,
        () => {
          refused()
          db.setInfo({}) // frees the buttons
        },
      ),
    )
  onLineReward = (days: number[]) =>
    this.take(request(MsgFun.raffle_RaffleReceiveLoginReward, days), ({ loginDays, rewards }) => {
      db.countDays(loginDays)
      GlobalFuc.showReward2(rewards)
    })
  freeGift = (id: number) =>
    this.take(request(MsgFun.raffle_RaffleReceiveDailyReward, id), ({ giftId, rewards }) => {
      db.countGift(giftId)
      GlobalFuc.showReward2(rewards)
    })
  getWeekReward = (card: number) => this.take(request(MsgFun.raffle_RaffleWeekCardReward, card), ({ type }) => db.countWeek(type))
}
ModuleMgr.luckRewardModule = new LuckRewardModule()
