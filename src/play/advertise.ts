import { App } from '#base'
import { ModuleMgr, mvc, type Views } from '#mvc'
import { DB } from '#state/db'

/** What the game remembers: the day on which something was last advertised. */
const ADVERTISED = 8

/** So long what comes every day lets the others ask, in milliseconds. */
const PATIENCE = 3000
let waiting = 0

/** Opens by itself what is for sale or has begun: one window a day, that of whoever asks first. The others have their icons. */
export const advertise = (run: () => void) => {
  const { guideModule } = ModuleMgr
  if (!guideModule) return
  waiting++
  guideModule.whenQuiet(() => {
    waiting--
    const { settingModule } = ModuleMgr
    const today = String(DB.ins.serverTimeDB.getNowDayTime())
    if (settingModule?.getValue(ADVERTISED) === today) return
    settingModule?.saveClient(ADVERTISED, today)
    run()
  })
}
/** The same for what is offered every day anew: else nothing that is told only once would ever have its turn. */
export const advertiseLast = (run: () => void): unknown => App.timer.doOnce(PATIENCE, () => (waiting ? advertiseLast(run) : advertise(run)))

/** Celebrates at once what has come; during a fight, which it would hide and with which it would close, as soon as the main screen is free. */
export const celebrate = (run: () => void) => {
  if (DB.ins.isInBattleScene) mvc.announce(run, () => !!ModuleMgr.guideModule?.isFree)
  else run()
}
/** Tells news in the window to which they belong, or once the player has finished elsewhere. */
export const tellIn = (view: keyof Views, run: () => void) => {
  if (mvc.getView(view)?.isOpen && !DB.ins.isInBattleScene) run()
  else ModuleMgr.guideModule?.whenQuiet(run)
}
