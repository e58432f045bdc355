import { StringUtils } from '#base'
import { drawItem } from '#cells/draw-item'
import { recordLine } from '#features/events/raffle/records'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { tellItem } from '#play'
import { DB, PC, tip } from '#state'
import { LuckTurnViewUI } from './luck-wheel.layout'
import { getLuckyTurntableN } from './luck-wheel.tables'
import { Wheel } from './wheel'

const HELP = 323_001
const PLACES = [1, 2, 3, 4, 5, 6, 7, 8] as const
const db = DB.ins.luckWheelDB
const module = ModuleMgr.luckWheelModule

export class LuckWheelView extends panel(LuckTurnViewUI) {
  static NAME = 'LuckWheelView'
  static ID = PC.LUCKWHEEL
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  private wheel!: Wheel

  override init() {
    super.init()
    const { ui } = this
    this.wheel = new Wheel(ui)
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btn.setClickHandler(() => {
      if (module.drawn.isBusy) return
      if (db.checkRed()) module.sendLuckWheel()
      else tip(`今日抽奖次数已用完${DB.ins.showActivity() ? '，充值可增加，每日有上限' : ''}`)
    })
    module.drawn.skipBy(ui.checkBox)
  }
  override onOpen() {
    super.onOpen()
    module.drawn.play = ({ id }, end) => this.wheel.roll(id, end)
    module.getInfo() // others roll, too
  }
  override onClose() {
    super.onClose()
    module.drawn.close()
  }
  override draw() {
    const { ui } = this
    for (const n of PLACES) {
      const prize = getLuckyTurntableN(n)?.reward[0]
      drawItem(ui[`item${n}`], prize)
      ui[`item${n}`].setClickHandler(() => !module.drawn.skip() && prize && tellItem(prize))
    }
    ui.txtNum.text = `今日剩余次数：${StringUtils.getColorHtmlString2(db.info?.times ?? 0, '#91FBCA')}`
    const records = db.getRecords()
    ui.recordBox.visible = records.length > 0
    ui.recordList.dataSource = records.map((one) => recordLine(one, true))
    ui.btn.gray = !db.checkRed()
    ui.btn.showPoint = db.checkRed()
  }
}
