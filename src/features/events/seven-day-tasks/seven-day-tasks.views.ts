import { celebrate, float } from '#cells/feast'
import { drawChests } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { stay } from '#kit'
import { ModuleMgr, MvcConst } from '#mvc'
import { anyToTake, getFighter, tapPrize } from '#play'
import { DB, getItemNew, PC, tip } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { sevenDayTaskMainViewUI } from './seven-day-tasks.layout'

const db = DB.ins.celebrationDB

export class SevenDayTaskMainView extends panel(sevenDayTaskMainViewUI) {
  static NAME = 'SevenDayTaskMainView'
  static ID = PC.CELEBRATION
  override lv = MvcConst.VIEW_LV
  /** The group of the day's tasks, by its place. */
  private tag = 0

  override init() {
    super.init()
    celebrate(this.ui, 'leaf')
    float(this.ui.grandImg)
    this.ui.tabBtn.selectHandler = (tag: number) => this.turnTo(db.curSubId, tag)
    this.ui.dayList.selectHandler = (index: number) => {
      const { id, day, isOpen, isNext } = this.ui.dayList.dataSource[index]!
      if (isOpen) return this.turnTo(id)
      stay()
      tip(isNext ? '次日开启' : `第${day}天开启`)
    }
  }
  override onOpen() {
    this.turnTo(0)
    super.onOpen()
    ModuleMgr.celebrationModule.getActivityInfo()
    ModuleMgr.guideModule?.goNextStep('SEVENT_DAY_TARGET')
  }
  override onClose() {
    super.onClose()
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
  }
  private turnTo(day: number, tag = 0) {
    db.curSubId = day
    this.tag = tag
  }
  override draw() {
    const { ui } = this
    const { tab, info } = db
    if (!tab || !info) return
    ui.imgBg.skin = `sevenDayTask/bg/${tab.banner}.jpg`
    drawTimeLeft(ui.timeLb, DB.ins.activityNewDB.endOf(PC.CELEBRATION))
    const points = db.getPoints()
    drawChests(ui, info.score, points)
    ui.numVueLb.text = String(info.score)
    this.drawGrand(points.at(-1))

    const days = db.getDays()
    ui.dayList.dataSource = days.map((day) => ({ ...day, red: db.stateRed(day.id) }))
    const shown = days.find(({ isShown }) => isShown)
    if (!shown) return
    ui.tabBtn.dataSource = shown.tagName.map(({ id, name }) => ({ name, red: anyToTake(db.getTasks(shown, id)) }))
    ui.tabBtn.selectedIndex = this.tag
    const [first, ...others] = db.getTasks(shown, shown.tagName[this.tag]?.id)
    ui.taskList.dataSource = first ? [{ ...first, guide: '领取登录游戏奖励' }, ...others] : []
  }
  /** What the last goal brings: a hero stands there himself. */
  private drawGrand(prize?: ReturnType<typeof db.getPoints>[number]) {
    const { id = 0 } = prize?.items[0] ?? {}
    const hero = getFighter(id)
    const { roleImg, grandImg, grandBox, endLb } = this.ui
    roleImg.visible = !!hero
    grandImg.visible = !hero
    if (hero) roleImg.skin = `sevenDayTask/bg/role_${hero.modelId}.png`
    else grandImg.skin = ImgUrlUtil.getMiddleItemById(id)
    endLb.text = prize ? `集满${prize.need}积分，得${getItemNew(id)?.name}` : ''
    grandBox.setClickHandler(() => prize && tapPrize(prize))
  }
}
