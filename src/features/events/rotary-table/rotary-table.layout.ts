/*
 * Lays out the treasure board: twenty cells round a square, the grand prize and the score in the
 * middle, and the buttons for one or ten draws at the foot. Cell positions are reckoned from the
 * slot number, and the ring's light counts its steps by the same list of slots.
 */
import { feast, help, left, timeStrip } from '#cells/feast.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { drawFoot } from '#features/recruit/card-table/draw-bar'
import { FOOT, foot, strip } from '#framework/layout/frames'
import { box, count, icon, image, layout, series, use, whole } from '#layout'
import './rotary-table.pictures'

/** So many treasures lie on each side of the board. */
const SIDE = 6
/**
 * Cells are 108 wide, which leaves gaps of 5. Six of them span 5 × 113 + 108 = 673 of the board's
 * 704.
 */
const STEP = 113
/**
 * There must be 4 × (SIDE - 1) slots; a 21st would fall on a fifth side that has no position.
 */
export const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20] as const
/** Clockwise from the upper left. */
const slotAt = (n: number) => {
  // Each side owns its first corner and leaves the last to the next: slot 6 opens the right side
  // at x 580, y 15, and slot 20 ends just below slot 1.
  const side = Math.floor((n - 1) / (SIDE - 1))
  const along = (n - 1) % (SIDE - 1)
  const last = SIDE - 1
  const [x, y] = [
    [along, 0],
    [last, along],
    [last - along, last],
    [0, last - along],
  ][side] as [number, number]
  return { x: 15 + x * STEP, y: 15 + y * STEP }
}
export const activeRollCellUI = layout(108, 108, [
  { item: use(ItemCellUI, { scale: 0.92 }) },
  { imgSel: image('common_json.chosen', { w: 108, h: 108, visible: false }), imgGet: image('activeRoll_json.got', { visible: false }) },
])
/** Treasures lie round the board; a light runs past them. */
export const ActiveRollViewUI = layout([
  ...feast('activeRoll/bg/ground.jpg'),
  whole([
    image('activeRoll_json.title', { x: 8, y: 4 }),
    { tipBtn: help() },
    timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
    box({ bottom: FOOT + 20, w: 704, h: 704, touch: 'through' }, [
      image('activeRoll_json.board'),
      box({ w: 470, h: 470, touch: 'through' }, [
        image('feast_json.rays', { w: 440, h: 440 }),
        image('feast_json.dais', { bottom: 78, w: 330, h: 124 }),
        { grandImg: icon(200, { y: 70, touch: 'self' }) },
        strip({ bottom: 14, w: 380, h: 50, touch: 'none' }, [{ scoreLb: count('我的积分：99999', { w: 370, align: 'center', size: 26 }) }]),
      ]),
      series('slot', SLOTS, (n) => use(activeRollCellUI, slotAt(n))),
    ]),
    foot([]),
    drawFoot(['抽取一次', '抽取十次']),
  ]),
])
