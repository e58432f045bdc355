import type { Item } from '#state/items'
import { VOUCHERS } from '#state/vouchers'
import { numbered, table } from '../rows'
import { JADE, PILL, PLAQUE, SCROLL, SUMMONS } from '../things'

interface Box {
  need: number
  award: Item[]
}
const box = (need: number, ...award: [id: number, num: number][]): Box => ({
  need,
  award: award.map(([id, num]) => ({ id, num })),
})

const boxes = (...all: Box[]) => ({ id: numbered(all) as Record<number, Box> })
/** Gone at midnight: enough for the smallest packs only. */
const [VOUCHER] = VOUCHERS
/** The boxes that activity points open, by kind of task. */
export const taskActiveR = table()({
  1: boxes(
    box(20, [1, 10_000]),
    box(40, [1020, 5]),
    box(60, [SCROLL, 5]),
    box(80, [SUMMONS, 1], [VOUCHER, 1]),
    box(100, [JADE, 50], [PLAQUE, 1], [VOUCHER, 2]),
  ),
  2: boxes(box(30, [1, 50_000]), box(60, [PILL, 2]), box(90, [PLAQUE, 1]), box(120, [PLAQUE, 3], [100016, 2], [JADE, 100])),
})
