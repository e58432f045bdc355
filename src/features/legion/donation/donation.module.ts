import type { LegionMaterialVo } from '#features/legion/home/home.store'
import { forMembers } from '#features/legion/membership/for-members'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { addChore, keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './donation.messages'
import { donations } from './donation.tables'

declare module '#names' {
  interface Notices {
    LEGION_MATERIAL_UPDATE_INFO: []
  }
  interface Modules {
    legionMaterialModule: LegionMaterialModule
  }
  interface Views {
    LegionMaterialView: undefined
  }
}
const DEPOT = 512
mvc.later(() => import('./donation.views'), PC.LEGIONMATERIA, 'LegionMaterialView')
spots.add('legion/512', {
  func: DEPOT,
  open: forMembers(() => mvc.open('LegionMaterialView')),
  red: () => DB.ins.legionMainDB.checkMaterialRed(),
})

/** What a member gives to his legion each day, and the chests that open for all of them together. */
export class LegionMaterialModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_GROUP_GET_DONATION_INFO, (info: LegionMaterialVo) => this.keep(info), this)
  }
  override takeServer = keepFresh({
    func: DEPOT,
    owner: () => DB.ins.armyDB.legionId,
    ask: () => this.requestLegionMaterialInfo(),
    drop: () => {
      DB.ins.legionMainDB.legionMaterialVo = undefined
    },
    views: ['LegionMaterialView'],
  })
  private keep(change: Partial<LegionMaterialVo>) {
    const { legionMainDB: db } = DB.ins
    db.legionMaterialVo = { position: 0, donationPoint: 0, receivedrewards: [], ...db.legionMaterialVo, ...change }
    mvc.send('LEGION_MATERIAL_UPDATE_INFO')
  }
  requestLegionMaterialInfo = () => MsgFun.group_GroupGetDonationInfo()
  requestLegionMaterialDonate(kind: number) {
    MsgFun.group_GroupDonate(kind, ({ donationPoint, position, totalReward }: Reply<'GROUP_DONATE'>) => {
      this.keep({ donationPoint, position })
      DB.ins.otherDB.gather(MsgConst.S_GROUP_DONATE, totalReward)
    })
  }
  requestLegionMaterialBox = (chest: number) =>
    MsgFun.group_GroupGetDonationDailyReward(chest, ({ rewardId }) => {
      const { receivedrewards = [] } = DB.ins.legionMainDB.legionMaterialVo ?? {}
      if (!receivedrewards.includes(rewardId)) this.keep({ receivedrewards: [...receivedrewards, rewardId] })
    })
}
ModuleMgr.legionMaterialModule = new LegionMaterialModule()

/** The steward donates one kind. */
addChore(DEPOT, {
  times(sid) {
    const { cost } = donations()[sid - 1] ?? {}
    const isGiven = DB.ins.legionMainDB.hasGiven(sid - 1)
    return [Number(!!cost && !isGiven), cost?.id ?? 0, isGiven ? 0 : (cost?.num ?? 0), 1]
  },
  reply: () => MsgConst.S_GROUP_DONATE,
  refuse: () => (DB.ins.armyDB.hasAramy() ? undefined : '尚未加入军团'),
  send(sid, _mode, runs) {
    const { kind } = donations()[sid - 1] ?? {}
    if (!kind || !runs) return []
    ModuleMgr.legionMaterialModule.requestLegionMaterialDonate(kind)
    return [1]
  },
})
