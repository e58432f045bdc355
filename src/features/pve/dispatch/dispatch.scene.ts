import { drift } from '#cells/drift'
import { heroes, items } from '#samples'
import { AdventureMainViewUI, AdventureTipsViewUI, type Errand } from './dispatch.layout'

const NAMES = ['护送大乔渡江省亲', '五丈原收粮', '寻访隐居高士', '洛阳旧宫拾遗', '夜探黄巾大营', '蜀道送信']
export const AdventureMainView = () => {
  const ui = new AdventureMainViewUI()
  drift(
    ui.airBox,
    { skin: 'weather_json.leaf', count: 12, pace: [3, 2.4], sway: 26, turn: 5, size: [0.7, 1.3], area: [-220, -200, 1160, 900] },
    { skin: 'weather_json.cloud', count: 4, pace: [0.8, 0], size: [0.8, 1.3], alpha: 0.5, area: [-300, -180, 1300, 260] },
  )
  ui.list.dataSource = NAMES.map((name, i): Errand => {
    const state = (['runs', 'done', 'waits'] as const)[i % 3]!
    const time = { runs: '剩余 03:59:59', done: '已到达', waits: '历时12小时' }[state]
    return {
      name,
      land: i + 1,
      items: items.slice(2, 5),
      stars: 14,
      camps: [1, 2, 3],
      heroes: heroes.slice(0, 4),
      share: state === 'done' ? 1 : 0.45,
      state,
      time,
      tap: () => {},
    }
  })
  ui.costImg.skin = ui.resetIcon.skin = 'item/big/1.png'
  return ui
}
export const AdventureTipsView = () => {
  const ui = new AdventureTipsViewUI()
  ui.descLab1.text = '激活后，游历奖励提升<font color=#6dc9a4>50%</font>，并可同时派遣六支队伍'
  return ui
}
