import { SkyLamps } from '#cells/drift'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { DB, PC } from '#state'
import { tabWin } from '#windows/tab-win'
import { LuckRewardRecordViewUI } from './pages.layout'
import { LuckRewardMainViewUI } from './raffle.layout'
import { recordLine } from './records'

const db = DB.ins.luckRewardDB

export class LuckRewardMainView extends tabWin(LuckRewardMainViewUI, 'luckReward', [0, 1, 2, 3]) {
  static NAME = 'LuckRewardMainView'
  static ID = PC.LUCK_REWARD
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  override init() {
    super.init()
    this.ui.airBox.ac(new SkyLamps(7, 1100))
  }
}

/** The player's own draws, the last one first. */
export class LuckRewardRecordView extends panel(LuckRewardRecordViewUI) {
  static NAME = 'LuckRewardRecordView'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override draw() {
    const records = db.info?.records ?? []
    this.ui.list.dataSource = records.map((one) => recordLine(one, false)).reverse()
    tellNone(this.ui.noneTips, records.length ? '' : '暂无记录')
  }
}
