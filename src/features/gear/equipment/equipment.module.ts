import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { oneByOne } from '#play'
import { DB } from '#state'
import '#features/gear/forge/forge.module'

declare module '#names' {
  interface Modules {
    equipmentModule: EquipmentModule
  }
}
mvc.later(() => import('./equipment.views'), 'EquipInfoView2', 'NewEquipChangeView', 'EquipProfessionAlert')

export class EquipmentModule extends Module {
  private readonly step = oneByOne()
  /** Writes on a piece for whom it is best, or writes anew. The piece itself comes before the answer. */
  inscribe = (mid: number) =>
    this.step<{ equipId: number }>(request(MsgFun.equip_ProfessionNewEquipAttr, mid), ({ equipId }) =>
      mvc.send('EQUIPE_UPDATE_WEAR', DB.ins.bagDB.getEquipByMid(equipId)),
    )
}
ModuleMgr.equipmentModule = new EquipmentModule()
