import { cover } from '#cells/hero-stage'
import { set } from '#set'
import { Beast, fires } from './beast'
import { InvadeMainViewUI } from './invading-boss.layout'

export const InvadeMain = () => {
  const ui = new InvadeMainViewUI()
  cover(ui.bgImg)
  fires(ui.fireBox, ui.bgImg)
  const beast = ui.beastBox.addChild(set(new Beast(), { x: 64, y: -6 }))
  beast.scale.set(0.86)
  set(ui.rateLb, { text: '98.65亿/100亿' })
  ui.btnTarget.showPoint = true
  return ui
}
