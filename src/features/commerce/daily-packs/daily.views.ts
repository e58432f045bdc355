import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB } from '#state'
import { tip } from '#state/say'
import { drawTimeLeft, prizeWin, SetLine } from '#windows/prize-win'
import { SuperAffordableDailyViewUI } from './daily-packs.layout'

const db = DB.ins.superAffordableDB
/** The packs of the day, and two that cost nothing. */
export class SuperAffordableDailyView extends panel(SuperAffordableDailyViewUI) {
  static NAME = 'SuperAffordableDailyView'
  static ID = 537
  override lv = MvcConst.VIEW_LV_1
  override draw() {
    const { ui } = this
    const { benefitsState = 1, extremeState = 1 } = db.dailyInfo ?? {}
    const { serverTimeDB } = DB.ins
    drawTimeLeft(ui.endTime, serverTimeDB.getOpenServerTimeEnd(serverTimeDB.getNowDayTime() - 1))
    for (const [button, red, taken, kind] of [
      [ui.btnFree1, ui.redFree1, benefitsState, 1],
      [ui.btnFree2, ui.redFree2, extremeState, 2],
    ] as const) {
      button.gray = taken > 0
      red.visible = !taken
      button.setClickHandler(() => (taken ? tip('今日已领取') : ModuleMgr.superAffordableModule.getDailyFreeGift(kind)))
    }
    ui.list.dataSource = db.getDailyPacks()
  }
}
export class SuperAffordablePreview extends prizeWin(SetLine, {
  title: '连购宝箱',
  note: () => '每次购买积累进度，进度满后再次购买可额外获得宝箱',
  lines: (charge: number) => db.getOptionalBoxTabByType(charge),
}) {
  static NAME = 'SuperAffordablePreview'
}
