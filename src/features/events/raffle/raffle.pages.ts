import { StringUtils, TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { follow } from '#cells/motion'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, setButton, tellItem } from '#play'
import { DB, tip } from '#state'
import { Drum, SLOTS } from './drum'
import { drawDay, LuckEveryDayViewUI, LuckRewardOnLineViewUI, LuckRewardWeekViewUI } from './pages.layout'
import { drawSlot, LuckRewardTab1UI } from './raffle.layout'
import { recordLine } from './records'

const HELP = 109_001
/** The pot grows all the time; who else has won what, and what is left, changes more slowly. */
const POT = 3000
const NEWS = 30_000
const db = DB.ins.luckRewardDB
const module = ModuleMgr.luckRewardModule
const told = (words: string) => `活动剩余时间：${StringUtils.getColorHtmlString2(words, '#91FBCA')}`

/** The drum with its eight prizes. */
export class LuckRewardTab1 extends page(LuckRewardTab1UI) {
  private drum!: Drum
  override init() {
    super.init()
    const { ui } = this
    this.drum = new Drum(ui)
    ui.oneBtn.setClickHandler(() => this.onClickDraw(1))
    ui.tenBtn.setClickHandler(() => this.onClickDraw(10))
    ui.recordBtn.setClickHandler(() => mvc.open('LuckRewardRecordView'))
    ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    module.drawn.skipBy(ui.checkBox)
  }
  override onTabOpen() {
    super.onTabOpen()
    this.drum.rest()
    module.drawn.play = ({ rewards }, end) => this.drum.draw(db.slotOf(rewards), end)
    this.every(POT, module.getRewardPool)
    this.every(NEWS, () => void (module.drawn.isBusy || module.getInfo())) // else the news tell where the light is still to rest
    module.getInfo()
  }
  override onTabClose() {
    super.onTabClose()
    module.drawn.close()
    this.drum.stop()
  }
  private onClickDraw(count: 1 | 10) {
    if (module.drawn.isBusy) return
    const { cost, isEnough, refusal } = db.getPrice(count)
    if (!refusal) return module.draw(count)
    if (!isEnough) tellItem({ id: cost.id, num: 1 })
    tip(refusal)
  }
  override draw() {
    const { info } = db
    if (!info) return
    const { ui } = this
    const slots = db.getSlots()
    for (const n of SLOTS) {
      const slot = slots.find(({ id }) => id === n)
      ui[`item${n}`].visible = !!slot
      if (!slot) continue
      const { reward, tag, rewardType, rewardIcon } = slot
      drawSlot(ui[`item${n}`], { item: reward[0]!, grade: tag, icon: rewardType === 1 ? rewardIcon : undefined })
      ui[`item${n}`].setClickHandler(() => module.drawn.skip() || tellItem(reward[0]!))
    }
    countdown(ui.timeLb, info.endTime, (left) => told(TimeUtils.format5(left)), told('已结束'))
    follow(ui.numLb, db, info.jackpot, (value) => {
      ui.numLb.value = Math.round(value)
    })
    ui.drawNumLb.text = `今日玉币夺宝剩余次数：${StringUtils.getColorHtmlString2(info.remainTimes, '#91FBCA')}`
    const prices = [
      [ui.itemImg1, ui.itemLb1, db.getPrice(1)],
      [ui.itemImg2, ui.itemLb2, db.getPrice(10)],
    ] as const
    for (const [icon, label, { cost, isEnough }] of prices) {
      icon.skin = ImgUrlUtil.getMiddleItemById(cost.id)
      label.text = isEnough ? String(cost.num) : StringUtils.getColorHtmlString2(cost.num, '#FF8E85')
    }
    const tickets = DB.ins.bagDB.getItemNumById(db.ticket)
    ui.oneBtn.showPoint = tickets > 0
    ui.tenBtn.showPoint = tickets >= 10
    ui.oneBtn.gray = ui.tenBtn.gray = module.drawn.isBusy
    ui.recordList.dataSource = info.serverRecords.map((one) => recordLine(one, true)).reverse()
  }
}

/** A gift for each day on which the player comes. */
export class LuckRewardTab2 extends page(LuckRewardOnLineViewUI) {
  override init() {
    super.init()
    this.ui.btn.setClickHandler(() => {
      const due = db.getDue()
      if (due.length) module.onLineReward(due)
      else tip('暂无可领取奖励')
    })
  }
  override draw() {
    const { ui } = this
    const days = db.onLineInfo
    const items = [ui.item1, ui.item2, ui.item3, ui.item4, ui.item5, ui.item6, ui.item7]
    for (const [i, item] of items.entries()) {
      const day = days[i]
      item.visible = !!day
      if (!day) continue
      drawDay(item, { ...day, stage: day.state === 'done' ? 1 : day.state === 'take' ? 0 : -1 })
      item.btn.setClickHandler(day.tap)
    }
    ui.btn.showPoint = db.onLineRed()
    ui.btn.gray = !db.onLineRed()
  }
}

export class LuckRewardTab3 extends page(LuckEveryDayViewUI) {
  override draw() {
    this.ui.list.dataSource = db.everyInfo
  }
}

export class LuckRewardTab4 extends page(LuckRewardWeekViewUI) {
  override draw() {
    const { ui } = this
    const cards = db.getWeeks()
    for (const [i, item] of [ui.week, ui.superWeek].entries()) {
      const card = cards[i]
      item.visible = !!card
      if (!card) continue
      item.cardImg.skin = i ? 'luckReward_json.week2' : 'luckReward_json.week1'
      item.list1.dataSource = card.reward1
      item.list2.dataSource = card.reward2
      item.dayLb.text = `每日可领(${card.taken ?? 0}/${card.day}天)`
      setButton(item.btn, card)
    }
    const both = db.getBoth()
    ui.btnBoth.visible = !!both
    if (both) setButton(ui.btnBoth, both)
  }
}
