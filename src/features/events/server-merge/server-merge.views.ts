import { celebrate } from '#cells/feast'
import { ModuleMgr, MvcConst } from '#mvc'
import { inOrder, spots } from '#play'
import { DB, PC } from '#state'
import { prizeWin, TaskLine } from '#windows/prize-win'
import { tabWin } from '#windows/tab-win'
import { MergeServerMainViewUI } from './server-merge.layout'

const db = DB.ins.mergeServerDB
const PAGES = [0, 1, 2, 3, 4, 5]

export class MergeServerMainView extends tabWin(MergeServerMainViewUI, 'mergeServer', PAGES) {
  static NAME = 'MergeServerMainView'
  static ID = PC.MERGESERVER
  override lv = MvcConst.VIEW_LV
  override init() {
    super.init()
    celebrate(this.ui, 'petal')
  }
  override onOpen(page?: unknown) {
    super.onOpen(page)
    ModuleMgr.mergeServerModule.getMainInfo()
  }
  override typeFor(page?: unknown) {
    return super.typeFor(page) ?? PAGES.find((one) => spots.red(`mergeServer/${one}`))
  }
}

/** All targets with what they bring. */
export class MergeServerTargetPreView extends prizeWin(TaskLine, {
  title: '奖励预览',
  end: () => db.info?.endTime,
  lines: () => inOrder(db.getMergeServerTList()),
}) {
  static NAME = 'MergeServerTargetPreView'
}
