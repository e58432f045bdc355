import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh } from '#play'
import { DB, MainTab, PC, tip } from '#state'
import './membership.messages'
import { ArmyDB, type Membership } from './membership.store'
import { isOfficer } from './settings'

declare module '#names' {
  interface Notices {
    /** The player has joined a legion; true: somebody would like to join his. */
    ARMY_JOIN: [isAsked?: true]
    ARMY_HAD_APPLY: [isAsked?: true]
    /** The legions that he has asked, and those that he no longer asks. */
    ARMY_APPLY: [ids: number[]]
    ARMY_APPLY_CANCEL: [ids: number[]]
    /** Somebody who would like to join has his answer. */
    ARMY_APPLY_DEAL: [playerId: number]
    /** The list of legions has been scrolled to the end of a page. */
    ARMY_TURN_PAGE: []
    /** The name or the announcement has changed. */
    ARMY_CHANGENAME: []
    ARMY_SEND_MAIL: []
    ARMY_ZHAO: []
    LEGION_APPLY_UPDATE: []
    /** The list of members is here. */
    LEGION_MEMBERS: []
    LEGION_RANK_UPDATE_INFO: []
  }
  interface Modules {
    armyModule: ArmyModule
    legionMainModule: LegionMainModule
  }
  interface Stores {
    armyDB: ArmyDB
  }
  interface Views {
    armyList: undefined
    armyRanking: undefined
    armyCreate: undefined
    armyNameSet: undefined
  }
}
mvc.later(() => import('./membership.views'), 'armyList', 'armyRanking', 'armyCreate', 'armyNameSet')

const db = new ArmyDB()
DB.ins.armyDB = db
const isOpen = (view: 'LegionMainView' | 'armyList') => !!mvc.getView(view)?.isOpen

/** Finds a legion for the player, and answers those who would like to join his. */
export class ArmyModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_APPLY_NOTICE, this.askApplicants, this)
    Net.cmds.on(MsgConst.S_GROUP_CANCEL_APPLY, this.notAsking, this)
  }
  override takeServer = keepFresh({
    func: PC.ARMY_ID,
    owner: () => isOfficer(db.armyData?.position) && db.legionId,
    ask: () => this.askApplicants(),
    drop: () => {
      db.applyList = []
    },
  })
  askApplicants() {
    if (!isOfficer(db.armyData?.position)) return
    MsgFun.group_GroupApplyList((reply) => {
      db.askApplyList(reply)
      mvc.send('LEGION_APPLY_UPDATE')
    })
  }
  /** 0: all legions that may take him. */
  applyJoin = (id: number) => MsgFun.group_GroupApply(id, ({ ids }) => mvc.send('ARMY_APPLY', ids))
  /** Legions that he no longer wants to join. */
  private readonly withdrawn = new Set<number>()
  cancelApply(id: number) {
    this.withdrawn.add(id)
    MsgFun.group_GroupCancelApply(id)
  }
  /** He has withdrawn, or was refused. */
  private notAsking({ id }: Reply<'GROUP_CANCEL_APPLY'>) {
    if (!this.withdrawn.delete(id)) tip('入团申请未获通过')
    mvc.send('ARMY_APPLY_CANCEL', [id])
  }
  /** Of one applicant (1) or all of them (2, with 0 for the player): 1 accepts, 2 refuses. They leave the list at once, and come back if the server says no. */
  doApplyAsk(scope: 1 | 2, playerId: number, answer: 1 | 2) {
    db.applyList = scope === 1 ? db.applyList.filter((one) => one.playerId !== playerId) : []
    if (scope === 1) mvc.send('ARMY_APPLY_DEAL', playerId)
    if (!db.applyList.length) mvc.send('ARMY_HAD_APPLY')
    const again = () => this.askApplicants()
    MsgFun.group_GroupApplyAnswer(scope, playerId, answer, again, undefined, again)
  }
  /** The screen that fits the player's membership. */
  askArmyView() {
    const view = db.hasAramy() ? 'LegionMainView' : 'armyList'
    if (!isOpen(view)) mvc.open(view)
  }
  /** With a card. */
  changeName = (name: string) => MsgFun.group_GroupRename(name, 1, () => mvc.send('ARMY_CHANGENAME'))
}

/** The player's own legion. All that changes of it the server tells everybody in it. */
export class LegionMainModule extends Module {
  /** The player has turned to the legion before anybody knew whether he has one. */
  private isAwaited = false
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_INFO, this.told, this)
  }
  override takeServer = keepFresh({ func: PC.ARMY_ID, ask: () => MsgFun.group_GroupInfo() })

  private told(info: Membership) {
    const isNew = info.position > 0 && !db.hasAramy()
    if (db.hasAramy() && !info.position) tip(`主公已离开军团${db.armyData!.data.groupName}`) // or its windows would close without a word
    const isLed = isOpen('armyList') && !DB.ins.isInBattleScene
    if (isNew && db.armyData && !isLed) tip(`主公已加入军团${info.data.groupName}`)
    const { position } = info
    if (db.hasAramy() && isOfficer(position) && position < db.armyData!.position)
      tip(`主公已成为${DB.ins.legionMainDB.positionNames[position]}`)
    db.armyData = info
    if (!db.hasAramy()) db.members = [] // else another legion would begin with their faces
    mvc.send('LEGION_GROUP_UPDATE_INFO')
    if (isNew) mvc.send('ARMY_JOIN')
    const [fits, other] = db.hasAramy() ? (['LegionMainView', 'armyList'] as const) : (['armyList', 'LegionMainView'] as const)
    const isWrong = isOpen(other) && !isOpen(fits) && !DB.ins.isInBattleScene
    if (isWrong || (this.isAwaited && ModuleMgr.guideModule?.mIndex === MainTab.LEGION)) ModuleMgr.armyModule.askArmyView()
    this.isAwaited = false
  }
  /** Leads to the legion. */
  askLegionInfo() {
    if (db.armyData) ModuleMgr.armyModule.askArmyView()
    else this.isAwaited = true
    MsgFun.group_GroupInfo()
  }
  askMemberInfo = () =>
    MsgFun.group_GroupMembers(({ datas }) => {
      db.members = datas
      mvc.send('LEGION_MEMBERS')
    })
  /** See `MANAGE`. Whom it concerns the server tells what has come of it. */
  memberManage = (what: number, none: 0, playerId: number) => MsgFun.group_GroupManage(what, none, playerId)
  createLegion = (name: string) => MsgFun.group_GroupCreate(name, () => MsgFun.group_GroupInfo())
  changeName = (name: string) => MsgFun.group_GroupRename(name, 0, () => mvc.send('ARMY_CHANGENAME'))
  changeNotic = (text: string) => MsgFun.group_GroupNotice(text, () => mvc.send('ARMY_CHANGENAME'))
  sendMail = (text: string) => MsgFun.group_GroupMail(text, () => mvc.send('ARMY_SEND_MAIL'))
  askZhao = () => MsgFun.group_GroupRecruit(() => mvc.send('ARMY_ZHAO'))
  setZhao = (needsCheck: number, needLevel: number) => MsgFun.group_GroupRecruitSet(needsCheck, needLevel, () => tip('设置成功'))
  requestLegionRankInfo = () =>
    MsgFun.group_GroupGetRankList(({ datas, likeState, remainLikeTimes }) => {
      Object.assign(DB.ins.legionMainDB, { rankData: datas, likeState, likeNum: remainLikeTimes })
      mvc.send('LEGION_RANK_UPDATE_INFO')
    })
}
ModuleMgr.armyModule = new ArmyModule()
ModuleMgr.legionMainModule = new LegionMainModule()
