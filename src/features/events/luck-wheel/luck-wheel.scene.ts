import { drawItem } from '#cells/draw-item'
import { items } from '#samples'
import { LuckTurnViewUI } from './luck-wheel.layout'
import { Wheel } from './wheel'

const show = () => {
  const ui = new LuckTurnViewUI()
  for (const n of [1, 2, 3, 4, 5, 6, 7, 8] as const) drawItem(ui[`item${n}`], items[n])
  return { ui, wheel: new Wheel(ui) }
}
export const LuckWheel = () => show().ui
export const LuckWheelRolls = () => {
  const { ui, wheel } = show()
  ui.once(
    'removed',
    wheel.roll(4, () => {}),
  )
  return ui
}
