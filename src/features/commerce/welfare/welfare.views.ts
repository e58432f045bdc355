import { pageTabs } from '#cells/page-tabs'
import { hub } from '#framework/layout/frames'
import { layout } from '#layout'
import { ModuleMgr } from '#mvc'
import { PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'

declare module '#names' {
  interface Views {
    /** With the page to begin with. */
    FuliMainView: number | undefined
    MonthCardMainView: number | undefined
    FundMainView: number | undefined
    /** From 0 on: the month card, the supreme one, the card for good. */
    CardAloneView: number
  }
}
const NAMES = ['签到', '月卡', '周卡', '终身卡', '基金', '至尊', '超级', '永久', '周末', '许愿', '在线']
const CARDS = [1]
const FUNDS = [4, 5, 6, 7]
const ONLINE = NAMES.length - 1
const hallUI = (title: string) => layout(hub(title, { tabs: pageTabs('welfare', NAMES) }))
export const fuliMainViewUI = hallUI('福利')
/** A window with some of the hall's pages. */
const hall = (ui: typeof fuliMainViewUI, pages: number[]) =>
  class extends tabWin(ui, 'welfare', pages) {
    override onOpen(page?: number) {
      if (page !== undefined && !this.offered().includes(page)) tip('功能未开启!')
      super.onOpen(page)
    }
    override onClose() {
      super.onClose()
      ModuleMgr.guideModule?.goNextStep('BTN_BACK')
    }
  }

/** What the game gives every day. */
export class FuliMainView extends hall(fuliMainViewUI, [...NAMES.keys()]) {
  static NAME = 'FuliMainView'
  static ID = 630
  private hasOnline = false
  /** Whoever takes the last reward for being online stays on its page. */
  override offered() {
    const pages = super.offered()
    this.hasOnline ||= pages.includes(ONLINE)
    return this.hasOnline && !pages.includes(ONLINE) ? [...pages, ONLINE] : pages
  }
  override onClose() {
    super.onClose()
    this.hasOnline = false
  }
}
/** The month cards alone, and the funds alone: ways lead to them by their numbers. */
export class MonthCardMainView extends hall(hallUI('月卡'), CARDS) {
  static NAME = 'MonthCardMainView'
  static ID = PC.MONTHCARD
}
/** One of the month cards, larger, with all that it brings. */
export class CardAloneView extends tabWin(
  layout(hub('月卡', { tabs: pageTabs('month-card', ['月卡', '至尊月卡', '永久卡'], {}, { wide: 140 }) })),
  'month-card',
) {
  static NAME = 'CardAloneView'
}
export class FundMainView extends hall(hallUI('基金'), FUNDS) {
  static NAME = 'FundMainView'
  static ID = PC.FUNDID
}
