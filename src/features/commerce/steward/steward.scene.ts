import { ImgUrlUtil } from '#cells/img-url-util'
import { items } from '#samples'
import * as ui from './steward.layout'

const CHORES = [
  ['快速战斗', '今日还可免费快速战斗99次', '购买并战斗', 50],
  ['试练塔扫荡', '购买99次扫荡，并全部用尽', '购买并扫荡', 0],
  ['普通招募', '可免费招募1次', '', 0],
  ['赠送友情点', '暂无好友，无法赠送', '', 0],
  ['日常副本', '连同购买，今日还可扫荡99次', '铜钱副本', 0],
  ['军团捐献', '今日还可捐献3次', '高级捐献', 99_999],
  ['军团匪寇', '今日还可扫荡2次', '', 0],
] as const
const STATES = ['ticked', 'open', 'done', 'done', 'ticked', 'open', 'open'] as const
const open = (isOwned: boolean) => {
  const view = new ui.majordomoViewUI()
  view.talkLb.text = isOwned
    ? '主公安心歇息，<font color="#a8281c">7</font>件琐事交由老夫，片刻便可办妥。'
    : '主公若肯聘用老夫，每日琐事一键可成。'
  view.list.dataSource = CHORES.map(([title, context, option, num], i) => ({
    title,
    context,
    option,
    cost: num ? { icon: ImgUrlUtil.getMiddleItemById(2), num } : undefined,
    state: isOwned ? STATES[i]! : ('locked' as const),
    tick: () => {},
    choose: () => {},
  }))
  view.btnGo.gray = !isOwned
  return view
}
export const Steward = () => open(true)
export const StewardLocked = () => open(false)
export const StewardOptions = () => {
  const view = open(true)
  view.list.dataSource = []
  view.comboBox.visible = true
  const combo = view.comboBox.ac(new ui.majordomoComboUI())
  combo.nameLab.text = '免费扫荡'
  combo.list.dataSource = ['免费扫荡', '全部扫荡', '铜钱副本', '经验副本', '灵石副本', '兵书副本']
  combo.list.selectedIndex = 0
  return view
}
export const StewardReport = () => {
  const view = new ui.majordomoRewardViewUI()
  view.list.dataSource = CHORES.map(([title], i) => ({ title, items: i === 3 ? [] : items.slice(i, i + 2 + (i % 5)) }))
  return view
}
export const StewardEntry = () => {
  const view = new ui.majordomoEntryViewUI()
  view.list.dataSource = items.slice(3, 8)
  return view
}
export const StewardPrivilege = () => {
  const view = new ui.majordomoPrivilegeViewUI()
  view.list.dataSource = items.slice(3, 7)
  return view
}
