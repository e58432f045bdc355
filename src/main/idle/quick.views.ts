/*
 * Runs the window for quick battles: it tells what is left today, fights for nothing or for
 * ingots, and points to the privilege card when the battles run out. `onGet` chooses between free
 * and paid from the counts in `incomeDB`, and the rewards come back through `FIGHT_QUICK_UPDATE`.
 * The hint at the card waits until no reward or level window is in the way, and closing the window
 * may lead on to one more offer.
 */
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, pay, tellItem } from '#play'
import { DB, GD, getItemNew, gradeOf, type Item, PC, Str2Object } from '#state'
import { getActivityControl } from '#state/events.tables'
import { QuickChallengeViewUI } from './idle.layout'
import { askToClaim } from './idle.module'

/** Pays without using up one of the day's battles. */
const TOKEN = 100_016
const FROM_BAG = 2
/**
 * Opened with this parameter, the window leads to the recharge view when it closes.
 */
const RECHARGE_AFTER = 1
const GREEN = '#4c8b72'
const RED = '#b64747'
const green = (text: string | number) => `<font color='${GREEN}'>${text}</font>`
/** Whoever neither has the card nor can buy it isn't told of it. */
const isCardTold = () => DB.ins.incomeDB.card.free > 0 && (DB.ins.incomeDB.card.isActive || DB.ins.showActivity())

/** Brings two hours of income at once: some a day for nothing, more for ingots. */
export class QuickChangeAlert extends panel(QuickChallengeViewUI)<number | undefined> {
  static NAME = 'QuickChangeAlert'
  static ID = PC.QUICK_CHALLENGE
  override layer = MvcConst.TIP_LAYER
  /**
   * Whether a battle was fought since the window opened or the player chose where to go; `onClose`
   * offers the card only then.
   */
  private hasFought = false
  override init() {
    super.init()
    const { ui } = this
    ui.blankTip.guide = '关闭快速挂机'
    ui.getBtn.setClickHandler(() => this.onGet())
    ui.opBtn.setClickHandler(() => this.onToken())
    ui.btnPass.setClickHandler(() => this.goOn('FightFundView'))
    ui.tips1.setTextLink(() => this.onPrivilege())
  }
  override onOpen(mode?: number) {
    super.onOpen(mode)
    mvc.on('FIGHT_QUICK_UPDATE', this.onFought, this)
    mvc.on('FIGHT_INFO_UPDATE', this.praiseCard, this)
    // As long as the rewards cover this window the hint is held back, so each closing of a view
    // gives it another chance.
    mvc.on('View_onClose', this.praiseCard, this)
    ModuleMgr.incomeModule.rapidCombatInfo()
    ModuleMgr.guideModule?.goNextStep('FAST_HANG_UP_ENTRANCE')
  }
  private onFought(rewards: Item[]) {
    this.hasFought = true
    mvc.open('GetRewardView2', { rewardList: GlobalFuc.showReward(rewards, false) }) // with how far his next level is
  }
  /** After the last free battle, since the card gives more of them; but not over what it has brought. */
  private praiseCard() {
    const { incomeDB } = DB.ins
    const hasNews = ['GetRewardView2', 'LevelUpAlert'].some((name) => mvc.getView(name)?.isOpen) || mvc.isOpening()
    // `isShow` stays set on this way out, so a later notice tries again.
    if (!incomeDB.isShow || incomeDB.freeLeft > 0 || hasNews) return
    // Cleared before the card is looked at: each time the free battles run out there is one
    // attempt, even if nothing is shown.
    incomeDB.isShow = false
    if (incomeDB.card.isActive || !isCardTold()) return
    mvc.open('CommonTipsView', { comp: this.ui.tips1, desc: '激活特权拥有更多免费次数', isshow: true, isAuto: true })
  }
  private onPrivilege() {
    if (!DB.ins.incomeDB.card.isActive) this.goOn('QuickPrivilegePopView')
  }
  /** Whoever has chosen what to look at next isn't called to the card besides. */
  private goOn(view: 'FightFundView' | 'QuickPrivilegePopView') {
    // Has to come before `close`, because `onClose` reads it.
    this.hasFought = false
    this.close()
    mvc.open(view)
  }
  private onToken() {
    const num = DB.ins.bagDB.getItemNumById(TOKEN)
    if (num) tellItem({ id: TOKEN, num }, FROM_BAG)
    else mvc.open('ItemWayWin', TOKEN)
  }
  private onGet() {
    const { getQuickFight } = ModuleMgr.incomeModule
    // The counts are read inside the callback, so they are those of the moment when the claim
    // really goes on, not of the tap.
    askToClaim(() => {
      const { freeLeft, buyLeft, getBuyPrice } = DB.ins.incomeDB
      // The price of the next purchase: with one bought today and prices of 50 and 100, it is 100.
      // It plays no part while a free battle is left.
      const price = getBuyPrice()
      if (freeLeft > 0) getQuickFight()
      else if (buyLeft > 0)
        pay([{ id: GD.Value_CCY, num: price }], getQuickFight, { ask: `是否花费${price}玉币进行快速战斗？`, once: 'quick' })
    })
  }

  override draw() {
    this.drawTips()
    this.drawDrops()
    this.drawCounts()
    const { battlePassDB } = DB.ins
    const { btnPass, opBtn } = this.ui
    // Compared with false because without a battle pass store the call yields undefined, and then
    // the button must stay hidden.
    btnPass.visible = DB.ins.showActivity() && DB.ins.isOpenFunc(PC.FIGHT_FUND) && battlePassDB?.checkFightFundIsEnd?.() === false
    btnPass.showPoint = !!battlePassDB?.checkFightFundRed?.()
    opBtn.label = DB.ins.bagDB.getItemNumById(TOKEN) ? '使 用' : '获 取'
  }
  private drawTips() {
    const { isActive, free, buy } = DB.ins.incomeDB.card
    const first = `快速作战可获得${green('120分钟')}挂机收益.`
    const link = `<a href='event:zhaomu_jump'>${isActive ? green('已激活') : `<font color='${RED}'>前往激活</font>`}</a>`
    const more = `激活快速作战特权：每天免费${green(free)}次，可购买${green(buy)}次<br/>${link}`
    this.ui.tips1.text = isCardTold() ? `${first}<br/>${more}` : first
    this.ui.txtLink.text = '【快速作战令】可不消耗次数直接获得收益'
  }
  /** What may be found where the player is, the most precious first, and what an event adds. */
  private drawDrops() {
    const stage = DB.ins.worldMapDB.getPresentInsTab()
    const { activityConfigDB } = DB.ins
    const event = activityConfigDB?.checkActivityOpen(PC.LIMIT_EXCHANGE) && activityConfigDB.getSerialId(PC.LIMIT_EXCHANGE)
    const { subId = [] } = (event && getActivityControl(event)) || {}
    // Without a running event `subId` is empty, so none of the stage's event finds are listed.
    const extra = Str2Object.getRewardArr(stage?.showA).filter(({ id }) => subId.includes(id))
    // Ids without an item in the table are dropped. Sorting works on a copy, since the array
    // belongs to the stage table.
    const all = [...(stage?.showP ?? [])].filter((id) => getItemNew(id)).sort((a, b) => gradeOf(b) - gradeOf(a))
    this.ui.list.dataSource = [
      ...all.map((id) => ({ id, num: 1, tap: () => tellItem({ id, num: 1 }) })),
      ...extra.map(({ id }) => ({ id, num: 1, isEvent: true, tap: () => tellItem({ id, num: 1 }) })),
    ]
  }
  private drawCounts() {
    const { freeLabel, txtBuyPrice, getBtn } = this.ui
    const { quickFightTimes, freeLeft, buyLeft, getBuyPrice } = DB.ins.incomeDB
    // Until the server has told the counts, used battles read as 0 and the window would promise
    // too many.
    if (!quickFightTimes) return
    const price = getBuyPrice()
    // With one free battle and two purchases a fresh day shows 1 free and no price; after that
    // battle it shows 2 to buy and the first price. Should more be bought than allowed, it reads
    // 0, not a negative number.
    freeLabel.text = freeLeft > 0 ? `今日免费：${freeLeft}次` : `可购买次数：${Math.max(0, buyLeft)}`
    txtBuyPrice.text = freeLeft <= 0 && buyLeft > 0 && price > 0 ? `购买价格：${price}` : ''
    getBtn.disabled = freeLeft <= 0 && buyLeft <= 0
    getBtn.showPoint = freeLeft > 0
  }
  override onClose() {
    super.onClose()
    const { freeLeft, buyLeft, card } = DB.ins.incomeDB
    const isOver = this.hasFought && freeLeft <= 0 && buyLeft <= 0
    // The recharge view goes first, so both offers never come at once.
    if (this.param === RECHARGE_AFTER) ModuleMgr.rechargeModule?.popView?.(0, false)
    else if (isOver && !card.isActive && isCardTold()) mvc.open('QuickPrivilegeTip')
    ModuleMgr.guideModule?.goNextStep('CLOSE_FAST_HANG_UP')
  }
}
