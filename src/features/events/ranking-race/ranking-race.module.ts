/*
 * Joins the ranking races to the rest of the game: it declares their notice, windows and store,
 * keeps the views behind a dynamic import, gives them an icon and asks the server for rankings.
 * Replies go into the store, which sends ACTRANK_INFO whenever it keeps one. The store is made
 * before the icon and the module, as both work through it.
 */
import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots, tellIn } from '#play'
import { DB, PC } from '#state'
import type { PlaceChange } from '#windows/place-change'
import { ActRankType } from './races'
import type { PlaceReward } from './ranking-race.layout'
import './ranking-race.messages'
import { ActRankDB } from './ranking-race.store'

const { RANK_CHARGE_NEW } = ActRankType

declare module '#names' {
  interface Notices {
    ACTRANK_INFO: []
  }
  interface Modules {
    actRankModule: ActRankModule
  }
  interface Stores {
    actRankDB: ActRankDB
  }
  interface Views {
    /** The kind of race to begin with. */
    ActRankMainView: number | undefined
    ActRankWin: number
    ActRankRewardWin: { tip: string; list: PlaceReward[] }
    ActRankGiftView: undefined
    ActRankChangeWin: PlaceChange
  }
}
mvc.later(
  () => import('./ranking-race.views'),
  PC.ACTRANK,
  'ActRankMainView',
  'ActRankWin',
  'ActRankRewardWin',
  'ActRankGiftView',
  'ActRankChangeWin',
)

/**
 * The views read this store from DB.ins once, while they load, so it has to be in place by then.
 */
const db = new ActRankDB()
DB.ins.actRankDB = db

/** The icon counts down the last hours of the race that ends first. */
const LAST = 6 * 3600
spots.add('icon/295', {
  func: PC.ACTRANK,
  shown: () => db.getRaces().length > 0 || db.isHastHeraldList(),
  red: db.checkRed,
  // A race ending in 5 hours gives its end, one ending in 7 gives 0. Without a race the default
  // end is 0 as well.
  end() {
    const [{ end } = { end: 0 }] = db.getRaces()
    return end - DB.ins.serverTimeDB.nowServerSecond <= LAST ? end : 0
  },
})

export class ActRankModule extends Module {
  override takeServer = keepFresh({
    func: PC.ACTRANKGIFT,
    owner: () => DB.ins.activityNewDB.actInfo.get(PC.ACTRANKGIFT),
    ask: () => ModuleMgr.activityNewModule.getActRankGiftInfo(),
    drop: () => ModuleMgr.activityNewModule.infoBack({ list: [] }),
    views: ['ActRankGiftView'],
    on: ['RECHARGE'],
  })
  getRanking(kind: number) {
    if (kind !== RANK_CHARGE_NEW) return MsgFun.sprintrank_SprintRankGetRankList(kind, (info) => db.setSprintRank(info))
    MsgFun.chargeRank_ChargeRankInfo((info) => {
      db.setChargeRank(info)
      const { beforeRank: lastRank, currentRank: nowRank } = info
      if (lastRank === nowRank) return
      // A place that no band covers brings an empty reward; the change is told all the same.
      const change = { lastRank, nowRank, reward: db.getActRankReward(RANK_CHARGE_NEW, nowRank) }
      tellIn('ActRankMainView', () => mvc.open('ActRankChangeWin', change)) // the server tells it only once
    })
  }
}
ModuleMgr.actRankModule = new ActRankModule()
