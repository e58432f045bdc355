import { goal } from '#play'
import { items } from '#samples'
import * as pages from './aims.layout'
import { hub } from './hub.fixture'

const nothing = () => {}
const aims = (titles: readonly string[]) =>
  titles.map((title, i) => {
    const [value, target] = [[99, 12, 0, 3, 5][i % 5]!, [99, 50, 10, 10, 5][i % 5]!]
    const row = goal({ items: items.slice(i, i + 3 + (i % 4)), value, target, claimed: i > 3, claim: nothing, lead: nothing })
    return { ...row, title, value, target }
  })
export const LevelPackageView = () => {
  const ui = hub(0)
  const page = ui.mc.ac(new pages.LevelPackageViewUI())
  page.bannerDesc.text = '活动期间，玩家可领取已达档次奖励，奖励限时限量，先到先得'
  page.list.dataSource = [30, 40, 50, 60, 80, 100, 120].map((level, i) => {
    const row = goal({ items: items.slice(i, i + 3 + (i % 3)), value: 50, target: level, claimed: !i, claim: nothing })
    return { ...row, level, title: `升级达到${level}级(50/${level})`, left: 99 - 13 * i }
  })
  return ui
}
const tasks =
  (tab: number, Page: typeof pages.YoungKingViewUI, words: string, ...titles: string[]) =>
  () => {
    const ui = hub(tab)
    const page = ui.mc.ac(new Page())
    page.bannerDesc.text = words
    page.list.dataSource = aims(titles)
    return ui
  }
const deeds = ['招募武将99次', '竞技场挑战50次', '强化装备至100级10次', '军团捐献10次', '登录5天']
export const YoungKingView = tasks(3, pages.YoungKingViewUI, '生子当如孙仲谋！完成江东之主的考验，尽享厚礼。', ...deeds)
const stars = [5, 6, 7, 8, 13].map((n) => `拥有10名${n}星武将`)
export const StarUpGiftView = tasks(10, pages.StarUpGiftViewUI, '将星璀璨！活动期间提升武将星级，即可领取丰厚奖励。', ...stars)
const wealth = (act: 1 | 2 | 3, title: string) => {
  const ui = hub(9)
  const page = ui.mc.ac(new pages.wealthyActPageUI())
  page.bannerImg.skin = `wealthyAct/bg/wealthy_banner${act}.png`
  page.titleLabel.text = title
  page.descBox.visible = false
  page.list.dataSource = aims(['积分达到99', '积分达到500', '积分达到1000', '积分达到5000', '积分达到10000', '积分达到99999'])
  return ui
}
export const WealthyActPage = () => wealth(1, '富甲天下')
export const WealthyActPage2 = () => wealth(2, '江东商会')
export const WealthyActPage3 = () => wealth(3, '西凉豪富')
export const WealthyRankRewards = () => {
  const ui = new pages.wealthyRankRewardViewUI()
  ui.listReward.dataSource = ['第1名', '第2名', '第3名', '第4-10名', '第11-50名', '第51-999名'].map((rank, i) => ({
    rank,
    items: items.slice(i, i + 5),
  }))
  return ui
}
