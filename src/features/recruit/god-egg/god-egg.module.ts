import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, GlobalFuc, keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './god-egg.messages'
import './god-egg.store'

declare module '#names' {
  interface Notices {
    GODEGG_INFO: []
    /** Capsules have come. */
    GODEGG_EFFECT: [totalRewards: Reply<'GOD_EGG_RAFFLE'>['totalRewards']]
    GODEGG_RECORD: []
    GODEGG_RANK: []
  }
  interface Modules {
    godEggModule: GodEggModule
  }
  interface Views extends Record<(typeof views)[number], undefined> {
    /** The page to begin with. */
    GodEggMainView: number | undefined
    GodEggOpenView: Reply<'GOD_EGG_RAFFLE'>
  }
}
const views = ['GodEggRecordView', 'GodEggRewardPreView', 'GodEggRankRewardView'] as const
mvc.later(() => import('./god-egg.views'), PC.GODEGG, ...views, 'GodEggMainView', 'GodEggOpenView')

const db = DB.ins.godEggDB
spots.add('icon/3020', { func: PC.GODEGG, shown: () => db.isRunning, red: db.checkRed })
const pages = () => import('./god-egg.pages')
spots.add('godEgg/0', { page: () => pages().then(({ GodEggView }) => GodEggView), red: () => db.isFree(1) })
spots.add('godEgg/1', { page: () => pages().then(({ GodEggRankView }) => GodEggRankView) })
spots.add('godEgg/2', { page: () => pages().then(({ GodEggRewardView }) => GodEggRewardView), red: db.checkCanReceive })
spots.add('godEgg/3', { page: () => pages().then(({ GodEggShopView }) => GodEggShopView), red: db.checkHaveFree })
/** Where its things are to be had: in capsules, for points, in packs. */
for (const [link, tab] of Object.entries({ 3020: 0, 30202: 2, 30203: 3 }))
  spots.add(`route/${link}`, { func: PC.GODEGG, open: () => (db.isRunning ? mvc.open('GodEggMainView', tab) : tip('活动未开启')) })

export class GodEggModule extends Module {
  /** Capsules open before the machine. Whoever has left it is told all the same. */
  private readonly drawn = new Draw<Reply<'GOD_EGG_RAFFLE'>>((reply) => {
    if (mvc.getView('GodEggMainView')?.isOpen) mvc.open('GodEggOpenView', reply)
    else GlobalFuc.showReward2(reply.totalRewards)
  })
  private readonly take = oneByOne()
  /** The answer alone tells whether the event runs, and which one: it asks at the end of each whether there is a next. */
  override takeServer = keepFresh({
    func: PC.GODEGG,
    ask: () => this.requestInfo(),
    on: ['RECHARGE', 'ACTIVE_INFO'],
    due: () => (db.isRunning ? db.end! : Number.POSITIVE_INFINITY),
  })
  requestInfo = () =>
    MsgFun.godEgg_GodEggGetInfo((info) => {
      db.isRunning = info.id > 0
      if (db.isRunning) db.setInfo(info)
      else mvc.send('GODEGG_INFO')
    })
  requestRaffle = (count: 1 | 10) =>
    this.drawn.ask((back, refused) =>
      MsgFun.godEgg_GodEggRaffle(
        count,
        (reply) => {
          this.requestInfo() // the points
          back(reply)
          mvc.send('GODEGG_EFFECT', reply.totalRewards)
        },
        undefined,
        refused,
      ),
    )
  requestRecord = (kind: number) =>
    MsgFun.godEgg_GodEggRaffleRecord(kind, ({ recordDatas }) => {
      db.records[kind] = [...recordDatas].sort((a, b) => b.time - a.time)
      mvc.send('GODEGG_RECORD')
    })
  requestRank = () =>
    MsgFun.godEgg_GodEggRankList(({ ranks }) => {
      db.ranks = ranks
      mvc.send('GODEGG_RANK')
    })
  requestReward = (subId: number) => this.take(request(MsgFun.godEgg_GodEggReceiveAward, subId), ({ id }) => db.countClaim(id))
  requestBuyShop = (subId: number) =>
    this.take(request(MsgFun.godEgg_GodEggDailyFreeGift, subId), ({ id, totalReward }) => {
      db.countPurchase(id)
      GlobalFuc.showReward2(totalReward)
    })
}
ModuleMgr.godEggModule = new GodEggModule()
