import { drawItem } from '#cells/draw-item'
import { film } from '#cells/films'
import { code } from '#engine/code'
import { panel } from '#framework/live'
import { adapter } from '#hosts/page'
import { MAIN } from '#main/tasks/tasks.store'
import { ModuleMgr, MvcConst, MvcResLoader, mvc, RootContainer, type TabWin } from '#mvc'
import { GlobalFuc, spots } from '#play'
import { set } from '#set'
import { DB, Session } from '#state'
import { MvcLoading } from '#windows/mvc-loading'
import { QuickUseItemControl } from '#windows/quick-use'
import { fieldIcons, Icons } from './icons'
import { MainMenuViewUI } from './menu.layout'

const GOLD = '#ffd27a'
/** The server on which one host wants its button for customer service to stand. */
const SERVED = 110_000
/** The dots ask anew, as they do after any notice. */
const askDots = () => mvc.send('MAINBTN_RED')
/** What other features lay over the battle field, from below. */
const PARTS = ['idle', 'pass-trial', 'road', 'journey', 'sects']

/** Over the battle field: the next stage's reward, the main task, entrances, and what other features show there. */
export class MainMenuView extends panel(MainMenuViewUI) {
  static NAME = 'MainMenuView'
  override layer = MvcConst.VIEW_BOTTOM_LAYER
  override lv = -1
  override isKept = true
  override isNeedSoundEffect = false
  private readonly top = new Icons()
  private readonly right = new Icons()
  private readonly parts = new Map<string, TabWin | undefined>()
  private quickUse?: QuickUseItemControl

  /** Whether this host shows what is for sale. */
  checkOpen = () => DB.ins.showActivity()
  // For whoever has changed something without a notice.
  checkDailyRedcharge = askDots
  checkTaskRedDot = askDots
  privateChatRed = askDots

  override init() {
    super.init()
    const { ui, top, right } = this
    const { otherDB } = DB.ins
    ui.touch = 'through' // to the scene
    otherDB.mainMenuUIIsOpen = true
    MvcResLoader.loadingViewClass = MvcLoading.getInstance()
    ui.activeArea.ac(top)
    ui.rightIconBox.ac(right)
    ui.btnSChange.nameLb.text = '换将'
    ui.btnSChange.iconImg.skin = 'functionIcon_json.helmet-people'
    ui.btnSChange.setClickHandler(() => spots.open('menu/change-hero'))
    ui.taskBtn.setClickHandler(() => mvc.open('TaskMainView', DB.ins.taskDB.taskTypes.indexOf(MAIN)))
    ui.challengeBox.setClickHandler(() => this.onChallengeReward())
    film(ui.chapterEff, 'light', 'xd001_1', { scale: 0.78 })
    this.quickUse = new QuickUseItemControl(ui.quickItemMc)
    const { platform } = Session.getInstance()
    if (platform?.isByteMini() && platform.serverId === SERVED) adapter().showCustomButton?.('image/btn_kefu.jpg', 0, 80, 141, 56)
  }
  override onOpen() {
    if (!mvc.getView('MainTopView')?.isOpen) mvc.open('MainTopView')
    mvc.on('View_onClose', () => DB.ins.giftPushDB?.getNextGiftPushInfo(), this)
    mvc.on('STAGE_RESIZE', this.tellPlaces, this)
    mvc.on('MAINVIEW_HIDE', this.hideMain, this)
    super.onOpen()
    this.tellPlaces()
    ModuleMgr.incomeModule?.askOfflineInfo()
  }
  /** Until another screen opens or closes. */
  private hideMain() {
    this.container!.visible = false
  }
  /** Where drops fly to. */
  private tellPlaces() {
    const { goldBox } = this.ui
    const { x, y } = goldBox.getGlobalPosition()
    set(DB.ins.otherDB, { goldParent: goldBox, goldPos: { x, y } })
  }
  /** The first four rewards have a window of their own. */
  private onChallengeReward() {
    const isBeginner = DB.ins.taskDB
      .getStageRewards()
      .slice(0, 4)
      .some(({ state }) => state !== 'done')
    mvc.open(isBeginner ? 'ChallengePrimeView' : 'ChallangeProcessView')
    ModuleMgr.guideModule?.goNextStep('CLICK_GAMEOVER')
  }
  override draw() {
    if (!RootContainer.getInstance().sceneLayer.visible) return // a screen lies over it, whose end draws this anew
    const { top, right } = fieldIcons()
    this.top.show(top, (i) => ({ x: -96 - 84 * i, y: 0 }))
    const above = Math.max(0, right.length - 3) // the quick battle lies beneath
    this.right.show(right, (i) => ({ x: -91, y: 85 * (i - above) }))
    this.ui.btnSChange.visible = !!spots.get('menu/change-hero')?.shown?.()
    this.updateChallengeReward()
    this.drawTask()
    for (const name of PARTS) this.drawPart(name)
  }
  updateChallengeReward() {
    const { challengeBox, itemCell, crTitle, crRed } = this.ui
    const next = DB.ins.taskDB.passRewardInfo && DB.ins.taskDB.getStageRewards().find(({ state }) => state !== 'done')
    challengeBox.visible = !!next
    if (!next) return
    const [first] = GlobalFuc.showReward(next.items, false).sort((a, b) => a.itemId - b.itemId)
    drawItem(itemCell, first)
    const left = next.target - next.value
    crTitle.text = left > 0 ? `<font color='${GOLD}'>${left}</font>关后可领取` : '前往领取'
    crRed.visible = left <= 0
  }
  /** The next thing to do, or the next stage. */
  private drawTask() {
    const { taskLb, taskRate, taskRed, taskHalo } = this.ui
    const task = DB.ins.taskDB.nextMain
    taskRed.visible = taskHalo.visible = task?.state === 'take'
    if (task) {
      taskLb.text = task.name
      taskRate.text = `${task.value}/${task.target}`
      return
    }
    const stage = DB.ins.worldMapDB.getCurInsTab()
    taskLb.text = stage ? `通关 ${stage.chapter}-${stage.ins} ${stage.name}` : '主线已通关'
    taskRate.text = stage ? `${stage.ins - 1}/${DB.ins.worldMapDB.getMainInsTabList(stage.chapter).length}` : ''
  }
  private drawPart(name: string) {
    const { page } = spots.get(`menu/${name}`) ?? {}
    if (!page || this.parts.has(name)) return
    this.parts.set(name, undefined)
    const show = (Page: new () => TabWin) => {
      if (this.isDestroy || this.parts.get(name)) return // asked for twice while it came
      const part = new Page()
      this.parts.set(name, part)
      part.init()
      this.ui.partBox.ac(part.container!)
      part.onTabOpen()
    }
    code.take(page, show, (isThere) => void (isThere || this.parts.delete(name))) // the next drawing asks for it again
  }
  private dropParts() {
    for (const part of this.parts.values()) {
      part?.onTabClose()
      part?.destroy()
    }
    this.parts.clear()
  }
  override onClose() {
    super.onClose()
    this.quickUse?.destroy()
    this.dropParts()
    DB.ins.otherDB.mainMenuUIIsOpen = false
  }
}
