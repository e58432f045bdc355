import { StringUtils } from '#base'
import { Ease, Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst } from '#mvc'
import { steadyRows } from '#play'
import { ask, DB, tip } from '#state'
import { interactMainViewUI } from './mini-events.layout'
import { INTERACT, PLAY } from './mini-events.module'
import { LOTS, type MiniEvent } from './mini-events.store'
import { getInteractLot, getInteractPrize, getInteractQues } from './mini-events.tables'

const db = DB.ins.interactDB
const module = ModuleMgr.interactModule
const ASKED = 3
const TURN = 720
const SPIN = 900

export class InteractMainView extends panel(interactMainViewUI) {
  static NAME = 'InteractMainView'
  static ID = INTERACT
  override lv = MvcConst.VIEW_LV_1
  /** Whom the player has turned to, and until when he stays. */
  private selId = 0
  private end = 0
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { plateImg, typeList } = this.ui
    plateImg.pivot.set(plateImg.width / 2, plateImg.height / 2)
    plateImg.x += plateImg.width / 2
    plateImg.y += plateImg.height / 2
    typeList.selectHandler = (index) => {
      if (module.lot.isBusy) return
      this.selId = db.getEvents()[index]?.actId ?? 0
    }
  }
  override onOpen() {
    super.onOpen()
    module.lot.play = (_, done) => this.shake(done)
  }
  override onClose() {
    super.onClose()
    module.lot.close()
    this.selId = 0
  }
  private shake(done: () => void) {
    SoundMgr.play('roll')
    this.draw() // the last lot goes back
    const plate = this.ui.plateImg as { rotation: number }
    Tween.get(plate).to({ rotation: TURN }, SPIN, Ease.cubic.out).set({ rotation: 0 }).call(done)
    return () => Tween.removeTweens(plate)
  }
  override draw() {
    const { ui } = this
    const events = db.getEvents()
    const shown = events.find(({ actId }) => actId === this.selId) ?? events[0]
    if (!shown) {
      if (this.end <= DB.ins.serverTimeDB.nowServerSecond) tip('高人已离去，本次奇遇结束')
      return this.close()
    }
    this.selId = shown.actId
    this.end = db.endOf(shown)
    ui.typeList.dataSource = events.map((event) => ({ type: event.type, end: db.endOf(event) }))
    ui.typeList.selectedIndex = events.indexOf(shown)
    const isLot = shown.type === LOTS
    ui.bgImg.skin = isLot ? 'interact/bg/augru.jpg' : 'interact/bg/ques.jpg'
    ui.quesBox.visible = !isLot
    ui.augruBox.visible = isLot
    // Whoever has something for the player is thanked for it instead.
    ui.leaveBtn.visible = isLot ? !shown.id && !module.lot.isBusy : shown.step < ASKED
    ui.leaveBtn.setClickHandler(() => this.leave(shown))
    if (isLot) this.drawLot(shown)
    else this.drawQuestion(shown)
  }
  private leave({ actId }: MiniEvent) {
    ask('高人离去后，本次奇遇即告结束，是否告辞？', { yes: () => module.removeEvent(actId) })
  }
  private drawQuestion({ actId, id, step, values }: MiniEvent) {
    const { ui } = this
    const right = values.filter(Boolean).length
    const isAsking = step < ASKED
    const steady = this.steady([actId, step])
    /** A second tap was meant for this question, not for the next one, whether that shows already or not. */
    const once = (tap: () => void) => steady(() => void (db.getInteractVo(actId)?.step === step && tap()))
    ui.askBox.visible = isAsking
    ui.prizeBox.visible = !isAsking
    ui.stepLb.text = `第${StringUtils.numToChn(step + 1)}问`
    ui.rightLb.text = `已答对${right}题`
    const { sce = '', answer = [] } = getInteractQues(id) ?? {}
    ui.quesLb.text = sce
    ui.answers.dataSource = answer.map((words, choice) => ({ words, tap: once(() => module.questionOpera(actId, PLAY, choice)) }))
    ui.prizeLb.text = `三问答对${right}题，请任选一份谢礼`
    const prizes = isAsking ? [] : (getInteractPrize(right)?.reward ?? [])
    ui.prizes.dataSource = prizes.map((item, index) => ({ item, tap: once(() => module.getReward(actId, index)) }))
  }
  private drawLot({ actId, id, values: [left = 0] }: MiniEvent) {
    const { ui } = this
    const lot = module.lot.isBusy ? undefined : getInteractLot(id)
    ui.lotLb.text = lot?.name ?? (module.lot.isBusy ? '……' : '心诚则灵')
    ui.lotDes.text = lot?.sce ?? '签文有吉有凶，主公可摇签数次，以最后一签为准。'
    ui.lotItems.dataSource = lot?.reward ?? []
    ui.leftLb.text = `还可摇签${left}次`
    const draw = () => (left ? module.augruOpera(actId, PLAY) : tip('签已摇尽，请收下此签'))
    ui.drawBtn.gray = !left
    ui.drawBtn.setClickHandler(draw)
    ui.plateImg.setClickHandler(draw)
    ui.takeBtn.visible = !!lot
    ui.takeBtn.setClickHandler(() => module.removeEvent(actId))
  }
}
