/*
 * Draws the season's pass: level tracks on one tab and the goals that bring points on the other.
 * The goals are a page of their own, opened over `viewBox` and hidden again when the player turns
 * back to the levels. Window and page each ask for their own data on opening and draw from the
 * store.
 */
import { TimeUtils } from '#base'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { drawTracks } from '#features/commerce/battle-pass/tracks'
import { page, panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { countdown, goal, inOrder } from '#play'
import { DB, rowsOf } from '#state'
import { TabPages } from '#windows/tab-win'
import { getLandWarBPTask } from './land-war.tables'
import { wordsOf } from './merits'
import { LandWarBPMainViewUI, LandWarTaskViewUI } from './pass.layout'
import { GOALS } from './rules'

const db = DB.ins.landWarDB
/**
 * Day, week, season, as GOALS lists them and as the tabs are laid out; `draw` relies on that to
 * match index and kind.
 */
const KINDS = Object.values(GOALS)
const LEVELS = 0
const TASKS = 1

/** What brings points for the pass. */
export class LandWarTaskView extends page(LandWarTaskViewUI) {
  override init() {
    super.init()
    const { tab, list } = this.ui
    tab.selectHandler = () => list.scrollTo(0)
  }
  override onTabOpen() {
    this.ui.tab.selectedIndex = 0
    super.onTabOpen()
    ModuleMgr.landWarModule.sendBPTaskInfo()
  }
  override draw() {
    const { tab, list } = this.ui
    // Every tab gets its point, not just the open one, so the player sees where else something
    // waits.
    for (const [i, kind] of KINDS.entries()) tab.items[i]!.showPoint = db.showBPTaskRp(kind)
    list.dataSource = inOrder(this.tasksOf(KINDS[tab.selectedIndex] ?? GOALS.day))
  }
  private tasksOf = (kind: number) =>
    rowsOf(getLandWarBPTask(kind)?.taskId).map((row) => {
      // A task the store knows nothing of counts as not begun and not claimed.
      const { value = 0, valueStr = '' } = db.getBPTaskInfo(kind, row.id) ?? {}
      // Capped at the goal: 7 done of 5 needed shows as 5 of 5.
      const of = { value: Math.min(value, row.need), target: row.need }
      const claim = () => ModuleMgr.landWarModule.sendBPTaskReward(kind, row.id)
      // `valueStr` tells whether the prize was taken: '1' becomes true, while '0' and an empty
      // text both become 0 and so false.
      return { des: wordsOf(row), ...of, ...goal({ ...of, items: row.reward, claimed: !!Number(valueStr), claim }) }
    })
}

/** The season's pass: its levels, and in their place, if he turns to it, what brings points for them. */
export class LandWarBPMainView extends panel(LandWarBPMainViewUI) {
  static NAME = 'LandWarBPMainView'
  private readonly pages = new TabPages(() => this.ui.viewBox)
  override init() {
    super.init()
    this.ui.tab.selectHandler = (index) => {
      if (index === TASKS) this.pages.open(TASKS, LandWarTaskView)
      else this.pages.hide()
    }
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.battlePassModule.getBattlePassInfo(PASS.landWar)
  }
  override onDestroy() {
    this.pages.clear()
  }
  override draw() {
    const { ui } = this
    const { tab } = ui
    drawTracks(ui, PASS.landWar)
    ui.passBox.visible = ui.btnAuto.visible = tab.selectedIndex === LEVELS
    // On the tasks tab the clock runs to the land war's own end, taken from its store.
    if (tab.selectedIndex === TASKS) countdown(ui.endTime, db.endTime, (left) => `剩余时间：${TimeUtils.format5(left)}`, '剩余时间：已结束')
    tab.items[LEVELS]!.showPoint = db.showBPRp()
    tab.items[TASKS]!.showPoint = db.showBPTaskRp()
  }
}
