import { iconOf } from '#cells/draw-item'
import { drawChests } from '#cells/goals'
import { figure, items, player } from '#samples'
import { Compass } from './compass'
import { GossipMainViewUI } from './divination.layout'

const tap = () => {}
const show = (hasPrize: boolean) => {
  const ui = new GossipMainViewUI()
  for (const i of [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14] as const) ui[`iconReward${i}`].skin = iconOf(items[i]!.id)
  ui.iconReward15.skin = 'item/head/guanyu.png'
  ui.iconReward15.visible = ui.imgRefresh.visible = hasPrize
  ui.imgAdd.visible = !hasPrize
  ui.iconSinan.skin = ui.icon1.skin = iconOf(23)
  ui.iconLuopan.skin = iconOf(23)
  ui.icon2.skin = iconOf(2)
  ui.txtCount1.text = `<font color='#6dc9a4'>9999</font>/1`
  ui.txtCount2.text = `<font color='#ff8e85'>99999</font>/2880`
  ui.txtTip1.text = `<font color='#6dc9a4'>${player}</font>获得<font color='#e0ac79'>神·关羽的信物宝箱</font>`
  const states = ['done', 'take', 'shut', 'shut', 'shut'] as const
  const chest = (need: number, i: number) => ({ need, state: states[i]!, items, label: '', tap })
  drawChests(ui, 35, [10, 30, 60, 100, 150].map(chest))
  ui.discs.dataSource = [
    { icon: 'gossip_json.pool', name: '概率', tap },
    { icon: 'gossip_json.rank', name: '排行', tap },
    { icon: 'gossip_json.score', name: '兑换', red: true, tap },
    { icon: 'gossip_json.gift', name: '礼包', red: true, tap },
  ]
  if (hasPrize) {
    const hero = figure('guanyu', 250)
    hero.position.set(-125, -190)
    ui.boxModel.addChild(hero)
  }
  return { ui, compass: new Compass(ui) }
}
export const Divination = () => show(true).ui
export const DivinationNew = () => show(false).ui
export const DivinationSpins = () => {
  const { ui, compass } = show(true)
  ui.once('removed', compass.spin(5, tap))
  return ui
}
