/*
 * Shows the level-up event: tabs with tasks below, and above them the chests on their bridge.
 * `draw` takes everything from the store, while the view itself keeps just the chosen tab and the
 * chest cells, which are created once and then reused. Opening the window asks the server for a
 * fresh state.
 */
import { StringUtils } from '#base'
import { fill } from '#cells/feast'
import { live } from '#cells/lively'
import { panel } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { tapPrize } from '#play'
import { set } from '#set'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { EveryOneUpViewUI, everyOneUpCellUI, onBridge } from './everyone-up.layout'

const db = DB.ins.everyOneUpDB
/** A chest that can be opened shakes for a moment, then rests. */
const SHAKE = 4
/**
 * Length of one round in beats: with `SHAKE` at 4, steps 0 to 3 shake and steps 4 to 9 are still.
 */
const REST = 10
const GOLD = '#ffdd69'
const PALE = '#e9d6d1'
const ENOUGH = '#116a00'
const MISSING = '#d4383b'

export class EveryOneUpView extends panel(EveryOneUpViewUI) {
  static NAME = 'EveryOneUpView'
  static ID = PC.EVERYONE_UP
  override isClickBlank = true
  private group = 0
  readonly chests: InstanceType<typeof everyOneUpCellUI>[] = []

  override init() {
    super.init()
    const { ui } = this
    fill(ui.airBox, 'spark')
    ui.btnTab.selectHandler = (group: number) => {
      this.group = group
    }
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.everyOneUpModule.getEveryOneUpInfo()
  }
  /**
   * Makes one chest cell and starts its shaking; its contents and place are set in `draw`.
   */
  private addChest() {
    const chest = this.ui.cellBox.ac(new everyOneUpCellUI())
    const { imgIcon, redImg } = chest
    const half = imgIcon.width / 2
    // Turns the icon about its middle instead of its corner. Moving it by the same half, 42 for a
    // width of 84, keeps it where the layout put it.
    imgIcon.pivot.set(half, half)
    imgIcon.x += half
    imgIcon.y += half
    live(imgIcon, (beat) => {
      const step = beat % REST
      // The red dot is read at each beat, so the shaking starts and stops as `draw` changes it.
      imgIcon.rotation = redImg.visible && step < SHAKE ? [-12, 12, -8, 0][step]! : 0
    })
    return chest
  }
  override draw() {
    const { ui } = this
    const { info } = db
    if (!info) return
    drawTimeLeft(ui.timeLb, DB.ins.activityNewDB.endOf(PC.EVERYONE_UP))
    ui.starNum.text = String(info.star)
    const groups = db.getTasks()
    ui.btnTab.dataSource = groups
    ui.btnTab.selectedIndex = this.group
    // A tab without a group gives an empty list.
    ui.list.dataSource = groups[this.group]?.rows ?? []

    const boxes = db.getBoxes()
    // Cells beyond the present number of chests are hidden, not removed, so they can serve again.
    for (const [i, chest] of this.chests.entries()) chest.visible = i < boxes.length
    for (const [i, box] of boxes.entries()) {
      this.chests[i] ??= this.addChest()
      const chest = set(this.chests[i], onBridge(i, boxes.length))
      const { need, state, boxIcon } = box
      // Compares stars alone, so a chest stays lit after it has been opened, whereas the red dot
      // goes out.
      const isReached = info.star >= need
      chest.imgIcon.skin = `everyOneUp_json.${boxIcon[state === 'done' ? 1 : 0]}`
      chest.imgBg.skin = isReached ? 'everyOneUp_json.img_boxBg_2' : 'everyOneUp_json.img_boxBg_1'
      chest.starNum.text = `x${need}`
      chest.starNum.color = isReached ? GOLD : PALE
      chest.redImg.visible = state === 'take'
      const has = StringUtils.getColorHtmlString2(info.star, isReached ? ENOUGH : MISSING)
      // Set anew at each drawing, because the handler holds this box and the star count of this
      // moment.
      chest.setClickHandler(() => tapPrize(box, `累积星星达到${need}后，可领取奖励(${has}/${need})`))
    }
  }
}
