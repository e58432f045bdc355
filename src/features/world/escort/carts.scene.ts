import { headOf } from '#cells/head-cell'
import { fighter } from '#realm/tables/fighter'
import { itemNew } from '#realm/tables/itemNew'
import { heroes, items, player, sampleRows } from '#samples'
import * as carts from './carts.layout'

sampleRows({ itemNew, fighter })
const tap = () => {}
const GOODS = [
  { id: 1, num: 99_999 },
  { id: 1011, num: 120 },
  { id: 1013, num: 60 },
]
const POWER = '99999.99亿'
const NAMES = ['竹木粮车', '铜皮粮车', '白银粮车', '黄金粮车', '御赐粮车']
const lineup = (count: number) =>
  [0, 1, 2, 3, 4].map((i) => (i < count ? { id: heroes[i]!.tid, star: heroes[i]!.stars, level: 999 } : { id: 0, closed: true }))

export const EscortCars = () => {
  const ui = new carts.EscortCarViewUI()
  ui.escortCount.text = '10次'
  ui.list.dataSource = NAMES.map((name, i) => ({
    ...{ quality: i + 1, name, items: GOODS, left: i < 2 ? '' : '01:59:59', bonus: i % 2 ? 10 : 0, take: tap },
  }))
  return ui
}
export const EscortRob = () => {
  const ui = new carts.EscortRobViewUI()
  ui.list.dataSource = [5, 3, 4, 1, 2].map((quality) => ({ quality, owner: player, power: POWER, items: GOODS, look: tap }))
  return ui
}
export const EscortRobNone = () => {
  const ui = new carts.EscortRobViewUI()
  ui.noneBox.visible = true
  ui.noneBox.txtTips.text = '未搜索到可抢夺的粮车'
  return ui
}
export const EscortDetail = () => {
  const ui = new carts.EscortDetailViewUI()
  ui.carImg.skin = 'escort/bg/escortCarImg_5.png'
  ui.carName.text = NAMES[4]!
  headOf(ui.head).setDateByHead('caocao', 1)
  ui.playerName.text = player
  ui.fight.text = `战力：${POWER}`
  ui.roleList.dataSource = lineup(3)
  ui.rewardList.dataSource = GOODS
  ui.btnBack.visible = false
  return ui
}
export const EscortAlert = () => {
  const ui = new carts.EscortAlertViewUI()
  headOf(ui.head).setDateByHead('zhaoyun', 1)
  ui.playerName.text = player
  ui.desc.text = "的<font size=26 color='#b36628'>黄金粮车</font>请求您的协助"
  return ui
}
export const EscortAssistance = () => {
  const ui = new carts.EscortAssistanceViewUI()
  ui.list.dataSource = (['free', 'asked', 'accepted'] as const).map((state) => ({
    ...{ name: player, head: 'zhaoyun', playerId: 1, power: POWER, times: 3, items: GOODS.slice(0, 2), state, invite: tap },
    heroes: lineup(5).map(({ id }) => ({ id, star: 14, level: 999 })),
  }))
  return ui
}
export const EscortAssistanceChoice = () => {
  const ui = new carts.EscortAssistanceChoiceViewUI()
  headOf(ui.head).setDateByHead('sunquan', 1)
  ui.playerName.text = player
  ui.fight.text = `战力：${POWER}`
  const stands = [2, 4, 5, 6, 8]
  ui.list.dataSource = Array.from({ length: 9 }, (_, i) => {
    const at = stands.indexOf(i + 1)
    return at < 0 ? { id: 0 } : { id: heroes[at]!.tid, star: heroes[at]!.stars, level: 999 }
  })
  return ui
}
export const EscortReports = () => {
  const ui = new carts.EscortReportViewUI()
  const common = { name: player, head: 'ganning', playerId: 1, time: '12-24 23:59' }
  const [won, still] = ['#D98949', '#826B76']
  ui.list.dataSource = [
    { ...common, robbed: true, caption: '', words: '被我劫走了 铜钱 99999  强化石 120  突破石 60', color: won },
    { ...common, robbed: false, caption: '', words: '劫粮失败', color: still },
    { ...common, caption: '助战\n成功', words: '协助防守粮车成功', color: still },
    { ...common, caption: '被劫粮\n成功', words: '劫走了我 铜钱 99999  强化石 120', color: won },
    { ...common, caption: '被劫粮\n失败', words: '防守粮车成功', color: still },
  ]
  return ui
}
export const EscortPrivilege = () => {
  const ui = new carts.EscortPrivilegeViewUI()
  ui.posterLb.text = '押运特权'
  ui.noteLb.text = '解锁后每日多一次押运，粮车收益提高'
  ui.list.dataSource = items.slice(2, 7)
  return ui
}
