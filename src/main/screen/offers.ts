import { engineTime, storage } from '#base'
import { panel } from '#framework/live'
import { adapter } from '#hosts/page'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { GlobalFuc, recharge, yuanOf } from '#play'
import { DB, factorText, getFactors, getFunctionOpen, type Item, tip } from '#state'
import { defineTable } from '#state/tables'
import { QuickPrivilegePopViewUI, QuickPrivilegeTipUI, StopTipsViewUI } from './offers.layout'

export const { getPrivilegeGift } = defineTable<{ chargeId: number; reward: (string | Item)[] }>()('privilegeGift')
/** The card for quick fights, and the kind of right that tells whether it runs. */
const [CARD, RIGHT] = [4, 3]
const isActive = () => (DB.ins.newrechargeDB?.getPrivilegeValue(CARD, RIGHT) ?? 0) > 0

/** Sells the card where the player would need it. */
export class QuickPrivilegePopView extends panel(QuickPrivilegePopViewUI) {
  static NAME = 'QuickPrivilegePopView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.btnGet.setClickHandler(() => {
      this.buyHandle()
      this.close()
    })
  }
  override draw() {
    const { list, btnGet } = this.ui
    const { reward, chargeId = 0 } = getPrivilegeGift(CARD) ?? {}
    const price = yuanOf(chargeId)
    list.dataSource = GlobalFuc.showReward2(reward ?? [], false)
    btnGet.label = isActive() ? '已激活' : price ? `${price}元解锁` : '解锁'
    btnGet.gray = isActive()
  }
  buyHandle() {
    if (isActive()) return tip('已激活')
    const { chargeId } = getPrivilegeGift(CARD) ?? {}
    if (chargeId) recharge(chargeId)
  }
}

const CARDS = 2
/** Leads to the cards while the player has none. */
export class QuickPrivilegeTip extends panel(QuickPrivilegeTipUI) {
  static NAME = 'QuickPrivilegeTip'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override isCloseDestroy = false
  override init() {
    super.init()
    this.ui.imgGoTo.setClickHandler(() => this.onImgGoTo())
  }
  private onImgGoTo() {
    const end = DB.ins.newrechargeDB?.superCardList[CARD] ?? 0
    if (end === -1 || end > DB.ins.serverTimeDB.nowServerSecond) return
    mvc.open('NewRechargeMainView', CARDS)
    this.close()
  }
}

const [SHORTCUTS, MAIN_TASK] = [88, 37001]
const DAY = 86_400
/** Days since 1970 by the clock of the game's home. */
const today = () => Math.floor((Date.now() / 1000 + 8 * 3600) / DAY)
const silenced = () => `${DB.ins.playerInfo.key}stop`
/** Whether the player wants to be left alone today. */
const isSilenced = () => today() <= Number(storage.get(silenced()) ?? 0)

/** Up to four ways to what the player may want to do next. */
export class StopTipsView extends panel(StopTipsViewUI) {
  static NAME = 'StopTipsView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    DB.ins.otherDB.isStopTips = true
    if (!getFactors(SHORTCUTS) || isSilenced()) return this.close()
    super.onOpen()
  }
  override draw() {
    const triples = factorText(SHORTCUTS).match(/[^,]+,[^,]+,[^,]+/g) ?? []
    const open = triples.map((text) => text.split(',')).filter(([func]) => DB.ins.isOpenFunc(Number(func)))
    for (const [i, button] of [this.ui.btn1, this.ui.btn2, this.ui.btn3, this.ui.btn4].entries()) {
      const [func, , jump] = open[i] ?? []
      button.visible = !!jump
      button.label = getFunctionOpen(Number(func))?.name ?? ''
      button.setClickHandler(() => {
        if (Number(jump) === MAIN_TASK) mvc.send('MAIN_TASK_JUMP')
        else ModuleMgr.noticeModule.jumpView(Number(jump))
        this.close()
      })
    }
  }
  override onClose() {
    super.onClose()
    if (this.ui.check.selected) storage.set(silenced(), String(today()))
    DB.ins.otherDB.isStopTips = false
  }
}

/** What is shorter isn't worth sharing. */
const LEAST = 3500
/** Records the screen on hosts that can, and shares the film. */
export class RecordVideo {
  private static ins?: RecordVideo
  static getIns() {
    RecordVideo.ins ??= new RecordVideo()
    return RecordVideo.ins
  }
  isRecording = false
  startTime = 0
  /** The last film, once it is over. */
  videoPath = ''
  private isToShare = false

  start() {
    Object.assign(this, { isRecording: true, startTime: engineTime(), videoPath: '' })
    adapter().startRecord?.(this.startCall, this.stopCall, this)
  }
  /** `share`: as soon as the film is there. */
  stop(share = false) {
    this.isToShare = share
    if (!this.isRecording) return this.confirmShare()
    this.isRecording = false
    adapter().stopRecord?.()
  }
  startCall = () => console.log('录屏开始')
  stopCall = (path: string) => {
    console.log('录屏结束：', path)
    Object.assign(this, { isRecording: false, videoPath: path })
    if (engineTime() - this.startTime > LEAST) this.confirmShare()
    else tip('录屏时间不能少于3秒')
  }
  private confirmShare() {
    if (this.isToShare) this.share()
  }
  share() {
    console.log('调用分享：', this.videoPath)
    if (!this.videoPath) return tip('视频地址无效')
    adapter().shareVideo?.(this.videoPath, this.succCall, this.failCall)
  }
  succCall = () => {
    this.failCall()
    tip('分享成功')
  }
  /** The host has silenced the music meanwhile. */
  failCall = () => ModuleMgr.sceneModule?.playBgSound()
}
