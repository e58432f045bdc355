import { LoginDayUI, loginPage, loginWindow } from '#cells/login-gift.layout'
import { layout } from '#layout'
import './seven-day-login.pictures'

export const ActivityLoginZeroViewUI = layout(loginWindow())
export const ActivityLoginZeroPageUI = layout(loginPage('activityLoginZero/bg/bg.png', 'activityLoginZero_json.banner'))
export { LoginDayUI as ActivityLoginZeroCellUI }
