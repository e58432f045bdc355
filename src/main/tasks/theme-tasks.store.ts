import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { anyToTake, goal, inOrder } from '#play'
import { DB, defineTable, type Item, tip } from '#state'

interface ThemeRow {
  /** The banner's picture, or the title that is to be won. */
  show: string | number
  /** What is given for all tasks together. */
  finalReward?: Item[]
  subId: Record<number, { desc: string; taskType: number; num: number; taskReward: Item[]; jumpId: number; days?: number }>
}
const { getThemeTaskL, getThemeTaskLSubId } = defineTable<ThemeRow>()('themeTaskL', 'subId')
const { getThemeTaskD, getThemeTaskDSubId } = defineTable<ThemeRow>()('themeTaskD', 'subId')

/** The event around a skin, and the one around a title. */
export const SKIN = 1
export const TITLE = 2
export type Theme = typeof SKIN | typeof TITLE
const TABLES = {
  [SKIN]: { get: getThemeTaskL, getTask: getThemeTaskLSubId },
  [TITLE]: { get: getThemeTaskD, getTask: getThemeTaskDSubId },
}
/** A task of this type is done with the first time, whatever its number says. */
const ONCE = 2900
type Info = Reply<'THEME_TASK_L_INFO'>

/** Tasks around a theme, with a reward of their own for whoever has done them all. */
export class ThemeTaskDB {
  private readonly infos = new Map<Theme, Info>()

  getInfo = (theme: Theme) => this.infos.get(theme)
  setInfo(theme: Theme, info?: Info) {
    // A skin's event may run before it is shown.
    if (info?.activityId && (theme === TITLE || info.show)) this.infos.set(theme, info)
    else this.infos.delete(theme)
  }
  isRunning = (theme: Theme) => this.infos.has(theme)
  getRow = (theme: Theme) => TABLES[theme].get(this.infos.get(theme)?.activityId ?? 0)

  getList = (theme: Theme) => {
    const { activityId = 0, taskLists = [] } = this.infos.get(theme) ?? {}
    const day = DB.ins.serverTimeDB.getNowDayTime()
    const rows = taskLists.flatMap(({ id, state, progress: value }) => {
      const task = TABLES[theme].getTask(activityId, id)
      if (!task) return []
      const { desc, taskType, num, taskReward, jumpId, days = 0 } = task
      const target = taskType === ONCE ? 1 : num
      const isEarly = day < days
      const claim = () => ModuleMgr.themeTaskModule.claim(theme, id)
      const row = goal({
        items: taskReward,
        value: isEarly ? 0 : value,
        target,
        claimed: state === 1,
        claim,
        way: jumpId,
        from: [theme === SKIN ? 'ThemeLTaskMainView' : 'ThemeDTaskMainView'],
        lead: isEarly ? () => tip(`开服第${days}天开启`) : undefined,
        tips: { done: '该奖励已领取' },
      })
      return { id, desc, value, target, ...row }
    })
    return inOrder(rows.sort((a, b) => a.id - b.id))
  }
  /** The tasks claimed, and all of them. */
  getAllStage = (theme: Theme, all: boolean) => {
    const { taskLists = [] } = this.infos.get(theme) ?? {}
    return taskLists.filter(({ state }) => all || state === 1).length
  }
  /** What waits for whoever has claimed all tasks. */
  getFinal = (theme: Theme) =>
    goal({
      items: this.getRow(theme)?.finalReward ?? [],
      value: this.getAllStage(theme, false),
      target: Math.max(1, this.getAllStage(theme, true)),
      claimed: !!this.infos.get(theme)?.finalRewardState,
      claim: () => ModuleMgr.themeTaskModule.claimFinal(theme),
    })
  getIsCanGetFinalAward = (theme: Theme) => this.getFinal(theme).state === 'take'
  checkRed = (theme: Theme) => this.isRunning(theme) && anyToTake([...this.getList(theme), this.getFinal(theme)])
}
