/*
 * Shows the office windows with fixed sample content. Each function fills a bare layout and
 * returns it, without the views or their handlers, so whatever a function doesn't set keeps the
 * text from the layout.
 */
import { player } from '#samples'
import * as windows from './office.layout'

const HEADS = ['zhouyu', 'diaochan', 'guanyu', 'zhaoyun', 'sunshangxiang', 'caocao', 'lvbu']
export const LegionHallApply = () => {
  const ui = new windows.LegionHallApplyUI()
  // The index serves as the player id, and every third name, at 0, 3 and 6, gets the colour.
  ui.list.dataSource = HEADS.map((head, playerId) => ({
    head,
    playerId,
    playerName: player,
    nameColor: playerId % 3 ? '' : '#a5281d',
    level: '999级',
    fightValue: '战力：12865万',
    agree: () => {},
    refuse: () => {},
  }))
  return ui
}
export const LegionHallSetting = () => {
  const ui = new windows.LegionHallSettingUI()
  ui.checkLb.text = '不需要验证'
  ui.levelLb.text = '没有等级限制'
  return ui
}
export const LegionHallSend = () => {
  const ui = new windows.LegionHallSendUI()
  ui.costImg.skin = 'item/big/jade.png'
  ui.costLb.text = '999999/300'
  // Only the state is set. The label is still the layout's cool-down text, so together they show a
  // barred button.
  ui.btnOK.disabled = true
  return ui
}
export const LegionHallChangeName = () => {
  const ui = new windows.LegionHallChangeNameUI()
  ui.costImg.skin = 'item/big/jade.png'
  ui.costLb.text = '999999/500'
  return ui
}
const NOTICE =
  '每晚八点半军团争霸，请各位兄弟准时上线！先打据点，再扫荡废墟。捐献别忘了领宝箱，每天的祈愿互相帮一把，人人都能凑齐武将。桃园一别，江湖再见，谁若三日不来，团长亲自上门请喝酒！愿诸君武运昌隆，万事胜意，来日方长，把盏言欢，不醉不归。'
export const LegionHallChangeNotice = () => {
  const ui = new windows.LegionHallChangeNoticeUI()
  // Set as real text and not as a prompt, and long enough to show how the letter wraps.
  ui.noticeInput.text = NOTICE
  return ui
}
export const LegionHallMailView = () => {
  const ui = new windows.LegionHallMailViewUI()
  ui.titleLb.text = '[军团邮件]-桃园结义军团'
  return ui
}
