import { Camp } from './camp'
import { LegionMainViewUI } from './home.layout'
import { SkyLamps } from './sky-lamps'

export const LegionMainView = () => {
  const ui = new LegionMainViewUI()
  ui.nameLb.text = '桃园结义军团'
  for (const { signLb } of [ui.flag1, ui.flag2]) signLb.text = '桃'
  for (const { redDot } of [ui.build1, ui.build3, ui.build7, ui.btnRedPack]) redDot.visible = true
  ui.lifeBox.ac(new Camp([ui.flag1.cloth, ui.flag2.cloth])).live(true)
  ui.skyBox.ac(new SkyLamps(6, 300)).live(true)
  return ui
}
