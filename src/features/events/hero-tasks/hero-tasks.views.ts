import { celebrate } from '#cells/feast'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { setButton, tellItem } from '#play'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { LimitTaskViewUI } from './hero-tasks.layout'
import { SEEN } from './hero-tasks.module'

const db = DB.ins.limitTaskDB
const HELP = 120_001

export class LimitTaskView extends panel(LimitTaskViewUI) {
  static NAME = 'LimitTaskView'
  static ID = PC.LIMIT_TASK
  override lv = MvcConst.VIEW_LV
  override isBare = true
  override init() {
    super.init()
    celebrate(this.ui, 'snow')
    this.ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.settingModule.saveClient(SEEN, 1)
    ModuleMgr.limitTaskModule.sendInfo()
  }
  override draw() {
    const { ui } = this
    if (!db.isShow()) return this.close()
    drawTimeLeft(ui.timeLb, db.endTime)
    ui.list.dataSource = db.getTasks()
    const prize = db.getHero()
    const { hero, value, target, items } = prize
    ui.roleImg.visible = ui.nameImg.visible = !!hero
    if (hero) {
      ui.roleImg.skin = `limitTask/bg/role_${hero.modelId}.png`
      ui.nameImg.skin = `limitTask_json.name_${hero.name}`
    }
    ui.nameImg.setClickHandler(() => tellItem(items[0]!))
    ui.countLb.text = `已完成 ${value}/${target}`
    setButton(ui.getBtn, prize)
  }
}
