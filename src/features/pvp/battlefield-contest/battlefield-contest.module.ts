import { StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { nameOf } from '#battle/screen/names'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, lastPassed, prepareFight, spots } from '#play'
import { DB, MainTab, PC } from '#state'
import './battlefield-contest.messages'
import { BattleFightDB, type RobRecord } from './battlefield-contest.store'

declare module '#names' {
  interface Notices {
    BATTLEFIGHT_UPDATE_INFO: []
    BATTLEFIGHT_RANK_INFO: []
    BATTLEFIGHT_UPDATE_LIST: []
    BATTLEFIGHT_UPDATE_RECORD: []
  }
  interface Modules {
    battleFightModule: BattleFightModule
  }
  interface Stores {
    battleFightDB: BattleFightDB
  }
  interface Views extends Record<(typeof windows)[number], undefined> {
    BattleFightRecordInfoView: RobRecord
  }
}
const windows = ['BattleFightMainView', 'BattleFightListView', 'BattleFightRankAwardView', 'BattleFightRecordView'] as const
mvc.later(() => import('./battlefield-contest.views'), PC.BATTLE_FIGHT, 'BattleFightMainView', 'BattleFightListView')
mvc.later(() => import('./records.views'), 'BattleFightRankAwardView', 'BattleFightRecordView', 'BattleFightRecordInfoView')

const db = new BattleFightDB()
DB.ins.battleFightDB = db

const func = PC.BATTLE_FIGHT
const { BATTLEFIGHT_TYPE: BOSS, BATTLEFIGHT_TYPE_2: ROB } = BattleType
spots.add('trial/10', {
  func,
  red: () => db.hasFights,
  note: () => (db.checkChallengeStart() ? '讨伐阶段' : db.checkFightStart() ? '抢夺阶段' : ''),
})
for (const kind of [BOSS, ROB])
  fights.add(kind, {
    title: kind === BOSS ? '战场之争' : '战场之争防守',
    func,
    tab: MainTab.TRIALS,
    ground: func,
    isListed: kind === ROB,
    editor: () => ({ showBtnSave: kind === ROB }),
    enemy: () => (kind === BOSS ? nameOf(db.getBossTab()?.npcId) : undefined),
    news({ result, extraInfo }) {
      if (result !== 1) return {}
      const damage = StringUtils.numberToShortString(DB.ins.battleDB.totalDamage)
      return {
        title: '获得积分',
        lines: [
          `造成伤害：${StringUtils.getColorHtmlString(damage, 'ff0000')}`,
          `获得积分：${StringUtils.getColorHtmlString(extraInfo?.challengerChangeScore ?? 0, '00ff00')}`,
        ],
      }
    },
    home: () => mvc.open('BattleFightMainView'),
  })

export class BattleFightModule extends Module {
  override takeServer = keepFresh({
    func,
    ask: () => this.requestBattleFightInfo(),
    fights: [BOSS, ROB],
    canFight: (boss) => !boss || db.checkChallengeStart(), // the defence can be changed at any time
    due: () => lastPassed([db.battleFightInfo?.challengeEndTime ?? 0, db.battleFightInfo?.robEndTime ?? 0]),
  })
  requestBattleFightInfo = () =>
    DB.ins.isOpenFunc(func) &&
    MsgFun.battlecontest_BattleContestGetInfo((info) => {
      db.battleFightInfo = info
      mvc.send('BATTLEFIGHT_UPDATE_INFO')
    })
  requestRankType = (type: number) =>
    MsgFun.battlecontest_BattleContestGetRankList(type, (ranking) => {
      db.setRanking(ranking)
      mvc.send('BATTLEFIGHT_RANK_INFO')
    })
  requestBattleFightListInfo = () =>
    MsgFun.battlecontest_BattleContestGetRobTargets((list) => {
      db.battleFightListData = list
      mvc.send('BATTLEFIGHT_UPDATE_LIST')
    })
  requestBattleFightRecordInfo = () =>
    MsgFun.battlecontest_BattleContestGetRobRecords((records) => {
      db.battleFightRecordData = records
      mvc.send('BATTLEFIGHT_UPDATE_RECORD')
    })
  requestBattleFightReadOne = (id: number) => MsgFun.battlecontest_BattleContestReadRobRecord(id, this.requestBattleFightRecordInfo)
  requestBattleFightReadAll = () => MsgFun.battlecontest_BattleContestReadAllRobRecords(this.requestBattleFightRecordInfo)
  requestBattleFightDleteAll = () => MsgFun.battlecontest_BattleContestDeleteReadRobRecords(this.requestBattleFightRecordInfo)

  fightBoss = () => db.checkChallengeStart(true) && prepareFight(BOSS, '1')
  rob = (playerId: number) => ModuleMgr.battleModule.showBattle(ROB, playerId)
  editDefence = () => prepareFight(ROB, undefined, { tabLabels: '防守布阵', btnOneKeyType: 2, btnSaveLabel: '保存' })
  /** A hero more would fit into the lineup. */
  isNotFull = (kind: 'boss' | 'defence') => DB.ins.arrayingDB.isNotFull(kind === 'boss' ? BOSS : ROB)
}
ModuleMgr.battleFightModule = new BattleFightModule()
