import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { addChore, keepFresh, spots } from '#play'
import { DB, PC, tip } from '#state'
import './leaderboards.messages'
import { CAMP_TOWERS, CAMPS, HEROES, LORDS, type RankAchiever, RankDB, SORT } from './leaderboards.store'

declare module '#names' {
  interface Notices {
    RANK_MAIN_INFO: []
    RANK_TYPE_INFO: []
    /** A kind of target has changed. */
    MAIN_RANK_DOT: [type: number]
    /** Red dots of the towers may have changed. */
    UPDATE_TOWER_RED: []
  }
  interface Modules {
    rankModule: RankModule
  }
  interface Stores {
    rankDB: RankDB
  }
  interface Views {
    /** 1: begins with the heroes. */
    RankView: number | undefined
    /** A kind of board, and the board to begin with. */
    RankWin: { type: number; id: number }
    /** The kind of targets. */
    RankAwardWin: number
    RankAwardFiveWin: RankAchiever[]
  }
}
mvc.later(() => import('./leaderboards.views'), PC.RANK_ID, 'RankView', 'RankWin')
mvc.later(() => import('./targets.views'), 'RankAwardWin', 'RankAwardFiveWin')

const db = new RankDB()
DB.ins.rankDB = db

spots.add('icon/35', { func: PC.RANK_ID, red: () => [LORDS, CAMPS].some(db.isKindRed) })
spots.add('hero/tool/rank', {
  func: PC.RANK_ID,
  open({ vo }) {
    const found = db.getRankTabData(HEROES, vo.tid)
    if (found) mvc.open('RankWin', { type: HEROES, id: found.sortId })
    else tip('暂未该武将排行数据')
  },
})

export class RankModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_RANKTASK_INFO, ({ type, dataList }: Reply<'RANKTASK_INFO'>) => db.setTargets(type, dataList), this)
  }
  override takeServer = keepFresh({
    func: PC.RANK_ID,
    ask: () => {
      for (const kind of [LORDS, CAMPS]) this.getRankInfo(kind)
      const types = [LORDS, CAMPS].flatMap((kind) => db.sortsOf(kind).map(({ reward }) => reward))
      for (const type of new Set([...types, ...CAMP_TOWERS])) if (type) this.getRankNotice(type)
    },
  })
  getRankInfo = (kind: number) => MsgFun.rank_RankGetMainList(kind, (main) => db.setMain(main))
  /** Two boards come from the features to which they belong. A closed arena tells nobody of its own, but the hall knows it. */
  getRankTypeInfo(kind: number, sort: number) {
    const { newArenaModule, legionMainModule } = ModuleMgr
    const { newArenaDB } = DB.ins
    const isToldByArena = !!newArenaDB && (!!newArenaDB.rankingDatas || newArenaDB.checkIsOpen())
    if (kind === LORDS && sort === SORT.arena && isToldByArena) newArenaModule.requestArenaRankInfo()
    else if (kind === LORDS && sort === SORT.legions) legionMainModule?.requestLegionRankInfo()
    else MsgFun.rank_RankGetSpecificList(kind, sort, (board) => db.setBoard(board))
  }
  getRankNotice = (type: number) => MsgFun.rankTask_RankTaskInfo(type)
  claim = (type: number, ids: number[]) => MsgFun.rankTask_RankTaskReceive(type, ids, (taken) => db.take(taken.type, taken.taksId))
  like = (kind: number, sort: number, place: number) =>
    MsgFun.rank_RankTopThreeLike(kind, sort, place, (liked) => {
      db.setLike(liked)
      if (kind !== LORDS) return
      if (sort === SORT.arena) DB.ins.newArenaDB?.setLike(liked)
      if (sort === SORT.legions) ModuleMgr.legionMainModule?.requestLegionRankInfo()
    })
  likeAllRank = () =>
    MsgFun.rank_RankAllLike(({ totalReward }) => {
      DB.ins.otherDB.gather(MsgConst.S_RANK_ALL_LIKE, totalReward)
      for (const kind of [LORDS, CAMPS]) this.getRankInfo(kind)
    })
}
ModuleMgr.rankModule = new RankModule()

/** The steward likes everybody whom the player would like. */
addChore(PC.RANK_ID, {
  times: () => [1 - db.rankLikeFlag, 0, 0, db.rankLikeFlag],
  reply: () => MsgConst.S_RANK_ALL_LIKE,
  refuse: () => (db.rankLikeFlag ? '今日已全部点赞' : undefined),
  send(_sid, _mode, runs) {
    if (runs) ModuleMgr.rankModule.likeAllRank()
    return runs ? [1] : []
  },
})
