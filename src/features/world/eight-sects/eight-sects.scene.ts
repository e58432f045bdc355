import { type Drift, drift } from '#cells/drift'
import { cover } from '#cells/hero-stage'
import { Image } from '#kit'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { set } from '#set'
import { FactionChallengeMainViewUI, FactionChallengeOpenViewUI } from './eight-sects.layout'
import { openGate } from './gate'

sampleRows({ itemNew })
const REWARDS = [
  { id: 1011, num: 100 },
  { id: 1013, num: 50 },
  { id: 5001, num: 1 },
]
const mountain = (sect: number, hero: string, air: Drift) => () => {
  const ui = new FactionChallengeMainViewUI()
  ui.bgImg.skin = `factionChallenge/bg/sect${sect}.jpg`
  cover(ui.bgImg)
  drift(ui.airBox, air)
  ui.imgName.skin = `factionChallenge_json.fc_imgTitle_${sect}`
  ui.roleBox.ac(set(new Image(`figure/${hero}.png`), { width: 440, height: 418 }))
  ui.roleName.text = '护法长老·左慈'
  ui.list.dataSource = ['liaohua', 'wenpin', 'guanlu', 'yuji', hero].map((head, i) => ({ sid: i + 1, head, grade: 2 + i, isBeaten: i < 2 }))
  ui.list.selectedIndex = 2
  ui.rewardList.dataSource = REWARDS
  return ui
}
export const SectDay = mountain(1, 'zuoci', {
  skin: 'weather_json.cloud',
  count: 6,
  pace: [1.2, 0],
  size: [0.7, 1.4],
  alpha: 0.7,
  area: [-220, 120, 1160, 500],
})
export const SectNight = mountain(3, 'yuji', {
  skin: 'weather_json.firefly',
  count: 16,
  pace: [0.4, -1.4],
  sway: 26,
  size: [0.5, 1],
  area: [-60, 420, 840, 700],
})
export const SectOpens = () => {
  const ui = new FactionChallengeOpenViewUI()
  ui.imgName.skin = 'factionChallenge_json.fc_imgTitle_7'
  ui.list.dataSource = REWARDS
  openGate(ui.leaf1, ui.leaf2)
  return ui
}
