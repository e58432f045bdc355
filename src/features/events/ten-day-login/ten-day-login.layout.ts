import { LoginDayUI, loginPage, loginWindow } from '#cells/login-gift.layout'
import { layout } from '#layout'
import './ten-day-login.pictures'

export const tendayMainViewUI = layout(loginWindow())
export const tendayPageUI = layout(loginPage('tenday/bg/sign_bg01.png', 'tenday_json.title'))
export { LoginDayUI as tendayCellUI }
