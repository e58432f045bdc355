import { showFigure } from '#battle/scene/panel-figure'
import { GD } from '#state/constants'
import { Drift } from './drift'
import { PVPMergeViewUI } from './hub.layout'

const tap = () => {}
export const PVPMergeView = () => {
  const ui = new PVPMergeViewUI()
  showFigure(ui.leftBox, 'shu_spearman', { dir: GD.ES, size: 1.8 })
  showFigure(ui.rightBox, 'wu_swordsman', { dir: GD.SW, size: 1.8 })
  ui.lifeBox.ac(new Drift(['arena_json.gold1', 'arena_json.gold2'], { count: 12, height: 1100 })).live(true)
  ui.list.dataSource = [
    { entry: 1, time: '赛季剩余：<font color="#8df0b7">6天23时59分</font>', rank: '9999', isWeak: true, isOn: true, isRed: true, tap },
    { entry: 2, time: '竞猜阶段：<font color="#8df0b7">23:59:59</font>', desc: '32强赛第2回合', isOn: true, isRed: false, tap },
    { entry: 3, time: '赛季剩余：<font color="#8df0b7">6天23时59分</font>', rank: '未上榜', isOn: false, isRed: true, tap },
    {
      entry: 4,
      time: '赛季剩余：<font color="#8df0b7">29天23时59分</font>',
      rank: '9999',
      dan: '绝世无双五',
      isOn: false,
      isRed: false,
      tap,
    },
    { entry: 5, time: '组队阶段：<font color="#8df0b7">23:59:59</font>', desc: '与两位好友并肩出战', isOn: false, isRed: false, tap },
  ]
  return ui
}
