import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, isSold, keepEvent, oneByOne, runningEvent } from '#play'
import { DB, PC } from '#state'
import './divination.messages'
import type { GossipDB } from './divination.store'
import './divination.store'

declare module '#names' {
  interface Notices {
    /** The wheel's state has come, or there are more draws; the others tell of one part of it. */
    GOSSIP_INFO: []
    GOSSIP_MAX_REWARD: []
    GOSSIP_DRAW_BOX: []
    GOSSIP_GIFT_BUY: []
    GOSSIP_SCORE_SWAP: []
  }
  interface Modules {
    gossipModule: GossipModule
  }
  interface Stores {
    gossipDB: GossipDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const views = ['GossipMainView', 'GossipSelView', 'GossipGiftView', 'GossipScoreView', 'GossipRankWin', 'GossipRewardView'] as const
mvc.later(() => import('./divination.views'), PC.GOSSIP, ...views)

const db = DB.ins.gossipDB

export class GossipModule extends Module {
  /** The open screen sends its light round before the result. */
  readonly drawn = new Draw<Reply<'GOSSIP_LUCK_DRAW'>>(({ rewards }) => {
    const hero = db.cacheGetFighterObj
    db.cacheGetFighterObj = undefined
    GlobalFuc.showReward2(db.getShowRewardInfo(rewards))
    if (hero) mvc.open('RecruitOneAlert', hero) // over all that came: he is seen first
  })
  private readonly take = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_GOSSIP_REPORT, this.hear, this)
    Net.cmds.on(MsgConst.S_GOSSIP_INFO, this.know)
    Net.cmds.on(MsgConst.S_GOSSIP_BUY_GIFT, this.count) // also what was paid for through the host
  }
  override takeServer = keepEvent(PC.GOSSIP, db, {
    at: { 'icon/620': { shown: isSold, red: db.getShowRed } },
    ask: () => MsgFun.gossip_GossipInfo(this.know),
    views,
  })
  /** Whatever comes after the end tells of nothing. */
  private readonly know = (info: Reply<'GOSSIP_INFO'>) => void (runningEvent(PC.GOSSIP) && db.setInfo(info))
  private readonly count = ({ keyValue }: Reply<'GOSSIP_BUY_GIFT'>) => void (db.info && db.countGift(keyValue))
  private hear({ list }: Reply<'GOSSIP_REPORT'>) {
    db.reports = list
  }
  requestLuckDraw = (kind: 1 | 10) =>
    this.drawn.ask((back, refused) => {
      db.cacheGetFighterObj = undefined // whose answer was lost has been told of after the cut
      MsgFun.gossip_GossipLuckDraw(
        kind,
        (reply) => {
          db.countDraws(reply.type)
          back(reply)
        },
        undefined,
        refused,
      )
    })
  requestMaxReward = (choice: number) =>
    MsgFun.gossip_GossipCheckMaxReward(choice, ({ index }) => db.setInfo({ primaryMaxReward: index }, 'GOSSIP_MAX_REWARD'))
  requestDrawBox = (times: number) => MsgFun.gossip_GossipDrawBox(times, ({ num }) => db.countBox(num))
  requestScoreSwap = (cost: number) => this.take(request(MsgFun.gossip_GossipScoreSwap, cost), ({ keyValue }) => db.countExchange(keyValue))
  requestBuyGift = (id: number) => this.take(request(MsgFun.gossip_GossipBuyGift, id))
  requestScoreRank = (show: (reply: Reply<'GOSSIP_SCORE_RANK'>) => void) => MsgFun.gossip_GossipScoreRank(show)
}
ModuleMgr.gossipModule = new GossipModule()
