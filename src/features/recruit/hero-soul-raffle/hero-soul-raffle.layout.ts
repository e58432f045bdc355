import { drawItem } from '#cells/draw-item'
import { rate } from '#cells/goals.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { sideDiscs } from '#cells/side-discs'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { altar, banner, theatre } from '#features/recruit/card-table/host'
import { PickCell } from '#features/recruit/card-table/pick-cell'
import { foot, sheet } from '#framework/layout/frames'
import { box, button, cell, checkBox, count, layout, line, list, text, use, whole } from '#layout'
import type { Item } from '#state'
import './hero-soul-raffle.pictures'

/** A soul that hovers above the altar. */
const Hovering = cell(
  layout(160, 190, { item: use(ItemCellUI, { y: 0, scale: 1.2, touch: 'none' }), nameLb: count('', { y: 144, w: 158, align: 'center' }) }),
  (ui, { item, name, tap }: { item: Item; name: string; tap: () => void }) => {
    drawItem(ui.item, item)
    ui.nameLb.text = name
    ui.setClickHandler(tap)
  },
)
/** The chosen soul lies on the altar, the best ones hover above it. */
export const fighterSoulRaffleViewUI = layout(
  whole([
    ...theatre('draw/stage/souls.jpg'),
    {
      imgTitle: banner('fighterSoulRaffle_json.title'),
    },
    { txtTime: count('', { y: 140, w: 400, align: 'center' }) },
    { sides: sideDiscs(2, { right: 8, bottom: 440 }) },
    { upList: list(Hovering, { bottom: 916, w: 500, h: 190, gap: 10 }) },
    box({ bottom: 484, w: 480, h: 420, touch: 'through' }, [
      ...altar(360),
      { btnAdd: button('选择武魂', 'common_json.btn_15', { y: 146 }) },
      { iconSelected: use(ItemCellUI, { y: 106, scale: 1.3 }) },
    ]),
    { numTimes: count('', { bottom: 420, w: 500, align: 'center', isHtml: true }) },
    { barBox: box({ bottom: 376, w: 420, h: 30 }, [rate(420)]) },
    drawBar({ bottom: 190 }, ['召唤一次', '召唤十次']),
    foot([line({ w: 560, gap: 26 }, { checkBox: checkBox('跳过动画'), btnHelp: button('召唤规则', 'common_json.btn_15') })]),
  ]),
)

export const FighterSoulRaffleSelectViewUI = layout(
  sheet({ title: '选择武魂' }, [
    { txtDesc: text('', { isHtml: true, w: 600, align: 'center' }) },
    { list: list(PickCell, { w: 620, h: 380 }) },
    { btnOK: button('确 定') },
  ]),
)
