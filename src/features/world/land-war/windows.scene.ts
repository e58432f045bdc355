import { drawItem, writeName } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { itemNew } from '#realm/tables/itemNew'
import { items, player, sampleRows } from '#samples'
import { CommonRank } from '#windows/rank'
import * as pass from './pass.layout'
import * as windows from './windows.layout'

sampleRows({ itemNew, roleInfo: { 1: { skinId: { 1: { model: 'liubei', unLockType: 1 } } } } })
const tap = () => {}
const city = (name: string) => `<font color='#6dc9a4'>${name}</font>`

export const LandWarLogPanel = () => {
  const ui = new windows.LandWarLogPanelUI()
  ui.tab.selectedIndex = 0
  ui.logList.dataSource = Array.from({ length: 12 }, (_, i) => ({
    time: `12-24 ${20 - i}:59:59`,
    words: `${player}攻占${city('洛阳')}，我方守军败退至${city('虎牢关')}`,
  }))
  ui.comboBox.nameLab.text = '仅限盟主'
  return ui
}
export const LandWarLogChoice = () => {
  const ui = LandWarLogPanel()
  ui.logList.dataSource = []
  ui.comboBox.mc.visible = true
  ui.comboBox.list.dataSource = ['所有人', '同阵营', '仅限盟主']
  return ui
}

const TYPES = ['阵营', '战功', '攻城', '守城'].map((word, i) => ({ type: i + 1, word }))
const ranking = (type: number) => {
  const ui = new windows.LandWarRankMainViewUI()
  ui.tabBtn.selectedIndex = 0
  ui.typeList.dataSource = TYPES
  ui.typeList.selectedIndex = type
  ui.campBox.visible = !type
  ui.rankView.visible = !!type
  return ui
}
export const LandWarRankCamps = () => {
  const ui = ranking(0)
  ui.rankLb.text = '我的阵营：2'
  ui.powerTxt.text = '积分：99999.99万'
  ui.campList.dataSource = [1, 3, 2, 4, 5].map((camp, i) => ({
    ...{ rank: i + 1, camp, serverName: '[S1285 龙战于野]', cityNum: 60 - i * 9, score: '99999.99万' },
  }))
  return ui
}
export const LandWarRankPlayers = () => {
  const ui = ranking(1)
  const rank = new CommonRank(ui.rankView)
  const entry = (rank: number) => ({
    rank,
    playerId: 1_000_000 + rank,
    playerName: player,
    playerHead: 'caocao',
    level: 999,
    score: 99_999,
  })
  rank.setData({ list: [1, 2, 3, 4, 5].map(entry), str: '战功：' })
  rank.showView()
  return ui
}
export const LandWarRankRewards = () => {
  const ui = ranking(1)
  ui.tabBtn.selectedIndex = 1
  ui.rankView.visible = false
  ui.rewardView.visible = true
  ui.rewardView.list.dataSource = ['第1名', '第2名', '第3名', '第4~10名', '第11~100名'].map((rank, i) => ({
    rank,
    items: items.slice(i, i + 4),
  }))
  return ui
}

const task = (i: number) => ({
  ...{ items: [items[i + 2]!], des: '攻占敌方城池并驻守十分钟', value: i ? 3 : 10, target: 10, tap },
  ...(i ? ({ state: i > 4 ? 'done' : 'shut', label: '未达成' } as const) : ({ state: 'take', label: '领 取' } as const)),
})
export const LandWarFightTasks = () => {
  const ui = new windows.LandWarFightTaskViewUI()
  drawItem(ui.item, items[0])
  writeName(ui.itemName, items[0]!.id)
  ui.list.dataSource = items.slice(0, 6)
  ui.taskList.dataSource = [0, 1, 2, 3, 4, 5].map(task)
  return ui
}
export const LandWarShopLimit = () => {
  const ui = new windows.LandWarShopLimitViewUI()
  ui.icon.skin = 'item/big/ingot.png'
  ui.list.dataSource = Array.from({ length: 8 }, (_, i) => ({
    ...{ items: [items[i]!], limit: '限购 99/99', price: 99_999, coin: 'item/big/ingot.png', label: '', tap },
    state: i > 5 ? ('done' as const) : i > 3 ? ('shut' as const) : ('open' as const),
  }))
  return ui
}

const PAGES = [
  ['群雄割据', '各服为一阵营，各据一方都城；占领的城池越多，阵营积分越高'],
  ['行军布阵', '编好队伍，沿道路向相邻城池进军；驻防的队伍会守住脚下的城'],
  ['攻城略地', '击败城中所有守军即可占领；交战期间援军可随时入城'],
  ['坐享其成', '占领的城池按时产出铜钱与碎片，记得领取收益'],
  ['论功行赏', '赛季结束后，按阵营与个人排行，通过邮件发放奖励'],
] as const
const about = (page: number) => () => {
  const ui = new windows.LandWarIntroduceViewUI()
  const [word, text] = PAGES[page]!
  ui.pageImg.skin = `landWar/bg/introduce${page + 1}.png`
  ui.wordLb.text = word
  ui.pageLb.text = text
  ui.pageList.dataSource = [1, 2, 3, 4, 5]
  ui.pageList.selectedIndex = page
  ui.btnLeft.visible = page > 0
  ui.btnRight.visible = page < 4
  return ui
}
export const LandWarIntroduce1 = about(0)
export const LandWarIntroduce2 = about(1)
export const LandWarIntroduce3 = about(2)
export const LandWarIntroduce4 = about(3)
export const LandWarIntroduce5 = about(4)

const season = (tab: number) => {
  const ui = new pass.LandWarBPMainViewUI()
  ui.tab.selectedIndex = tab
  ui.endTime.text = '剩余时间：29天23时59分'
  drawRate(ui, 1680, 2000)
  return ui
}
export const LandWarPass = () => {
  const ui = season(0)
  const page = ui.viewBox.ac(new pass.LandWarPassViewUI())
  page.list.dataSource = Array.from({ length: 12 }, (_, i) => ({
    ...{ level: i + 1, reached: i < 3, free: items[i]!, bought: [true, false] as const, claim: tap },
    tracks: [items.slice(i + 2, i + 4), items.slice(i + 5, i + 8)] as const,
  }))
  return ui
}
export const LandWarPassTasks = () => {
  const ui = season(1)
  const page = ui.viewBox.ac(new pass.LandWarTaskViewUI())
  page.tab.selectedIndex = 0
  page.red1.visible = true
  page.list.dataSource = [0, 1, 2, 3, 4, 5].map((i) => ({ ...task(i), items: items.slice(i, i + 3) }))
  return ui
}
export const LandWarPassBuy = () => {
  const ui = new pass.LandWarPassBuyViewUI()
  ui.posterImg.skin = 'sale/poster/zhouyu-banner-red.png'
  ui.posterLb.text = '无双战令'
  ui.rewardList1.dataSource = items.slice(0, 4)
  ui.rewardList2.dataSource = items.slice(4, 16)
  return ui
}
