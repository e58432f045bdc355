import { App } from '#base'
import { items, player } from '#samples'
import { Geese } from './geese'
import { MailDetailUI as Detail, type Letter, MailViewUI as Mail } from './mail.layout'
import { unfold } from './unfold'

const LETTERS: readonly (readonly [title: string, from: string, state: Letter['state'], things: number])[] = [
  ['国战头名奖励：恭贺贵军团勇冠三军', '兵部尚书', 0, 6],
  ['巅峰竞技场每日排名奖励', '竞技场主簿', 0, 3],
  ['致全服玩家的一封信', '三国运营团队', 0, 0],
  ['军团砍价商品返还', `军团长 ${player}`, 1, 2],
  ['停服维护补偿', '系统', 2, 4],
  ['好友赠礼', player, 2, 1],
  ['七日登录奖励补发', '系统', 2, 3],
]
const open = (letters: Letter[]) => {
  const ui = new Mail()
  ui.skyBox.ac(new Geese(720, 140))
  ui.list.dataSource = letters
  ui.countLb.text = letters.length ? `${letters.filter(({ state }) => !state).length}封未读` : ''
  return ui
}
export const MailViewUI = () => {
  const ui = open(LETTERS.map(([title, from, state, things]) => ({ title, from, state, things, sendTime: 1_798_000_000, open: () => {} })))
  ui.getBtn.showPoint = true
  return ui
}
export const MailNone = () => {
  const ui = open([])
  ui.noMailmc.visible = true
  ui.getBtn.gray = ui.oneClearBtn.gray = true
  return ui
}
const letter = (count: number) => {
  const ui = new Detail()
  ui.mailTitle.text = '国战头名奖励'
  ui.mailName.text = '兵部尚书'
  ui.info.text = `　　恭喜<font color="#a8281c">${player}</font>率军连破洛阳、长安、许昌三城，于本周国战中勇夺头名！朝廷特备薄礼，以彰其功。望将军再接再厉，早日平定天下，匡扶社稷。`
  ui.timeText.text = '2026-12-22 18:24:59'
  ui.mailtime1.text = '有效期:29天23时59分'
  ui.rewardBox.visible = count > 0
  ui.list.dataSource = items.slice(0, count)
  return ui
}
export const MailDetailUI = () => letter(5)
export const MailOpens = () => {
  const ui = letter(3)
  App.timer.doOnce(1200, () => ui.destroyed || unfold(ui))
  return ui
}
export const MailRead = () => {
  const ui = letter(0)
  ui.getBtn.visible = false
  ui.delBtn.visible = true
  return ui
}
