/*
 * Describes a missed task and lays out its line: name and rewards on the left, and on the right a
 * button for the part above one for the whole. Both buttons are drawn from their Row by setButton.
 */
import { ImgUrlUtil } from '#cells/img-url-util'
import { rewards } from '#cells/item-cell'
import { box, button, cell, column, icon, layout, name, row } from '#layout'
import { type Row, setButton } from '#play'
import { GD, type Item } from '#state'
import { WIDE } from '#windows/prize-win.layout'

/** Tasks of former days that weren't done: their rewards, in part for nothing, or whole. */
export interface Missed {
  name: string
  items: Item[]
  part: Row
  whole: Row
}
export const MissedLine = cell(
  layout(
    WIDE,
    row({ skin: 'common_json.row' }, [
      column({ align: 'left', gap: 6 }, { nameLb: name(), items: rewards(350) }),
      column({ gap: 8 }, [
        { partBtn: button('领回一半', 'common_json.btn_Small4', { w: 170 }) },
        box(
          { w: 170, h: 62 },
          {
            wholeBtn: button('全部99999', 'common_json.btn_Normal4', { w: 170 }),
            costImg: icon(34, { x: 12, touch: 'none' }),
          },
        ),
      ]),
    ]),
  ),
  (ui, missed: Missed) => {
    // The caption in the layout is only a placeholder; setButton gets the Row of each offer, while
    // the currency icon is set apart, as it lies over the button and takes no touch.
    ui.nameLb.text = missed.name
    ui.items.dataSource = missed.items
    setButton(ui.partBtn, missed.part)
    setButton(ui.wholeBtn, missed.whole)
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(GD.Value_CCY)
  },
)
