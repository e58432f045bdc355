import { drawItem, iconOf } from '#cells/draw-item'
import { float } from '#cells/feast'
import { DAYS } from '#cells/feast.layout'
import { Image } from '#kit'
import { spots } from '#play'
import { items } from '#samples'
import { set } from '#set'
import { drawSlot, SubjectActBoxPreItem, SubjectActBoxRecordViewUI, SubjectActBoxViewUI, SubjectActFDViewUI } from './chance.layout'
import { addEntry, dress } from './dress'
import { SubjectActShopViewUI, SubjectActTaskViewUI } from './market.layout'
import {
  chapterAt,
  SubjectActAssistFightViewUI,
  SubjectActAssistItem2UI,
  SubjectActAssistItemUI,
  SubjectActAssistRewardViewUI,
  SubjectActAssistViewUI,
} from './road.layout'
import { SubjectActLoginViewUI, SubjectActMainViewUI } from './themed-activity.layout'

const NAMES = ['', '新春福袋', '寻宝大会', '助战推关', '节日任务', '超值礼包', '登录有礼']
const main = (type: number) => () => {
  const ui = new SubjectActMainViewUI()
  dress(ui, type)
  for (const [spot, tab] of [1, 2, 3, 5, 6].entries()) {
    const entry = addEntry(ui.entryBox, type, tab, spot)
    entry.txtName.text = NAMES[tab]!
    entry.imgRed.visible = spot % 2 === 0
  }
  return ui
}
export const ThemeBoats = main(1)
export const ThemeSnow = main(2)

const road = (type: number) => () => {
  const ui = new SubjectActAssistViewUI()
  dress(ui, type)
  ui.itemPanel.addChild(set(new Image(), { skin: `subjectAct_json.road${type}`, y: 0 }))
  for (const [s, chapterName] of ['桃园结义', '虎牢关前', '官渡之战', '赤壁鏖兵', '定军山下'].entries()) {
    const state = s < 2 ? 2 : s === 2 ? 1 : 3
    const banner = ui.itemPanel.addChild(s % 2 ? new SubjectActAssistItemUI() : new SubjectActAssistItem2UI())
    set(banner, { x: 0, y: chapterAt(s) })
    set(banner.imgBgBottom, { skin: `subjectAct/bg/sujectAct_zzSelDi${type}.png`, visible: state === 1 })
    banner.imgBg.skin = `subjectAct_json.subjectAct_zzIcon${s + 1 + (type - 1) * 5}_${state}`
    banner.imgNameBg.skin = `subjectAct_json.subjectAct_zzPage${type}_${state}`
    banner.txtName.text = [...chapterName].join('\n')
    banner.imgYTG.visible = state === 2
    banner.imgRed.visible = s === 1
    banner.list.dataSource =
      state === 1 ? [1, 2, 3].map((tier) => ({ tier, state: (['done', 'now', 'later'] as const)[tier - 1]!, tap: () => {} })) : []
  }
  return ui
}
export const RoadOnWater = road(1)
export const RoadInSnow = road(2)
export const RoadFight = () => {
  const ui = new SubjectActAssistFightViewUI()
  ui.list.dataSource = items.slice(0, 6)
  ui.listReward.dataSource = items.slice(4, 9)
  return ui
}
const row = (i: number) => ({
  ...{ items: items.slice(i, i + 6), limit: '每日限购99/99次', name: '完成99次精英副本挑战', rate: '999/999' },
  ...{
    state: (['take', 'buy', 'buy', 'go', 'done'] as const)[i % 5]!,
    label: ['领 取', '¥648', '99999', '前 往', '已领取'][i % 5]!,
    tap: () => {},
  },
})
const rows = (n: number) => Array.from({ length: n }, (_, i) => row(i)) as never
export const RoadRewards = () => {
  const ui = new SubjectActAssistRewardViewUI()
  ui.list.dataSource = rows(5)
  return ui
}

const boxes = (type: number) => () => {
  const ui = new SubjectActBoxViewUI()
  dress(ui, type)
  ui.imgShelves.skin = `subjectAct_json.shelves${type}`
  drawItem(ui.selectItem, items[0])
  ui.iconCost.skin = iconOf(1012)
  ui.list.dataSource = Array.from({ length: 20 }, (_, i) => ({ item: [3, 7, 13, 16].includes(i) ? items[i] : undefined, tap: () => {} }))
  return ui
}
export const BoxesBoats = boxes(1)
export const BoxesSnow = boxes(2)
export const BoxPreview = () => {
  const ui = new SubjectActBoxPreItem()
  ui.dataSource = { title: '自选大奖', items: items.slice(0, 6) }
  return ui
}
export const BoxRecord = () => {
  const ui = new SubjectActBoxRecordViewUI()
  ui.list.dataSource = items.map(() => ({ name: '神·关羽的信物宝箱X99', time: '2026-12-31 23:59:59' }))
  return ui
}

const bags = (type: number) => () => {
  const ui = new SubjectActFDViewUI()
  dress(ui, type)
  ui.imgBag.skin = `subjectAct_json.bag${type}`
  float(ui.imgBag, 0, 7)
  for (const slot of [1, 2, 3, 4, 5, 6, 7, 8] as const)
    drawSlot(ui[`item${slot}`], { label: slot === 1 ? '大奖' : `${slot}等奖`, item: items[slot - 1]! })
  set(ui.list, { dataSource: ['吉祥福袋', '如意福袋', '富贵福袋', '鸿运福袋'].map((name, i) => ({ kind: i + 1, name })), selectedIndex: 0 })
  ui.iconCost.skin = iconOf(1012)
  return ui
}
export const LuckyBags = bags(1)
export const LuckyBagsSnow = bags(2)

const days = (type: number) => () => {
  const ui = new SubjectActLoginViewUI()
  dress(ui, type)
  ui.grandImg.skin = iconOf(items[0]!.id)
  float(ui.grandImg)
  for (const day of DAYS) {
    const card = ui[`item${day}`]
    const [taken, now] = [day < 3, day === 3]
    card.imgBg.skin = now ? 'feast_json.dayLit' : day === 7 ? 'feast_json.dayGreat' : 'feast_json.day'
    card.txtDay.text = `第${day}天`
    drawItem(card.itemCell, items[day === 7 ? 0 : day])
    card.imgState2.visible = card.imgState3.visible = taken
    card.imgState1.visible = day > 3
    card.btnOK.visible = card.imgRed.visible = now
    if (now) float(card, 0, 6)
  }
  return ui
}
export const LoginDays = days(1)
export const LoginDaysSnow = days(2)

for (const n of [1, 2]) spots.standIn(`subjectAct/${n}`, { open: () => {}, red: () => n === 1 })
export const FeastTasks = () => {
  const ui = new SubjectActTaskViewUI()
  dress(ui, 1)
  set(ui.tab, { dataSource: [1, 2], selectedIndex: 0 })
  ui.list.dataSource = rows(8)
  return ui
}
export const FeastShop = () => {
  const ui = new SubjectActShopViewUI()
  dress(ui, 2)
  ui.list.dataSource = rows(8)
  return ui
}
