import { pageTabs } from '#cells/page-tabs'
import { hub } from '#framework/layout/frames'
import { layout } from '#layout'
import { ModuleMgr } from '#mvc'
import { tip } from '#state'
import { tabWin } from '#windows/tab-win'

declare module '#names' {
  interface Views {
    /** With the page to begin with. */
    FuliMainView: number | undefined
  }
}
const NAMES = ['签到', '月卡', '周卡', '终身卡', '基金', '至尊', '超级', '永久', '周末', '许愿', '在线']
const ONLINE = NAMES.length - 1
export const fuliMainViewUI = layout(hub('福利', { tabs: pageTabs('welfare', NAMES) }))

/** What the game gives every day. */
export class FuliMainView extends tabWin(fuliMainViewUI, 'welfare', [...NAMES.keys()]) {
  static NAME = 'FuliMainView'
  static ID = 630
  private hasOnline = false
  /** Whoever takes the last reward for being online stays on its page. */
  override offered() {
    const pages = super.offered()
    this.hasOnline ||= pages.includes(ONLINE)
    return this.hasOnline && !pages.includes(ONLINE) ? [...pages, ONLINE] : pages
  }
  override onOpen(page?: number) {
    if (page !== undefined && !this.offered().includes(page)) tip('功能未开启!')
    super.onOpen(page)
  }
  override onClose() {
    super.onClose()
    this.hasOnline = false
    ModuleMgr.guideModule?.goNextStep('BTN_BACK')
  }
}
