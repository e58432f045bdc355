import { showLoginGift } from '#cells/login-gift.fixture'
import { ActivityLoginZeroPageUI, ActivityLoginZeroViewUI } from './seven-day-login.layout'

export const SevenDayLogin = () => showLoginGift(new ActivityLoginZeroViewUI(), new ActivityLoginZeroPageUI(), '零元礼包')
