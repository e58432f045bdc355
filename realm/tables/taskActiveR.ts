import { reward } from './itemNew'

interface Box {
  need: number
  award: ReturnType<typeof reward>[]
}
const box = (need: number, ...award: [id: number, num: number][]): Box => ({
  need,
  award: award.map((one) => reward(...one)),
})

/** The boxes that activity points open, by kind of task. */
export const taskActiveR: Record<number, { id: Record<number, Box> }> = {
  1: { id: { 1: box(20, [1, 10_000]), 2: box(40, [1020, 5]), 3: box(60, [1012, 5]), 4: box(80, [1010, 1]), 5: box(100, [2, 50]) } },
  2: { id: { 1: box(30, [1, 50_000]), 2: box(60, [1013, 2]), 3: box(90, [1011, 1]) } },
}
