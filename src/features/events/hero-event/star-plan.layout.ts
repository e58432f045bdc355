import { drawItem } from '#cells/draw-item'
import { feast } from '#cells/feast.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { FOOT } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, list, row, use, whole } from '#layout'
import { type Row, setButton } from '#play'
import type { Item } from '#state'
import './hero-event.pictures'

/** A star that the chosen hero may reach: something for free, and a pack. */
export interface StarStep extends Row {
  star: number
  free: Item
  limit: string
  /** Nobody has been chosen for good yet. */
  isOpen: boolean
}
export const FighterActStarGiftPageItemUI = layout(
  676,
  row({ skin: 'common_json.row', gap: 10 }, [
    box({ w: 76, h: 110 }, [
      image('fighterActStar_json.star', { y: 8 }),
      { starTxt: count('', { bottom: 0, w: 76, align: 'center', size: 27 }) },
    ]),
    box({ w: 100, h: 100 }, [{ item: use(ItemCellUI, { scale: 0.86 }), getImg: image('common_json.gou', { visible: false }) }]),
    { itemList: rewards(290) },
    box({ w: 154, h: 110 }, [
      { limitTxt: hint('', { y: 0, w: 154, align: 'center' }) },
      { getBtn: button('¥648', 'common_json.btn_Small4', { bottom: 0, w: 150 }) },
      { sellImg: image('common_json.sellout', { visible: false }), tips: hint('请先确定专属武将', { w: 150, lines: 2, align: 'center' }) },
    ]),
  ]),
)
export const StarStepCell = cell(FighterActStarGiftPageItemUI, (ui, step: StarStep) => {
  ui.starTxt.text = `${step.star}星`
  drawItem(ui.item, step.free)
  ui.itemList.dataSource = step.items
  ui.limitTxt.text = step.limit
  ui.tips.visible = !step.isOpen
  ui.limitTxt.visible = ui.getBtn.visible = step.isOpen && step.state !== 'done'
  ui.sellImg.visible = step.isOpen && step.state === 'done'
  setButton(ui.getBtn, step)
})

const ALTAR = 340
/** The player's hero stands under the moon; what each of his stars brings lies beneath. */
export const FighterActStarGiftPageUI = layout([
  ...feast('fighterActStar/bg/fighterActStar_bg1.jpg'),
  whole([
    box({ y: 180, w: 420, h: ALTAR - 10, touch: 'through' }, [
      image('fighterActStar_json.altar', { bottom: 0 }),
      {
        roleImg: box({ y: 60, w: 180, h: 180 }, [
          image('common_json.slot', { w: 170, h: 170 }),
          image('common_json.plus', { w: 76, h: 76 }),
        ]),
      },
      { roleItem: use(NewRoleBagCellUI, { y: 36, scale: 1.5, touch: 'none' }) },
      { imgRect: image('common/bg/blank.png', { y: 40, w: 200, h: 210, touch: 'self' }) },
      { okBtn: button('确 定', 'common_json.btn_New4', { bottom: 0 }) },
    ]),
    box({ x: 4, right: 4, y: 180 + ALTAR, bottom: FOOT - 6, skin: 'common/bg/common_bg23.png' }, [
      row({ x: 0, right: 0, y: 2, h: 40, gap: 10 }, [
        hint('星级', { w: 90, align: 'center' }),
        hint('免费', { w: 110, align: 'center' }),
        hint('专属礼包', { w: 440, align: 'center' }),
      ]),
      column({ x: 0, right: 0, y: 46, bottom: 0 }, [{ list: list(StarStepCell, { w: 676, gap: 8 }) }]),
    ]),
  ]),
])
