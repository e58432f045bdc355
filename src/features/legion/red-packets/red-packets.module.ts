import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, renewOpen, spots } from '#play'
import { DB, PC, tip } from '#state'
import './red-packets.messages'

declare module '#names' {
  interface Notices {
    LEGIONREDPACK_COUNT_INFO: []
    LEGIONREDPACK_LIST_INFO: []
    LEGIONREDPACK_RANK_INFO: []
  }
  interface Modules {
    legionRedPackModule: LegionRedPackModule
  }
  interface Views {
    LegionRedPackView: undefined
  }
}
const PACKETS = 518
const views = () => import('./red-packets.views')
mvc.later(views, PC.LEGIONREDPACK, 'LegionRedPackView')
spots.add('legion/518', { func: PACKETS, open: forMembers(() => mvc.open('LegionRedPackView')) })
spots.add('legion/518/0', { page: async () => (await views()).LegionRedPackTab1 })
spots.add('legion/518/1', { page: async () => (await views()).LegionRedPackTab2, red: () => DB.ins.legionMainDB.checkPackRed() })
spots.add('legion/518/2', { page: async () => (await views()).LegionRedPackTab3 })

/** Members send red packets to their legion, of which everybody may open each once. */
export class LegionRedPackModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_GET_RED_PACKET_TIMES, this.responseLegionRedPackInfo, this)
    Net.cmds.on(MsgConst.S_GROUP_GET_RED_PACKET_LIST, this.responseLegionRedPackList, this)
  }
  override takeServer = keepFresh({
    func: PACKETS,
    owner: () => DB.ins.armyDB.legionId,
    ask: () => this.requestLegionRedPackList(),
    drop: () => Object.assign(DB.ins.legionMainDB, { packData: [], packRankData: undefined, timesList: undefined }),
    views: ['LegionRedPackView'],
  })
  private responseLegionRedPackInfo({ timesList }: Reply<'GROUP_GET_RED_PACKET_TIMES'>) {
    DB.ins.legionMainDB.timesList = timesList
    mvc.send('LEGIONREDPACK_COUNT_INFO')
  }
  private responseLegionRedPackList({ redPackets }: Reply<'GROUP_GET_RED_PACKET_LIST'>) {
    DB.ins.legionMainDB.packData = redPackets
    mvc.send('LEGIONREDPACK_LIST_INFO')
    renewOpen({ LegionRedPackView: this.requestLegionRedPackRankData }) // somebody may have sent one
  }
  requestLegionRedPackInfo = () => MsgFun.group_GroupGetRedPacketTimes()
  requestLegionRedPackList = () => MsgFun.group_GroupGetRedPacketList()
  requestLegionRedPackRankData = () =>
    MsgFun.group_GroupGetRedPacketRankList(({ rankList }) => {
      DB.ins.legionMainDB.packRankData = rankList
      mvc.send('LEGIONREDPACK_RANK_INFO')
    })
  requestGetLegionRedPack(packet: number) {
    const keep = ({ redPacket }: Reply<'GROUP_DRAW_RED_PACKET'>) => {
      const { legionMainDB: db } = DB.ins
      db.packData = db.packData.map((one) => (one.id === redPacket.id ? redPacket : one))
      mvc.send('LEGIONREDPACK_LIST_INFO')
    }
    MsgFun.group_GroupDrawRedPacket(packet, keep, this, this.requestLegionRedPackList) // somebody may have been faster
  }
  requestSendLegionRedPack = (kind: number) =>
    MsgFun.group_GroupSendRedPacket(kind, () => {
      tip('红包已发出')
      this.requestLegionRedPackInfo()
    })
}
ModuleMgr.legionRedPackModule = new LegionRedPackModule()
