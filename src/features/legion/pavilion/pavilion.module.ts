import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, renewOpen, spots } from '#play'
import { DB, PC } from '#state'
import './pavilion.messages'
import { JuxianDB } from './pavilion.store'

declare module '#names' {
  interface Notices {
    JUXIAN_INFO: []
    JUXIAN_ASSIST: []
    JUXIAN_RECORD: []
    JUXIAN_RANK: []
  }
  interface Modules {
    juxianModule: JuxianModule
  }
  interface Stores {
    juxianDB: JuxianDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const PAVILION = 580
const views = ['JuxianMainView', 'JuxianRecordView', 'JuxianPrayView', 'JuxianRankView'] as const
mvc.later(() => import('./pavilion.views'), PC.JUXIAN, ...views)

const db = new JuxianDB()
DB.ins.juxianDB = db
spots.add('legion/580', { func: PAVILION, open: forMembers(() => mvc.open('JuxianMainView')), red: db.checkRed })

export class JuxianModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_JU_XIAN_PAVILION_INFO, this.told, this)
  }
  override takeServer = keepFresh({
    func: PAVILION,
    owner: () => DB.ins.armyDB.legionId,
    ask: () => this.requestInfo(),
    drop: () => Object.assign(db, { info: undefined, recordInfo: undefined, rankInfo: undefined, curSelectedData: undefined }),
    views,
  })
  private told(info: Reply<'GROUP_JU_XIAN_PAVILION_INFO'>) {
    db.info = info
    mvc.send('JUXIAN_INFO')
    renewOpen({ JuxianMainView: this.requestAssistData, JuxianRankView: this.requestAssistRank }) // whom he should thank, and who leads now
  }
  requestInfo = () => MsgFun.group_GroupJuXianPavilionInfo()
  requestReward = () =>
    MsgFun.group_GroupJuXianPavilionReward(() => {
      db.end()
      this.requestInfo()
    })
  requestAssist = (player: number) => MsgFun.group_GroupJuXianPavilionAssist(player, (reply) => db.updateInfoAssist(reply))
  requestCheck = (row: number) => MsgFun.group_GroupJuXianPavilionCheck(row, (reply) => db.updateInfoCheck(reply))
  requestAssistData = () =>
    MsgFun.group_GroupJuXianPavilionAssistData((reply) => {
      db.recordInfo = reply
      mvc.send('JUXIAN_RECORD')
    })
  requestAssistRank = () =>
    MsgFun.group_GroupJuXianPavilionAssistRank((reply) => {
      db.rankInfo = reply
      mvc.send('JUXIAN_RANK')
    })
}
ModuleMgr.juxianModule = new JuxianModule()
