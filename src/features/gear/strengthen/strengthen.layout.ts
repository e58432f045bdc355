/*
 * Lays out the strengthening window and the cell for one stack of pieces in its list. From top to
 * bottom come the piece with its stars and levels, the bar, the part that raises it, and the
 * stacks to give. The cell keeps no count of its own: it shows the numbers of its stack and
 * reports taps through change.
 */
import { rate } from '#cells/goals.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { RaiseUI } from '#cells/raise.layout'
import { nothing } from '#cells/small-cells.layout'
import { drawPiece, EquipCell3UI } from '#features/gear/forge/pieces.layout'
import { exhibit, popup } from '#framework/layout/frames'
import { box, button, cell, image, layout, line, list, name, price, text, use } from '#layout'
import type { Stack } from './strengthening'

export const RoleEquipSelItemUI = layout(130, 162, [
  { item: use(EquipCell3UI, { y: 0 }) },
  line(
    { y: 116, w: 130, h: 44, gap: 2 },
    { btnMinus: button('－', 'shop_json.btn_sub', { w: 48, h: 44, ansTime: 0 }), sellb: price('', { size: 24 }) },
  ),
])
/**
 * With two of five chosen the text is 2/5. Tapping the piece asks for one more and the minus for
 * one less; the limits are kept by whoever supplies change. At 0 the minus is hidden, as there is
 * nothing to take back.
 */
const RoleEquipSelItem = cell(RoleEquipSelItemUI, (ui, { piece, mids, chosen, change }: Stack & { change: (by: number) => void }) => {
  drawPiece(ui.item, piece)
  ui.sellb.text = `${chosen}/${mids.length}`
  ui.btnMinus.visible = chosen > 0
  ui.item.setClickHandler(() => change(1))
  ui.btnMinus.setClickHandler(() => change(-1))
})
/**
 * A function, so that both rows of stars get a box of their own.
 */
const stars = () => box({ w: 104, h: 30 }, [])
const arrow = () => image('common_json.btn_common_arrow2', { w: 28, h: 28 })

/** Equipment grows by other pieces from the bag. */
export const RoleEquipUpViewUI = layout(
  popup({ title: '装备强化', gap: 12 }, [
    exhibit(620, { item: use(ItemCellUI) }, [
      { namelb: name() },
      line({ w: 420, h: 38, align: 'left', gap: 14 }, { starBox1: stars(), arrow: arrow(), starBox2: stars() }),
      line({ w: 420, h: 38, align: 'left', gap: 14 }, { lvlb: text('', { w: 170 }), arrow2: arrow(), nlvlb: text('', { w: 170 }) }),
    ]),
    rate(620),
    { raise: use(RaiseUI) },
    image('common_json.line'),
    box({ w: 628, h: 330 }, [{ list: list(RoleEquipSelItem, { w: 628, h: 330, gap: 12 }), tips: nothing('暂无可用于强化的装备') }]),
    { btnAuto: button('自动填充', 'common_json.btn_15', { guide: '一键填充按钮' }) },
  ]),
)
