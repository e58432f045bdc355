/*
 * Registers the legion hall's windows, its spot and the module that closes them. The window code
 * loads lazily from two bundles, and the `legion/509` spot leads members into the hall. One list
 * of names covers every member and one covers officers, and both feed the typing and the closing
 * alike.
 */
import { forMembers } from '#features/legion/membership/for-members'
import type { MemberRecord } from '#features/legion/membership/membership.store'
import { isOfficer } from '#features/legion/membership/settings'
import { Module, ModuleMgr, mvc } from '#mvc'
import { keepFresh, spots } from '#play'
import { DB } from '#state'

declare module '#names' {
  interface Modules {
    legionHallModule: LegionHallModule
  }
  interface Views extends Record<(typeof ofAll)[number] | (typeof ofOffice)[number], undefined> {
    LegionHallManager: MemberRecord
  }
}
const HALL = 509
/**
 * The notice belongs here although its code comes with the office windows, because plain members
 * read it too. A name added here must also go by hand into one of the `later` calls.
 */
const ofAll = ['LegionHallView', 'LegionHallExitView', 'LegionHallChangeNotice'] as const
/** Nobody needs them without an office, nor `LegionHallManager`. */
const ofOffice = ['LegionHallApply', 'LegionHallSetting', 'LegionHallSend', 'LegionHallChangeName', 'LegionHallMailView'] as const
mvc.later(() => import('./hall.views'), 'LegionHallView', 'LegionHallManager', 'LegionHallExitView')
mvc.later(() => import('./office.views'), 'LegionHallChangeNotice', ...ofOffice)
spots.add('legion/509', { func: HALL, open: forMembers(() => mvc.open('LegionHallView')), red: () => DB.ins.armyDB.checkRedPointApply() })

export class LegionHallModule extends Module {
  /** Whoever has left sees nothing more of it. */
  override takeServer = keepFresh(
    { owner: () => DB.ins.armyDB.legionId, views: [...ofAll, ...ofOffice, 'LegionHallManager'] },
    {
      // A vice who becomes a plain member loses the office windows but keeps the hall, which
      // depends on the legion id alone.
      owner: () => isOfficer(DB.ins.armyDB.armyData?.position),
      views: [...ofOffice, 'LegionHallManager'],
      over: '主公已卸下军团职务',
    },
  )
}
ModuleMgr.legionHallModule = new LegionHallModule()
