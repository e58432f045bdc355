/*
 * Sends the request to strengthen a piece and writes the reply into the bag, then tells the
 * listeners. This happens here and not in the window, which may have closed by then.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { oneByOne } from '#play'
import { DB, type EquipDataVo } from '#state'
import '#features/gear/forge/forge.messages'

declare module '#names' {
  interface Notices {
    /** A piece of equipment has been strengthened. */
    UPDATE_EQUIP_INFO: []
  }
  interface Modules {
    strengthenModule: StrengthenModule
  }
  interface Views {
    RoleEquipUpView: EquipDataVo
  }
}
// The window's code is loaded by a dynamic import, apart from this module.
mvc.later(() => import('./strengthen.views'), 'RoleEquipUpView')

export class StrengthenModule extends Module {
  private readonly rise = oneByOne()
  strengthen = (mid: number, spent: number[]) =>
    this.rise(request(MsgFun.equip_EquipNewStrengthUp, mid, spent), (reply) => this.take(mid, reply))
  /** The bag must know even if the window has closed. */
  private take(mid: number, { level, exp, consumeMids }: Reply<'EQUIP_NEW_STRENGTH_UP'>) {
    const { bagDB } = DB.ins
    // The spent pieces go first, so they leave the bag even if the strengthened one is no longer
    // found.
    for (const spent of consumeMids) bagDB.equipMap.remove(spent)
    const piece = bagDB.getEquipByMid(mid)
    if (!piece?.vo) return
    // Kept before the assignment below overwrites it. Experience without a new level sends the
    // first notice but not the second.
    const before = piece.vo.strengthLv
    Object.assign(piece.vo, { strengthLv: level, exp })
    mvc.send('BAG_UPDATE_EQUIP', piece)
    if (level > before) mvc.send('UPDATE_EQUIP_INFO')
  }
}
ModuleMgr.strengthenModule = new StrengthenModule()
