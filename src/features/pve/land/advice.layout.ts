import { film } from '#cells/films'
import { box, cell, image, layout, text } from '#layout'
import '#cells/cells.pictures'
import './land.pictures'

/** A piece of good advice. */
export interface Advice {
  background: number
  icon: number
  camp: number
  text: string
}
export const AdviceItemUI = layout(220, 396, [
  { imgSelected: image('common_json.chosen', { w: 220, h: 396 }) },
  { imgBg: image('advice/bg/buffBg_1.png', { y: 8 }), iconBuff: image('advice/bg/icon_1.png', { y: 104 }) },
  {
    txtDesc: text('', { y: 214, w: 158, h: 150, lines: 5, size: 22, isHtml: true }),
    imgCamp: image('common_json.smallcamp_1', { x: 28, y: 96 }),
  },
  { effBox: box({ x: 110, y: 198, w: 0, h: 0, touch: 'none' }, []) },
])
/** Than the cards that this light was made for. */
const TALLER = 1.2
export const AdviceItem = cell(AdviceItemUI, (ui, { background, icon, camp, text }: Advice) => {
  ui.imgSelected.visible = ui.selected
  film(ui.effBox, 'chosen', ui.selected ? 'UI2038_1' : '')?.scale.set(1, TALLER)
  ui.imgBg.skin = `advice/bg/buffBg_${background}.png`
  ui.iconBuff.skin = `advice/bg/icon_${icon}.png`
  ui.imgCamp.skin = camp ? `common_json.smallcamp_${camp}` : ''
  ui.txtDesc.text = text
})
