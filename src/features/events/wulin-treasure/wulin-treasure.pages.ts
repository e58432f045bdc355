import { TimeUtils } from '#base'
import { priceTag } from '#features/recruit/card-table/draw-bar'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, pay, tellItem } from '#play'
import { DB, GD } from '#state'
import { drawTimeLeft, GoodCard, NamedPack, prizePage, TaskLine } from '#windows/prize-win'
import { Leaps, POSTS } from './leaps'
import { drawPost, WuLinTreasureViewUI } from './wulin-treasure.layout'
import './wulin-treasure.module'

const HELP = 108_001
const db = DB.ins.wulinTreasureDB
const module = ModuleMgr.wulinTreasureModule
const keys = () => GD.Value_WulinKey
const end = () => db.info?.endTime

export class WuLinTreasureView extends page(WuLinTreasureViewUI) {
  private leaps!: Leaps

  override init() {
    super.init()
    const { ui } = this
    this.leaps = new Leaps(ui)
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.pondImg.setClickHandler(module.drawn.skip)
    ui.btnExplore.setClickHandler(() => {
      if (!module.drawn.isBusy) pay(db.cost, module.getWuLinTProbe)
    })
    module.drawn.skipBy(ui.checkBox)
  }
  override onTabOpen() {
    module.drawn.play = ({ post }, end) => this.leaps.run(post, end)
    super.onTabOpen()
  }
  override onTabClose() {
    super.onTabClose()
    module.drawn.close()
  }
  override draw() {
    const { info, board } = db
    if (!info || !board) return
    const { ui } = this
    drawTimeLeft(ui.timeLb, end())
    // The server's next board may be known before he has landed on this one.
    if (!module.drawn.isBusy)
      for (const n of POSTS) {
        const prize = board.prizes[n - 1]!
        drawPost(ui[`post${n}`], prize, info.openedBoxes.includes(n))
        ui[`post${n}`].item.setClickHandler(() => module.drawn.skip() || tellItem(prize))
      }
    ui.roundLb.text = `第${info.round}轮`
    ui.timesLb.text = `已探索${info.exploreTime}次`
    countdown(ui.refreshLb, info.keyNextRefreshTime, (left) => `${TimeUtils.format4(left)}后恢复`)
    const { icon, text } = priceTag(db.cost[0]!)
    ui.iconKey.skin = icon
    ui.txtKey.text = `探索 ${text}`
    ui.btnExplore.showPoint = db.checkProbeRed()
  }
}
/** Its tasks begin anew each day. */
export class WuLinTreasureTaskView extends prizePage(TaskLine, { coin: keys, lines: db.getTaskList }) {
  override onTabOpen() {
    super.onTabOpen()
    module.getWuLinTTask()
  }
  override draw() {
    super.draw()
    const midnight = DB.ins.serverTimeDB.getZeroTime() / 1000
    this.ui.timeBox.visible = true
    countdown(this.ui.timeLb, midnight, (left) => `任务刷新时间：${TimeUtils.format4(left)}`, '任务刷新时间：00:00:00')
  }
}
export class WuLinTreasureGiftView extends prizePage(NamedPack, { coin: keys, lines: db.getGiftList }) {}
export class WuLinTreasureShopView extends prizePage(GoodCard, { end, coin: () => GD.Value_WulinScore, lines: db.getGoodsList }) {}
