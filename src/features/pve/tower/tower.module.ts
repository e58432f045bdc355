import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { nameOf } from '#battle/screen/names'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { addChore, GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { DB, factorText, GD, PC, tip } from '#state'
import '#features/pvp/leaderboards/leaderboards.messages'
import { boardOf, MAIN, readFloor } from './rules'
import './tower.messages'
import { NTowerDB } from './tower.store'
import { getTowerNum } from './tower.tables'

declare module '#names' {
  interface Notices {
    /** The tower of which something is new; 0: all of them. */
    TOWER_INFO_UPDATE: [type: number]
    /** Of sweeps. */
    UPDATE_TOWER_TIMES: []
    UPDATE_TOWER_REWARD_GET: [type: number]
  }
  interface Modules {
    nTowerModule: NTowerModule
  }
  interface Stores {
    ntowerDB: NTowerDB
  }
  interface Views {
    TowerSelectView: undefined
    /** With its camp. */
    TowerSingleView: number
    TowerView2: undefined
    /** With the number of a tower. */
    TowerMainView: number
    TowerChallengeView: Reply<'TOWER_LAYER_INFO'>
    TowerSweepView: Reply<'TOWER_LAYER_INFO'>
    TowerRewardView2: number
    TowerRankView2: number
    TowerQuickTipsView: undefined
  }
}
mvc.later(
  () => import('./tower.views'),
  PC.TOWER_ID,
  'TowerSelectView',
  'TowerSingleView',
  'TowerView2',
  'TowerMainView',
  'TowerChallengeView',
  'TowerSweepView',
  'TowerRewardView2',
  'TowerRankView2',
  'TowerQuickTipsView',
)

const db = new NTowerDB()
DB.ins.ntowerDB = db
spots.add('city/tower', { func: PC.TOWER_ID, open: () => mvc.open('TowerSelectView'), red: () => db.checkTowerRed() })

/** From this level on fights may be skipped. */
export const skipLevel = () => Number(factorText(30_100))
const maySkip = () => DB.ins.playerInfo.level >= skipLevel()
fights.add(BattleType.TOWER_FIGHT, {
  title: '试炼塔',
  func: PC.TOWER_ID,
  success: 'BattleSuccessTowerView',
  endsAtOnce: true,
  skip: maySkip,
  enemy: ({ param }) => nameOf(getTowerNum(...readFloor(param))?.model),
  isSkipped: () => db.towerSkinFlag[db.curSelType] === 1,
  /** Whoever has left the fight, and with it the tower, isn't called back from what he does. */
  isAutomatic: () => db.isTowerOpen > 0 && db.towerAutoFlag[db.curSelType] === 1,
  news: ({ param }) => ({ title: `试炼塔·第${readFloor(param)[1]}层` }),
  next({ param }) {
    const [type, floor] = readFloor(param)
    const next = db.isOpenToday(type) ? db.nextFloor(type, floor) : undefined
    return next && `${type}-${next}`
  },
  home() {
    const type = db.curSelType
    db.towerAutoFlag[type] = 0
    mvc.open('TowerMainView', type)
    if (db.cleared(type) >= db.maxFloor(type)) tip('已通关')
  },
})

export class NTowerModule extends Module {
  override takeServer = keepFresh({
    func: PC.TOWER_ID,
    ask: () => this.getTowerInfo(),
    fights: [BattleType.TOWER_FIGHT],
    canFight: (param) => db.isOpenToday(readFloor(param)[0]),
    on: ['SUPERCARD_INFO'], // a card raises how many floors can be cleared
  })
  override init() {
    // Also told of its own accord.
    Net.cmds.on(MsgConst.S_TOWER_INFO, ({ type, statusInfoList }: Reply<'TOWER_INFO'>) => {
      for (const one of statusInfoList) db.towerInfoMap.set(one.towerType, one)
      mvc.send('TOWER_INFO_UPDATE', type)
    })
    mvc.on('BATTLE_END', (ended) => {
      const { type, result, param } = ended as BattleCacheData
      if (type === BattleType.TOWER_FIGHT && result !== 1) db.towerAutoFlag[readFloor(param)[0]] = 0
    })
  }

  getTowerInfo = (type = 0) => MsgFun.tower_TowerInfo(type)
  /** Past all floors that need no fight, in every tower that is open. */
  quickTowerChallenge = () => MsgFun.tower_TowerQuickPass(() => this.getTowerInfo())
  /** Leads to a floor: to fight for it, or once it is cleared to sweep it. */
  getTowerFloorInfo = (type: number, floor: number) =>
    MsgFun.tower_TowerLayerInfo(
      type,
      floor,
      mvc.ifStillHere((info) => mvc.open(info.specLayer > db.cleared(type) ? 'TowerChallengeView' : 'TowerSweepView', info)),
    )
  toFight = (type: number, floor: number) => prepareFight(BattleType.TOWER_FIGHT, `${type}-${floor}`, db.editorOf(type, floor))

  buyTimes = (type: number, then = () => {}, refused = () => {}) =>
    MsgFun.tower_TowerBuySweepTimes(
      type,
      ({ type, buyTimes, refTimes }) => {
        db.update(type, { buyTimes, sweepTimes: refTimes })
        mvc.send('UPDATE_TOWER_TIMES')
        then()
      },
      this,
      refused,
    )
  towerSweep = (type: number, then = () => {}, refused = () => {}) =>
    MsgFun.tower_TowerSweep(
      type,
      ({ type, refTimes, list }) => {
        db.update(type, { sweepTimes: refTimes })
        mvc.send('UPDATE_TOWER_TIMES')
        if (!DB.ins.otherDB.gather(MsgConst.S_TOWER_SWEEP, list)) GlobalFuc.showReward(list)
        then()
      },
      this,
      refused,
    )
  getFloorRewrad = (type: number, floor: number) =>
    MsgFun.tower_TowerReward(type, floor, ({ type, rewardeds }) => {
      db.update(type, { rewardeds })
      mvc.send('UPDATE_TOWER_REWARD_GET', type)
      mvc.send('UPDATE_TOWER_RED')
    })
  getRank(type: number, show: (list: Reply<'RANK_GET_SPECIFIC_LIST'>['list']) => void) {
    const [kind, board] = boardOf(type)
    MsgFun.rank_RankGetSpecificList(kind, board, ({ list }) => show(list))
  }
}
ModuleMgr.nTowerModule = new NTowerModule()

/** The steward sweeps the main tower: as often as is free, or also as often as can be bought. */
const BOUGHT = 2
addChore(PC.TOWER_ID, {
  times(sid) {
    const runs = sid === BOUGHT ? db.salesLeft : db.sweepsLeft
    return [runs, GD.Value_CCY, sid === BOUGHT ? db.priceOf(runs) : 0, Number(!runs && !db.sweepsLeft)]
  },
  reply: () => MsgConst.S_TOWER_SWEEP,
  refuse: () => (db.cleared(MAIN) ? undefined : '尚未挑战过试练塔'),
  send(_sid, mode, runs) {
    const { buyTimes, towerSweep } = ModuleMgr.nTowerModule
    const toBuy = mode === BOUGHT ? runs : 0
    const all = mode === BOUGHT ? runs + db.sweepsLeft : runs
    // One after the other: the wire sends nothing twice before it is answered. What costs nothing comes first.
    const step = (left: number) => {
      const give = () => Array.from({ length: left }, () => DB.ins.otherDB.refused(MsgConst.S_TOWER_SWEEP))
      const sweep = () => towerSweep(MAIN, () => step(left - 1), give)
      if (left > 0) left <= toBuy ? buyTimes(MAIN, sweep, give) : sweep()
    }
    step(all)
    return Array.from({ length: all }, () => 1)
  },
})
