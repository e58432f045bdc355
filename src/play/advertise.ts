import { App } from '#base'
import { ModuleMgr, MvcConst, mvc, type Views } from '#mvc'
import { DB } from '#state/db'

/** What the game remembers, as "day,turn,next,…": when anybody last asked, whose day that was, and to whom the following ones belong. */
const ADVERTISED = 8
/** In place of whose day it is: somebody has come. */
const OVER = -1

/** So long what comes every day lets the others ask, in milliseconds. */
const PATIENCE = 3000
let waiting = 0

/** Opens by itself what is for sale or has begun: one window a day, that of whoever asks first. The others have their icons. */
export const advertise = (func: number, run: () => void, isDaily = false) => {
  const { guideModule } = ModuleMgr
  if (!guideModule) return
  waiting++
  guideModule.whenQuiet(() => {
    waiting--
    const { settingModule } = ModuleMgr
    const today = DB.ins.serverTimeDB.getNowDayTime()
    let [day, turn = 0, ...line] = (settingModule?.getValue(ADVERTISED) ?? '').split(',').map(Number)
    if (day !== today) turn = line.shift() ?? 0
    const comes = isDaily ? !turn || turn === func : turn !== OVER
    if (comes) turn = OVER
    else if (!line.includes(func)) line.push(func)
    settingModule?.saveClient(ADVERTISED, [today, turn, ...line].join(','))
    if (comes) run()
  })
}
/** The same for what is offered every day anew. It leaves the day to what is told only once, and to whoever was turned away before. */
export const advertiseLast = (func: number, run: () => void): unknown =>
  App.timer.doOnce(PATIENCE, () => (waiting ? advertiseLast(func, run) : advertise(func, run, true)))

/** Neither a fight stands before the player nor its result, which may be on its way like the next fight, nor what else is being celebrated. */
export const mayCelebrate = () => {
  const { isInBattleScene, isBattle, isNextChapter, battleDB } = DB.ins
  const isFighting = isInBattleScene || isBattle || isNextChapter || !!battleDB?.unfinished.length || ModuleMgr.battleNewModule?.isAsking
  return !isFighting && !mvc.isOpening() && ![MvcConst.TIP_LAYER, MvcConst.TOP_LAYER].some(mvc.hasViewByLayer)
}
/**
 * Celebrates at once what has come; during a fight, which it would hide and with which it would close, or shortly before one, after its
 * result. But whoever claims something in a window over the fight sees there what he gets.
 */
export const celebrate = (run: () => void) => {
  const { isInBattleScene, battleDB } = DB.ins
  const isInTheWay = isInBattleScene ? !mvc.hasViewByLayer(MvcConst.TIP_LAYER) : ModuleMgr.battleNewModule?.isAsking
  if (isInTheWay || battleDB?.readsResult()) mvc.announce(run, mayCelebrate)
  else run()
}
/** Tells news in the window to which they belong, or once the player has finished elsewhere. */
export const tellIn = (view: keyof Views, run: () => void) => {
  if (mvc.getView(view)?.isOpen && !DB.ins.isInBattleScene) run()
  else ModuleMgr.guideModule?.whenQuiet(run)
}
