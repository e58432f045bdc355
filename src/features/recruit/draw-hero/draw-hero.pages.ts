import { StringUtils } from '#base'
import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { greet } from '#features/recruit/card-table/host'
import { page } from '#framework/live'
import { mvc } from '#mvc'
import { setButton } from '#play'
import { getFighter } from '#play/players'
import { DB } from '#state'
import { drawTimeLeft, GiftLine, GoodCard, prizePage, TaskLine } from '#windows/prize-win'
import { DrawGenTab1UI, DrawGenTab2UI } from './draw-hero.layout'
import './draw-hero.store'

const db = DB.ins.drawGenDB
const end = () => db.info?.endTime

export class DrawGenTab1 extends page(DrawGenTab1UI) {
  override init() {
    super.init()
    this.ui.oneBtn.setClickHandler(() => db.draw(1))
    this.ui.tenBtn.setClickHandler(() => db.draw(10))
  }
  override draw() {
    const { ui } = this
    const hero = getFighter(db.tab?.hero ?? 0)
    greet(ui.stage, hero?.modelId)
    ui.nameLb.text = hero?.name ?? ''
    drawTimeLeft(ui.timeLb, end())
    ui.jadeLb.text = `今日剩余玉币招募次数：${StringUtils.getColorHtmlString2(`${db.jadeTimes}次`, '#6dc9a4')}`
    drawPrices(ui, priceTag(db.costOf(1).cost), priceTag(db.costOf(10).cost))
    ui.sides.dataSource = [
      { icon: 'drawGen_json.pool', name: '奖池', tap: () => mvc.open('DrawGenPreView') },
      { icon: 'drawGen_json.records', name: '记录', tap: () => mvc.open('DrawGenRecordView') },
    ]
  }
}

export class DrawGenTab2 extends page(DrawGenTab2UI) {
  override draw() {
    const { ui } = this
    const step = db.getPassStep()
    ui.bg.skin = `drawGen/bg/${db.pass?.pic}.jpg`
    drawTimeLeft(ui.timeLb, end())
    ui.lb.text = step.words
    ui.list.dataSource = step.items
    setButton(ui.btn, step)
    if (step.isLast && step.state === 'shut') ui.btn.gray = false // the best prize goes on calling
    ui.sides.dataSource = [
      { icon: 'drawGen_json.stages', name: '阶段', tap: () => mvc.open('DrawGenPreView2') },
      { icon: 'drawGen_json.tasks', name: '任务', tap: () => mvc.open('DrawGenIngetrlGiftView') },
    ]
  }
}

export class DrawGenTab3 extends prizePage(GoodCard, {
  title: '聚宝兑换',
  end,
  coin: () => db.drawShopInfo[0]?.price.id ?? 0,
  lines: () => db.drawShopInfo,
}) {}
export class DrawGenTab4 extends prizePage(TaskLine, { title: '聚宝累抽', end, lines: () => db.drawTaskInfo }) {}
export class DrawGenTab5 extends prizePage(GiftLine, { title: '聚宝礼包', end, lines: () => db.drawGiftInfo }) {}
