/*
 * Shows the road of stages in a main window, announces a title won or a reward paid, and keeps the
 * next mission in a box on the battle field. The main window and the box read targetLoadDB
 * whenever they draw; the two announcements look up the stage table by the number they are opened
 * with. A tap on a stage goes out as TARGETLOAD_SELECT and comes back to choose, which draws
 * again. Claims go to targetLoadModule, and what they change shows at a later draw.
 */
import { drawItem } from '#cells/draw-item'
import { film } from '#cells/films'
import { drawTask } from '#cells/goals'
import { bob } from '#cells/lively'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB, PC } from '#state'
import { promotion } from '#windows/promotion'
import { TargetLoadBoxUI, TargetLoadViewUI } from './general-star-road.layout'
import { fighterTargetLoadRows, getFighterTargetLoad, type StageRow } from './general-star-road.tables'
import { starPass } from './star-pass'

/**
 * Matched to the mission rows by index, so rows from the third on have no guide step.
 */
const GUIDED = [
  { guide: '点击第一行左边任务', step: 'CLICK_TARGETROAD_1' },
  { guide: '点击第一行右边任务', step: 'CLICK_TARGETROAD_2' },
]
const badgeOf = (look = '') => `targetLoad/${look}.png`

/** The stages, and the missions of one of them. */
export class TargetLoadView extends panel(TargetLoadViewUI) {
  static NAME = 'TargetLoadView'
  static ID = PC.TARGETLOAD
  override lv = MvcConst.VIEW_LV_1
  /**
   * The stage whose missions are listed; it may differ from the player's own while he looks
   * around.
   */
  private chosen = 0
  /** The stage that the player was at when this was drawn last: the next one shows by itself. */
  private at = 0
  override init() {
    super.init()
    bob([this.ui.rewardList])
    this.ui.getBtn.setClickHandler(() => {
      ModuleMgr.targetLoadModule.getStageReward()
      ModuleMgr.guideModule?.goNextStep('STARROAD_REWARED_STEP')
    })
  }
  override onOpen() {
    super.onOpen()
    mvc.on('TARGETLOAD_SELECT', this.choose, this)
    ModuleMgr.targetLoadModule.getLoadInfo() // it counts what is done all over the game
    ModuleMgr.guideModule?.goNextStep('CLICK_TARGETROAD')
  }
  /**
   * Leaves `at` alone, so draw does not take the choice for a new stage and jump back. The list
   * returns to its top because the missions are now others.
   */
  private choose(stage: number) {
    this.chosen = stage
    this.ui.taskList.scrollTo(0, 0)
    this.draw()
  }
  override draw() {
    const { ui } = this
    const { targetLoadDB: db } = DB.ins
    const { nowId } = db
    // Only a change of the player's stage moves the choice. A redraw after a claimed mission keeps
    // the stage he is looking at.
    const isNew = nowId !== this.at
    if (isNew) this.chosen = this.at = nowId
    const stages = fighterTargetLoadRows()
    // Gives -1 when no row has the chosen number; the defaults below then leave title, attributes
    // and rewards empty.
    const index = stages.findIndex(({ id }) => id === this.chosen)
    const stage = stages[index]
    const { title: [look, title = ''] = [], attr = [], reward = [] } = stage ?? {}
    ui.stages.dataSource = stages.map(({ id, title: [badge = '', title = ''] }, i) => ({
      badge,
      title,
      isFirst: !i,
      state: db.stageState(id),
      tap: () => mvc.send('TARGETLOAD_SELECT', id),
    }))
    ui.stages.selectedIndex = index
    // Keeps the stage before in sight: index 2 scrolls to 1, while 0 and -1 both scroll to 0.
    if (isNew) ui.stages.hMoveToIndex(Math.max(0, index - 1))
    // An empty look clears the picture, as badgeOf would make the path 'targetLoad/.png' of it.
    ui.iconImg.skin = look ? badgeOf(look) : ''
    ui.nameTxt.text = title
    ui.attrList.dataSource = attr
    ui.rewardList.dataSource = reward
    ui.taskList.dataSource = db.getMissions(this.chosen).map((mission, i) => ({
      ...mission,
      guide: GUIDED[i]?.guide ?? '',
      tapped: () => GUIDED[i] && ModuleMgr.guideModule?.goNextStep(GUIDED[i].step),
    }))
    this.drawPass()
    // canRise speaks of the player's own stage, so it counts only while that one is chosen.
    const canRise = this.chosen === nowId && db.canRise()
    ui.getBtn.visible = ui.getBtn.showPoint = canRise
    ui.tipsTxt.visible = !canRise && !!stage && db.stageState(stage.id) !== 'done'
  }
  private drawPass() {
    const { starPassBox, freeItem, hightItem, starRed } = this.ui
    const pass = starPass()
    starPassBox.visible = !!pass
    if (!pass) return
    drawItem(freeItem, pass.free)
    drawItem(hightItem, pass.high)
    starRed.visible = pass.red
    // Set at each draw, since the pass shown can change from one kind to the other.
    starPassBox.setClickHandler(() => mvc.open('BattlePassView', pass.kind))
  }
}

const rankOf = ([look, title = '']: string[], note: string) => ({ badge: badgeOf(look), title, note })
/**
 * A stage whose nextId finds no row is the last: its note says so, and `to` stays undefined.
 */
const titlesOf = (stage: StageRow, next?: StageRow) => ({
  from: rankOf(stage.title, next ? '已晋升' : '已至顶峰'),
  to: next && rankOf(next.title, '下一阶'),
})

/** The title that has just been won, and the next one. */
export class TargetLoadUpView extends promotion('officialUp')<number> {
  static NAME = 'TargetLoadUpView'
  override promoted() {
    const stage = getFighterTargetLoad(this.param)
    if (!stage) return
    const next = getFighterTargetLoad(stage.nextId)
    const valueIn = (list: typeof stage.attr, id: number) => list.find((one) => one.id === id)?.num ?? 0
    // Attributes of both stages, each once. One that only the next stage has is listed too, with 0
    // as its present value.
    const ids = [...new Set([...stage.attr, ...(next?.attr ?? [])].map(({ id }) => id))]
    return {
      ...titlesOf(stage, next),
      attrs: ids.map((id) => ({ id, num: valueIn(stage.attr, id), next: next && valueIn(next.attr, id) })),
      rewards: stage.reward,
    }
  }
}

/** Only what a stage has paid, on its way to the bag. */
export class TargetRewardView extends promotion('official')<number> {
  static NAME = 'TargetRewardView'
  override promoted() {
    const stage = getFighterTargetLoad(this.param)
    return stage && { ...titlesOf(stage, getFighterTargetLoad(stage.nextId)), rewards: stage.reward }
  }
}

/** On the battle field: what to do next on the road. */
export class TargetLoadBox extends page(TargetLoadBoxUI) {
  override init() {
    super.init()
    this.ui.touch = 'through'
    this.ui.taskBox.setClickHandler(() => mvc.open('TargetLoadView'))
  }
  override draw() {
    const { ui } = this
    const { targetLoadDB: db } = DB.ins
    const told = DB.ins.isOpenFunc(PC.TARGETLOAD) ? db.getTold() : undefined
    ui.taskBox.visible = !!told
    // Stands before the return, so that an empty name is also passed when there is nothing to
    // tell.
    film(ui.effBox, 'due', told && db.canRise() ? 'UI2013_1' : '', { scale: 0.45 })
    if (!told) return
    ui.taskTip.text = told.text
    drawTask(ui, told)
    ui.loadRed.visible = db.checkRed()
  }
}
