import { showLoginGift } from '#cells/login-gift.fixture'
import { tendayMainViewUI, tendayPageUI } from './ten-day-login.layout'

export const TenDayLogin = () => showLoginGift(new tendayMainViewUI(), new tendayPageUI(), '七日登录')
/** The line that is paid for lies by moonlight. */
export const TenDayPaid = () => {
  const page = new tendayPageUI()
  page.bg.skin = 'tenday/bg/sign_bg02.png'
  const ui = showLoginGift(new tendayMainViewUI(), page, '限时追加')
  ui.tabBtn.selectedIndex = 1
  return ui
}
