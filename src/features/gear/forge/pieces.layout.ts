import { drawItem } from '#cells/draw-item'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import type { Cell } from '#kit'
import { cell, checkBox, count, image, layout, list, redDot, use } from '#layout'
import { tellItem } from '#play'
import type { EquipDataVo } from '#state'
import './forge.pictures'

interface Choice {
  piece: EquipDataVo
  isChosen: boolean
  /** It doesn't go with those that are chosen. */
  isBarred?: boolean
  tap: () => void
}

/** A piece with what has been spent on it. */
export const EquipCell3UI = layout(114, 114, { item: use(ItemCellUI), valLb: count('', { y: 84, w: 104, size: 18, align: 'center' }) })
export const drawPiece = (ui: InstanceType<typeof EquipCell3UI>, piece?: EquipDataVo) => {
  drawItem(ui.item, piece)
  ui.valLb.text = piece?.mark ?? ''
}
/** One to choose. A tap on its picture tells more about it. */
export const ForgeSelItemUI = layout(118, 118, {
  item: use(EquipCell3UI, { touch: 'none' }),
  maskImg: image('common_json.frameShade', { visible: false }),
  checkBox: checkBox('', { x: 76, y: 2 }),
})
const drawChoice = (ui: InstanceType<typeof ForgeSelItemUI>, { piece, isChosen, isBarred, tap }: Choice) => {
  drawPiece(ui.item, piece)
  ui.maskImg.visible = isChosen || !!isBarred
  ui.checkBox.visible = !isBarred
  ui.checkBox.selected = isChosen
  ui.checkBox.setClickHandler(tap)
}
/** Elsewhere than on its mark. */
const tellOnTap = (whole: Pick<Cell, 'onClickHandler'>, { checkBox }: InstanceType<typeof ForgeSelItemUI>, { piece }: Choice) => {
  whole.onClickHandler = ({ target }) => void (checkBox.contains(target) || tellItem(piece))
}
export const ForgeSelItem = cell(ForgeSelItemUI, (ui, one: Choice) => {
  drawChoice(ui, one)
  tellOnTap(ui, ui, one)
})
export const ForgeEquipSelItemUI = layout(118, 148, { choice: use(ForgeSelItemUI, { y: 0 }), nameLb: caption(118, 28) })
/** The same with the name of the hero who wears it. */
export const ForgeEquipSelItem = cell(ForgeEquipSelItemUI, (ui, one: Choice & { wearer: string }) => {
  drawChoice(ui.choice, one)
  tellOnTap(ui, ui.choice, one)
  ui.nameLb.text = one.wearer
})
/** There may be a thousand of them. */
export const MANY = { gap: 6, align: 'left', vScrollBarSkin: 'common_json.vscroll' } as const

const PLACE_SKINS = {
  1: 'forge_json.forge_icon1',
  2: 'forge_json.forge_icon2',
  3: 'forge_json.forge_icon3',
  4: 'forge_json.forge_icon4',
} as const
const PlaceCell = cell(
  layout(76, 66, {
    disc: image(PLACE_SKINS[1]),
    chosen: image('forge_json.forge_img6', { visible: false }),
    red: redDot({ x: 48, y: 2 }),
  }),
  (ui, { place, red }: { place: number; red?: boolean }) => {
    ui.disc.skin = PLACE_SKINS[place as 1]
    ui.chosen.visible = ui.selected
    ui.red.visible = !!red
  },
)
/** Where the listed pieces are worn. */
export const places = () => list(PlaceCell, { w: 340, h: 66, gap: 12, across: true })
