import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, prepareFight, spots } from '#play'
import { DB, tip } from '#state'
import './legion-battle.messages'
import { LegionBattleDB } from './legion-battle.store'
import { aimText } from './rules'
import { startText } from './texts'

declare module '#names' {
  interface Notices {
    LEGION_BATTLE_INFO: []
    LEGION_BATTLE_ACHIEVE: []
    LEGION_BATTLE_BOX: []
  }
  interface Modules {
    legionBattleModule: LegionBattleModule
  }
  interface Stores {
    legionBattleDB: LegionBattleDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {
    /** "1_0" is the legion's own first keep, "2_0" the enemy's. */
    LegionBattleDetailView: string
    LegionBattleRecordView: string
  }
}
const WAR = 1010
const views = [
  'LegionBattleView',
  'LegionBattleChallengeView',
  'LegionBattleLogView',
  'LegionBattlePreView',
  'LegionBattleRankWin',
  'LegionBattleRewardView',
  'LegionBattleAchieveView',
] as const
const ofKeep = ['LegionBattleDetailView', 'LegionBattleRecordView'] as const
/** What shows the keeps of a war that runs. */
const ofWar = ['LegionBattleChallengeView', ...ofKeep] as const
mvc.later(() => import('./legion-battle.views'), 'LegionBattleView', 'LegionBattleChallengeView', 'LegionBattleDetailView')
mvc.later(() => import('./reports.views'), ...views.slice(2), 'LegionBattleRecordView')

const db = new LegionBattleDB()
DB.ins.legionBattleDB = db
const { LEGION_BATTLE_ACK: ATTACK, LEGION_BATTLE_DEF: DEFENCE } = BattleType
fights.add(ATTACK, {
  title: '军团争霸',
  func: WAR,
  news: ({ result, extraInfo }) => (result === 1 ? { title: `战绩 +${extraInfo?.challengerChangeScore ?? 0}` } : {}),
})
fights.add(DEFENCE, { title: '军团争霸防守', func: WAR, isListed: true, editor: () => ({ showBtnSave: true }) })
spots.add('legion/511/war', {
  func: WAR,
  open: forMembers(() => mvc.open('LegionBattleView')),
  red: db.checkRed,
  note: () => (db.isWar ? `挑战次数：${db.leftNum}\n激战中` : db.nextWar ? `未开始\n${startText(db.nextWar)}开战` : ''),
})

export class LegionBattleModule extends Module {
  override init() {
    db.init()
    Net.cmds.on(MsgConst.S_GROUP_HEGEMONY_INFO, this.infoBack, this)
  }
  override takeServer = keepFresh(
    {
      func: WAR,
      owner: () => DB.ins.armyDB.legionId,
      ask: () => this.getInfo(),
      drop: () => db.init(),
      views: [...views, ...ofKeep],
      fights: [ATTACK],
      canFight: (aim) => db.canAttack(aim),
      due: () => db.due,
    },
    { func: WAR, owner: () => db.isWar && db.info?.endTime, views: ofWar, fights: [ATTACK], over: '本次争霸已结束' },
  )
  getInfo = () => MsgFun.group_GroupHegemonyInfo(undefined, undefined, () => mvc.send('LEGION_BATTLE_INFO'))
  private infoBack(info: Reply<'GROUP_HEGEMONY_INFO'>) {
    db.setInfo(info)
    this.getOwnStageInfo() // both lists show the same moment
    this.getOtherInfo()
  }
  getOwnStageInfo = () =>
    MsgFun.group_GroupHegemonyEnemyData(({ enemyData }) => {
      db.ownStageInfo = enemyData
      mvc.send('LEGION_BATTLE_INFO')
    })
  getOtherInfo() {
    this.getAchieveInfo()
    this.getBoxInfo()
  }
  private tellAchieve() {
    db.checkAchieveRed()
    mvc.send('LEGION_BATTLE_ACHIEVE')
    mvc.send('LEGION_MAIN_RED')
  }
  getAchieveInfo = () =>
    MsgFun.group_GroupHegemonyTaskInfo((info) => {
      db.taskInfo = info
      this.tellAchieve()
    })
  getAchieve = (type: number, sub: number) =>
    MsgFun.group_GroupHegemonyReceivedTask(type, sub, ({ keyValue }) => {
      db.taskInfo?.receivedRewardId.push(keyValue)
      this.tellAchieve()
    })
  private tellBox() {
    db.checkBoxRed()
    mvc.send('LEGION_BATTLE_BOX')
    mvc.send('LEGION_MAIN_RED')
  }
  getBoxInfo = () =>
    MsgFun.group_GroupHegemonyBoxInfo((reply) => {
      db.setBoxes(reply)
      this.tellBox()
    })
  getBoxReward(position: number) {
    const keep = ({ boxInfo }: Reply<'GROUP_HEGEMONY_RECEIVED_BOX'>) => {
      db.boxInfo = db.boxInfo.map((box) => (box.key === boxInfo.key ? boxInfo : box))
      this.tellBox()
    }
    MsgFun.group_GroupHegemonyReceivedBox(position, keep, this, this.getBoxInfo) // somebody may have been faster
  }
  /** Whether the player has an attack left; if not, he is told so. */
  private mayAttack() {
    if (!db.leftNum) tip('挑战次数不足')
    return db.leftNum > 0
  }
  stageSweep(keep: number) {
    if (!this.mayAttack()) return
    MsgFun.group_GroupHegemonySweep(keep, () => {
      tip('扫荡成功')
      this.getInfo()
    })
  }
  stageChallenge(keep: number, difficulty: number) {
    if (this.mayAttack()) prepareFight(ATTACK, aimText(keep, difficulty))
  }
  setDefence = () => prepareFight(DEFENCE)
}
ModuleMgr.legionBattleModule = new LegionBattleModule()
