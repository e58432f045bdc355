/*
 * Shows the bowl's page with made-up tasks and no server: full, low, and while it is being
 * emptied.
 */
import '#samples'
import { TreasureBowl } from './bowl'
import { FULL, JuBaoPengViewUI } from './treasure-bowl.layout'

const show = (share: number) => {
  const ui = new JuBaoPengViewUI()
  ui.imgBar.width = FULL * share
  ui.itemBox.dataSource = [
    `活动期间累计充值达到指定额度<font color = #45ef17>(99999/99999)</font>`,
    `活动期间在商城消费玉币达到指定数量<font color = #e64034>(1280/99999)</font>`,
    `活动期间每日登录游戏<font color = #e64034>(3/7)</font>`,
    `活动期间累计招募武将<font color = #e64034>(25/100)</font>`,
  ]
  const bowl = new TreasureBowl(ui.stage)
  bowl.share = share
  return { ui, bowl }
}
export const TreasureBowlFull = () => show(1).ui
export const TreasureBowlLow = () => show(0.2).ui
export const TreasureBowlPours = () => {
  const { ui, bowl } = show(0.9)
  // `pour` runs at once, from 0.9 down to 0.4; what it returns stops the run when the page is
  // removed.
  ui.once('removed', bowl.pour(0.4))
  return ui
}
