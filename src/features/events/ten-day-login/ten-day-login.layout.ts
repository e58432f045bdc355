import { loginGiftUI } from '#windows/login-gift.layout'
import './ten-day-login.pictures'

export const tendayMainViewUI = loginGiftUI(['七日登录', '限时追加'], 'tenday/bg/sign_bg01.png', 'tenday_json.title')
