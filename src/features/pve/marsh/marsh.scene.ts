import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { heroes, items } from '#samples'
import { set } from '#set'
import { GD } from '#state/constants'
import { ALTAR, MAP, PLACES } from './map'
import { YunMengActViewUI, YunMengMainViewUI, YunMengMapUI, YunMengRoleItemUI } from './marsh.layout'
import { sail } from './sail'

const GRADES = [
  [15, '逃兵', 0],
  [14, '叛将', 0],
  [16, '困难', 31],
  [18, '精英', 30],
  [17, '噩梦', 29],
] as const
const FOES = ['rebel1', 'ganning', 'dianwei', 'lvbu', 'dongzhuo']
export const YunMengMainView = () => {
  const ui = new YunMengMainViewUI()
  const map = ui.mapPanel.ac(new YunMengMapUI())
  drift(map.mistBox, {
    skin: 'weather_json.mist',
    count: 16,
    pace: [2, 0],
    size: [2, 4],
    alpha: 0.42,
    area: [-900, 0, MAP.width + 900, MAP.height],
  })
  drift(map.mistBox, {
    skin: 'weather_json.crane',
    count: 6,
    pace: [5, -1.4],
    sway: 10,
    size: [0.8, 1.3],
    area: [-200, -100, MAP.width + 400, MAP.height],
  })
  for (const [pos, [x, y]] of Object.entries(PLACES)) {
    const grade = Number(pos) % 5
    const [badge, , cloth] = GRADES[grade]!
    const npc = map.npcBox.ac(set(new YunMengRoleItemUI(), { x, y }))
    showFigure(npc.headBox, FOES[grade], { dir: GD.ES, size: 1.15, shadow: false })
    npc.typeBox.visible = npc.resetBtn.visible = grade > 1
    npc.typeImg2.visible = grade < 2
    if (grade < 2) npc.typeImg2.skin = `yunMeng_json.yunMeng_img${badge as 14}`
    else {
      npc.typeImg1.skin = `yunMeng_json.yunMeng_img${badge as 16}`
      npc.typeImg1_1.skin = `yunMeng_json.yunMeng_img${cloth as 31}`
    }
  }
  ui.mapPanel.scrollTo(ALTAR[0] - 360, ALTAR[1] - 620)
  sail(map.boatImg, [ALTAR[0] + 20, ALTAR[1] + 210])
  ui.tabList.dataSource = GRADES.map(([badge, label]) => ({ badge, label: `${label} (剩余:<font color=#6dc9a4>12</font>)`, tap: () => {} }))
  return ui
}
export const YunMengActView = () => {
  const ui = new YunMengActViewUI()
  showFigure(ui.roleBox, 'lvbu', { dir: GD.ES, size: 1.4 })
  ui.roleList.dataSource = heroes.slice(0, 5).map(({ tid, stars }) => ({ lineupData: { key: tid, value: 999, valueStr: String(stars) } }))
  ui.rewardList.dataSource = items.slice(2, 8).map((item, i) => ({ item, isShow: !i }))
  return ui
}
