import { iconOf } from '#cells/draw-item'
import { items } from '#samples'
import { Digger, Ground, soilOf } from './digger'
import {
  SecretTreasureMainViewUI,
  SecretTreasureRewardPreView2UI,
  SecretTreasureRewardPreViewUI,
  SecretTreasureRewardUI,
} from './layered-dig.layout'
import { SIDE } from './layered-dig.pictures'

const tap = () => {}
const LAYERS = 30
const show = (layer: number) => {
  const ui = new SecretTreasureMainViewUI()
  const soil = soilOf(layer, LAYERS)
  new Ground(ui).show((layer - 1) / (LAYERS - 1))
  ui.txtLayer.text = `第${layer}层`
  ui.treasures.dataSource = items.slice(0, 4)
  const found = new Map([2, 4, 5, 9, 10, 15].map((at, i) => [at, items[i + 2]!]))
  ui.cells.dataSource = Array.from({ length: 16 }, (_, i) => ({ soil, item: found.get(i), isTreasure: i === 5, tap }))
  ui.iconCost.skin = iconOf(1012)
  ui.discs.dataSource = [
    { icon: 'secretTreasure_json.pool', name: '预览', tap },
    { icon: 'secretTreasure_json.layers', name: '层数奖励', red: true, tap },
    { icon: 'secretTreasure_json.gift', name: '礼包', tap },
  ]
  return { ui, soil }
}
export const LayeredDig = () => show(1).ui
export const LayeredDigDeep = () => show(20).ui
const digs = (at: number, isTreasure: boolean) => () => {
  const { ui, soil } = show(8)
  const place = { x: (at % 4) * (SIDE + 6), y: Math.floor(at / 4) * (SIDE + 6) }
  const stop = new Digger(ui.digs).dig(place, soil, items[0]!, isTreasure, tap)
  ui.once('removed', stop)
  return ui
}
export const LayeredDigStrikes = digs(6, true)
export const LayeredDigLayers = () => {
  const ui = new SecretTreasureRewardUI()
  ui.titleLabel.text = '层数奖励'
  ui.titleImg.skin = 'secretTreasure/bg/secretT_bannerTreasure.png'
  const labels = { take: '领 取', open: '前 往', shut: '前 往', done: '已领取' }
  const states = ['take', 'take', 'open', 'shut', 'done'] as const
  ui.goodsList.dataSource = states.map((state, i) => ({
    ...{ title: `通过秘境寻宝${10 * i + 9}层`, note: `（19/${10 * i + 9}）`, items, state, label: labels[state], tap },
    choices: [{ isChoice: i < 3, item: i ? items[i] : undefined, tap }, ...items.slice(i + 4, i + 9).map((item) => ({ item, tap }))],
  }))
  return ui
}
export const LayeredDigPool = () => {
  const ui = new SecretTreasureRewardPreViewUI()
  ui.list.dataSource = items.slice(0, 8)
  ui.list2.dataSource = items.slice(8, 23)
  return ui
}
export const LayeredDigPools = () => {
  const ui = new SecretTreasureRewardPreView2UI()
  ui.list.dataSource = items.slice(0, 5)
  ui.list2.dataSource = Array.from({ length: 9 }, (_, i) => ({ name: `第${i + 19}层`, items: items.slice(i, i + 4), isNow: i === 1 }))
  return ui
}
