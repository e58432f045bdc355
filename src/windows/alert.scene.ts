import { mvc } from '#mvc'
import { AlertView } from './alert'

const show = (...alert: Parameters<AlertView['showAlert']>) => {
  mvc.open('alertView')
  const view = mvc.getView(AlertView)!
  view.showAlert(...alert)
  return view.container!
}
const text = '是否消耗<font color="#ff0000">1280000玉币</font>补齐<font color="#ff0000">128个</font>招贤令，并立即招募十次？'
const red = '今日免费次数已用完，继续招募将消耗玉币'
export const AlertOneButton = () => show('您已断线，请重新连接？@@断线重连', '确定')
export const AlertTwoButtons = () => show(text, '取消#确定')
export const AlertTickAndRed = () => show(text, '取消#确定#本次登录不再提示', null, null, null, null, -1, true, true, false, red)
export const AlertUnanswered = () =>
  show('服务器维护中，请稍候', '', null, null, null, null, -1, true, false, false, '', false, undefined, false)
