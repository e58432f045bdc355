/*
 * Shows the notebook's lists under tabs, one tab for each type in PAGES. The selected tab's
 * position is an index into TYPES, and draw uses that type to fetch the list.
 */
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, PC } from '#state'
import { NotebookViewUI } from './notebook.layout'
import { PAGES } from './notebook.module'

const TYPES = Object.keys(PAGES).map(Number)
export class NotebookView extends panel(NotebookViewUI) {
  static NAME = 'NotebookView'
  static ID = PC.NOTEBOOK
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    const { tabs, list } = this.ui
    tabs.dataSource = TYPES
    tabs.selectHandler = () => list.scrollTo(0, 0)
  }
  override onOpen() {
    const first = TYPES.findIndex((type) => DB.ins.notebookDB.checkRed(type))
    // findIndex gives -1 when no type has a red mark; the maximum turns that into tab 0.
    this.ui.tabs.selectedIndex = Math.max(0, first)
    super.onOpen()
    ModuleMgr.notebookModule.getNotebookInfo()
  }
  override draw() {
    const { tabs, list } = this.ui
    tabs.refresh()
    list.dataSource = DB.ins.notebookDB.getList(TYPES[tabs.selectedIndex]!)
  }
}
