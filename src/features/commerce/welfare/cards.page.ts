/*
 * Fills the card pages and wires their taps. Opening a tab asks the server modules for the state
 * of its cards, except on the life card page, and draw shows what the store holds at that moment,
 * with empty lists and zeros where nothing has come yet. For the month and permanent cards the
 * rewards come from the tables and the claim marks from fuliDB. The buttons get rows built by
 * monthCard, foreverCard, weekCard and lifeCards, so what a tap does is decided there.
 */
import { TimeUtils } from '#base'
import { drawItem } from '#cells/draw-item'
import { film } from '#cells/films'
import { drawRate } from '#cells/goals'
import { drawSale } from '#cells/sale.layout'
import { SALES } from '#features/commerce/vip/vip.module'
import { page } from '#framework/live'
import type { Component } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, isSold, setButton } from '#play'
import { DB, type Item } from '#state'
import { foreverCard, lifeCards, monthCard, weekCard } from './cards'
import {
  CardForLifeViewUI,
  drawLifeCard,
  ForeverCardViewUI,
  GloryMonthCardUI,
  monthcardNewViewUI,
  SupermeMonthCardUI,
  WeekCardMainViewUI,
} from './cards.layout'
import { MONTH, SUPREME } from './welfare.store'
import { getLifetimeCard, getMonthlyCard } from './welfare.tables'

const db = DB.ins.fuliDB
const DAY = 86_400
/**
 * Takes claim flags as the store has them: undefined, false and 0 hide the controls, while an
 * empty array would still show them.
 */
const show = (isShown: unknown, ...controls: Component[]) => {
  for (const control of controls) control.visible = !!isShown
}

const toVip = () => ModuleMgr.vipModule.askVipView(SALES.vip)
/** What a card brings, and whether the player has it. */
const partsOf = (...parts: [when: string, items: Item[], isTaken: unknown][]) =>
  parts.flatMap(([when, items, isTaken]) => (items.length ? { when, items: marked(items, isTaken) } : []))

/** The month card, the supreme one, and the card for good. */
export class monthcardNewView extends page(monthcardNewViewUI) {
  override init() {
    super.init()
    const { ui } = this
    ui.tipsS3.setClickHandler(toVip)
    for (const [i, way] of [ui.normalHelp, ui.superHelp, ui.foreverHelp].entries()) way.setClickHandler(() => mvc.open('CardAloneView', i))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.fuliModule.requestMonthCardInfo()
    // Needed beside the month cards, because this page also draws the permanent card, which is
    // sold only while the supreme one runs.
    ModuleMgr.fuliModule.requestForeverCard()
  }
  override draw() {
    const { ui } = this
    this.drawMonth()
    this.drawSupreme()
    this.drawForever()
    setButton(ui.normalBtn, monthCard(MONTH))
    setButton(ui.superBtn, monthCard(SUPREME))
    drawSale(ui.foreverBtn, foreverCard())
  }
  private drawTerm(type: number, flag: Component, left: InstanceType<typeof monthcardNewViewUI>['leftN'], tips: typeof left) {
    const { endTime = 0, recharge = 0 } = db.getMonthCardData(type) ?? {}
    const { rmb = 0 } = getMonthlyCard(type) ?? {}
    const runs = db.checkMonthCard(type)
    show(runs, flag, left)
    show(!runs, tips)
    // Whole days, rounded down: 200000 seconds left reads 剩余2天, and the last day reads 剩余0天. A
    // card that isn't running counts to 0, with its label hidden above.
    countdown(left, runs ? endTime : 0, (seconds) => `剩余${Math.floor(seconds / DAY)}天`)
    tips.text = `累充${rmb}元可激活\n(${recharge}/${rmb})`
  }
  private drawMonth() {
    const { ui } = this
    this.drawTerm(MONTH, ui.flagN, ui.leftN, ui.tipsN1)
    drawItem(ui.itemN1, getMonthlyCard(MONTH)?.dailyReward[0])
    show(db.getMonthCardData(MONTH)?.dailyReward, ui.imgGetN1, ui.imgMaskN1)
  }
  private drawSupreme() {
    const { ui } = this
    this.drawTerm(SUPREME, ui.flagS, ui.leftS, ui.tipsS1)
    const { firstReward1 = [], firstReward2 = [], dailyReward = [] } = getMonthlyCard(SUPREME) ?? {}
    const card = db.getMonthCardData(SUPREME)
    drawItem(ui.itemS1, firstReward1[0])
    drawItem(ui.itemS2, firstReward2[0])
    drawItem(ui.itemS3, dailyReward[0])
    show(card?.firstReward, ui.imgGetS1, ui.imgMaskS1)
    // The store's intervalReward tells whether the table's firstReward2, the reward of the next
    // day, was claimed. The names differ, so the pairs have to be kept by hand.
    show(card?.intervalReward, ui.imgGetS2, ui.imgMaskS2)
    show(card?.dailyReward, ui.imgGetS3, ui.imgMaskS3)
  }
  private drawForever() {
    const { ui } = this
    const { firstReward1 = [], getTime1 = [], dailyReward = [] } = getLifetimeCard(1) ?? {}
    const card = db.foreverCardInfo
    ui.listF1.dataSource = firstReward1
    ui.listF2.dataSource = getTime1
    drawItem(ui.itemF1, dailyReward[0])
    ui.tipsF1.text = db.checkMonthCard(SUPREME) ? '' : '激活至尊月卡后可购买'
    ui.tipsF2.text = card?.isBuy ? '已领取' : '立即获得'
    show(card?.isBuy, ui.imgGetF1, ui.imgMaskF1)
    // These marks don't follow the order of the lists: F2 lies on the daily cell and F3 on the
    // next-day list, hence the daily flag here and the interval flag below.
    show(card?.dailyReward, ui.imgGetF2)
    show(card?.intervalReward, ui.imgGetF3)
  }
}

/** A card that runs for a month, alone. */
const monthPage = (layout: typeof GloryMonthCardUI, type: number, glow: string) =>
  class extends page(layout) {
    override init() {
      super.init()
      this.ui.goLab.setClickHandler(toVip)
      film(this.ui.effectBox, 'glow', glow, { scale: 1.2 })
    }
    override onTabOpen() {
      super.onTabOpen()
      ModuleMgr.fuliModule.requestMonthCardInfo()
    }
    override draw() {
      const { ui } = this
      const { rmb = 0, firstReward1 = [], firstReward2 = [], dailyReward = [] } = getMonthlyCard(type) ?? {}
      const card = db.getMonthCardData(type)
      const runs = db.checkMonthCard(type)
      // partsOf leaves out a group without items, so a card whose table row has just a daily
      // reward shows one caption instead of three.
      ui.rewardList.dataSource = partsOf(
        ['立即获得', firstReward1, card?.firstReward],
        ['次日获得', firstReward2, card?.intervalReward],
        ['每日获得', dailyReward, card?.dailyReward],
      )
      ui.descLab.text = runs ? '月卡已生效，每日可领取奖励' : `任意累计充值达到${rmb}元后，即可激活`
      countdown(ui.timeLab, runs ? (card?.endTime ?? 0) : 0, (left) => `剩余${TimeUtils.format6(left)}可领取`)
      // The recharge bar and the time left take turns: the bar until the card runs, the time from
      // then on.
      show(!runs, ui.bottomBox)
      show(runs, ui.timeLab)
      drawRate(ui, card?.recharge ?? 0, rmb)
      show(type === SUPREME, ui.goLab)
      drawSale(ui.opBtn, monthCard(type))
    }
  }
export class GloryMonthCard extends monthPage(GloryMonthCardUI, MONTH, 'UI2012_1') {}
export class SupermeMonthCard extends monthPage(SupermeMonthCardUI, SUPREME, 'UI2008_2') {}
/** The card for good, alone. */
export class ForeverCardView extends page(ForeverCardViewUI) {
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.fuliModule.requestForeverCard()
  }
  override draw() {
    const { ui } = this
    const { firstReward1 = [], getTime1 = [], dailyReward = [] } = getLifetimeCard(1) ?? {}
    const card = db.foreverCardInfo
    ui.rewardList.dataSource = partsOf(
      ['立即获得', firstReward1, card?.isBuy],
      ['次日获得', getTime1, card?.intervalReward],
      ['每日获得', dailyReward, card?.dailyReward],
    )
    ui.descLab.text = card?.isBuy || db.checkMonthCard(SUPREME) ? '一次购买，永久每日可领' : '激活至尊月卡后可购买'
    // These come with the layout shared with the month cards. This page shows no term, recharge
    // goal or VIP line, so they are hidden at each draw.
    show(false, ui.goLab, ui.bottomBox, ui.timeLab)
    drawSale(ui.opBtn, foreverCard())
  }
}

/**
 * Copies each item before adding the state, so the lists held by the tables and the store stay
 * unmarked. partsOf stands above this constant but calls it only from draw, when it has been set.
 */
const marked = (items: { id: number; num: number }[], isTaken: unknown) =>
  items.map((one) => ({ ...one, state: isTaken ? ('taken' as const) : undefined }))
/** Two cards that pay for some days. */
export class WeekCardView extends page(WeekCardMainViewUI) {
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.fuliModule.getWeekInfo()
  }
  override draw() {
    const { ui } = this
    const places = [
      [db.weekInfo, ui.type1Box1, ui.type1Box2, ui.typeLb1, ui.typeBtn1],
      [db.superWeekInfo, ui.type2Box1, ui.type2Box2, ui.typeLb2, ui.typeBtn2],
    ] as const
    for (const [card, atOnce, daily, left, button] of places) {
      // Either card may be absent from the store; its half of the page is then left as it is, and
      // the other is still drawn.
      if (!card) continue
      atOnce.dataSource = marked(card.reward1, card.isBuy)
      daily.dataSource = marked(card.reward2, card.todayIsGet)
      // A card of 7 days with 1 collected has 6 left and reads 剩余6天可领取. At 0 the line is emptied,
      // and weekCard words the button 已领完.
      const days = card.day - card.getDay
      left.text = card.isBuy && days ? `剩余${days}天可领取` : ''
      drawSale(button, weekCard(card))
    }
  }
}

/** Four cards for good. */
export class CardForLifeView extends page(CardForLifeViewUI) {
  override draw() {
    const { ui } = this
    // Rows are matched to these by index, so lifeCards may return four at most, in the order of
    // LIFE.
    const places = [ui.item1, ui.item2, ui.item3, ui.item4]
    for (const [i, card] of lifeCards().entries()) {
      drawLifeCard(places[i]!, i, card)
      // A card in state open has its price on the button, so it appears only while isSold() holds.
      // Cards in other states stay visible either way.
      places[i]!.visible = card.state !== 'open' || isSold()
    }
  }
}
