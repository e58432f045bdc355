import { pageTabs } from '#cells/page-tabs'
import { hub } from '#framework/layout/frames'
import { layout } from '#layout'
import { ModuleMgr, mvc } from '#mvc'
import { PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import { ActivityType } from './welfare.module'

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
const FuLiName = {
  [ActivityType.SIGN_IN]: '签到',
  [ActivityType.MONTH_CARD]: '月卡',
  [ActivityType.WEEK_CARD]: '周卡',
  [ActivityType.CARDFORLIFE]: '终身卡',
  [ActivityType.GROW_FUND]: '基金',
  [ActivityType.SUPER_GROW]: '至尊',
  [ActivityType.SUPER_FUND]: '超级',
  [ActivityType.FOREVER_FUND]: '永久',
  [ActivityType.WEEKEND_REWARD]: '周末',
  [ActivityType.THOUSAND_WISH]: '许愿',
  [ActivityType.ONLINE_REWARD]: '在线',
}
const hallUI = (title: string) => layout(hub(title, { tabs: pageTabs('welfare', FuLiName) }))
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
export class FuliMainView extends hall(fuliMainViewUI, Object.values(ActivityType)) {
  static NAME = 'FuliMainView'
  static ID = 630
  private hasOnline = false
  override init() {
    super.init()
    mvc.on('FULI_SWITCH_PAGE', (type) => this.isOpen && this.open(type), this)
  }
  /** Whoever takes the last reward for being online stays on its page. */
  override offered() {
    const pages = super.offered()
    this.hasOnline ||= pages.includes(ActivityType.ONLINE_REWARD)
    return this.hasOnline && !pages.includes(ActivityType.ONLINE_REWARD) ? [...pages, ActivityType.ONLINE_REWARD] : pages
  }
  override onClose() {
    super.onClose()
    this.hasOnline = false
  }
}
/** The month cards alone, and the funds alone: ways lead to them by their numbers. */
export class MonthCardMainView extends hall(hallUI('月卡'), [ActivityType.MONTH_CARD]) {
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
export class FundMainView extends hall(hallUI('基金'), [
  ActivityType.GROW_FUND,
  ActivityType.SUPER_GROW,
  ActivityType.SUPER_FUND,
  ActivityType.FOREVER_FUND,
]) {
  static NAME = 'FundMainView'
  static ID = PC.FUNDID
}
