import type { ChangeEquipInfo } from '#awaited'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { DB, tip } from '#state'
import './pendants.messages'
import './pendants.store'

declare module '#names' {
  interface Notices {
    /** A hero has put it on or taken it off. */
    PRECIOUS_WEAR_CHANGE: [pendant: number]
    /** The gems beside a hero's pendants have changed. */
    ROLE_GEM_CHANGE: []
    /** The workshop has done something with a pendant. */
    UPDATE_PRECIOUS_REFINE: []
  }
  interface Modules {
    preciousModule: PreciousModule
  }
  interface Views {
    PreciousInfoView: ChangeEquipInfo
    PreciousChangeView: ChangeEquipInfo
    PreciousAttrPreView: number
    PreciousSkillPreView: undefined
    /** One place for gems of a hero. */
    RoleStoneInfoView: GemPlace
    PreciousStoneEmbedView: GemPlace
    PreciousStoneUpView: { pid: number; stoneid: number; pos?: number }
  }
}
export interface GemPlace {
  pid: number
  part: number
}
mvc.later(() => import('./pendants.views'), 'PreciousInfoView', 'PreciousChangeView', 'PreciousAttrPreView', 'PreciousSkillPreView')
mvc.later(() => import('./gems.views'), 'RoleStoneInfoView', 'PreciousStoneEmbedView', 'PreciousStoneUpView')

/** The pages of the forge. */
export const FORGE = { combine: 10, recast: 11, refine: 12, custom: 13 }
/** Functions that open late. */
export const [CUSTOM, REFINE] = [8010, 8011]
const [ON, OFF] = [0, 1]
const [INLAY, REMOVE] = [1, 2]
const close = (...names: string[]) => {
  for (const name of names) mvc.getView(name)?.close()
}

export class PreciousModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_TREASURE_UP_OR_DOWN, this.wearChanged, this)
  }
  /** Into the first or second place. */
  preciousUp = (id: number, pid: number, place: number) => MsgFun.treasure_TreasureUpOrDown(id, pid, place, ON)
  preciousDown = (id: number, pid: number) => MsgFun.treasure_TreasureUpOrDown(id, pid, 0, OFF)
  private wearChanged({ id, type, partnerId }: Reply<'TREASURE_UP_OR_DOWN'>) {
    const pendant = DB.ins.bagDB.getPreciousByMid(id)
    if (pendant?.vo) pendant.vo.wear = type === OFF ? 0 : partnerId
    mvc.send('PRECIOUS_WEAR_CHANGE', id)
    close('PreciousInfoView')
    if (type === ON) close('PreciousChangeView')
  }

  preciousGemChange = (pid: number, gem: number, isIn: boolean, place: number) =>
    MsgFun.partnergeneral_PartnerGeneralGem(pid, isIn ? INLAY : REMOVE, gem, place, () => {
      close('PreciousStoneEmbedView', 'RoleStoneInfoView')
      mvc.send('ROLE_GEM_CHANGE')
    })
  /** Hero and place 0: a gem of the bag. */
  preciousGemUp = (pid: number, gem: number, place: number) =>
    MsgFun.partnergeneral_PartnerGeneralGemUp(pid, place, gem, ({ partnerId }) => {
      close('PreciousStoneUpView', 'RoleStoneInfoView')
      mvc.send('ROLE_GEM_CHANGE')
      if (partnerId) tip('升品成功')
    })

  /** Opens the workshop, with a pendant on the bench if there is one. */
  openForge(page: number, id = 0) {
    DB.ins.preciousDB.onBench = id
    mvc.open('NewForgeView', page)
  }
}
ModuleMgr.preciousModule = new PreciousModule()
