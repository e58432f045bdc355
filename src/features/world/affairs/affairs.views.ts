/*
 * Runs the lord's hall, where four scrolls show what is left to do today and lead to their own
 * windows, and the window that sells the right to settle everything at once. The numbers come from
 * the shared affairDB through `dutyOf`, while requests go out through the affair module. Taps read
 * the store again instead of trusting what was last drawn.
 */
import { App } from '#base'
import { cover } from '#cells/cover'
import { fill } from '#cells/feast'
import { SALES } from '#features/commerce/vip/vip.module'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, getCharge, recharge, yuanOf } from '#play'
import { DB, factorText, getPrivilegeGift, type Item, PC, tip } from '#state'
import { AffairMainViewUI, AffairPrivilegePopViewUI } from './affairs.layout'
import { getAffairEvent, getAffairFight } from './affairs.tables'
import { hang } from './hang'
import { CARD, SHOP, TIMES } from './rules'

const db = DB.ins.affairDB
const module = ModuleMgr.affairModule
/**
 * The literal types let `item${n}` be checked against the names in the layout.
 */
const DUTIES = [1, 2, 3, 4] as const
/** So long a lost fight darkens the hall. */
const GLOOM = 1000

interface Duty {
  /**
   * For the first three duties this counts tries; for the fourth it counts villages that still owe
   * their tax.
   */
  left: number
  of: number
  open: () => void
  /** What each time brings, and how that is told. */
  brings: readonly Item[]
  words: string
}
/**
 * Built anew on each call, so a result should not be kept: counts and rewards change with the next
 * reply. With villages 1, 2 and 3 held and only 1 paid, the fourth duty gives 2 left of 3.
 */
const dutyOf = (n: (typeof DUTIES)[number]): Duty =>
  ({
    1: {
      left: db.getBookTimes(),
      of: Number(factorText(TIMES.books)),
      open: () => mvc.open('AffairBookView'),
      brings: db.book?.reward ?? [],
      words: '完成史册修炼，可获得以下奖励',
    },
    2: {
      left: db.getEventTimes(),
      of: Number(factorText(TIMES.events)),
      open: () => mvc.open('AffairEventTipView'),
      brings: getAffairEvent(db.msgInfo?.eventId ?? 0)?.reward ?? [],
      words: '三星断案，可获得以下奖励',
    },
    3: {
      left: db.getFightTimes(),
      of: Number(factorText(TIMES.fights)),
      open: () => mvc.open('AffairFightView'),
      brings: getAffairFight(db.msgInfo?.fightId ?? 0)?.reward ?? [],
      words: '剿灭土匪，可获得以下奖励',
    },
    4: {
      left: db.owing.length,
      of: db.getLevyOccupyIds().length,
      open: () => mvc.open('AffairLevyView'),
      brings: db.taxes,
      words: '已有属地每日可征得以下赋税',
    },
  })[n]

/** The lord's hall, with the scrolls of his duties. */
export class AffairMainView extends panel(AffairMainViewUI) {
  static NAME = 'AffairMainView'
  static ID = PC.AFFAIR
  override lv = MvcConst.VIEW_LV_1
  private gloom = -1
  override initialize() {
    for (const n of DUTIES) this.setUIRes(`affair/bg/duty${n}.png`) // else words would hang where scrolls come later
  }
  override init() {
    super.init()
    const { ui } = this
    cover(ui.bgImg)
    fill(ui.airBox, 'spark')
    ui.btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.btnOneKey.setClickHandler(() => this.settleAll())
    for (const n of DUTIES) {
      const card = ui[`item${n}`]
      card.bgImg.skin = `affair/bg/duty${n}.png`
      card.icon.skin = `affair_json.affair_w${n}`
      // The scroll and its link share this. The fourth duty opens even with nothing owed, because
      // its window is also the way to villages not yet won.
      const enter = () => {
        const { left, open } = dutyOf(n)
        if (n !== 4 && !left) tip('今日次数已用完')
        else open()
      }
      card.clickBox.setClickHandler(enter)
      card.btnLink.setClickHandler(enter)
      card.btnReward.setClickHandler(() => {
        const { brings, words } = dutyOf(n)
        if (brings.length) mvc.open('GetRewardView1', { list: [...brings], state: -1, tips: words, title: '奖励预览' })
        else tip('攻下村庄后，每日皆可征税')
      })
    }
  }
  override onOpen() {
    super.onOpen()
    mvc.on('AFFAIR_FIGHT_FAIL', this.darken, this)
    hang(DUTIES.map((n) => this.ui[`item${n}`]))
    // Until msgInfo is there the counts are 0, and `draw` holds back the finished stamp.
    module.requestAffairInfo()
  }
  override onClose() {
    super.onClose()
    // Without this, a hall closed within the second would keep its timer running and stay dark.
    this.lighten()
  }
  private darken() {
    this.ui.fightFailUI.visible = true
    this.gloom = App.timer.doOnce(GLOOM, this.lighten, this, null, this.gloom)
  }
  /**
   * Serves both as the timer's callback and as the clean-up on closing.
   */
  private lighten() {
    App.timer.clearTimer(this.gloom)
    this.ui.fightFailUI.visible = false
  }
  private settleAll() {
    // The right is checked before anything else, so a player without it gets the offer even when
    // no duty is left.
    if (!db.hasPrivilege) return mvc.open('AffairPrivilegePopView')
    const isIdle = !(db.getBookTimes() + db.getEventTimes() + db.getFightTimes())
    // checkLevyHaveTimes looks at every village in the table, held or not. That is why the tip
    // about attacking first also needs the list of held villages to be empty; a player whose
    // villages have all paid gets the next tip instead.
    if (isIdle && db.checkLevyHaveTimes() && !db.getLevyOccupyIds().length) tip('主公还未攻打村庄 无法征收')
    else if (!db.hasDuty()) tip('今日次数已用完')
    else module.requestAffairOneKey()
  }
  override draw() {
    const { ui } = this
    for (const n of DUTIES) {
      const card = ui[`item${n}`]
      const { left, of } = dutyOf(n)
      // Nothing left counts as done only when there was something to do: a player without villages
      // has 0 of 0, which earns no stamp and shows 尚无属地.
      const isDone = !!db.msgInfo && !left && of > 0
      card.txtTime.text = of ? `次数：${left}/${of}` : '尚无属地'
      card.imgFinish.visible = isDone
      card.imgRed.visible = left > 0
      // The fourth link never turns gray, in keeping with `enter`, which always lets it through.
      card.btnLink.gray = isDone && n !== 4
    }
    ui.btnOneKey.visible = DB.ins.showActivity()
    // Without the right the same button leads to the offer, so it wears the other skin.
    ui.btnOneKey.skin = db.hasPrivilege ? 'affair_json.btn_affair_onekey' : 'affair_json.btn_affair_buy'
  }
}

/** Sells the card that settles all duties with one tap. */
export class AffairPrivilegePopView extends panel(AffairPrivilegePopViewUI) {
  static NAME = 'AffairPrivilegePopView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnGet.setClickHandler(() => {
      if (db.hasPrivilege) return tip('已激活')
      // A missing gift row falls back to charge 0. When no charge is found for the number, the
      // player is led to the card sales instead of paying here.
      const { chargeId = 0 } = getPrivilegeGift(CARD) ?? {}
      if (getCharge(chargeId)) recharge(chargeId)
      else ModuleMgr.vipModule.askVipView(SALES.cards)
      this.close()
    })
  }
  override draw() {
    const { reward = [], chargeId = 0 } = getPrivilegeGift(CARD) ?? {}
    const { btnGet, list } = this.ui
    list.dataSource = GlobalFuc.showReward2(reward, false)
    // The label follows the same three cases as the tap handler above, so the two have to change
    // together.
    btnGet.label = db.hasPrivilege ? '已激活' : getCharge(chargeId) ? `${yuanOf(chargeId)}元解锁` : '前往解锁'
    btnGet.gray = db.hasPrivilege
  }
}
