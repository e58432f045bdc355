import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { GD } from '#state/constants'
import { hasRing, PVPMergeViewUI } from './hub.layout'

const tap = () => {}
const END = 7 * 86_400 - 60
export const PVPMergeView = () => {
  const ui = new PVPMergeViewUI()
  showFigure(ui.leftBox, 'shu_spearman', { dir: GD.ES, size: 1.25 })
  showFigure(ui.rightBox, 'wu_swordsman', { dir: GD.SW, size: 1.25 })
  drift(
    ui.lifeBox,
    { skin: 'arena_json.gold1', count: 6, pace: [1.2, 10], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 1100] },
    { skin: 'arena_json.gold2', count: 6, pace: [1.2, 10], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 1100] },
  )
  ui.list.dataSource = [
    { entry: 1, time: '赛季剩余：', end: END, rank: '9999', isWeak: true, isOn: true, isRed: true, tap },
    { entry: 2, time: '竞猜阶段：', end: END, desc: '32强赛第2回合', isOn: true, isRed: false, tap },
    { entry: 3, time: '赛季剩余：', end: END, rank: '未上榜', isOn: false, isRed: true, tap },
    {
      entry: 4,
      time: '赛季剩余：',
      end: END,
      rank: '9999',
      dan: '绝世无双五',
      isOn: false,
      isRed: false,
      tap,
    },
    { entry: 5, time: '组队阶段：', end: END, desc: '与两位好友并肩出战', isOn: false, isRed: false, tap },
  ]
  ui.ringBox.visible = hasRing(ui.list.dataSource.length)
  return ui
}
