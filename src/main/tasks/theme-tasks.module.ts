import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import { SKIN, type Theme, ThemeTaskDB, TITLE } from './theme-tasks.store'
import './theme-tasks.messages'

declare module '#names' {
  interface Notices {
    THEME_TASK_L_UPDATE: []
    THEME_TASK_D_UPDATE: []
  }
  interface Modules {
    themeTaskModule: ThemeTaskModule
  }
  interface Stores {
    themeTaskDB: ThemeTaskDB
  }
  interface Views {
    ThemeLTaskMainView: undefined
    ThemeDTaskMainView: undefined
  }
}
const db = new ThemeTaskDB()
DB.ins.themeTaskDB = db
mvc.later(() => import('./theme-tasks.views'), 'ThemeLTaskMainView', 'ThemeDTaskMainView', PC.THEMELSKIN, PC.JTITLE)

const themes = [
  {
    theme: SKIN,
    icon: 3240,
    func: PC.THEMELSKIN,
    view: 'ThemeLTaskMainView',
    notice: 'THEME_TASK_L_UPDATE',
    ask: () => MsgFun.themetask_ThemeTaskLInfo,
    claim: () => MsgFun.themetask_ThemeTaskLClaimTaskReward,
    claimFinal: () => MsgFun.themetask_ThemeTaskLClaimFinalReward,
  },
  {
    theme: TITLE,
    icon: 3250,
    func: PC.JTITLE,
    view: 'ThemeDTaskMainView',
    notice: 'THEME_TASK_D_UPDATE',
    ask: () => MsgFun.themetask_ThemeTaskDInfo,
    claim: () => MsgFun.themetask_ThemeTaskDClaimTaskReward,
    claimFinal: () => MsgFun.themetask_ThemeTaskDClaimFinalReward,
  },
] as const
for (const { theme, icon, func } of themes)
  spots.add(`icon/${icon}`, { func, shown: () => db.isRunning(theme), red: () => db.checkRed(theme) })
const of = (theme: Theme) => themes[theme - 1]!

export class ThemeTaskModule extends Module {
  override takeServer = keepFresh(
    ...themes.map(({ theme, func, view }) => ({
      func,
      ask: () => this.getInfo(theme),
      drop: () => db.setInfo(theme),
      views: [view],
      on: ['RECHARGE' as const, 'TASK_INFO_UPDATE' as const],
    })),
  )
  getInfo(theme: Theme) {
    const { ask, view, notice } = of(theme)
    ask()((info) => {
      db.setInfo(theme, { ...info, taskLists: [...info.taskLists] })
      if (!db.isRunning(theme)) mvc.closeView(view)
      mvc.send(notice)
    })
  }
  claim = (theme: Theme, id: number) => of(theme).claim()(id, () => this.getInfo(theme))
  claimFinal = (theme: Theme) => of(theme).claimFinal()(() => this.getInfo(theme))
  isCanGet = (theme: Theme, task: number) => db.getList(theme).some(({ id, state }) => id === task && state === 'take')

  // The same for each of the two.
  getSkinInfoL = () => this.getInfo(SKIN)
  getSkinRewardL = (task: number) => this.claim(SKIN, task)
  getSkinFinalRewardL = () => this.claimFinal(SKIN)
  getTitleInfoD = () => this.getInfo(TITLE)
  getTitleRewardD = (task: number) => this.claim(TITLE, task)
  getTitleFinalRewardD = () => this.claimFinal(TITLE)
}
ModuleMgr.themeTaskModule = new ThemeTaskModule()
