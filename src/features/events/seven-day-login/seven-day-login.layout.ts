import { loginGiftUI } from '#windows/login-gift.layout'
import './seven-day-login.pictures'

export const ActivityLoginZeroViewUI = loginGiftUI(['零元礼包', '限时追加'], 'activityLoginZero/bg/bg.png', 'activityLoginZero_json.banner')
