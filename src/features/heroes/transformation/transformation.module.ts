import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import '#features/heroes/roster/cultivation.module'
import './transformation.messages'
import './transformation.store'

declare module '#names' {
  interface Notices {
    FIGHTER_SWITCH_INFO: []
  }
  interface Modules {
    fighterSwitchModule: FighterSwitchModule
  }
  interface Views {
    FighterSwitchMainView: undefined
  }
}
mvc.later(() => import('./transformation.views'), PC.TRANSFORMATION, 'FighterSwitchMainView')
spots.add(`icon/${PC.TRANSFORMATION}`, { func: PC.TRANSFORMATION })

export class FighterSwitchModule extends Module {
  private take(change: { fighterRefId: number; usedFighterId?: number }) {
    Object.assign(DB.ins.fighterSwitchDB, change, { isTold: true })
    mvc.send('FIGHTER_SWITCH_INFO')
  }
  /** Where nothing waits, whoever has been chosen meanwhile stays chosen. */
  getInfo = () =>
    MsgFun.partnergeneral_PartnerGeneralTransformInfo(({ fighterRefId, usedFighterId }) =>
      this.take(fighterRefId ? { fighterRefId, usedFighterId } : { fighterRefId }),
    )
  private readonly step = oneByOne()
  switch = (pid: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneralTransform, pid), ({ fighterRefId }) =>
      this.take({ fighterRefId, usedFighterId: pid }),
    )
  confirm = () => {
    const { usedFighterId: pid } = DB.ins.fighterSwitchDB // the player may open the screen anew before the answer
    this.step(request(MsgFun.partnergeneral_PartnerGeneralTransformConfirm), () => {
      tip('保存成功')
      ModuleMgr.roleModule.remove([pid])
      this.take({ fighterRefId: 0, usedFighterId: 0 })
    })
  }
  cancel = () => this.step(request(MsgFun.partnergeneral_PartnerGeneralTransformCancel), () => this.take({ fighterRefId: 0 }))
}
ModuleMgr.fighterSwitchModule = new FighterSwitchModule()
