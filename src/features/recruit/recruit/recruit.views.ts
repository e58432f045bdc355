import { panel } from '#framework/live'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { DB, tip } from '#state'
import { GiftLine, prizeWin } from '#windows/prize-win'
import { tabWin } from '#windows/tab-win'
import { ChouKaRewardWinUI, choukaMainViewUI } from './recruit.layout'
import { vipForPoints } from './recruit.tables'

/** Points that win something. `isDone`: it was the last, and has been had. */
export interface Goal {
  point: number
  state: boolean
  isDone?: boolean
  callBack: () => void
}
interface Opening {
  openType?: number
  openInx?: number
}
declare module '#names' {
  interface Views {
    /** `openType`: 1 the cards, 2 recruiting for a time, 3 wishes. */
    ChoukaMianView: Opening | undefined
    ChouKaRewardWin: Goal
    ChouKaGiftView: undefined
  }
}
const CARDS = 1
const WISHES = 3
/** By page, what the top bar tells of: the tokens that are spent there. */
const DISPLAYS: Record<number, number> = { 1: 2, 2: 3, 3: 9 }
const MUSIC = 4
/** Heroes whom the player may have dismissed unseen. */
const LESSER = [1, 3]

export class ChoukaMianView extends tabWin(choukaMainViewUI, 'recruit', [1, 2, 3]) {
  static NAME = 'ChoukaMianView'
  override lv = MvcConst.VIEW_LV_1
  override isNeedSoundEffect = false
  /** What the server last said of them: until it answers, the player's tick stands. */
  private dismissed?: readonly number[]
  override init() {
    super.init()
    const { check, check2 } = this.ui
    check.setClickHandler(() => {
      DB.ins.recruitDB.isJump = check.selected
    })
    check2.setClickHandler(() => ModuleMgr.recruitModule.dismiss(check2.selected ? LESSER : []))
  }
  override typeFor(param?: unknown) {
    return (param as Opening | undefined)?.openType ?? CARDS
  }
  override onOpen(param?: unknown) {
    DB.ins.recruitDB.isOpen = true
    super.onOpen(param)
    ModuleMgr.sceneModule?.playBgSound(true, MUSIC)
  }
  override turnTo(type: number) {
    if (type === this.type) return
    const isOpening = this.type < 0
    super.turnTo(type)
    this.setCurrencyDisplayId(DISPLAYS[type] ?? 0)
    if (!isOpening) mvc.send('CHANGE_CURRENCY_ID', this.currencyDisplayId)
  }
  override draw() {
    super.draw()
    const { tabs, check, check2 } = this.ui
    tabs.visible = tabs.length > 1
    check.selected = DB.ins.recruitDB.isJump
    check2.visible = this.type !== WISHES // nobody comes there who would be sent away
    const { defaultDeleteStars: dismissed } = DB.ins
    if (dismissed !== this.dismissed) check2.selected = LESSER.every((star) => dismissed.includes(star))
    this.dismissed = dismissed
  }
  override onClose() {
    super.onClose()
    const { recruitDB, giftPushDB } = DB.ins
    recruitDB.isOpen = false
    if (giftPushDB) giftPushDB.moduleFlag = false
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
    SoundMgr.resetBgSound()
  }
}

/** Packs that came with a great draw. Once they have been looked at, what costs money no longer calls. */
export class ChouKaGiftView extends prizeWin(GiftLine, {
  title: '招贤礼包',
  end: () => DB.ins.recruitDB.giftEndTime,
  lines: () => DB.ins.recruitDB.getGiftList(),
}) {
  static NAME = 'ChouKaGiftView'
  override onOpen() {
    DB.ins.recruitDB.giftRed = true
    super.onOpen()
    mvc.send('UPDATE_GIFT_RED')
  }
  override draw() {
    if (DB.ins.recruitDB.hasGifts()) super.draw()
    else this.close()
  }
}

/** What enough points of recruiting bring. */
export class ChouKaRewardWin extends panel(ChouKaRewardWinUI)<Goal> {
  static NAME = 'ChouKaRewardWin'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const { point, state, isDone, callBack } = this.param
    const { tips1, tips3, getBtn, IconImg } = this.ui
    const vip = vipForPoints()
    const canTake = state && DB.ins.playerInfo.vip >= vip
    tips1.text = `达到${point}招募积分时可领取五星级奖励，必获得五星武将!`
    tips3.text = vip ? `VIP${vip}可领取` : ''
    IconImg.setClickHandler(() => tip('必得五星武将'))
    getBtn.label = canTake ? '领 取' : isDone ? '已领取' : '未达到'
    getBtn.gray = !canTake
    getBtn.setClickHandler(() => {
      if (canTake) callBack()
      this.close()
    })
  }
}
