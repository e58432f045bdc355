import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { spots } from '#play'
import { GD } from '#state'
import { boutOf, openBouts } from './bouts'
import { hasRing, PVPMergeViewUI } from './hub.layout'

const GOLD = { count: 6, pace: [1.2, 10], sway: 30, turn: 5, size: [0.6, 1.2], area: [-60, 0, 780, 1100] } as const
/** All contests between players. */
export class PVPMergeView extends panel(PVPMergeViewUI) {
  static NAME = 'PVPMergeView'
  override lv = MvcConst.VIEW_LV
  override init() {
    super.init()
    showFigure(this.ui.leftBox, 'shu_spearman', { dir: GD.ES, size: 1.25 })
    showFigure(this.ui.rightBox, 'wu_swordsman', { dir: GD.SW, size: 1.25 })
    drift(this.ui.lifeBox, { skin: 'arena_json.gold1', ...GOLD }, { skin: 'arena_json.gold2', ...GOLD })
  }
  override onOpen() {
    super.onOpen()
    for (const entry of openBouts()) boutOf(entry).ask?.()
  }
  override draw() {
    const open = openBouts()
    this.ui.ringBox.visible = hasRing(open.length)
    this.ui.list.dataSource = open.map((entry) => {
      const spot = `city/arena/${entry}`
      return { entry, ...boutOf(entry).tell(), isRed: spots.red(spot), tap: () => spots.open(spot) }
    })
  }
}
