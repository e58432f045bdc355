import { App } from '#base'
import { panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB } from '#state'
import { ThreeKTaskViewUI, ThreeKUnlockViewUI } from './three-kingdoms.layout'

const PIECES = [1, 2, 3, 4, 5, 6] as const

/** The closed book: each task gives a part of its seal. */
export class ThreeKTaskView extends panel(ThreeKTaskViewUI) {
  static NAME = 'ThreeKTaskView'
  override lv = MvcConst.VIEW_LV_1
  override onOpen() {
    super.onOpen()
    mvc.on('THREEK_FIRESTSTAGE_INFO', this.openSeal, this)
    ModuleMgr.threeKModule.requestFirstStageInfo()
    ModuleMgr.guideModule?.goNextStep('CLICK_THREE_KINGDOM_ENTRA')
  }
  private openSeal() {
    if (DB.ins.threeKDB.checkFirstAllReceived() && !DB.ins.threeKDB.secondMsg) mvc.open('ThreeKUnlockView')
  }
  override draw() {
    const { threeKDB: db } = DB.ins
    const tasks = db.getFirstTasks()
    const tellGuide = () => ModuleMgr.guideModule?.goNextStep('CLICK_THREE_KINGDOM_FIRST_TASK')
    if (tasks[0]?.state === 'done') tellGuide() // he was here before the guide
    for (const i of PIECES) this.ui[`imgDebris${i}`].skin = `records/seal/${i}${db.checkFirstReceived(i) ? 1 : 2}.png`
    this.ui.taskList.dataSource = tasks.map((task, i) => ({
      ...task,
      guide: i ? '' : '点击三国志第一个任务',
      tapped: () => task.state === 'take' && tellGuide(),
    }))
  }
}

/** So long a missing film may keep the book closed. */
const PATIENCE = 3000
/** The whole seal is broken. */
export class ThreeKUnlockView extends panel(ThreeKUnlockViewUI) {
  static NAME = 'ThreeKUnlockView'
  private timer = -1
  override init() {
    super.init()
    for (const i of PIECES) this.ui[`imgDebris${i}`].skin = `records/seal/${i}1.png`
    this.ui.blank_bg.setClickHandler(() => this.play())
  }
  private play() {
    if (this.timer >= 0) return
    const end = () => {
      mvc.send('THREEK_UNLOCK_SUCC')
      this.close()
    }
    this.timer = App.timer.doOnce(PATIENCE, end)
    this.ui.tipBox.visible = false
    this.ui.boxBone.ac(new DBPlayer('threeK_1', 1)).actionCallback = end
  }
  override onClose() {
    super.onClose()
    App.timer.clearTimer(this.timer)
    this.timer = -1
    ModuleMgr.threeKModule.requestFirstStageUnlock()
  }
}
