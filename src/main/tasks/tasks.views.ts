import { drawChests } from '#cells/goals'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { spots } from '#play'
import { DB, PC } from '#state'
import { TaskMainViewUI } from './tasks.layout'
import { DAILY, MAIN, WEEKLY } from './tasks.store'

const PASS = 1
/** Daily and weekly tasks with their chests, and those of the story. */
export class TaskMainView extends panel(TaskMainViewUI)<number | string | undefined> {
  static NAME = 'TaskMainView'
  static ID = PC.TASK
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    this.ui.findBtn.setClickHandler(() => spots.open('task/1/find'))
    this.ui.passBtn.setClickHandler(() => {
      this.close()
      mvc.open('BattlePassView', PASS)
    })
  }
  override onOpen(tab?: number | string) {
    const { tabs } = this.ui
    tabs.dataSource = DB.ins.taskDB.taskTypes
    tabs.selectedIndex = typeof tab === 'string' ? DB.ins.taskDB.firstToTake : (tab ?? 0)
    tabs.selectHandler = () => this.turn()
    super.onOpen(tab)
    ModuleMgr.taskModule.getTaskMainInfo()
    ModuleMgr.guideModule?.goNextStep('DAILY_TAB')
  }
  private get type() {
    return DB.ins.taskDB.taskTypes[this.ui.tabs.selectedIndex] ?? DAILY
  }
  private turn() {
    this.ui.list.scrollTo(0, 0)
    if (this.type === DAILY) ModuleMgr.battlePassModule?.requestInfo(PASS)
    ModuleMgr.guideModule?.goNextStep('DAILY_TAB')
  }
  override draw() {
    const { ui, type } = this
    const { getTaskList, getChests, getTaskSocre } = DB.ins.taskDB
    ui.tabs.refresh()
    ui.boxBar.visible = type !== MAIN
    ui.banner.visible = type === MAIN
    ui.tipBox.visible = type !== WEEKLY
    ui.tipLb.text = type === MAIN ? '达成成就领取丰富奖励' : '每天0点刷新'
    ui.scoreLb.text = String(getTaskSocre(type))
    if (type !== MAIN) drawChests(ui, getTaskSocre(type), getChests(type))
    ui.passBtn.visible = type === DAILY && DB.ins.showActivity() && !!DB.ins.battlePassDB?.checkFuncIsOpen(PASS)
    ui.findBtn.visible = ui.findBtn.showPoint = type === DAILY && spots.red('task/1/find')
    ui.list.dataSource = getTaskList(type).map((task, i) => ({ ...task, type, isFirst: !i }))
  }
  override onClose() {
    super.onClose()
    ModuleMgr.guideModule?.goNextStep('CLICK_EMPTY_RETURN')
  }
}
