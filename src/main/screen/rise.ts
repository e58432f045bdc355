/*
 * Shows that the player has grown, in a level-up window and in a fight value that rolls over
 * whatever is open. The window draws the span from otherDB.levelAlert to the present level, and
 * closing it clears that mark. The fight value has a single instance whose timer and tweens are
 * stopped and begun anew with each change.
 */
import { App } from '#base'
import { film } from '#cells/films'
import { Tween } from '#engine/tween'
import { NumberLine } from '#kit'
import { ModuleMgr, MvcConst, RootContainer } from '#mvc'
import { set } from '#set'
import { DB, GD } from '#state'
import { celebration } from '#windows/celebration'
import { getExpLeader, giftOf, openedBetween } from '#windows/reward'
import { MainAttrChangeAlertUI, roleLevelUpAlertUI } from './rise.layout'

const TURNING = 60
/** How high it is without news of functions. */
const PLAIN = 343

export class LevelUpAlert extends celebration(roleLevelUpAlertUI, 'levelUp', TURNING) {
  static NAME = 'LevelUpAlert'
  override fanfare = 22
  override init() {
    super.init()
    this.ui.bottomBox.guide = '点击升级关闭'
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.guideModule?.onNextStep('LEVEL_UP_CLOSE')
  }
  override draw() {
    const { ui } = this
    const { level } = DB.ins.playerInfo
    // Without a noted starting level, which closing resets to 0, both ends are the present level.
    const from = DB.ins.otherDB.levelAlert || level
    const num = giftOf(from, level)
    ui.curLab.text = `${from}级`
    ui.nextLab.text = `${level}级`
    ui.list.dataSource = num ? [{ id: GD.Value_CCY, num }] : []
    const next = [getExpLeader(level)?.info || []].filter(({ length }) => length)
    const opened = openedBetween(from, level).map((info) => ({ info, isOpen: true }))
    // At most three rows, the newest openings before the coming function. With one to come,
    // slice(-2) keeps the last two opened; with none, slice(-3) keeps three.
    const shown = [...opened.slice(next.length - 3), ...next.map((info) => ({ info, isOpen: false }))]
    ui.predictBox.dataSource = shown
    ui.predictBox.height = ui.predictBox.tall
    const height = PLAIN + ui.predictBox.tall
    ui.bg.height = height
    ui.bottomBox.y = ui.contentBox.y + height + 12
  }
  override onClose() {
    super.onClose()
    const { playerInfo, otherDB } = DB.ins
    otherDB.levelAlert = 0
    playerInfo.oldLevel = playerInfo.level // the next victory would tell it again
    ModuleMgr.guideModule?.goNextStep('LEVEL_UP_CLOSE')
  }
}

/**
 * Twenty digits each, one for each step from 0 to 19; a longer roll needs longer strings.
 * Neighbouring places take different strings, so they don't turn in step.
 */
const SEQUENCES = ['13579024681357902468', '02468135790246813579']
const STEP = 30
const STAY = 2500
const FADE = 300
/** The fight value with its last digits, as many as the change has, still rolling. */
export const rolled = (value: number, change: number, step: number) => {
  const digits = [...String(value)]
  // The sign is left out and the value's own length is the limit. For 12345 and a change of -250
  // three digits roll, so step 0 gives 12010.
  const rolling = Math.min(digits.length, String(Math.abs(change)).length)
  for (let j = 1; j <= rolling; j++) digits[digits.length - j] = SEQUENCES[j % 2]![step]!
  return digits.join('')
}

/** Shows by how much the fight value has changed. */
export class MainAttrChangeAlert {
  private static ins?: MainAttrChangeAlert
  static getInstance() {
    MainAttrChangeAlert.ins ??= new MainAttrChangeAlert()
    return MainAttrChangeAlert.ins
  }
  private readonly ui = set(new MainAttrChangeAlertUI(), { touch: 'none' })
  private readonly power = this.ui.numBox.ac(set(new NumberLine(), { skin: 'common_json.numberline_fightNum', interval: -8 }))
  private readonly change = this.ui.changeBox.ac(set(new NumberLine(), { interval: -8 }))
  private timer = -1

  /** By how much, more or less; a second change begins anew. */
  show(change: number) {
    const { ui, power } = this
    const { fightValue } = DB.ins.playerInfo
    let step = 0
    power.value = rolled(fightValue, change, step)
    this.change.visible = false
    film(ui.effBox, 'light', 'UI1048_1')
    App.timer.clearTimer(this.timer)
    // Twenty ticks roll, and the one at step 20 writes the true value and ends the loop, about 630
    // ms in all.
    this.timer = App.timer.doLoop(STEP, () => {
      power.value = step < 20 ? rolled(fightValue, change, step) : fightValue
      if (step++ === 20) App.timer.clearTimer(this.timer)
    })
    Tween.removeTweens(power)
    power.scale.set(0.5)
    Tween.get(power)
      .to({ scaleX: 1.1, scaleY: 1.1 }, 180)
      .call(() => this.tell(change))
    RootContainer.getInstance().addChild(MvcConst.TOP_LAYER, ui)
    // An earlier showing may be waiting or half faded; its tween would hide the box too soon, and
    // its alpha would remain.
    Tween.removeTweens(ui)
    ui.alpha = 1
    Tween.get(ui)
      .wait(STAY)
      .to({ alpha: 0 }, FADE)
      .call(() => this.hide())
  }
  private tell(change: number) {
    const skin = change > 0 ? 'common_json.numberline_greed' : 'common_json.numberline_red'
    set(this.change, { skin, value: `${change > 0 ? '+' : ''}${change}`, visible: true })
    // Measured after the value has grown to its full scale, so the change stands 10 beyond its
    // right edge, but no further than 430.
    this.ui.changeBox.x = Math.min(430, this.ui.numBox.x + this.power.displayWidth + 10)
  }
  private hide() {
    film(this.ui.effBox, 'light')
    this.ui.remove()
  }
}
