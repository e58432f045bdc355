import { iconOf } from '#cells/draw-item'
import { drift } from '#cells/drift'
import { items } from '#samples'
import { Lotus, PETALS } from './lotus'
import { drawPetal, NewFighterActServerViewUI } from './new-hero.layout'

const show = (isFree: boolean) => {
  const ui = new NewFighterActServerViewUI()
  drift(ui.airBox, { skin: 'newFighterAct_json.petal', count: 9, pace: [0.6, 12], sway: 30, size: [0.5, 1.1], turn: 3 })
  for (const n of PETALS) drawPetal(ui[`item${n}`], items[n + 2]!, n === 3 || n === 8)
  ui.itemIcon.skin = ui.btnIcon.skin = iconOf(1012)
  ui.lbBox.visible = !isFree
  if (!isFree) ui.btn.label = ''
  ui.red.visible = true
  return ui
}
export const PresentBoard = () => show(true)
export const PresentBoardRuns = () => {
  const ui = show(false)
  ui.once(
    'removed',
    new Lotus(ui).open(6, [1, 2, 4, 5, 6, 7, 9, 10], () => {}),
  )
  return ui
}
