import { drawRate } from '#cells/goals'
import { glitter } from '#cells/shine'
import { level } from '#play'
import { items } from '#samples'
import {
  battlePassBuyViewUI as Buy,
  towerWarJointViewUI as Joint,
  threeKBattlePassViewUI as Own,
  InsPassViewUI as Pass,
  BattlePassViewUI as Passes,
  relicBattlePassViewUI as Relic,
} from './battle-pass.layout'
import { dressOf } from './dresses'

const TABS = [
  [1, '荣耀圣令'],
  [2, '远古秘令'],
  [3, '试炼战令'],
  [4, '征战战令'],
  [6, '虎牢战令'],
  [10, '仕途青云'],
  [11, '王佐金章'],
] as const
const steps = (dress: string, bought: 0 | 1, name = (i: number) => String(i + 1)) =>
  Array.from({ length: 12 }, (_, i) => {
    const need = (i + 1) * 500
    const free = [items[i]!]
    const paid = items.slice(i + 4, i + 6 + (i % 3))
    const taken = i ? Math.max(0, 2 - i) : 1 + bought
    const row = level({ need, score: 1680, parts: [free, paid], taken, bought, claim: () => {}, buy: () => {} })
    return { ...row, dress, level: name(i), free: free.length, reached: need <= 1680 }
  })
const show = (at: number, bought: 0 | 1, names?: string[]) => () => {
  const ui = new Passes()
  const [kind, name] = TABS[at]!
  ui.tabList.dataSource = TABS.map(([, name], i) => ({ name, red: i % 3 === 1 }))
  ui.tabList.selectedIndex = at
  const page = new Pass()
  ui.mc.ac(page)
  const { bill, dress } = dressOf(kind)
  page.bannerImg.skin = `sale/bill/${bill}.png`
  page.titleLabel.text = name
  page.levelLb.text = names?.[2]?.replace('\n', '') ?? '3级'
  drawRate(page, 1680, 2000)
  page.list.dataSource = steps(dress, bought, names && ((i) => names[i]!))
  page.rewardList.dataSource = items.slice(3, 8)
  page.buyBox.visible = !bought
  page.btnAuto.visible = !!bought
  glitter(page.glintBox, 'sale_json.glint', 4)
  return ui
}
export const HonourPass = show(0, 0)
export const AncientPass = show(1, 1)
export const TrialPass = show(2, 0)
const CHAPTERS = Array.from({ length: 12 }, (_, i) => `${i * 7 + 3}章\n${i + 9}关`)
export const CampaignPass = show(3, 0, CHAPTERS)
export const TigerPass = show(4, 0)
const OFFICES = '亭长 县尉 县令 郡丞 都尉 太守 中郎将 偏将军 车骑将军 卫将军 大将军 丞相'.split(' ')
export const CareerPass = show(5, 0, OFFICES)
export const RoyalPass = show(6, 1, OFFICES)
export const PassBuy = () => {
  const ui = new Buy()
  ui.posterLb.text = '荣耀圣令'
  ui.noteLb.text = '立得四份厚礼，每升一级再领一份'
  ui.rewardList1.dataSource = items.slice(0, 4)
  ui.rewardList2.dataSource = items.slice(4, 18)
  return ui
}
export const ThreeKingdomsPass = () => {
  const ui = new Own()
  ui.posterLb.text = '三国战令'
  ui.noteLb.text = '收录三国志，逐级领好礼'
  ui.list.dataSource = steps('shield-green', 0)
  ui.rewardList.dataSource = items.slice(3, 7)
  return ui
}
export const Benefits = () => {
  const ui = new Joint()
  ui.valLb.text = '99999'
  ui.list.dataSource = steps('tower-blue', 0, (i) => String((i + 1) * 100))
  return ui
}
export const RelicPass = () => {
  const ui = new Relic()
  drawRate(ui, 1680, 2000)
  ui.list.dataSource = Array.from({ length: 12 }, (_, i) => ({
    ...{ level: i + 1, reached: i < 3, free: items[i]!, bought: [true, false] as const, claim: () => {} },
    tracks: [items.slice(i + 2, i + 4), items.slice(i + 5, i + 8)] as const,
  }))
  return ui
}
