/*
 * Draws the main cart screen and the offer of the card for free raises. Each draw reads the store
 * afresh, while taps send requests through the module, whose events come back as tips. Unlocking
 * and raising share buy, which checks quality and price again after the player's answer. The store
 * and the module are picked up while loading, so the module must be registered before these views
 * are imported.
 */
import { TimeUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, GlobalFuc, pay, prepareFight, recharge, yuanOf } from '#play'
import { DB, getItemNew, type Item, PC, tip } from '#state'
import { EscortPrivilegeViewUI } from './carts.layout'
import { EscortMainViewUI } from './escort.layout'
import { type Cart, escortRows, getEscort, hasLineup } from './escort.store'
import { jolt, Road } from './road'

const db = DB.ins.escortDB
const module = ModuleMgr.escortModule
const HELP = 303_001
/**
 * Matches car1 to car5 in the layout and the store's showCarNum; the numbers have to change
 * together.
 */
const SLOTS = [1, 2, 3, 4, 5] as const
const MARKS = [0, 1, 2, 3, 4] as const
/**
 * The store puts at most two own carts on the road, and puts them first, so only these slots need
 * a head.
 */
const HEADS = [1, 2] as const

/** Names the cart and its price, and asks. What the question was about may be had by the time of the answer, or cost more: then it asks anew. */
const buy = (word: string, next: () => number, costOf: (quality: number) => Item | undefined, once: string, send: () => void) => {
  const quality = next()
  const cost = costOf(quality)
  // No row means nothing to buy, as when the best quality is reached or the wanted one is already
  // had.
  if (!cost) return
  // What is free needs no question.
  if (!cost.num) return send()
  const question = `是否消耗${cost.num}${getItemNew(cost.id)?.name ?? '货币'}${word}${getEscort(quality)?.name ?? ''}？`
  const isSame = () => next() === quality && costOf(quality)?.num === cost.num
  // If quality or price has changed meanwhile, buy starts over with fresh figures: a price of 30
  // that fell to 24 is asked about again. Calling send bare means that it has to work without its
  // object.
  pay([cost], () => (isSame() ? send() : buy(word, next, costOf, once, send)), { ask: question, once })
}

/** The road with the carts on it, and beneath it the cart that goes next. */
export class EscortMainView extends panel(EscortMainViewUI) {
  static NAME = 'EscortMainView'
  static ID = PC.ESCORT
  override lv = MvcConst.VIEW_LV_1
  /** The quality to which the tabs were turned last. */
  private turnedTo = 0
  /**
   * Tap handlers are set once, but the carts change; a tap looks here for the cart that was drawn
   * last in its slot.
   */
  private readonly shown: (Cart | undefined)[] = []
  override initialize() {
    this.setUIRes('escort/bg/road.jpg') // else the carts would begin in the dark
    for (const { Quality } of escortRows()) this.setUIRes(`escort_json.car${Quality}`)
  }
  override init() {
    super.init()
    const { ui } = this
    const road = ui.roadBox.addChild(new Road())
    // Half a piece to the left, so that the road lies evenly about the box's origin.
    road.x = -road.pieces[0]!.width / 2
    for (const n of SLOTS) {
      const slot = ui[`car${n}`]
      // Each slot passes a different number, from 37 to 185.
      jolt(slot.carImg, slot.dustImg, n * 37)
      slot.setClickHandler(() => this.shown[n - 1] && mvc.open('EscortDetailView', this.shown[n - 1]!))
    }
    // Elsewhere the quality is taken as tab index plus one, so the rows must come in order of
    // quality from 1, and no name may hold a comma.
    ui.tab.labels = escortRows()
      .map(({ name }) => name)
      .join(',')
    ui.txtDiscount.text = `每天${db.discountCostTime}点后解锁粮车消耗降低`
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.lbAct.setClickHandler(() => mvc.open('EscortPrivilegeView'))
    ui.btnArray.setClickHandler(() => prepareFight(BattleType.ESCORT))
    ui.btnEscort.setClickHandler(() => mvc.open('EscortCarView'))
    ui.btnRob.setClickHandler(() => mvc.open('EscortRobView'))
    ui.btnRank.setClickHandler(() => mvc.open('EscortRankView'))
    ui.btnReport.setClickHandler(() => db.escortMainInfo && mvc.open('EscortReportView', db.escortMainInfo.battlerecords))
    // Membership is checked before the lineup. The true lets the main story's lineup do when there
    // is none for helping.
    ui.btnInvite.setClickHandler(() => {
      if (!db.canAssistance()) tip('请先加入军团')
      else if (!hasLineup(BattleType.ESCORT_ASSIST, true)) tip('请先布阵助战队伍')
      else mvc.open('EscortAssistanceView')
    })
    ui.btn_escort.setClickHandler(() => module.sendGoEscort())
    ui.btnUnlock.setClickHandler(() => this.unlock())
    // A function, not a number: buy has to learn the next quality again when the answer comes.
    const next = () => (db.escortMainInfo?.nowQuality ?? 0) + 1
    ui.btn_raise.setClickHandler(() => buy('升级', next, () => db.raiseCost(), 'escortRaise', module.sendRaiseCar))
  }
  override onOpen() {
    super.onOpen()
    mvc.on('ESCORT_UNLOCK_CAR', this.tellUnlocked, this)
    mvc.on('ESCORT_RAISE_CAR', this.tellRaised, this)
    module.sendMainInfo()
    // Opening the screen counts as having heard of the waiting runs; the store sets its flag again
    // when their number rises.
    module.setShowEscortTimesRp(false)
  }
  private tellUnlocked = (quality: number) => tip(`${getEscort(quality)?.name ?? ''}已解锁`)
  private tellRaised = (quality: number) => tip(`已升级为${getEscort(quality)?.name ?? ''}`)
  private unlock() {
    const quality = this.ui.tab.selectedIndex + 1
    const { unlockQuality } = db.escortMainInfo ?? {}
    if (unlockQuality === undefined) return
    // Qualities are unlocked one at a time: with 1 unlocked, tab 3 gets a tip that names quality
    // 2.
    if (quality > unlockQuality + 1) tip(`需要先解锁${getEscort(quality - 1)?.name ?? '上一级镖车'}`)
    else {
      // Turns to 0 once the cart is unlocked, which ends an open purchase, as long as no row has
      // quality 0.
      const next = () => (quality > (db.escortMainInfo?.unlockQuality ?? 0) ? quality : 0)
      buy('解锁', next, (cart) => db.unlockCost(cart), 'escortUnlock', module.sendUnlockcCar)
    }
  }

  override draw() {
    const { ui } = this
    const { nowQuality = 0 } = db.escortMainInfo ?? {}
    // Only a change of quality turns the tabs; otherwise each redraw would undo the player's own
    // choice.
    if (nowQuality && nowQuality !== this.turnedTo) {
      this.turnedTo = nowQuality
      ui.tab.selectedIndex = nowQuality - 1
    }
    ui.actBox.visible = DB.ins.showActivity() && !db.isActPrivilege()
    ui.btnEscort.showPoint = db.checkMyCarAward()
    ui.btnRob.showPoint = db.checkRobCar()
    ui.btnArray.showPoint = db.checkArray()
    ui.btn_escort.showPoint = db.checkEscortTimesRp()
    this.drawRoad()
    this.drawQuality()
  }
  private drawRoad() {
    const { ui } = this
    const carts = db.getShowCarInfo()
    const { playerId, head } = DB.ins.playerInfo
    for (const n of SLOTS) {
      const cart = carts[n - 1]
      // Stored even when undefined, so a tap on an emptied slot opens nothing.
      this.shown[n - 1] = cart
      const slot = ui[`car${n}`]
      slot.visible = !!cart
      if (!cart) continue
      slot.carImg.skin = `escort_json.car${cart.quality}`
      slot.robbedBox.visible = cart.robberyPlayerIds.length > 0
    }
    for (const n of HEADS) {
      const isOwn = carts[n - 1]?.playerId === playerId
      ui[`headBox${n}`].visible = isOwn
      if (isOwn) headOf(ui[`head${n}`]).setDateByHead(head, playerId)
    }
    ui.noCarBox.visible = !carts.length
  }
  /** The kind of cart to which the tabs are turned, and what can be done about it. */
  private drawQuality() {
    const { ui } = this
    const quality = ui.tab.selectedIndex + 1
    const row = getEscort(quality)
    if (row) {
      ui.imgCar.skin = `escort/bg/escortCarImg_${quality}.png`
      ui.txtTime.text = `押运时间：${row.time}分钟`
      ui.list.dataSource = GlobalFuc.showReward2(row.reward1, false)
    }
    const { nowQuality = 0, unlockQuality = 0, remainTimes = 0, nextRefRobberyTime = 0 } = db.escortMainInfo ?? {}
    const isTold = !!db.escortMainInfo
    // Marks the current quality, whatever the name suggests: quality 3 shows lock_2 alone.
    for (const mark of MARKS) ui[`lock_${mark}`].visible = mark === nowQuality - 1
    const isNow = quality === nowQuality
    const isLocked = quality > unlockQuality
    ui.unlockBox.visible = isTold && quality >= nowQuality
    ui.txtTimes.text = `押运次数：${remainTimes}/${db.maxEscortTimes}`
    // Milliseconds are rounded up to whole seconds, so the count doesn't end before the run is
    // restored.
    countdown(ui.txtRecover, Math.ceil(nextRefRobberyTime / 1000), (left) => `(接取次数恢复时间：${TimeUtils.format1(left)})`)
    ui.startBox.visible = isNow
    ui.lbStart.text = remainTimes > 0 ? '可以出发' : '等待次数恢复'
    const cost = db.raiseCost()
    // Without a cost there is no better cart, and the box for raising stays away.
    ui.raiseBox.visible = isNow && !!cost
    ui.imgCost.skin = ImgUrlUtil.getMiddleItemById(cost?.id)
    ui.imgCost.visible = !!cost?.num
    ui.txtCost.text = cost?.num ? String(cost.num) : '免费'
    // The card plays no part here: unlocking costs the full or the evening price, and only raising
    // can be free.
    const price = db.unlockCost(quality)
    // The current quality may itself be locked, and then starting goes before unlocking. With 3
    // current and 3 unlocked, tab 3 can start, tab 4 offers the unlocking and tab 2 gets the note.
    ui.lockBox.visible = isTold && !isNow && isLocked
    ui.imgUnlock.skin = ImgUrlUtil.getMiddleItemById(price?.id)
    ui.txtUnlock.text = String(price?.num ?? '')
    ui.noteLb.text = !isTold || isNow || isLocked ? '' : '已解锁，接取粮车时有机会遇到'
  }
}

/** Offers the card that lets carts be raised for nothing. */
export class EscortPrivilegeView extends panel(EscortPrivilegeViewUI) {
  static NAME = 'EscortPrivilegeView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnGet.setClickHandler(() => {
      // Without a charge id the button merely closes the view, and its label below names no price.
      if (db.privilegConf?.chargeId) recharge(db.privilegConf.chargeId)
      this.close()
    })
  }
  override draw() {
    const { ui } = this
    const { reward = [], chargeId = 0, describe = '' } = db.privilegConf ?? {}
    ui.posterLb.text = '押运特权'
    ui.noteLb.text = describe
    ui.list.dataSource = GlobalFuc.showReward2(reward, false)
    ui.btnGet.label = chargeId ? `${yuanOf(chargeId)}元解锁` : '解锁'
  }
}
