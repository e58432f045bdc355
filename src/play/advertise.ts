import { ModuleMgr } from '#mvc'
import { DB } from '#state/db'

/** What the game remembers: the day on which something was last advertised. */
const ADVERTISED = 8

/** Opens by itself what is for sale or has begun: one window a day, that of whoever asks first. The others have their icons. */
export const advertise = (run: () => void, otherwise?: () => void) =>
  ModuleMgr.guideModule?.whenQuiet(() => {
    const { settingModule } = ModuleMgr
    const today = String(DB.ins.serverTimeDB.getNowDayTime())
    if (settingModule?.getValue(ADVERTISED) === today) return otherwise?.()
    settingModule?.saveClient(ADVERTISED, today)
    run()
  })
