/*
 * Shows the ring of treasures with what is won, the points and the two draw buttons, all read from
 * the store at each redraw. A tap on a button passes the store's refusal check and then goes to
 * the module, whose answer is played by the ring before the win is shown and booked. The screen
 * lends the module that animation when it opens and ends it when it closes.
 */
import { StringUtils } from '#base'
import { drawItem } from '#cells/draw-item'
import { celebrate } from '#cells/feast'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawPrices } from '#features/recruit/card-table/draw-bar'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { tellItem } from '#play'
import { DB, PC, tip } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { Ring } from './ring'
import { ActiveRollViewUI, SLOTS } from './rotary-table.layout'
import { TEN } from './rotary-table.store'

const HELP = 350_001
const db = DB.ins.actRollDB
const module = ModuleMgr.actRollModule

export class ActiveRollView extends panel(ActiveRollViewUI) {
  static NAME = 'ActiveRollView'
  static ID = PC.ACTIVE_ROLL
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  private ring?: Ring

  override init() {
    super.init()
    const { ui } = this
    celebrate(ui, 'spark')
    this.ring = new Ring(ui)
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.oneBtn.setClickHandler(() => this.onDraw(1))
    ui.tenBtn.setClickHandler(() => this.onDraw(TEN))
  }
  override onOpen() {
    super.onOpen()
    // The light stops at the last id won, as a place counted from 1: for ids 3 and 7 in a table
    // numbered from 1, that is place 7.
    module.drawn.play = ({ subId }, end) => this.ring!.draw(1 + db.getSlots().findIndex(({ id }) => id === subId.at(-1)), end)
    module.getActRollInfo()
  }
  override onClose() {
    super.onClose()
    module.drawn.close()
    this.ring?.stop()
  }
  private onDraw(times: number) {
    if (module.drawn.isBusy) return
    const why = db.refusal(times)
    if (why) tip(why)
    else module.draw(times)
  }
  override draw() {
    const { ui } = this
    const { info } = db
    if (!info) return
    drawTimeLeft(ui.timeLb, DB.ins.activityNewDB.endOf(PC.ACTIVE_ROLL))
    const slots = db.getSlots()
    for (const n of SLOTS) {
      const { item, imgGet } = ui[`slot${n}`]
      const { reward: [prize] = [], isWon = false } = slots[n - 1] ?? {}
      drawItem(item, prize)
      item.gray = imgGet.visible = isWon
      // A tap during a draw skips the light; details open only when there was nothing to skip.
      item.setClickHandler(() => !module.drawn.skip() && prize && tellItem(prize))
    }
    // The first treasure not yet won is the greatest left, as the table starts with the greatest.
    // Once all are won it falls back to the first.
    const grand = (slots.find(({ isWon }) => !isWon) ?? slots[0])?.reward[0]
    ui.grandImg.skin = ImgUrlUtil.getMiddleItemById(grand?.id)
    ui.grandImg.setClickHandler(() => !module.drawn.skip() && grand && tellItem(grand))
    ui.scoreLb.text = `我的积分：${info.score}`
    const price = (cost = 0) => {
      const isEnough = info.score >= cost
      return { icon: '', text: `积分 ${StringUtils.getColorHtmlString2(cost, isEnough ? '#6dc9a4' : '#ff8e85')}`, isEnough, isFree: false }
    }
    const [one, ten] = db.actCostArr
    drawPrices(ui, price(one), price(ten))
    // Gray is only a look: the tap still reaches onDraw, which tells the reason.
    ui.oneBtn.gray = !!db.refusal(1)
    ui.tenBtn.gray = !!db.refusal(TEN)
  }
}
