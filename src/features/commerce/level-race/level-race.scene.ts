import { headOf } from '#cells/head-cell'
import { hub } from '#features/commerce/package-hub/hub.fixture'
import { heroes, items, player } from '#samples'
import { LevelSpeedViewUI as Race } from './level-race.layout'
import { Racers } from './racers'

const RACERS = 3
const LAST = 50
export const LevelSpeedView = () => {
  const ui = hub(6)
  const page = ui.mc.ac(new Race())
  page.raceBox.ac(new Racers(720, 200))
  page.desLb.text = '活动结束时，按通关进度发放排名奖励！'
  page.list.dataSource = Array.from({ length: LAST }, (_, i) => ({
    rank: i + 1,
    items: items.slice(i % 5, (i % 5) + 4),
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
