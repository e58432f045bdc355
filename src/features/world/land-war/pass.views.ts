import { PASS } from '#features/commerce/battle-pass/kinds'
import { drawTracks } from '#features/commerce/battle-pass/tracks'
import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { goal, inOrder } from '#play'
import { DB, rowsOf } from '#state'
import { getLandWarBPTask } from './land-war.tables'
import { wordsOf } from './merits'
import { LandWarBPMainViewUI } from './pass.layout'
import { GOALS } from './rules'

const db = DB.ins.landWarDB
const KINDS = Object.values(GOALS)
const LEVELS = 0
const TASKS = 1

/** The season's pass: its levels on one page, and on the other what brings points for them. */
export class LandWarBPMainView extends panel(LandWarBPMainViewUI) {
  static NAME = 'LandWarBPMainView'
  override init() {
    super.init()
    const { ui } = this
    ui.tab.selectHandler = () => this.draw()
    ui.kindTab.selectHandler = () => {
      ui.taskList.scrollTo(0)
      this.draw()
    }
  }
  override onOpen() {
    this.ui.tab.selectedIndex = LEVELS
    this.ui.kindTab.selectedIndex = 0
    super.onOpen()
    ModuleMgr.battlePassModule.getBattlePassInfo(PASS.landWar)
    ModuleMgr.landWarModule.sendBPTaskInfo()
  }
  override draw() {
    const { ui } = this
    const { tab, kindTab } = ui
    drawTracks(ui, PASS.landWar)
    ui.passBox.visible = tab.selectedIndex === LEVELS
    ui.btnAuto.visible = ui.passBox.visible
    ui.taskBox.visible = tab.selectedIndex === TASKS
    tab.items[LEVELS]!.showPoint = db.showBPRp()
    tab.items[TASKS]!.showPoint = db.showBPTaskRp()
    for (const [i, kind] of KINDS.entries()) kindTab.items[i]!.showPoint = db.showBPTaskRp(kind)
    ui.taskList.dataSource = inOrder(this.tasksOf(KINDS[kindTab.selectedIndex] ?? GOALS.day))
  }
  private tasksOf = (kind: number) =>
    rowsOf(getLandWarBPTask(kind)?.taskId).map((row) => {
      const { value = 0, valueStr = '' } = db.getBPTaskInfo(kind, row.id) ?? {}
      const of = { value: Math.min(value, row.need), target: row.need }
      const claim = () => ModuleMgr.landWarModule.sendBPTaskReward(kind, row.id)
      return { des: wordsOf(row), ...of, ...goal({ ...of, items: row.reward, claimed: !!Number(valueStr), claim }) }
    })
}
