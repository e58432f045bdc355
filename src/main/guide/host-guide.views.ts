/*
 * Shows one page at a time and lets the player claim once he has seen them all. The arrows change
 * the selected tab; `draw` notes that page as read and fills the window from it and from the
 * module's answer.
 */
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { GlobalFuc } from '#play'
import { tip } from '#state'
import { WxGuideUI } from './host-guide.layout'

const PAGES = [
  ['添加到我的小程序', '点击右上角的「…」，选择「添加到我的小程序」，下次在首页下拉就能找到游戏。'],
  ['添加到桌面', '点击右上角的「…」，选择「添加到桌面」，从手机桌面一点即玩。'],
  ['使用浮窗', '点击右上角的「…」，选择「浮窗」，聊天时也能随时回到战场。'],
  ['邀请好友', '点击右上角的「…」，选择「发送给朋友」，与好友并肩作战。'],
] as const

/** A page for each way back into the game. */
export class WxGuideView extends panel(WxGuideUI) {
  static NAME = 'WxGuideView'
  override layer = MvcConst.TIP_LAYER
  /**
   * Holds page numbers, so coming back to a page doesn't count twice.
   */
  private readonly read = new Set<number>()
  override init() {
    super.init()
    const { pages, leftBtn, rightBtn, btn } = this.ui
    const turn = (by: number) => () => {
      // Adding the length keeps the number from going below 0: back from page 0 gives (0 - 1 + 4)
      // % 4 = 3.
      pages.selectedIndex = (pages.selectedIndex + by + PAGES.length) % PAGES.length
    }
    leftBtn.setClickHandler(turn(-1))
    rightBtn.setClickHandler(turn(1))
    btn.setClickHandler(() => (this.isRead ? ModuleMgr.hostGuideModule.ask(true) : tip('读完四页指南后即可领取')))
  }
  private get isRead() {
    return this.read.size === PAGES.length
  }
  override draw() {
    const { ui } = this
    const { info } = ModuleMgr.hostGuideModule
    const page = ui.pages.selectedIndex
    const [name = '', step = ''] = PAGES[page] ?? []
    // Must come before `isRead` is used below, or the last page would leave the button gray.
    this.read.add(page)
    ui.img1.skin = `wxguide/bg/wxguide${page + 1}.jpg`
    ui.nameLb.text = name
    ui.stepLb.text = step
    ui.cellBox.dataSource = GlobalFuc.showReward(info?.rewards ?? [], false)
    ui.btn.gray = !this.isRead
    ui.btn.disabled = !!info?.claimed
    ui.btn.label = info?.claimed ? '已领取' : '领 取'
  }
}
