import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, prepareFight, renewOpen, spots } from '#play'
import { DB, PC, tip } from '#state'
import './practice.messages'
import { LegionPracticeDB } from './practice.store'
import { getPracticeF } from './practice.tables'
import { foeText, readFoe } from './rules'

declare module '#names' {
  interface Notices {
    LEGION_PRACTICE_INFO: []
    LEGION_PRACTICE_RED: []
    LEGION_PRACTICE_BOXLIST: []
    LEGION_PRACTICE_RECEIVEREWARD: []
    LEGION_PRACTICE_GIVELIST: [Reply<'GROUP_PRACTICE_GET_RECEIVE_LIST'>['list']]
    LEGION_PRACTICE_GIVERECORD: [Reply<'GROUP_PRACTICE_GET_GIFT_RECORDS'>['records']]
    LEGION_PRACTICE_BATTLERECORD: [Reply<'GROUP_PRACTICE_GET_BATTLE_RECORDS'>['records']]
    LEGION_PRACTICE_RANKLIST: [Reply<'GROUP_PRACTICE_GET_RANK_LIST'>['list']]
  }
  interface Modules {
    legionPracticeModule: LegionPracticeModule
  }
  interface Stores {
    legionPracticeDB: LegionPracticeDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const views = [
  'LegionPracticeMainView',
  'LegionPracticeRecordView',
  'LegionPracticeTreasureView',
  'LegionPracticeGiveView',
  'LegionPracticeGiveRecordView',
  'LegionPracticeRankView',
  'LegionPracticeRewardView',
] as const
mvc.later(() => import('./practice.views'), ...views)

const db = new LegionPracticeDB()
DB.ins.legionPracticeDB = db
const { LEGION_PRACTICE: FIGHT } = BattleType
fights.add(FIGHT, {
  title: '军团试炼之地',
  func: PC.LEGION_PRACTICE,
  skip: () => true,
  news({ result, extraInfo, param }) {
    const gain = extraInfo?.challengerChangeScore ?? 0
    if (result === 1) return { title: `识破值 +${gain}` }
    // A defeat weakens the camp, too.
    const { camp } = readFoe(param)
    const { value = gain } = db.getProgressInfo(camp) ?? {}
    return { scores: [{ name: `${DB.ins.newRoleDB.nameDic[camp]}营`, word: '攻破进度', before: value - gain, after: value }] }
  },
})
spots.add('legion/511/practice', {
  func: PC.LEGION_PRACTICE,
  open: forMembers(() => mvc.open('LegionPracticeMainView')),
  red: db.checkRed,
  note: () => (db.info ? `将令剩余：${db.info.remainChallengeTimes}\n难度：${getPracticeF(db.initDiffType)?.name ?? ''}` : ''),
})

/** Tells all who show something of it. */
const tellRed = () => {
  mvc.send('LEGION_PRACTICE_RED')
  mvc.send('LEGION_MAIN_RED')
}
export class LegionPracticeModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_PRACTICE_VALUE_UPDATE, this.responseValueUpdate, this)
    Net.cmds.on(MsgConst.S_GROUP_PRACTICE_GET_INFO, this.responseInfo, this)
    db.updateOnceRed(false)
  }
  override takeServer = keepFresh({
    func: PC.LEGION_PRACTICE,
    owner: () => DB.ins.armyDB.legionId,
    ask: () => this.requestInfo(),
    drop: () => db.drop(),
    views,
    fights: [FIGHT],
    canFight(foe) {
      const { camp, difficulty } = readFoe(foe)
      return difficulty === db.initDiffType && db.isOpen(camp) && !db.isBroken(camp)
    },
    due: () => db.end,
  })
  requestInfo = () => MsgFun.grouppractice_GroupPracticeGetInfo()
  private responseInfo(info: Reply<'GROUP_PRACTICE_GET_INFO'>) {
    db.setInfo(info)
    this.renewList()
    mvc.send('LEGION_PRACTICE_INFO')
    tellRed()
  }
  private responseValueUpdate({ camp, value }: Reply<'GROUP_PRACTICE_VALUE_UPDATE'>) {
    db.updateProgressInfo(camp, value)
    this.renewList()
    mvc.send('LEGION_PRACTICE_INFO')
  }
  /** Comrades fight, open chests and give orders, too. */
  private renewList() {
    renewOpen({
      LegionPracticeTreasureView: () => this.requestGetBoxList(db.selectedCamp),
      LegionPracticeGiveView: this.requestGiveList,
      LegionPracticeGiveRecordView: this.requestGiveRecord,
      LegionPracticeRecordView: this.requestBattleRecord,
      LegionPracticeRankView: this.requestGetRank,
    })
  }
  /** Sends the player's own against a camp, or through one that has fallen. */
  challenge = (camp: number) => prepareFight(FIGHT, foeText(camp, db.initDiffType))
  requestSweep = (target: number) =>
    MsgFun.grouppractice_GroupPracticeSweep(target, db.selectDiffType, () => {
      tip('扫荡成功')
      this.requestInfo()
    })
  requestGetBoxList = (camp: number) =>
    MsgFun.grouppractice_GroupPracticeGetBoxList(camp, (reply) => {
      if (reply.camp !== db.selectedCamp) return // the player has turned to another one since
      db.boxListInfo = reply
      if (db.info) db.info.availableBoxNum = reply.availableBoxCamps.length
      mvc.send('LEGION_PRACTICE_BOXLIST')
      tellRed()
    })
  requestOpenBox(camp: number, seqId: number) {
    const reload = () => this.requestGetBoxList(db.selectedCamp)
    MsgFun.grouppractice_GroupPracticeOpenBox(camp, seqId, reload, this, reload) // somebody may have been faster
  }
  requestReceiveDifficultyReward = (difficulty: number) =>
    MsgFun.grouppractice_GroupPracticeReceiveDifficultyReward(difficulty, ({ difficulty: taken }) => {
      const { receivedDifficulties = [] } = db.info ?? {}
      if (!receivedDifficulties.includes(taken)) receivedDifficulties.push(taken)
      mvc.send('LEGION_PRACTICE_RECEIVEREWARD')
      tellRed()
    })
  requestGiveList = () => MsgFun.grouppractice_GroupPracticeGetReceiveList(({ list }) => mvc.send('LEGION_PRACTICE_GIVELIST', list))
  requestGive = (playerId: number) =>
    MsgFun.grouppractice_GroupPracticeGiveTimes(playerId, () => {
      tip('赠送成功')
      this.requestInfo() // he may have got one in return
    })
  requestGiveRecord = () =>
    MsgFun.grouppractice_GroupPracticeGetGiftRecords(({ records }) => mvc.send('LEGION_PRACTICE_GIVERECORD', records))
  requestBattleRecord = () =>
    MsgFun.grouppractice_GroupPracticeGetBattleRecords(({ records }) => mvc.send('LEGION_PRACTICE_BATTLERECORD', records))
  requestGetRank = () => MsgFun.grouppractice_GroupPracticeGetRankList(({ list }) => mvc.send('LEGION_PRACTICE_RANKLIST', list))
}
ModuleMgr.legionPracticeModule = new LegionPracticeModule()
