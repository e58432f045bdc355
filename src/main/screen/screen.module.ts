import { App } from '#base'
import { Module, ModuleMgr, mvc } from '#mvc'
import { mayCelebrate, spots } from '#play'
import { DB, MainTab, PC } from '#state'
import '#main/campaign/campaign.store'
import { MAIN } from '#main/tasks/tasks.store'
import '#windows/marquee.module'
import { MAIN_VIEW } from '#windows/notice.module'
import './change-view.module'
import './entrances'
import './hubs.store'
import { MainMenuView } from './menu.views'
import { watchRest } from './rest'
import { MainTopView } from './top.views'

declare module '#names' {
  interface Notices {
    /** The city has opened or closed. */
    CHANGE_MAINCITY_STATE: []
    /** The line of chat stands over another ground: the city or the battle field. */
    CHATBTN_POS_CHANGE: []
    /** A stage could be fought, and the player rests in the city. */
    MAIN_CITY_WAIT_GUIDE: [show: boolean]
    MAIN_CITY_HIDE_GUIDE: []
    /** Leads to the main task. */
    MAIN_TASK_JUMP: []
    /** A view asks for a pair of currencies in the top bar. */
    CHANGE_CURRENCY_ID: [id: number]
  }
  interface Views {
    MainTopView: undefined
    MainMenuView: undefined
    MainCityView: undefined
    LevelUpAlert: undefined
    QuickPrivilegePopView: undefined
    QuickPrivilegeTip: undefined
    StopTipsView: undefined
    MansionMainView: undefined
    TrialMainView: undefined
    FiefMainView: undefined
    EpicMainView: undefined
  }
  interface Modules {
    screenModule: ScreenModule
  }
}

mvc.reg(MainTopView, MainMenuView)
mvc.later(() => import('./city.views'), 'MainCityView')
mvc.later(() => import('./rise'), 'LevelUpAlert')
mvc.later(() => import('./offers'), 'QuickPrivilegePopView', 'QuickPrivilegeTip', 'StopTipsView')
mvc.later(() => import('./hubs.views'), PC.MANSION_ID, PC.EPIC_ID, 'MansionMainView', 'TrialMainView', 'FiefMainView', 'EpicMainView')
spots.add('city/epic', { func: PC.EPIC_ID })
spots.add(`route/${MAIN_VIEW}`, { open: () => mvc.send('CHANGE_MAIN_VIEW', MainTab.FIELD) })

const LOOK = 500
/** What the main screen does while nobody looks at it. */
export class ScreenModule extends Module {
  private timer = -1
  /** The lord's rise, whatever brought it, once no fight and no other news stand before it. */
  private celebrate() {
    if (DB.ins.otherDB.levelAlert && !mayCelebrate()) return
    App.timer.clearTimer(this.timer)
    mvc.send('LEVEL_UP_ALERT')
  }
  /** Where the main task can be done, or its reward be had. */
  private leadToTask() {
    const { nextMain, taskTypes } = DB.ins.taskDB
    if (nextMain?.state === 'open') nextMain.tap()
    else if (nextMain) mvc.open('TaskMainView', taskTypes.indexOf(MAIN))
    else mvc.send('CHANGE_MAIN_VIEW', MainTab.FIELD)
  }
  override init() {
    mvc.on('ROLE_LEVEL_CHANGE', (_level, before) => {
      DB.ins.otherDB.levelAlert ||= before ?? 0
      this.timer = App.timer.doLoop(LOOK, this.celebrate, this, null, this.timer)
    })
    watchRest()
    mvc.on('MAIN_TASK_JUMP', this.leadToTask, this)
    mvc.on('LEVEL_UP_ALERT', () => {
      if (DB.ins.otherDB.levelAlert) mvc.open('LevelUpAlert')
    })
  }
}
ModuleMgr.screenModule = new ScreenModule()
