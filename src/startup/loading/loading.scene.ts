import { set } from '#set'
import { LoadingUI as Enter, LoadingPackViewUI as Pack, ReconnectTipViewUI as Reconnect } from './loading.layout'

const notice = '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。'
const half = (ui: InstanceType<typeof Enter> | InstanceType<typeof Pack>) => {
  set(ui.progressBar, { width: 306 })
  set(ui.imgLight, { visible: true, x: 304 })
  ui.txtProgress.text = '50%'
  ui.barLb.text = '正在加载武将资源（128/256）'
  ui.noticeLb.text = notice
  return ui
}
export const LoadingUI = () => half(new Enter())
export const LoadingPackViewUI = () => half(new Pack())
export const ReconnectTipViewUI = () => new Reconnect()
