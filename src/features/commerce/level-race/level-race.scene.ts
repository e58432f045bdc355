import { headOf } from '#cells/head-cell'
import { TimePackageMainViewUI as Hub } from '#features/commerce/package-hub/package-hub.views'
import { heroes, items, player } from '#samples'
import { LevelSpeedViewUI as Race } from './level-race.layout'
import { Racers } from './racers'

const RACERS = 3
const LAST = 50
export const LevelSpeedView = () => {
  const ui = new Hub()
  ui.tabs.dataSource = [1, 12, 2, 6, 7, 8, 9]
  ui.tabs.selectedIndex = 3
  const page = ui.mc.ac(new Race())
  page.raceBox.ac(new Racers(720, 200))
  page.desLb.text = '活动结束时，按通关进度发放排名奖励！'
  page.list.dataSource = Array.from({ length: LAST }, (_, i) => ({
    ...{ rank: i + 1, items: items.slice(i % 5, (i % 5) + 4) },
    ...(i < RACERS
      ? { holder: { playerName: player, playerHead: heroes[i]!.head, level: 999 }, stage: `通关${99 - i}-12` }
      : { stage: '通关18-10' }),
  }))
  page.imgIcon.visible = false
  page.rankTxt.text = '第999名'
  headOf(page.myItem).setDateByHead('liubei', 0)
  page.nameTxt.text = player
  page.desTxt.text = '通关18-12'
  page.rewardList.dataSource = items.slice(3, 6)
  return ui
}
