import { StringUtils, TimeUtils } from '#base'
import { panel } from '#framework/live'
import { getTaskTypeNew } from '#main/tasks/tasks.tables'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, getItemNew, PC } from '#state'
import { poolWin } from '#windows/pool-win'
import { prizeWin } from '#windows/prize-win'
import { tabWin } from '#windows/tab-win'
import { DrawGenIngetrlGiftViewUI, DrawGenMainViewUI, DrawGenPreviewItem2, DrawGenRecordViewUI } from './draw-hero.layout'

const db = DB.ins.drawGenDB

export class DrawGenMainView extends tabWin(DrawGenMainViewUI, 'draw-hero') {
  static NAME = 'DrawGenMainView'
  static ID = PC.DRAW_GEN
  override lv = MvcConst.VIEW_LV_1
}

/** What leads up the pass today, with the way to each. */
export class DrawGenIngetrlGiftView extends panel(DrawGenIngetrlGiftViewUI) {
  static NAME = 'DrawGenIngetrlGiftView'
  override layer = MvcConst.MAIN_TOP_LAYER
  override draw() {
    this.ui.list.dataSource = db.getTasks().map((task) => {
      const way = getTaskTypeNew(task.type)?.system?.[0]?.system
      return { ...task, go: way ? () => ModuleMgr.noticeModule.jumpView(way, 'DrawGenIngetrlGiftView', 'DrawGenMainView') : undefined }
    })
  }
}

const ENOUGH = '#3D7760'
const SHORT = '#624955'
export class DrawGenPreView2 extends prizeWin(DrawGenPreviewItem2, {
  title: '奖励预览',
  end: () => db.info?.endTime,
  lines: () => {
    const { integral = 0 } = db.info ?? {}
    return db.getStages().map(({ id, need, items }) => ({
      name: `第${StringUtils.numToChn(id)}阶段`,
      items,
      points: `累计积分：<font color=${integral >= need ? ENOUGH : SHORT}>${integral}</font>/${need}`,
    }))
  },
}) {
  static NAME = 'DrawGenPreView2'
}
export class DrawGenPreView extends poolWin('奖励预览', db.getPool, '抽奖概率预览') {
  static NAME = 'DrawGenPreView'
}

const PAGE = 16
/** What was drawn, the newest first. */
export class DrawGenRecordView extends panel(DrawGenRecordViewUI) {
  static NAME = 'DrawGenRecordView'
  override layer = MvcConst.MAIN_TOP_LAYER
  override onOpen() {
    this.ui.pages.curPage = 1
    super.onOpen()
  }
  override draw() {
    const { list, noneBox, pages } = this.ui
    const records = [...(db.info?.records ?? [])].sort((a, b) => b.time - a.time)
    noneBox.visible = !records.length
    noneBox.txtTips.text = '暂无点将记录'
    const total = Math.max(1, Math.ceil(records.length / PAGE))
    if (total !== pages.totalPage) pages.totalPage = total
    list.dataSource = records.slice(PAGE * (pages.curPage - 1), PAGE * pages.curPage).map(({ itemId, itemNum, time }) => ({
      name: `${getItemNew(itemId)?.name}X${itemNum}`,
      time: TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', time),
    }))
  }
}
