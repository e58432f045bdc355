/*
 * Builds the camp and the list of fights with sample contents, using neither stores nor server.
 * Each function creates the layout, fills in texts, dots and rows by hand, adds the moving parts
 * and returns the result. What home.views.ts adds in `init` is repeated here, so a change there
 * needs the same here.
 */
import { SkyLamps } from '#cells/drift'
import { LegionMergeMainViewUI } from './activities.layout'
import { CampFire, enliven } from './camp'
import { LegionMainViewUI } from './home.layout'

export const LegionMainView = () => {
  const ui = new LegionMainViewUI()
  ui.nameLb.text = '桃园结义军团'
  for (const { signLb } of [ui.flag1, ui.flag2]) signLb.text = '桃'
  for (const { redDot } of [ui.build1, ui.build3, ui.build7, ui.btnRedPack]) redDot.visible = true
  enliven(ui.lifeBox, [ui.flag1.cloth, ui.flag2.cloth])
  ui.skyBox.ac(new SkyLamps(6, 300))
  return ui
}
export const LegionMergeMainView = () => {
  const ui = new LegionMergeMainViewUI()
  ui.fireBox.ac(new CampFire())
  ui.list.dataSource = [
    { of: 'war', name: '军团争霸', left: '挑战次数：5', right: '周五 20:30 开战', red: false, tap: () => {} },
    { of: 'practice', name: '试炼之地', left: '将令剩余：99', right: '难度：天下无敌', red: true, tap: () => {} },
    { of: 'bandits', name: '军团剿匪', left: '今日挑战：10/10', right: '第999层', red: true, tap: () => {} },
  ]
  return ui
}
