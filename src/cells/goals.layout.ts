import { box, cell, count, hint, image, type Kids, layout, list, redDot, stack, use } from '#layout'
import { type Row, tapPrize } from '#play/rows'
import './cells.pictures'
import { drawItem } from './draw-item'
import { ItemCellUI } from './item-cell.layout'
import { rattle } from './lively'

/** How far something has come, with its numbers on it; `drawRate` fills it. */
export const rate = (w: number) =>
  box({ w, h: 30 }, [
    image('common_json.rateBg', { w, h: 30 }),
    { rateImg: image('common_json.rate', { x: 0, w, h: 24 }), rateLb: count('', { align: 'center', h: 30, size: 22 }) },
  ])

/** A chest and what it takes to open it. */
export interface Chest extends Row {
  need: number
  /** What is counted, for the window that shows what is inside. */
  tips?: string
  /** Said there while it is out of reach. */
  ahead?: string
  /** On a ribbon: something special that lies in it. */
  ribbon?: string
  /** There is no chest: the thing itself lies there. */
  isBare?: boolean
}
export const SIDE = 96
const Closed = layout(SIDE, 116, {
  haloImg: image('common_json.halo', { y: 0, w: SIDE, h: SIDE }),
  boxImg: image('item/big/chest.png', { y: 8, w: 80, h: 80 }),
  item: use(ItemCellUI, { y: 2, scale: 0.78, touch: 'none' }),
  ribbonBox: box({ y: 64, w: SIDE, h: 32, skin: 'common_json.leftbiao', touch: 'none' }, { ribbonLb: count('', { size: 18 }) }),
  gouImg: image('common_json.gou', { y: 26 }),
  needLb: hint('', { bottom: 0, size: 20 }),
  red: redDot({ x: 72, y: 2 }),
})
export class ChestUI extends Closed {
  constructor() {
    super()
    rattle(this.boxImg, () => this.haloImg.visible)
  }
}
export const drawChest = (ui: InstanceType<typeof ChestUI>, chest: Chest) => {
  const { state, need, tips, ahead, ribbon = '', isBare = false, items } = chest
  ui.red.visible = state === 'take'
  ui.haloImg.visible = state === 'take' && !isBare
  ui.gouImg.visible = ui.boxImg.gray = state === 'done' && !isBare
  ui.boxImg.visible = !isBare
  ui.item.visible = isBare
  if (isBare) drawItem(ui.item, items[0])
  ui.ribbonBox.visible = !!ribbon && state !== 'done'
  ui.ribbonLb.text = ribbon
  ui.needLb.text = String(need)
  ui.setClickHandler(() => tapPrize(chest, tips, ahead))
}
const ChestCell = cell(ChestUI, drawChest)
/** Chests at the goals along a bar; `drawChests` fills them. */
export const chests = (w: number) =>
  box({ w, h: 150 }, [
    box({ y: 120, w, h: 22 }, [image('common_json.rateBg', { w }), { chestBar: image('common_json.rate', { x: 0, w }) }]),
    { chestList: list(ChestCell, { y: 0, w, h: 116, across: true, align: 'left', gap: 0 }) },
  ])
/** The same over a scene, with what has been counted beside them. */
export const tally = <const K extends Kids>(bottom: number, counted: K) =>
  box({ bottom, w: 712, h: 150, skin: 'common_json.common_bottom', rim: 0, touch: 'through' }, [
    stack({ x: 12, y: 12, w: 150, h: 126, gap: 2 }, counted),
    box({ x: 166, w: 530, h: 150, touch: 'through' }, [chests(530)]),
  ])
